"""Ground, storages, signs, houses and all else that stands about."""

import random

from .shapes import (
    DARK,
    GLASS,
    PANEL,
    Picture,
    Slant,
    dark,
    gradient,
    ground_shadow,
    light,
    line,
    mix,
    rounded,
    shadow,
    soft,
    stacked,
)


def storage(length, width, colour="#C08A5A", posts="#FFB84D"):
    """A rack for wood: a wooden floor between posts. The first row of wood lies at the pivot."""
    rack = Slant(45)
    base = ground_shadow(rack, (-length / 2, length / 2), (-width / 2, width / 2))
    planks = "".join(
        f"M{-length / 2 + 6:g} {y:g}h{length - 12:g}" for y in range(int(-width / 2) + 14, int(width / 2) - 4, 16)
    )
    rack.box(
        (-length / 2, length / 2),
        (-width / 2, width / 2),
        (0, 8),
        colour,
        top=line(planks, dark(colour, 0.12), 2.4),
        soften=5,
    )
    for f in (-length / 2 + 4, length / 2 - 12):
        rack.box((f, f + 8), (-width / 2 + 2, -width / 2 + 10), (10, 92), posts, soften=2)
    return stacked(base, rack.picture())


def diamond(width, top, bottom, edge=""):
    """A lozenge of ground, twice as wide as high."""
    half = width / 2
    border = f'stroke="{edge}" stroke-width="6" stroke-linejoin="round"' if edge else ""
    return Picture(
        f'<path d="M{-half} 0L0 {-half / 2}L{half} 0L0 {half / 2}z" fill="{gradient(top, bottom)}" {border}/>',
        -half - 3,
        -half / 2 - 3,
        half + 3,
        half / 2 + 3,
    )


def floor(length, width, colour, opacity=1, stripes="#FFD23F"):
    """A slab of concrete or wood under a machine; a faint one only marks its place."""
    slab = Slant(45)
    slab.box(
        (-length / 2, length / 2),
        (-width / 2, width / 2),
        (-4, 2),
        colour,
        soften=10,
        top=line(
            f"M{-length / 2 + 14} {-width / 2 + 12}h{length - 28}M{-length / 2 + 14} {width / 2 - 12}h{length - 28}",
            stripes,
            5,
            'stroke-dasharray="16 14" opacity=".9"',
        ),
    )
    whole = slab.picture(6)
    if opacity < 1:
        whole.svg = f'<g opacity="{opacity}">{whole.svg}</g>'
    return whole


def _tuft(kind, x, y, colour):
    """What stands out of the ground here and there: blades of grass, ripples of sand, dents in the snow."""
    if kind == "sand":
        return line(f"M{x:.0f} {y:.0f}q10-7 20 0t20 0", dark(colour, 0.07), 3)
    if kind == "snow":
        return f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="12" ry="4" fill="{mix(colour, "#7FA3C7", 0.2)}"/>'
    blades = f"M{x:.0f} {y:.0f}l-4-8M{x:.0f} {y:.0f}v-10M{x:.0f} {y:.0f}l4-8"
    return line(blades, mix(colour, "#4E9B3E", 0.35), 2.4)


def meadow(width, height, colour, seed, tufts="grass"):
    """A tile of open ground that repeats in both directions: a few pale lozenges and tufts."""
    chance = random.Random(seed)
    spots = ""
    for _ in range(5):
        x, y, size = chance.uniform(0, width), chance.uniform(0, height), chance.uniform(50, 110)
        for dx in (-width, 0, width):
            for dy in (-height, 0, height):
                left, half = x + dx - size, size / 2
                lozenge = f"M{left:.0f} {y + dy:.0f}l{size:.0f}-{half:.0f} {size:.0f} {half:.0f}-{size:.0f} {half:.0f}z"
                spots += f'<path d="{lozenge}" fill="{dark(colour, 0.03)}"/>'
    for _ in range(9):
        spots += _tuft(tufts, chance.uniform(12, width - 52), chance.uniform(12, height - 12), colour)
    surface = f'<rect x="-2" y="-2" width="{width + 4}" height="{height + 4}" fill="{colour}"/>'
    return Picture(surface + spots, 0, 0, width, height)


