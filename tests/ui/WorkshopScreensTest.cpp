/*
 * Shows the workshop page over the saved workshop record and checks that its widgets follow
 * changes in that record. Clicks go through the page's own buttons, and their effect is read back
 * from the record.
 */
#include "engine/ui/Button.hpp"
#include "ui/GameScreen.hpp"
#include "ui/widgets/TabSet.hpp"
#include "village/pages/HouseCard.hpp"
#include "village/pages/PageManageWorkShop.hpp"
#include "village/pages/WorkShopOrderComponent.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

static engine::Object& showWorkshop(GameScreen& screen) {
  // Two finished constructions open the workshop. They are set before Init, which then finds it
  // open and has offers ready for the page.
  workshopRecord().ConstructionCntProerty = 2;
  GameRoot::WorkSpaceSystem().Init();
  return screen.show(engine::Prefab::load(PageManageWorkShop::path.path));
}

// The express offer runs out, and three others take the place of those that the player was looking at.
TEST_F(GameScreen, NobodyAcceptsAnOfferThatHeHasNotSeen) {
  auto& workshop = workshopRecord();
  auto& page = showWorkshop(*this);
  run(1);
  auto& offers = *page.below<WorkShopOrderComponent>()[0];
  offers.Customers->select(1);
  workshop.ResetOrderList(true);
  EXPECT_EQ(offers.Customers->selected(), 0);
  offers.btnAccept->click();
  // The click right after the change is ignored. The same button accepts 0.6 seconds later, when
  // the new offers have been in view.
  EXPECT_FALSE(workshop.CurOrder());
  run(0.6f);
  offers.btnAccept->click();
  EXPECT_TRUE(workshop.CurOrder());
}

TEST_F(GameScreen, AFinishedExpressHouseHasNoTimeLimit) {
  auto& workshop = workshopRecord();
  auto& page = showWorkshop(*this);
  // Marked before it is selected, so that the accepted order is an express one.
  workshop.OrderList[0].isLimit = true;
  GameRoot::WorkSpaceSystem().SelectOrder(0);
  run(1);
  auto& limit = *page.below<HouseCard>()[0]->Express;
  EXPECT_TRUE(limit.active());
  workshop.CurBuildState = WorkSpaceSystem::Done;
  EXPECT_FALSE(limit.active());
}
