/*
 * Works out a house's steps and rewards with the managers' bonuses applied. GetBuffStepData
 * changes one step, and GetBuffOrderData adds those steps up for the whole house. Both work on
 * copies, so the tables keep their plain values.
 */
#include "village/HouseTables.hpp"

#include "economy/ManagerAbilities.hpp"
#include "framework/Tables.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/TreeSystem.hpp"

#include <cmath>

using Managers = ManagerCardSystem;

static int rounded(float value) { return int(std::nearbyint(value)); }

static float factorOf(int legendaryManager) {
  // Without the manager, or with a value of 0 or less, the factor is 1, so it can be used as a
  // divisor.
  auto manager = ProjectUtility::GetLegendManagerAbilityValue(legendaryManager);
  return manager && manager->stat_2 > 0 ? manager->stat_2 : 1;
}
static float buildSpeed(int speedLevel) {
  auto manager = ProjectUtility::GetWorkSpaceManagerAbilityValue(Managers::Workspace_Speed_Midx, false, speedLevel);
  return manager ? manager->BuildSpeed : 1;
}

std::optional<Quenfel::WorkshopStepData> ProjectUtility::GetBuffStepData(int house, int step, int speedLevel) {
  auto* row = Tables::GetTable<WorkshopStep>().GetData({house, step});
  if (!row) return {};
  auto buffed = *row;
  // Rounded after each division: 100 seconds at speed 1.5 become 67, and a legendary factor of 2
  // makes that 34, where a single rounding would give 33.
  buffed.build_time = rounded(float(row->build_time) / buildSpeed(speedLevel));
  buffed.build_time = rounded(float(buffed.build_time) / factorOf(Managers::Legend_Build_Speed_Midx));
  auto saver = GetWorkSpaceManagerAbilityValue(Managers::Workspace_Material_Decr_Midx);
  // A percentage: at 20, a need of 12 falls by 2.4, rounded to 2, and 10 remain.
  float discount = saver ? float(saver->MaterialDiscount) * 0.01f : 0;
  for (int* material : {&buffed.required_wood, &buffed.required_nail, &buffed.required_paint})
    *material -= rounded(discount * float(*material));
  return buffed;
}

// Build coins: what the trees add, then the managers.
static int buildCoins(int coins) {
  using Buff = TreeSystem::TreePassiveBuffType;
  // The trees' value counts in thousandths and rounds up, the later bonuses round down. 15 coins
  // at 1100 give 17, a factor of 1.5 makes 25, and 10 percent more makes 27.
  if (BigInteger trees = TreeSystem::GetPassiveBuffValue(Buff::OrderGetBuildCoin, true, -1, false); trees > 1)
    coins = int(std::ceil(float(trees.toInt()) * float(coins) / 1000));
  coins = int(factorOf(Managers::Legend_Jelly_Midx) * float(coins));
  auto manager = ProjectUtility::GetWorkSpaceManagerAbilityValue(Managers::Workspace_Reward_Midx);
  return manager ? coins + coins * manager->RewardMoney / 100 : coins;
}

Quenfel::WorkshopOrderData ProjectUtility::GetBuffOrderData(Quenfel::WorkshopOrderData house, int speedLevel) {
  house.jelly_reward = buildCoins(house.jelly_reward);
  // The row's own totals are dropped and summed from the rounded steps, so the whole agrees with
  // its parts.
  house.build_time = house.required_wood = house.required_nail = house.required_paint = 0;
  for (int k = 1; k <= house.max_step; ++k) {
    auto step = GetBuffStepData(house.index, k, speedLevel);
    if (!step) break;
    house.build_time += step->build_time;
    house.required_wood += step->required_wood;
    house.required_nail += step->required_nail;
    house.required_paint += step->required_paint;
  }
  return house;
}
