"""What stands and lies in the sawmill: wood, trees, machines, storages, ground, signs and buildings."""

import math
import random

from .shapes import (DARK, GLASS, PANEL, PANEL_EDGE, STEEL, WOOD, WOOD_CUT, WOOD_GRAIN, WOOD_RING, Picture, Slant, dark,
                     gradient, light, line, mix, rounded, shadow, soft, stacked)
from .vehicles import ground_shadow

LOG_LENGTH = 112
RINGS = ('<circle r="9" fill="none" stroke="#C98F55" stroke-width="1.800"/>'
         '<circle r="4" fill="none" stroke="#C98F55" stroke-width="1.800"/>')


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
        rings = ('<g transform="translate(0 -14)"><rect x="-8" y="-8" width="16" height="16" rx="5" fill="none" '
                 'stroke="#D9A25F" stroke-width="1.800"/><circle r="3" fill="#D9A25F"/></g>')
        wood.box((-half, half), (-14, 14), (0, 28), "#F0BE7E", front=rings, soften=2)
    else:
        colour = "#EBB469" if grade == 4 else "#FFD08A"
        grain = line(f"M{-half + 10} -5h{half}M{half * 0.2:g} 5h{half * 0.6:g}", dark(colour, 0.14), 1.6)
        shine = line(f"M{-half + 12} -8h{half * 1.3:g}", "#FFFFFF", 3, 'opacity=".7"')
        wood.box((-half, half), (-14, 14), (0, 7), colour, top=grain if grade == 4 else shine, soften=1.5)
    return wood.picture(1)


# --- Trees -----------------------------------------------------------------------------------------------------------

def _conifer(leaves, trunk):
    a, b = leaves
    crown = (f'<g fill="{gradient(a, b)}"><path d="M0-84c22 18 46 44 51 59 3 11-105 11-102 0 5-15 29-41 51-59z"/>'
             '<path d="M0-116c19 17 38 37 42 52 3 9-87 9-84 0 4-15 23-35 42-52z"/>'
             '<path d="M0-146c15 16 29 31 33 45 3 8-69 8-66 0 4-14 18-29 33-45z"/></g>'
             + line("M-11-122q-11 12-14 19M-19-87q-11 11-14 18", "#FFFFFF", 4, 'opacity=".35"'))
    return rounded(-9, -32, 18, 34, 6, soft(trunk)), crown


def _round(leaves, trunk):
    a, b = leaves
    trunk_svg = rounded(-9, -60, 18, 62, 7, soft(trunk)) + line("M0 -40l20 -18M0 -34l-20 -14", trunk, 7)
    crown = (f'<g fill="{gradient(a, b)}"><circle cx="-28" cy="-72" r="28"/><circle cx="28" cy="-72" r="28"/>'
             f'<circle cy="-100" r="38"/><ellipse cy="-66" rx="36" ry="24"/></g>'
             + line("M-26-112q7-13 19-17M-44-80q2-9 8-13", "#FFFFFF", 4.5, 'opacity=".4"'))
    return trunk_svg, crown


def _tall(leaves, trunk):
    a, b = leaves
    crown = (f'<path d="M0-152c26 22 34 60 32 88-2 26-14 40-32 40s-30-14-32-40c-2-28 6-66 32-88z" '
             f'fill="{gradient(a, b)}"/>' + line("M-12-112q-8 18-7 36", "#FFFFFF", 4.5, 'opacity=".4"'))
    return rounded(-8, -34, 16, 36, 6, soft(trunk)), crown


def _blossom(leaves, trunk):
    trunk_svg, crown = _round(leaves, trunk)
    spots = "".join(f'<circle cx="{x}" cy="{y}" r="4.500" fill="#FFFFFF" opacity=".75"/>'
                    for x, y in ((-34, -70), (-14, -98), (10, -118), (32, -84), (14, -66), (-6, -70), (22, -104)))
    return trunk_svg, crown + spots


def _layers(leaves, trunk):
    a, b = leaves
    crown = "".join(f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{rx * 0.42:g}" fill="{gradient(a, b)}"/>'
                    for x, y, rx in ((6, -58, 48), (-8, -86, 40), (6, -112, 30), (0, -132, 18)))
    return rounded(-8, -126, 16, 128, 7, soft(trunk)), crown + line("M-28-92q8-7 18-8M-12-118q6-5 12-5", "#FFFFFF", 4, 'opacity=".45"')


