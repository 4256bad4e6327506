"""Reads sprites.txt: which sprites each atlas holds and what draws them.

A line is `kind Name key=value ...`. The kind is a function below; it returns one picture, or several by the
endings of their names. `[Atlas]` begins an atlas; `[Atlas like Other]` takes all lines of an earlier one, except for
names that it draws anew. These keys work for every kind:
    like=Name   take the drawing's keys from the line of that name, whatever its kind
    fit=N       shrink the picture into a square of N pixels, pivot in the middle
    white=yes   only its shape, for outlines
    badge=X     a small sign at the lower right: an icon's name, or `up`, `plus`
    border=N    nine-sliced: N pixels at each edge keep their size (or left,bottom,right,top)
    pivot=X,Y   the pivot as shares of the width and height, from the lower left
"""

import inspect
from dataclasses import dataclass

from draw import cats, forest, games, machines, nature, piggy, scenes, trees, ui, vehicles, village, yard
from draw.shapes import Picture, dark, gradient, mix, shadow, stacked


@dataclass
class Sprite:
    name: str
    picture: Picture
    border: tuple = ()
    pivot: tuple = ()


class CatalogueError(Exception):
    pass


# --- Kinds: parameters are the keys of a line ------------------------------------------------------------------------


def cat(
    fur="orange",
    hat="#FFD23F",
    shirt="#E8484C",
    trousers="#4C86D6",
    tool="none",
    helmet="helmet",
    extra="",
    actions="Idle:idle:8",
    views="Front,Back",
    sides="Right,Left",
):
    """An acting cat: `actions` lists state:action:frames or state:action:frames:view.

    Frames are named _State_View_Side_1, _2 ... Several furs make as many cats, _1, _2 ...
    """
    furs = fur.split(",")
    frames = {}
    for number, colour in enumerate(furs, 1):
        look = cats.Look(colour, "" if hat == "none" else hat, shirt, trousers, tool, helmet, extra)
        start = f"_{number}" if len(furs) > 1 else ""
        for entry in actions.split(","):
            state, action, count, *only = entry.split(":")
            for view in only or views.split(","):
                for step in range(int(count)):
                    picture = cats.stage_cat(look, action, step, int(count), view == "Back")
                    for side in sides.split(","):
                        name = f"{start}_{state}_{view}_{side}_{step + 1}"
                        frames[name] = picture if side == "Right" else picture.mirrored()
    return frames


def portrait(
    fur="orange", hat="#FFD23F", shirt="#E8484C", trousers="#4C86D6", helmet="helmet", extra="", eyes="open", ground=""
):
    look = cats.Look(fur, "" if hat == "none" else hat, shirt, trousers, "none", helmet, extra)
    return cats.portrait(look, eyes, ground)


def cat_card(fur="orange", hat="#4A4262", shirt="#7A6BD1", helmet="top", extra="bow", eyes="happy", colour="#8FD0F2"):
    """Stands for managers and their cards."""
    return cats.playing_card(cats.Look(fur, hat, shirt, hat_kind=helmet, extra=extra), eyes, colour)


def figure(
    fur="orange",
    hat="#FFD23F",
    shirt="#E8484C",
    trousers="#4C86D6",
    tool="none",
    helmet="helmet",
    extra="",
    eyes="open",
    arm=-10,
    angle=42,
    size=1.0,
):
    """A standing cat for a page."""
    look = cats.Look(fur, "" if hat == "none" else hat, shirt, trousers, tool, helmet, extra)
    pose = cats.Pose(arm=arm, tool=angle, eyes=eyes)
    return Picture(f'<g transform="translate(-53 -118)">{cats.cat(look, pose)}</g>', -56, -cats.height(look), 66, 3).scaled(size)


def logging_truck(colour="#3DB39A"):
    """Per heading: what lies under the logs, and _Over, what hides them. _Asleep: in its bay, with a dozing driver."""
    frames = {"_Asleep": vehicles.logging_truck(colour, 0, "closed")[0]}
    for name, heading in vehicles.HEADINGS.items():
        frames["_" + name], frames[f"_{name}_Over"] = vehicles.logging_truck(colour, heading)
    return frames


