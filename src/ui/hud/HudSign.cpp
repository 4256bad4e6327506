/*
 * Shows a short text or a time, and hides its object whenever the text is empty. Times and samples
 * go through SetText as well, so the rule holds for them too.
 */
#include "ui/hud/HudSign.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"

static engine::Known<HudSign> known{"HudSign"};

void HudSign::fields(engine::Fields& f) { f.add<&HudSign::Words, &HudSign::longest>(this); }
void HudSign::loaded() { object.setActive(!Words->text().empty()); }

void HudSign::SetText(const std::string& text) {
  Words->setText(text);
  object.setActive(!text.empty());
}
void HudSign::SetTime(int seconds) {
  SetText(seconds < 1 ? "" : ProjectUtility::GetTimeStringFormattingShort(seconds));
}

void HudSign::showLongest() {
  // 28 days, 23 hours and 58 minutes, in seconds.
  static constexpr int longTime = ((28 * 24 + 23) * 60 + 58) * 60;
  if (longest.empty())
    SetTime(longTime);
  else
    SetText(longest);
}
