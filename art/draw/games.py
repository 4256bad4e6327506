"""Posters of the makers' other games."""

import random

from . import cats, nature, yard
from .shapes import dark, gradient, light, rounded
from .ui import centred


def _at(svg, x, y, size, turn=0):
    return f'<g transform="translate({x:g} {y:g}) rotate({turn:g}) scale({size:g})">{svg}</g>'


def _figure(look, pose):
    """A cat that stands on the point (0, 0)."""
    return f'<g transform="translate(-53 -118)">{cats.cat(look, pose)}</g>'


def _night(width, height, top, bottom, seed):
    chance = random.Random(seed)
    stars = "".join(
        f'<circle cx="{chance.uniform(0, width):.0f}" cy="{chance.uniform(0, height * 0.75):.0f}" '
        f'r="{chance.uniform(1.5, 4):.1f}" fill="#FFFFFF" opacity="{chance.uniform(0.4, 0.95):.2f}"/>'
        for _ in range(50)
    )
    return f'<rect width="{width}" height="{height}" fill="{gradient(top, bottom)}"/>{stars}'


def _planet(x, y, radius, colour, ring=""):
    spots = "".join(
        f'<circle cx="{x + radius * dx:g}" cy="{y + radius * dy:g}" r="{radius * size:g}" fill="{dark(colour, 0.14)}"/>'
        for dx, dy, size in ((-0.35, -0.3, 0.2), (0.3, 0.15, 0.26), (-0.1, 0.5, 0.14), (0.35, -0.5, 0.1))
    )
    band = (
        f'<ellipse cx="{x}" cy="{y}" rx="{radius * 1.7:g}" ry="{radius * 0.4:g}" fill="none" stroke="{ring}" '
        f'stroke-width="{radius * 0.16:g}" transform="rotate(-18 {x} {y})"/>'
        if ring
        else ""
    )
    return f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{gradient(light(colour, 0.2), colour)}"/>{spots}{band}'


_ROCKET = (
    f'<path d="M-150 -30q-70 -6 -120 22q60 12 120 44z" fill="{gradient("#FFE27A", "#FF8A3D")}"/>'
    f'<path d="M-110 -46l-52 -50h60l60 36zM-110 46l-52 50h60l60 -36z" fill="#E8484C"/>'
    f'<path d="M-150 -40q150 -50 270 -10q54 18 76 50q-22 32 -76 50q-120 40 -270 -10z" '
    f'fill="{gradient("#FFFFFF", "#CFD8EE")}"/>'
    '<path d="M120 -50q54 18 76 50q-22 32 -76 50q22 -50 0 -100z" fill="#E8484C"/>'
    '<circle cx="62" r="24" fill="#4FA9E8" stroke="#FFFFFF" stroke-width="8"/>'
)


def _vazorozider(width, height):
    rider = _figure(cats.Look("orange", "#4FA9E8", "#FFBE3D", "#E8484C"), cats.Pose(arm=-140, tail=-20, eyes="happy"))
    return (
        _night(width, height, "#2B2463", "#8A5BC9", 4)
        + _planet(width * 0.86, height * 0.24, 46, "#F7B267", "#FFE9A6")
        + _planet(width * 0.2, height * 1.12, 190, "#5FC9B0")
        + _at(_at(rider, -30, -34, 1.7) + _ROCKET, width * 0.5, height * 0.66, 1.05, -12)
    )


def _rookwell(width, height):
    homes = (("#F7D9A0", "#8A5BC9", 150, 0.9), ("#F3C9B8", "#4F7FC9", 420, 1.15), ("#DDE7C0", "#D9603F", 690, 0.95))
    sleepers = ((250, "grey", "#E8705A"), (545, "orange", "#6CC24A"), (768, "white", "#4FA9E8"))
    pose = cats.Pose(arm=6, tail=12, lean=8, eyes="closed")
    scale = width / 816
    moon = f'<circle cx="{width * 0.82:g}" cy="{height * 0.2:g}" r="44" fill="#FFF3B8"/>'
    hill = f'<path d="M0 {height * 0.72:g}Q{width / 2} {height * 0.56:g} {width} {height * 0.72:g}V{height}H0z" fill="#4E8F6A"/>'
    street = "".join(
        _at(yard.house(walls, roof).svg, x * scale, height * 0.82, size * 1.5) for walls, roof, x, size in homes
    )
    crew = "".join(
        _at(_figure(cats.Look(fur, "", shirt), pose), (x - 20) * scale, height * 0.97, 1.25) for x, fur, shirt in sleepers
    )
    bushes = "".join(_at(nature.bush("#3F8F5C").svg, x * scale, height * 0.98, 1.1) for x in (40, 350, 655))
    return _night(width, height, "#27306B", "#E58FA8", 9) + moon + hill + street + bushes + crew


def poster(game, width, height, corner=36):
    drawing = {"Vazorozider": _vazorozider, "Rookwell": _rookwell}[game](width, height)
    clip = f"poster-{game}"
    frame = rounded(0, 0, width, height, corner, "#FFFFFF")
    return centred(
        width, height, f'<clipPath id="{clip}">{frame}</clipPath><g clip-path="url(#{clip})">{drawing}</g>'
    )

