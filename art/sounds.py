#!/usr/bin/env python3
"""Makes all sounds of sounds.txt: sounds.py OUTPUT_FOLDER

Everything is computed from the notes, so the files come out the same every time. A sound is brought to the loudness
that its line asks for, measured over the part that can be heard, and its peaks stay below half of full scale.
"""

import array
import math
import random
import re
import sys
import wave
from concurrent.futures import ProcessPoolExecutor
from functools import lru_cache
from itertools import takewhile
from pathlib import Path

import kept

RATE = 32000
PEAK = 0.5
SCALE = (0, 2, 4, 5, 7, 9, 11)
NOTES = {"C": -9, "D": -7, "E": -5, "F": -4, "G": -2, "A": 0, "B": 2}


class SoundError(Exception):
    pass


def hertz(pitch):
    """`A4`, `C#5` or a number."""
    note = re.fullmatch(r"([A-G])(#?)(\d)", pitch)
    if not note:
        return float(pitch)
    return 440 * 2 ** ((NOTES[note[1]] + len(note[2]) + 12 * (int(note[3]) - 4)) / 12)


# --- Instruments: each returns samples for a glide between two pitches -----------------------------------------------


def _partials(start, end, length, partials):
    """Sines that die away: (multiple of the pitch, volume, speed of the decay)."""
    count = int(length * RATE)
    phase, samples = 0.0, []
    for i in range(count):
        share = i / count
        phase += math.tau * (start + (end - start) * share) / RATE
        fade = min(1.0, i / 60) * min(1.0, (count - i) / 400)
        samples.append(fade * sum(v * math.exp(-d * share) * math.sin(m * phase) for m, v, d in partials))
    return samples


def pluck(start, end, length):
    return _partials(start, end, length, ((1, 1, 4.5), (2, 0.25, 8), (4, 0.16, 16)))


def bell(start, end, length):
    return _partials(start, end, length, ((1, 1, 4), (2.76, 0.22, 7), (5.4, 0.08, 12)))


def wood(start, end, length):
    return _partials(start, end, length, ((1, 1, 6), (2.4, 0.4, 12), (4.1, 0.2, 18)))


def soft(start, end, length):
    """A round tone that swells and fades."""
    body = _partials(start, end, length, ((1, 1, 0.6), (2, 0.12, 1), (3, 0.08, 1)))
    return [sample * math.sin(math.pi * min(1, i / len(body) * 1.02)) ** 0.6 for i, sample in enumerate(body)]


def noise(start, end, length):
    """Rustling; the pitch is where it grows dull."""
    chance, count = random.Random(7), int(length * RATE)
    low = high = 0.0
    samples = []
    for i in range(count):
        share = i / count
        smooth = 1 - math.exp(-math.tau * (start + (end - start) * share) / RATE)
        low += smooth * (chance.uniform(-1, 1) - low)
        high += smooth * (low - high)
        samples.append(high * 2.5 * min(1, i / 200) * (1 - share) ** 1.5)
    return samples


def engine(start, end, length):
    """A purring motor."""
    count, phase, samples = int(length * RATE), 0.0, []
    for i in range(count):
        share = i / count
        phase += math.tau * (start + (end - start) * share) / RATE
        hum = sum(math.sin(k * phase) / k**1.3 for k in (1, 2, 3, 4, 6))
        samples.append(hum * (0.8 + 0.2 * math.sin(phase / 2)) * min(1, i / 900, (count - i) / 900))
    return samples


def hum(start, end, length):
    """A motor that comes near and goes away."""
    body = engine(start, end, length)
    return [sample * math.sin(math.pi * i / len(body)) ** 1.2 for i, sample in enumerate(body)]


def meow(start, end, length):
    """Up and down again, through an opening and closing mouth."""
    count, phase, samples = int(length * RATE), 0.0, []
    for i in range(count):
        share = i / count
        arch = math.sin(math.pi * share**0.7)
        pitch = start + (end - start) * arch
        phase += math.tau * pitch / RATE
        mouth = 800 + 1500 * arch
        voice = sum(math.exp(-(((k * pitch - mouth) / 700) ** 2)) * math.sin(k * phase) for k in range(1, 7))
        samples.append((voice + 0.35 * math.sin(phase)) * math.sin(math.pi * share) ** 0.7)
    return samples


INSTRUMENTS = {tone.__name__: tone for tone in (pluck, bell, wood, soft, noise, engine, hum, meow)}


@lru_cache(maxsize=None)
def played(instrument, pitch, length):
    ends = [hertz(part) for part in pitch.split(">")]
    return INSTRUMENTS[instrument](ends[0], ends[-1], length)


# --- Putting notes together ------------------------------------------------------------------------------------------


