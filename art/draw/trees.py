"""Grown trees by their shapes. Each function draws a trunk and a crown in two colours, light above dark.

A tree stands on (0, 0) and stays within 56 points to both sides and 154 upwards.
"""

from .shapes import dark, gradient, light, line, rounded, soft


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


def _tier(y, half, height):
    """One skirt of a fir: its tip is at y, its hem is round."""
    hem = y + height
    return (
        f"M0 {y}C{half * 0.3:.1f} {y + height * 0.3:.1f} {half * 0.8:.1f} {y + height * 0.7:.1f} {half} {hem - 7}"
        f"q2 8-10 9Q0 {hem + 9} {10 - half} {hem + 2}q-12-1-10-9"
        f"C{-half * 0.8:.1f} {y + height * 0.7:.1f} {-half * 0.3:.1f} {y + height * 0.3:.1f} 0 {y}z"
    )


def _tiers(leaves, tiers, rim=""):
    """Skirts from the lowest to the highest, each but the last in the shade of the next; `rim` shines at their hems."""
    a, b = leaves
    svg = ""
    for y, half, height in tiers:
        if rim:
            svg += f'<path d="{_tier(y, half, height)}" fill="{rim}" transform="translate(0 3.500)"/>'
        svg += f'<path d="{_tier(y, half, height)}" fill="{gradient(a, b)}"/>'
        if y != tiers[-1][0]:
            svg += f'<ellipse cy="{y + 27}" rx="{half * 0.55:.0f}" ry="7" fill="{dark(b, 0.25)}" opacity=".3"/>'
    return svg


def _spruce(leaves, trunk):
    """Dense and regular, with frosty hems."""
    tiers = ((-74, 50, 50), (-99, 42, 48), (-123, 33, 42), (-147, 23, 38))
    shine = line("M-9-126q-7 9-8 14M-15-98q-9 10-11 16", "#FFFFFF", 4, 'opacity=".4"')
    return rounded(-8, -30, 16, 32, 6, soft(trunk)), _tiers(leaves, tiers, light(leaves[0], 0.5)) + shine


def _larch(leaves, trunk):
    """Light and airy: drooping boughs that end in tufts."""
    a, b = leaves
    crown = ""
    for y, half, height in ((-80, 42, 52), (-106, 34, 46), (-128, 25, 38), (-148, 16, 30)):
        tufts = "".join(
            f'<ellipse cx="{half * x:.1f}" cy="{y + height - 3 * abs(x):.1f}" rx="{half * 0.23:.1f}" ry="8"/>'
            for x in (-0.82, -0.41, 0, 0.41, 0.82)
        )
        crown += f'<path d="{_tier(y, half, height)}" fill="{gradient(a, b)}"/><g fill="{b}">{tufts}</g>'
    return rounded(-7, -32, 14, 34, 6, soft(trunk)), crown + line(
        "M-7-130q-5 7-6 12M-13-102q-7 8-9 14M-17-72q-9 9-11 15", "#FFFFFF", 3.5, 'opacity=".5"'
    )


def _redwood(leaves, trunk):
    """Slim and very tall, on a mighty trunk."""
    wood = f'<path d="M-15 2q5-14 5-60h20q0 46 5 60z" fill="{soft(trunk)}"/>' + line(
        "M-3-6v-40M4-12v-34", dark(trunk, 0.2), 2.4, 'opacity=".6"'
    )
    tiers = ((-84, 35, 40), (-104, 31, 40), (-122, 26, 36), (-138, 20, 32), (-153, 13, 28))
    return wood, _tiers(leaves, tiers) + line("M-7-128q-5 8-6 14", "#FFFFFF", 3.5, 'opacity=".35"')


def _cloud(leaves, trunk):
    """A bent pine whose needles lie in flat clouds."""
    a, b = leaves
    bent = line("M0 0q-14-30 2-52t-2-52l4-20", trunk, 13) + line("M-2-56l-30-14M2-74l30-16", trunk, 8)
    pads = "".join(
        f'<g transform="translate({x} {y}) scale({size})" fill="{gradient(a, b)}"><ellipse cx="-17" cy="2" rx="15" ry="10"/>'
        '<ellipse cx="17" cy="2" rx="15" ry="10"/><ellipse cy="-4" rx="19" ry="13"/><ellipse cy="5" rx="25" ry="8"/></g>'
        for x, y, size in ((-28, -74, 0.85), (28, -94, 0.9), (-10, -106, 0.8), (2, -132, 1.1))
    )
    return bent, pads + line("M-8-141q6-4 13-3M-35-80q5-3 9-3M21-100q5-3 10-3", "#FFFFFF", 3.5, 'opacity=".5"')


def _olive(leaves, trunk):
    """Low and wide over a knotted trunk, with fruits."""
    a, b = leaves
    wood = f'<path d="M-15 2q8-20 1-34t-8-28l10-4q6 14 12 20 4-14 16-24l8 7q-16 16-14 32t6 31z" fill="{soft(trunk)}"/>'
    crown = (
        f'<g fill="{gradient(a, b)}"><circle cx="-33" cy="-70" r="21"/><circle cx="34" cy="-72" r="20"/>'
        '<circle cx="-16" cy="-91" r="25"/><circle cx="18" cy="-93" r="24"/><ellipse cy="-68" rx="32" ry="18"/></g>'
    )
    fruits = "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="3.600" ry="4.800" fill="{dark(b, 0.5)}"/>'
        for x, y in ((-38, -64), (-20, -82), (-2, -62), (10, -96), (25, -72), (40, -80), (-14, -104))
    )
    return wood, crown + fruits + line("M-30-104q8-8 17-9M8-110q6-3 11-2", "#FFFFFF", 4, 'opacity=".4"')


