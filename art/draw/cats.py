"""The cats: one cut-out figure whose pose is a list of angles.

The figure is drawn on a field of 126 x 124 points, standing on (53, 118).
"""

import math
from dataclasses import dataclass, replace

from . import headgear
from .shapes import Picture, dark, gradient, light, line, rounded

FURS = {  # light, dark, whiskers, muzzle and paws
    "orange": ("#FFC35B", "#F5923E", "#C9652B", "#FFF1D6"),
    "grey": ("#B9C0CC", "#8A93A6", "#5C6478", "#F4F6FA"),
    "black": ("#6B5C94", "#43376B", "#2B2150", "#CFC6E8"),
    "white": ("#FFFFFF", "#E6DDD6", "#B9A99E", "#FFFFFF"),
    "brown": ("#C08A62", "#8F5B3C", "#5F3822", "#F6E3CF"),
    "cream": ("#FFEBC9", "#EBC48F", "#B98A52", "#FFFFFF"),
}

EYE_COLOUR = "#2B2136"

EYES = {
    "open": (
        '<ellipse cx="43" cy="45" rx="3.4" ry="5"/><ellipse cx="63" cy="45" rx="3.4" ry="5"/>'
        '<circle cx="44" cy="43" r="1.3" fill="#fff"/><circle cx="64" cy="43" r="1.3" fill="#fff"/>'
    ),
    "happy": line("M38 46q5-7 10 0M58 46q5-7 10 0", EYE_COLOUR, 2.6),
    "sad": (
        '<ellipse cx="43" cy="47" rx="3.4" ry="4.4"/><ellipse cx="63" cy="47" rx="3.4" ry="4.4"/>'
        + line("M37 41l9-4M69 41l-9-4", EYE_COLOUR, 2.4)
        + '<path d="M69 50q5 7 0 9q-5-2 0-9z" fill="#7CC7F5"/>'
    ),
    "closed": line("M38 45q5 5 10 0M58 45q5 5 10 0", EYE_COLOUR, 2.6),
    "keen": '<ellipse cx="43" cy="46" rx="3.6" ry="4"/><ellipse cx="63" cy="46" rx="3.6" ry="4"/>' + line(
        "M38 39l9 2M68 39l-9 2", EYE_COLOUR, 2.4
    ),
}

TOOLS = {  # Held at (0, 0), pointing up.
    "none": "",
    "axe": (
        rounded(-2.2, -34, 4.4, 46, 2.2, "#8A5A3B")
        + '<path d="M2-33c8-4 14-2 16 2v12c-2 4-9 5-16 1z" '
        f'fill="{gradient("#F3F6FA", "#C9D2E0")}"/><rect x="-4" y="-33" width="8" height="15" rx="2" fill="#E8484C"/>'
    ),
    "spade": (
        rounded(-2, -27, 4, 35, 2, "#8A5A3B")
        + rounded(-6, -30, 12, 5, 2.5, "#8A5A3B")
        + f'<path d="M-7 4h14v9q-2 8-7 10q-5-2-7-10z" fill="{gradient("#F3F6FA", "#B9C4D6")}"/>'
    ),
    "sapling": (
        line("M0 2v-18", "#6B4A2F", 3)
        + '<path d="M0-14c-12 2-14-8-14-12 9-1 14 4 14 12zM0-17c10 1 13-7 13-11-8 0-13 3-13 11z" '
        f'fill="{gradient("#8ADB5E", "#55AE3A")}"/>'
    ),
    "box": rounded(-14, -14, 28, 22, 3, gradient("#E6B37A", "#CB9055")) + rounded(-3, -14, 6, 10, 1, "#B57B45"),
    "log": (
        rounded(-24, -10, 44, 15, 6, gradient("#B07446", "#8A5330"))
        + '<ellipse cx="20" cy="-2.500" rx="5" ry="7.500" fill="#F0C48A"/>'
        + '<ellipse cx="20" cy="-2.500" rx="2.500" ry="4" fill="none" stroke="#C98F55" stroke-width="1.400"/>'
    ),
    "wrench": rounded(-2.4, -24, 4.8, 30, 2.4, "#9AA6BA") + line("M-5 -32q-3 9 5 9t5 -9", "#9AA6BA", 4.5),
    "board": (
        rounded(-13, -20, 26, 30, 3, gradient("#C08A5A", "#9C6238"))
        + rounded(-10, -15, 20, 22, 2, "#FFFDF6")
        + line("M-6 -9h12M-6 -4h12M-6 1h7", "#B9C0CC", 2)
        + rounded(-5, -22, 10, 5, 2, "#8D86A3")
    ),
    "hammer": rounded(-2.2, -26, 4.4, 36, 2.2, "#8A5A3B") + rounded(
        -10, -32, 20, 10, 3, gradient("#AEB9CC", "#7E8AA3")
    ),
    "brush": (
        rounded(-2, -12, 4, 24, 2, "#8A5A3B")
        + rounded(-6, -20, 12, 9, 2, "#9AA6BA")
        + rounded(-6, -30, 12, 11, 3, "#4FC3A1")
    ),
}


