"""What the village is decorated with. Everything stands on the ground, on its pivot, with its shadow."""

import math

from . import cats, nature
from .shapes import (
    DARK,
    PANEL,
    WOOD,
    Picture,
    Slant,
    dark,
    gradient,
    ground_shadow,
    light,
    line,
    rounded,
    shadow,
    soft,
    stacked,
)

STONE = "#CBC8DA"
METALS = {"stone": ("#E6E6F0", "#A5A4BD"), "bronze": ("#F0BC82", "#A8693C"), "gold": ("#FFE58A", "#E79B28")}


def _drawn(svg, left, top, right, bottom=6):
    return Picture(svg, left, top, right, bottom)


def _pedestal():
    stand = Slant(45)
    base = ground_shadow(stand, (-38, 38), (-38, 38))
    stand.box((-38, 38), (-38, 38), (0, 12), STONE, soften=5)
    plate = rounded(-15, -38, 30, 14, 4, "#FFD978")
    stand.box((-28, 28), (-28, 28), (14, 48), light(STONE, 0.2), front=plate, side=plate, soften=5)
    stand.box((-33, 33), (-33, 33), (50, 58), STONE, soften=4)
    return stacked(base, stand.picture())


# --- Statues: figures of one metal, standing on (0, 0) ---------------------------------------------------------------


def _sitting_cat(fill, shade):
    return (
        f'<g fill="{fill}">{line("M20-8q30 4 26-22q-3-14-14-8", shade, 9)}'
        '<path d="M-27 0q-4-44 14-58h26q18 14 14 58z"/><path d="M-27-72l-2-34 20 14zM27-72l2-34-20 14z"/>'
        f'<ellipse cy="-74" rx="31" ry="26"/></g>{line("M-8 0v-22M8 0v-22", shade, 3)}'
        f'{line("M-16-76q5-6 9 0M7-76q5-6 9 0M-5-66q3 4 5 0q2 4 5 0M-25-68l-12-2M25-68l12-2", shade, 3)}'
    )


def _mouse(fill, shade):
    return (
        f'{line("M18-8q34 6 34-18t-18-12", shade, 5)}<g fill="{fill}"><circle cx="-26" cy="-82" r="19"/>'
        '<circle cx="26" cy="-82" r="19"/><path d="M-26 0q-6-46 14-54h24q20 8 14 54z"/>'
        f'<path d="M-26-60q0-24 26-24t26 24q0 14-26 22q-26-8-26-22z"/></g><g fill="{shade}" opacity=".55">'
        f'<circle cx="-26" cy="-82" r="10"/><circle cx="26" cy="-82" r="10"/></g><g fill="{shade}">'
        '<circle cx="-10" cy="-62" r="3.400"/><circle cx="10" cy="-62" r="3.400"/><circle cy="-45" r="4.500"/></g>'
        f'<path d="M-15-8l30-6v-16q-20-2-30 12z" fill="#FFD65A"/><circle cx="4" cy="-20" r="3" fill="#E5A52C"/>'
    )


def _fish(fill, shade):
    return (
        f'<g fill="{fill}"><path d="M0-16q-26 4-28 18q18 4 28-6q10 10 28 6q-2-14-28-18z"/>'
        '<path d="M0-10q-34-34-22-70q6-18 26-28q18 16 20 38q2 34-24 60z"/><path d="M-22-62q-20 0-24 16q16 6 26-2zM22-56q18 4 18 20q-14 2-22-8z"/></g>'
        f'<circle cx="8" cy="-86" r="4.500" fill="{shade}"/>'
        f'{line("M-12-70q12 8 26 2M-16-54q14 8 32 2M-12-38q10 6 22 2", shade, 3)}'
    )


def _stone_head(fill, shade):
    return (
        f'<g fill="{fill}"><path d="M-24-92l0-22 18 12zM24-92l0-22-18 12z"/><path d="M-26 0q-6-30-3-54q-2-44 29-48q31 4 29 48q3 24-3 54z"/></g>'
        f'<path d="M-27-66q27-14 54 0l-3 8q-9-4-17-2l4 28q-11 8-22 0l4-28q-8-2-17 2z" fill="{shade}" opacity=".55"/>'
        f'{line("M-13-17q13-6 26 0", shade, 5)}{line("M-29-48l-3 22M29-48l3 22", shade, 5)}'
    )


