"""What cats wear on their heads and about their necks, drawn on the head of cats.py: its middle is (53, 45), its brow
lies at 28 and its ears reach up to 5. A hat may be seen from behind, and moves with the face as it turns.
"""

from .shapes import DARK, dark, gradient, light, line, rounded

TALL = {"wizard": 26, "chef": 16, "knight": 8, "astronaut": 6, "sprout": 6}  # How much more room it needs than others.


def _helmet(colour, fill, back, turn):
    return (
        f'<path d="M27 27q2-22 26-22t26 22z" fill="{fill}"/><path d="M47 6q6-3 12 0v20H47z" fill="#fff" opacity=".35"/>'
        + rounded(21, 24, 64, 7, 3.5, colour)
        + rounded(21, 28, 64, 3, 1.5, "#000", 'opacity=".1"')
    )


def _cap(colour, fill, back, turn):
    peak = f'<path d="M{30 + turn} 27q23-9 46 0q4 6-4 7q-19-6-38 0q-8-1-4-7z" fill="{dark(colour)}"/>'
    return (
        f'<path d="M27 28q0-22 26-22t26 22q-26-7-52 0z" fill="{fill}"/><circle cx="53" cy="6" r="3"'
        f' fill="{dark(colour)}"/>{"" if back else peak}'
    )


def _straw(colour, fill, back, turn):
    return (
        f'<path d="M33 24q2-19 20-19t20 19z" fill="{fill}"/><path d="M32 19h42l1 6H31z" fill="#E8484C"/>'
        f'<ellipse cx="53" cy="26" rx="39" ry="6" fill="{fill}"/>'
    )


def _top(colour, fill, back, turn):
    return (
        rounded(36, -8, 34, 32, 4, fill)
        + rounded(36, 14, 34, 6, 0, "#E8484C")
        + f'<ellipse cx="53" cy="24" rx="27" ry="4.500" fill="{dark(colour)}"/>'
    )


def _crown(colour, fill, back, turn):
    return (
        f'<path d="M33 26l-4-20 12 9 12-14 12 14 12-9-4 20q-20-5-40 0z" fill="{fill}"/>'
        '<circle cx="53" cy="16" r="3" fill="#E8484C"/>'
    )


def _sailor(colour, fill, back, turn):
    anchor = line(f"M{53 + turn} 14v9m-5-3q5 7 10 0m-8-5h6", "#FFFFFF", 2)
    ribbons = line("M48 25q-3 10-8 16M56 25q3 10 8 16", dark(colour, 0.1), 4) if back else ""
    return (
        f'<ellipse cx="53" cy="11" rx="31" ry="11" fill="{gradient("#FFFFFF", "#DCE6F2")}"/>'
        f'<path d="M29 13q24 9 48 0l1 13q-25-8-50 0z" fill="{fill}"/><circle cx="53" cy="1" r="4" fill="#E8484C"/>'
        + (ribbons if back else anchor)
    )


def _pirate(colour, fill, back, turn):
    x = 53 + turn
    mark = (
        line(f"M{x - 9} 9l18 11M{x + 9} 9l-18 11", "#FFFFFF", 2.6)
        + f'<path d="M{x - 7} 6l2-5 3 3h4l3-3 2 5q2 10-7 11q-9-1-7-11z" fill="#FFFFFF"/>'
        f'<circle cx="{x - 3}" cy="10" r="1.500" fill="{DARK}"/><circle cx="{x + 3}" cy="10" r="1.500" fill="{DARK}"/>'
    )
    return (
        f'<path d="M17 30q-6-18 10-24q26-16 52 0q16 6 10 24q-36-13-72 0z" fill="{fill}"/>'
        + line("M18 29q35-13 70 0", "#FFD23F", 3.4)
        + ("" if back else mark)
    )


def _baker(colour, fill, back, turn):
    checks = "".join(f'<rect x="{29 + 8 * k}" y="21" width="4" height="6" fill="{colour}"/>' for k in range(6))
    return (
        f'<path d="M27 22q-14-8 0-15q24-11 52 0q14 7 0 15z" fill="{gradient("#FFFFFF", "#E8E0EC")}"/>'
        + line("M40 8q-3 6-1 12M66 8q3 6 1 12", "#D5CCDD", 2.4)
        + rounded(26, 20, 54, 8, 3, "#FFFFFF")
        + checks
    )


