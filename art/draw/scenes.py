"""Whole landscapes: loading screens, page backgrounds and the little pictures of the stages."""

import random

from . import cats, machines, nature, vehicles, yard
from .shapes import Picture, dark, gradient, light


def _hill(width, top, height, colour, chance, plain=False):
    points = f"M0 {top:.0f}"
    steps = 3
    for k in range(steps):
        x0, x1 = width * k / steps, width * (k + 1) / steps
        crest, foot = top - chance.uniform(0.05, 0.16) * width, top + chance.uniform(-12, 12)
        points += f"Q{(x0 + x1) / 2:.0f} {crest:.0f} {x1:.0f} {foot:.0f}"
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


def _pine(x, foot, size, fill):
    tiers = "".join(f"M0 {top}L{-half} {top + 62}H{half}z" for top, half in ((-150, 34), (-112, 46), (-70, 58)))
    return (
        f'<g transform="translate({x:.0f} {foot:.0f}) scale({size:.2f})" fill="{fill}" stroke="{fill}"'
        f' stroke-width="12" stroke-linejoin="round"><path d="{tiers}"/><path d="M-5 -10H5V8H-5z"/></g>'
    )


def _dozing_cat(x, foot, size, fill):
    return (
        f'<g transform="translate({x:.0f} {foot:.0f}) scale({size:.2f})" fill="{fill}" stroke="{fill}"'
        ' stroke-width="8" stroke-linejoin="round"><ellipse cx="16" cy="-30" rx="62" ry="36"/>'
        '<ellipse cx="-52" cy="-32" rx="34" ry="28"/><path d="M-80 -44L-78 -72L-58 -56zM-46 -58L-30 -74L-24 -48z"/>'
        '<path d="M70 -20q36 22-12 22h-60" fill="none" stroke-width="18" stroke-linecap="round"/></g>'
    )


def edge_of_the_wood(width, height, near, far, corner=0, seed=1):
    """Pines and a dozing cat in two quiet tones, for the foot of a panel."""
    chance = random.Random(seed)
    clip = f"wood-{width}-{height}-{corner}"
    picture = _hill(width, height * 0.68, height, far, chance, plain=True)
    for k in range(9):
        picture += _pine((k + chance.uniform(0.2, 0.8)) / 9 * width, height * 0.66, chance.uniform(0.6, 1.1), far)
    picture += _hill(width, height * 0.86, height, near, chance, plain=True)
    for place, size in ((0.06, 1.25), (0.17, 0.95), (0.8, 1.0), (0.93, 1.35)):
        picture += _pine(place * width, height * 0.84, size, near)
    picture += _dozing_cat(width * 0.52, height * 0.8, 1.15, near)
    return Picture(
        f'<clipPath id="{clip}"><path d="M0 0H{width}V{height - corner}q0 {corner} {-corner} {corner}H{corner}'
        f'q{-corner} 0 {-corner} {-corner}z"/></clipPath><g transform="translate({-width / 2:g} {-height / 2:g})">'
        f'<g clip-path="url(#{clip})">{picture}</g></g>',
        -width / 2,
        -height / 2,
        width / 2,
        height / 2,
    )