def _star(fill, shade):
    points = " ".join(
        f"{math.sin(k * math.pi / 5) * r:.1f},{-62 - math.cos(k * math.pi / 5) * r:.1f}"
        for k, r in ((k, 46 if k % 2 == 0 else 23) for k in range(10))
    )
    return (
        f'<path d="M-12 0l6-26h12l6 26z" fill="{shade}"/><polygon points="{points}" fill="{fill}" stroke="{fill}" '
        f'stroke-width="12" stroke-linejoin="round"/>{line("M-13-64q4-6 8 0M5-64q4-6 8 0M-5-52q5 5 10 0", shade, 3.4)}'
    )


def _paw(fill, shade):
    toes = "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="11" ry="14" transform="rotate({turn} {x} {y})"/>'
        for x, y, turn in ((-33, -62, -24), (-13, -82, -8), (13, -82, 8), (33, -62, 24))
    )
    return (
        f'<g fill="{shade}" transform="translate(3 3)"><path d="M0-58c20 0 34 22 34 38 0 14-12 20-24 18-6-1-14-1-20 0-12 2-24-4-24-18 0-16 14-38 34-38z"/>{toes}</g>'
        f'<g fill="{fill}"><path d="M0-58c20 0 34 22 34 38 0 14-12 20-24 18-6-1-14-1-20 0-12 2-24-4-24-18 0-16 14-38 34-38z"/>{toes}</g>'
        f'{line("M-18-36q4-9 11-11", "#FFFFFF", 5)}'
    )


FIGURES = {"cat": _sitting_cat, "mouse": _mouse, "fish": _fish, "head": _stone_head, "star": _star, "paw": _paw}


def statue(of="cat", metal="bronze", plan=False):
    """A figure on a pedestal; the pedestal alone is `none`."""
    stand = _pedestal()
    if of == "none":
        return stand
    top, shade = METALS[metal]
    figure = Picture(FIGURES[of](gradient(top, shade), dark(shade, 0.3)), -52, -118, 54, 4)
    whole = stacked(stand, figure.moved(0, -49))
    return _planned(whole) if plan else whole


def _planned(picture):
    """Only a pale outline: what could stand here."""
    white = '<feFlood flood-color="#FFFFFF" flood-opacity="{}"/><feComposite in2="{}" operator="in" result="{}"/>'.format
    pale = (
        '<filter id="plan" x="-10%" y="-10%" width="120%" height="120%"><feComponentTransfer in="SourceAlpha" result="all">'
        '<feFuncA type="linear" slope="5" intercept="-2.500"/></feComponentTransfer>'
        f'{white(0.3, "all", "body")}<feMorphology in="all" operator="erode" radius="3" result="inner"/>{white(0.9, "all", "rim")}'
        '<feComposite in="rim" in2="inner" operator="out" result="edge"/>'
        '<feMerge><feMergeNode in="body"/><feMergeNode in="edge"/></feMerge></filter>'
    )
    return Picture(f'{pale}<g filter="url(#plan)">{picture.svg}</g>', picture.left, picture.top, picture.right, picture.bottom)


# --- Decorations -----------------------------------------------------------------------------------------------------


def _flower_bed():
    bed = Slant(45)
    base = ground_shadow(bed, (-62, 62), (-46, 46))
    bed.box((-62, 62), (-46, 46), (0, 14), "#C98F55", soften=5)
    bed.box((-54, 54), (-38, 38), (15, 16), "#7A5238", soften=3)
    colours = ("#F2638C", "#FFD23F", "#FFFFFF", "#B79CF5", "#FF9F5A")
    blooms = []
    for row in range(3):
        for k in range(4):
            x, y = bed.at(-40 + k * 26, -24 + row * 24, 16)
            blooms.append((y, nature.flowers(colours[(k + 2 * row) % 5]).scaled(1.15).moved(x, y)))
    return stacked(base, bed.picture(), *(bloom for _, bloom in sorted(blooms, key=lambda entry: entry[0])))


def _scratching_post():
    stand = Slant(45)
    base = ground_shadow(stand, (-42, 42), (-34, 34))
    stand.box((-42, 42), (-34, 34), (0, 12), "#8FA9E0", soften=6)
    rope = "".join(f"M-11 {-y}q11 5 22 0" for y in range(18, 96, 8))
    post = rounded(-12, -98, 24, 92, 8, gradient("#F6DDAE", "#D9AE72")) + line(rope, "#B98549", 2.6)
    bed = (
        f'<ellipse cy="-94" rx="46" ry="18" fill="#5B78C4"/><ellipse cy="-101" rx="46" ry="18" fill="{soft("#8FA9E0")}"/>'
        f'<ellipse cy="-102" rx="33" ry="11" fill="{gradient("#FFF6E2", "#F3DCB2")}"/>'
    )
    toy = line("M38-94v34", "#8A5A3B", 2.4) + f'<circle cx="38" cy="-54" r="9" fill="{soft("#F2638C")}"/>'
    return stacked(base, stand.picture(), _drawn(post + bed + toy, -50, -122, 50))


