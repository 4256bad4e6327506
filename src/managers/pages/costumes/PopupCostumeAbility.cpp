/*
 * Draws the total bonus of the worn costumes, keeps a sorted list of single abilities, and wires a
 * helper's row to the popup. Both ways in, for the player and for a helper, lead to the same
 * drawing, which empties the list. The row binds its two buttons once on loading and hands on its
 * Index when one is pressed.
 */
#include "managers/pages/costumes/PopupCostumeAbility.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"

#include <algorithm>

static KnownScreen<PopupCostumeAbility> known{"PopupCostumeAbility",
                                              [](PopupCostumeAbility& popup) { popup.SetUserCostume(); }};
static engine::Known<ItemHelper> knownHelper{"ItemHelper"};

void PopupCostumeAbility::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupCostumeAbility::TotalBasicBuff, &PopupCostumeAbility::NoAddAbilityObj>(this);
}
void PopupCostumeAbility::DrawCostumeBuff() {
  addAbilities.clear();
  TotalBasicBuff->setText("+0%");
  NoAddAbilityObj->setActive(true);
}

// Those for one thing each stay apart, others of a grade are added up.
void PopupCostumeAbility::AddAbility(int grade, int type, int value, int itemIdx) {
  static constexpr int forOneThing = 101;
  auto same = std::ranges::find_if(addAbilities, [=](auto& one) { return one.grade == grade && one.type == type; });
  if (type != forOneThing && same != addAbilities.end()) {
    same->value += value;
    return;
  }
  // The first entry of a lower grade marks the spot, so grades fall from front to back and equal
  // ones keep the order they came in. With 5, 3, 3 a new 4 goes second and a new 3 last.
  auto place = std::ranges::find_if(addAbilities, [=](auto& one) { return one.grade < grade; });
  addAbilities.insert(place, {grade, type, value, type == forOneThing ? itemIdx : -1});
}

void ItemHelper::fields(engine::Fields& f) { f.add<&ItemHelper::InviteBtn, &ItemHelper::BuffInfoBtn>(this); }
void ItemHelper::loaded() {
  // Index is read at the click, so a later Set still counts.
  InviteBtn->onClick.add({this, [this] { clickInvite(Index); }});
  BuffInfoBtn->onClick.add({this, [this] {
                              GameRoot::UISystem().OpenUI<PopupCostumeAbility>(
                                  {this, [this](PopupCostumeAbility& popup) { popup.SetHelperCostume(Index); }});
                            }});
}
