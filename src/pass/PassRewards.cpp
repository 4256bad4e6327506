// What the ranks of the season pass pay.
#include "badges/BadgeRule.hpp"
#include "economy/ManagerCards.hpp"
#include "economy/Unlocks.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "shop/ShopSystem.hpp"

using Tier = LumberPassData::LumberPassInfo;
using Type = Config::RewardType;

// Two marks from the table's type column, not types that can be paid out. rewardOf turns the first
// into an empty optional and the second into a manager card, so neither reaches Gifts.
static constexpr int nothing = -1, legendOfTheSeason = 999;

// The pass is the main sawmill's, and so is what it pays.
static constexpr Gifts::Terms terms{.sawmill = GameType::Main, .opened = Gifts::Opened::WoodBoxesToo};

// Hands out a reference, so claim can test a state and overwrite it through the same helper.
static engine::Property<int>& stateOf(Tier& tier, bool isPremium) {
  return isPremium ? tier.PremiumStateProperty : tier.StateProperty;
}

std::optional<LumberPassSystem::Reward> LumberPassSystem::rewardOf(const Quenfel::LumberPassData& tier,
                                                                   bool isPremium) const {
  Reward reward{{tier.nomal_reward_type, tier.nomal_reward_idx, tier.nomal_reward_value}, tier.nomal_is_special == 1};
  if (isPremium)
    reward = {{tier.premium_reward_type, tier.premium_reward_idx, tier.premium_reward_value},
              tier.premium_is_special == 1};
  if (reward.rewardType == nothing) return std::nullopt;
  // The table can't name the legend, which comes from the season's record. If that holds -1,
  // Legend_Factory_Value2_Midx takes its place; the amount and the special mark stay those of the
  // row.
  if (reward.rewardType == legendOfTheSeason) {
    int legend = passRecord().LegendManagerIdx;
    reward.rewardType = Type::Manager;
    reward.rewardIdx = legend == -1 ? ManagerCards::Legend_Factory_Value2_Midx : legend;
  }
  return reward;
}

bool LumberPassSystem::claim(int tier, bool isPremium) {
  static constexpr int offerEvery = 5;
  auto* info = passRecord().LumberPassInfoDic.find(tier);
  auto* row = Tables::GetTable<LumberPass>().GetData(tier);
  // Only an unlocked tier passes. A locked one, one already claimed or an unknown number changes
  // nothing.
  if (!info || !row || stateOf(*info, isPremium) != Tier::UnLock) return false;
  // Set before the gift is granted, so a second call fails the check above. The Save below comes
  // after both.
  stateOf(*info, isPremium) = Tier::Get;
  // Tiers 5, 10, 15 and so on, on either side, leave a note for the special offer. It has to be
  // there before Save.
  if (tier % offerEvery == 0) SetForceShowPackage();
  if (auto reward = rewardOf(*row, isPremium)) Gifts::show(Gifts::grant({*reward}, terms));
  GameRoot::UserData().Save(false);
  // The badge asks the tiers again, so this has to follow the change of state.
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::LumberPass);
  QfAnalyticsProp::AllEvent("m_lumber_reward", {{"stage", ProjectUtility::GetLogStageIdx()},
                                                {"pass", int(passRecord().IsPremiumProperty)},
                                                {"reward", tier},
                                                {"idx", passRecord().LumberPassRankPreperty.get()}});
  return true;
}

// At the end of a season, wherever the player is. What everybody could have claimed lapses.
void LumberPassSystem::GetToReward() const {
  // Collected first and granted in one go, with nothing shown. The tiers keep their state, so this
  // must run once per season, while the old season's tiers and legend are still in the record.
  Gifts::List pending;
  if (passRecord().IsPremiumProperty)
    for (int tier : claimable(true))
      if (auto* row = Tables::GetTable<LumberPass>().GetData(tier))
        if (auto reward = rewardOf(*row, true)) pending.push_back(*reward);
  Gifts::grant(pending, terms);
}

std::vector<int> LumberPassSystem::claimable(bool isPremium) const {
  std::vector<int> all;
  for (auto& [index, tier] : passRecord().LumberPassInfoDic)
    if (stateOf(tier, isPremium) == Tier::UnLock) all.push_back(index);
  return all;
}

// A free tier counts for everybody, a premium one only for an owner of the pass.
bool LumberPassSystem::CheckToNotification() const {
  for (auto& [index, tier] : passRecord().LumberPassInfoDic)
    if (tier.StateProperty == Tier::UnLock ||
        (passRecord().IsPremiumProperty && tier.PremiumStateProperty == Tier::UnLock))
      return true;
  return false;
}
// After the last rank a new pass can begin, once everything is collected.
static BadgeRule badge{GameNotificationSystem::LumberPass, BadgeRule::Calls, [](int) {
                         // The rank is asked first: at the last one the badge stays on even with
                         // no tier left to claim.
                         return passRecord().LumberPassRankPreperty >= LumberPassSystem::lastRank() ||
                                GameRoot::LumberPassSystem().CheckToNotification();
                       }};

// Only leaves a note, and only while the offer is available. PageLumberPass reads it once the page
// is hidden.
void LumberPassSystem::SetForceShowPackage() {
  if (GameRoot::ShopSystem().isOffered(Config::PackageIdx::PackageSpecialOffer))
    GameRoot::UserData().SetRecordValue(Config::RecordKeys::ForceShowSpecialPackage, 1);
}

// --- the premium pass as an offer ---

std::vector<Config::RewardItemData> LumberPassSystem::GetToRepresentativeReward() const {
  // The order here is the order of the result. Each tier needs a row in the table and a premium
  // reward, since the loop dereferences both.
  static constexpr int tdIdxGroup[] = {35, 8, 4, 36, 7, 6};
  std::vector<Config::RewardItemData> six;
  for (int tier : tdIdxGroup) {
    auto reward = *rewardOf(*Tables::GetTable<LumberPass>().GetData(tier), true);
    // The amount is the whole season's, not that of the one tier.
    six.push_back(
        {reward.rewardType, reward.rewardIdx, GetToLumberPremiumPassReward(reward.rewardIdx, reward.rewardType)});
  }
  return six;
}

// Goes through rewardOf instead of reading the raw row, so tiers with the legend's placeholder
// count for the manager that replaces it. Type and index must both match. Three tiers with 10, 20
// and 30 of the same thing give 60.
int LumberPassSystem::GetToLumberPremiumPassReward(int productIdx, int type) const {
  int all = 0;
  for (auto& row : Tables::GetTable<LumberPass>().DataList())
    if (auto reward = rewardOf(row, true); reward && reward->rewardType == type && reward->rewardIdx == productIdx)
      all += reward->rewardValue.toInt();
  return all;
}