@dataclass
class Pose:
    """Angles in degrees. `tool` is the tool's own: 0 points up, 90 to the right. Lengths are points of the figure."""

    arm: float = 0
    back_arm: float = 0
    leg: float = 0
    tail: float = 0
    tool: float = 42
    lean: float = 0
    rise: float = 0
    squash: float = 0
    eyes: str = "open"


@dataclass
class Look:
    """What a cat is made of and wears. An empty hat is none."""

    fur: str = "orange"
    hat: str = "#FFD23F"
    shirt: str = "#E8484C"
    trousers: str = "#4C86D6"
    tool: str = "none"
    hat_kind: str = "helmet"
    extra: str = ""


def wave(step, steps, shift=0.0):
    return math.sin((step / steps + shift) * math.tau)


def _idle(step, steps):
    blink = step == steps - 2
    return Pose(
        arm=-8 + 3 * wave(step, steps),
        back_arm=3 * wave(step, steps),
        tail=9 * wave(step, steps),
        squash=0.012 * wave(step, steps, 0.25),
        eyes="closed" if blink else "open",
    )


def _move(step, steps):
    swing = wave(step, steps)
    return Pose(
        arm=-26 * swing,
        back_arm=26 * swing,
        leg=30 * swing,
        tail=10 * wave(step, steps, 0.2),
        rise=3.2 * abs(wave(step, steps, 0.25)),
        lean=2 * swing,
    )


def _carry(step, steps):
    return replace(_move(step, steps), arm=-62 + 3 * wave(step, steps, 0.1), back_arm=-50, tool=0)


def _chop(step, steps):
    # Lifted slowly, brought down fast, a short rest in the wood.
    key = step * 8 // steps
    arm = (-62, -95, -125, -140, -128, -70, -56, -58)[key]
    tool = (60, 28, 4, -8, 14, 92, 108, 102)[key]
    return Pose(
        arm=arm,
        back_arm=-arm * 0.12,
        tool=tool,
        lean=(1, -3, -5, -6, -3, 6, 8, 5)[key],
        tail=12 * wave(step, steps),
        eyes="keen" if arm < -90 else "open",
    )


def _dig(step, steps):
    push = wave(step, steps)
    return Pose(
        arm=-62 + 14 * push,
        back_arm=-26 + 10 * push,
        tool=-14 + 12 * push,
        lean=4 + 4 * push,
        rise=1 + push,
        tail=8 * wave(step, steps, 0.3),
    )


def _work(step, steps):
    return Pose(
        arm=-80 + 16 * wave(step, steps),
        back_arm=24 * wave(step, steps, 0.5),
        tool=70 + 40 * wave(step, steps),
        tail=9 * wave(step, steps, 0.4),
        squash=0.012 * wave(step, steps),
    )


def _sleep(step, steps):
    return Pose(
        arm=6,
        tool=150,
        tail=4 * wave(step, steps),
        lean=5 + 1.5 * wave(step, steps),
        rise=-2,
        squash=0.03 * wave(step, steps),
        eyes="closed",
    )


def _read(step, steps):
    """Looks at the board in its paw."""
    return Pose(
        arm=-78 + 3 * wave(step, steps),
        back_arm=-20,
        tool=-6,
        tail=8 * wave(step, steps),
        lean=2,
        eyes="closed" if step == steps - 1 else "open",
    )


def _cheer(step, steps):
    jump = abs(wave(step, steps * 2))
    return Pose(
        arm=-150 + 14 * wave(step, steps),
        back_arm=150 - 14 * wave(step, steps),
        rise=8 * jump,
        tail=16 * wave(step, steps),
        eyes="happy",
    )


ACTIONS = {
    "idle": _idle,
    "move": _move,
    "carry": _carry,
    "chop": _chop,
    "dig": _dig,
    "work": _work,
    "read": _read,
    "sleep": _sleep,
    "cheer": _cheer,
}