def truck_logs():
    """The logs on a logging truck, per heading and place."""
    return {
        f"_{name}_{slot + 1}": vehicles.truck_log(heading, slot)
        for name, heading in vehicles.HEADINGS.items()
        for slot in range(len(vehicles.LOG_SLOTS))
    }


def loaded_truck(colour="#3DB39A"):
    under, over = vehicles.logging_truck(colour, 45)
    return stacked(under, *(vehicles.truck_log(45, slot) for slot in range(7)), over)


def delivery_truck(colour="#E8705A"):
    return {"_" + name: vehicles.delivery_truck(colour, heading) for name, heading in vehicles.HEADINGS.items()}


def car(colour="#4FA9E8"):
    return {"_" + name: vehicles.car(colour, heading) for name, heading in vehicles.HEADINGS.items()}


def forklift(colour="#FFB52E", fur="grey", hat="#FF8A3D", shirt="#E8484C"):
    look = cats.Look(fur, hat, shirt)
    return {"_" + name: vehicles.forklift(colour, heading, look) for name, heading in vehicles.DIAGONALS.items()}


def one_vehicle(of="forklift", colour="#FFB52E", fur="grey", hat="#FF8A3D", heading=45):
    if of == "forklift":
        return vehicles.forklift(colour, heading, cats.Look(fur, hat))
    return {"delivery_truck": vehicles.delivery_truck, "car": vehicles.car}[of](colour, heading)


def tree(shape="conifer", leaves="#5BBF4A,#2F8F3E", trunk="#8A5A3B"):
    return forest.tree(shape, leaves.split(","), trunk)[0]


def grown_tree(shape="conifer", leaves="#5BBF4A,#2F8F3E", trunk="#8A5A3B"):
    return forest.tree(shape, leaves.split(","), trunk)[1]


def giant_tree(leaves="#5BBF4A,#2F8F3E", trunk="#8A5A3B"):
    """The tree of a one-time event in its parts: _Piece, _Trunk, _Head_Back and _Head_Front."""
    parts = trees.giant(leaves.split(","), trunk)
    return {name: Picture(svg, -wide, -high, wide, high) for name, (svg, wide, high) in parts.items()}


def wood(grade=1):
    """A piece that runs down to the right, and _Turned, down to the left."""
    return {"": forest.piece(grade), "_Turned": forest.piece(grade, 135)}


def wood_pile(grade=1):
    """Three pieces, for icons."""
    one = forest.piece(grade)
    flat = 9 if grade > 3 else 30
    return stacked(one.moved(26, -13), one.moved(0, 0), one.moved(13, -flat))


def machine(of="Debarker", look=1):
    frames = {f"_Run_{frame + 1}": machines.machine(of, look, frame) for frame in range(machines.RUN_FRAMES)}
    return {"_Idle": machines.machine(of, look), "_Cover": machines.cover(of, look)} | frames


def machine_icon(of="Debarker", look=1):
    return machines.icon(of, look)


def ground(meadow="#A9D977", tufts="grass", road="#E9CFA0", paving="#E6D8BC", accent="#FFB84D", seed=1):
    """All that one walks and drives on, and the lots of wood and machines, in the colours of one stage."""
    joints = mix(dark(paving, 0.1), accent, 0.2)
    return {
        "_Grass": yard.meadow(512, 512, meadow, seed, tufts),
        "_Highway": yard.road(246, road, lanes=True),
        "_Bay": yard.bay(304, 172, dark(road, 0.06)),
        "_Bays": yard.road(158, dark(paving, 0.05)),
        "_Lot": yard.diamond(640, paving, dark(paving, 0.05), joints),
        "_Lot_Small": yard.diamond(320, dark(paving, 0.02), dark(paving, 0.08), dark(paving, 0.16)),
        "_Storage": yard.storage(130, 150, posts=accent),
        "_Storage_Large": yard.storage(130, 230, posts=accent),
        "_Storage_Yard": yard.storage(130, 150, "#B9B2C9", accent),
        "_Floor": yard.floor(400, 130, "#D8D3E6", stripes=accent),
        "_Floor_Closed": yard.floor(400, 130, "#FFFFFF", 0.4, accent),
    }


def shadow_spot(width=60, depth=0):
    return shadow(width, depth or None)


