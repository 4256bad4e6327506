/*
 * Draws the delivery card of one order line, chosen by the number in Line. The functions line()
 * and order() turn that number into the line's state and its order, so the rest is written once
 * for all three lines. RefreshText decides from the state whether the card is shown and which
 * buttons it has, then follows the delivered count. The sleeping driver and the wood warning also
 * change while the state stays the same, so they have subscriptions of their own.
 */
#include "badges/GameNotificationSystem.hpp"
#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "orders/pages/Customers.hpp"
#include "orders/pages/OrderView.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/NavigatorSystem.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"

static engine::Known<DeliveryView> known{"DeliveryView"};

using Type = OrderSystem::OrderType;

void DeliveryView::fields(engine::Fields& f) {
  using View = DeliveryView;
  f.add<&View::Line, &View::Order, &View::sliderProgress, &View::textProgress, &View::btnReceipt, &View::btnStop,
        &View::btnSleepFork, &View::ProgressRoot, &View::Name, &View::woodGradeWarrning>(this);
}

void DeliveryView::loaded() {
  btnReceipt->onClick.add({this, &DeliveryView::OnClickReceipt});
  btnStop->onClick.add({this, &DeliveryView::OnClickStop});
  btnSleepFork->onClick.add({this, [this] {
                               auto* hub = InGameLumberStage::current();
                               if (!hub) return;
                               if (Line == int(Type::Workspace)) return hub->OnClickPutOnWorkspaceDelivery();
                               hub->OnClickPutOnDelivery();
                             }});
  GameRoot::NavigatorSystem().listVehicleNavi.onSize(disposables, [this](int) { showSleeper(); });
  // Registered ahead of follow: showIncome does nothing on an inactive card, and RefreshText
  // deactivates the card in the states that it doesn't show.
  if (Line == int(Type::Subscribe)) line().onChange(disposables, [this](State) { showIncome(); });
  follow(line());
  auto& warning = GameRoot::GameNotification().GetData(GameNotificationSystem::WorkOrderError);
  warning.on.onChange(disposables, [this](bool) { showWarning(); });
}

// --- which order ---

engine::Property<OrderSystem::OrderState>& DeliveryView::line() const {
  auto& orders = GameRoot::OrderSystem();
  if (Line == int(Type::Subscribe)) return orders.SubscribeOrderState;
  return Line == int(Type::Workspace) ? orders.WorkspaceOrderState : orders.NormalOrderState;
}
// Looked up anew at each use, because the accepted one of the three offers can be another one next
// time.
OrderSystem::OrderInfo& DeliveryView::order() const {
  auto& orders = GameRoot::OrderSystem();
  if (Line == int(Type::Subscribe)) return orders.ReadySubscribeOrder;
  return Line == int(Type::Workspace) ? orders.ReadyWorkspaceOrder : orders.GetActiveNormalInfo();
}

// --- the card ---

void DeliveryView::RefreshText() {
  State state = line();
  bool isOnItsWay = state == State::Working;
  bool mayStart = Line == int(Type::Workspace) && state == State::SelectWait;
  bool isDone = state == State::WorkingComplete;
  // The old subscription belongs to the previous order and its goal. It must go even when the card
  // is hidden, or it would go on writing into the slider.
  progress.clear();
  object.setActive(isOnItsWay || mayStart || isDone);
  if (!object.activeSelf()) return;

  auto& shown = order();
  Order->Set(shown, customerPicture(shown));
  ProgressRoot->setActive(isOnItsWay);
  btnReceipt->object.setActive(mayStart || isDone);
  btnStop->object.setActive(isOnItsWay);
  Name->setActive(Line == int(Type::Normal) || mayStart);  // otherwise the state above tells it
  showSleeper();
  showWarning();
  // The goal is copied here while the delivered count is followed: 12 of 40 pieces sets the slider
  // to 12 out of 40.
  shown.ReceiveCnt.subscribe(progress, [this, needed = shown.NeedTreeCnt](int delivered) {
    sliderProgress->set(float(delivered), float(needed));
    textProgress->setText(localized("str_delivery", delivered, needed));
  });
}

// The workshop's order tells it before it is started.
bool DeliveryView::isWoodMissing() const {
  auto& orders = GameRoot::OrderSystem();
  if (line() == State::Working) return !orders.IsActiveOrderGrade();
  auto& wanted = order();
  // Before the start, either source is enough. An order for 30 pieces with 20 in stock warns only
  // if no production line makes that grade.
  return line() == State::SelectWait && !orders.GetActiveTreeGrade(wanted.NeedTreeGrade) &&
         orders.stored(wanted.NeedTreeGrade) < wanted.NeedTreeCnt;
}
void DeliveryView::showWarning() { woodGradeWarrning->setActive(isWoodMissing()); }

void DeliveryView::showSleeper() {
  // Offers and subscriptions share one driver; the workshop has its own.
  int driver = Line == int(Type::Workspace) ? Config::ManagerAutoType::DeliveryWorkspaceVehicle
                                            : Config::ManagerAutoType::DeliveryVehicle;
  bool isAsleep = GameRoot::NavigatorSystem().listVehicleNavi.contains(driver);
  btnSleepFork->object.setActive(isAsleep && line() == State::Working);
}

// A subscription pays by itself.
void DeliveryView::showIncome() {
  // Runs at every change of state, so an order that stopped short, say at 10 of 25 pieces, must be
  // kept out here.
  if (!object.active() || !order().IsFinishWork()) return;
  auto& place = Order->imgRewardIcon->object.place;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Money, order().RewardValue,
                                  {.startPos = place.toWorld(place.box().center()), .reward = false});
}

void DeliveryView::OnClickReceipt() {
  auto& orders = GameRoot::OrderSystem();
  if (Line != int(Type::Workspace)) return orders.ReceiveRewardOrder();
  orders.StartWorkspaceOrder();
  // If another order is being delivered, this one joins the queue and the card is hidden, so there
  // is nothing to scroll to.
  if (object.activeSelf()) showWhole();  // on its way the card is taller
}

// The workshop keeps what it has got.
void DeliveryView::OnClickStop() {
  if (Line == int(Type::Workspace)) return order().Cancel();
  // The order is looked up when the player confirms, not when he is asked, since it may have
  // changed in between.
  askToConfirm("str_order_stop", {this, [this] { order().Cancel(); }});
}