def road(width, colour="#E9CFA0", lanes=False):
    """A piece of level road, 160 long."""
    edge = dark(colour, 0.12)
    half = width / 2
    middle = line("M-40 0h80", light(colour, 0.5), 7) if lanes else ""
    return Picture(
        (
            f'<rect x="-82" y="{-half - 5}" width="164" height="{width + 10}" fill="{edge}"/>'
            f'<rect x="-82" y="{-half}" width="164" height="{width}" fill="{colour}"/>' + middle
        ),
        -80,
        -half - 5,
        80,
        half + 5,
    )


def street(width, colour="#E9CFA0"):
    """A piece of paved street that leads away from the viewer, 160 long: cobbles between two rows of kerbstones."""
    chance = random.Random(5)
    half = width / 2
    stones = f'<rect x="{-half}" y="-82" width="{width}" height="164" fill="{dark(colour, 0.07)}"/>'
    for row in range(8):
        step = width / 7
        for column in range(8):
            x = -half + (column - row % 2 / 2) * step
            left, right = max(x + 2, -half), min(x + step - 2, half)
            if right - left < 6:
                continue
            tone = colour if chance.random() < 0.8 else light(colour, 0.16)
            stones += rounded(left, -80 + row * 20 + 2, right - left, 16, 6, tone)
    for side in (-half, half - 12):
        stones += "".join(rounded(side, y + 1, 12, 30, 5, light(colour, 0.4)) for y in range(-80, 80, 32))
    return Picture(stones, -half, -80, half, 80)


def lawn(width=356, height=400, colour="#BDE58C", turned=False):
    """A mown garden; flat stones lead from the middle over its right edge to the street, or over the left one."""
    edge = dark(colour, 0.16)
    ground = rounded(-width / 2, -height / 2, width, height, 70, edge)
    ground += rounded(-width / 2 + 7, -height / 2 + 5, width - 14, height - 14, 64, gradient(colour, dark(colour, 0.04)))
    side = -1 if turned else 1
    for step in range(7):
        x, y = side * (46 + step * 34), 14 + 10 * (step % 2)
        ground += f'<ellipse cx="{x}" cy="{y + 3}" rx="19" ry="10" fill="{edge}"/>'
        ground += f'<ellipse cx="{x}" cy="{y}" rx="19" ry="10" fill="#EFE2C4"/>'
    reach = 46 + 6 * 34 + 20
    return Picture(ground, -reach if turned else -width / 2, -height / 2, width / 2 if turned else reach, height / 2)


def bay(width, height, colour="#DFC596"):
    """Where a truck parks: one of a row, with a line at its left end."""
    ground = f'<rect x="{-width / 2 - 2}" y="{-height / 2}" width="{width + 4}" height="{height}" fill="{colour}"/>'
    kerb = f'<rect x="{-width / 2 - 2}" y="{height / 2 - 6}" width="{width + 4}" height="6" fill="{dark(colour, 0.1)}"/>'
    mark = line(f"M{-width / 2} {-height / 2 + 16}v{height - 40}", light(colour, 0.5), 7)
    return Picture(ground + kerb + mark, -width / 2, -height / 2, width / 2, height / 2)


def _lit_string(start, end, sag=22, count=4):
    """Paper lanterns that shine on a string between two points."""
    (x1, y1), (x2, y2) = start, end
    svg = line(f"M{x1:.1f} {y1:.1f}Q{(x1 + x2) / 2:.1f} {(y1 + y2) / 2 + 2 * sag:.1f} {x2:.1f} {y2:.1f}", DARK, 2.4)
    for number in range(count):
        t = (number + 0.5) / count
        x, y = x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * sag * t * (1 - t) + 9
        for radius, opacity in ((34, 0.1), (24, 0.16), (16, 0.24)):
            svg += f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{radius}" fill="#FFC857" opacity="{opacity}"/>'
        paper = gradient("#FFF3B8", "#FFA63D" if number % 2 else "#FF7A4D")
        svg += f'<ellipse cx="{x:.1f}" cy="{y:.1f}" rx="9" ry="10" fill="{paper}"/>'
        svg += rounded(x - 4, y - 12, 8, 3, 1.5, "#8A4A2E") + rounded(x - 4, y + 9, 8, 3, 1.5, "#8A4A2E")
    return svg