def cat(look, pose, back=False, turn=0.0):
    """The whole figure; `turn` moves the face to the right (points), `back` shows it from behind."""
    fur, fur_dark, whisker, paw = FURS[look.fur]
    tail = (
        f'<g transform="rotate({pose.tail:.1f} 34 98)">{line("M34 98c-20 4-24-14-14-22", fur_dark, 8)}'
        f'{line("M19.500 79.500l.800-2.500", paw, 8)}</g>'
    )
    legs = "".join(
        f'<g transform="rotate({swing:.1f} {x} 102)">{rounded(x - 6, 99, 12, 18, 6, fur_dark)}'
        f'<ellipse cx="{x + turn * 0.2:g}" cy="114.500" rx="6.500" ry="4" fill="{paw if not back else fur_dark}"/></g>'
        for x, swing in ((44, pose.leg), (62, -pose.leg))
    )
    far_arm = (
        f'<g transform="rotate({pose.back_arm:.1f} 37 80)">{rounded(29, 77, 11, 22, 5.5, fur_dark)}'
        f'<circle cx="34.500" cy="96" r="5.500" fill="{paw}"/></g>'
    )
    tool = f'<g transform="translate(72 97) rotate({pose.tool - pose.arm:.1f})">{TOOLS[look.tool]}</g>'
    sleeve = rounded(66, 77, 11, 24, 5.5, gradient(fur, fur_dark)) + rounded(65.5, 75.5, 12, 12, 6, look.shirt)
    near_arm = (
        f'<g transform="rotate({pose.arm:.1f} 69 80)">{tool}{sleeve}'
        f'<circle cx="71.500" cy="98" r="6" fill="{paw}"/></g>'
    )
    body = _body(look, fur, back)
    head = _head(look, pose, back, turn)
    layers = [near_arm, legs, far_arm, body, tail, head] if back else [tail, legs, far_arm, body, head, near_arm]
    stretch = 1 + pose.squash
    return (
        f'<g transform="translate(53 {118 - pose.rise:.2f}) rotate({pose.lean:.1f}) '
        f'scale({1 / stretch:.4f} {stretch:.4f}) translate(-53 -118)">{"".join(layers)}</g>'
    )


def _body(look, fur, back):
    shirt = gradient(light(look.shirt, 0.15), look.shirt)
    trousers = gradient(light(look.trousers, 0.1), dark(look.trousers, 0.1))
    straps = "M42 74l20 20M64 74l-20 20" if back else "M44 73l-2 24M62 73l2 24"
    buttons = (
        ""
        if back
        else '<circle cx="42.500" cy="95" r="2" fill="#FFE27A"/><circle cx="63.500" cy="95" r="2" fill="#FFE27A"/>'
    )
    return (
        f'<path d="M35 84q0-12 18-12t18 12v16q0 9-18 9t-18-9z" fill="{fur}"/>'
        f'<path d="M35 84q0-12 18-12t18 12v12q-18 6-36 0z" fill="{shirt}"/>'
        f"{line(straps, dark(look.trousers, 0.12), 4.6)}"
        f'<path d="M35 93q18 5 36 0v7q0 10-18 10t-18-10z" fill="{trousers}"/>{buttons}'
    )


def _head(look, pose, back, turn):
    fur, fur_dark, whisker, muzzle = FURS[look.fur]
    ears = f'<path d="M23 34L20 7q1-4 5-2l20 13zM83 34l3-27q-1-4-5-2L61 18z" fill="{fur_dark}"/>'
    if not back:
        ears += '<path d="M27 28l-2-15 12 8zM79 28l2-15-12 8z" fill="#FF9FB0"/>'
    skull = (
        '<path d="M53 14c24 0 35 14 35 31 0 20-15 30-35 30S18 65 18 45c0-17 11-31 35-31z" '
        f'fill="{gradient(fur, fur_dark)}"/>'
    )
    face = ""
    if back:
        face = line("M46 60v7M53 62v8M60 60v7", fur_dark, 3.4, 'opacity=".7"')
    else:
        face = (
            f'<g transform="translate({turn:g} 0)">'
            f'<path d="M53 52c11 0 17 6 17 12s-8 10-17 10-17-4-17-10 6-12 17-12z" fill="{muzzle}"/>'
            f'<g fill="{EYE_COLOUR}">{EYES[pose.eyes]}</g><path d="M49.500 54h7l-3.500 4z" fill="#F0557A"/>'
            f'{line("M53 58v3m-6 0q3 4 6 0 3 4 6 0", EYE_COLOUR, 2)}'
            f'{line("M30 54l-13-2M30 58l-12 3M76 54l13-2M76 58l12 3", whisker, 1.8)}'
            '<ellipse cx="33" cy="55" rx="4.500" ry="3" fill="#FF8FA3" opacity=".55"/>'
            '<ellipse cx="73" cy="55" rx="4.500" ry="3" fill="#FF8FA3" opacity=".55"/></g>'
        )
    hat = headgear.hat(look.hat_kind, look.hat, back, turn)
    return ears + skull + face + hat + headgear.extras(look.extra) * (not back)


def height(look):
    """The room from the feet to the tip of the hat."""
    return 128 + headgear.TALL.get(look.hat_kind, 0)


STAGE_SCALE = 0.88
REACH = {"chop": 80, "work": 74}  # How far tools stick out to the right; 62 otherwise.


