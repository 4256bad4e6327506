"""Frames, buttons and small signs of the screens, and the ready-made icons.

What can be stretched says so with `border`: that many pixels at each edge keep their size.
"""

from .shapes import PANEL_EDGE, Picture, dark, gradient, light, line, rounded


def centred(width, height, svg):
    """A picture drawn from its upper left corner, with the pivot in its middle."""
    return Picture(
        f'<g transform="translate({-width / 2:g} {-height / 2:g})">{svg}</g>',
        -width / 2,
        -height / 2,
        width / 2,
        height / 2,
    )


def frame(fill, edge=PANEL_EDGE, radius=40, size=0, thick=6, lip=8):
    """A panel with an edge that stands on a darker lip."""
    size = size or radius * 2 + 16
    return centred(
        size,
        size + lip,
        (rounded(1, 1 + lip, size - 2, size - 2, radius, dark(edge, 0.22)) if lip else "")
        + rounded(1, 1, size - 2, size - 2, radius, edge)
        + rounded(1 + thick, 1 + thick, size - 2 - 2 * thick, size - 2 - 2 * thick, max(2, radius - thick), fill),
    )


def plate(fill, radius=24, size=0, opacity=1.0):
    """A plain rounded field."""
    size = size or radius * 2 + 8
    return centred(size, size, rounded(0, 0, size, size, radius, fill, f'opacity="{opacity}"' if opacity < 1 else ""))


def button(fill, radius=30, pressed=False, size=0):
    """A fat button; pressed, it has sunk onto its lip."""
    size = size or radius * 2 + 12
    lip, sunk = 10, (6 if pressed else 0)
    return centred(
        size,
        size + lip,
        (
            rounded(0, lip, size, size, radius, dark(fill, 0.32))
            + rounded(0, sunk, size, size, radius, gradient(light(fill, 0.22), fill))
            + rounded(radius * 0.7, 5 + sunk, size - radius * 1.4, 7, 3.5, "#FFFFFF", 'opacity=".5"')
        ),
    )


def hole(edge, radius=36, thick=8):
    """A bright ring around what is pointed at."""
    size, ring = radius * 2 + 16, thick / 2
    line = f'stroke="{edge}" stroke-width="{thick}"'
    return centred(size, size, rounded(ring, ring, size - thick, size - thick, radius - ring, "none", line))


def corners(fill, radius=36):
    """What a `hole` leaves of its box."""
    size = radius * 2 + 16
    round_box = f"M{radius} 0h16a{radius} {radius} 0 0 1 {radius} {radius}v16a{radius} {radius} 0 0 1-{radius} {radius}"
    round_box += f"h-16a{radius} {radius} 0 0 1-{radius}-{radius}v-16a{radius} {radius} 0 0 1 {radius}-{radius}z"
    return centred(size, size, f'<path d="M0 0H{size}V{size}H0z{round_box}" fill="{fill}" fill-rule="evenodd"/>')


def tab(fill, edge, radius=28, selected=False):
    """A tab, open to the panel below it."""
    width, height = radius * 2 + 16, radius * 2 + 20
    lift = 0 if selected else 8
    shape = "M{0} {3}V{1}q0-{2} {2}-{2}H{4}q{2} 0 {2} {2}V{3}z"
    outer = shape.format(0, lift + radius, radius, height, width - radius)
    inner = shape.format(6, lift + radius, radius - 6, height, width - radius)
    return centred(width, height, f'<path d="{outer}" fill="{edge}"/><path d="{inner}" fill="{fill}"/>')


def gauge(fill, height=36, shine=True):
    """The bar of a gauge; without a shine it is the groove behind it."""
    width = height + 12
    gloss = rounded(
        height * 0.3, height * 0.17, width - height * 0.6, height * 0.2, height * 0.1, "#FFFFFF", 'opacity=".45"'
    )
    body = gradient(light(fill, 0.2), fill) if shine else gradient(dark(fill, 0.12), fill)
    return centred(width, height, rounded(0, 0, width, height, height / 2, body) + (gloss if shine else ""))


def badge(fill, size=44):
    return centred(
        size,
        size,
        (
            f'<circle cx="{size / 2}" cy="{size / 2}" r="{size / 2}" fill="#FFFFFF"/>'
            f'<circle cx="{size / 2}" cy="{size / 2}" r="{size / 2 - 4:g}" fill="{gradient(light(fill, 0.2), fill)}"/>'
        ),
    )


def disc(fill, size=96, opacity=1.0):
    return centred(
        size, size, f'<circle cx="{size / 2}" cy="{size / 2}" r="{size / 2}" fill="{fill}" opacity="{opacity}"/>'
    )


def ring(fill, size=120, thick=12):
    return centred(
        size,
        size,
        (
            f'<circle cx="{size / 2}" cy="{size / 2}" r="{(size - thick) / 2:g}" fill="none" '
            f'stroke="{fill}" stroke-width="{thick}"/>'
        ),
    )


