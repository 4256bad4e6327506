/*
 * Shows an amount of gems and lets them fly off when the popup closes. SetGem has to come before
 * the hiding, because OnHideBefore reads the amount it stored.
 */
#include "ui/popups/PopupRestoreGem.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"

// Gives the popup 50 gems as a sample amount.
static KnownScreen<PopupRestoreGem> known{"PopupRestoreGem", [](PopupRestoreGem& popup) { popup.SetGem(50); }};
static KnownScreen<PopupUpdateReward> reward{"PopupUpdateReward", [](PopupUpdateReward& popup) { popup.SetGem(50); }};

void PopupRestoreGem::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupRestoreGem::RestoreGem, &PopupRestoreGem::ConfirmBtn>(this);
}
void PopupRestoreGem::loaded() {
  UIBase::loaded();
  ConfirmBtn->onClick.add({this, [this] { Hide(); }});
}

void PopupRestoreGem::SetGem(int restoreGem) {
  gemCount = restoreGem;
  RestoreGem->setText(std::to_string(restoreGem));
}

void PopupRestoreGem::OnHideBefore() {
  // The flight starts at the centre of the child named "Gems", so the prefab must keep an object
  // of that name.
  auto& place = object.find("Gems")->place;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Cash, gemCount,
                                  {.startPos = place.toWorld(place.box().center()), .reward = isGranting()});
}