TREE_SHAPES = {"conifer": _conifer, "round": _round, "tall": _tall, "blossom": _blossom, "layers": _layers}


def tree(shape, leaves, trunk="#8A5A3B"):
    """The pictures of a tree kind by the endings of their names."""
    wood, crown = TREE_SHAPES[shape](leaves, trunk)
    a, b = leaves
    sprout = (line("M0 0v-22", mix(trunk, b, 0.4), 5)
              + f'<path d="M0-16c-20 3-25-13-25-21 15-2 25 6 25 21zM0-21c18 2 23-12 23-20-14 0-23 6-23 20z" '
              f'fill="{gradient(a, b)}"/>' + '<ellipse rx="15" ry="5" fill="#9A6B45"/>')
    stump = (f'<path d="M-17-16v13q17 10 34 0v-13z" fill="{soft(trunk)}"/>'
             f'<ellipse cy="-16" rx="17" ry="7.500" fill="{WOOD_CUT}"/>'
             f'<ellipse cy="-16" rx="9" ry="4" fill="none" stroke="{WOOD_RING}" stroke-width="2"/>')
    grown = Picture(wood + crown, -56, -154, 56, 4)
    return {
        "_1": Picture(sprout, -28, -44, 28, 7),
        "_2": grown.scaled(0.58),
        "_3_Wood": Picture(wood, -34, -132, 34, 4),
        "_3_Leaves": Picture(crown, -56, -154, 56, -14),
        "_4": Picture(stump, -19, -26, 19, 7),
    }, grown


def leaf(colour):
    return Picture(f'<path d="M-9 4c0-10 8-14 18-12 0 10-7 16-18 12z" fill="{soft(colour)}"/>'
                   + line("M-10 6l10-8", dark(colour), 1.6), -11, -10, 11, 9)


# --- Machines --------------------------------------------------------------------------------------------------------

MACHINE_COLOURS = {1: "#F26A5E", 2: "#3FA7E0", 3: "#9A6BE0"}  # By look: each promotion brings the next one.
RUN_FRAMES = 4


def _blade(radius, turn, teeth=12):
    points = "".join(f'<path d="M0{-radius - 5:g}l7 9h-11z" transform="rotate({k * 360 / teeth + turn:g})" fill="#C9D2E0"/>'
                     for k in range(teeth))
    return (f'{points}<circle r="{radius}" fill="{gradient("#F6F8FC", "#CFD8E6")}"/>'
            f'<circle r="{radius * 0.62:g}" fill="none" stroke="#C3CDDD" stroke-width="2"/><circle r="{radius * 0.3:g}" fill="#8D86A3"/>')


def _belt(mill, f, s, z, shift, colour=DARK):
    """A conveyor whose ribs wander with `shift` (0 to 1)."""
    half, width = (f[1] - f[0]) / 2, (s[1] - s[0]) / 2 - 4
    ribs = "".join(f'M{x + shift * 18:.1f} {-width}v{2 * width}' for x in range(int(-half) + 4, int(half) - 18, 18))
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
    lamp = f'<circle cx="{{}}" cy="-62" r="6" fill="{"#6CDB6A" if frame is not None else "#FFB84D"}"/>'
    mill = Slant(45)
    base = ground_shadow(mill, (-172, 172), (-46, 46))
    _legs(mill, (-160, -100, 92, 152), (-34, 34), 30)
    _belt(mill, (-172, -66), (-34, 34), (32, 42), step)
    _belt(mill, (66, 172), (-34, 34), (32, 42), step)
    stripes = "".join(f'<path d="M{x} -14l10 -14h10l-10 14z" fill="{DARK}"/>' for x in range(-40, 36, 20))
    panel = rounded(-46, -28, 92, 14, 3, trim) + stripes + lamp.format(-40)
    MACHINE_KINDS[kind](mill, colour, trim, panel, step)
    for level in range(look):
        mill.box((-22 + level * 16, -12 + level * 16), (47, 49), (40, 50), "#FFE27A", soften=2)
    return stacked(base, mill.picture())


