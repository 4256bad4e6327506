// A dot is lit only for what the player can reach where it leads.
#include "badges/GameNotificationSystem.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"
#include "game/ItemData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"

using Badges = GameNotificationSystem;

// Each test starts with the clock stopped at noon and the manager cards created, so the outcome
// does not depend on when it runs.
class BadgeRulesTest : public NewPlayer {
protected:
  BadgeRulesTest() {
    TimeSystem::stopAt(GameTime::of(2024, 3, 5, 12));
    GameRoot::ManagerCardSystem().Create();
  }
  // Updates the category before reading it, so the badge reflects the records that the test has
  // just changed and not an earlier state.
  static bool isLit(Badges::NotificationCategory category, int target = -1) {
    GameRoot::GameNotification().UpdateNotification(category);
    return GameRoot::GameNotification().GetData(category, target).on;
  }
  UserDataSystem& user() { return GameRoot::UserData(); }
};

TEST_F(BadgeRulesTest, TheWorkshopsManagersWaitForTheWorkshop) {
  static constexpr int manager = 22, group = Config::ManagerCategory::Workspace;
  mode().ManagerCardData.add(manager, 1000, 1, true);
  mode().Material = 1000000;
  // Shows that the upgrade itself is possible. The dark group badge below is then due to the
  // workshop, whose count is the only thing that changes before it lights.
  ASSERT_TRUE(isLit(Badges::ManagerUpgrade, manager));
  EXPECT_FALSE(isLit(Badges::EnableManagerUpgradeGroup, group));
  workshopRecord().ConstructionCntProerty = 2;
  EXPECT_TRUE(isLit(Badges::EnableManagerUpgradeGroup, group));
}

TEST_F(BadgeRulesTest, TheShopOpensABoxBeforeItSellsIt) {
  user().ItemData.add(Config::ItemId::LegendBox, 1);
  EXPECT_FALSE(isLit(Badges::ShopUsableItem)) << "the next start opens it";
  user().ItemData.add(Config::ItemId::WorkspaceBox, 1);
  EXPECT_TRUE(isLit(Badges::ShopUsableItem));
}

TEST_F(BadgeRulesTest, AManagersHouseHasNoCoinsToCollect) {
  // The house's time lies a day before the stopped clock, which leaves coins to collect until a
  // manager takes over.
  villageRecord().VillageHouseDict.add(1, 1, GameTime::of(2024, 3, 4), 1, 0, 100, 0);
  EXPECT_TRUE(isLit(Badges::VillageEnableHouseCoin));
  user().mainData->ManagerCardData.add(VillageSystem::houseManager(1), 0, 1, true);
  // If the card had not made the house automatic, the dark badge below would prove nothing.
  ASSERT_TRUE(VillageSystem::IsAutoHouse(1));
  EXPECT_FALSE(isLit(Badges::VillageEnableHouseCoin));
}
