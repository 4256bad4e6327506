#include "managers/ManagerCardSystem.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

int ManagerCardSystem::GetGameTypeChangeManagerIdx(int idx) {
  if (GameRoot::CurGameType != GameType::Event || idx > 999) return idx;
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(idx);
  bool hasCopy = card && (card->category == Config::ManagerCategory::Production ||
                          card->category == Config::ManagerCategory::Sale);
  return hasCopy ? idx + 1000 : idx;
}

ManagerCardData* ManagerCardSystem::FindManagerCardData(int idx) {
  int wanted = GetGameTypeChangeManagerIdx(idx);
  return GameRoot::UserData().CurMode->ManagerCardData.find([&](auto& card) { return card.ManagerIdx == wanted; });
}

bool ManagerCardSystem::IsTimeLegendManager(int idx) {
  return idx == Legend_Gem_Manager_Midx || idx == Legend_Sale_Manager_Midx || idx == Legend_Workshop_Manager_Midx ||
         idx == Legend_Tree_Manager_Midx || idx == Legend_Product_Manager_Midx || idx == Legend_Village_Manager_Midx;
}