def landscape(
    width=1080,
    height=1920,
    sky="#7CC8F2",
    grass="#A9D977",
    trees="conifer:#5BBF4A:#2F8F3E",
    seed=1,
    actor="cats",
    horizon=0.46,
    corner=0,
):
    kinds = [(shape, f"{a},{b}") for shape, a, b in (entry.split(":") for entry in trees.split(","))]
    return scenes.landscape(width, height, sky, grass, kinds, seed, actor, horizon, corner)


def poster(of="Vazorozider", width=816, height=470):
    return games.poster(of, width, height)


def icon(of="coin", size=96):
    return ui.icon(of, size)


def shade(top="#FFFFFF", bottom="#FFFFFF", width=8, height=8):
    """A plain field or a slope from one colour to the other."""
    field = f'<rect x="-2" y="-2" width="{width + 4}" height="{height + 4}" fill="{gradient(top, bottom)}"/>'
    return ui.centred(width, height, field)


KINDS = {
    "cat": cat,
    "portrait": portrait,
    "cat_card": cat_card,
    "figure": figure,
    "logging_truck": logging_truck,
    "truck_logs": truck_logs,
    "loaded_truck": loaded_truck,
    "delivery_truck": delivery_truck,
    "flat_truck": vehicles.flat_truck,
    "car": car,
    "forklift": forklift,
    "vehicle": one_vehicle,
    "tree": tree,
    "grown_tree": grown_tree,
    "giant_tree": giant_tree,
    "wood": wood,
    "wood_pile": wood_pile,
    "machine": machine,
    "machine_icon": machine_icon,
    "shadow": shadow_spot,
    "landscape": landscape,
    "poster": poster,
    "edge_of_the_wood": scenes.edge_of_the_wood,
    "icon": icon,
    "pair": ui.pair,
    "struck_out": ui.struck_out,
    "shade": shade,
    "piggy": piggy.piggy_bank,
    "leaf": forest.leaf,
    "diamond": yard.diamond,
    "ground": ground,
    "street": yard.street,
    "lawn": yard.lawn,
    "fence": yard.fence,
    "lit_fence": yard.lit_fence,
    "lit_poles": yard.lit_poles,
    "sign": yard.sign,
    "crate": yard.crate,
    "parcel": yard.parcel,
    "stall": yard.stall,
    "house": yard.house,
    "lamp": yard.lamp,
    "place": village.place,
    "statue": village.statue,
    "wild": nature.wild,
    "pond": nature.pond,
    "bush": nature.bush,
    "flowers": nature.flowers,
    "stone": nature.stone,
    "mushrooms": nature.mushrooms,
    "pumpkin": nature.pumpkin,
    "snowman": nature.snowman,
    "shell": nature.shell,
    "lantern": nature.lantern,
    "crystal": nature.crystal,
    "drift": nature.drift,
    "smoke": nature.smoke,
    "cloud_shadow": nature.cloud_shadow,
    "duck": nature.duck,
    "bird": nature.bird,
    "butterfly": nature.butterfly,
    "frame": ui.frame,
    "hole": ui.hole,
    "corners": ui.corners,
    "plate": ui.plate,
    "button": ui.button,
    "tab": ui.tab,
    "gauge": ui.gauge,
    "badge": ui.badge,
    "disc": ui.disc,
    "ring": ui.ring,
    "spinner": ui.spinner,
    "arrow": ui.arrow,
    "straight_arrow": ui.straight_arrow,
    "bubble": ui.bubble,
    "cross": ui.cross,
    "check": ui.check,
    "plus": ui.plus,
    "rays": ui.rays,
    "spotlight": ui.spotlight,
    "ribbon": ui.ribbon,
    "heap": ui.heap,
    "card": ui.card,
    "card_box": ui.card_box,
    "closed_box": ui.closed_box,
}

BADGES = {"up": lambda size: ui.straight_arrow("#4CB944", "up", size), "plus": lambda size: ui.plus("#4CB944", size)}


# --- Reading ---------------------------------------------------------------------------------------------------------


def value_of(text):
    """Numbers and yes/no as such, everything else as text."""
    if text in ("yes", "no"):
        return text == "yes"
    try:
        return int(text)
    except ValueError:
        try:
            return float(text)
        except ValueError:
            return text


