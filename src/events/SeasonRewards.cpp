#include "events/SeasonRewards.hpp"

#include "economy/CardBoxes.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"

#include <algorithm>

using Gift = SeasonRewards::Gift;
using Reward = Config::RewardItemData;
using Type = Config::RewardType;

static void grant(const Reward& reward) {
  GameRoot::UserData().SetReward(Type(reward.rewardType), reward.rewardIdx, reward.rewardValue, true);
}

// Boxes that are opened on the spot. The player keeps all others until he likes.
static int productOf(const Reward& reward) {
  if (reward.rewardType != Type::Box) return 0;
  switch (reward.rewardIdx) {
    case Config::ItemId::RareWoodBox:
      return Config::ShopProductIdx::RareWoodBox;
    case Config::ItemId::EpicWoodBox:
      return Config::ShopProductIdx::EpicWoodBox;
    case Config::ItemId::LegendBox:
      return Config::ShopProductIdx::LegendBox;
    default:
      return 0;
  }
}

static OpenedBox openBoxes(int product, int count) {
  OpenedBox::Rewards cards;
  for (; count > 0; --count)
    for (auto& card : ProjectUtility::GetRandomGachaListByShopIdx(product)) cards.push_back(card);
  return GrantCardBox(product, cards);
}

// Cards of one manager, whoever it will be.
static Reward drawManager(const Reward& reward) {
  auto cards = ProjectUtility::GetRandomManagerCard(reward.rewardIdx, 1);
  int manager = cards.empty() ? -1 : cards[0].rewardIdx;
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::SeasonalManagerCardIdx, manager);
  return {Type::Manager, manager, reward.rewardValue};
}

static Gift give(int type, int idx, int value) {
  Gift gift{{type, idx, value}};
  if (int box = productOf(gift.reward)) {
    gift.box = openBoxes(box, value);
    return gift;
  }
  if (type == Type::Card) gift.reward = drawManager(gift.reward);
  if (gift.reward.rewardIdx > 0) grant(gift.reward);
  return gift;
}

SeasonRewards SeasonRewards::take(bool withRank) {
  auto& events = GameRoot::EventSystem();
  auto& record = *GameRoot::UserData().userEventData;
  SeasonRewards all;
  if (!events.HasLastReward()) return all;
  events.RefreshBot();
  int theme = events.LastTheme();

  for (auto& row : Tables::GetTable<SeasonalReward>().DataList()) {
    if (row.theme_index != theme || row.index > record.LastMileStoneOrder) continue;
    auto& gift =
        all.milestones.emplace_back(give(row.seasonal_reward_type, row.seasonal_reward_idx, row.seasonal_reward_value));
    gift.stars = row.seasonal_reward_star_value;
    if (gift.stars > 0) grant({Type::Currency, Config::CurrencyID::LumberStar, gift.stars});
  }
  auto* rank = withRank && events.IsOnRank() ? EventSystem::rankReward(theme, record.myRanking) : nullptr;
  for (size_t i = 0; rank && i < rank->seasonal_rank_reward_type.size(); ++i)
    all.rank.push_back(give(rank->seasonal_rank_reward_type[i], rank->seasonal_rank_reward_idx[i],
                            rank->seasonal_rank_reward_value[i]));
  record.LastMileStoneOrder = -1;
  GameRoot::UserData().Save(false);
  return all;
}

std::vector<Reward> SeasonRewards::sum() const {
  std::vector<Reward> all;
  auto add = [&all](const Reward& reward) {
    auto same = std::ranges::find_if(
        all, [&](auto& one) { return one.rewardType == reward.rewardType && one.rewardIdx == reward.rewardIdx; });
    if (same == all.end())
      all.push_back(reward);
    else
      same->rewardValue += reward.rewardValue;
  };
  for (auto* gifts : {&milestones, &rank})
    for (auto& gift : *gifts) {
      add(gift.reward);
      if (gift.stars > 0) add({Type::Currency, Config::CurrencyID::LumberStar, gift.stars});
    }
  return all;
}
