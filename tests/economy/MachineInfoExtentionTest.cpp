/*
 * Checks how income, prices and speed of a facility grow with its levels, and what in the player's
 * state changes its earnings. The tests of UpgradeLevels hand a made-up row to incomeLevels and
 * speedLevels; the others ask about facilities of the real tables for a NewPlayer. In the lists,
 * level n stands at index n - 1. Income steps and speed promotions are separate ladders:
 * GetLimitLevel and GetStep follow the first, GetProgressingLimitLevel and GetPromoteLv the
 * second.
 */
#include "economy/MachineInfoExtention.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/StageData.hpp"
#include "shop/ShopData.hpp"

// The units differ. Added income, the income's base cost, the decrease in seconds and both price
// factors count in thousandths: 3000 adds 3, and 1500 makes a price 1.5 times as high. The speed
// limit counts in hundredths, so 250 is 2.5 seconds. The other bases are plain numbers.
static Quenfel::MachineInfoData machine() {
  Quenfel::MachineInfoData row;
  row.index = 1;
  row.base_income = 5;
  row.income_add_value = 3000;
  row.income_max_level = 30;
  row.base_income_cost = 20000;
  row.upgrade_income_cost_increase = 1500;
  row.base_progressing = 10;
  row.progressing_decrease_value = 1500;
  row.progressing_limit = 250;
  row.progressing_max_level = 8;
  row.base_progressing_cost = 100;
  row.upgrade_progressing_cost_increase = 1100;
  return row;
}

TEST(UpgradeLevels, IncomeLeapsAtItsSteps) {
  // The step at 12 belongs to another machine and must not show: level 24 is 64 + 14 x 6 = 148.
  // After the last step growth falls back to 3 a level, from 154 at level 26 to 166 at level 30.
  auto levels = MachineInfoExtention::incomeLevels(machine(), {{1, 10, 2000}, {2, 12, 9000}, {1, 25, -1}});
  ASSERT_EQ(levels.size(), 30u);
  struct Case {
    int level, income;
  };
  for (auto& [level, income] : std::initializer_list<Case>{{1, 5},
                                                           {2, 8},
                                                           {9, 29},
                                                           {10, 64},  // 29 x 2 + 3 x 2
                                                           {11, 70},  // and then 3 x 2 each
                                                           {24, 148},
                                                           {25, 154},  // a step without a factor
                                                           {26, 154},  // the level after the last step
                                                           {27, 157},
                                                           {30, 166}})
    EXPECT_EQ(levels[size_t(level - 1)].ObjectValue, BigInteger(income)) << level;

  std::vector<BigInteger> prices;
  for (size_t i = 0; i < 6; ++i) prices.push_back(levels[i].UpgradePrice);
  // Each price is 1.5 times the one before, cut at once: 45 gives 67.5, so 67, and that gives
  // 100.5, so 100.
  EXPECT_EQ(prices, (std::vector<BigInteger>{20, 30, 45, 67, 100, 150}));
  // The level after the last step repeats the price as well as the income.
  EXPECT_EQ(levels[25].UpgradePrice, levels[24].UpgradePrice);
}

TEST(UpgradeLevels, IncomeWithoutStepsStandsStillOnce) {
  // With no steps, the standstill that otherwise follows the last step falls on level 2, and
  // growth begins at level 3.
  auto levels = MachineInfoExtention::incomeLevels(machine(), {});
  EXPECT_EQ(levels[1].ObjectValue, BigInteger(5));
  EXPECT_EQ(levels[1].UpgradePrice, BigInteger(20));
  EXPECT_EQ(levels[2].ObjectValue, BigInteger(8));
  EXPECT_EQ(levels[2].UpgradePrice, BigInteger(30));
}

TEST(UpgradeLevels, SpeedEndsAtItsLimit) {
  auto levels = MachineInfoExtention::speedLevels(machine());
  std::vector<float> seconds;
  std::vector<BigInteger> prices;
  for (auto& level : levels) {
    seconds.push_back(level.Progressing);
    prices.push_back(level.ProgressingUpgradePrice);
  }
  // Level 6 reaches 2.5; another 1.5 less would pass the limit, so the time stays while prices
  // still rise by a tenth. Multiples of a half are exact in a float, so they can be compared for
  // equality.
  EXPECT_EQ(seconds, (std::vector<float>{10, 8.5, 7, 5.5, 4, 2.5, 2.5, 2.5}));
  EXPECT_EQ(prices, (std::vector<BigInteger>{100, 110, 121, 133, 146, 160, 176, 193}));
}

