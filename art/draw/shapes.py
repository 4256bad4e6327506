"""Colours, gradients and the slanted view: what every drawing is made of.

A drawing is a Picture: SVG text around the point (0, 0), which becomes the sprite's pivot.
"""

import hashlib
import math
import re
from dataclasses import dataclass

DARK = "#4A4262"
TYRE = "#33294D"
STEEL = "#DDE4EE"
WOOD = "#9C6238"
WOOD_GRAIN = "#7A4826"
WOOD_CUT = "#F0C48A"
WOOD_RING = "#C98F55"
PANEL = "#FFF6E2"
PANEL_EDGE = "#C98F55"
TEXT = "#5B3A29"
GLASS = "#BFEAFF"

HEIGHT_SCALE = 0.866  # The camera looks down by 30 degrees: ground depth halves, heights shrink a little.


@dataclass
class Picture:
    """SVG text and the box that it fills, with the pivot at (0, 0)."""

    svg: str
    left: float
    top: float
    right: float
    bottom: float

    def moved(self, dx, dy):
        return Picture(
            f'<g transform="translate({dx:g} {dy:g})">{self.svg}</g>',
            self.left + dx,
            self.top + dy,
            self.right + dx,
            self.bottom + dy,
        )

    def scaled(self, factor):
        return Picture(
            f'<g transform="scale({factor:g})">{self.svg}</g>',
            self.left * factor,
            self.top * factor,
            self.right * factor,
            self.bottom * factor,
        )

    def tilted(self, degrees):
        """Turned to the left around the pivot."""
        cos, sin = math.cos(math.radians(degrees)), math.sin(math.radians(degrees))
        corners = [(x, y) for x in (self.left, self.right) for y in (self.top, self.bottom)]
        xs, ys = [x * cos + y * sin for x, y in corners], [y * cos - x * sin for x, y in corners]
        return Picture(f'<g transform="rotate({-degrees:g})">{self.svg}</g>', min(xs), min(ys), max(xs), max(ys))

    def mirrored(self):
        return Picture(f'<g transform="scale(-1 1)">{self.svg}</g>', -self.right, self.top, -self.left, self.bottom)


def stacked(*pictures):
    """The pictures on top of each other, the first one lowest."""
    return Picture(
        "".join(picture.svg for picture in pictures),
        min(picture.left for picture in pictures),
        min(picture.top for picture in pictures),
        max(picture.right for picture in pictures),
        max(picture.bottom for picture in pictures),
    )


def mix(colour, other, share):
    """`colour` with a share (0 to 1) of `other`."""

    def channels(text):
        return [int(text[i : i + 2], 16) for i in (1, 3, 5)]

    return "#" + "".join(f"{round(a + (b - a) * share):02X}" for a, b in zip(channels(colour), channels(other)))


def light(colour, share=0.25):
    return mix(colour, "#FFFFFF", share)


def dark(colour, share=0.2):
    return mix(colour, "#2B1F4A", share)


def gradient(top, bottom):
    """A fill that runs from `top` down to `bottom`. The sheet writes its definition (see gradient_definitions)."""
    return f"url(#{top[1:].upper()}-{bottom[1:].upper()})"


def soft(colour):
    """The usual fill: lit from above."""
    return gradient(light(colour, 0.18), dark(colour, 0.08))


def gradient_definitions(svg):
    """The definitions of all gradients that the SVG text uses."""
    used = sorted(set(re.findall(r"url\(#([0-9A-F]{6})-([0-9A-F]{6})\)", svg)))
    return "".join(
        f'<linearGradient id="{top}-{bottom}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#{top}"/>'
        f'<stop offset="1" stop-color="#{bottom}"/></linearGradient>'
        for top, bottom in used
    )


def shadow(width, depth=None, x=0, y=0):
    """The soft ellipse under everything that stands on the ground."""
    depth = depth or width * 0.22
    ellipses = "".join(
        f'<ellipse cx="{x:g}" cy="{y:g}" rx="{width / 2 * size:g}" ry="{depth / 2 * size:g}" fill="#1E2A14"'
        ' opacity=".12"/>'
        for size in (1, 0.84)
    )
    return Picture(ellipses, x - width / 2, y - depth / 2, x + width / 2, y + depth / 2)


def rounded(x, y, width, height, radius, fill, extra=""):
    return f'<rect x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" rx="{radius:g}" fill="{fill}" {extra}/>'


