"""Whole landscapes: loading screens, page backgrounds and the little pictures of the stages."""

import random

from . import cats, machines, nature, vehicles, yard
from .shapes import PANEL, WOOD, WOOD_CUT, WOOD_RING, Picture, dark, gradient, light, mix


def _hill(width, top, height, colour, chance, plain=False):
    points = f"M0 {top:.0f}"
    steps, before = 3, top
    for k in range(steps):
        x0, x1 = width * k / steps, width * (k + 1) / steps
        crest, foot = top - chance.uniform(0.05, 0.16) * width, top + chance.uniform(-12, 12)
        middle, high, reach = (x0 + x1) / 2, (foot + crest) / 2, (x1 - x0) * 0.25
        points += f"C{x0 + reach:.0f} {before:.0f} {middle - reach:.0f} {high:.0f} {middle:.0f} {high:.0f}"
        points += f"S{x1 - reach:.0f} {foot:.0f} {x1:.0f} {foot:.0f}"
        before = foot
    fill = colour if plain else gradient(light(colour, 0.14), colour)
    return f'<path d="{points}V{height}H0z" fill="{fill}"/>'


def _cloud(x, y, size):
    return (
        f'<g fill="#FFFFFF" opacity=".85" transform="translate({x:.0f} {y:.0f}) scale({size:.2f})">'
        '<circle cx="-34" r="24"/><circle cy="-14" r="34"/><circle cx="36" cy="-2" r="26"/>'
        '<rect x="-58" y="-4" width="120" height="28" rx="14"/></g>'
    )


def landscape(width, height, sky, grass, trees, seed=1, actor="cat", horizon=0.46, corner=0):
    """Sky, hills, a wood of the given tree kinds and, in front, cats at work or a vehicle."""
    chance = random.Random(seed)
    unit = width / 400
    ground = height * horizon
    parts = [
        f'<rect width="{width}" height="{height}" fill="{gradient(light(sky, 0.05), light(sky, 0.65))}"/>',
        f'<circle cx="{width * 0.78:g}" cy="{ground * 0.36:g}" r="{30 * unit:g}" fill="#FFF3B8" opacity=".9"/>',
    ]
    for _ in range(4):
        parts.append(
            _cloud(
                chance.uniform(0.05, 0.95) * width, chance.uniform(0.15, 0.6) * ground, unit * chance.uniform(0.35, 0.6)
            )
        )
    parts.append(_hill(width, ground, height, dark(grass, 0.2), chance))
    parts.append(_hill(width, ground + 22 * unit, height, dark(grass, 0.08), chance))
    parts.append(_hill(width, ground + 60 * unit, height, grass, chance))
    standing = []
    for row in range(4):
        for k in range(7):
            place = (k + 0.5 + chance.uniform(-0.25, 0.25)) / 7 * width
            if row > 1 and 0.2 < place / width < 0.8:
                continue  # A clearing for those in front.
            standing.append((ground + (26 + row * 34 + chance.uniform(-8, 8)) * unit, place, 0.34 + row * 0.1))
    for y, x, size in sorted(standing):
        parts.append(_placed(nature.wild(*chance.choice(trees)), x, y, size * unit))
    parts.append(_foreground(actor, width, height, ground, unit))
    picture = "".join(parts)
    if corner:
        clip = f"corner-{width}-{height}-{corner}"
        picture = (
            f'<clipPath id="{clip}"><rect width="{width}" height="{height}" rx="{corner}"/></clipPath>'
            f'<g clip-path="url(#{clip})">{picture}</g>'
        )
    return Picture(
        f'<g transform="translate({-width / 2:g} {-height / 2:g})">{picture}</g>',
        -width / 2,
        -height / 2,
        width / 2,
        height / 2,
    )


def _placed(picture, x, y, size):
    return f'<g transform="translate({x:.1f} {y:.1f}) scale({size:.3f})">{picture.svg}</g>'


