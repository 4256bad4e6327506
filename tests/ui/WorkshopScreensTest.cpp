#include "engine/ui/Button.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/widgets/TabSet.hpp"
#include "village/pages/PageManageWorkShop.hpp"
#include "village/pages/WorkShopOrderComponent.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

// The express offer runs out, and three others take the place of those that the player was looking at.
TEST_F(GameScreen, NobodyAcceptsAnOfferThatHeHasNotSeen) {
  auto& workshop = *GameRoot::UserData().WorkSpaceData;
  workshop.ConstructionCntProerty = 2;
  GameRoot::WorkSpaceSystem().Init();
  auto& page = show(engine::Prefab::load(PageManageWorkShop::path.path));
  run(1);
  auto& offers = *page.below<WorkShopOrderComponent>()[0];
  offers.Customers->select(1);
  workshop.ResetOrderList(true);
  EXPECT_EQ(offers.Customers->selected(), 0);
  offers.btnAccept->click();
  EXPECT_FALSE(workshop.CurOrder());
  run(0.6f);
  offers.btnAccept->click();
  EXPECT_TRUE(workshop.CurOrder());
}