def _debarker(mill, colour, trim, panel, step):
    mouth = ('<g transform="translate(0 -66)">' + '<circle r="28" fill="#33294D"/>'
             + "".join(f'<path d="M-4 -27h8l-4 12z" fill="{STEEL}" transform="rotate({k * 45 + step * 45:g})"/>' for k in range(8))
             + "</g>")
    mill.box((-62, 62), (-46, 46), (0, 104), colour, front=mouth, side=panel + rounded(-46, -96, 92, 22, 6, light(colour, 0.25)),
             soften=8)
    mill.box((-30, 2), (-18, 14), (108, 126), trim, soften=5)
    mill.box((18, 40), (-18, 4), (108, 140), DARK, soften=4)


def _canting(mill, colour, trim, panel, step):
    mill.box((-62, 62), (-46, 46), (0, 52), colour, side=panel.replace('cy="-62"', 'cy="-40"'), soften=7)
    blade = Picture(_blade(44, step * 30), -52, -52, 52, 52)
    mill.figure(0, -8, 84, blade, depth=3)
    mill.box((-62, 62), (14, 40), (54, 62), light(colour, 0.3), soften=3)
    mill.box((-60, 60), (-46, -34), (54, 112), dark(colour, 0.1), soften=5)


def _cutting(mill, colour, trim, panel, step):
    mill.box((-62, 62), (-46, 46), (0, 50), colour, side=panel.replace('cy="-62"', 'cy="-40"'), soften=7)
    for f in (-54, 42):
        mill.box((f, f + 12), (-40, -28), (52, 128), dark(colour, 0.05), soften=3)
        mill.box((f, f + 12), (28, 40), (52, 128), dark(colour, 0.05), soften=3)
    lift = 5 * math.sin(step * math.tau)
    for f in (-24, -4, 16):
        mill.box((f, f + 4), (-26, 26), (52 + lift, 116 + lift), "#D5DDEA", soften=1)
    mill.box((-60, 60), (-44, 44), (132, 150), trim, soften=6)


def _sanding(mill, colour, trim, panel, step):
    mill.box((-62, 62), (-46, 46), (0, 48), colour, side=panel.replace('cy="-62"', 'cy="-40"'), soften=7)
    spokes = "".join(f'<path d="M0 0L0 -15" stroke="#C98F55" stroke-width="4" transform="rotate({k * 60 + step * 60:g})"/>' for k in range(6))
    for f in (-34, 34):
        mill.cylinder(f, (-40, 40), 72, 20, "#E9B872", "#FFDFA6", spokes + '<circle r="5" fill="#8D86A3"/>', axis="s")
    mill.box((-60, 60), (-44, -36), (50, 112), dark(colour, 0.08), soften=4)
    mill.box((-60, 60), (-44, 10), (114, 124), trim, soften=5)


MACHINE_KINDS = {"Debarker": _debarker, "Canting": _canting, "Cutting": _cutting, "Sanding": _sanding}


# --- Yard ------------------------------------------------------------------------------------------------------------

def storage(length, width, colour="#C08A5A", posts=True):
    """A rack for wood: a wooden floor between posts. The first row of wood lies at the pivot."""
    rack = Slant(45)
    base = ground_shadow(rack, (-length / 2, length / 2), (-width / 2, width / 2))
    planks = "".join(f"M{-length / 2 + 6:g} {y:g}h{length - 12:g}" for y in range(int(-width / 2) + 14, int(width / 2) - 4, 16))
    rack.box((-length / 2, length / 2), (-width / 2, width / 2), (0, 8), colour, top=line(planks, dark(colour, 0.12), 2.4), soften=5)
    if posts:
        for f in (-length / 2 + 4, length / 2 - 12):
            rack.box((f, f + 8), (-width / 2 + 2, -width / 2 + 10), (10, 92), "#FFB84D", soften=2)
    return stacked(base, rack.picture())


def diamond(width, top, bottom, edge=""):
    """A lozenge of ground, twice as wide as high."""
    half = width / 2
    border = f'stroke="{edge}" stroke-width="6" stroke-linejoin="round"' if edge else ""
    return Picture(f'<path d="M{-half} 0L0 {-half / 2}L{half} 0L0 {half / 2}z" fill="{gradient(top, bottom)}" {border}/>',
                   -half - 3, -half / 2 - 3, half + 3, half / 2 + 3)


