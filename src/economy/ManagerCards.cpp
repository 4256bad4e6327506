/*
 * Finds the player's card for the sawmill in play. An index is first changed to its event copy
 * where one exists, then the number itself tells which sawmill's data to search, so both steps
 * must come in that order.
 */
#include "economy/ManagerCards.hpp"

#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

// The limit of 999 shuts out the copies themselves, so changing 1012 again does not add another
// 1000.
bool ManagerCards::hasCopy(const Quenfel::ManagerCardData& card) {
  return card.index <= 999 &&
         (card.category == Config::ManagerCategory::Production || card.category == Config::ManagerCategory::Sale);
}

int ManagerCards::GetGameTypeChangeManagerIdx(int idx, GameType sawmill) {
  if ((sawmill == GameType::None ? GameRoot::CurGameType : sawmill) != GameType::Event) return idx;
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(idx);
  return card && hasCopy(*card) ? idx + 1000 : idx;
}

// 1012 traces back to 12 and belongs to the event; 12 and 10015 are their own originals and belong
// to the main sawmill.
IUserDataMode& ManagerCards::keeperOf(int card) {
  return GameRoot::UserData().modeOf(originalOf(card) != card ? GameType::Event : GameType::Main);
}

ManagerCardData* ManagerCards::FindManagerCardData(int idx) {
  int here = GetGameTypeChangeManagerIdx(idx);
  return keeperOf(here).managerCard(here);
}

void ManagerCards::withCard(int idx, engine::Subscriptions& set, std::function<void(ManagerCardData&)> use) {
  int here = GetGameTypeChangeManagerIdx(idx);
  auto& sawmill = keeperOf(here);
  if (auto* card = sawmill.managerCard(here)) return use(*card);
  // `here` is fixed now, so a later change of sawmill does not alter which card is awaited.
  sawmill.ManagerCardData.onAdd(set, [here, use = std::move(use)](ManagerCardData& card) {
    if (card.ManagerIdx == here) use(card);
  });
}

bool ManagerCards::IsWorkspaceManager(int idx) {
  return idx == Workspace_ForkLift_Midx || (idx >= Workspace_Reward_Midx && idx <= Workspace_Storage_Midx);
}

bool ManagerCards::IsTimeLegendManager(int idx) {
  return idx == Legend_Gem_Manager_Midx || idx == Legend_Sale_Manager_Midx || idx == Legend_Workshop_Manager_Midx ||
         idx == Legend_Tree_Manager_Midx || idx == Legend_Product_Manager_Midx || idx == Legend_Village_Manager_Midx;
}
