/*
 * Writes an amount and what is needed as one text with coloured parts, and in a second component
 * swaps the filling of a slider when it is full. SetValue compares nothing: the caller says
 * through fullColor whether it is enough.
 */
#include "ui/widgets/ProgressText.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"

#include <fmt/core.h>

static engine::Known<ProgressText> text{"ProgressText"};
static engine::Known<CommonProgress> gauge{"CommonProgress"};

void ProgressText::fields(engine::Fields& f) {
  f.add<&ProgressText::frontTextColorKey, &ProgressText::backTextColorKey, &ProgressText::fullTextColorKey,
        &ProgressText::FullColorPossible>(this);
}

static std::string coloured(const std::string& key, const std::string& text) {
  engine::Colour colour = Config::Instance()->GetTextColor(key);
  // Two hex digits for each channel, without alpha: 255, 128, 0 becomes #FF8000.
  return fmt::format("<color=#{:02X}{:02X}{:02X}>{}</color>", colour.r, colour.g, colour.b, text);
}

void ProgressText::SetValue(const std::string& front, const std::string& back, bool fullColor,
                            const std::string& separator, const std::string& maxString) {
  auto& label = *object.get<engine::Text>();
  if (!maxString.empty()) return label.setText(coloured(fullTextColorKey, maxString));
  // Both the caller and the page's own setting must agree, so a page can switch the full colour
  // off.
  bool full = fullColor && FullColorPossible;
  label.setText(coloured(full ? fullTextColorKey : frontTextColorKey, front) +
                coloured(full ? fullTextColorKey : backTextColorKey, separator + back));
}

void CommonProgress::fields(engine::Fields& f) { f.add<&CommonProgress::BaseFill, &CommonProgress::MaxFill>(this); }
void CommonProgress::loaded() {
  object.get<engine::Slider>()->onChange.add({this, [this](float) { refresh(); }});
  // The slider may already hold its value, so the first picture doesn't wait for a change.
  refresh();
}
void CommonProgress::refresh() {
  auto& slider = *object.get<engine::Slider>();
  slider.Fill->get<engine::Image>()->setSprite(slider.value() >= slider.max() ? MaxFill : BaseFill);
}