def fitted(picture, size):
    """The picture shrunk into a square around the pivot."""
    width, height = picture.right - picture.left, picture.bottom - picture.top
    factor = min(size / width, size / height)
    x, y = (picture.left + picture.right) / 2, (picture.top + picture.bottom) / 2
    svg = f'<g transform="scale({factor:.4f}) translate({-x:.2f} {-y:.2f})">{picture.svg}</g>'
    return Picture(svg, -size / 2, -size / 2, size / 2, size / 2)


def with_badge(picture, badge):
    size = (picture.right - picture.left) * 0.44
    sign = BADGES[badge](size) if badge in BADGES else ui.icon(badge, size)
    placed = sign.moved(picture.right - size / 2, picture.bottom - size / 2)
    return Picture(picture.svg + placed.svg, picture.left, picture.top, picture.right, picture.bottom)


WHITE = (
    '<filter id="white"><feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 1 0"/></filter>'
)


def sprites_of_line(kind, name, values):
    """All sprites that one line asks for."""
    if kind not in KINDS:
        raise CatalogueError(f"no kind '{kind}'")
    fit, badge, is_white = values.pop("fit", 0), values.pop("badge", ""), values.pop("white", "") == "yes"
    border = tuple(int(part) for part in str(values.pop("border", "")).split(",") if part)
    pivot = tuple(float(part) for part in str(values.pop("pivot", "")).split(",") if part)
    unknown = set(values) - set(inspect.signature(KINDS[kind]).parameters)
    if unknown:
        raise CatalogueError(f"'{kind}' has no key '{sorted(unknown)[0]}'")
    drawn = KINDS[kind](**values)
    for ending, picture in (drawn if isinstance(drawn, dict) else {"": drawn}).items():
        if fit:
            picture = fitted(picture, fit)
        if badge:
            picture = with_badge(picture, badge)
        if is_white:
            picture.svg = f'<g filter="url(#white)">{WHITE}{picture.svg}</g>'
        yield Sprite(name + ending, picture, border * 4 if len(border) == 1 else border, pivot)


@dataclass
class Line:
    """One line of sprites.txt."""

    number: int
    kind: str
    name: str
    values: dict


def read(path):
    """The lines of every atlas, by the atlas's name."""
    atlases, by_name, lines = {}, {}, None
    for number, text in enumerate(path.read_text().splitlines(), 1):
        words = text.split()
        if not words or words[0] == "#":
            continue
        if text.startswith("["):
            atlas, *parent = text.strip("[] ").split(" like ")
            lines = atlases.setdefault(atlas, [])
            lines += [line for name in parent for line in atlases[name]]
            inherited = {line.name for line in lines}
            continue
        if lines is None or len(words) < 2 or not all("=" in word for word in words[2:]):
            raise CatalogueError(f"{path.name}:{number}: expected 'kind Name key=value ...' below an [Atlas]")
        line = Line(number, words[0], words[1], {})
        for key, value in (word.split("=", 1) for word in words[2:]):
            line.values[key] = value_of(value)
        if line.name in inherited:
            lines[:] = [other for other in lines if other.name != line.name]
            inherited.remove(line.name)
        lines.append(line)
        by_name.setdefault(line.name, line)
    for line in (line for lines in atlases.values() for line in lines):
        if "like" in line.values:
            take_over(path, line, by_name)
    return atlases


def take_over(path, line, by_name):
    """Fills in the keys that the line takes from another one and that its kind knows."""
    other = by_name.get(line.values.pop("like"))
    if other in (None, line) or line.kind not in KINDS:
        raise CatalogueError(f"{path.name}:{line.number}: {line.name}: nothing to be like")
    if "like" in other.values:
        take_over(path, other, by_name)
    known = inspect.signature(KINDS[line.kind]).parameters
    line.values = {key: value for key, value in other.values.items() if key in known} | line.values


def sprites(path, lines):
    """Draws the lines of one atlas. A name that comes twice is an error."""
    found = {}
    for line in lines:
        try:
            for sprite in sprites_of_line(line.kind, line.name, dict(line.values)):
                if sprite.name in found:
                    raise CatalogueError(f"'{sprite.name}' is there twice")
                found[sprite.name] = sprite
        except (CatalogueError, KeyError, TypeError, ValueError) as error:
            raise CatalogueError(f"{path.name}:{line.number}: {line.name}: {error}") from None
    return list(found.values())
