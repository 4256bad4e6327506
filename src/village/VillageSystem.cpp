/*
 * Moves village areas from locked through work to open, sells decorations and statues, and tells
 * when certain tutorials are due. A purchase comes as an Offer, a price together with the action
 * that changes the record; an empty one means there is nothing to buy. Init comes first, since it
 * fills the area records and listens for the speed ad. From then on an area's stored end time
 * drives its work: RunProgressTime opens what is due, and refreshProgress derives the displayed
 * seconds and IsProcessing.
 */
#include "village/VillageSystem.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "economy/Unlocks.hpp"
#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Config.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageData.hpp"

#include <algorithm>

static constexpr int secondArea = 2;
static constexpr const char* strInvitePopupInit = "InviteTutorialInit";

// An area with an empty target list starts open as well, because all_of holds when there is
// nothing to test.
static bool startsOpen(const Quenfel::VillageAreaData& area) {
  return std::ranges::all_of(area.unlock_target, [](int before) { return before == -1; });
}

static void dropUnknownHouses() {
  // The numbers are gathered first, because removing a house inside the loop would disturb the
  // iteration over the same dictionary.
  std::vector<int> unknown;
  for (auto& [house, record] : villageRecord().VillageHouseDict)
    if (!Tables::GetTable<VillageHouseUpgrade>().GetData(house)) unknown.push_back(house);
  for (int house : unknown) villageRecord().VillageHouseDict.remove(house);
}

void VillageSystem::Init() {
  // Init is repeated, so the earlier subscription has to go or the ad listener would be added once
  // more each time.
  disposables.clear();
  for (auto& row : Tables::GetTable<VillageArea>().DataList())
    villageRecord().VillageAreaDict.add(row.area_index, startsOpen(row) ? Open : Lock, row.area_index, GameTime{});
  dropUnknownHouses();
  progRemainTimeDict.clear();
  refreshProgress();
  GameRoot::AdsAbilitySystem().AddAbsAbilityStateListener(
      AdsAbilitySystem::VillageSpeed, disposables,
      [this](auto state) { isTimeBoost = state == AdsAbilitySystem::AdAbilityState::Active; });
}

// The field "change" carries the balance at the moment of the call, so it matters whether the
// coins were taken before or after.
void VillageSystem::SendVillageCoinUseLog(const BigInteger& amount, UseCoinType type, int idx) {
  QfAnalyticsProp::AllEvent("m_town_coin_use", {{"stage", ProjectUtility::GetLogStageIdx()},
                                                {"amt", amount.text()},
                                                {"use_type", int(type)},
                                                {"idx", idx},
                                                {"change", villageRecord().VillageCoinProperty.get().text()}});
}

void VillageSystem::SetVillageName(const std::string& name) {
  villageRecord().villageName = name;
  GameRoot::UserData().Save(false);
  OnNamed.run();
}

// --- areas ---

bool VillageSystem::IsOpenArea(int area) {
  auto* record = villageRecord().VillageAreaDict.find(area);
  return record && record->areaState == Open;
}

// An area already at work gets no offer either, so it can't be paid twice. The action keeps `this`
// and a pointer to the table row, and both must outlive the offer.
Offer VillageSystem::OfferArea(int area) {
  auto* row = Tables::GetTable<VillageArea>().GetData(area);
  auto* record = villageRecord().VillageAreaDict.find(area);
  bool isNext = row && std::ranges::all_of(row->unlock_target, IsOpenArea);
  if (!record || record->areaState != Lock || !isNext) return {};
  return {{Config::CurrencyID::VillageCoin, row->buy_cost}, "", [this, row] {
            StartProgressTime(row->area_index, row->time);
            SendVillageCoinUseLog(row->buy_cost, UnlockArea, row->area_index);
          }};
}
// The present state isn't tested here: called for an open area, this would close it until the time
// is over. OfferArea lets only locked ones through.
void VillageSystem::StartProgressTime(int area, int seconds) {
  auto* record = villageRecord().VillageAreaDict.find(area);
  if (!record) return;
  record->progressEndTime = TimeSystem::GetCurTime().plusSeconds(seconds);
  record->areaState = Progress;
  refreshProgress();
  GameRoot::UserData().Save(false);
}

static int secondsLeft(VillageAreaInfoData& area) {
  auto* row = Tables::GetTable<VillageArea>().GetData(area.idx);
  return StoredTime::secondsLeft(StoredTime::untilReady(area.progressEndTime, row ? row->time : 0));
}

// The end times alone decide: the seconds are only shown.
void VillageSystem::refreshProgress() {
  for (auto& [index, area] : villageRecord().VillageAreaDict) {
    if (area.areaState == Progress)
      progRemainTimeDict.add(index) = secondsLeft(area);
    else
      progRemainTimeDict.remove(index);
  }
  IsProcessing = !progRemainTimeDict.empty();
}

