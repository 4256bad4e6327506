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


def _cab(truck, colour, rear, height, driver, eyes="open"):
    """A cab with a round bonnet and a slanted windscreen, through which one sees the driver."""
    z, f = height, rear
    outline = [(f, 22), (f, z - 6), (f + 5, z), (f + 25, z), (f + 43, 62), (f + 54, 56), (f + 60, 48), (f + 60, 22)]
    head = cats.driver(driver, eyes, truck.sin < -0.01).scaled(0.62)
    if truck.cos < -0.01:
        head = head.mirrored()
    near = 26 * truck.cos if abs(truck.sin) < 0.01 else 0
    x, y = truck.at(f + 20, near, 56)
    lamps = "".join(
        f'<circle cx="{x}" cy="-38" r="7.500" fill="#FFF6D6"/><circle cx="{x}" cy="-38" r="5" fill="#FFD95E"/>'
        for x in (-23, 23)
    )
    truck.profile(
        outline,
        (-34, 34),
        colour,
        soften=8,
        panes=((3, 0.08, 0.09), ((f + 8, 62), (f + 8, z - 8), (f + 23, z - 8), (f + 38, 62))),
        inside=head.moved(x, y),
        side=rounded(-22, -48, 11, 4, 2, DARK),
        front=lamps + rounded(-12, -43, 24, 10, 5, light(colour, 0.5)) + rounded(-38, -27, 76, 10, 5, "#D8D3E6"),
    )


DRIVER = cats.Look("orange", "#4FA9E8", "#FFB84D", hat_kind="cap")


def logging_truck(colour, heading, eyes="open"):
    """The truck in two layers, as its logs lie between them: what is behind the load, and what is before it."""
    ground = Slant(heading)
    base = ground_shadow(ground, (-120, 112), (-36, 36))
    chassis, cab = Slant(heading), Slant(heading)
    chassis.box((-120, 108), (-30, 30), (18, 28), DARK)
    chassis.box((-120, 52), (-36, 36), (28, 34), light(DARK, 0.12))
    for f in (-92, -52, 86):
        chassis.wheel(f, 36, 18, 12)
        chassis.wheel(f, -36, 18, 12)
    _cab(cab, colour, 54, 112, DRIVER, eyes)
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
    _cab(truck, colour, 50, 106, cats.Look("white", "#E8484C", "#4FC3A1", hat_kind="cap"))
    return stacked(base, truck.picture())


def flat_truck(colour="#E8705A", width=984):
    """A long delivery truck from the side, with a low bed for whatever a page puts on it."""
    truck = Slant(HEADINGS["Right"])
    truck.box((-232, 104), (-30, 30), (16, 26), DARK)
    for f in (-192, -150, 78):
        truck.wheel(f, 37, 18, 12)
    truck.box((-232, 46), (-35, 35), (28, 38), light(WOOD, 0.1), soften=3)
    _cab(truck, colour, 50, 112, cats.Look("white", "#E8484C", "#4FC3A1", hat_kind="cap"))
    picture = truck.picture()
    return picture.scaled(width / (picture.right - picture.left))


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
    driver = cats.driver(look, "open", lift.sin < 0).scaled(0.72)
    if lift.cos < 0:
        driver = driver.mirrored()
    lift.figure(2, 0, 46, driver)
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