def _chef(colour, fill, back, turn):
    cloth = gradient("#FFFFFF", "#E4DDEA")
    return (
        f'<g fill="{cloth}"><circle cx="35" cy="-2" r="14"/><circle cx="71" cy="-2" r="14"/><circle cx="53" cy="-6" r="17"/>'
        '<path d="M31 0h44l-3 26H34z"/></g>'
        + line("M44 8v10M53 8v10M62 8v10", "#D5CCDD", 2.4)
        + rounded(31, 19, 44, 9, 3, "#FFFFFF")
        + rounded(31, 25, 44, 3, 1.5, colour)
    )


def _knight(colour, fill, back, turn):
    steel = gradient("#F1F4FA", "#A4AFC4")
    plume = f'<path d="M50 2q-4-20 16-18q22 2 24 22q-12-12-24-8q-10 2-12 6z" fill="{fill}"/>'
    if back:
        return plume + f'<path d="M14 60q-6-58 39-58t39 58q-39 16-78 0z" fill="{steel}"/>' + line("M53 4v60", "#8F9BB2", 4)
    visor = f'<path d="M17 32q0-22 36-22t36 22q-36-12-72 0z" fill="{gradient("#FFFFFF", "#BAC4D6")}"/>'
    slits = line("M34 21l5-1M46 18.500h5M58 18.500l5 .5M70 20l4 1.500", "#6F7B93", 2.6)
    guards = "".join(
        f'<path d="M{x} 30q-7 24 6 40l7-3q-8-18-4-38z" fill="{steel}" transform="{turned}"/>'
        for x, turned in ((17, ""), (17, "translate(106 0) scale(-1 1)"))
    )
    return plume + f'<path d="M16 34q-2-32 37-32t37 32q-37-14-74 0z" fill="{steel}"/>' + guards + visor + slits


def _wizard(colour, fill, back, turn):
    stars = "".join(
        f'<path d="M{x} {y - r}l{r * 0.3:.1f} {r * 0.7:.1f} {r * 0.7:.1f} {r * 0.3:.1f} -{r * 0.7:.1f} {r * 0.3:.1f} -{r * 0.3:.1f} '
        f'{r * 0.7:.1f} -{r * 0.3:.1f} -{r * 0.7:.1f} -{r * 0.7:.1f} -{r * 0.3:.1f} {r * 0.7:.1f} -{r * 0.3:.1f}z"/>'
        for x, y, r in ((46, 13, 6), (63, 6, 5), (52, -8, 4))
    )
    return (
        f'<path d="M30 25q12-24 20-50q8-10 21-5q-9 3-8 12q4 24 13 43z" fill="{fill}"/><g fill="#FFE27A">{stars}</g>'
        + f'<ellipse cx="53" cy="26" rx="40" ry="7" fill="{dark(colour, 0.12)}"/>'
        + line("M31 22q22 6 44 0", "#FFD23F", 4)
    )


def _pilot(colour, fill, back, turn):
    if back:
        return f'<path d="M17 52q-4-45 36-45t36 45q-36 10-72 0z" fill="{fill}"/>' + line("M53 8v46", dark(colour, 0.2), 2)
    flaps = f'<path d="M18 30q-5 18 3 36q6 4 9-2q-6-16-1-34zM88 30q5 18-3 36q-6 4-9-2q6-16 1-34z" fill="{dark(colour, 0.1)}"/>'
    glass = gradient("#D9F5FF", "#7CC8F2")
    goggles = rounded(20, 16, 66, 6, 3, DARK) + "".join(
        f'<ellipse cx="{x + turn}" cy="19" rx="12" ry="9.500" fill="{glass}" stroke="#E0A34C" stroke-width="3.400"/>'
        + line(f"M{x - 5 + turn} 18q2-4 6-4", "#FFFFFF", 2.4)
        for x in (39, 67)
    )
    return f'<path d="M18 34q-2-28 35-28t35 28q-35-12-70 0z" fill="{fill}"/>' + flaps + goggles


def _diver(colour, fill, back, turn):
    strap = rounded(18, 40, 70, 7, 3, dark(colour, 0.1))
    tube = line("M86 62q10-4 9-18v-42", fill, 7) + line("M95 9v-7", "#FFFFFF", 7)
    if back:
        return tube + strap
    x = 24 + turn
    mask = (
        f'<rect x="{x}" y="31" width="58" height="27" rx="12" fill="#CFF3FF" fill-opacity=".45" stroke="{colour}" stroke-width="5"/>'
        + line(f"M{x + 9} 42q2-6 9-6", "#FFFFFF", 3)
    )
    return tube + mask