def spinner(fill, size=120):
    dots = "".join(
        f'<circle cx="{size / 2}" cy="{size * 0.11:g}" r="{size * (0.04 + 0.006 * k):g}" fill="{fill}" '
        f'opacity="{0.2 + 0.1 * k:.1f}" transform="rotate({k * 45} {size / 2} {size / 2})"/>'
        for k in range(8)
    )
    return centred(size, size, dots)


def arrow(fill, direction="right", size=80, edge="#FFFFFF"):
    turn = {"right": 0, "down": 90, "left": 180, "up": 270}[direction]
    shape = "M-12 -22L14 0L-12 22"
    return Picture(
        f'<g transform="rotate({turn}) scale({size / 80:g})">{line(shape, edge, 26)}{line(shape, fill, 15)}</g>',
        -size / 2,
        -size / 2,
        size / 2,
        size / 2,
    )


def straight_arrow(fill, direction="right", size=80):
    turn = {"right": 0, "down": 90, "left": 180, "up": 270}[direction]
    return Picture(
        (
            f'<g transform="rotate({turn}) scale({size / 80:g})"><path d="M-30 -9H2V-26L32 0L2 26V9H-30z" '
            f'fill="{fill}" stroke="{fill}" stroke-width="7" stroke-linejoin="round"/></g>'
        ),
        -size / 2,
        -size / 2,
        size / 2,
        size / 2,
    )


def bubble(fill, edge=PANEL_EDGE, pointer=0.5, width=200, height=120):
    """A speech bubble whose pointer stands at a share of its width; the pivot is the pointer's tip."""
    x = width * pointer
    tip = height + 26

    def shape(inset, radius, colour):
        reach, edge_y = 17 - inset * 0.7, height - inset - 2
        pointer_shape = f"M{x - reach:g} {edge_y:g}L{x:g} {tip - inset * 1.7:g}L{x + reach:g} {edge_y:g}z"
        return (
            rounded(inset, inset, width - 2 * inset, height - 2 * inset, radius, colour)
            + f'<path d="{pointer_shape}" fill="{colour}" stroke="{colour}" stroke-width="4" stroke-linejoin="round"/>'
        )

    return Picture(
        f'<g transform="translate({-x:g} {-tip:g})">{shape(0, 24, edge)}{shape(6, 18, fill)}</g>',
        -x,
        -tip - 1,
        width - x,
        3,
    )


def cross(fill, size=64):
    reach = size * 0.26
    return Picture(
        line(f"M{-reach} {-reach}L{reach} {reach}M{reach} {-reach}L{-reach} {reach}", fill, size * 0.2),
        -size / 2,
        -size / 2,
        size / 2,
        size / 2,
    )


def check(fill, size=64):
    path = "M-18 1L-5 14L19 -13"
    return Picture(
        f'<g transform="scale({size / 64:g})">{line(path, "#FFFFFF", 20)}{line(path, fill, 12)}</g>',
        -size / 2,
        -size / 2,
        size / 2,
        size / 2,
    )


def plus(fill, size=64):
    path = "M-16 0H16M0 -16V16"
    return Picture(
        f'<g transform="scale({size / 64:g})">{line(path, "#FFFFFF", 22)}{line(path, fill, 13)}</g>',
        -size / 2,
        -size / 2,
        size / 2,
        size / 2,
    )


def rays(fill, size=600, count=12, opacity=0.5):
    """Beams that turn behind a reward and fade towards their ends."""
    fade = f"beams-{fill[1:]}-{size:g}"
    beams = "".join(
        f'<path d="M0 0L{-size * 0.07:g} {-size / 2}H{size * 0.07:g}z" transform="rotate({k * 360 / count:g})"/>'
        for k in range(count)
    )
    return Picture(
        f'<radialGradient id="{fade}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="{size / 2:g}">'
        f'<stop offset=".3" stop-color="{fill}"/><stop offset="1" stop-color="{fill}" stop-opacity="0"/>'
        f'</radialGradient><g fill="url(#{fade})" opacity="{opacity}">{beams}</g>',
        -size / 2,
        -size / 2,
        size / 2,
        size / 2,
    )


def spotlight(top, bottom, width=360, height=420):
    """A coloured ground with beams, behind somebody special."""
    clip = f"spotlight-{width}-{height}"
    return Picture(
        (
            f'<clipPath id="{clip}"><rect x="{-width / 2:g}" y="{-height / 2:g}" width="{width}" height="{height}"'
            f' rx="36"/></clipPath><g clip-path="url(#{clip})"><rect x="{-width / 2:g}" y="{-height / 2:g}"'
            f' width="{width}" height="{height}"'
            f' fill="{gradient(top, bottom)}"/>{rays("#FFFFFF", width * 3, opacity=0.16).svg}</g>'
        ),
        -width / 2,
        -height / 2,
        width / 2,
        height / 2,
    )


