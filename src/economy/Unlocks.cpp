/*
 * Answers questions from the player's records and the tables. What is open follows from the stage
 * and its upgrades, while the counts walk the lists that the player holds. Where a table has no
 * row for the question, the answer is false or 0, or the entry is left out. Several answers depend
 * on the mode being played, so the event and the main sawmill can differ.
 */
#include "economy/Unlocks.hpp"

#include "events/EventData.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

bool ProjectUtility::ContentsOpenCheck(Config::ContentsOpenType content, bool checkMain) {
  auto& user = GameRoot::UserData();
  const IUserDataMode& mode = checkMain ? *user.mainData : *user.CurMode;
  auto* row = Tables::GetTable<ContentsOpen>().GetData(content);
  if (!row) return false;
  bool asksStage = row->open_stage != -1;
  // A different stage settles it alone; the upgrade matters only on open_stage itself. With
  // open_stage 3 and open_upgrade_order 12, stage 2 is closed, stage 4 is open, and stage 3 is
  // open once UpdatedData holds 12.
  if (asksStage && mode.StageData.StageIdx != row->open_stage) return mode.StageData.StageIdx > row->open_stage;
  // With -1 in both columns the content never opens; with only a stage given, reaching it is
  // enough.
  return row->open_upgrade_order == -1 ? asksStage : mode.UpdatedData.contains(row->open_upgrade_order);
}

bool ProjectUtility::ShopContentsOpenConvert(int box) {
  using Type = Config::ContentsOpenType;
  static const std::map<int, Type> contents{
      {1, Type::NormalCardBox}, {2, Type::SpecialCardBox}, {16, Type::DutyCardBox}, {101, Type::AdsCardBox}};
  auto content = contents.find(box);
  return content != contents.end() && ContentsOpenCheck(content->second);
}

// The first row that lists the facility decides, even if a later one names it again. A facility in
// no row stays locked at every stage.
static bool isUnlocked(int facility, int stage) {
  for (auto& row : Tables::GetTable<Quenfel::StageData>().DataList())
    if (std::find(row.unlock_machine.begin(), row.unlock_machine.end(), facility) != row.unlock_machine.end())
      return stage >= row.stage;
  return false;
}
bool ProjectUtility::IsUnlockCutting(int stage) { return isUnlocked(Config::FacilityType::Cutting_1, stage); }
bool ProjectUtility::IsUnlockSanding(int stage) { return isUnlocked(Config::FacilityType::Sanding_1, stage); }
bool ProjectUtility::IsUnlockFacility(int facility) { return isUnlocked(facility, currentStage().StageIdx); }

BigInteger ProjectUtility::GetTruckCost(int number) {
  auto* trucks = Tables::GetTable<VehiclePurchase>().GetData(1);
  // Numbers run from 1 to 4 but the array from 0, so anything else would read outside it.
  if (!trucks || number < 1 || number > 4) return 0;
  const BigInteger* costs[] = {&trucks->need_cost, &trucks->need_cost2, &trucks->need_cost3, &trucks->need_cost4};
  return *costs[number - 1];
}

int ProjectUtility::GetTreeCapacity(int grade) { return TreeInfoData::units(grade); }

// Houses keep the table's order within a grade, and a grade without open blueprints has no key.
std::map<int, std::vector<int>> ProjectUtility::GetEnableOrderGradeDict() {
  std::map<int, std::vector<int>> byGrade;
  auto& open = workshopRecord().UnLockOrderList;
  for (auto& house : Tables::GetTable<WorkshopOrder>().DataList())
    if (std::find(open.begin(), open.end(), house.index) != open.end()) byGrade[house.grade].push_back(house.index);
  return byGrade;
}

int ProjectUtility::GetHasWorkerSkinStat(Config::SkinStatType stat, int facility) {
  int percent = 0;
  for (int skin : GameRoot::UserData().HasSkinIdxs) {
    auto* row = Tables::GetTable<VillageCloth>().GetData(skin);
    if (row && row->stat_type == stat && row->machine_index == facility) percent += row->stat_value;
  }
  return percent;
}

int ProjectUtility::GetLogStageIdx() {
  bool isEvent = GameRoot::isEvent();
  return isEvent ? currentStage().StageIdx : mainStage().StageIdx;
}

int ProjectUtility::GetRunStage() {
  if (GameRoot::CurGameType == GameType::None) return -1;
  bool isEvent = GameRoot::isEvent();
  return isEvent ? eventRecord().EventIdx : currentStage().StageIdx;
}

int ProjectUtility::GetItemTotalCount() {
  int count = 0;
  for (auto& item : GameRoot::UserData().items()) count += item.ItemCount();
  return count;
}

int ProjectUtility::PercentCalculation(int partvalue, float totalvalue) {
  // The fraction is cut off: 3 of 8 is 37.5 and returns 37. A total of zero is caught before the
  // division.
  return totalvalue == 0 ? 0 : int(float(partvalue) / totalvalue * 100);
}

int ProjectUtility::GetSeasonalSection() {
  bool isEvent = GameRoot::isEvent();
  return isEvent ? eventRecord().MileStoneOrderProperty.get() : -1;
}