def _fountain():
    water, rim = gradient("#C9F1FF", "#7CCBEA"), gradient(light(STONE, 0.4), dark(STONE, 0.08))
    return stacked(
        shadow(190, 70, y=4),
        _drawn(
            f'<path d="M-86-24v16c0 22 38 34 86 34s86-12 86-34v-16z" fill="{rim}" transform="translate(0 -10)"/>'
            f'<ellipse cy="-34" rx="86" ry="34" fill="{light(STONE, 0.55)}"/><ellipse cy="-34" rx="73" ry="26" fill="{water}"/>'
            + line("M-44-30q12-6 24 0M18-22q12-6 24 0", "#FFFFFF", 3.5, 'opacity=".7"')
            + f'<path d="M-11-30l4-48h14l4 48z" fill="{rim}"/><path d="M-36-88q4 18 36 18t36-18z" fill="{rim}"/>'
            f'<ellipse cy="-88" rx="36" ry="12" fill="{light(STONE, 0.55)}"/><ellipse cy="-88" rx="28" ry="8" fill="{water}"/>'
            + line("M0-92v-26M0-118q-16-8-24 26M0-118q16-8 24 26M-34-86q-14 8-16 46M34-86q14 8 16 46", "#DDF6FF", 6, 'opacity=".85"')
            + '<circle cy="-122" r="6" fill="#FFFFFF"/>',
            -90,
            -132,
            90,
            18,
        ),
    )


def _lamp_post():
    lanterns = "".join(
        f'<circle cx="{x}" cy="-112" r="27" fill="#FFE9A6" opacity=".35"/>'
        f'<path d="M{x - 12}-124h24l-4 26h-16z" fill="{gradient("#FFF9DA", "#FFD05E")}"/>'
        + rounded(x - 15, -130, 30, 7, 3.5, DARK)
        + rounded(x - 9, -99, 18, 5, 2.5, DARK)
        for x in (-32, 32)
    )
    post = rounded(-5, -142, 10, 142, 5, gradient(light(DARK, 0.2), DARK)) + rounded(-14, -10, 28, 12, 6, DARK)
    arms = line("M-32-130q0-14 32-10q32-4 32 10", DARK, 5)
    flowers = "".join(
        f'<circle cx="{x}" cy="{y}" r="6" fill="{colour}"/>'
        for x, y, colour in ((-11, -66, "#F79ABB"), (0, -72, "#FFE27A"), (11, -66, "#F79ABB"), (-5, -62, "#FFFFFF"), (6, -61, "#FFE27A"))
    )
    basket = f'<path d="M-17-64h34q-3 18-17 18t-17-18z" fill="{soft("#6CC15A")}"/>' + flowers
    return stacked(shadow(44), _drawn(post + arms + lanterns + basket, -62, -148, 62))


def _bench():
    seat = Slant(45)
    base = ground_shadow(seat, (-58, 58), (-22, 22))
    for f in (-50, 42):
        seat.box((f, f + 8), (-18, 18), (0, 26), DARK, soften=2)
        seat.box((f, f + 8), (-24, -18), (28, 66), DARK, soften=2)
    for s in (-17, -5, 7):
        seat.box((-58, 58), (s, s + 10), (27, 32), "#D9944F", soften=3)
    for z in (40, 54):
        seat.box((-58, 58), (-18, -14), (z, z + 10), "#D9944F", soften=3)
    seat.box((-46, -14), (-12, 14), (33, 42), "#F2638C", soften=7)
    return stacked(base, seat.picture())


def _fish_pond():
    fish = "".join(
        f'<g transform="translate({x} {y}) scale({size} 0.8)" fill="{soft(colour)}"><ellipse rx="13" ry="7"/>'
        '<path d="M-10 0l-13-8v16z"/><circle cx="6" cy="-2" r="1.800" fill="#4A4262"/></g>'
        for x, y, size, colour in ((-22, -6, 1, "#FF8A3D"), (34, 6, -1, "#FFFFFF"), (6, 20, 1, "#FFB52E"))
    )
    stones = [nature.stone().scaled(0.8).moved(x, y) for x, y in ((-92, -12), (-58, 32), (92, 16))]
    reed = line("M70-26l3-40M80-22l6-30M62-24l-4-26", "#5FAF4B", 4) + rounded(69, -78, 8, 20, 4, "#8A5A3B")
    return stacked(nature.pond(200).moved(0, 0), _drawn(fish + reed, -110, -80, 110, 40), *stones)


