"""What grows, flows and flies about a sawmill: all that gives each stage its own face."""

import math

from .shapes import Picture, dark, gradient, light, line, mix, rounded, shadow, soft, stacked
from .trees import TREE_SHAPES


def _palm(leaves, trunk):
    a, b = leaves
    wood = f'<path d="M-8 2q-2-60 10-104l10 3q-12 44-6 101z" fill="{soft(trunk)}"/>' + "".join(
        line(f"M{-6 + y * 0.05:.1f} {-y}l12 2", dark(trunk, 0.15), 3) for y in range(14, 96, 16)
    )
    fronds = "".join(
        f'<path d="M0 0q30-26 62 6q-34-8-62 4z" fill="{gradient(a, b)}" '
        f'transform="translate(7 -102) rotate({angle}) scale({size} 1)"/>'
        for angle, size in ((150, 0.8), (30, 0.8), (200, 1), (-20, 1), (235, 0.95), (-55, 0.95), (268, 0.8))
    )
    return wood, fronds + '<circle cx="2" cy="-96" r="6" fill="#8A5A3B"/><circle cx="13" cy="-95" r="6" fill="#9C6238"/>'


def _bamboo(leaves, trunk):
    a, b = leaves
    stalks, tufts = "", ""
    for x, height, lean in ((-22, 104, -5), (-8, 146, -2), (6, 122, 2), (20, 138, 6)):
        stalks += line(f"M{x} 0L{x + lean} {-height}", trunk, 9) + "".join(
            line(f"M{x - 4 + lean * y / height:.1f} {-y}h8", dark(trunk, 0.2), 2.4) for y in range(24, height - 8, 26)
        )
        for y in (height, height - 26, height - 52):
            tufts += "".join(
                f'<path d="M0 0q14-10 30 2q-16 6-30-2z" fill="{gradient(a, b)}" '
                f'transform="translate({x + lean} {-y}) rotate({angle})"/>'
                for angle in (10, 170, -40)
            )
    return stalks, tufts


def _cactus(leaves, trunk):
    a, b = leaves
    fill = gradient(a, b)
    arms = line("M0-38h-24v-24", a, 15) + line("M0-26h25v-32", b, 15)
    body = rounded(-13, -104, 26, 106, 13, fill)
    ribs = line("M-4-92v84M5-92v84", light(a, 0.35), 2.4, 'stroke-dasharray="6 9"')
    bloom = "".join(f'<circle cx="{x}" cy="{y}" r="6" fill="{trunk}"/>' for x, y in ((0, -105), (-24, -66), (25, -62)))
    return arms + body, ribs + bloom


WILD_SHAPES = TREE_SHAPES | {"palm": _palm, "bamboo": _bamboo, "cactus": _cactus}


def wild(shape="conifer", leaves="#5BBF4A,#2F8F3E", trunk="#8A5A3B", size=1.0):
    """A plant that nobody fells, with its shadow."""
    wood, crown = WILD_SHAPES[shape](leaves.split(","), trunk)
    return stacked(shadow(84, 22), Picture(wood + crown, -62, -163, 74, 4)).scaled(size)


def pond(width=480, colour="#7CCBEA", lilies=True):
    """Still water with a rim of sand; its pivot is the middle."""
    a, b = width / 2, width / 4

    def outline(grow):
        x, y = a + grow, b + grow
        return (
            f"M{-x:.0f} 0C{-x:.0f} {-y * 0.9:.0f} {-x * 0.3:.0f} {-y * 0.8:.0f} 0 {-y:.0f}"
            f"S{x * 0.8:.0f} {-y * 1.1:.0f} {x:.0f} {-y * 0.2:.0f}S{x * 0.4:.0f} {y:.0f} 0 {y * 0.9:.0f}"
            f"S{-x:.0f} {y:.0f} {-x:.0f} 0z"
        )

    ripples = line(
        f"M{-a * 0.6:.0f} {-b * 0.1:.0f}q18-9 36 0t36 0M{a * 0.15:.0f} {b * 0.45:.0f}q16-8 32 0t32 0"
        f"M{a * 0.2:.0f} {-b * 0.5:.0f}q14-7 28 0t28 0",
        "#FFFFFF",
        4,
        'opacity=".55"',
    )
    pads = "".join(
        f'<path d="M{x:.0f} {y:.0f}l20-3a21 9 0 1 1-8-6z" fill="{gradient("#8FD456", "#5DAA48")}"/>'
        f'<circle cx="{x - 4:.0f}" cy="{y - 4:.0f}" r="4.500" fill="#FFB7CF"/>'
        for x, y in ((-a * 0.35, b * 0.42), (-a * 0.1, b * 0.6), (a * 0.62, b * 0.02))
    )
    return Picture(
        f'<path d="{outline(12)}" fill="{gradient("#EBD9AE", "#D9C08C")}"/>'
        f'<path d="{outline(0)}" fill="{gradient(dark(colour, 0.12), light(colour, 0.2))}"/>'
        + ripples
        + (pads if lilies else ""),
        -a - 14,
        -b * 1.2 - 12,
        a + 30,
        b + 14,
    )


