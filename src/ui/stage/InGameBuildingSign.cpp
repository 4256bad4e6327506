/*
 * Writes a building's sign either from a fixed text or from a text key. The key is kept so that
 * RefreshText can translate it again when the sign is enabled or the language changes.
 */
#include "ui/stage/InGameBuildingSign.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"

static engine::Known<InGameBuildingSign> known{"InGameBuildingSign"};

void InGameBuildingSign::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameBuildingSign::Text, &InGameBuildingSign::Key>(this);
}
// Tutorials hide all labels for a while, and the language may change meanwhile.
void InGameBuildingSign::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  RefreshText();
}
void InGameBuildingSign::disabled() { UISystem::RemoveLocalizeRefresh(*this); }

void InGameBuildingSign::Show() { Show(std::to_string(currentStage().StageIdx)); }
void InGameBuildingSign::Show(const std::string& text) {
  // An empty key makes RefreshText leave this text alone.
  Key.clear();
  Text->setText(text);
}
void InGameBuildingSign::ShowKey(const std::string& key) {
  Key = key;
  RefreshText();
}
void InGameBuildingSign::RefreshText() {
  if (!Key.empty()) Text->setText(localized(Key));
}

void InGameBuildingSign::SetFlip() {
  // The sign and its text are both mirrored, so for the text -1 * -1 gives 1. A second call turns
  // the sign back.
  for (engine::Object* part : {&object, &Text->object}) part->place.setScale(part->place.scale() * engine::Vec2{-1, 1});
}
