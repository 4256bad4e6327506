/*
 * Asks the player for the village's name, starting from the stored one. The button and the Enter
 * key lead to the same handler, which trims the text, takes the usual name where nothing is left,
 * hands it to VillageSystem and closes the popup.
 */
#include "village/pages/PopupInputNameVillage.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/InputField.hpp"
#include "framework/GameTexts.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static KnownScreen<PopupInputNameVillage> known{"PopupInputNameVillage"};

static constexpr const char* usualName = "str_village_base_name";

void PopupInputNameVillage::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupInputNameVillage::inputField, &PopupInputNameVillage::okBtn>(this);
}
void PopupInputNameVillage::loaded() {
  UIBase::loaded();
  okBtn->onClick.add({this, &PopupInputNameVillage::OnClickOK});
  inputField->onEnter.add({this, &PopupInputNameVillage::OnClickOK});
}
void PopupInputNameVillage::OnShowBefore() {
  UIBase::OnShowBefore();
  inputField->setText(villageRecord().villageName.value_or(""));
  RefreshText();
}
void PopupInputNameVillage::OnShowAfter() {
  UIBase::OnShowAfter();
  inputField->choose();
}
void PopupInputNameVillage::RefreshText() { inputField->setHint(localized(usualName)); }

// Cuts only spaces, and only at the two ends: "  Old  Mill " becomes "Old  Mill". Without the npos
// check, a text of spaces alone would start substr beyond the end and throw.
static std::string trimmed(const std::string& text) {
  size_t from = text.find_first_not_of(' ');
  return from == std::string::npos ? "" : text.substr(from, text.find_last_not_of(' ') - from + 1);
}

void PopupInputNameVillage::OnClickOK() {
  std::string name = trimmed(inputField->text());
  VillageSystem::SetVillageName(name.empty() ? localized(usualName) : name);
  Hide();
}