def _yarn_arch():
    arch = "".join(
        line(f"M{-r} 0v-62a{r} {r * 0.9:.0f} 0 0 1 {2 * r} 0v62", colour, 12)
        for r, colour in ((62, "#F2638C"), (51, "#FFD23F"), (40, "#5FB8F0"))
    )
    strands = line("M-62-20l22-8M-62-44l22-8M40-28l22 8M40-52l22 8M-30-98l-12-16M30-98l12-16M0-100v-20", "#FFFFFF", 3, 'opacity=".45"')
    balls = "".join(
        f'<g transform="translate({x} {y})"><circle r="{r}" fill="{soft(colour)}"/>'
        + line(f"M{-r * 0.8:.0f}-4q{r * 0.8:.0f}-12 {r * 1.6:.0f} 0M{-r * 0.8:.0f} 5q{r * 0.8:.0f}-12 {r * 1.6:.0f} 0M-6 {-r * 0.8:.0f}q14 {r * 0.7:.0f} 0 {r * 1.6:.0f}", "#FFFFFF", 2.6, 'opacity=".55"')
        + "</g>"
        for x, y, r, colour in ((-68, -10, 21, "#9A7BE0"), (66, -12, 23, "#F2638C"), (38, 0, 14, "#6CC24A"))
    )
    return stacked(shadow(170, 30), _drawn(arch + strands + balls, -92, -126, 92, 16))


def _sundial():
    marks = "".join(
        f'<circle cx="{math.cos(k * math.pi / 6) * 37:.1f}" cy="{-58 + math.sin(k * math.pi / 6) * 15:.1f}" r="2.600"/>'
        for k in range(12)
    )
    stone = gradient(light(STONE, 0.4), dark(STONE, 0.1))
    return stacked(
        shadow(92, 30),
        _drawn(
            f'<ellipse cy="-2" rx="38" ry="14" fill="{dark(STONE, 0.1)}"/><path d="M-22-4q10-20 4-44h36q-6 24 4 44z" fill="{stone}"/>'
            f'<path d="M-47-58v8c0 10 20 18 47 18s47-8 47-18v-8z" fill="{stone}"/><ellipse cy="-58" rx="47" ry="19" fill="{light(STONE, 0.6)}"/>'
            f'<g fill="#8D86A3">{marks}</g><path d="M0-56l26 8 4-4z" fill="{DARK}" opacity=".25"/>'
            f'<path d="M-20-54l24-38 4 36z" fill="{gradient("#FFE58A", "#E79B28")}"/>',
            -50,
            -96,
            50,
            14,
        ),
    )


def _swing():
    frame = Slant(45)
    base = ground_shadow(frame, (-66, 66), (-26, 26))
    near = [frame.at(f, s, 0) for f in (-62, 62) for s in (-30, 30)]
    tops = [frame.at(f, 0, 118) for f in (-62, 62)]
    legs = "".join(
        line(f"M{x:.0f} {y:.0f}L{tops[i // 2][0]:.0f} {tops[i // 2][1]:.0f}", WOOD if i % 2 else dark(WOOD, 0.12), 9)
        for i, (x, y) in enumerate(near)
    )
    beam = line(f"M{tops[0][0] - 5:.0f} {tops[0][1] - 3:.0f}L{tops[1][0] + 5:.0f} {tops[1][1] + 3:.0f}", "#B57844", 12)
    ropes = "".join(
        line(f"M{a[0]:.0f} {a[1]:.0f}L{b[0]:.0f} {b[1]:.0f}", "#F3DCB2", 3.4)
        for a, b in ((frame.at(f, 0, 116), frame.at(f, 12, 34)) for f in (-24, 24))
    )
    seat = Slant(45)
    seat.box((-30, 30), (0, 24), (29, 35), "#F2638C", soften=5)
    return stacked(base, _drawn(legs + beam + ropes, -84, -142, 84, 46), seat.picture())


