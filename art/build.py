#!/usr/bin/env python3
"""Draws all atlases: build.py OUTPUT_FOLDER WORK_FOLDER FINISHER [ATLAS ...]

Each atlas is laid out first and then drawn as one large SVG, once at full and once at half density. The result is
<Atlas>.sheet with <Atlas>.txt, and <Atlas>@half.sheet with <Atlas>@half.txt. WORK_FOLDER has the same sheets as PNG, to
look at. FINISHER is the built tools/finish_sheet.cpp.
A line of the text file is
    name x y width height pivotX pivotY [borderLeft borderBottom borderRight borderTop]
in pixels, y from the top; the pivot as shares of the sprite, from its lower left corner.
"""

import math
import re
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor, ProcessPoolExecutor
from functools import cache
from pathlib import Path

import catalogue
import kept
from draw.shapes import gradient_definitions

SOURCES = Path(__file__).resolve().parent
FINISHER_SOURCES = [SOURCES.parent / "tools/finish_sheet.cpp", SOURCES.parent / "src/engine/render/SheetFile.cpp"]
SVG = '<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
MARGIN = 2  # Around each sprite. What a drawing paints there keeps the seams of tiles closed.
ICON_PIXELS = 512  # Icons have filters that are only smooth when drawn large and then shrunk.
WIDEST = 4096


@cache
def renderer():
    return subprocess.run(["rsvg-convert", "--version"], capture_output=True, text=True).stdout


def run_renderer(svg, png, *options):
    """Runs rsvg-convert and turns its complaint into one line."""
    result = subprocess.run(["rsvg-convert", *options, str(svg), "-o", str(png)], capture_output=True, text=True)
    if result.returncode or not Path(png).exists():
        raise catalogue.CatalogueError(f"{svg.name}: {' '.join(result.stderr.split()) or 'cannot be drawn'}")


def render_sheet(svg, sheet, *options, finisher, parts):
    png = svg.with_name(sheet.stem + ".png")
    kept.made(png, drawn_from(svg, options, parts), lambda: run_renderer(svg, png, *options))

    def finish():
        if subprocess.run([finisher, str(png), str(sheet)]).returncode:
            sheet.unlink(missing_ok=True)
            raise catalogue.CatalogueError(f"{png.name} cannot be finished")

    kept.made(sheet, [*(part.read_bytes() for part in FINISHER_SOURCES), png.read_bytes()], finish)


def drawn_from(svg, options, parts=()):
    """All that decides how the SVG, which may show other files, its parts, looks."""
    return [renderer(), *options, svg.read_bytes(), *(part.read_bytes() for part in parts)]


def render_icon(svg, folder):
    png = folder / (svg.stem + ".png")
    if not png.exists() or png.stat().st_mtime < svg.stat().st_mtime:
        options = ["--width", str(ICON_PIXELS)]
        kept.made(png, drawn_from(svg, options), lambda: run_renderer(svg, png, *options))


def in_rows(sizes, sheet_width):
    """Places the boxes in rows, tallest first; returns their places and the sheet's height."""
    places, x, y, row_height = [None] * len(sizes), 0, 0, 0
    for index in sorted(range(len(sizes)), key=lambda i: (-sizes[i][1], -sizes[i][0], i)):
        width, height = sizes[index]
        if x + width > sheet_width:
            x, y, row_height = 0, y + row_height, 0
        places[index] = (x, y)
        x, row_height = x + width, max(row_height, height)
    return places, y + row_height


def packed(sizes):
    """The places of the boxes on the smallest sheet that holds them, and its width and height."""
    step = 16
    narrowest = math.ceil(max(width for width, _ in sizes) / step) * step
    sheets = [(*in_rows(sizes, width), width) for width in range(narrowest, max(WIDEST, narrowest) + 1, step)]
    places, height, width = min(sheets, key=lambda sheet: (sheet[1] > WIDEST, sheet[1] * sheet[2]))
    return places, width, height


