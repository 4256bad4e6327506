/*
 * Creates the progress records of the missions, feeds them and moves missions through the slots.
 * Create and EventCreate hand each unfinished mission to followMission, while the Add calls write
 * what is reported to the records directly. Claiming a mission ends in ClearMission, whose flag
 * makes nextMission pass over it when a slot is refilled. Reports and goals are looked up in the
 * main table by index or, during an event, in the seasonal one by theme and index.
 */
#include "orders/MissionSystem.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionProgress.hpp"

#include <algorithm>

namespace {

IUserDataMode& sawmill() { return *GameRoot::UserData().CurMode; }

const auto& mainMissions() { return Tables::GetTable<Mission>(); }
const auto& seasonalMissions() { return Tables::GetTable<SeasonalMission>(); }
int theme() { return GameRoot::EventSystem().CurOpenedEventTheme(); }

MissionData& startMission(IUserDataMode& mode, int index) { return mode.MissionDataDic.add(index, index, 0, false); }

// The first mission that is neither done nor in a slot; null: none is left.
MissionData* nextMission(IUserDataMode& mode, int except = 0) {
  for (auto& [index, mission] : mode.MissionDataDic) {
    // The slots are read from the mode itself, so a caller that refills them one by one is not
    // given the same mission twice.
    bool inSlot = std::ranges::find(mode.MissionOrderArray, index) != mode.MissionOrderArray.end();
    if (index != except && !inSlot && !mission.IsMissionClear()) return &mission;
  }
  return nullptr;
}

// A main mission without an object takes only what is reported without one, an event's mission takes everything.
bool takes(const Quenfel::MissionData* row, int type, int object) {
  return row && row->mission_type == type && (object == -1 || object == row->mission_object_idx);
}
// A report for object 3 that meets a row with -1 is refused for a main mission and taken here. A
// report for -1 that meets a row with 3 is taken for a main mission and refused here.
bool takes(const Quenfel::SeasonalMissionData* row, int type, int object) {
  return row && row->mission_type == type && (row->mission_object_idx == -1 || object == row->mission_object_idx);
}

void addProgress(MissionData* mission, int value) {
  if (mission) mission->MissionValueProperty = mission->MissionValue() + value;
}

}  // namespace

// --- starting ---

void MissionSystem::Create() {
  if (GameRoot::isEvent()) return;
  // The old watchers go first, or a gain would be counted by both the old and the new ones.
  disposables.clear();
  auto& mode = sawmill();
  for (auto& row : mainMissions().DataList()) {
    auto& mission = startMission(mode, row.index);  // those that the player has keep their progress
    if (mission.IsMissionClear()) continue;
    followMission(mission, {row.mission_type, row.mission_object_idx, row.value, false}, mode, disposables);
  }
}

void MissionSystem::EventCreate() {
  if (!GameRoot::isEvent()) return;
  evtdisposables.clear();
  auto& mode = sawmill();
  for (auto& row : seasonalMissions().DataList()) {
    if (row.theme_index != theme()) continue;
    auto& mission = startMission(mode, row.index);
    if (mission.IsMissionClear()) continue;
    followMission(mission, {row.mission_type, row.mission_object_idx, row.value, true}, mode, evtdisposables);
  }
}

void MissionSystem::StartMissionOrder() {
  if (GameRoot::isEvent()) return;
  auto& mode = sawmill();
  // The records go, and with them what the watchers referred to. Progress that is watched moves
  // again only after Create.
  mode.MissionDataDic.clear();
  mode.MissionOrderArray = {1, 2, 3};
  for (auto& row : mainMissions().DataList()) startMission(mode, row.index);
}

void MissionSystem::EventStartMissionOrder(int themeidx) {
  auto& mode = *GameRoot::UserData().eventData;
  mode.MissionDataDic.clear();
  mode.MissionOrderArray = {-1, -1, -1};
  size_t started = 0;
  for (auto& row : seasonalMissions().DataList()) {
    if (row.theme_index != themeidx) continue;
    startMission(mode, row.index);
    if (started < mode.MissionOrderArray.size()) mode.MissionOrderArray[started++] = row.index;
  }
}

void MissionSystem::StageClearMissionInit() {
  for (auto& [index, mission] : sawmill().MissionDataDic) {
    // Reaching the goal protects only a mission in a slot. Outside the slots 5 of 5 falls to 0
    // too, unless its type adds up.
    bool isReached = IsActiveMission(index) && mission.IsPossibleClear();
    if (mission.IsMissionClear() || isReached) continue;
    auto* row = mainMissions().GetData(index);
    auto* type = row ? Tables::GetTable<::MissionType>().GetData(row->mission_type) : nullptr;
    bool keeps = type && type->cumulative == 1 && type->type != FacilityLevel;
    if (!keeps) mission.MissionValueProperty = 0;
  }
}

// --- reports of the game ---

void MissionSystem::AddActiveQuestTypeValue(int missiontype, int value, int missionobjectidx) {
  // In the main sawmill a negative value takes progress back.
  if (GameRoot::isEvent() && value < 0) return;
  // Walks a copy, so the loop stays whole should a change of progress alter the slots.
  for (int slot : std::array(sawmill().MissionOrderArray)) {
    bool counts = GameRoot::isEvent()
                      ? takes(seasonalMissions().GetData({theme(), slot}), missiontype, missionobjectidx)
                      : takes(mainMissions().GetData(slot), missiontype, missionobjectidx);
    if (counts) addProgress(FindMission(slot), value);
  }
}

