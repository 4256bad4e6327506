/*
 * Grants a package in a fixed order: its extra steps, its place in the bought list, then its
 * rewards row by row.
 */
#include "shop/PackageGrant.hpp"

#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

static constexpr int seasonPass = 100003;  // its rewards come with its ranks

// Bought again it moves to the end of the list.
static void markBought(int pid) {
  auto& bought = GameRoot::UserData().ShopData->PurchasePackages;
  bought.remove(pid);
  bought.add(pid);
  GameRoot::ShopSystem().AssignPackage();
}

void ProjectUtility::GrantPackage(int pid) {
  auto* row = Tables::GetTable<Quenfel::PackageData>().GetData(pid);
  // Returns before anything is recorded, so an unknown id leaves no trace in PurchasePackages.
  if (!row) return;
  SetToPackageProduct(pid);
  markBought(pid);
  if (pid == seasonPass) return;
  // The reward columns run in parallel: entry i of each makes one reward.
  for (size_t i = 0; i < row->reward_type.size(); ++i)
    GameRoot::UserData().SetReward(Config::RewardType(row->reward_type[i]), row->reward_idx[i], row->reward_value[i],
                                   true, GameType(row->type_idx));
}
