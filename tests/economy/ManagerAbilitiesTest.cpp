/*
 * Checks what a manager's card brings: the manager decides the kind of ability, the card's level
 * its size, and the game mode which card counts. Ordinary managers are read from a variant through
 * abilityOf, while legends have calls of their own.
 */
#include "economy/ManagerAbilities.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/ManagerTables.hpp"

using ManagerAbilitiesTest = NewPlayer;

template <class Args>
static Args abilityOf(int manager, bool next = false) {
  // std::get throws when the variant holds another kind, so a call checks the kind along with the
  // number.
  return std::get<Args>(ProjectUtility::GetManagerAbilityValue(manager, next));
}

TEST_F(ManagerAbilitiesTest, GrowWithTheLevelOfTheCard) {
  constexpr int debarker = 1, trucks = 12, forklifts = 13, yard = 14, sales = 18, workshop = 22, unknown = 999;
  for (int manager : {debarker, trucks, forklifts, yard, sales, workshop})
    mode().ManagerCardData.add(manager, 0, 2, true);
  using Of = ManagerAbilities;
  EXPECT_EQ(abilityOf<Of::ProductionManagerArgs>(debarker).Multiple, 3);
  // With true, the ability is that of the level after the card's own, here 3.
  EXPECT_EQ(abilityOf<Of::ProductionManagerArgs>(debarker, true).Multiple, 4);
  EXPECT_EQ(abilityOf<Of::DriveManagerArgs>(trucks).Capacity, 32);
  EXPECT_EQ(abilityOf<Of::DriveManagerArgs>(forklifts).Capacity, 128);
  EXPECT_EQ(abilityOf<Of::StorageManagerArgs>(yard).StorageCapacity, 4860);
  EXPECT_EQ(abilityOf<Of::SaleManagerArgs>(sales).OrderCash, 1.1f);
  EXPECT_EQ(abilityOf<Of::WorkSpaceManagerArgs>(workshop).BuildSpeed, 1.2f);
  EXPECT_TRUE(std::holds_alternative<std::monostate>(ProjectUtility::GetManagerAbilityValue(unknown)));
}

TEST_F(ManagerAbilitiesTest, OfLegendsNeedTheCard) {
  EXPECT_FALSE(ProjectUtility::GetLegendManagerAbilityValue(28));
  EXPECT_EQ(ProjectUtility::withLegend(1000, 28), BigInteger(1000));
  EXPECT_TRUE(ProjectUtility::GetLegendManagerAbilityValue(28, true)) << "what the first level would bring";
  mode().ManagerCardData.add(28, 0, 1, true);
  int factor = Tables::GetTable<LegendManagerStat>().GetData({28, 1})->stat_2;
  // stat_2 is a percentage: with 120, 1000 would become 1200, which is 120 x 10.
  EXPECT_EQ(ProjectUtility::withLegend(1000, 28), BigInteger(factor * 10));
}

TEST_F(ManagerAbilitiesTest, HaveTheirOwnCardsInTheEvent) {
  mode().ManagerCardData.add(16, 0, 5, true);
  auto& stats = Tables::GetTable<SalesManagerStat>();
  EXPECT_FLOAT_EQ(ProjectUtility::GetSaleManagerAbilityValue(16)->OrderCash,
                  float(stats.GetData({0, 5})->index18_value) / 1000);
  // In the event, manager 16 is looked up as card 1016, with its own rows of stats. The level 5
  // card of the main game does not carry over, so the factor is 1 until that card is added.
  enterEvent();
  EXPECT_FLOAT_EQ(ProjectUtility::GetSaleManagerAbilityValue(16)->OrderCash, 1);
  mode().ManagerCardData.add(1016, 0, 3, true);
  EXPECT_FLOAT_EQ(ProjectUtility::GetSaleManagerAbilityValue(16)->OrderCash,
                  float(stats.GetData({1, 3})->index18_value) / 1000);
}
