// The missions of the season pass. They begin anew each day; most stars come from them.
#include "economy/Unlocks.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/RewardDay.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"

using Mission = LumberPassData::LumberMissionInfo;
using Values = Config::RecordKeys;

// These are indices of rows in the mission table. The other missions advance only when someone
// calls one of the CheckToLumberMission methods.
enum : int { comeToWork = 1, materialGained = 4, gemsSpent = 6 };  // these the pass follows itself

static void giveStars(int stars) {
  GameRoot::UserData().SetReward(Config::RewardType::Currency, Config::CurrencyID::LumberStar, stars, true);
}

// --- reports ---

static void tellOfClear(int mission) {
  QfAnalyticsProp::AllEvent("m_lumber_mission_clear", {{"stage", ProjectUtility::GetLogStageIdx()},
                                                       {"mission", mission},
                                                       {"pass", int(passRecord().IsPremiumProperty)},
                                                       {"idx", passRecord().LumberPassRankPreperty.get()}});
}

// A large count may clear it several times. The last clear ends it for the day.
static void clear(Mission& mission, const Quenfel::LumberPassMissionData& row) {
  // With clear_value 10 and clear_count 3, a progress of 25 clears twice and carries 5 over. A
  // progress of 45 clears three times; the mission is then done and the remaining 15 are dropped.
  while (mission.MissionValue() >= row.clear_value) {
    mission.clearCountProperty = mission.clearCountProperty + 1;
    bool isDone = mission.clearCountProperty >= row.clear_count;
    // A finished mission keeps exactly clear_value as its progress, so it still meets the loop's
    // condition. The return below is what ends the loop.
    mission.LumberMissionValueProperty =
        isDone ? BigInteger(row.clear_value) : mission.MissionValue() - row.clear_value;
    if (isDone) mission.IsLumberMissionClearProperty = true, tellOfClear(row.index);
    giveStars(row.reward_value);
    if (isDone) return;
  }
}

void LumberPassSystem::CheckToLumberMission(int missionIdx, const BigInteger& value) {
  auto* mission = passRecord().LumberMissionInfoDic.find(missionIdx);
  // A finished mission takes no more progress until CreateToMission replaces it.
  if (!mission || mission->IsMissionClear()) return;
  mission->LumberMissionValueProperty = mission->MissionValue() + value;
  // Without a row in the table the progress is still added, but nothing can be cleared.
  if (auto* row = Tables::GetTable<LumberPassMission>().GetData(missionIdx)) clear(*mission, *row);
}

void LumberPassSystem::CheckToLumberMissionToOrder() {
  // One order counts as 1 for each of these missions; an index without an entry is passed over.
  for (int mission : {5, 7, 10, 13, 16, 17, 18, 19}) CheckToLumberMission(mission, 1);
}

void LumberPassSystem::CheckToLumberMissionToCrate(int shopIndex, int boxes) {
  using Product = Config::ShopProductIdx;
  // Each kind of box has its own mission, and several boxes count at once. Other shop indices
  // match nothing.
  for (auto& [product, mission] :
       {std::pair{Product::FreeBox, 11}, {Product::PremiumBox, 12}, {Product::FishBox, 9}, {Product::WorkspaceBox, 14}})
    if (product == shopIndex) CheckToLumberMission(mission, boxes);
}

// --- each day ---

void LumberPassSystem::CreateToMission() {
  // The old entries go first, so that progress, clears and done marks all start from zero.
  passRecord().LumberMissionInfoDic.clear();
  for (auto& row : Tables::GetTable<LumberPassMission>().DataList())
    passRecord().LumberMissionInfoDic.add(row.index, row.index, 0, 0, false);
}

void LumberPassSystem::ResetTimerToMission() {
  RewardDay day("LatestPassDay");
  ResetTimeToMission = day.end;
  // Init and UpdateOneSecond both come through here, so the missions may only be replaced when the
  // day is new; otherwise just the time left is refreshed.
  bool isNew = day.isNew(passRecord().MissionResetRemindTime);
  if (isNew) {
    // The order matters: completeFreeMission, which SubscribeToMissionInfo calls, needs this -1
    // and the new mission entries.
    GameRoot::UserData().SetRecordValue(Values::DailyLumberPassFirstMission, -1);
    CreateToMission();
    SubscribeToMissionInfo();
  }
  MissionResetRemindTime = day.end.wholeSecondsSince(TimeSystem::GetCurTime());
  // The listeners run last and find the new missions and the new time left.
  if (isNew) OnNewRecords.run();
}

void LumberPassSystem::SubscribeToMissionInfo() {
  // Without this a second call would count each change twice.
  missionDisposables.clear();
  completeFreeMission();
  auto& user = GameRoot::UserData();
  // The lambda keeps the last amount in before. A rise from 100 to 130 counts 30; a fall to 90
  // counts nothing but moves the mark, so earning the 40 back counts again.
  user.mainData->Material.onChange(missionDisposables,
                                   [this, before = BigInteger(user.mainData->Material.get())](int now) mutable {
                                     if (now > before) CheckToLumberMission(materialGained, now - before);
                                     before = now;
                                   });
  user.Cash.onChange(missionDisposables, [this, before = BigInteger(user.Cash.get())](int now) mutable {
    // The other way round from material: going from 500 to 450 counts 50, and gems gained count
    // nothing.
    if (now < before) CheckToLumberMission(gemsSpent, before - now);
    before = now;
  });
}

void LumberPassSystem::completeFreeMission() {
  auto* mission = passRecord().LumberMissionInfoDic.find(comeToWork);
  auto* row = Tables::GetTable<LumberPassMission>().GetData(comeToWork);
  auto& user = GameRoot::UserData();
  // The record stays at 1 for the rest of the day, so subscribing again doesn't give the stars
  // twice.
  if (!mission || !row || user.GetRecordValue(Values::DailyLumberPassFirstMission) != -1) return;
  user.SetRecordValue(Values::DailyLumberPassFirstMission, 1);
  // The mission is marked as done directly, whatever its clear_value, and unlike clear this sends
  // no report.
  mission->LumberMissionValueProperty = 1;
  mission->clearCountProperty = 1;
  mission->IsLumberMissionClearProperty = true;
  giveStars(row->reward_value);
}
