// How the painter draws a text: each letter is a picture, made in the size that it has on the screen.
#include "engine/render/Fonts.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/TextLayout.hpp"

#include <algorithm>
#include <cmath>

namespace engine {

struct TextLayout::Drawn {
  unsigned version;  // of the fonts
  int pixels;
  std::vector<const Fonts::Glyph*> letters, outlines;
};

static const TextLayout::Drawn& drawnLetters(const TextLayout& layout, int pixels) {
  Fonts& fonts = Fonts::current();
  if (!layout.drawn || layout.drawn->version != fonts.version() || layout.drawn->pixels != pixels) {
    TextLayout::Drawn drawn{fonts.version(), pixels, {}, {}};
    int outline = int(std::lround(layout.style.outline * float(pixels) / layout.size));
    for (auto& letter : layout.letters) {
      drawn.letters.push_back(&fonts.glyph(letter.font, letter.code, pixels));
      if (outline > 0) drawn.outlines.push_back(&fonts.glyph(letter.font, letter.code, pixels, outline));
    }
    layout.drawn = std::make_shared<TextLayout::Drawn>(std::move(drawn));
  }
  return *layout.drawn;
}

void Painter::text(const Affine& place, Vec2 from, const TextLayout& layout, const Paint& paint) {
  int pixels = int(std::lround(layout.size * place.y.length()));
  if (pixels < 1 || layout.letters.empty()) return;
  const auto& drawn = drawnLetters(layout, std::min(pixels, 1000));
  // Letters are measured in pixels; this leads back to the layout's units.
  float unit = layout.size / float(drawn.pixels);
  Affine lines{place.x * unit, place.y * unit, {}};
  // Letters are sharp in their own size. A squeezed text squeezes them, too.
  bool isSqueezed = std::abs(place.x.x - place.y.y) > 0.02f * place.y.y;
  if (isUpright(place) && place.y.y > 0 && !isSqueezed) lines = {};
  auto draw = [&](const std::vector<const Fonts::Glyph*>& glyphs, Vec2 from, const Colour* one) {
    for (size_t i = 0; i < glyphs.size(); ++i) {
      const Fonts::Glyph& glyph = *glyphs[i];
      if (!glyph.picture.texture) continue;
      const TextLayout::Letter& letter = layout.letters[i];
      Paint own = paint;
      own.grey = false;
      if (one)
        own.colour = one->faded(float(paint.colour.a) / 255);
      else if (letter.coloured)
        own.colour = letter.colour.faded(float(paint.colour.a) / 255);
      lines.origin = place(from + letter.place);
      picture(lines, {glyph.offset, glyph.picture.size}, glyph.picture, own);
    }
  };
  const TextStyle& style = layout.style;
  if (style.shade > 0) draw(drawn.letters, from - Vec2{0, style.shade}, &style.shadeColour);
  draw(drawn.outlines, from, &style.outlineColour);
  draw(drawn.letters, from, nullptr);
}

}  // namespace engine
