/*
 * Checks what the player earns by the minute, while away, from orders and from a VIP, partly with
 * worked numbers and partly by comparing results before and after a change. The two tests of
 * formulas take bare numbers and need no player. The others start from a NewPlayer, set its stage,
 * cards, packages or facilities directly and ask again, so the order of changes and questions
 * within a test matters.
 */
#include "economy/Income.hpp"
#include "economy/ManagerCards.hpp"
#include "framework/Define.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/Random.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/StageData.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/ShopData.hpp"

using Income = NewPlayer;

TEST(IncomeFormulas, CountByTheMinute) {
  // A minute holds 24 rounds of 2.5 seconds, each worth 10.
  EXPECT_EQ(ProjectUtility::incomePerMinute(10, 2.5f), BigInteger(240));
  EXPECT_EQ(ProjectUtility::incomePerMinute(10, 0), BigInteger(60000));  // no faster than a hundredth of a second
}

TEST(IncomeFormulas, CutTheOfflineMoneyAtEachStep) {
  // 58 x 3600 / 1000 is then cut from 208.8 to 208. Cutting only once at the end would give 210.
  EXPECT_EQ(ProjectUtility::offlineMoney(7, 500, 3600), BigInteger(208));  // 3500 / 60 is 58
  // An amount of 30 digits is far past 64 bits, so no step may leave BigInteger.
  EXPECT_EQ(ProjectUtility::offlineMoney(*BigInteger::parse("123456789012345678901234567890"), 500, 7200).text(),
            "7407407340740740734074074073400");
}

TEST_F(Income, AddsUpTheFacilitiesAndLegends) {
  build(201, 5, 3);
  // The first machine earns 5 in 3 s, 100 a minute. The other one earns 16 and 17 more a level, and is 0.035 s faster a
  // level: 84 in 1.93 s, 2611 a minute.
  EXPECT_EQ(ProjectUtility::GetFactoryValue(), BigInteger(2711));
  mode().ManagerCardData.add(ManagerCards::Legend_Factory_Value_Midx, 0, 1, true);
  // 2711 x 1.2 is 3253.2, cut to 3253.
  EXPECT_EQ(ProjectUtility::GetFactoryValue(), BigInteger(3253)) << "a fifth more";
}

TEST_F(Income, OfLaterStagesIsMultipliedButForTheirOwnMachines) {
  auto& stages = Tables::GetTable<Quenfel::StageData>();
  // The first stage brings no factor; those of the second and third are multiplied, not added.
  int product = stages.GetData(2)->stage_money_multiple * stages.GetData(3)->stage_money_multiple;
  int newest = stages.GetData(3)->unlock_machine.at(0);
  currentStage().StageIdx = 3;
  EXPECT_EQ(StageBuffExtention::Get_MoneyMultiple_Human(), product);
  EXPECT_EQ(StageBuffExtention::Get_MoneyMultiple_Machine(newest, 2), stages.GetData(2)->stage_money_multiple);
  EXPECT_EQ(StageBuffExtention::Get_MoneyMultiple_Machine(newest), 1);
}

// What the map promises.
TEST_F(Income, OfASawmillIsItsFactorTimesThatOfTheFirst) {
  // Taken before the loop changes the stage, as the measure for all sawmills.
  BigInteger first = MachineInfoExtention::GetMachineValue(101, 1);
  for (int sawmill : {1, 2, 3, 4, 10}) {
    currentStage().StageIdx = sawmill;
    EXPECT_EQ(MachineInfoExtention::GetMachineValue(101, 1), first * VehicleSystem::incomeFactorOf(sawmill)) << sawmill;
  }
}

