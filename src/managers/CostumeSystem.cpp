/*
 * Decides when the worker skin badges light up. RemindOfSkins marks each tab that has a skin the
 * player lacks and can pay for, and records that it has done so. The badge rules at the end work
 * apart from it: they read one record for each place where a new skin is still to be looked at.
 */
#include "managers/CostumeSystem.hpp"

#include "badges/BadgeRule.hpp"
#include "economy/Price.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkins.hpp"

#include <algorithm>

#include <fmt/core.h>

using Badges = GameNotificationSystem;

// --- skins that can be paid ---

static bool canPay(const Quenfel::VillageClothData& skin) {
  // A skin with any price type other than these two counts as one that cannot be paid.
  if (skin.price_type == WorkerSkins::Cash) return canPay({Config::CurrencyID::Cash, skin.price});
  return skin.price_type == WorkerSkins::VillageCoin && canPay({Config::CurrencyID::VillageCoin, skin.price});
}
static bool hasSkinForSale(int tab) {
  auto& user = GameRoot::UserData();
  int stage = currentStage().StageIdx;
  if (tab == WorkerSkins::Cutting && !ProjectUtility::IsUnlockCutting(stage)) return false;
  if (tab == WorkerSkins::Sanding && !ProjectUtility::IsUnlockSanding(stage)) return false;
  return std::ranges::any_of(Tables::GetTable<VillageCloth>().DataList(), [&](auto& skin) {
    // Tabs count from 0 and machine kinds from 1, so kind 3 belongs to tab 2.
    return Config::machineKind(skin.machine_index) - 1 == tab && !user.IsHasSkinIdx(skin.index) && canPay(skin);
  });
}

void CostumeSystem::RemindOfSkins() {
  auto& user = GameRoot::UserData();
  if (user.GetRecordCount(Config::RecordCountKeys::WorkerSkinSet) > 0) return;
  bool isAnyOn = false;
  // All tabs are visited even after a hit, as each badge is also switched off when its tab has
  // nothing.
  for (int tab = 0; tab < WorkerSkins::tabCount; ++tab) {
    bool isOn = hasSkinForSale(tab);
    isAnyOn |= isOn;
    GameRoot::GameNotification().ChangeOnceNotification(Badges::WorkerSkin, isOn, tab);
  }
  // Recorded only when a tab was marked; otherwise the next call looks again.
  if (isAnyOn) user.AddRecordCount(Config::RecordCountKeys::WorkerSkinSet, 1);
}

// --- new skins that the player has not looked at ---

static bool isNewAt(const std::string& place) {
  // A record that was never set reads -1, so it counts as not new, just like 0.
  return GameRoot::UserData().GetRecordValue(Config::RecordKeys::WorkserSkinReddot, place) > 0;
}
static std::vector<int> tabs() {
  return {WorkerSkins::Debarker, WorkerSkins::Sawmill, WorkerSkins::Cutting, WorkerSkins::Sanding};
}
static BadgeRule onHud{Badges::WorkerSkinFirstHudIcon, BadgeRule::Calls, [](int) { return isNewAt("hud"); }};
static BadgeRule onPanel{Badges::WorkerSkinFirstPopup, BadgeRule::Calls, [](int) { return isNewAt("popup"); }};
// Tab 2 reads the record for "tab02"; whoever sets the record must use the same two digits.
static BadgeRule onTab{Badges::WorkerSkinFirstTab, BadgeRule::Calls,
                       [](int tab) { return isNewAt(fmt::format("tab{:02}", tab)); }, tabs};
