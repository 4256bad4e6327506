/*
 * Chooses managers from the card table for the tabs. Both public functions hand their own test to
 * managersWho(), which also drops those whose machines cannot be built yet and keeps the order of
 * the table.
 */
#include "managers/ManagerLists.hpp"

#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"

using Card = Quenfel::ManagerCardData;

// Those of machines appear when the first machine of their kind can be built.
static bool isOfThisStage(const Card& card) {
  if (card.category != Config::ManagerCategory::Production) return true;
  // Steps back to the first machine of the kind: with manager_machine 203 and a machineLine() of
  // 3, machine 201 is looked up. If it has no row, the manager stays hidden.
  int firstOfKind = card.manager_machine - Config::machineLine(card.manager_machine) + 1;
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(firstOfKind);
  return machine && currentStage().StageIdx >= machine->require_stage;
}

template <class Test>
static std::vector<int> managersWho(Test fits) {
  std::vector<int> managers;
  for (auto& card : Tables::GetTable<Quenfel::ManagerCard>().DataList())
    if (fits(card) && isOfThisStage(card)) managers.push_back(card.index);
  return managers;
}

std::vector<int> managersOf(int category) {
  return managersWho([category](const Card& card) {
    return card.category == category && card.manager_gametype == int(GameRoot::CurGameType);
  });
}

// The village's managers have a tab for the rent and one for those who collect it.
std::vector<int> managersLike(int manager) {
  auto* one = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  // An unknown manager has no tab, so the list is empty.
  if (!one) return {};
  bool isOfVillage = one->category == Config::ManagerCategory::Village;
  return managersWho([=](const Card& card) {
    // Uses the game type of the given manager, where managersOf() uses that of the current
    // sawmill.
    return card.category == one->category && card.manager_gametype == one->manager_gametype &&
           (!isOfVillage || card.manager_type == one->manager_type);
  });
}