def bush(colour="#6CC15A"):
    fill = gradient(light(colour, 0.25), dark(colour, 0.08))
    return stacked(
        shadow(70),
        Picture(
            (
                f'<g fill="{fill}"><circle cx="-18" cy="-14" r="16"/><circle cx="18" cy="-13" r="15"/>'
                '<circle cy="-24" r="19"/></g>'
            ),
            -36,
            -44,
            36,
            3,
        ),
    )


def flowers(colour):
    blooms = "".join(
        f'{line(f"M{x} 0v{y + 3}", "#5FAF4B", 2.4)}<circle cx="{x}" cy="{y}" r="5" fill="{colour}"/>'
        f'<circle cx="{x}" cy="{y}" r="2" fill="#FFE27A"/>'
        for x, y in ((-13, -11), (0, -18), (12, -10))
    )
    return Picture(blooms, -20, -25, 20, 3)


def stone(colour="#C2C4D4"):
    return stacked(
        shadow(50),
        Picture(
            f'<path d="M-22 0q-3-16 10-22q16-7 26 6q8 12 6 16z" fill="{gradient(light(colour, 0.35), dark(colour, 0.15))}"/>',
            -25,
            -26,
            25,
            3,
        ),
    )


def mushrooms(colour="#E8484C"):
    def one(x, y, size):
        spots = "".join(
            f'<circle cx="{dx}" cy="{dy}" r="2.600" fill="#FFFFFF"/>' for dx, dy in ((-8, -19), (1, -25), (9, -19))
        )
        return (
            f'<g transform="translate({x} {y}) scale({size})">{rounded(-5, -16, 10, 17, 5, soft("#FFF1D6"))}'
            f'<path d="M-17-14c0-24 34-24 34 0q-17 6-34 0z" fill="{soft(colour)}"/>{spots}</g>'
        )

    return stacked(shadow(46), Picture(one(11, -3, 0.7) + one(-6, 0, 1), -26, -34, 26, 3))


def pumpkin(colour="#F08A2C"):
    ribs = "".join(
        f'<ellipse cx="{x}" cy="-16" rx="{rx}" ry="16" fill="{soft(colour)}"/>'
        for x, rx in ((-15, 10), (15, 10), (-8, 11), (8, 11), (0, 10))
    )
    return stacked(shadow(60), Picture(ribs + line("M0-31q1-7 7-9", "#6E9B3E", 5), -28, -44, 28, 3))


def snowman(colour="#E8484C"):
    """In a scarf of the given colour."""
    snow = gradient("#FFFFFF", "#CFDDEC")
    face = (
        '<circle cx="-5" cy="-52" r="2.400" fill="#4A4262"/><circle cx="6" cy="-52" r="2.400" fill="#4A4262"/>'
        '<path d="M0-48l13 3-13 2z" fill="#F08A2C"/>'
    )
    return stacked(
        shadow(56),
        Picture(
            line("M-15-30l-16-10M15-30l16-12", "#8A5A3B", 3.5)
            + f'<circle cy="-19" r="21" fill="{snow}"/><circle cy="-49" r="15" fill="{snow}"/>'
            + rounded(-14, -40, 28, 7, 3.5, soft(colour))
            + rounded(5, -38, 7, 16, 3.5, soft(colour))
            + face,
            -34,
            -66,
            34,
            3,
        ),
    )


def shell(colour="#FF9F8A"):
    """A shell and a starfish on the sand."""
    points = " ".join(
        f"{22 + math.cos(k * math.pi / 5 - math.pi / 2) * r:.1f},{-8 + math.sin(k * math.pi / 5 - math.pi / 2) * r * 0.7:.1f}"
        for k, r in ((k, 14 if k % 2 == 0 else 6) for k in range(10))
    )
    star = soft("#FFC94D")
    return Picture(
        f'<path d="M-16 0c-18-8-14-28 0-28s18 20 0 28z" fill="{soft(colour)}"/>'
        + line("M-16-3v-20M-18-4l-6-14M-14-4l6-14", light(colour, 0.5), 2.4)
        + f'<polygon points="{points}" fill="{star}" stroke="{star}" stroke-width="5" stroke-linejoin="round"/>',
        -33,
        -31,
        40,
        6,
    )


def lantern(colour="#E8484C"):
    """A paper lantern on a pole."""
    return stacked(
        shadow(24),
        Picture(
            line("M0 0v-78h16", "#8A5A3B", 5)
            + f'<circle cx="16" cy="-56" r="24" fill="#FFE9A6" opacity=".3"/>'
            + f'<ellipse cx="16" cy="-56" rx="13" ry="15" fill="{soft(colour)}"/>'
            + rounded(9, -74, 14, 5, 2, "#FFD978")
            + rounded(9, -43, 14, 5, 2, "#FFD978"),
            -8,
            -82,
            42,
            3,
        ),
    )


