/*
 * Keeps the rules for cards, level prices and automatic work of managers. Create() has to run
 * first: it moves stray event cards home, reads the constants and registers the function through
 * which card rewards arrive. Prices and automatic levels are looked up in the tables on each call
 * and compared with the player's records. The end times of legendary skills are kept in the main
 * data; UpdateOneSecond() turns them into the seconds that LegendManagerCool shows.
 */
#include "managers/ManagerCardSystem.hpp"

#include "economy/ManagerAbilities.hpp"
#include "framework/Define.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "shop/BuffSystem.hpp"

#include <algorithm>

static const Quenfel::ManagerCardData* cardRow(int idx) {
  return Tables::GetTable<Quenfel::ManagerCard>().GetData(idx);
}

static int ownedLevel(int idx) {
  auto* card = ManagerCardSystem::FindManagerCardData(idx);
  return card ? card->Level() : 0;
}

// Earlier versions kept all cards that were won in the event with the event's own, which the next event clears.
static void bringCardsHome() {
  auto& user = GameRoot::UserData();
  auto& strays = user.eventData->ManagerCardData;
  // Runs from the back, because removeAt(i) moves up only entries that were already looked at. An
  // empty list ends the loop at once.
  for (size_t i = strays.size(); i-- > 0;) {
    auto& stray = strays[i];
    auto& home = ManagerCards::keeperOf(stray.ManagerIdx);
    // A card that belongs to the event stays where it is.
    if (&home == user.eventData.get()) continue;
    // Two records of one manager become one: 3 cards at level 2 and 5 cards at level 4 give 8
    // cards at level 4, open if either was open.
    if (auto* card = home.managerCard(stray.ManagerIdx)) {
      card->CardCountProperty = card->CardCount() + stray.CardCount();
      card->LevelProperty = std::max(card->Level(), stray.Level());
      card->IsOpenProperty = card->IsOpen() || stray.IsOpen();
    } else {
      home.ManagerCardData.add(stray.ManagerIdx, stray.CardCount(), stray.Level(), stray.IsOpen());
    }
    strays.removeAt(i);
  }
}

void ManagerCardSystem::Create() {
  bringCardsHome();
  seasonal_storage_manager_auto = DefineExtention::whole("seasonal_storage_manager_auto");
  seasonal_drive_auto = DefineExtention::whole("seasonal_drive_auto");
  workshop_manager_purchase_dia = DefineExtention::whole("workshop_manager_purchase_dia");
  rare_production_manager_purchase_dia = DefineExtention::whole("rare_production_manager_purchase_dia");
  epic_sales_manager_purchase_dia = DefineExtention::whole("epic_sales_manager_purchase_dia");
  epic_village_estate_manager_purchase_dia = DefineExtention::whole("epic_village_estate_manager_purchase_dia");
  epic_village_manage_manager_purchase_dia = DefineExtention::whole("epic_village_manage_manager_purchase_dia");
  manager_purchase_biz_dia = DefineExtention::plain("manager_purchase_biz_dia");
  auto* managers = Tables::GetTable<ContentsOpen>().GetData(Config::ContentsOpenType::ManagerCard);
  ManagerOpenStage = managers ? managers->open_stage : 0;

  // Rewards of both types end up as cards of a manager. The function keeps `this`, so this object
  // has to live as long as the player's data may call it.
  for (auto type : {Config::RewardType::Manager, Config::RewardType::Card})
    GameRoot::UserData().grantThrough(
        type, [this](int idx, int count, GameType mode) { AddManagerCardDataMode(idx, count, mode); });
}

// --- cards ---

void ManagerCardSystem::AddManagerCardData(int idx, int count) { AddManagerCardDataMode(idx, count, GameType::None); }

// The count may be negative: payNextStep() takes the cards for a level away through here, and such
// a count adds nothing to the quest.
void ManagerCardSystem::AddManagerCardDataMode(int idx, int count, GameType mode) {
  // The index is changed to that of the wanted sawmill before the keeper is looked up, so that the
  // card lands with the right records.
  idx = GetGameTypeChangeManagerIdx(idx, mode);
  auto& sawmill = keeperOf(idx);
  // Cards that are paid away for a level were gained before.
  if (auto* row = cardRow(idx); row && count > 0)
    GameRoot::MissionSystem().AddActiveQuestTypeValue(MissionSystem::ManagerCardsGained, count, row->grade);
  if (auto* card = sawmill.managerCard(idx))
    card->CardCountProperty = card->CardCount() + count;
  else
    sawmill.ManagerCardData.add(idx, count, 0, false);
}

// --- levels ---

namespace {
struct LevelPrice {
  int cards = 0, bizPoints = 0;
};
}  // namespace

// The row is that of the level the manager has now, not of the one he will reach. A missing row or
// an unlisted category gives zeros, which look just like a free step.
static LevelPrice priceOf(int manager, int level) {
  auto* card = cardRow(manager);
  auto* step = Tables::GetTable<ManagerUpgrade>().GetData(level);
  if (!card || !step) return {};
  switch (card->category) {
    case Config::ManagerCategory::Production:
      return {step->production_need_card, step->production_need_biz};
    case Config::ManagerCategory::Sale:
      return {step->sales_need_card, step->sales_need_biz};
    case Config::ManagerCategory::Super:
      return {step->super_need_card, step->super_need_biz};
    case Config::ManagerCategory::Workspace:
      return {step->workshop_need_card, step->workshop_need_biz};
    case Config::ManagerCategory::Village:
      return {step->village_need_card, step->village_need_biz};
    default:
      return {};
  }
}
int ManagerCardSystem::ManagerNeedCard(int manageridx, int level) const { return priceOf(manageridx, level).cards; }
int ManagerCardSystem::ManagerNeedCost(int manageridx, int level) const { return priceOf(manageridx, level).bizPoints; }

