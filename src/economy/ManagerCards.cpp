#include "economy/ManagerCards.hpp"

#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

int ManagerCards::GetGameTypeChangeManagerIdx(int idx) {
  if (GameRoot::CurGameType != GameType::Event || idx > 999) return idx;
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(idx);
  bool hasCopy = card && (card->category == Config::ManagerCategory::Production ||
                          card->category == Config::ManagerCategory::Sale);
  return hasCopy ? idx + 1000 : idx;
}

ManagerCardData* ManagerCards::FindManagerCardData(int idx) {
  return GameRoot::UserData().CurMode->managerCard(GetGameTypeChangeManagerIdx(idx));
}

void ManagerCards::withCard(int idx, engine::Subscriptions& set, std::function<void(ManagerCardData&)> use) {
  int here = GetGameTypeChangeManagerIdx(idx);
  auto& sawmill = *GameRoot::UserData().CurMode;
  if (auto* card = sawmill.managerCard(here)) return use(*card);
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
