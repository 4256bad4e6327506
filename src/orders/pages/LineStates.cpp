// What the lines without offers are doing, each above its order.
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "orders/pages/OrderView.hpp"
#include "ui/widgets/Icons.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

static engine::Known<SubscriptStateView> subscription{"SubscriptStateView"};
static engine::Known<WorkspaceStateView> workshop{"WorkspaceStateView"};

// --- subscriptions ---

void SubscriptStateView::fields(engine::Fields& f) {
  f.add<&SubscriptStateView::textContext, &SubscriptStateView::textNeed, &SubscriptStateView::profileImg,
        &SubscriptStateView::btnSub>(this);
}

void SubscriptStateView::loaded() {
  auto& orders = GameRoot::OrderSystem();
  btnSub->onClick.add({this, &SubscriptStateView::OnClickSub});
  follow(orders.SubscribeOrderState);
  // The state stays WaitTime while the seconds run down, so the countdown needs its own
  // subscription.
  orders.SubscribeOrderCoolTime.subscribe(disposables, [this](int) { RefreshText(); });
  orders.IsPossibleSubscribeOrder.subscribe(disposables, [this](bool) { RefreshText(); });
}

// Subscriptions are switched on and off with their manager.
void SubscriptStateView::OnClickSub() { ManagerPopup::open(GameRoot::OrderSystem().storage_manager_idx()); }

void SubscriptStateView::RefreshText() {
  auto& orders = GameRoot::OrderSystem();
  auto& managers = GameRoot::ManagerCardSystem();
  int manager = orders.storage_manager_idx();
  auto* card = ManagerCardSystem::FindManagerCardData(manager);
  // Without a card for the storage manager, or before it is open, the whole view stays away and
  // the rest is skipped.
  object.setActive(card && card->IsOpen());
  if (!object.activeSelf()) return;

  State state = orders.SubscribeOrderState;
  // The last case takes in every other state, Wait among them.
  textContext->setText(state == State::Working    ? localized("str_status_delivering")
                       : state == State::Off      ? localized("str_off_status")
                       : state == State::WaitTime ? newOrderIn(orders.SubscribeOrderCoolTime)
                                                  : localized("str_status_queued"));
  profileImg->setSprite(ProjectUtility::GetContractManagerImg());
  bool isGoodEnough = managers.IsManagerStageAutoCheck(manager);
  // The line about the needed level shows only while the manager is below it. Its text is filled
  // in either way, and left as it was if the table has no row for him.
  textNeed->object.setActive(!isGoodEnough);
  if (auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager))
    textNeed->setText(
        localized("str_manager_need_level", localized(row->name), managers.StageManagerAutoLevel(manager)));
}

// --- the workshop ---

void WorkspaceStateView::fields(engine::Fields& f) { f.add<&WorkspaceStateView::textContext>(this); }

void WorkspaceStateView::loaded() {
  auto& orders = GameRoot::OrderSystem();
  follow(orders.WorkspaceOrderState);
  orders.WorkspaceCoolTime.subscribe(disposables, [this](int) { RefreshText(); });
  // Whether Off is shown at all depends on this flag, which can change while the state doesn't.
  orders.IsPossibleWorkspaceOrder.subscribe(disposables, [this](bool) { RefreshText(); });
}

// With a full workshop the end of the countdown would bring no order, so the text names the lack
// of room instead of the seconds.
static std::string pause(int seconds) {
  return GameRoot::OrderSystem().workshopRoom() > 0 ? newOrderIn(seconds) : localized("str_workshop_order_tree_max");
}

// The order of the tests matters: a finished workshop is simply off, a locked construction names
// what it waits for, and otherwise the number of the next construction is told. With 2 in the
// record the text says 3.
static std::string whyOff() {
  auto& workshop = GameRoot::WorkSpaceSystem();
  if (workshop.isBuilt()) return localized("str_off");
  if (workshop.LockConstruction) return localized(workshop.whatItWaitsFor());
  return localized("str_workshop_waiting", workshopRecord().ConstructionCntProerty + 1);
}

// While an order waits to be started, its card says enough.
void WorkspaceStateView::RefreshText() {
  auto& orders = GameRoot::OrderSystem();
  State state = orders.WorkspaceOrderState;
  int seconds = orders.WorkspaceCoolTime;
  // WorkspaceCoolTime is -1 when nothing is awaited. WaitTime with no seconds left counts as no
  // pause, and the view is hidden rather than showing an empty countdown.
  bool isPaused = state == State::WaitTime && seconds > 0;
  bool isOff = state == State::Off && orders.IsPossibleWorkspaceOrder;
  bool isAccepted = state == State::Working || state == State::Wait;
  // Events have no workshop line. Outside them SelectWait and WorkingComplete match none of the
  // three flags, which leaves the place to the card.
  object.setActive(!GameRoot::isEvent() && (isPaused || isOff || isAccepted));
  if (!object.activeSelf()) return;
  // The view is active only if one of the three flags holds, so what remains for the last text is
  // Wait, an accepted order in the queue.
  textContext->setText(isPaused                  ? pause(seconds)
                       : isOff                   ? whyOff()
                       : state == State::Working ? localized("str_in_delivery")
                                                 : localized("str_status_queued"));
}
