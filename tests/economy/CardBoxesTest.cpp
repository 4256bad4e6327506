/*
 * Draws rewards from card boxes and holds them against the tables: how often each kind comes, how
 * many cards a box gives, and which managers may appear. sourceOf leads a drawn reward back to the
 * kind of row it came from, and the tests of weights, locked categories and legendary cards build
 * on it. The loops over all boxes enter the event on reaching box 1001 and stay in it for the rows
 * that follow.
 */
#include "economy/CardBoxes.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/Random.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/StageData.hpp"
#include "village/WorkSpaceData.hpp"

#include <cmath>
#include <map>
#include <set>

class CardBoxes : public NewPlayer {
protected:
  // With a fixed seed the draws are the same in each run, so a test of chances does not fail now
  // and then.
  CardBoxes() { Random::seed(7); }

  // What a row of RandomBoxRatio must say to have given this reward.
  static std::pair<int, int> sourceOf(const Config::RewardItemData& reward) {
    // The reward names one card but the row only its category, so the card is looked up. Tree
    // cards go back to their grade likewise; other rewards keep their index.
    if (reward.rewardType == Config::RewardType::Manager)
      return {reward.rewardType, Tables::GetTable<Quenfel::ManagerCard>().GetData(reward.rewardIdx)->category};
    if (reward.rewardType == Config::RewardType::TreeCard)
      return {reward.rewardType, Tables::GetTable<TreeTimeColor>().GetData({0, reward.rewardIdx})->grade};
    return {reward.rewardType, reward.rewardIdx};
  }
};

TEST_F(CardBoxes, FollowTheirWeights) {
  for (auto& box : Tables::GetTable<RandomBox>().DataList()) {
    // The draws below look at the second reward, which a box of one does not have.
    if (box.max_quantity < 2) continue;
    if (box.idx == 1001) enterEvent();
    std::map<std::pair<int, int>, int> weights, drawn;
    int total = 0, draws = 10000;
    for (auto& row : Tables::GetTable<RandomBoxRatio>().DataList())
      if (row.idx == box.box_ratio_idx) {
        // Several rows can name the same reward, so their weights are summed before they are
        // compared.
        weights[{row.reward_type, row.reward_idx}] += row.ratio;
        total += row.ratio;
      }
    for (int i = 0; i < draws; ++i) ++drawn[sourceOf(ProjectUtility::GetRandomGachaListByBox(box.idx).at(1))];
    for (auto& [source, weight] : weights) {
      // Hits follow the binomial distribution. A share of 0.25 expects 2,500 with a spread of
      // 43.3, so 2,326 to 2,674 pass. The extra 1 leaves room for very rare rewards.
      double share = double(weight) / total, spread = std::sqrt(draws * share * (1 - share));
      EXPECT_NEAR(drawn[source], draws * share, 4 * spread + 1) << "box " << box.idx << ", reward " << source.second;
    }
  }
}

TEST_F(CardBoxes, SeedsDoNotRepeatSoon) {
  std::set<int> seeds;
  // Fifty free draws from 1,000 numbers would hold a repeat in about 7 of 10 cases, so this asks
  // for more than plain chance.
  for (int i = 0; i < 50; ++i) seeds.insert(ProjectUtility::GetRandomSeed());
  EXPECT_EQ(seeds.size(), 50u);
  EXPECT_GE(*seeds.begin(), 1);
  EXPECT_LE(*seeds.rbegin(), 1000);
}

TEST_F(CardBoxes, FillEverySlotForANewPlayer) {
  for (auto& box : Tables::GetTable<RandomBox>().DataList()) {
    if (box.idx == 1001) enterEvent();
    for (int i = 0; i < 1000; ++i) {
      auto rewards = ProjectUtility::GetRandomGachaListByBox(box.idx);
      ASSERT_EQ(int(rewards.size()), box.max_quantity) << "box " << box.idx;
      for (auto& reward : rewards) ASSERT_GT(reward.rewardValue, BigInteger(0)) << "box " << box.idx;
    }
  }
}

TEST_F(CardBoxes, SkipCardsThatNobodyHasUnlocked) {
  currentStage().FacilityDataDic.clear();  // their managers come with them
  EXPECT_TRUE(ProjectUtility::GetRandomManagerCard(Config::ManagerCategory::Production, 5).empty());
  for (int i = 0; i < 100; ++i)
    for (auto& reward : ProjectUtility::GetRandomGachaListByBox(1))
      EXPECT_NE(sourceOf(reward),
                std::pair(int(Config::RewardType::Manager), int(Config::ManagerCategory::Production)));
}

TEST_F(CardBoxes, HoldLegendaryCardsEverywhere) {
  auto isLegendary = [](int product) {
    auto rewards = ProjectUtility::GetRandomGachaListByShopIdx(product);
    // A box that gives nothing counts as not legendary, and the first element of an empty list is
    // not read.
    return !rewards.empty() &&
           sourceOf(rewards[0]) == std::pair(int(Config::RewardType::Manager), int(Config::ManagerCategory::Super));
  };
  EXPECT_TRUE(isLegendary(Config::ShopProductIdx::LegendBox));
  enterEvent();
  EXPECT_TRUE(isLegendary(Config::ShopProductIdx::LegendBox));
}

TEST_F(CardBoxes, HoldNoMoreCardsThanTheyMay) {
  int most = Tables::GetTable<RandomBox>().GetData(1)->reward_count_max;
  for (int i = 0; i < 2000; ++i) {
    // The limit holds for the manager cards of one box together, not for each reward.
    BigInteger cards;
    for (auto& reward : ProjectUtility::GetRandomGachaListByBox(1))
      if (reward.rewardType == Config::RewardType::Manager) cards += reward.rewardValue;
    ASSERT_LE(cards, BigInteger(most));
  }
}

TEST_F(CardBoxes, SumUpTheSameManager) {
  BigInteger sum;
  std::map<int, int> seen;
  // Manager 26 is handed over as the one to leave out, and still the full 200 cards must be given.
  for (auto& reward : ProjectUtility::GetRandomManagerCard(Config::ManagerCategory::Super, 200, 26)) {
    EXPECT_EQ(++seen[reward.rewardIdx], 1);
    EXPECT_NE(reward.rewardIdx, 26);
    sum += reward.rewardValue;
  }
  EXPECT_EQ(sum, BigInteger(200));
}

TEST_F(CardBoxes, UnlockManagersWithProgress) {
  auto isUnlocked = [](int card) {
    return ProjectUtility::IsUnLockManager(*Tables::GetTable<Quenfel::ManagerCard>().GetData(card));
  };
  EXPECT_TRUE(isUnlocked(1));
  EXPECT_FALSE(isUnlocked(3)) << "its facility is not built";
  build(201);
  EXPECT_TRUE(isUnlocked(3));

  auto* trucks = Tables::GetTable<Quenfel::ManagerCard>().GetData(12);
  EXPECT_FALSE(isUnlocked(12));
  // Adds the row's whole value at once, so the record reaches it whatever it held before.
  GameRoot::UserData().AddRecordCount(Config::RecordCountKeys::TreeCarryCnt, trucks->unlock_value);
  EXPECT_TRUE(isUnlocked(12));

  EXPECT_FALSE(isUnlocked(25)) << "needs the blueprint of house 1";
  workshopRecord().UnLockOrderList.push_back(1);
  EXPECT_TRUE(isUnlocked(25));
  EXPECT_FALSE(isUnlocked(41)) << "is never drawn";
}
