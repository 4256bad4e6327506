/*
 * Checks what a training step costs, what is missing for it, what that costs in gems and what a
 * step switches on. nextStep gives the price, canPay compares it with the records, and payNextStep
 * takes it and raises the card. shortfall lists the missing parts and their price in gems, which
 * payShortfall charges. The tests set cards and biz points directly, so the exact border between
 * enough and too little can be tried.
 */
#include "framework/NewPlayer.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"

#include <gmock/gmock.h>

class ManagerTrainingTest : public NewPlayer {
protected:
  ManagerTrainingTest() { GameRoot::ManagerCardSystem().Create(); }
  // Turns the missing rewards into plain tuples of type, index and amount, which can be compared
  // as a list. The order counts: cards come before biz points.
  static std::vector<std::tuple<int, int, int>> missing(int manager) {
    std::vector<std::tuple<int, int, int>> needs;
    for (auto& need : ManagerTraining::shortfall(manager).missing)
      needs.emplace_back(need.rewardType, need.rewardIdx, need.rewardValue.toInt());
    return needs;
  }
};

TEST_F(ManagerTrainingTest, AStepCostsCardsAndBizPoints) {
  auto& card = mode().ManagerCardData.add(1, 10, 0, false);
  // The first step opens the card, which has level 0 until then.
  ManagerTraining::payNextStep(1);
  EXPECT_TRUE(card.IsOpen());
  auto needs = ManagerTraining::nextStep(1);
  ASSERT_GT(needs.bizPoints, 0);
  EXPECT_FALSE(ManagerTraining::canPay(1));
  mode().Material = needs.bizPoints;
  ASSERT_TRUE(ManagerTraining::canPay(1));
  // Read after the opening, so that the difference below is the price of the second step alone.
  int cards = card.CardCount();
  ManagerTraining::payNextStep(1);
  EXPECT_EQ(card.Level(), 2);
  EXPECT_EQ(card.CardCount(), cards - needs.cards);
  EXPECT_EQ(mode().Material, 0);
}

TEST_F(ManagerTrainingTest, GemsBuyWhatIsMissing) {
  using Managers = ManagerCardSystem;
  int sales = Managers::BizPoint_Midx;
  // Without a card, a single card is what the first step lacks.
  EXPECT_THAT(missing(sales), testing::ElementsAre(std::tuple(3, sales, 1)));  // biz points are asked for later

  mode().ManagerCardData.add(sales, 0, 5, true);
  auto needs = ManagerTraining::nextStep(sales);
  // Three cards and 50 biz points below the price, so exactly these amounts must be listed.
  mode().ManagerCardData[0].CardCountProperty = needs.cards - 3;
  mode().Material = needs.bizPoints - 50;
  EXPECT_THAT(missing(sales), testing::ElementsAre(std::tuple(3, sales, 3), std::tuple(1, 3, 50)));
  Managers::manager_purchase_biz_dia = 310;  // 15.5 gems for the points
  // At 310 gems for 1000 points, 50 points cost 15.5 gems, which is rounded up to 16 and added to
  // the price of the three cards.
  EXPECT_EQ(ManagerTraining::shortfall(sales).gems, 3 * Managers::epic_sales_manager_purchase_dia + 16);

  mode().ManagerCardData[0].CardCountProperty = needs.cards;
  EXPECT_THAT(missing(sales), testing::ElementsAre(std::tuple(1, 3, 50)));
}

TEST_F(ManagerTrainingTest, LegendaryCardsAreNeverSoldAndTheirBizPointsAre) {
  constexpr int legend = ManagerCardSystem::Legend_Gem_Manager_Midx, driver = ManagerCardSystem::TruckManagerIdx;
  GameRoot::UserData().Cash = 100000;
  for (int manager : {legend, driver}) {
    SCOPED_TRACE(manager);
    EXPECT_FALSE(ManagerTraining::shortfall(manager).isForSale) << "the first card";
    auto& card = mode().ManagerCardData.add(manager, 0, 1, true);
    EXPECT_FALSE(ManagerTraining::shortfall(manager).isForSale) << "further cards";
    EXPECT_FALSE(ManagerTraining::payShortfall(manager, ManagerTraining::shortfall(manager)));
    // So many cards leave only the biz points missing. They are sold for the legendary manager and
    // not for the driver, though a price in gems is given for both.
    card.CardCountProperty = 1000;
    auto onlyPoints = ManagerTraining::shortfall(manager);
    EXPECT_EQ(onlyPoints.isForSale, manager == legend);
    EXPECT_GT(onlyPoints.gems, 0);
  }
  // The refused payments must not have taken a single gem.
  EXPECT_EQ(GameRoot::UserData().Cash, 100000);
}

TEST_F(ManagerTrainingTest, SubscriptionsStayOffWhenThePlayerStoppedThem) {
  constexpr int contracts = ManagerCardSystem::ContractManagerIdx;
  int automatic = GameRoot::ManagerCardSystem().StageManagerAutoLevel(contracts);
  // One level below the one at which he works alone, with enough cards and points to pay two
  // steps.
  mode().ManagerCardData.add(contracts, 1000, automatic - 1, true);
  mode().Material = 100000;
  auto& isWanted = GameRoot::UserData().SubscribeOrder;
  isWanted = false;
  // Reaching the automatic level turns subscriptions on, although they were off before.
  ManagerTraining::payNextStep(contracts);
  EXPECT_TRUE(isWanted);
  ManagerTraining::setAutomatic(contracts, false);
  // A further step above that level must respect that they were switched off in between.
  ManagerTraining::payNextStep(contracts);
  EXPECT_FALSE(isWanted);
}