def _bandstand():
    step = f'<path d="M-84-20v14c0 18 38 30 84 30s84-12 84-30v-14z" fill="{gradient("#F3DCB2", "#CFA76B")}" transform="translate(0 -14)"/>'
    floor = f'<ellipse cy="-34" rx="84" ry="32" fill="{PANEL}"/><ellipse cy="-34" rx="72" ry="25" fill="#F0D3A0"/>'
    far = "".join(rounded(x - 4, y - 82, 8, 82, 4, "#E9DFC8") for x, y in ((-44, -52), (44, -52)))
    near = "".join(rounded(x - 5, y - 88, 10, 88, 5, "#FFFFFF") for x, y in ((-76, -32), (-30, -11), (30, -11), (76, -32)))
    roof = "".join(
        f'<path d="M0-178L{a}-{b}Q{(a + c) / 2:g}-{(b + d) / 2 - 10:g} {c}-{d}z" fill="{gradient(light(colour, 0.25), colour)}"/>'
        for a, b, c, d, colour in (
            (-94, 112, -60, 94, "#E8705A"),
            (-60, 94, -20, 86, "#FFF6E2"),
            (-20, 86, 20, 86, "#E8705A"),
            (20, 86, 60, 94, "#FFF6E2"),
            (60, 94, 94, 112, "#E8705A"),
        )
    )
    note = (
        line("M0-178v-22", "#FFD23F", 4)
        + line("M-8-50v-30l18-5v30", DARK, 4)
        + f'<ellipse cx="-13" cy="-49" rx="7" ry="5" fill="{DARK}"/><ellipse cx="5" cy="-54" rx="7" ry="5" fill="{DARK}"/>'
        '<circle cy="-202" r="6" fill="#FFD23F"/>'
    )
    return stacked(shadow(196, 72, y=2), _drawn(step + floor + far + note + near + roof, -98, -210, 98, 12))


def _windmill():
    tower = (
        f'<path d="M-40 0q4-60 12-104h56q8 44 12 104q-40 16-80 0z" fill="{gradient("#FFFDF6", "#E6D3AE")}"/>'
        f'<path d="M-36-102q4-38 36-44q32 6 36 44q-36 12-72 0z" fill="{gradient("#F08A72", "#D4543F")}"/>'
        + rounded(-13, -34, 26, 40, 12, soft("#C98F55"))
        + rounded(-9, -76, 18, 20, 9, "#BFEAFF")
    )
    sail = (
        f'{line("M0 0V-82", "#8A5A3B", 6)}<path d="M3-18h21v-60h-21z" fill="{PANEL}" stroke="{PANEL}" stroke-width="5" stroke-linejoin="round"/>'
        f'{line("M4-33h19M4-48h19M4-63h19", "#D9B780", 3)}'
    )
    sails = "".join(f'<g transform="translate(0 -108) rotate({turn})">{sail}</g>' for turn in (20, 110, 200, 290))
    return stacked(shadow(110, 34), _drawn(tower + sails + f'<circle cy="-108" r="9" fill="{soft("#FFD23F")}"/>', -92, -198, 92, 12))


def _hot_spring():
    bather = Picture(cats.bather("white"), -40, -60, 40, 0).scaled(0.72)
    stones = sorted((math.sin(k * math.pi / 5) * 34, math.cos(k * math.pi / 5) * 84) for k in range(10))
    ring = [nature.stone("#B9B5C9" if k % 2 else "#CFCBDB").scaled(0.95).moved(x, y + 6) for k, (y, x) in enumerate(stones)]
    steam = "".join(line(f"M{x} {y}q-9-10 0-20t0-20", "#FFFFFF", 7, 'opacity=".6"') for x, y in ((-42, -30), (4, -56), (46, -26)))
    water = _drawn(f'<ellipse rx="84" ry="34" fill="{gradient("#BDEFEA", "#6CC9CC")}"/>', -84, -34, 84, 34)
    surface = _drawn(line("M-58 8q12-6 24 0M26 14q12-6 24 0", "#FFFFFF", 3.5, 'opacity=".7"'), -60, 0, 60, 20)
    return stacked(water, *ring[:5], bather.moved(-2, 8), surface, *ring[5:], _drawn(steam, -60, -100, 60))


PLACES = {
    "flower_bed": _flower_bed,
    "scratching_post": _scratching_post,
    "fountain": _fountain,
    "lamp_post": _lamp_post,
    "bench": _bench,
    "fish_pond": _fish_pond,
    "yarn_arch": _yarn_arch,
    "sundial": _sundial,
    "swing": _swing,
    "bandstand": _bandstand,
    "windmill": _windmill,
    "hot_spring": _hot_spring,
}


def place(of="fountain", plan=False):
    return _planned(PLACES[of]()) if plan else PLACES[of]()
