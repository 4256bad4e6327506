// What developers may do to the village, and what `state` tells of it.
#include "badges/GameNotificationSystem.hpp"
#include "engine/driver/Commands.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <nlohmann/json.hpp>

// Pretends that the workshop has completed houses: "house 3 5" adds five of house 3. Both checks
// come before the first change, so a refused command leaves the record as it was.
static void finishHouses(int house, int count) {
  if (!Tables::GetTable<WorkshopOrder>().GetData(house))
    throw engine::CommandError("there is no house " + std::to_string(house));
  static constexpr int most = 1000;
  if (count > most) throw engine::CommandError("there are no more than " + std::to_string(most) + " of them");
  auto& workshop = workshopRecord();
  // A finished house alone isn't enough for CanBuildHouse, which also wants the blueprint
  // unlocked. It is entered once, however often the command is given.
  if (std::ranges::count(workshop.UnLockOrderList, house) == 0) workshop.UnLockOrderList.push_back(house);
  for (int i = 0; i < count; ++i) {
    // Both places are told, as each counts at a different time. For a house that isn't built yet
    // AddHouse does nothing, and BuildHouse later takes its spare count from the workshop; for a
    // built one AddHouse raises the spare count directly.
    workshop.OrderCompleteList.push_back(house);
    villageRecord().AddHouse(house);
  }
  // The build badge isn't looked at every second, so it has to be told.
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::VillageEnableHouseBuild);
}
static void openArea(int index) {
  // The area must already have an entry in the record; the command doesn't create one.
  if (!villageRecord().VillageAreaDict.contains(index))
    throw engine::CommandError("there is no area " + std::to_string(index));
  // The area takes the system's own way through its progress, in this order, instead of having its
  // state written here.
  GameRoot::VillageSystem().StartProgressTime(index, 0);
  GameRoot::VillageSystem().RunProgressTime();
}

static engine::Command village{"village", "enter; leave; name TEXT; house KIND COUNT; area N",
                               [](const engine::Words& words) {
                                 // The first word chooses the action and the numbers follow it.
                                 // The last branch doesn't test its word: whatever isn't one of
                                 // the four before it is read as an area command.
                                 const std::string& what = words.text(0);
                                 if (what == "enter" || what == "leave")
                                   GameRoot::ChangeVillageScene(what == "enter");
                                 else if (what == "name")
                                   VillageSystem::SetVillageName(words.text(1));
                                 else if (what == "house")
                                   finishHouses(words.whole(1), words.whole(2));
                                 else
                                   openArea(words.whole(1));
                               }};

using Json = nlohmann::ordered_json;

static Json areas() {
  Json all = Json::object();
  // Remaining seconds are kept by the system, not in the record, so they are joined to the areas
  // here by index.
  auto& seconds = GameRoot::VillageSystem().progRemainTimeDict;
  for (auto& [index, area] : villageRecord().VillageAreaDict) {
    // The reference points at the entry just stored, which lets the seconds be added to it
    // afterwards. An area without a remaining time has no such field.
    auto& told =
        all[std::to_string(index)] = {{"state", engine::nameOf(VillageSystem::AreaState(area.areaState.get()))}};
    if (auto* left = seconds.find(index)) told["seconds"] = left->get();
  }
  return all;
}
static Json houses() {
  Json all = Json::object();
  // "spare" is the number of finished houses left over, and "full" uses the same limit of 1 as
  // CollectHouse. Coins are told as text because a BigInteger may not fit a JSON number.
  for (auto& [index, house] : villageRecord().VillageHouseDict)
    all[std::to_string(index)] = {{"level", house.level.get()},
                                  {"grade", house.grade.get()},
                                  {"spare", house.amount.get()},
                                  {"coins", house.reward.text()},
                                  {"full", VillageSystem::houseGauge(index) >= 1},
                                  {"auto", VillageSystem::IsAutoHouse(index)}};
  return all;
}
static Json pedestals() {
  Json all = Json::object();
  for (auto& [area, pedestal] : villageRecord().VillageStatueDict)
    all[std::to_string(area)] = pedestal.statueindex.get();
  return all;
}

static engine::StateReport report{"village", [](auto& into) {
                                    // The record belongs to the loaded user data, so nothing is
                                    // read or reported until the game runs.
                                    if (!GameRoot::isRunning()) return;
                                    into = {{"coins", villageRecord().VillageCoinProperty.get().text()},
                                            {"name", villageRecord().villageName.value_or("")},
                                            {"areas", areas()},
                                            {"houses", houses()},
                                            {"decorations", villageRecord().VillageObjList.items()},
                                            {"statues", pedestals()}};
                                  }};
