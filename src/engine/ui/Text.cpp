#include "engine/ui/Text.hpp"

#include "engine/Fields.hpp"

namespace engine {

struct TextLayout {};
Text::Text() { touch = false; }
Text::~Text() = default;
void Text::fields(Fields& f) { Graphic::fields(f); }
void Text::draw(Painter&, const Look&) const {}
float Text::need(Axis) const { return -1; }
void Text::setText(std::string text) { text_ = text; }
static Known<Text> text{"Text"};

}  // namespace engine