def stage_cat(look, action, step, steps, back):
    """A frame of a cat on the stage, looking to the right, with the pivot between its feet."""
    if action in ("sleep", "cheer"):
        look = replace(look, tool="none")
    pose = ACTIONS[action](step, steps)
    figure = cat(look, pose, back, turn=0 if back else 5)
    top = -height(look) - max(0, pose.rise)
    return Picture(f'<g transform="translate(-53 -118)">{figure}</g>', -54, top, REACH.get(action, 62), 5).scaled(
        STAGE_SCALE
    )


def dozing(look):
    """A cat that lies asleep, with its head on its paws; it rests on the pivot."""
    fur, fur_dark, _, paw = FURS[look.fur]
    shirt, trousers = gradient(light(look.shirt, 0.15), look.shirt), gradient(light(look.trousers, 0.1), look.trousers)
    body = (
        f'{line("M66-12q34 2 26-24q-4-12-14-8", fur_dark, 12)}{line("M79-44l-1 0", paw, 12)}'
        f'<path d="M-44 0q-4-46 40-54q74-10 80 32q2 22-16 22z" fill="{trousers}"/>'
        f'<path d="M-44 0q-4-46 40-54q14-2 24-2q-14 28-6 56z" fill="{shirt}"/>'
        f'<ellipse cx="52" cy="-6" rx="19" ry="8" fill="{gradient(fur, fur_dark)}"/>'
        f'<ellipse cx="62" cy="-5" rx="9" ry="6.500" fill="{paw}"/>'
    )
    head = f'<g transform="rotate(-7 -40 -30) translate(-94 -76)">{_head(look, Pose(eyes="closed"), False, 0)}</g>'
    paws = "".join(f'<ellipse cx="{x}" cy="-5" rx="12" ry="6.500" fill="{paw}"/>' for x in (-62, -24))
    return Picture(body + head + paws, -84, -80, 100, 3)


def bather(fur):
    """A head that looks out of the water, with a towel on it."""
    head = _head(Look(fur, ""), Pose(eyes="happy"), False, 0)
    towel = rounded(33, 4, 40, 13, 6, gradient("#FF9FB8", "#F2638C")) + rounded(33, 8, 40, 3, 1.5, "#FFFFFF", 'opacity=".6"')
    return f'<g transform="translate(-53 -70)">{head}{towel}</g>'


def driver(look, eyes, back):
    """Seated, without legs, with the pivot in the middle of the chest."""
    figure = cat(look, Pose(eyes=eyes), back, turn=0 if back else 4)
    seated = '<clipPath id="seated"><path d="M-20-60H130V105H-20z"/></clipPath>'
    return Picture(
        f'{seated}<g transform="translate(-53 -86)"><g clip-path="url(#seated)">{figure}</g></g>', -40, -84, 40, 19
    )


def _bust(look, eyes):
    """Head and round shoulders, down to 92."""
    fur = FURS[look.fur][0]
    shirt = gradient(light(look.shirt, 0.15), look.shirt)
    straps = line("M40 72l-3 24M66 72l3 24", dark(look.trousers, 0.12), 4.6)
    chest = '<path d="M22 84q3-14 31-14t31 14q0 8-11 8H33q-11 0-11-8z"'
    return (
        f'<clipPath id="bust">{chest}/></clipPath><g clip-path="url(#bust)">{chest} fill="{shirt}"/>{straps}</g>'
        + _head(look, Pose(eyes=eyes), False, 0)
    )


def portrait(look, eyes, colour=""):
    """Head and shoulders on a field of 128 points, for cards and buttons."""
    ground = rounded(-64, -64, 128, 128, 28, gradient(light(colour, 0.35), colour)) if colour else ""
    size = min(1.25, 124 / (height(look) - 30))
    bust = f'<g transform="translate(0 63) scale({size:.3f}) translate(-53 -92)">{_bust(look, eyes)}</g>'
    return Picture(ground + bust, -64, -64, 64, 64)


def playing_card(look, eyes, colour, edge="#F2A93B"):
    """A manager's card, with a second one behind it."""
    ground = gradient(light(colour, 0.45), colour)
    face = (
        '<clipPath id="card-face"><rect x="-40" y="-52" width="80" height="104" rx="10"/></clipPath>'
        f'<g clip-path="url(#card-face)"><g transform="translate(0 2)">{portrait(look, eyes).scaled(0.84).svg}</g></g>'
    )
    return Picture(
        f'<g transform="rotate(12 0 60)">{rounded(-46, -58, 92, 116, 15, dark(edge, 0.12))}</g>'
        f'<g transform="rotate(-4)">{rounded(-48, -60, 96, 120, 16, gradient(light(edge, 0.45), edge))}'
        f"{rounded(-40, -52, 80, 104, 10, ground)}{face}</g>",
        -57,
        -63,
        71,
        65,
    )
