// The page of orders, with offers that luck seldom brings together.
#include "engine/ui/Text.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/pages/OrderView.hpp"
#include "orders/pages/PageOrder.hpp"
#include "ui/GameScreen.hpp"
#include "ui/widgets/TabSet.hpp"

#include <set>

// The stock has grown since these came. For paint or a box a bigger order only takes more wood.
TEST_F(GameScreen, OnlyWhoPaysInMoneyIsWorthABiggerOrder) {
  auto& orders = GameRoot::OrderSystem();
  GameRoot::UserData().AddRecordCount(Config::RecordCountKeys::OrderClearCnt, 1);
  // Plenty of wood against offers that were made small, so the stock alone would allow a bigger
  // order for all three.
  orders.TotalWoodsInfo = {{Config::TreeGrade::Sawmill, 40}};
  orders.storageMaxCapacity = 1000;
  // The names are bound to the ready orders themselves, so Create fills them in place. This has to
  // happen before the view is shown below.
  auto& [money, paint, box] = orders.ReadyNormalOrder;
  money.Create(Config::TreeGrade::Sawmill, 1, 100, 3, 0, 0, 1);
  paint.Create(Config::TreeGrade::Sawmill, 1, 0, 0, 0, 3, 1);
  box.Create(Config::TreeGrade::Sawmill, 1, 0, 0, 0, 0, 1);
  box.Box = true;
  orders.NormalOrderState = OrderSystem::OrderState::SelectWait;

  auto& offers = *show(engine::Prefab::load(PageOrder::path.path)).below<NewOrderSelectView>()[0];
  // Offer 0 comes twice: after 1 and 2 have hidden the button, going back must bring it out again.
  for (auto& [offer, isWorthIt] : {std::pair{0, true}, {1, false}, {2, false}, {0, true}}) {
    offers.Tabs->select(offer);
    EXPECT_EQ(offers.NextOffers->object.active(), isWorthIt) << offer;
    // New offers must not change the answer for the chosen tab, so the same check is made before
    // and after.
    offers.showNextOffers();  // more wood comes in
    EXPECT_EQ(offers.NextOffers->object.active(), isWorthIt) << offer;
  }
}

TEST_F(GameScreen, CustomersAreTheSameWhenThePageIsBuiltAnew) {
  auto& orders = GameRoot::OrderSystem();
  // Three equal orders, so a customer's words can't differ because of the order itself.
  for (auto& offer : orders.ReadyNormalOrder) offer.Create(Config::TreeGrade::Sawmill, 1, 100, 3, 0, 0, 1);
  orders.NormalOrderState = OrderSystem::OrderState::SelectWait;
  // The page is not kept between visits, so its text is set afresh each time.
  ui.cacheMode = false;
  std::set<std::string> heard;
  for (int visit = 0; visit < 4; ++visit) {
    ui.OpenUI<PageOrder>();
    run(1);
    auto& page = *ui.GetUI<PageOrder>();
    heard.insert(page.object.below<NewOrderSelectView>()[0]->textConversation->text());
    page.Hide();
    run(1);
  }
  // Four visits put their text into a set; a single entry means the customer said the same each
  // time.
  EXPECT_EQ(heard.size(), 1u);
}