def even(length):
    """Sprites start and end on even pixels, so that half density needs no rounding."""
    return 2 * math.ceil(length / 2)


def build_atlas(name, lines, work, output, finisher):
    sprites = catalogue.sprites(SOURCES / "sprites.txt", lines)
    sizes = [(even(s.picture.right - s.picture.left), even(s.picture.bottom - s.picture.top)) for s in sprites]
    places, sheet_width, sheet_height = packed([(width + 2 * MARGIN, height + 2 * MARGIN) for width, height in sizes])
    if max(sheet_width, sheet_height) > WIDEST:
        raise catalogue.CatalogueError(f"{name} is full: {sheet_width} x {sheet_height} pixels")
    body, full, half = "", "", ""
    for sprite, (width, height), (x, y) in zip(sprites, sizes, places):
        picture = sprite.picture
        body += (
            f'<svg x="{x}" y="{y}" width="{width + 2 * MARGIN}" height="{height + 2 * MARGIN}" viewBox="'
            f'{picture.left - MARGIN:.2f} {picture.top - MARGIN:.2f} {width + 2 * MARGIN} {height + 2 * MARGIN}">'
            f"{picture.svg}</svg>"
        )
        x, y = x + MARGIN, y + MARGIN
        pivot = sprite.pivot or (-picture.left / width, 1 + picture.top / height)
        ending = f" {pivot[0]:.4f} {pivot[1]:.4f}"
        full += f"{sprite.name} {x} {y} {width} {height}{ending}{''.join(f' {b}' for b in sprite.border)}\n"
        half += (
            f"{sprite.name} {x // 2} {y // 2} {width // 2} {height // 2}{ending}"
            f"{''.join(f' {b // 2}' for b in sprite.border)}\n"
        )
    icons = [work / "icons" / icon for icon in sorted(set(re.findall(r'"icons/([^"]+)"', body)))]
    for icon in icons:
        if not icon.exists():
            raise catalogue.CatalogueError(f"{name}: there is no icon '{icon.stem}'")
    sheet = work / f"{name}.svg"
    sheet.write_text(
        f'{SVG}width="{sheet_width}" height="{sheet_height}" viewBox="0 0 {sheet_width} {sheet_height}">'
        f"<defs>{gradient_definitions(body)}</defs>{body}</svg>"
    )
    with ThreadPoolExecutor() as pool:
        last = {"finisher": finisher, "parts": icons}
        half_done = pool.submit(render_sheet, sheet, output / f"{name}@half.sheet", "--zoom", "0.5", **last)
        render_sheet(sheet, output / f"{name}.sheet", **last)
        half_done.result()
    (output / f"{name}.txt").write_text(full)
    (output / f"{name}@half.txt").write_text(half)
    return f"{name}: {len(sprites)} sprites, {sheet_width} x {sheet_height}"


def main(output, work, finisher, wanted):
    output.mkdir(parents=True, exist_ok=True)
    (work / "icons").mkdir(parents=True, exist_ok=True)
    atlases = catalogue.read(SOURCES / "sprites.txt")
    for old in output.glob("Atlas_*"):
        if old.stem.removesuffix("@half") not in atlases or old.suffix == ".png":
            old.unlink()
    with ThreadPoolExecutor(8) as pool:
        list(pool.map(lambda svg: render_icon(svg, work / "icons"), sorted((SOURCES / "icons").glob("*.svg"))))
    with ProcessPoolExecutor(8) as pool:
        jobs = [
            pool.submit(build_atlas, name, lines, work, output, finisher)
            for name, lines in atlases.items()
            if not wanted or name in wanted
        ]
        for job in jobs:
            report = job.result()
            if wanted:
                print(report)
    kept.forget_old()


if __name__ == "__main__":
    try:
        main(Path(sys.argv[1]).resolve(), Path(sys.argv[2]).resolve(), sys.argv[3], sys.argv[4:])
    except catalogue.CatalogueError as error:
        sys.exit(f"art: {error}")