def _snowy(leaves, trunk):
    """A fir under thick snow."""
    a, b = leaves
    tiers = ((-80, 50, 58), (-112, 41, 52), (-144, 31, 46))
    crown = ""
    for y, half, height in tiers:
        w, hem = half * 0.74, y + height * 0.66
        crown += f'<path d="{_tier(y, half, height)}" fill="{gradient(a, b)}"/>'
        crown += (
            f'<path d="M0 {y - 2}C{half * 0.28:.1f} {y + height * 0.26:.1f} {w * 0.8:.1f} {hem - 14:.1f} {w:.1f} {hem:.1f}'
            f"q-5 9-{w * 0.4:.1f} 0q-{w * 0.2:.1f} 13-{w * 0.4:.1f} 2q-{w * 0.2:.1f} 11-{w * 0.4:.1f}-1"
            f"q-{w * 0.22:.1f} 12-{w * 0.44:.1f} 0q-{w * 0.2:.1f} 7-{w * 0.36:.1f}-1"
            f'C{-w * 0.8:.1f} {hem - 14:.1f} {-half * 0.28:.1f} {y + height * 0.26:.1f} 0 {y - 2}z" '
            f'fill="{gradient("#FFFFFF", "#D6E6F5")}"/>'
        )
    return rounded(-9, -30, 18, 32, 6, soft(trunk)), crown


def _umbrella(leaves, trunk):
    """A pine of the coast: a bare trunk under a flat roof."""
    a, b = leaves
    wood = line("M0 0q6-40 0-78", trunk, 13) + line("M1-66l-26-24M1-72l27-22", trunk, 7)
    crown = (
        f'<g fill="{gradient(a, b)}"><ellipse cx="-30" cy="-98" rx="24" ry="14"/><ellipse cx="30" cy="-98" rx="24" ry="14"/>'
        '<ellipse cx="-13" cy="-112" rx="26" ry="17"/><ellipse cx="15" cy="-113" rx="26" ry="17"/>'
        '<ellipse cy="-98" rx="44" ry="13"/></g>'
    )
    return wood, crown + line("M-28-120q9-7 19-7M6-126q7-2 14 0", "#FFFFFF", 4, 'opacity=".45"')


def _starry(leaves, trunk):
    """A fir of the night, hung with lights."""
    tiers = ((-78, 48, 56), (-110, 39, 50), (-142, 29, 44))
    lights = "".join(
        f'<circle cx="{x}" cy="{y}" r="6.500" fill="#FFF1A8" opacity=".3"/><circle cx="{x}" cy="{y}" r="3" fill="#FFF6CF"/>'
        for x, y in ((-24, -32), (4, -38), (29, -30), (-14, -68), (17, -66), (-2, -100), (8, -122))
    )
    star = '<path d="M0-154l3.500 7.500 8 1-6 5.500 1.700 8-7.200-4-7.200 4 1.700-8-6-5.500 8-1z" fill="#FFE27A"/>'
    return rounded(-8, -30, 16, 32, 6, soft(trunk)), _tiers(leaves, tiers) + lights + star


def giant(leaves, trunk):
    """An old tree in four parts, for a page: a slice of its wood, the trunk, and its crown behind and before it."""
    a, b = leaves

    def crown(blots, top, bottom):
        svg = "".join(f'<circle cx="{x}" cy="{y}" r="{r}"/>' for x, y, r in blots)
        return f'<g fill="{gradient(top, bottom)}">{svg}</g>'

    back = crown(((-118, 6, 62), (118, 6, 62), (-70, -52, 74), (70, -52, 74), (0, -82, 76), (0, 0, 72)), dark(a, 0.08), dark(b, 0.14))
    front = crown(((-84, 4, 48), (84, 4, 48), (-34, 16, 52), (36, 18, 52), (0, -18, 58)), light(a, 0.12), b) + line(
        "M-104-14q8-16 24-20M-20-58q14-8 28-6M66-26q10-8 22-8", "#FFFFFF", 8, 'opacity=".4"'
    )
    wood = (
        f'<path d="M-84 150q34-14 34-70v-230h100v230q0 56 34 70q-26 12-50-4q-34 18-68 0q-24 16-50 4z" fill="{soft(trunk)}"/>'
        + line("M-24-120v90M-8 10v96M20-60v120M30-140v40", dark(trunk, 0.22), 6, 'opacity=".5"')
        + f'<ellipse cx="2" cy="-14" rx="13" ry="17" fill="{dark(trunk, 0.4)}"/>'
    )
    ring = "".join(
        f'<ellipse rx="{r}" ry="{r * 0.36:.0f}" cy="-18" fill="none" stroke="#C98F55" stroke-width="3.500"/>' for r in (34, 20, 8)
    )
    piece = (
        f'<path d="M-52-18v36c0 12 24 20 52 20s52-8 52-20v-36z" fill="{soft(trunk)}"/>'
        f'<ellipse cy="-18" rx="52" ry="19" fill="#F0C48A"/>{ring}'
    )
    return {"_Piece": (piece, 54, 40), "_Trunk": (wood, 90, 164), "_Head_Back": (back, 184, 162), "_Head_Front": (front, 136, 80)}


TREE_SHAPES = {
    "conifer": _conifer,
    "round": _round,
    "tall": _tall,
    "blossom": _blossom,
    "layers": _layers,
    "spruce": _spruce,
    "larch": _larch,
    "redwood": _redwood,
    "cloud": _cloud,
    "olive": _olive,
    "snowy": _snowy,
    "umbrella": _umbrella,
    "starry": _starry,
}