def _foreground(actor, width, height, ground, unit):
    room = height - ground
    y, zoom = ground + min(165 * unit, 0.8 * room), min(unit * 0.9, room / 235)
    if actor == "none":
        return ""
    if actor == "truck":
        under, over = vehicles.logging_truck("#3DB39A", 45)
        logs = "".join(vehicles.truck_log(45, slot).svg for slot in range(7))
        return f'<g transform="translate({width * 0.48:g} {y:g}) scale({zoom:.3f})">{under.svg}{logs}{over.svg}</g>'
    if actor == "house":
        return _placed(yard.house("#FFE9C4", "#E8705A", 2), width * 0.5, y, zoom * 0.85)
    if actor in machines.MACHINE_KINDS:
        return _placed(machines.machine(actor, 1, 0), width * 0.5, y, zoom * 0.85)
    crew = [
        (0.30, cats.Look("grey", "#FF8A3D", tool="axe"), cats.Pose(arm=-130, tool=-6, tail=12)),
        (0.52, cats.Look("orange", "#FFD23F", tool="none"), cats.Pose(arm=-150, tail=-8, eyes="happy")),
        (0.74, cats.Look("white", "#7ACB5A", "#7A6BD1", tool="sapling"), cats.Pose(arm=-40, tool=10)),
    ]
    return "".join(
        f'<g transform="translate({width * x:g} {y + 0.08 * room:.1f}) scale({zoom:.3f}) translate(-53 -118)">'
        f'<ellipse cx="53" cy="118" rx="28" ry="5" fill="#1E2A14" opacity=".2"/>{cats.cat(look, pose)}</g>'
        for x, look, pose in crew
    )


def _log_pile(rows, radius=33):
    """Logs with their cut faces towards the viewer, standing on (0, 0)."""
    picture = f'<ellipse rx="{rows[0] * radius + 26}" ry="15" fill="#1E2A14" opacity=".14"/>'
    for layer, count in enumerate(rows):
        for k in range(count):
            x, y = (k - (count - 1) / 2) * radius * 2, -radius - layer * radius * 1.75
            picture += (
                f'<g transform="translate({x:.0f} {y:.0f})"><circle r="{radius}" fill="{gradient(light(WOOD, 0.2), dark(WOOD, 0.1))}"/>'
                f'<circle r="{radius - 6}" fill="{gradient(light(WOOD_CUT, 0.25), WOOD_CUT)}"/>'
                f'<g fill="none" stroke="{WOOD_RING}" stroke-width="2.600" opacity=".8"><circle r="{radius * 0.52:.0f}"/>'
                f'<circle r="{radius * 0.2:.0f}"/></g></g>'
            )
    return picture


def edge_of_the_wood(width, height, grass="#B9DF8C", corner=0, seed=1):
    """A cat asleep on a pile of logs before a wood, for the foot of a panel into which it fades upwards."""
    chance = random.Random(seed)
    clip = f"wood-{width}-{height}-{corner}"
    far, greens = mix(grass, PANEL, 0.55), ("#7CC95E,#4BA04C", "#8FD46A,#58AE50", "#F9BE5A,#E58A3C")
    picture = _hill(width, height * 0.6, height, far, chance, plain=True)
    for k in range(11):
        x, size = (k + chance.uniform(0.2, 0.8)) / 11 * width, chance.uniform(0.65, 0.95)
        picture += f'<g opacity=".5">{_placed(nature.wild(leaves=greens[k % 2]), x, height * 0.62, size)}</g>'
    picture += _hill(width, height * 0.8, height, grass, chance)
    for x, y, size, tone in ((0.05, 0.88, 1.5, 0), (0.17, 0.83, 1.1, 2), (0.27, 0.8, 0.9, 1), (0.82, 0.82, 1.05, 1), (0.94, 0.88, 1.5, 0)):
        picture += _placed(nature.wild(leaves=greens[tone]), x * width, y * height, size)
    picture += _placed(nature.bush(), 0.36 * width, 0.91 * height, 1.1) + _placed(nature.flowers("#F79ABB"), 0.7 * width, 0.94 * height, 1.3)
    x, foot = width * 0.53, height * 0.93
    picture += f'<g transform="translate({x:.0f} {foot:.0f})">{_log_pile((4, 3))}</g>'
    picture += _placed(cats.dozing(cats.Look("orange", "#FFD23F")), x + 6, foot - 118, 1.25)
    return Picture(
        f'<clipPath id="{clip}"><path d="M0 0H{width}V{height - corner}q0 {corner} {-corner} {corner}H{corner}'
        f'q{-corner} 0 {-corner} {-corner}z"/></clipPath><g transform="translate({-width / 2:g} {-height / 2:g})">'
        f'<g clip-path="url(#{clip})">{picture}</g></g>',
        -width / 2,
        -height / 2,
        width / 2,
        height / 2,
    )