def effect(notes):
    parts = [note.split() for note in notes]
    total = max(float(start) + float(length) for start, _, _, length, _ in parts)
    samples = [0.0] * (int(total * RATE) + 1)
    for start, instrument, pitch, length, volume in parts:
        add(samples, played(instrument, pitch, float(length)), float(start), float(volume))
    return samples


def add(samples, tone, start, volume):
    """Mixes a tone in; what rings on past the end goes on at the beginning, which makes loops seamless."""
    first, total = int(start * RATE), len(samples)
    for i, sample in enumerate(tone, first):
        samples[i % total] += sample * volume


def step_pitch(key, step):
    """The pitch of a step of the major scale, 1 being the key itself."""
    octave, degree = divmod(step - 1, 7)
    return f"{hertz(key) * 2 ** (octave + SCALE[degree] / 12):.3f}"


def music(tempo, key, chords, bars):
    """Melody, broken chords and a bass, all softly plucked."""
    eighth = 30 / tempo
    samples = [0.0] * int(len(bars) * 8 * eighth * RATE)
    for bar, (chord, melody) in enumerate(zip(chords, bars)):
        start = bar * 8 * eighth
        for place, (high, step) in enumerate(re.findall(r"(\+?)([1-7-])", melody)):
            if step != "-":
                tone = played("pluck", step_pitch(key, int(step) + 7 * (1 + len(high))), 1.1)
                add(samples, tone, start + place * eighth, 0.5)
        for place, offset in enumerate((0, 2, 4, 7, 4, 2, 4, 2)):
            add(samples, played("pluck", step_pitch(key, chord + offset), 0.9), start + place * eighth, 0.2)
        for place in (0, 4):
            add(
                samples,
                played("pluck", step_pitch(key, chord - 7 - (7 if chord > 4 else 0)), 1.4),
                start + place * eighth,
                0.5,
            )
        for offset in (0, 2, 4):
            add(samples, played("soft", step_pitch(key, chord + offset), round(8 * eighth, 4)), start, 0.1)
    return samples


def levelled(samples, decibels):
    """The samples at the wanted loudness, without peaks above PEAK."""
    block = RATE // 50
    powers = sorted(
        sum(s * s for s in samples[i : i + block]) / block for i in range(0, max(1, len(samples) - block), block)
    )
    loud = powers[len(powers) // 2 :]  # The louder half: rests and long tails do not count.
    gain = 10 ** (decibels / 20) / math.sqrt(sum(loud) / len(loud))
    gain = min(gain, PEAK / max(abs(s) for s in samples))
    return [sample * gain for sample in samples]


def write(path, samples):
    with wave.open(str(path), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(array.array("h", (round(sample * 32767) for sample in samples)).tobytes())


def make(path, decibels, function, arguments):
    sources = Path(__file__).read_bytes(), f"{decibels} {function.__name__} {arguments}"
    kept.made(path, sources, lambda: write(path, levelled(function(*arguments), decibels)))


def read(path):
    """All sounds: {name: (loudness, function, arguments)}."""
    sounds, lines = {}, path.read_text().splitlines()
    for number, line in enumerate(lines, 1):
        if not line.strip() or line.startswith(("#", " ")):
            continue
        try:
            if line.startswith("music "):
                _, name, decibels, *settings = line.split()
                values = dict(setting.split("=") for setting in settings)
                bars = " ".join(takewhile(lambda text: text.startswith(" "), lines[number:])).split()
                chords = [int(chord) for chord in values["chords"].split(",")]
                if len(chords) != len(bars):
                    raise ValueError(f"{len(chords)} chords for {len(bars)} bars")
                sound = (float(decibels), music, (float(values["tempo"]), values["key"], chords, bars))
            else:
                head, *notes = line.split("|")
                name, decibels = head.split()
                sound = (float(decibels), effect, (notes,))
            if name in sounds:
                raise ValueError(f"'{name}' is there twice")
        except (ValueError, KeyError, IndexError) as error:
            raise SoundError(f"{path.name}:{number}: {error}") from None
        sounds[name] = sound
    return sounds


def main(output):
    output.mkdir(parents=True, exist_ok=True)
    sounds = read(Path(__file__).resolve().parent / "sounds.txt")
    with ProcessPoolExecutor(8) as pool:
        jobs = {
            name: pool.submit(make, output / f"{name}.wav", *sound)
            for name, sound in sorted(sounds.items(), key=lambda item: item[1][1] is not music)
        }
        for name, job in jobs.items():
            try:
                job.result()
            except (ValueError, KeyError) as error:
                raise SoundError(f"{name}: {error}") from None


if __name__ == "__main__":
    try:
        main(Path(sys.argv[1]).resolve())
    except SoundError as error:
        sys.exit(f"sounds: {error}")
