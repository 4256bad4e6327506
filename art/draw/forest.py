"""Trees from seedling to stump, and what becomes of them: wood in its five grades."""

import math

from .shapes import WOOD, WOOD_CUT, WOOD_GRAIN, WOOD_RING, Picture, Slant, dark, gradient, line, mix, soft
from .trees import TREE_SHAPES

LOG_LENGTH = 112
FALLING = (40, 64, 84)  # How far a felled tree has turned in each of its pictures.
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
        "_3_Wood": Picture(wood, -37, -132, 37, 8),
        "_3_Leaves": Picture(crown, -56, -154, 56, -14),
        "_4": Picture(stump, -19, -26, 19, 7),
    } | {f"_3_Falling_{step}": grown.tilted(angle) for step, angle in enumerate(FALLING, 1)}, grown


def leaf(colour):
    return Picture(
        f'<path d="M-9 4c0-10 8-14 18-12 0 10-7 16-18 12z" fill="{soft(colour)}"/>'
        + line("M-10 6l10-8", dark(colour), 1.6),
        -11,
        -10,
        11,
        9,
    )