def lit_fence(length, heading):
    """A fence with a string of lanterns between two poles."""
    poles = Slant(heading)
    half = length / 2
    for f in (-half, half - 6):
        poles.box((f, f + 6), (-3, 3), (0, 104), "#8A5A3B", soften=2)
    string = _lit_string(poles.at(-half + 3, 0, 100), poles.at(half - 3, 0, 100), 16, 3)
    rail, poles = fence(length, heading), poles.picture()
    return stacked(rail, poles, Picture(string, poles.left - 30, poles.top, poles.right + 30, poles.bottom))


def lit_poles(length=216):
    """A string of lanterns along the road. The pivot is the foot of the left pole."""
    poles = "".join(rounded(x - 3, -118, 6, 120, 3, soft("#8A5A3B")) for x in (0, length))
    string = _lit_string((0, -114), (length, -114), 20, 5)
    ground = stacked(shadow(24), shadow(24, x=length))
    return stacked(ground, Picture(poles + string, -34, -122, length + 34, 4))


def fence(length, heading):
    rail = Slant(heading)
    for f in range(int(-length / 2), int(length / 2) + 1, 40):
        rail.box((f - 4, f + 4), (-4, 4), (0, 44), "#B57B45", soften=3)
    for z in (14, 28):
        rail.box((-length / 2, length / 2), (5, 8), (z, z + 7), "#D9A066", soften=2)
    return rail.picture()


def sign(width, colour, hanging=""):
    """A board on two legs; texts are written over it. The pivot is on the ground."""
    board = (
        rounded(-width / 2 + 12, -52, 9, 54, 4, soft("#8A5A3B"))
        + rounded(width / 2 - 21, -52, 9, 54, 4, soft("#8A5A3B"))
        + rounded(-width / 2, -104, width, 60, 14, dark(colour, 0.25))
        + rounded(-width / 2, -108, width, 60, 14, soft(colour))
        + rounded(-width / 2 + 7, -101, width - 14, 46, 9, light(colour, 0.35))
        + hanging
    )
    return stacked(shadow(width * 0.9, 18), Picture(board, -width / 2, -110, width / 2, 6))


def crate(size, colour="#D9A066"):
    box = Slant(45)
    base = ground_shadow(box, (-size / 2, size / 2), (-size / 2, size / 2))
    cross = line(
        f"M{-size / 2 + 6} -6L{size / 2 - 6} {-size + 8}M{-size / 2 + 6} {-size + 8}L{size / 2 - 6} -6",
        dark(colour, 0.12),
        5,
    )
    box.box((-size / 2, size / 2), (-size / 2, size / 2), (0, size * 0.86), colour, front=cross, side=cross, soften=5)
    return stacked(base, box.picture())


def parcel(size, colour="#E6B37A"):
    box = Slant(45)
    tape = rounded(-size * 0.12, -size * 0.6, size * 0.24, size * 0.6, 0, "#FFF1D6", 'opacity=".8"')
    box.box((-size / 2, size / 2), (-size / 2, size / 2), (0, size * 0.6), colour, front=tape, soften=3)
    return box.picture()


def stall(colour="#E8705A", length=150):
    """A counter with goods under a striped awning."""
    place = Slant(45)
    half = length / 2
    base = ground_shadow(place, (-half, half), (-30, 30))
    for f in (-half + 4, half - 10):
        place.box((f, f + 6), (-26, -20), (0, 108), "#C98F55", soften=2)
    place.box((-half + 8, half - 8), (-6, 26), (0, 40), "#D9A066", side=rounded(-34, -30, 68, 20, 6, PANEL), soften=4)
    for f, goods in ((-44, "#6CC24A"), (-12, "#FFB84D"), (20, "#4FA9E8")):
        place.box((f, f + 22), (0, 20), (40, 56), goods, soften=4)
    awning = Slant(45)
    stripes = 6
    for i in range(stripes):
        f = -half - 6 + i * (length + 12) / stripes
        awning.box((f, f + (length + 12) / stripes), (-34, 36), (104, 114), "#FFFFFF" if i % 2 else colour, soften=2)
    return stacked(base, place.picture(), awning.picture())


