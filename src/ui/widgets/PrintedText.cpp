/*
 * A text that chooses its ink by what it stands on. The image above is looked up once at loading,
 * but its greyness and sprite are read each time the ink is asked for.
 */
#include "ui/widgets/PrintedText.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"

#include <algorithm>

static engine::Known<PrintedText> known{"PrintedText"};

void PrintedText::fields(engine::Fields& f) {
  Text::fields(f);
  f.add<&PrintedText::pale>(this);
}
void PrintedText::loaded() {
  ground_ = object.above<engine::Image>();
  whole = whole || (ground_ && ground_->object.get<engine::Button>());
}

bool PrintedText::isOnPaleGround() const {
  if (!ground_) return false;
  if (ground_->grey && ground_->object.get<engine::Button>()) return true;
  return std::ranges::find(pale, ground_->sprite()) != pale.end();
}

// Words that were given another colour keep it.
engine::Text::Ink PrintedText::ink() const {
  // Alpha is left out, so half transparent white counts as white too, and the brown below takes
  // over that alpha.
  bool isWhite = engine::Colour{colour.r, colour.g, colour.b} == engine::Colour{};
  if (!isWhite || !isOnPaleGround()) return Text::ink();
  return {engine::Colour::rgb(0x5B3A29, float(colour.a) / 255), engine::Colour::rgb(0xFFFFFF, 0.45f)};
}