TEST_F(Income, LastsLongerWithPackages) {
  int shortest = ProjectUtility::GetOfflineMaxTime();
  EXPECT_EQ(shortest, 120 * 60);
  auto& packages = shopRecord().PurchasePackages;
  packages.add(Config::PackageIdx::MainOfflineCash);
  packages.add(Config::PackageIdx::MainOfflineGem);
  // Both packages add to the two hours: 7,200 + 14,400 + 7,200 seconds, eight hours in all.
  EXPECT_EQ(ProjectUtility::GetOfflineMaxTime(), shortest + 4 * 3600 + 2 * 3600);
  // Ten times the shortest is 20 hours and four times is 8, the new limit. Time beyond the limit
  // earns nothing.
  EXPECT_EQ(ProjectUtility::GetOfflineValue(10 * shortest), ProjectUtility::GetOfflineValue(shortest * 4));
  EXPECT_EQ(ProjectUtility::GetOfflineValue(0), BigInteger(0));
  EXPECT_EQ(ProjectUtility::GetOfflineMaxTime(GameType::Event), shortest);
}

// The event's number is not a count of stages, and it has a package of its own.
TEST_F(Income, OfTheEventCountsNothingOfTheMainSawmill) {
  constexpr int luckyWood = Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer, hour = 3600;
  currentStage().StageIdx = 20001;
  GameRoot::CurGameType = GameType::Event;
  shopRecord().PurchasePackages.add(luckyWood);
  int cats = GameRoot::VehicleSystem().WorkStageClearBuffValue();
  // Ten hours pay as much as four but more than three, so the limit lies above three hours and not
  // beyond four.
  auto [paid, expected] =
      std::pair(ProjectUtility::GetOfflineValue(10 * hour), ProjectUtility::GetOfflineValue(4 * hour));
  auto three = ProjectUtility::GetOfflineValue(3 * hour);
  // CurGameType is static and outlives the test, so it is set back before anything is checked.
  GameRoot::CurGameType = GameType::Main;
  EXPECT_EQ(cats, 100);
  EXPECT_EQ(paid, expected);
  EXPECT_GT(paid, three);
}

TEST_F(Income, OfOrdersComesFromTheLinesThatAreBuilt) {
  EXPECT_EQ(ProjectUtility::GetMachineOrderValue(1, 1), BigInteger(0));
  build(201, 4);
  auto added = Tables::GetTable<MachineInfo>().GetData(201)->lumber_cost_add_value;
  // The level counts in full: level 4 brings the added value four times, not three, on top of the
  // base.
  BigInteger piece = added * 4 + DefineExtention::whole("lumber_base_cost");
  EXPECT_EQ(ProjectUtility::GetMachineOrderValue(1, 1), piece);
  EXPECT_EQ(ProjectUtility::GetMachineOrderValue(1, 3), piece * ProjectUtility::GetStageMoneyMulti(3));
  EXPECT_EQ(ProjectUtility::GetMachineOrderValue(2, 1), BigInteger(0));

  mode().TreeSkinData.add(1, 1, 1);  // these cards raise the base by a part, not a thousandfold
  EXPECT_LT(ProjectUtility::GetMachineOrderValue(1, 1), piece * 2);
}

TEST_F(Income, OfAVipGrowsWithWhoeverRaisesWhatOrdersPay) {
  auto present = [] {
    // Seeding again before each call repeats the same draw, so only the manager's card can change
    // the result.
    Random::seed(1);
    return ProjectUtility::GetVipValue();
  };
  using Cards = ManagerCards;
  for (int manager : {Cards::Gold_Manager_Midx, Cards::Legend_Tree_Value_Midx, Cards::Legend_Order_Gold_Midx}) {
    // Asked anew in each round, because the cards of earlier rounds stay and have already raised
    // the value.
    BigInteger before = present();
    mode().ManagerCardData.add(manager, 0, 5, true);
    EXPECT_GT(present(), before) << manager;
  }
}

TEST_F(Income, StepsAddUpWithoutThoseThatHaveNoFactor) {
  auto& steps = Tables::GetTable<MachineMultiple>();
  int first = steps.GetData({101, 10})->value, second = steps.GetData({101, 25})->value;
  // Level 9 is below the first step, level 10 already counts it, and level 30 is past both, whose
  // values are added and not multiplied.
  EXPECT_EQ(ProjectUtility::GetMachineMultiValue(101, 9), 0);
  EXPECT_EQ(ProjectUtility::GetMachineMultiValue(101, 10), first);
  EXPECT_EQ(ProjectUtility::GetMachineMultiValue(101, 30), first + second);
}