def _astronaut(colour, fill, back, turn):
    shell = gradient("#FFFFFF", "#CBD3E4")
    if back:
        return f'<circle cx="53" cy="39" r="45" fill="{shell}"/>' + rounded(38, 30, 30, 22, 6, fill)
    return (
        f'<path fill-rule="evenodd" d="M53-7a46 46 0 1 0 .1 0zM53 5c22 0 37 13 37 33s-15 32-37 32-37-12-37-32S31 5 53 5z" fill="{shell}"/>'
        '<path d="M53 5c22 0 37 13 37 33s-15 32-37 32-37-12-37-32S31 5 53 5z" fill="#BFEAFF" opacity=".25"/>'
        + line("M24 30q4-12 15-17", "#FFFFFF", 5, 'opacity=".9"')
        + f'<circle cx="7" cy="40" r="7" fill="{fill}"/><circle cx="99" cy="40" r="7" fill="{fill}"/>'
    )


def _beret(colour, fill, back, turn):
    return (
        f'<path d="M22 24q-10-18 18-22q40-4 46 12q4 12-8 13q-28-8-56-3z" fill="{fill}"/>'
        + line("M58 2q1-5 5-6", dark(colour), 4)
        + rounded(27, 22, 52, 6, 3, dark(colour, 0.15))
    )


def _sprout(colour, fill, back, turn):
    """Two leaves that grow out of the fur."""
    return (
        line("M53 18q1-10 0-16", dark(colour, 0.25), 4)
        + f'<path d="M53 4q-20 2-24-14q20-4 24 14zM53 6q18 4 26-9q-17-10-26 9z" fill="{fill}"/>'
    )


def _flowers(colour, fill, back, turn):
    """A wreath."""
    blooms = "".join(
        "".join(f'<circle cx="{x + dx}" cy="{y + dy}" r="4.400" fill="{tone}"/>' for dx, dy in ((-4, 0), (4, 0), (0, -4), (0, 4)))
        + f'<circle cx="{x}" cy="{y}" r="3" fill="#FFE27A"/>'
        for x, y, tone in ((30, 22, colour), (53, 15, "#FFFFFF"), (76, 22, colour))
    )
    return line("M24 27q29-20 58 0", "#6CC15A", 6) + blooms


HATS = {
    "beret": _beret,
    "sprout": _sprout,
    "flowers": _flowers,
    "helmet": _helmet,
    "cap": _cap,
    "straw": _straw,
    "top": _top,
    "crown": _crown,
    "sailor": _sailor,
    "pirate": _pirate,
    "baker": _baker,
    "chef": _chef,
    "knight": _knight,
    "wizard": _wizard,
    "pilot": _pilot,
    "diver": _diver,
    "astronaut": _astronaut,
}


def hat(kind, colour, back=False, turn=0):
    return HATS[kind](colour, gradient(light(colour, 0.25), colour), back, turn) if colour else ""


EXTRAS = {
    "glasses": (
        '<g fill="#BFEAFF" fill-opacity=".45" stroke="#4A4262" stroke-width="2.400"><circle cx="43" cy="45" r="8"/>'
        '<circle cx="63" cy="45" r="8"/></g>'
        + line("M51 44q2-2 4 0", "#4A4262", 2.4)
    ),
    "goggles": (
        rounded(24, 37, 58, 6, 2, "#4A4262")
        + '<g fill="#9FE0FF" stroke="#FFB84D" stroke-width="3">'
        '<circle cx="43" cy="44" r="8.500" fill-opacity=".7"/><circle cx="63" cy="44" r="8.500" fill-opacity=".7"/></g>'
    ),
    "bow": (
        '<path d="M53 78l-12-6v12zM53 78l12-6v12z" fill="#E8484C"/><circle cx="53" cy="78" r="3.500" fill="#B92F3C"/>'
    ),
    "scarf": rounded(33, 70, 40, 9, 4.5, "#E8484C") + rounded(58, 74, 9, 18, 4, "#D13A42"),
    "patch": line("M22 32l64 10", DARK, 3) + f'<path d="M53 37q11-4 21 2q0 13-11 14q-10-1-10-16z" fill="{DARK}"/>',
    "pencil": (
        '<g transform="rotate(-38 80 34)"><rect x="77" y="22" width="5" height="20" rx="1.500" fill="#FFC93C"/>'
        '<path d="M77 42h5l-2.500 6z" fill="#F0C48A"/></g>'
    ),
}


def extras(names):
    """What else a cat wears: `glasses`, or `glasses+bow`."""
    return "".join(EXTRAS.get(name, "") for name in names.split("+"))