def crystal(colour="#B79CF5"):
    """Stones that shine by themselves."""

    def one(x, width, height, tone):
        return (
            f'<path d="M{x - width} 0l{-2} {-height * 0.7:.0f} {width + 2} {-height * 0.3:.0f} {width + 2} '
            f'{height * 0.3:.0f} -2 {height * 0.7:.0f}z" fill="{gradient(light(tone, 0.55), tone)}"/>'
            + line(f"M{x} {-height + 6}v{height - 10}", "#FFFFFF", 2, 'opacity=".5"')
        )

    glow = '<ellipse cy="-18" rx="40" ry="30" fill="#FFFFFF" opacity=".16"/>'
    crystals = one(-15, 8, 30, dark(colour, 0.1)) + one(15, 8, 26, mix(colour, "#7CC8F2", 0.5)) + one(0, 10, 48, colour)
    return stacked(shadow(56), Picture(glow + crystals, -42, -52, 42, 12))


# --- What moves ------------------------------------------------------------------------------------------------------


def drift(shape="leaf", colour="#F2954A"):
    """One of many small things in the air: leaf, flake or spark."""
    if shape == "flake":
        svg = f'<circle r="7" fill="{colour}" opacity=".45"/><circle r="4.500" fill="{colour}"/>'
    elif shape == "spark":
        svg = (
            f'<circle r="9" fill="{colour}" opacity=".3"/>'
            f'<path d="M0-9q1.500 7.500 9 9-7.500 1.500-9 9-1.500-7.500-9-9 7.500-1.500 9-9z" fill="{light(colour, 0.5)}"/>'
        )
    else:
        svg = f'<path d="M-8 4c0-9 7-12 16-11 0 9-6 15-16 11z" fill="{soft(colour)}"/>'
    return Picture(svg, -10, -10, 10, 10)


def smoke():
    return Picture('<circle r="17" fill="#FFFFFF" opacity=".35"/><circle r="12" fill="#FFFFFF" opacity=".5"/>', -18, -18, 18, 18)


def cloud_shadow(width=720):
    """What a cloud does to the ground: faint, and without an edge."""
    height = width * 0.46
    blots = "".join(
        f'<ellipse cx="{x * width:.0f}" cy="{y * height:.0f}" rx="{rx * width:.0f}" ry="{ry * height:.0f}"/>'
        for x, y, rx, ry in ((-0.18, 0.05, 0.2, 0.2), (0.1, -0.08, 0.24, 0.24), (0.04, 0.12, 0.3, 0.18))
    )
    return Picture(
        f'<filter id="cloud" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="{width / 20:.0f}"/>'
        f'</filter><g fill="#2B3A5A" opacity=".08" filter="url(#cloud)">{blots}</g>',
        -width / 2,
        -height / 2,
        width / 2,
        height / 2,
    )


def duck(colour="#FFFFFF"):
    """It swims to the right, with its wake."""
    return Picture(
        line("M-30 5q14-6 26 0M-36-1q10-4 18 0", "#FFFFFF", 3, 'opacity=".6"')
        + f'<path d="M-18-12c-3 14 4 17 16 17s20-4 18-14q-10 5-17 0t-17-3z" fill="{gradient(colour, dark(colour, 0.12))}"/>'
        + f'<circle cx="12" cy="-17" r="9" fill="{light(colour, 0.3)}"/>'
        + '<path d="M19-19l10 3-9 4z" fill="#F2A02C"/><circle cx="14" cy="-19" r="1.800" fill="#4A4262"/>',
        -38,
        -28,
        31,
        8,
    )


def bird(colour="#FFFFFF"):
    """Seen from above as it flies to the right, wings up and down; far below follows its shadow."""
    frames = {}
    for frame, (tip, bend) in enumerate(((-20, -13), (-9, -8), (6, -1), (-9, -8)), 1):
        wings = line(f"M0 0Q-9 {bend} -20 {tip}M0 0Q8 {bend} 10 {tip}", dark(colour, 0.08), 7)
        body = f'<ellipse rx="13" ry="5.500" fill="{soft(colour)}"/><path d="M11-2l8 2-8 3z" fill="#F2A02C"/>'
        ground = '<ellipse cx="0" cy="86" rx="15" ry="4" fill="#1E2A14" opacity=".14"/>'
        frames[f"_{frame}"] = Picture(ground + wings + body, -25, -26, 21, 91)
    return frames


def butterfly(colour="#F79ABB"):
    frames = {}
    for frame, open_ in enumerate((1, 0.65, 0.25, 0.65), 1):
        wings = "".join(
            f'<ellipse cx="{side * 7 * open_:.1f}" cy="{y}" rx="{7 * open_:.1f}" ry="{ry}" fill="{soft(tone)}"/>'
            for side in (-1, 1)
            for y, ry, tone in ((-4, 7, colour), (5, 5, light(colour, 0.3)))
        )
        frames[f"_{frame}"] = Picture(wings + line("M0-7v13", "#4A4262", 2.6), -15, -13, 15, 12)
    return frames
