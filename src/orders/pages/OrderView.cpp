// What all views share, and the one that tells what the player waits for.
#include "orders/pages/OrderView.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"

static engine::Known<OrderStayView> known{"OrderStayView"};

void IOrderView::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  RefreshText();
}
void IOrderView::disabled() {
  if (GameRoot::isRunning()) GameRoot::UISystem().RemoveLocalizeRefresh(*this);
}
void IOrderView::follow(engine::Property<State>& line) {
  line.subscribe(disposables, [this](State) { RefreshText(); });
}

// --- no offers ---

void OrderStayView::fields(engine::Fields& f) {
  f.add<&OrderStayView::textContext, &OrderStayView::textNormalOrderTime>(this);
}

void OrderStayView::loaded() {
  auto& orders = GameRoot::OrderSystem();
  follow(orders.NormalOrderState);
  orders.OrderCoolTime.subscribe(disposables, [this](int seconds) {
    textNormalOrderTime->setText(localized("str_new_orders_available", std::max(0, seconds)));
  });
}

void OrderStayView::RefreshText() {
  State state = GameRoot::OrderSystem().NormalOrderState;
  object.setActive(state != State::SelectWait);
  textContext->setText(localized(state == State::None       ? "str_desc_no_inventory"
                                 : state == State::WaitTime ? "str_desc_get_new_order"
                                                            : "str_desc_waiting_order"));
  textNormalOrderTime->object.setActive(state == State::WaitTime);
}