// A manager without a card is not at his top level.
bool ManagerCardSystem::IsManagerMaxLevel(int manageridx) const {
  auto* card = FindManagerCardData(manageridx);
  auto* row = cardRow(manageridx);
  return card && row && card->Level() >= row->max_level;
}

// --- working by itself ---

static int seasonalAutoLevel(const ManagerCardSystem& managers, int manageridx) {
  // In the event the stage does not matter: the storage manager has a level of his own, and
  // everyone else shares the other one.
  bool isStorage = manageridx == ManagerCardSystem::GetGameTypeChangeManagerIdx(ManagerCardSystem::ContractManagerIdx);
  return isStorage ? managers.seasonal_storage_manager_auto : managers.seasonal_drive_auto;
}

static int autoLevelIn(int stage, int manageridx) {
  auto* row = Tables::GetTable<ManagerAuto>().GetData({manageridx, stage});
  return row ? row->need_level : 0;
}

int ManagerCardSystem::StageManagerAutoLevel(int manageridx) const {
  if (GameRoot::isEvent()) return seasonalAutoLevel(*this, manageridx);
  return autoLevelIn(currentStage().StageIdx, manageridx);
}
int ManagerCardSystem::NextStageAutoLevel(int manageridx) const {
  // The event has no next stage to look at. In the main sawmill, a needed level of 5 is returned
  // to a player whose manager is at 3, but 0 once he is at 5.
  int needed = GameRoot::isEvent() ? 0 : autoLevelIn(currentStage().StageIdx + 1, manageridx);
  return needed > ownedLevel(manageridx) ? needed : 0;
}

bool ManagerCardSystem::IsManagerStageAutoCheck(int manageridx) const {
  int level = ownedLevel(manageridx);
  if (GameRoot::isEvent()) return level >= seasonalAutoLevel(*this, manageridx);
  // Reads the row itself, because autoLevelIn() gives 0 for a missing row and any level would then
  // pass. Here no row means that he does not work by himself.
  auto* row = Tables::GetTable<ManagerAuto>().GetData({manageridx, currentStage().StageIdx});
  return row && level >= row->need_level;
}

bool ManagerCardSystem::CheckManagerAuto(int managerIdx, int addValue) const {
  auto* card = FindManagerCardData(managerIdx);
  if (!card) return false;
  int needed = 0;
  // Adds up each step below the automatic level. From level 2 to 5 these are the prices at 2, 3
  // and 4; if they are 4, 8 and 12 cards, 24 are needed, and 20 owned with 4 more will do. Biz
  // points are not counted.
  for (int level = card->Level(); level < StageManagerAutoLevel(managerIdx); ++level)
    needed += ManagerNeedCard(managerIdx, level);
  return needed == 0 || card->CardCount() + addValue >= needed;
}

int ManagerCardSystem::ManagerLvCondition(int facilityidx, int machinespeedlevel) const {
  int stage = GameRoot::isEvent() ? 10001 : currentStage().StageIdx;
  auto* row = Tables::GetTable<MachineManagerStage>().GetData({stage, facilityidx});
  if (!row) return 0;
  // The limit itself still belongs to the first part: with evolve_level_1 at 10, level 10 asks for
  // need_level_1 and level 11 for need_level_2.
  return machinespeedlevel <= row->evolve_level_1 ? row->need_level_1 : row->need_level_2;
}

float ManagerCardSystem::GetManagerBuffValue(int type, int target, float initvalue) const {
  auto& buffs = GameRoot::BuffSystem();
  // Several matching buffs add up on top of initvalue, which comes back unchanged if none matches.
  for (auto& buff : buffs.BuffList)
    if (buff.Type == type && buff.TargetType == target) initvalue += buffs.GetValueIdx(buff.Type, buff.BuffIdx);
  return initvalue;
}

// --- legendary skills ---

void ManagerCardSystem::SetLegendCoolTime(int managerIdx) {
  auto skill = ProjectUtility::GetLegendManagerAbilityValue(managerIdx);
  if (!skill) return;
  auto& ends = GameRoot::UserData().mainData->LegendManagerCoolTimeDict;
  // stat_1 is in hours, so 4 gives 240 minutes.
  ends.add(managerIdx) = TimeSystem::GetCurTime().plusMinutes(skill->stat_1 * 60);
  // Fills LegendManagerCool right away; otherwise secondsLeft() would call the skill ready until
  // the next tick.
  UpdateOneSecond();
}

void ManagerCardSystem::UpdateOneSecond() {
  auto& ends = GameRoot::UserData().mainData->LegendManagerCoolTimeDict;
  // Managers whose wait is over are only noted here and removed after the loop, since the map must
  // not change while it is walked through.
  std::vector<int> over;
  for (auto& [manager, end] : ends) {
    auto* longest = Tables::GetTable<LegendManagerStat>().GetData({manager, 1});
    // The full wait goes along in seconds, so 4 hours are 14400; without a row it is 0.
    int left = int(StoredTime::untilReady(end, longest ? longest->stat_1 * 3600 : 0));
    // Written before the end time is dropped, so the last value stays in LegendManagerCool and
    // shows the skill as ready.
    LegendManagerCool.add(manager) = left;
    if (left <= 0) over.push_back(manager);
  }
  for (int manager : over) ends.remove(manager);
}