def line(path, colour, width, extra=""):
    return (
        f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width:g}" '
        f'stroke-linecap="round" stroke-linejoin="round" {extra}/>'
    )


class Slant:
    """A thing built of boxes and logs on the slanted ground, seen with its front towards `heading`.

    Lengths are pixels: `f` forward, `s` to the thing's right-hand side, `z` up. The heading is an angle on the
    ground: 0 looks right, 90 towards the viewer; 45 is the stage's diagonal down to the right.
    """

    def __init__(self, heading=45):
        self.cos = math.cos(math.radians(heading))
        self.sin = math.sin(math.radians(heading))
        self.solids = []  # (bounds in f, s and z; SVG text)
        self.points = []

    def at(self, f, s, z):
        """Where a point in space is in the picture."""
        point = (f * self.cos - s * self.sin, (f * self.sin + s * self.cos) / 2 - z * HEIGHT_SCALE)
        self.points.append(point)
        return point

    def box(self, f, s, z, colour, front="", back="", side="", top="", soften=3):
        """A box between the given pairs of bounds. `front`, `back`, `side` and `top` are painted on its faces.

        On an upright face, x runs along its lower edge from the middle (a side's x grows forward) and y is the
        height above the ground, negative as in SVG.
        """
        cos, sin = self.cos, self.sin
        svg = ""
        # The faces that look at the viewer: the front or the back, and one of the two sides.
        if abs(sin) > 0.01:
            end = f[1] if sin > 0 else f[0]
            corners = [(end, s[0], z[0]), (end, s[1], z[0]), (end, s[1], z[1]), (end, s[0], z[1])]
            svg += self._face(corners, colour, soften, to_right=(cos > 0) == (sin > 0))
            svg += self._paint(front if sin > 0 else back, (end, (s[0] + s[1]) / 2), (-sin, cos / 2))
        if abs(cos) > 0.01:
            end = s[1] if cos > 0 else s[0]
            corners = [(f[0], end, z[0]), (f[1], end, z[0]), (f[1], end, z[1]), (f[0], end, z[1])]
            svg += self._face(corners, colour, soften, to_right=(cos > 0) != (sin > 0))
            svg += self._paint(side, ((f[0] + f[1]) / 2, end), (cos, sin / 2))
        lid = [(f[0], s[0], z[1]), (f[1], s[0], z[1]), (f[1], s[1], z[1]), (f[0], s[1], z[1])]
        svg += self._face(lid, colour, soften)
        if top:
            x, y = self.at((f[0] + f[1]) / 2, (s[0] + s[1]) / 2, z[1])
            svg += f'<g transform="matrix({cos:.4f} {sin / 2:.4f} {-sin:.4f} {cos / 2:.4f} {x:.2f} {y:.2f})">{top}</g>'
        self.solids.append(((f, s, z), svg))

    def profile(self, outline, s, colour, soften=3, panes=(), inside=None, side="", front=""):
        """A body with one outline along its whole width: points (f, z), clockwise as seen with its front to the right.

        `panes` are the glazed edges, as (index of the edge's first point, margin in shares of its length and of the
        width), and side windows as lists of points. `inside` is a picture that is seen through them, and `side` and `front` are
        painted on these faces as on a box.
        """
        cos, sin = self.cos, self.sin
        svg, glass = "", []
        for i, (a, b) in enumerate(zip(outline, outline[1:] + outline[:1])):
            ahead, up = a[1] - b[1], b[0] - a[0]  # Of the face's outer side.
            if ahead * sin * 0.866 + up * 0.5 <= 0.01 * math.dist(a, b):
                continue
            corners = [(a[0], s[0], a[1]), (b[0], s[0], b[1]), (b[0], s[1], b[1]), (a[0], s[1], a[1])]
            steep = abs(ahead) > abs(up)
            svg += self._face(corners, colour, soften, to_right=(cos > 0) == (sin > 0) if steep else None)
            for pane in panes:
                if pane[0] == i:
                    glass.append([self._between(corners, u, v, *pane[1:]) for u, v in ((0, 0), (1, 0), (1, 1), (0, 1))])
        if abs(cos) > 0.01:
            end = s[1] if cos > 0 else s[0]
            svg += self._face([(f, end, z) for f, z in outline], colour, soften, to_right=(cos > 0) != (sin > 0))
            middle = (min(f for f, _ in outline) + max(f for f, _ in outline)) / 2
            svg += self._paint(side, (middle, end), (cos, sin / 2))
            glass += [[self.at(f, end, z) for f, z in pane] for pane in panes if not isinstance(pane[0], int)]
        svg += _window(glass, inside)
        if sin > 0.01:
            svg += self._paint(front, (max(f for f, _ in outline), (s[0] + s[1]) / 2), (-sin, cos / 2))
        bounds = ((min(f for f, _ in outline), max(f for f, _ in outline)), s)
        self.solids.append(((*bounds, (min(z for _, z in outline), max(z for _, z in outline))), svg))

    def _between(self, corners, u, v, along, across):
        """The place at the shares (u, v) of a face, inside of its margins."""
        u, v = along + u * (1 - 2 * along), across + v * (1 - 2 * across)
        a, b, c, d = corners
        return self.at(*((p + (q - p) * u) * (1 - v) + (r + (t - r) * u) * v for p, q, r, t in zip(a, b, d, c)))

    def _face(self, corners, colour, soften, to_right=None):
        """One face. The light comes from above and a little from the left; a lid faces neither side."""
        if to_right is None:
            fill = gradient(light(colour, 0.42), light(colour, 0.3))
        elif to_right:
            fill = gradient(dark(colour, 0.08), dark(colour, 0.24))
        else:
            fill = gradient(light(colour, 0.1), dark(colour, 0.05))
        points = " ".join(f"{x:.1f},{y:.1f}" for x, y in (self.at(*corner) for corner in corners))
        return (
            f'<polygon points="{points}" fill="{fill}" stroke="{fill}" stroke-width="{soften}" '
            'stroke-linejoin="round"/>'
        )

    def _paint(self, svg, middle, along):
        """SVG text on an upright face whose lower edge runs `along` in the picture."""
        if not svg:
            return ""
        x, y = self.at(*middle, 0)
        return f'<g transform="matrix({along[0]:.4f} {along[1]:.4f} 0 {HEIGHT_SCALE} {x:.2f} {y:.2f})">{svg}</g>'

    def cylinder(self, f, s, z, radius, colour, cap, cap_svg="", axis="f"):
        """A lying cylinder: along `axis` from the first to the second bound, around the other two middles."""
        start, end = f if axis == "f" else s
        middle = s if axis == "f" else f
        toward_viewer = self.sin if axis == "f" else self.cos
        near, far = (end, start) if toward_viewer > 0 else (start, end)

        def ring(place, size=1.0):
            points = []
            for step in range(24):
                angle = step * math.tau / 24
                across, up = middle + math.cos(angle) * radius * size, z + math.sin(angle) * radius * size
                points.append(self.at(place, across, up) if axis == "f" else self.at(across, place, up))
            return points

        body = " ".join(f"{x:.1f},{y:.1f}" for x, y in hull(ring(near) + ring(far)))
        rim = " ".join(f"{x:.1f},{y:.1f}" for x, y in ring(near))
        svg = f'<polygon points="{body}" fill="{gradient(light(colour, 0.22), dark(colour, 0.2))}"/>'
        svg += f'<polygon points="{rim}" fill="{cap}"/>'
        if cap_svg:
            across = (-self.sin, self.cos / 2) if axis == "f" else (self.cos, self.sin / 2)
            x, y = self.at(near, middle, z) if axis == "f" else self.at(middle, near, z)
            svg += (
                f'<g transform="matrix({across[0]:.4f} {across[1]:.4f} 0 {HEIGHT_SCALE} {x:.2f} {y:.2f})">{cap_svg}</g>'
            )
        around = (middle - radius, middle + radius)
        bounds = ((start, end), around) if axis == "f" else (around, (start, end))
        self.solids.append(((*bounds, (z - radius, z + radius)), svg))

    def wheel(self, f, s, radius, width=8):
        """A standing wheel that rolls forward; `s` is its outer side."""
        inner = s - width if s > 0 else s + width
        hub = f'<circle r="{radius * 0.5:g}" fill="#D8D3E6"/><circle r="{radius * 0.2:g}" fill="#8D86A3"/>'
        self.cylinder(f, (min(s, inner), max(s, inner)), radius, radius, TYRE, TYRE, hub, axis="s")
        # For the order of drawing only its outer side counts: the rest is inside the vehicle.
        (along, _, up), svg = self.solids.pop()
        self.solids.append(((along, (s - 1, s) if s > 0 else (s, s + 1), up), svg))

    def figure(self, f, s, z, picture, depth=6):
        """A flat picture (a driver) that stands at a point and always faces the viewer."""
        x, y = self.at(f, s, z)
        placed = picture.moved(x, y)
        self.points += [(placed.left, placed.top), (placed.right, placed.bottom)]
        self.solids.append((((f - depth, f + depth), (s - depth, s + depth), (z, z + 40)), placed.svg))

    def picture(self, margin=4):
        """Everything, drawn from the back to the front."""
        waiting = list(self.solids)
        svg = ""
        while waiting:
            hindmost = next(
                (
                    solid
                    for solid in waiting
                    if not any(self._hides(solid[0], other[0]) for other in waiting if other is not solid)
                ),
                waiting[0],
            )
            waiting.remove(hindmost)
            svg += hindmost[1]
        xs, ys = zip(*self.points)
        return Picture(svg, min(xs) - margin, min(ys) - margin, max(xs) + margin, max(ys) + margin)

    def _hides(self, bounds, other):
        """Whether the solid within `bounds` stands before the `other` one.

        Where the axes disagree, the two are side by side in the picture and need no order.
        """
        before = behind = False
        for axis, toward_viewer in ((0, self.sin), (1, self.cos), (2, 1)):
            if abs(toward_viewer) < 0.01:
                continue
            if bounds[axis][0] >= other[axis][1] - 0.01:
                before, behind = before or toward_viewer > 0, behind or toward_viewer < 0
            elif bounds[axis][1] <= other[axis][0] + 0.01:
                before, behind = before or toward_viewer < 0, behind or toward_viewer > 0
        return before and not behind


