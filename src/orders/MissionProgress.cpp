/*
 * Turns a mission's goal into subscriptions that write its progress. followMission picks a watcher
 * by goal type: levels, managers and cats are shown as they stand now, through show, while money
 * and materials add up their rises in countRises. The watchers keep the mission as a Ref and test
 * it before writing, because they can outlive the record. Some also refer to the caller's set and
 * sawmill, so both must last as long as the subscriptions.
 */
#include "orders/MissionProgress.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "orders/MissionSystem.hpp"
#include "village/WorkSpaceData.hpp"

namespace {

using engine::Subscriptions;
using Mission = engine::Ref<MissionData>;  // a new theme of the event drops the records of the old one

// What was reached stays so, although the machines and cats of the next sawmill are fewer.
void show(const Mission& mission, const MissionGoal& goal, int now) {
  // With a goal of 10, a stored 12 stays when now is 4, but becomes 11 when now is 11. A stored 7
  // still falls to 4, since the goal was not reached yet.
  if (mission && (now >= goal.value || mission->MissionValue() < goal.value)) mission->MissionValueProperty = now;
}

// Now, or when it is built.
void withFacility(IUserDataMode& sawmill, int index, Subscriptions& set, std::function<void(FacilityData&)> use) {
  auto& facilities = sawmill.StageData.FacilityDataDic;
  if (auto* facility = facilities.find(index)) return use(*facility);
  facilities.onAdd(set, [index, use](int added, FacilityData& facility) {
    if (added == index) use(facility);
  });
}

// The progress is whatever `measure` makes of each level of the facility.
template <class Measure>
void followLevel(Mission mission, const MissionGoal& goal, IUserDataMode& sawmill, Subscriptions& set,
                 engine::Property<int> FacilityData::*level, Measure measure) {
  // The callback may run long after this call has returned, so mission, goal and measure are
  // copied. The set is held by reference, as the level's subscription is added to it when the
  // facility appears.
  withFacility(sawmill, goal.object, set, [=, &set](FacilityData& facility) {
    (facility.*level).subscribe(set, [=](int now) { show(mission, goal, measure(now)); });
  });
}

void followGrade(Mission mission, const MissionGoal& goal, IUserDataMode& sawmill, Subscriptions& set) {
  followLevel(mission, goal, sawmill, set, &FacilityData::SpeedLevel, [goal](int speedLevel) {
    int grade = MachineInfoExtention::FindGrade(goal.object, speedLevel);
    // For a goal of 3, grade 2 shows 3 in an event's mission. In a main mission it shows 0 and
    // grade 3 shows the full 3, with nothing in between.
    if (goal.isSeasonal) return grade + 1;
    return grade >= goal.value ? goal.value.toInt() : 0;
  });
}

// Counts every rise while the mission is in a slot. What is spent in between does not matter.
template <class T>
void countRises(Mission mission, engine::Property<T>& stock, Subscriptions& set) {
  // Starts from the present stock, so that what the player already owns is not counted as gained.
  stock.onChange(set, [mission, last = BigInteger(stock.get())](const T& now) mutable {
    BigInteger gained = BigInteger(now) - last;
    // Moves on even if nothing is counted. From 100 down to 40 and up to 70 gives 30, and a rise
    // outside the slots is not made up for later.
    last = now;
    if (mission && gained > 0 && GameRoot::MissionSystem().IsActiveMission(mission->Index))
      mission->MissionValueProperty = mission->MissionValue() + gained;
  });
}

void countManagers(Mission mission, const MissionGoal& goal, IUserDataMode& sawmill, Subscriptions& set) {
  auto count = [=, &sawmill] { show(mission, goal, managersAtLevel(sawmill, goal.object)); };
  auto follow = [=, &set](ManagerCardData& card) { card.LevelProperty.onChange(set, [count](int) { count(); }); };
  for (auto& card : sawmill.ManagerCardData) follow(card);
  sawmill.ManagerCardData.onAdd(set, [=](ManagerCardData& card) {
    // A new card may rise later and may count already, so it is both watched and counted.
    follow(card);
    count();
  });
  count();
}

void countCats(Mission mission, const MissionGoal& goal, IUserDataMode& sawmill, Subscriptions& set) {
  auto& cats = sawmill.StageData.StageUnitData;
  // The reported number is ignored: 3 workers and 2 planters show 5, whichever of them changed.
  auto count = [=, &cats](int) { show(mission, goal, cats.Worker.count + cats.Planter.count); };
  cats.Worker.count.subscribe(set, count);
  cats.Planter.count.subscribe(set, count);
}

}  // namespace

int managersAtLevel(const IUserDataMode& sawmill, int level) {
  int count = 0;
  // A card that is not open adds 0, whatever its level.
  for (auto& card : sawmill.ManagerCardData) count += card.IsOpen() && card.Level() >= level;
  return count;
}

void followMission(MissionData& record, const MissionGoal& goal, IUserDataMode& sawmill, Subscriptions& set) {
  Mission mission = &record;
  auto& workshop = workshopRecord();
  auto itself = [](int level) { return level; };

  switch (goal.type) {
    case MissionSystem::FacilityLevel:
      return followLevel(mission, goal, sawmill, set, &FacilityData::Level, itself);
    case MissionSystem::FacilitySpeed:
      return followLevel(mission, goal, sawmill, set, &FacilityData::SpeedLevel, itself);
    case MissionSystem::FacilityGrade:
      return followGrade(mission, goal, sawmill, set);
    case MissionSystem::FacilityBuilt:
      return withFacility(sawmill, goal.object, set, [mission](FacilityData&) {
        if (mission) mission->MissionValueProperty = 1;
      });
    case MissionSystem::MaterialsGained:
      if (goal.object == Config::CurrencyID::Nail) countRises(mission, workshop.NailProperty, set);
      if (goal.object == Config::CurrencyID::Paint) countRises(mission, workshop.PaintProperty, set);
      return;
    case MissionSystem::MoneyEarned:
      return countRises(mission, sawmill.Money, set);
    case MissionSystem::BizPointsEarned:
      return countRises(mission, sawmill.Material, set);
    case MissionSystem::ManagersAtLevel:
      if (!goal.isSeasonal) countManagers(mission, goal, sawmill, set);
      return;
    case MissionSystem::CatsHired:
      return countCats(mission, goal, sawmill, set);
    case MissionSystem::ConstructionDone:
      return workshop.ConstructionCntProerty.subscribe(set, [mission, which = goal.object](int done) {
        if (mission && done >= which) mission->MissionValueProperty = 1;
      });
    case MissionSystem::StageReached:
      // Looked at once, with no subscription, so a new stage needs a new call.
      if (sawmill.StageData.StageIdx >= goal.object) record.MissionValueProperty = 1;
      return;
    default:
      return;
  }
}
