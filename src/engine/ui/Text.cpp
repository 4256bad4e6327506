/*
 * Breaks text into lines for the box of its object and keeps the result until something it
 * depended on changes. Drawing, overflows() and writtenSize() share that kept layout through
 * lines(), while need() measures afresh, because it is asked for the size before the box is
 * settled.
 */
#include "engine/ui/Text.hpp"

#include "engine/Fields.hpp"
#include "engine/render/Fonts.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/TextLayout.hpp"

#include <cmath>

namespace engine {

// The text as it was broken into lines, and all that this depended on.
struct Text::Lines {
  std::string text;
  TextStyle style;
  Vec2 box;
  unsigned fonts;
  TextLayout layout;
};

Text::Text() {
  touch = false;
  colour = Colour::rgb(0x5B3A29);
}
// Defined here because the unique_ptr can only delete Lines where that type is complete.
Text::~Text() = default;

void Text::fields(Fields& f) {
  Graphic::fields(f);
  f.add<&Text::font, &Text::textAlign, &Text::wrap, &Text::whole, &Text::autoSize, &Text::steady, &Text::outline,
        &Text::outlineColour, &Text::shade, &Text::shadeColour, &Text::setText>(this);
  f.named("text", text_);
}

void Text::setText(std::string text) {
  if (text_ == text) return;
  text_ = std::move(text);
  object.place.needLayout();
}

// With font 36 the letters may shrink to 18. The shade's colour is part of the style, but that of
// the letters is handed over in draw(), so fading them needs no new layout.
TextStyle Text::style() const {
  return {.size = font,
          .smallest = autoSize ? font / 2 : 0,
          .align = textAlign.point,
          .wrap = wrap,
          .whole = whole && autoSize,
          .steady = steady,
          .outline = outline,
          .outlineColour = outlineColour,
          .shade = shade,
          .shadeColour = ink().shade};
}

// The reference holds until the next call that finds a difference, since the old Lines are then
// replaced.
const Text::Lines& Text::lines() const {
  TextStyle wanted = style();
  Vec2 box = object.place.size();
  unsigned fonts = Fonts::current().version();
  if (!lines_ || lines_->text != text_ || lines_->box != box || lines_->fonts != fonts || lines_->style != wanted)
    lines_ = std::make_unique<Lines>(Lines{text_, wanted, box, fonts, TextLayout(text_, wanted, box)});
  return *lines_;
}

bool Text::overflows() const { return lines().layout.overflows; }
float Text::writtenSize() const { return lines().layout.size; }

// Whole units, so that rounding never breaks a line that was measured to fit.
float Text::need(Axis axis) const {
  if (text_.empty()) return 0;
  // Measured without a width, as one that is to be found can't limit the lines: 100.2 becomes 102.
  if (axis == Axis::X) return std::ceil(TextLayout::measure(text_, style()).x) + 1;
  // The height depends on the width the object has by now, so the X axis has to be arranged before
  // Y. Without wrapping, the huge width keeps lines from being broken.
  return std::ceil(TextLayout::measure(text_, style(), wrap ? object.place.size().x : 1e9f).y);
}

void Text::draw(Painter& painter, const Look& look) const {
  if (!text_.empty())
    painter.text(look.place, object.place.box().from, lines().layout, {ink().letters.faded(look.alpha)});
}

static Known<Text> text{"Text"};

}  // namespace engine
