/*
 * Fills texts from the tables in the current language. Both components register with the UISystem
 * when loaded and write their text at once through the same helper; RefreshText is what writes it
 * again later. They must leave the register when destroyed, or it would keep a reference to a dead
 * component.
 */
#include "ui/widgets/LocalizeString.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"

static engine::Known<LocalizeString> text{"LocalizeString"};
static engine::Known<LocalizeDefineValue> value{"LocalizeDefineValue"};

static void follow(ILocalizeRefresh& text) {
  GameRoot::UISystem().AddLocalizeRefresh(text);
  text.RefreshText();
}

void LocalizeString::fields(engine::Fields& f) { f.add<&LocalizeString::keyLocalize, &LocalizeString::setKey>(this); }
void LocalizeString::loaded() { follow(*this); }
void LocalizeString::destroyed() { UISystem::RemoveLocalizeRefresh(*this); }

void LocalizeString::setKey(const std::string& key) {
  keyLocalize = key;
  RefreshText();
}
void LocalizeString::SetText(const std::string& text) {
  // With an empty key RefreshText does nothing, so a refresh can't overwrite this text.
  keyLocalize.clear();
  object.get<engine::Text>()->setText(text);
}
void LocalizeString::RefreshText() {
  if (!keyLocalize.empty()) object.get<engine::Text>()->setText(localized(keyLocalize));
}

void LocalizeDefineValue::fields(engine::Fields& f) {
  f.add<&LocalizeDefineValue::stringKey, &LocalizeDefineValue::defineKey, &LocalizeDefineValue::percent>(this);
}
void LocalizeDefineValue::loaded() { follow(*this); }
void LocalizeDefineValue::destroyed() { UISystem::RemoveLocalizeRefresh(*this); }
void LocalizeDefineValue::RefreshText() {
  // A constant of 25 with percent 10 puts 2.5 into the text; percent must not be 0.
  object.get<engine::Text>()->setText(localized(stringKey, float(DefineExtention::plain(defineKey)) / percent));
}
