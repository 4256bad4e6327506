/*
 * Decides what a legendary manager brings and hands it over. use() turns a manager away while
 * secondsLeft() still counts, lets giftOf() draw the reward, grants each part through the player's
 * data and then starts the next wait with SetLegendCoolTime().
 */
#include "managers/LegendSkill.hpp"

#include "economy/CardBoxes.hpp"
#include "economy/ManagerAbilities.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"

#include <algorithm>

using Managers = ManagerCardSystem;
using Rewards = std::vector<Config::RewardItemData>;

// Reads LegendManagerCool, which ManagerCardSystem::UpdateOneSecond() fills; a manager without an
// entry there counts as ready.
int LegendSkill::secondsLeft(int manager) {
  auto* left = GameRoot::ManagerCardSystem().LegendManagerCool.find(manager);
  return left ? std::max(0, left->get()) : 0;
}

static Rewards giftOf(int manager, int number) {
  using Category = Config::ManagerCategory;
  switch (manager) {
    case Managers::Legend_Gem_Manager_Midx:
      return {{Config::RewardType::Currency, Config::CurrencyID::Cash, number}};
    case Managers::Legend_Sale_Manager_Midx:
      return ProjectUtility::GetRandomManagerCard(Category::Sale, number);
    case Managers::Legend_Workshop_Manager_Midx:
      return ProjectUtility::GetRandomManagerCard(Category::Workspace, number);
    case Managers::Legend_Product_Manager_Midx:
      return ProjectUtility::GetRandomManagerCard(Category::Production, number);
    case Managers::Legend_Village_Manager_Midx:
      return ProjectUtility::GetRandomManagerCard(Category::Village, number);
    case Managers::Legend_Tree_Manager_Midx:
      return ProjectUtility::randomTreeCards(Config::ManagerGrade::Rare, number);
    default:
      return {};
  }
}

Rewards LegendSkill::use(int manager) {
  auto skill = ProjectUtility::GetLegendManagerAbilityValue(manager);
  if (!skill || secondsLeft(manager) > 0) return {};
  // stat_2 is how many gems or cards the gift holds; its fraction is cut off.
  Rewards gift = giftOf(manager, int(skill->stat_2));
  for (auto& reward : gift)
    GameRoot::UserData().SetReward(Config::RewardType(reward.rewardType), reward.rewardIdx, reward.rewardValue, true);
  // An empty gift starts no wait, so a manager for whom no card was drawn can be asked again at
  // once.
  if (!gift.empty()) GameRoot::ManagerCardSystem().SetLegendCoolTime(manager);
  return gift;
}