void VillageSystem::RunProgressTime() {
  bool hasOpened = false;
  for (auto& [index, area] : villageRecord().VillageAreaDict) {
    if (area.areaState != Progress) continue;
    // With the boost a run comes every half second and also takes half a second off the end time,
    // so each real second counts as two: 60 seconds of work are over after 30.
    if (isTimeBoost) area.progressEndTime = area.progressEndTime.plusSeconds(-secondsToNextRun());
    if (secondsLeft(area) > 0) continue;
    area.areaState = Open;
    hasOpened = true;
  }
  // Comes after the loop, so areas that have just opened lose their countdown and IsProcessing can
  // fall to false in the same run.
  refreshProgress();
  if (!hasOpened) return;
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::VillageEnableHouseBuild);
  GameRoot::UserData().Save(false);
}

// Positive minutes bring the end nearer. The states stay as they are; the next RunProgressTime
// opens what has become due.
void VillageSystem::TimeTravel(int minutes) {
  for (auto& [index, area] : villageRecord().VillageAreaDict)
    if (area.progressEndTime) area.progressEndTime = area.progressEndTime.plusMinutes(-minutes);
  refreshProgress();
}

// --- decorations and statues ---

Offer VillageSystem::OfferObject(int object) {
  auto* row = Tables::GetTable<VillageObject>().GetData(object);
  if (!row || villageRecord().VillageObjList.contains(object)) return {};
  return {{Config::CurrencyID(row->currency_type), row->buy_cost}, "", [row] {
            AddObject(row->object_index);
            SendVillageCoinUseLog(row->buy_cost, BuyObject, row->object_index);
          }};
}
void VillageSystem::AddObject(int object) {
  // Tested again although OfferObject did so: a second entry would be counted twice by
  // objectValueTotal.
  if (villageRecord().VillageObjList.contains(object)) return;
  villageRecord().VillageObjList.add(object);
  GameRoot::UserData().Save(false);
}
// Table values are hundredths of a percent, so 250 adds 2.5; the cast before the division keeps
// the fraction. Objects without a row add nothing.
float VillageSystem::objectValueTotal() {
  float percent = 0;
  for (int object : villageRecord().VillageObjList)
    if (auto* row = Tables::GetTable<VillageObject>().GetData(object)) percent += float(row->value) / 100;
  return percent;
}

Offer VillageSystem::OfferStatue(int statue) {
  static constexpr int forGems = 1;
  auto* row = Tables::GetTable<VillageStatue>().GetData(statue);
  if (!row || villageRecord().GetStatue(statue)) return {};
  // Price type 1 is paid in Cash, any other in village coins.
  auto currency = row->price_type == forGems ? Config::CurrencyID::Cash : Config::CurrencyID::VillageCoin;
  return {{currency, row->price}, "", [statue] { AddStatue(statue, false); }};
}
void VillageSystem::AddStatue(int statue, bool isSeen) {
  if (villageRecord().GetStatue(statue)) return;
  villageRecord().StatueList.add(statue, isSeen);
  GameRoot::UserData().Save(false);
}

// --- tutorials ---

bool VillageSystem::IsReadyGradeTutorial() {
  constexpr int firstHouse = 1;
  int cost = houseGradeCost(firstHouse);
  // The cost is tested first, so the house, which is null if never built, is only read when a
  // grade is due.
  return cost > 0 && GetHouseData(firstHouse)->amount >= cost;
}

// More than a question: once the area is no longer locked, the call marks Tuto_20 as cleared and
// saves, which happens only while it isn't cleared yet.
bool VillageSystem::IsReadyAreaTutorial() {
  auto* area = villageRecord().VillageAreaDict.find(secondArea);
  auto* row = Tables::GetTable<VillageArea>().GetData(secondArea);
  if (!area || !row) return false;
  if (area->areaState == Lock) return villageRecord().VillageCoinProperty.get() >= row->buy_cost;
  auto& tutorials = GameRoot::TutorialSystem();
  if (!tutorials.IsClearTuto(TutorialSystem::Tuto_20)) {
    tutorials.TutoClear(TutorialSystem::Tuto_20);
    GameRoot::UserData().Save(false);
  }
  return false;
}

// The mark lies in the app's preferences, not in the village record. InitInvitePopup(true) stores
// 1 and ends the popup; false stores 0 and allows it again.
bool VillageSystem::IsFirstInvitePopup() {
  return GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_17) &&
         engine::App::current().preferences().number(strInvitePopupInit) == 0;
}
void VillageSystem::InitInvitePopup(bool isCheck) {
  engine::App::current().preferences().set(strInvitePopupInit, int(isCheck));
}