def ribbon(fill, width=560, height=104):
    """The banner under a title."""
    end, fold = dark(fill, 0.16), dark(fill, 0.4)
    return centred(
        width,
        height,
        (
            f'<path d="M4 24h90v{height - 28}H4l26-{height / 2 - 14:g}z" fill="{end}"/>'
            f'<path d="M{width - 4} 24h-90v{height - 28}h90l-26-{height / 2 - 14:g}z" fill="{end}"/>'
            f'<path d="M60 {height - 20}l34 16v-16zM{width - 60} {height - 20}l-34 16v-16z" fill="{fold}"/>'
            + rounded(60, 2, width - 120, height - 22, 14, gradient(light(fill, 0.2), fill))
        ),
    )


def icon(name, size=96):
    """One of the ready-made icons under icons/, which the build has turned into a picture beforehand."""
    return Picture(
        f'<image xlink:href="icons/{name}.png" x="{-size / 2:g}" y="{-size / 2:g}" width="{size}" height="{size}"/>',
        -size / 2,
        -size / 2,
        size / 2,
        size / 2,
    )


def pair(of, beside, size=96):
    """Two icons, one above the other's shoulder; the lower right is free for a badge."""
    share = size * 0.64
    behind = icon(beside, share).moved((size - share) / 2, (share - size) / 2)
    before = icon(of, share).moved((share - size) / 2, size * 0.08)
    return Picture(behind.svg + before.svg, -size / 2, -size / 2, size / 2, size / 2)


def struck_out(of, size=96):
    """An icon with a bar across it: this there is no longer."""
    reach = size * 0.36
    bar = f"M{-reach:g} {-reach:g}L{reach:g} {reach:g}"
    crossed = line(bar, "#FFFFFF", size * 0.17) + line(bar, "#EF4A4A", size * 0.1)
    return Picture(icon(of, size).svg + crossed, -size / 2, -size / 2, size / 2, size / 2)


def heap(of="gem-stone", count=3, box="", size=180):
    """So many of an icon in a heap; `box` is the colour of the box that holds them."""
    rows, left = [], count
    while left > 0:  # From the top down: one, two, three ...
        rows.append(min(len(rows) + 1, left))
        left -= rows[-1]
    rows.sort()
    wide = size * (0.62 if box else 0.94) / (1 + (rows[-1] - 1) * 0.62)
    foot = size * (0.02 if box else 0.5) - wide * 0.44
    things = "".join(
        icon(of, wide).moved((k - (number - 1) / 2) * wide * 0.62, foot - (len(rows) - 1 - row) * wide * 0.42).svg
        for row, number in enumerate(rows)
        for k in range(number)
    )
    if box:
        front = rounded(-size * 0.4, -size * 0.06, size * 0.8, size * 0.5, 14, gradient(light(box, 0.25), dark(box, 0.1)))
        band = rounded(-size * 0.44, -size * 0.1, size * 0.88, size * 0.13, 8, gradient(light(box, 0.45), box))
        lock = rounded(-size * 0.07, size * 0.06, size * 0.14, size * 0.15, 5, "#FFE27A")
        things += front + band + lock
    return Picture(things, -size / 2, -size / 2, size / 2, size / 2)


def card(fill, edge, symbol, width=180, height=240):
    """A playing card of the given colours."""
    return Picture(
        rounded(-width / 2, -height / 2, width, height, 24, gradient(light(edge, 0.3), dark(edge, 0.1)))
        + rounded(-width / 2 + 10, -height / 2 + 10, width - 20, height - 20, 16, gradient(light(fill, 0.35), fill))
        + icon(symbol, width * 0.62).svg,
        -width / 2,
        -height / 2,
        width / 2,
        height / 2,
    )


def card_box(fill, ribbon_colour, size=300):
    """A gift box in three layers, so that cards can rise from it: back wall, front wall and lid."""
    half, depth = size / 2, size * 0.62
    back = rounded(-half + 12, -18, size - 24, 44, 10, dark(fill, 0.42))
    front = rounded(-half + 12, 0, size - 24, depth, 18, gradient(light(fill, 0.15), dark(fill, 0.08))) + rounded(
        -24, 0, 48, depth, 0, gradient(light(ribbon_colour, 0.2), ribbon_colour)
    )
    lid = (
        f'<g fill="{gradient(light(ribbon_colour, 0.25), ribbon_colour)}"><path d="M0-58c-20-54-92-46-84-6 4 20 48 22'
        ' 84 6z"/><path d="M0-58c20-54 92-46 84-6-4 20-48 22-84 6z"/></g>'
        + rounded(-half, -58, size, 64, 16, gradient(light(fill, 0.35), fill))
        + rounded(-26, -58, 52, 64, 0, gradient(light(ribbon_colour, 0.3), ribbon_colour))
    )
    return {
        "_Back": Picture(back, -half, -20, half, 28),
        "_Front": Picture(front, -half, 0, half, depth),
        "_Top": Picture(lid, -half, -112, half, 8),
    }


def closed_box(fill, ribbon_colour, size=300):
    """The same box with its lid on."""
    parts = card_box(fill, ribbon_colour, size)
    front, lid = parts["_Front"], parts["_Top"]
    return Picture(front.svg + lid.svg, lid.left, lid.top, lid.right, front.bottom)
