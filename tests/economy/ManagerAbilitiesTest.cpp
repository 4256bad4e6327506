#include "economy/ManagerAbilities.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/ManagerTables.hpp"

using ManagerAbilitiesTest = NewPlayer;

TEST_F(ManagerAbilitiesTest, ComeFromTheTableOfTheirKind) {
  EXPECT_TRUE(
      std::holds_alternative<ManagerAbilities::ProductionManagerArgs>(ProjectUtility::GetManagerAbilityValue(1)));
  EXPECT_TRUE(std::holds_alternative<ManagerAbilities::DriveManagerArgs>(ProjectUtility::GetManagerAbilityValue(13)));
  EXPECT_TRUE(std::holds_alternative<ManagerAbilities::StorageManagerArgs>(ProjectUtility::GetManagerAbilityValue(14)));
  EXPECT_TRUE(std::holds_alternative<ManagerAbilities::SaleManagerArgs>(ProjectUtility::GetManagerAbilityValue(16)));
  EXPECT_TRUE(
      std::holds_alternative<ManagerAbilities::WorkSpaceManagerArgs>(ProjectUtility::GetManagerAbilityValue(22)));
  EXPECT_TRUE(std::holds_alternative<std::monostate>(ProjectUtility::GetManagerAbilityValue(999)));
}

TEST_F(ManagerAbilitiesTest, OfLegendsNeedTheCard) {
  EXPECT_FALSE(ProjectUtility::GetLegendManagerAbilityValue(28));
  EXPECT_EQ(ProjectUtility::withLegend(1000, 28), BigInteger(1000));
  EXPECT_TRUE(ProjectUtility::GetLegendManagerAbilityValue(28, true)) << "what the first level would bring";
  mode().ManagerCardData.add(28, 0, 1, true);
  int factor = Tables::GetTable<LegendManagerStat>().GetData({28, 1})->stat_2;
  EXPECT_EQ(ProjectUtility::withLegend(1000, 28), BigInteger(factor * 10));
}

TEST_F(ManagerAbilitiesTest, HaveTheirOwnCardsInTheEvent) {
  mode().ManagerCardData.add(16, 0, 5, true);
  auto& stats = Tables::GetTable<SalesManagerStat>();
  EXPECT_FLOAT_EQ(ProjectUtility::GetSaleManagerAbilityValue(16)->OrderCash,
                  float(stats.GetData({0, 5})->index18_value) / 1000);
  enterEvent();
  EXPECT_FLOAT_EQ(ProjectUtility::GetSaleManagerAbilityValue(16)->OrderCash, 1);
  mode().ManagerCardData.add(1016, 0, 3, true);
  EXPECT_FLOAT_EQ(ProjectUtility::GetSaleManagerAbilityValue(16)->OrderCash,
                  float(stats.GetData({1, 3})->index18_value) / 1000);
}