using Facilities = NewPlayer;

TEST_F(Facilities, EarnMoreWithManagersPackagesAndStages) {
  BigInteger plain = MachineInfoExtention::GetMachineUpgradeData(101, 12)->ObjectValue;
  EXPECT_EQ(MachineInfoExtention::GetMachineValue(101, 12), plain);
  // A level beyond the table earns nothing and does not fail.
  EXPECT_EQ(MachineInfoExtention::GetMachineValue(101, 100000), BigInteger(0));

  // A card at level 0 changes nothing. Its level is then set through this reference, without
  // adding the card again.
  auto& card = mode().ManagerCardData.add(1, 0, 0, false);
  EXPECT_EQ(MachineInfoExtention::GetMachineValue(101, 12), plain);
  card.LevelProperty = 3;
  BigInteger managed = MachineInfoExtention::GetMachineValue(101, 12);
  EXPECT_GT(managed, plain);
  card.LevelProperty = 999;  // a level that the tables do not know
  EXPECT_EQ(MachineInfoExtention::GetMachineValue(101, 12), plain);

  // Back to a known level, to show that the package doubles the managed income and not just the
  // plain one.
  card.LevelProperty = 3;
  shopRecord().PurchasePackages.add(Config::PackageIdx::PackageManagementExpert);
  EXPECT_EQ(MachineInfoExtention::GetMachineValue(101, 12), managed * 2);
}

TEST_F(Facilities, EarnTheFactorsOfAllOtherStages) {
  auto factor = [](int stage) {
    // The result is in percent, so a multiple of 3 becomes 300, and 100 leaves the income as it
    // is. Here the stages are added up, not multiplied.
    return Tables::GetTable<Quenfel::StageData>().GetData(stage)->stage_money_multiple * 100;
  };
  EXPECT_EQ(MachineInfoExtention::StageFacilityBuffValue(101), 100);
  currentStage().StageIdx = 3;
  EXPECT_EQ(MachineInfoExtention::StageFacilityBuffValue(101), factor(2) + factor(3));
  EXPECT_EQ(MachineInfoExtention::StageFacilityBuffValue(301), factor(1) + factor(2)) << "its own stage is the third";
  enterEvent();
  EXPECT_EQ(MachineInfoExtention::StageFacilityBuffValue(10101), 100);
}

TEST_F(Facilities, ArePromotedAtTheirSpeedLevels) {
  auto& promotions = Tables::GetTable<MachineInfo>().GetData(101)->evolve_progressing;
  int first = promotions[0], last = promotions[2];
  EXPECT_TRUE(MachineInfoExtention::IsPromote(first, 101));
  // A promotion level is its own limit; one level more leads to the next promotion, and past the
  // last there is -1.
  EXPECT_EQ(MachineInfoExtention::GetProgressingLimitLevel(first, 101), first);
  EXPECT_EQ(MachineInfoExtention::GetProgressingLimitLevel(first + 1, 101), promotions[1]);
  EXPECT_EQ(MachineInfoExtention::GetProgressingLimitLevel(last + 1, 101), -1);
  EXPECT_EQ(MachineInfoExtention::GetPromoteLv(first, 101), 1);
  EXPECT_EQ(MachineInfoExtention::FindGrade(101, first + 1), 1);
  EXPECT_EQ(MachineInfoExtention::FindGrade(201, first + 1), 0);
}

TEST_F(Facilities, KnowTheStepsAroundALevel) {
  // A step counts as reached on its own level, so 10 is already the previous one here.
  auto steps = MachineInfoExtention::GetLimitLevel(10);
  EXPECT_EQ(steps.previous, 10);
  EXPECT_EQ(steps.next, 25);
  EXPECT_EQ(MachineInfoExtention::GetStep(9), 0);
  // Counts the steps reached, 10 and 25.
  EXPECT_EQ(MachineInfoExtention::GetStep(30), 2);
  int last = Tables::GetTable<MachineInfo>().GetData(101)->income_max_level;
  EXPECT_EQ(MachineInfoExtention::GetLimitLevel(last).next, -1);
}
