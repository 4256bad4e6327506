"""The machines of the sawmill line, in three looks and with their turning parts."""

import math

from .shapes import (
    DARK,
    STEEL,
    WOOD,
    WOOD_CUT,
    WOOD_RING,
    Picture,
    Slant,
    dark,
    gradient,
    ground_shadow,
    hull,
    light,
    line,
    rounded,
    stacked,
)

MACHINE_COLOURS = {1: "#F26A5E", 2: "#3FA7E0", 3: "#9A6BE0"}  # By look: each promotion brings the next one.
RUN_FRAMES = 4
# Pixels: of the housing, half its length and its height; of the belts, their height; of the mouth, radius and middle.
LENGTH, ROOF, BELT, MOUTH, MOUTH_HEIGHT = 62, 90, 42, 25, 60


def _steel(shade=0):
    return gradient(dark("#F6F8FC", shade), dark("#CFD8E6", shade))


def _blade(radius, turn, shade=0, teeth=12):
    points = "".join(
        f'<path d="M0{-radius - 5:g}l7 9h-11z" transform="rotate({k * 360 / teeth + turn:g})"'
        f' fill="{dark("#C9D2E0", shade)}"/>'
        for k in range(teeth)
    )
    return (
        f'{points}<circle r="{radius}" fill="{_steel(shade)}"/><circle r="{radius * 0.62:g}"'
        f' fill="none" stroke="{dark("#C3CDDD", shade)}" stroke-width="2"/>'
        f'<circle r="{radius * 0.3:g}" fill="#8D86A3"/>'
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
    step = (frame or 0) / RUN_FRAMES
    mill = Slant(45)
    base = ground_shadow(mill, (-172, 172), (-46, 46))
    _legs(mill, (-160, -100, 92, 152), (-34, 34), 30)
    _belt(mill, (-172, -66), (-34, 34), (32, BELT), step)
    _belt(mill, (66, 172), (-34, 34), (32, BELT), step)
    _body(mill, kind, look, frame)
    _marks(mill, look, 40)
    return stacked(base, mill.picture())


def cover(kind, look):
    """What hides the wood inside a machine and behind it: the same body, cut to where wood can be.

    It ends at the rim of the mouth, so wood comes out in front of the machine.
    """
    mill = Slant(45)
    _body(mill, kind, look, None)
    body = mill.picture()

    def ring(f):
        turns = (step * math.tau / 32 for step in range(32))
        return [mill.at(f, math.cos(turn) * MOUTH, MOUTH_HEIGHT + math.sin(turn) * MOUTH) for turn in turns]

    def outline(points):
        return "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in points) + "z"

    way = hull(ring(-172) + ring(LENGTH))
    mask = f"cover-{kind}-{look}"
    svg = (
        f'<clipPath id="{mask}"><path clip-rule="evenodd" d="{outline(way)}{outline(ring(LENGTH))}"/></clipPath>'
        f'<g clip-path="url(#{mask})">{body.svg}</g>'
    )
    xs, ys = zip(*way)
    return Picture(svg, max(min(xs), body.left), max(min(ys), body.top), min(max(xs), body.right), max(ys))


def _body(mill, kind, look, frame):
    """The housing, closed but for the round mouth that the wood leaves by, with the tools on its roof."""
    colour = MACHINE_COLOURS[look]
    trim = {1: "#FFD23F", 2: "#FFD23F", 3: "#FFE27A"}[look]
    step = (frame or 0) / RUN_FRAMES
    mouth = f'<circle cy="{-MOUTH_HEIGHT}" r="{MOUTH}" fill="#33294D"/>'
    if kind == "Debarker":
        mouth += "".join(
            f'<path d="M-4 {1 - MOUTH}h8l-4 10z" fill="{STEEL}"'
            f' transform="translate(0 {-MOUTH_HEIGHT}) rotate({k * 45 + step * 45:g})"/>'
            for k in range(8)
        )
    side = _panel(trim, "#6CDB6A" if frame is not None else "#FFB84D")
    mill.box((-LENGTH, LENGTH), (-46, 46), (0, ROOF), colour, front=mouth, side=side, soften=7)
    MACHINE_KINDS[kind](mill, colour, trim, step)


def _marks(mill, look, height):
    """One for each look."""
    for level in range(look):
        mill.box((-22 + level * 16, -12 + level * 16), (47, 49), (height, height + 10), "#FFE27A", soften=2)


def _panel(trim, lamp):
    """What a machine's long side shows: warning stripes and a lamp."""
    stripes = "".join(f'<path d="M{x} -14l10 -14h10l-10 14z" fill="{DARK}"/>' for x in range(-40, 36, 20))
    return rounded(-46, -28, 92, 14, 3, trim) + stripes + f'<circle cx="-40" cy="-44" r="6" fill="{lamp}"/>'


# The tools stand on the far half of the roof, where no cover reaches: it doesn't move.
def _debarker(mill, colour, trim, step):
    mill.box((-34, -2), (-36, -6), (ROOF + 3, ROOF + 20), trim, soften=5)
    mill.box((14, 36), (-32, -8), (ROOF + 3, ROOF + 34), DARK, soften=4)


def _canting(mill, colour, trim, step):
    """A saw that looks out of the roof by half."""
    saw = (
        f'<clipPath id="half-saw"><rect x="-60" y="{-ROOF - 64}" width="120" height="60"/></clipPath>'
        f'<g clip-path="url(#half-saw)"><g transform="translate(0 {-ROOF - 4})">{_blade(42, step * 30)}</g></g>'
    )
    mill.box((-48, 48), (-22, -18), (ROOF + 2, ROOF + 5), dark(colour, 0.2), side=saw, soften=2)
    mill.at(0, -18, ROOF + 54)
    mill.box((-52, 52), (-12, -6), (ROOF + 2, ROOF + 9), trim, soften=3)


def _cutting(mill, colour, trim, step):
    """A frame with upright blades that goes up and down."""
    lift = 6 * math.sin(step * math.tau)
    for f in (-34, -14, 6, 26):
        mill.box((f, f + 4), (-32, -6), (ROOF + 2, ROOF + 30 + lift), "#D5DDEA", soften=1)
    mill.box((-44, 42), (-38, 0), (ROOF + 32 + lift, ROOF + 44 + lift), trim, soften=5)


def _sanding(mill, colour, trim, step):
    """Two drums."""
    spokes = "".join(
        f'<path d="M0 0L0 -13" stroke="#C98F55" stroke-width="4" transform="rotate({k * 60 + step * 60:g})"/>'
        for k in range(6)
    )
    hub = '<circle r="4" fill="#8D86A3"/>'
    for f in (-26, 22):
        mill.cylinder(f, (-40, -6), ROOF + 19, 17, "#E9B872", "#FFDFA6", spokes + hub, axis="s")


MACHINE_KINDS = {"Debarker": _debarker, "Canting": _canting, "Cutting": _cutting, "Sanding": _sanding}


# --- In lists ---------------------------------------------------------------------------------------------------------


def icon(kind, look):
    """A machine that one knows when it is small: a low housing, and on it what the machine does to the wood."""
    table = 56
    mill = Slant(45)
    base = ground_shadow(mill, (-LENGTH, LENGTH), (-46, 46))
    side = _panel("#FFD23F", "#6CDB6A")
    mill.box((-LENGTH, LENGTH), (-46, 46), (0, table), MACHINE_COLOURS[look], side=side, soften=7)
    _marks(mill, look, 36)
    return stacked(base, mill.picture(), WORK[kind]().moved(*mill.at(0, 0, table)))


ON_PAPER = 0.15  # Steel is darker there, or nobody would see it.


def _rings(radius):
    return "".join(
        f'<circle r="{radius * share:g}" fill="none" stroke="{WOOD_RING}" stroke-width="4"/>' for share in (0.4, 0.8)
    )


def _peeling():
    """A log loses its bark in a ring of knives."""
    work = Slant(45)
    work.cylinder((-80, -10), 0, 38, 36, WOOD, WOOD_CUT)
    knives = "".join(
        f'<path d="M-9 -47h18l-9 24z" fill="{STEEL}" transform="rotate({turn})"/>' for turn in range(10, 370, 40)
    )
    work.cylinder((-14, 4), 0, 38, 50, DARK, DARK, knives)
    work.cylinder((4, 66), 0, 38, 28, WOOD_CUT, light(WOOD_CUT, 0.4), _rings(28))
    return work.picture()


def _squaring():
    """A round saw behind a beam."""
    work = Slant(45)
    work.box((-76, 76), (4, 36), (0, 26), WOOD_CUT, soften=4)
    saw = f'<g transform="translate(8 -45) scale(1.35)">{_blade(42, 0, ON_PAPER)}</g>'
    return stacked(Picture(saw, -57, -110, 73, 20), work.picture())


def _plank():
    work = Slant(45)
    work.box((-74, 74), (-26, 26), (0, 12), WOOD_CUT, soften=4)
    return work


def _sawing():
    """A hand saw in a plank."""
    grip = gradient("#FFD23F", "#F2A93B")
    teeth = "l-6 11l-6 -11" * 11
    saw = (
        f'<path d="M-66 -20L66 -44V0{teeth}z" fill="{_steel(ON_PAPER)}"/>'
        f'<path d="M70 -50L100 -45L94 5L64 0z" fill="none" stroke="{grip}" stroke-width="13" stroke-linejoin="round"/>'
    )
    saw = f'<g transform="translate(-14 -22) rotate(-22) scale(.84)">{saw}</g>'
    return stacked(_plank().picture(), Picture(saw, -76, -96, 74, 10))


def _smoothing():
    """A drum rolls over a plank and leaves it shining."""
    work = _plank()
    hub = '<circle r="14" fill="#8D86A3"/><circle r="6" fill="#DDE4EE"/>'
    work.cylinder(-10, (-36, 36), 46, 34, "#D9753A", "#F0A466", hub, axis="s")
    shine = "".join(
        f'<path d="M0 -1Q.14 -.14 1 0Q.14 .14 0 1Q-.14 .14 -1 0Q-.14 -.14 0 -1z" fill="#FFFFFF"'
        f' transform="translate({x} {y}) scale({size})"/>'
        for x, y, size in ((50, 6, 17), (30, 20, 9), (64, 24, 8))
    )
    return stacked(work.picture(), Picture(shine, 20, -12, 72, 32))


WORK = {"Debarker": _peeling, "Canting": _squaring, "Cutting": _sawing, "Sanding": _smoothing}
