/*
 * Keeps the badge on the order button in step with the OrderSystem. Changes of either order state
 * or of the current order end in RefreshToReddot, which picks what to show from scratch, while the
 * countdown and the full storage have lines of their own. A delivery on its way comes first, then
 * a finished order, then offers, then the wait.
 */
#include "orders/pages/OrderNotification.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "orders/OrderSystem.hpp"
#include "ui/widgets/TweenScriptComponent.hpp"

static engine::Known<OrderNotification> known{"OrderNotification"};

using State = OrderSystem::OrderState;

void OrderNotification::fields(engine::Fields& f) {
  using Badge = OrderNotification;
  f.add<&Badge::TimerRoot, &Badge::ReddotRoot, &Badge::ProgressRoot, &Badge::ClearRoot, &Badge::FullRoot,
        &Badge::textWaitTime, &Badge::textOrderCount, &Badge::sliderOrder, &Badge::ClickTweenSeq>(this);
}

void OrderNotification::loaded() {
  auto& orders = GameRoot::OrderSystem();
  orders.OrderCoolTime.subscribe(
      lines_, [this](int seconds) { textWaitTime->setText(ProjectUtility::GetTimeStringFormattingShort(seconds)); });
  orders.NormalOrderState.subscribe(lines_, [this](State) { RefreshToReddot(); });
  orders.WorkspaceOrderState.subscribe(lines_, [this](State) { RefreshToReddot(); });
  orders.IsStorageFull.subscribe(lines_, [this](bool isFull) { FullRoot->setActive(isFull); });
  // This is assigned, not added like the subscriptions above, so the badge takes the place of
  // whatever was set there.
  orders.OnCurrentOrder = {this, &OrderNotification::RefreshToReddot};
}

// A subscription needs no attention: its progress stays at the beginning, and whatever else waits goes before it.
void OrderNotification::RefreshToReddot() {
  auto& orders = GameRoot::OrderSystem();
  State normal = orders.NormalOrderState, workshop = orders.WorkspaceOrderState;
  auto* current = orders.CurWorkOrder;
  bool isSubscription = current && current->Type == OrderSystem::OrderType::Subscribe;
  bool isOnItsWay = current && !isSubscription && !current->IsFinishWork();

  // All normal offers count, plus one for the workshop: three and a waiting workshop make 4.
  int offers =
      (normal == State::SelectWait ? int(orders.ReadyNormalOrder.size()) : 0) + (workshop == State::SelectWait ? 1 : 0);
  bool isPaid = !isOnItsWay && normal == State::WorkingComplete;
  bool isOffered = !isOnItsWay && !isPaid && offers > 0;
  // A delivery on its way is quiet too, as it rules out both other cases; it shows the progress
  // but not the timer.
  bool isQuiet = !isPaid && !isOffered;
  ClearRoot->setActive(isPaid);
  ReddotRoot->setActive(isOffered);
  ProgressRoot->setActive(isQuiet && current);
  TimerRoot->setActive(isQuiet && !isOnItsWay && normal == State::WaitTime);
  textOrderCount->setText(std::to_string(offers));

  // The line to the previous order has to go first, or its deliveries would keep moving the
  // slider.
  progress_.clear();
  sliderOrder->set(0, 1);
  if (isOnItsWay)
    current->ReceiveCnt.subscribe(progress_, [this, needed = current->NeedTreeCnt](int delivered) {
      sliderOrder->set(float(delivered), float(needed));
    });

  if (isQuiet)
    ClickTweenSeq->InitPause();
  else
    ClickTweenSeq->Play();
}
