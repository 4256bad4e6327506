"""Trees from seedling to stump, and what becomes of them: wood in its five grades."""

import math

from .shapes import WOOD, WOOD_CUT, WOOD_GRAIN, WOOD_RING, Picture, Slant, dark, gradient, line, mix, rounded, soft

LOG_LENGTH = 112
RINGS = (
    '<circle r="9" fill="none" stroke="#C98F55" stroke-width="1.800"/>'
    '<circle r="4" fill="none" stroke="#C98F55" stroke-width="1.800"/>'
)


def piece(grade, heading=45):
    """A piece of wood: 1 log, 2 debarked log, 3 beam, 4 plank, 5 sanded plank. It rests on the pivot."""
    wood = Slant(heading)
    half = LOG_LENGTH / 2
    if grade == 1:
        wood.cylinder((-half, half), 0, 17, 17, WOOD, WOOD_CUT, RINGS)
        grain = ""
        for angle, start, end in ((40, -44, 8), (75, -20, 36), (110, -48, -12)):  # Furrows in the bark.
            across = math.copysign(math.cos(math.radians(angle)), wood.cos) * 16
            up = 17 + math.sin(math.radians(angle)) * 16
            a, b = wood.at(start, across, up), wood.at(end, across, up)
            grain += f"M{a[0]:.1f} {a[1]:.1f}L{b[0]:.1f} {b[1]:.1f}"
        wood.solids.append((((-half, half), (-17, 17), (34, 35)), line(grain, WOOD_GRAIN, 2, 'opacity=".7"')))
    elif grade == 2:
        wood.cylinder((-half, half), 0, 16, 16, "#E3AE72", "#F9DDAF", RINGS)
    elif grade == 3:
        rings = (
            '<g transform="translate(0 -14)"><rect x="-8" y="-8" width="16" height="16" rx="5" fill="none" '
            'stroke="#D9A25F" stroke-width="1.800"/><circle r="3" fill="#D9A25F"/></g>'
        )
        wood.box((-half, half), (-14, 14), (0, 28), "#F0BE7E", front=rings, soften=2)
    else:
        colour = "#EBB469" if grade == 4 else "#FFD08A"
        grain = line(f"M{-half + 10} -5h{half}M{half * 0.2:g} 5h{half * 0.6:g}", dark(colour, 0.14), 1.6)
        shine = line(f"M{-half + 12} -8h{half * 1.3:g}", "#FFFFFF", 3, 'opacity=".7"')
        wood.box((-half, half), (-14, 14), (0, 7), colour, top=grain if grade == 4 else shine, soften=1.5)
    return wood.picture(1)


def _conifer(leaves, trunk):
    a, b = leaves
    crown = (
        f'<g fill="{gradient(a, b)}"><path d="M0-84c22 18 46 44 51 59 3 11-105 11-102 0 5-15 29-41 51-59z"/>'
        '<path d="M0-116c19 17 38 37 42 52 3 9-87 9-84 0 4-15 23-35 42-52z"/>'
        '<path d="M0-146c15 16 29 31 33 45 3 8-69 8-66 0 4-14 18-29 33-45z"/></g>'
        + line("M-11-122q-11 12-14 19M-19-87q-11 11-14 18", "#FFFFFF", 4, 'opacity=".35"')
    )
    return rounded(-9, -32, 18, 34, 6, soft(trunk)), crown


def _round(leaves, trunk):
    a, b = leaves
    trunk_svg = rounded(-9, -60, 18, 62, 7, soft(trunk)) + line("M0 -40l20 -18M0 -34l-20 -14", trunk, 7)
    crown = (
        f'<g fill="{gradient(a, b)}"><circle cx="-28" cy="-72" r="28"/><circle cx="28" cy="-72" r="28"/>'
        '<circle cy="-100" r="38"/><ellipse cy="-66" rx="36" ry="24"/></g>'
        + line("M-26-112q7-13 19-17M-44-80q2-9 8-13", "#FFFFFF", 4.5, 'opacity=".4"')
    )
    return trunk_svg, crown


def _tall(leaves, trunk):
    a, b = leaves
    crown = (
        f'<path d="M0-152c26 22 34 60 32 88-2 26-14 40-32 40s-30-14-32-40c-2-28 6-66 32-88z" fill="{gradient(a, b)}"/>'
        + line("M-12-112q-8 18-7 36", "#FFFFFF", 4.5, 'opacity=".4"')
    )
    return rounded(-8, -34, 16, 36, 6, soft(trunk)), crown


def _blossom(leaves, trunk):
    trunk_svg, crown = _round(leaves, trunk)
    spots = "".join(
        f'<circle cx="{x}" cy="{y}" r="4.500" fill="#FFFFFF" opacity=".75"/>'
        for x, y in ((-34, -70), (-14, -98), (10, -118), (32, -84), (14, -66), (-6, -70), (22, -104))
    )
    return trunk_svg, crown + spots


def _layers(leaves, trunk):
    a, b = leaves
    crown = "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{rx * 0.42:g}" fill="{gradient(a, b)}"/>'
        for x, y, rx in ((6, -58, 48), (-8, -86, 40), (6, -112, 30), (0, -132, 18))
    )
    return rounded(-8, -126, 16, 128, 7, soft(trunk)), crown + line(
        "M-28-92q8-7 18-8M-12-118q6-5 12-5", "#FFFFFF", 4, 'opacity=".45"'
    )


TREE_SHAPES = {"conifer": _conifer, "round": _round, "tall": _tall, "blossom": _blossom, "layers": _layers}


def tree(shape, leaves, trunk="#8A5A3B"):
    """The pictures of a tree kind by the endings of their names."""
    wood, crown = TREE_SHAPES[shape](leaves, trunk)
    a, b = leaves
    sprout = (
        line("M0 0v-22", mix(trunk, b, 0.4), 5)
        + '<path d="M0-16c-20 3-25-13-25-21 15-2 25 6 25 21zM0-21c18 2 23-12 23-20-14 0-23 6-23 20z" '
        f'fill="{gradient(a, b)}"/>'
        + '<ellipse rx="15" ry="5" fill="#9A6B45"/>'
    )
    stump = (
        f'<path d="M-17-16v13q17 10 34 0v-13z" fill="{soft(trunk)}"/>'
        f'<ellipse cy="-16" rx="17" ry="7.500" fill="{WOOD_CUT}"/>'
        f'<ellipse cy="-16" rx="9" ry="4" fill="none" stroke="{WOOD_RING}" stroke-width="2"/>'
    )
    grown = Picture(wood + crown, -56, -154, 56, 4)
    return {
        "_1": Picture(sprout, -28, -44, 28, 7),
        "_2": grown.scaled(0.58),
        "_3_Wood": Picture(wood, -34, -132, 34, 4),
        "_3_Leaves": Picture(crown, -56, -154, 56, -14),
        "_4": Picture(stump, -19, -26, 19, 7),
    }, grown


def leaf(colour):
    return Picture(
        f'<path d="M-9 4c0-10 8-14 18-12 0 10-7 16-18 12z" fill="{soft(colour)}"/>'
        + line("M-10 6l10-8", dark(colour), 1.6),
        -11,
        -10,
        11,
        9,
    )