def house(walls, roof, floors=1, wide=110, chimney=True, built=1.0):
    """A house; `built` below 1 shows it under construction."""
    home = Slant(45)
    half, height = wide / 2, 66 * floors
    base = ground_shadow(home, (-half, half), (-half * 0.8, half * 0.8))
    height *= min(1.0, built * 1.6)
    window = "".join(
        rounded(x, -22 - 66 * level - 26, 24, 26, 5, GLASS) + rounded(x - 2, -22 - 66 * level, 28, 5, 2, PANEL)
        for level in range(floors)
        for x in (-38, 14)
        if 66 * (level + 0.9) <= height
    )
    door = (
        rounded(-14, -44, 28, 44, 8, dark(roof, 0.1)) + '<circle cx="8" cy="-20" r="2.500" fill="#FFE27A"/>'
        if height > 50
        else ""
    )
    home.box((-half, half), (-half * 0.8, half * 0.8), (0, height), walls, side=window, front=door, soften=5)
    picture = home.picture()
    if built >= 0.7:
        picture = stacked(picture, _roof(roof, half, half * 0.8, height, chimney and built == 1))
    if built < 1:
        poles = Slant(45)
        for f in (-half - 8, half + 4):
            poles.box((f, f + 4), (half * 0.8 + 8, half * 0.8 + 12), (0, 66 * floors + 24), "#FFB84D", soften=1)
        poles.box(
            (-half - 8, half + 8),
            (half * 0.8 + 6, half * 0.8 + 14),
            (height * 0.7, height * 0.7 + 5),
            "#D9A066",
            soften=1,
        )
        picture = stacked(picture, poles.picture())
    return stacked(base, picture)


def _roof(colour, half, depth, height, chimney):
    """A gabled roof whose ridge runs along the house."""
    space = Slant(45)
    over, rise = 12, depth * 0.95
    a, b = space.at(-half - over, depth + over, height - 4), space.at(half + over, depth + over, height - 4)
    c, d = space.at(half + over, 0, height + rise), space.at(-half - over, 0, height + rise)
    e = space.at(half + over, -depth - over, height - 4)

    def flat(points, fill):
        text = " ".join(f"{x:.1f},{y:.1f}" for x, y in points)
        return f'<polygon points="{text}" fill="{fill}" stroke="{fill}" stroke-width="7" stroke-linejoin="round"/>'

    stack = ""
    if chimney:
        pot = Slant(45)
        pot.box(
            (-half * 0.5, -half * 0.5 + 16), (-6, 10), (height + rise * 0.5, height + rise + 26), "#E9A27C", soften=3
        )
        stack = pot.picture().svg
        space.points += pot.points
    svg = (
        flat([b, c, e], gradient(light(colour, 0.55), light(colour, 0.4)))
        + stack
        + flat([a, b, c, d], gradient(light(colour, 0.2), dark(colour, 0.06)))
    )
    for share in (0.3, 0.6):  # Rows of tiles.
        left = [low + (high - low) * share for low, high in zip(a, d)]
        right = [low + (high - low) * share for low, high in zip(b, c)]
        row = f"M{left[0] + 6:.1f} {left[1] + 3:.1f}L{right[0] - 6:.1f} {right[1] - 3:.1f}"
        svg += line(row, dark(colour, 0.1), 3, 'opacity=".5"')
    xs, ys = zip(*space.points)
    return Picture(svg, min(xs) - 5, min(ys) - 5, max(xs) + 5, max(ys) + 5)


def lamp():
    return stacked(
        shadow(24),
        Picture(
            rounded(-3, -96, 6, 96, 3, DARK)
            + '<circle cy="-100" r="22" fill="#FFE9A6" opacity=".35"/>'
            + f'<circle cy="-100" r="11" fill="{gradient("#FFF6D0", "#FFD978")}"/>',
            -22,
            -122,
            22,
            3,
        ),
    )