def floor(length, width, colour):
    """A slab of concrete or wood under a machine."""
    slab = Slant(45)
    slab.box((-length / 2, length / 2), (-width / 2, width / 2), (-4, 2), colour, soften=10,
             top=line(f"M{-length / 2 + 14} {-width / 2 + 12}h{length - 28}M{-length / 2 + 14} {width / 2 - 12}h{length - 28}",
                      "#FFD23F", 4, 'stroke-dasharray="16 14" opacity=".9"'))
    return slab.picture(6)


def grass(width, height, colour, seed):
    """A tile of meadow that repeats in both directions: a few pale lozenges and tufts."""
    chance = random.Random(seed)
    spots = ""
    for _ in range(5):
        x, y, size = chance.uniform(0, width), chance.uniform(0, height), chance.uniform(50, 110)
        for dx in (-width, 0, width):
            for dy in (-height, 0, height):
                spots += f'<path d="M{x + dx - size:.0f} {y + dy:.0f}l{size:.0f}-{size / 2:.0f} {size:.0f} {size / 2:.0f}-{size:.0f} {size / 2:.0f}z" fill="{dark(colour, 0.03)}"/>'
    for _ in range(9):
        x, y = chance.uniform(12, width - 12), chance.uniform(12, height - 12)
        spots += line(f"M{x:.0f} {y:.0f}l-4-8M{x:.0f} {y:.0f}v-10M{x:.0f} {y:.0f}l4-8", mix(colour, "#4E9B3E", 0.35), 2.4)
    return Picture(f'<rect width="{width}" height="{height}" fill="{colour}"/>{spots}', 0, 0, width, height)


def road(width, along, colour="#E9CFA0"):
    """A piece of road, 160 long, that runs down to the right (1), down to the left (-1) or level (0)."""
    edge = dark(colour, 0.12)
    half = width / 2
    if along == 0:
        return Picture(f'<rect x="-80" y="{-half - 5}" width="160" height="{width + 10}" fill="{edge}"/>'
                       f'<rect x="-80" y="{-half}" width="160" height="{width}" fill="{colour}"/>', -80, -half - 5, 80, half + 5)
    slope = 40 * along
    def band(reach):
        return f"M-80 {-slope - reach}L80 {slope - reach}V{slope + reach}L-80 {-slope + reach}z"
    return Picture(f'<path d="{band(half + 5)}" fill="{edge}"/><path d="{band(half)}" fill="{colour}"/>',
                   -80, -45 - half, 80, 45 + half)


def fence(length, heading):
    rail = Slant(heading)
    for f in range(int(-length / 2), int(length / 2) + 1, 40):
        rail.box((f - 4, f + 4), (-4, 4), (0, 44), "#B57B45", soften=3)
    for z in (14, 28):
        rail.box((-length / 2, length / 2), (5, 8), (z, z + 7), "#D9A066", soften=2)
    return rail.picture()


def sign(width, colour, hanging=""):
    """A board on two legs; texts are written over it. The pivot is on the ground."""
    board = (rounded(-width / 2 + 12, -52, 9, 54, 4, soft("#8A5A3B")) + rounded(width / 2 - 21, -52, 9, 54, 4, soft("#8A5A3B"))
             + rounded(-width / 2, -104, width, 60, 14, dark(colour, 0.25)) + rounded(-width / 2, -108, width, 60, 14, soft(colour))
             + rounded(-width / 2 + 7, -101, width - 14, 46, 9, light(colour, 0.35)) + hanging)
    return stacked(shadow(width * 0.9, 18), Picture(board, -width / 2, -110, width / 2, 6))


def crate(size, colour="#D9A066"):
    box = Slant(45)
    base = ground_shadow(box, (-size / 2, size / 2), (-size / 2, size / 2))
    cross = line(f"M{-size / 2 + 6} -6L{size / 2 - 6} {-size + 8}M{-size / 2 + 6} {-size + 8}L{size / 2 - 6} -6", dark(colour, 0.12), 5)
    box.box((-size / 2, size / 2), (-size / 2, size / 2), (0, size * 0.86), colour, front=cross, side=cross, soften=5)
    return stacked(base, box.picture())