def _window(panes, inside):
    """Panes of glass with what is behind them, and with light on each."""
    svg = clip = ""
    for pane in panes:
        points = " ".join(f"{x:.1f},{y:.1f}" for x, y in pane)
        clip += f'<polygon points="{points}"/>'
        svg += f'<polygon points="{points}" fill="{GLASS}" stroke="{GLASS}" stroke-width="4" stroke-linejoin="round"/>'
    if inside and panes:
        name = f"panes-{hashlib.sha1(clip.encode()).hexdigest()[:10]}"
        svg += f'<clipPath id="{name}">{clip}</clipPath><g clip-path="url(#{name})">{inside.svg}</g>'
    for pane in panes:
        xs, ys = zip(*pane)
        x, wide, low, tall = min(xs), max(xs) - min(xs), max(ys), max(ys) - min(ys)
        svg += line(
            f"M{x + wide * 0.1:.1f} {low - tall * 0.5:.1f}L{x + wide * 0.22:.1f} {low - tall * 0.75:.1f}",
            "#FFFFFF",
            3.5,
            'opacity=".6"',
        )
    return svg


def ground_shadow(slant, f, s):
    """The soft shadow of a thing that covers the given ground."""
    corners = [slant.at(a, b, 0) for a, b in ((f[0], s[0]), (f[1], s[0]), (f[1], s[1]), (f[0], s[1]))]
    points = " ".join(f"{x:.1f},{y:.1f}" for x, y in corners)
    widths = range(4, 41, 6)  # One on top of the other, so that it fades out at the edge.
    svg = "".join(
        f'<polygon points="{points}" fill="#1E2A14" stroke="#1E2A14" stroke-width="{width}" '
        'stroke-linejoin="round" opacity=".034"/>'
        for width in widths
    )
    xs, ys = zip(*corners)
    reach = widths[-1] / 2
    return Picture(svg, min(xs) - reach, min(ys) - reach, max(xs) + reach, max(ys) + reach)


def hull(points):
    """The convex outline of the points."""

    def half(ordered):
        outline = []
        for point in ordered:
            while len(outline) > 1 and (
                (outline[-1][0] - outline[-2][0]) * (point[1] - outline[-2][1])
                <= (outline[-1][1] - outline[-2][1]) * (point[0] - outline[-2][0])
            ):
                outline.pop()
            outline.append(point)
        return outline[:-1]

    ordered = sorted(set(points))
    return half(ordered) + half(ordered[::-1])
