"""Everything that drives. Each vehicle is built once of boxes and seen from the heading that is asked for."""

from . import cats
from .shapes import DARK, GLASS, PANEL, WOOD, WOOD_CUT, Slant, ground_shadow, light, line, rounded, stacked

HEADINGS = {
    "Right": 0,
    "Front_Right": 45,
    "Front": 90,
    "Front_Left": 135,
    "Left": 180,
    "Back_Left": 225,
    "Back": 270,
    "Back_Right": 315,
}
DIAGONALS = {name: heading for name, heading in HEADINGS.items() if "_" in name}

LOG_SLOTS = [(across, layer) for layer, count in enumerate((4, 3, 4, 3)) for across in range(count)]


def _cab(truck, colour, f, height):
    front = (
        rounded(-28, -height + 8, 56, 32, 7, GLASS)
        + line(f"M-12 {-height + 34}l12 -20M0 {-height + 34}l12 -20", "#FFFFFF", 4, 'opacity=".55"')
        + rounded(-24, -40, 48, 10, 5, light(colour, 0.4))
        + rounded(-31, -40, 13, 10, 5, "#FFE27A")
        + rounded(18, -40, 13, 10, 5, "#FFE27A")
        + rounded(-34, -26, 68, 8, 4, "#D8D3E6")
    )
    middle = (f[1] - f[0]) / 2
    side = rounded(-middle + 12, -height + 9, middle * 2 - 20, 30, 7, GLASS) + rounded(
        -middle + 14, -44, 12, 4, 2, DARK
    )
    truck.box(f, (-36, 36), (20, height), colour, front=front, side=side, soften=7)


def logging_truck(colour, heading):
    """The truck in two layers, as its logs lie between them: what is behind the load, and what is before it."""
    ground = Slant(heading)
    base = ground_shadow(ground, (-122, 122), (-36, 36))
    chassis, cab = Slant(heading), Slant(heading)
    chassis.box((-120, 112), (-30, 30), (18, 28), DARK)
    chassis.box((-120, 52), (-36, 36), (28, 34), light(DARK, 0.12))
    for f in (-92, -52, 86):
        chassis.wheel(f, 36, 18, 12)
        chassis.wheel(f, -36, 18, 12)
    _cab(cab, colour, (60, 120), 108)
    far, near = Slant(heading), Slant(heading)
    for f in (-104, 40):
        for s in (-36, 32):
            in_front = (s > 0) == (chassis.cos > 0)
            (near if in_front else far).box((f, f + 5), (s, s + 4), (34, 84), "#FFB84D", soften=2)
    cab_in_front = chassis.sin > 0.01
    under = [base, chassis.picture(), far.picture()] + ([] if cab_in_front else [cab.picture()])
    over = [near.picture()] + ([cab.picture()] if cab_in_front else [])
    return stacked(*under), stacked(*over)


def truck_log(heading, slot):
    """One log in its place on the logging truck."""
    across, layer = LOG_SLOTS[slot]
    start = -24 if layer % 2 == 0 else -16
    log = Slant(heading)
    s = start + across * 16
    if log.cos < 0:
        s = -s
    log.cylinder(
        (-108, 48),
        s,
        44 + layer * 15,
        9,
        WOOD,
        WOOD_CUT,
        '<circle r="5" fill="none" stroke="#C98F55" stroke-width="1.600"/>',
    )
    return log.picture()


def delivery_truck(colour, heading):
    truck = Slant(heading)
    base = ground_shadow(truck, (-112, 112), (-36, 36))
    truck.box((-112, 104), (-30, 30), (16, 26), DARK)
    for f in (-76, 78):
        truck.wheel(f, 37, 18, 12)
        truck.wheel(f, -37, 18, 12)
    paw = (
        f'<g fill="{colour}"><ellipse cy="-66" rx="13" ry="11"/><circle cx="-16" cy="-80" r="5.500"/><circle cx="-6"'
        ' cy="-87" r="5.500"/><circle cx="6" cy="-87" r="5.500"/><circle cx="16" cy="-80" r="5.500"/></g>'
    )
    stripe = rounded(-78, -44, 156, 8, 0, colour)
    doors = line("M0 -34v-80", "#D9C9A8", 3) + rounded(-12, -74, 6, 14, 3, DARK) + rounded(6, -74, 6, 14, 3, DARK)
    truck.box((-112, 46), (-35, 35), (30, 118), PANEL, side=paw + stripe, back=doors, soften=6)
    _cab(truck, colour, (52, 110), 96)
    return stacked(base, truck.picture())


def forklift(colour, heading, look):
    """A forklift with its driver; the forks end at f = 92, which is where a load hangs."""
    lift = Slant(heading)
    base = ground_shadow(lift, (-52, 84), (-28, 28))
    lift.box(
        (-50, 34),
        (-28, 28),
        (14, 40),
        colour,
        soften=6,
        side=rounded(-26, -34, 52, 6, 3, DARK),
        back=rounded(-18, -34, 36, 12, 4, DARK),
    )
    lift.box((-50, -22), (-26, 26), (42, 60), colour, soften=6)
    for f in (-32, 22):
        lift.wheel(f, 30, 14, 9)
        lift.wheel(f, -30, 14, 9)
    driver = cats.stage_cat(look, "idle", 0, 8, lift.sin < 0).scaled(0.78)
    if lift.cos < 0:
        driver = driver.mirrored()
    lift.figure(4, 0, 42, driver)
    for s in (-26, 22):  # The guard over the driver's head, held from behind.
        lift.box((-50, -46), (s, s + 4), (62, 134), DARK, soften=1)
        lift.box((-50, 22), (s, s + 4), (135, 139), light(DARK, 0.1), soften=2)
    for f in (-50, -14, 18):
        lift.box((f, f + 4), (-21, 21), (135, 139), light(DARK, 0.1), soften=2)
    for s in (-22, 16):
        lift.box((42, 48), (s, s + 6), (8, 66), "#8D86A3", soften=1)
        lift.box((50, 92), (s - 1, s + 7), (8, 12), "#AEB6C8", soften=1)
    lift.box((42, 49), (-15, 15), (40, 46), "#8D86A3", soften=1)
    return stacked(base, lift.picture())


def car(colour, heading):
    """A visitor's small car."""
    body = Slant(heading)
    base = ground_shadow(body, (-62, 62), (-30, 30))
    lamps = rounded(-26, -32, 12, 8, 4, "#FFE27A") + rounded(14, -32, 12, 8, 4, "#FFE27A")
    rear = rounded(-26, -32, 12, 8, 4, "#FF7B6B") + rounded(14, -32, 12, 8, 4, "#FF7B6B")
    body.box((-62, 62), (-30, 30), (12, 42), colour, front=lamps, back=rear, soften=9)
    glass = rounded(-21, -66, 42, 20, 5, GLASS)
    body.box(
        (-44, 26),
        (-25, 25),
        (46, 70),
        light(colour, 0.2),
        front=glass,
        back=glass,
        side=rounded(-30, -66, 27, 19, 5, GLASS) + rounded(3, -66, 27, 19, 5, GLASS),
        soften=8,
    )
    for f in (-36, 36):
        body.wheel(f, 32, 14, 9)
        body.wheel(f, -32, 14, 9)
    return stacked(base, body.picture())