def parcel(size, colour="#E6B37A"):
    box = Slant(45)
    tape = rounded(-size * 0.12, -size * 0.6, size * 0.24, size * 0.6, 0, "#FFF1D6", 'opacity=".8"')
    box.box((-size / 2, size / 2), (-size / 2, size / 2), (0, size * 0.6), colour, front=tape, soften=3)
    return box.picture()


def house(walls, roof, floors=1, wide=110, chimney=True, built=1.0):
    """A house; `built` below 1 shows it under construction."""
    home = Slant(45)
    half, height = wide / 2, 66 * floors
    base = ground_shadow(home, (-half, half), (-half * 0.8, half * 0.8))
    height *= min(1.0, built * 1.6)
    window = "".join(rounded(x, -22 - 66 * level - 26, 24, 26, 5, GLASS) + rounded(x - 2, -22 - 66 * level, 28, 5, 2, PANEL)
                     for level in range(floors) for x in (-38, 14) if 66 * (level + 0.9) <= height)
    door = rounded(-14, -44, 28, 44, 8, dark(roof, 0.1)) + '<circle cx="8" cy="-20" r="2.500" fill="#FFE27A"/>' if height > 50 else ""
    home.box((-half, half), (-half * 0.8, half * 0.8), (0, height), walls, side=window, front=door, soften=5)
    picture = home.picture()
    if built >= 0.7:
        picture = stacked(picture, _roof(roof, half, half * 0.8, height, chimney and built == 1))
    if built < 1:
        poles = Slant(45)
        for f in (-half - 8, half + 4):
            poles.box((f, f + 4), (half * 0.8 + 8, half * 0.8 + 12), (0, 66 * floors + 24), "#FFB84D", soften=1)
        poles.box((-half - 8, half + 8), (half * 0.8 + 6, half * 0.8 + 14), (height * 0.7, height * 0.7 + 5), "#D9A066", soften=1)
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
        pot.box((-half * 0.5, -half * 0.5 + 16), (-6, 10), (height + rise * 0.5, height + rise + 26), "#E9A27C", soften=3)
        stack = pot.picture().svg
        space.points += pot.points
    svg = flat([b, c, e], gradient(light(colour, 0.55), light(colour, 0.4))) + stack + flat([a, b, c, d], gradient(light(colour, 0.2), dark(colour, 0.06)))
    rows = "".join(f"M{a[0] + (d[0] - a[0]) * t + 6:.1f} {a[1] + (d[1] - a[1]) * t + 3:.1f}L{b[0] + (c[0] - b[0]) * t - 6:.1f} {b[1] + (c[1] - b[1]) * t - 3:.1f}" for t in (0.3, 0.6))
    svg += line(rows, dark(colour, 0.1), 3, 'opacity=".5"')
    xs, ys = zip(*space.points)
    return Picture(svg, min(xs) - 5, min(ys) - 5, max(xs) + 5, max(ys) + 5)


def bush(colour="#6CC15A"):
    fill = gradient(light(colour, 0.25), dark(colour, 0.08))
    return stacked(shadow(70), Picture(f'<g fill="{fill}"><circle cx="-18" cy="-14" r="16"/><circle cx="18" cy="-13" r="15"/>'
                                       '<circle cy="-24" r="19"/></g>', -36, -44, 36, 3))


def flowers(colour):
    blooms = "".join(f'{line(f"M{x} 0v{y + 3}", "#5FAF4B", 2.4)}<circle cx="{x}" cy="{y}" r="5" fill="{colour}"/>'
                     f'<circle cx="{x}" cy="{y}" r="2" fill="#FFE27A"/>' for x, y in ((-13, -11), (0, -18), (12, -10)))
    return Picture(blooms, -20, -25, 20, 3)


def stone():
    return stacked(shadow(50), Picture(f'<path d="M-22 0q-3-16 10-22q16-7 26 6q8 12 6 16z" fill="{gradient("#DADDE8", "#A9AEC2")}"/>', -25, -26, 25, 3))


def lamp():
    return stacked(shadow(24), Picture(rounded(-3, -96, 6, 96, 3, DARK) + '<circle cy="-100" r="22" fill="#FFE9A6" opacity=".35"/>'
                                       + f'<circle cy="-100" r="11" fill="{gradient("#FFF6D0", "#FFD978")}"/>', -22, -122, 22, 3))