void MissionSystem::AddActiveQuestTypeValueToTree(int storageIdx, int grade) {
  using Storage = Config::TreeStorageType;
  // The ranges rest on the order of the TreeStorageType values: one inserted between the first and
  // last name of a range would count too.
  bool counts = (storageIdx >= Storage::Forest_1 && storageIdx <= Storage::Forest_5) ||
                storageIdx == Storage::PeelingMachine_1_Complete || storageIdx == Storage::PeelingMachine_2_Complete ||
                (storageIdx >= Storage::WoodCanting_1_Complete && storageIdx <= Storage::WoodSanding_3);
  if (counts) AddActiveQuestTypeValue(PiecesStored, 1, grade);
}

void MissionSystem::AddPassiveQuestTypeValue(int missionIdx, int value, int missionobjectidx) {
  auto isFor = [&](const auto* row) { return row && row->mission_object_idx == missionobjectidx; };
  // With -1 the row is not looked at. Neither the type nor the slots are tested, so the caller
  // must name the right mission.
  bool counts =
      missionobjectidx == -1 || (GameRoot::isEvent() ? isFor(seasonalMissions().GetData({theme(), missionIdx}))
                                                     : isFor(mainMissions().GetData(missionIdx)));
  if (counts) addProgress(FindMission(missionIdx), value);
}

void MissionSystem::AddPassiveQuestTypeValueToForest(int value, int missionobjectidx) {
  // Only forests 2 and 3 have a mission here, 39 and 67. The call still compares the forest with
  // the object in the mission's row.
  if (missionobjectidx == 2) AddPassiveQuestTypeValue(39, value, missionobjectidx);
  if (missionobjectidx == 3) AddPassiveQuestTypeValue(67, value, missionobjectidx);
}

void MissionSystem::AddPassiveQuestTypeValueToCrate(int value) {
  if (GameRoot::isEvent()) {
    for (auto& row : seasonalMissions().DataList())
      if (row.theme_index == theme() && row.mission_type == BoxesOpened) AddPassiveQuestTypeValue(row.index, value, -1);
  } else {
    for (auto& row : mainMissions().DataList())
      if (row.mission_type == BoxesOpened) AddPassiveQuestTypeValue(row.index, value, -1);
  }
}

// --- slots ---

int MissionSystem::NextMissionIndex(int clearmissionidx) {
  auto& mode = sawmill();
  auto slots = mode.MissionOrderArray;
  auto slot = std::find(slots.rbegin(), slots.rend(), clearmissionidx);
  // For a mission outside the slots nothing changes, and it is not marked as claimed.
  if (slot == slots.rend()) return 0;

  auto* next = nextMission(mode, clearmissionidx);
  *slot = next ? next->Index : 0;
  // Read before sorting, which moves the numbers under slot. Claiming 1 of 1, 2, 3 with 4 next
  // gives 2, 3, 4 and returns 4; with none left it gives 0, 2, 3 and returns 0.
  int taken = *slot;
  std::ranges::sort(slots);
  mode.MissionOrderArray = slots;
  GameRoot::GameNotification().ClearMissionNoti();
  ClearMission(clearmissionidx);
  return taken;
}

int MissionSystem::FirstClearMissionOrder() const {
  auto& slots = sawmill().MissionOrderArray;
  // Sorting puts an empty slot's 0 in front, so looking at the first slot alone would miss the
  // missions behind it.
  auto first = std::ranges::find_if(slots, [](int mission) { return mission > 0; });
  return first == slots.end() ? slots[0] : *first;
}

bool MissionSystem::IsActiveMission(int order) const {
  auto& slots = sawmill().MissionOrderArray;
  return std::ranges::find(slots, order) != slots.end();
}

MissionData* MissionSystem::FindMission(int index) const { return sawmill().MissionDataDic.find(index); }

bool MissionSystem::IsGoalReached(int index) const {
  auto* progress = FindMission(index);
  // IsPossibleClear knows only the main table, so an event's mission is compared with its seasonal
  // row below.
  if (!progress || !GameRoot::isEvent()) return progress && progress->IsPossibleClear();
  auto* mission = seasonalMissions().GetData({theme(), index});
  return mission && progress->MissionValue() >= mission->value;
}

bool MissionSystem::IsWorkspaceMissionClear() const {
  for (auto& row : mainMissions().DataList())
    if (row.mission_type == ConstructionDone && row.mission_object_idx == 1) {
      auto* mission = FindMission(row.index);
      return mission && mission->IsMissionClear();
    }
  return false;
}

int MissionSystem::MissionManagerLevelCheck(int missionidx) const {
  auto* row = mainMissions().GetData(missionidx);
  return row ? managersAtLevel(sawmill(), row->mission_object_idx) : 0;
}

// --- slots of the event ---

void MissionSystem::ClearMission(int missionidx) {
  // Sets the flag only; in the event the mission keeps its slot until SeasonalClearNextMission.
  if (auto* mission = FindMission(missionidx)) mission->IsMissionClearProperty = true;
}

bool MissionSystem::SeasonalIsMiniGameOn() const {
  if (!GameRoot::isEvent()) return false;
  auto& slots = sawmill().MissionOrderArray;
  // Without this test three empty slots could pass the next one. So 7, -1, -1 turns the mini-game
  // on once 7 is claimed, and -1, -1, -1 does not.
  if (std::ranges::all_of(slots, [](int mission) { return mission == -1; })) return false;
  return std::ranges::all_of(slots, [](int index) {
    auto* mission = GameRoot::UserData().eventData->MissionDataDic.find(index);
    return !mission || mission->IsMissionClear();
  });
}

void MissionSystem::SeasonalClearNextMission() {
  auto& mode = sawmill();
  for (int& slot : mode.MissionOrderArray) {
    // With only mission 9 left, the first slot takes 9 and the others -1.
    auto* next = nextMission(mode);
    slot = next ? next->Index : -1;
  }
}
