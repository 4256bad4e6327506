"""The machines of the sawmill line, in three looks and with their turning parts."""

import math

from .shapes import DARK, STEEL, Picture, Slant, dark, gradient, ground_shadow, light, line, rounded, stacked

MACHINE_COLOURS = {1: "#F26A5E", 2: "#3FA7E0", 3: "#9A6BE0"}  # By look: each promotion brings the next one.
RUN_FRAMES = 4


def _blade(radius, turn, teeth=12):
    points = "".join(
        f'<path d="M0{-radius - 5:g}l7 9h-11z" transform="rotate({k * 360 / teeth + turn:g})" fill="#C9D2E0"/>'
        for k in range(teeth)
    )
    return (
        f'{points}<circle r="{radius}" fill="{gradient("#F6F8FC", "#CFD8E6")}"/><circle r="{radius * 0.62:g}"'
        f' fill="none" stroke="#C3CDDD" stroke-width="2"/><circle r="{radius * 0.3:g}" fill="#8D86A3"/>'
    )


def _belt(mill, f, s, z, shift, colour=DARK):
    """A conveyor whose ribs wander with `shift` (0 to 1)."""
    half, width = (f[1] - f[0]) / 2, (s[1] - s[0]) / 2 - 4
    ribs = "".join(f"M{x + shift * 18:.1f} {-width}v{2 * width}" for x in range(int(-half) + 4, int(half) - 18, 18))
    mill.box(f, s, z, colour, top=line(ribs, light(colour, 0.08), 3), soften=3)


def _legs(mill, fs, s, height):
    for f in fs:
        for side in (s[0] + 3, s[1] - 11):
            mill.box((f, f + 8), (side, side + 8), (0, height), DARK, soften=1)


def machine(kind, look, frame=None):
    """A machine of the line; without a frame it stands still. Wood goes in at the upper left."""
    colour = MACHINE_COLOURS[look]
    trim = {1: "#FFD23F", 2: "#FFD23F", 3: "#FFE27A"}[look]
    step = (frame or 0) / RUN_FRAMES
    lamp = "#6CDB6A" if frame is not None else "#FFB84D"
    mill = Slant(45)
    base = ground_shadow(mill, (-172, 172), (-46, 46))
    _legs(mill, (-160, -100, 92, 152), (-34, 34), 30)
    _belt(mill, (-172, -66), (-34, 34), (32, 42), step)
    _belt(mill, (66, 172), (-34, 34), (32, 42), step)
    MACHINE_KINDS[kind](mill, colour, trim, lamp, step)
    for level in range(look):
        mill.box((-22 + level * 16, -12 + level * 16), (47, 49), (40, 50), "#FFE27A", soften=2)
    return stacked(base, mill.picture())


def _panel(trim, lamp, lamp_height=40):
    """What a machine's long side shows: warning stripes and a lamp."""
    stripes = "".join(f'<path d="M{x} -14l10 -14h10l-10 14z" fill="{DARK}"/>' for x in range(-40, 36, 20))
    return rounded(-46, -28, 92, 14, 3, trim) + stripes + f'<circle cx="-40" cy="{-lamp_height}" r="6" fill="{lamp}"/>'


def _debarker(mill, colour, trim, lamp, step):
    mouth = (
        '<g transform="translate(0 -66)">'
        + '<circle r="28" fill="#33294D"/>'
        + "".join(
            f'<path d="M-4 -27h8l-4 12z" fill="{STEEL}" transform="rotate({k * 45 + step * 45:g})"/>' for k in range(8)
        )
        + "</g>"
    )
    mill.box(
        (-62, 62),
        (-46, 46),
        (0, 104),
        colour,
        front=mouth,
        side=_panel(trim, lamp, 62) + rounded(-46, -96, 92, 22, 6, light(colour, 0.25)),
        soften=8,
    )
    mill.box((-30, 2), (-18, 14), (108, 126), trim, soften=5)
    mill.box((18, 40), (-18, 4), (108, 140), DARK, soften=4)


def _canting(mill, colour, trim, lamp, step):
    mill.box((-62, 62), (-46, 46), (0, 52), colour, side=_panel(trim, lamp), soften=7)
    blade = Picture(_blade(44, step * 30), -52, -52, 52, 52)
    mill.figure(0, -8, 84, blade, depth=3)
    mill.box((-62, 62), (14, 40), (54, 62), light(colour, 0.3), soften=3)
    mill.box((-60, 60), (-46, -34), (54, 112), dark(colour, 0.1), soften=5)


def _cutting(mill, colour, trim, lamp, step):
    mill.box((-62, 62), (-46, 46), (0, 50), colour, side=_panel(trim, lamp), soften=7)
    for f in (-54, 42):
        mill.box((f, f + 12), (-40, -28), (52, 128), dark(colour, 0.05), soften=3)
        mill.box((f, f + 12), (28, 40), (52, 128), dark(colour, 0.05), soften=3)
    lift = 5 * math.sin(step * math.tau)
    for f in (-24, -4, 16):
        mill.box((f, f + 4), (-26, 26), (52 + lift, 116 + lift), "#D5DDEA", soften=1)
    mill.box((-60, 60), (-44, 44), (132, 150), trim, soften=6)


def _sanding(mill, colour, trim, lamp, step):
    mill.box((-62, 62), (-46, 46), (0, 48), colour, side=_panel(trim, lamp), soften=7)
    spokes = "".join(
        f'<path d="M0 0L0 -15" stroke="#C98F55" stroke-width="4" transform="rotate({k * 60 + step * 60:g})"/>'
        for k in range(6)
    )
    for f in (-34, 34):
        mill.cylinder(f, (-40, 40), 72, 20, "#E9B872", "#FFDFA6", spokes + '<circle r="5" fill="#8D86A3"/>', axis="s")
    mill.box((-60, 60), (-44, -36), (50, 112), dark(colour, 0.08), soften=4)
    mill.box((-60, 60), (-44, 10), (114, 124), trim, soften=5)


MACHINE_KINDS = {"Debarker": _debarker, "Canting": _canting, "Cutting": _cutting, "Sanding": _sanding}
