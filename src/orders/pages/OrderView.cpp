// What all views share, and the one that tells what the player waits for.
#include "orders/pages/OrderView.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/GemPrice.hpp"

static engine::Known<OrderStayView> known{"OrderStayView"};

void IOrderView::enabled() {
  // Registered only while shown; disabled takes it back, so the two have to stay a pair.
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  RefreshText();
}
void IOrderView::disabled() { UISystem::RemoveLocalizeRefresh(*this); }
void IOrderView::follow(engine::Property<State>& line) {
  // The subscription is not dropped when the view is hidden. That is how a hidden view still hears
  // of a change and can show itself again in RefreshText.
  line.subscribe(disposables, [this](State) { RefreshText(); });
}

void IOrderView::showWhole() {
  static constexpr float gliding = 2;
  // The view has to sit inside a ScrollView, as the result is used without a check. The layout is
  // brought up to date first, so that the list glides to where the view really ends up.
  auto* list = object.above<engine::ScrollView>();
  engine::layoutNow(list->object);
  list->bringIntoView(object, gliding);
}

std::string newOrderIn(int seconds) {
  // A wait that has already run out counts as zero seconds.
  return localized("str_new_orders_available",
                   ProjectUtility::GetTimeStringFormattingShort(std::max(0, seconds), true));
}

// --- no offers ---

void OrderStayView::fields(engine::Fields& f) {
  f.add<&OrderStayView::waitRoot, &OrderStayView::textContext, &OrderStayView::textNormalOrderTime,
        &OrderStayView::textGemCost, &OrderStayView::CashBtn, &OrderStayView::adsBtn>(this);
}

void OrderStayView::loaded() {
  auto& orders = GameRoot::OrderSystem();
  CashBtn->onClick.add({this, &OrderStayView::OnClickCash});
  follow(orders.NormalOrderState);
  orders.OrderCoolTime.subscribe(disposables, [this](int seconds) { countDown(seconds); });
  adsBtn->Init({this,
                [&orders] {
                  // The next offers may have arrived while the ad was running; they must not be
                  // replaced by new ones.
                  if (orders.NormalOrderState == State::WaitTime) orders.CreateNormalOrder();
                }},
               QfMaxProp::AdRewardType::NewOrder);
  GameRoot::ShopSystem().NoAds.subscribe(disposables, [this](bool) { adsBtn->NoAdsCheck(); });
  orders.SkipOrderCoolTime.subscribe(disposables, [this](int) { showAds(); });
}

// Players without ads have to wait a little for the next free turn.
void OrderStayView::showAds() {
  // While the free turn is resting, the button shows the time left and cannot be pressed; at zero
  // it says so and is open again.
  int seconds = GameRoot::OrderSystem().SkipOrderCoolTime;
  adsBtn->SetAdsText(seconds > 0 ? ProjectUtility::GetTimeStringFormattingShort(seconds) : localized("str_now"));
  adsBtn->Interactable(seconds <= 0);
}

// The longer the wait, the dearer; the rows begin with the longest.
static int priceOfWait(int seconds) {
  auto& rows = Tables::GetTable<Quenfel::OrderGem>().DataList();
  const Quenfel::OrderGemData* price = &rows.front();
  // The last row that still covers the wait wins. With rows of 600, 300 and 60 seconds, a wait of
  // 200 takes the 300 row. A wait longer than all rows keeps the first, so the table must not be
  // empty.
  for (auto& row : rows)
    if (row.start_time >= seconds) price = &row;
  return GameRoot::ShopSystem().NoAds ? price->noads_gem_value : price->gem_value;
}

void OrderStayView::countDown(int seconds) {
  textNormalOrderTime->setText(newOrderIn(seconds));
  // The price is kept, so that a tap charges the number the player last saw.
  cashCost = priceOfWait(seconds);
  textGemCost->Set(float(cashCost));
}

void OrderStayView::OnClickCash() {
  // The state is checked before the gems are taken, so nobody pays for offers that are already
  // there. A payment that fails leaves the wait as it was.
  if (GameRoot::OrderSystem().NormalOrderState != State::WaitTime) return;
  if (!payGems(cashCost, QfAnalyticsProp::LogCostCashType::SpeedOrder)) return;
  GameRoot::OrderSystem().CreateNormalOrder();
}

void OrderStayView::RefreshText() {
  auto& orders = GameRoot::OrderSystem();
  State state = orders.NormalOrderState;
  bool isEmpty = state == State::None && orders.TotalWoodsInfo.empty();  // else accepted orders need what there is
  object.setActive(state != State::SelectWait);
  textContext->setText(localized(isEmpty                    ? "str_desc_no_inventory"
                                 : state == State::WaitTime ? "str_desc_get_new_order"
                                                            : "str_desc_waiting_order"));
  // The time and the ad button are written here too, because their texts depend on the language
  // and not only on the clock.
  countDown(orders.OrderCoolTime);
  showAds();
  waitRoot->setActive(state == State::WaitTime);
}
