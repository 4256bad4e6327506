// An order from its first delivered piece to its reward.
#include "economy/CardBoxes.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/RewardEffects.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "platform/QfMaxProp.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>
#include <cmath>
#include <limits>

// --- delivery ---

bool OrderSystem::CollectNeedValue(int cnt) {
  if (!CurWorkOrder) return false;
  // A piece that finishes the order runs Complete() inside this call, so CurWorkOrder may already
  // be the next order or null when it returns. That is why only the result is kept here and the
  // pointer is not read again.
  bool isComplete = CurWorkOrder->AddValue(cnt);
  SyncData();
  return isComplete;
}

// True for the call whose pieces finish the order. By then Complete() has run and the queue has
// moved on.
bool OrderSystem::OrderInfo::AddValue(int cnt) {
  ReceiveCnt = ReceiveCnt + cnt;
  if (!IsFinishWork()) return false;
  Complete();
  return true;
}

// The count goes up first because takeReward() and ResetNormalOrder() read it later and expect
// this order to be in it. The pack is emptied before OrderComplete(), which can already start the
// next order.
void OrderSystem::OrderInfo::Complete() {
  GameRoot::UserData().AddRecordCount(Config::RecordCountKeys::OrderClearCnt, 1);
  packedWood().clear();
  GameRoot::OrderSystem().OrderComplete(*this);
  auto& tutorials = GameRoot::TutorialSystem();
  if (tutorials.IsClearTuto(TutorialSystem::Tuto_9) || tutorials.IsActive(TutorialSystem::Tuto_9)) return;
  if (!GameRoot::ShopSystem().NoAds) tutorials.OnActiveTutoEnd.add([] { QfMaxProp::OnNoAdsDue.run(); });
  tutorials.StartTutorial(TutorialSystem::Tuto_9, false);
}

// A subscription pays at once, the reward of an offer waits for the player, and the workshop has its wood already.
void OrderSystem::OrderComplete(OrderInfo& order) {
  // Has to be set before Done(). A normal order that reaches Done() in another state counts as
  // cancelled: the cool-down would start and takeReward() would pay nothing.
  if (order.Type == OrderType::Normal) NormalOrderState = OrderState::WorkingComplete;
  if (order.Type == OrderType::Subscribe) {
    auto& user = GameRoot::UserData();
    user.SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, order.RewardValue, true);
    if (IsSubscribeOrderAutoProperty) SubscibeOrderderCoolTimeInit();
  }
  Done();
}

// --- the current order and the queue ---

OrderSystem::Line& OrderSystem::lineOf(const OrderInfo& order) {
  if (order.Type == OrderType::Subscribe) return SubscribeOrderState;
  return order.Type == OrderType::Workspace ? WorkspaceOrderState : NormalOrderState;
}

// Accepting an order twice changes nothing. The first one becomes current, later ones wait at the
// back of the queue.
void OrderSystem::accept(OrderInfo& order) {
  if (CurWorkOrder == &order || std::ranges::count(OrderQueue, &order)) return;
  if (CurWorkOrder)
    OrderQueue.push_back(&order);
  else
    CurWorkOrder = &order;
  lineOf(order) = CurWorkOrder == &order ? OrderState::Working : OrderState::Wait;
}

void OrderSystem::Done() {
  // The lines go on before the order is gone, so that whatever starts here joins the end of the queue.
  if (CurWorkOrder) {
    OrderType type = CurWorkOrder->Type;
    if (type == OrderType::Workspace) coolDownWorkshop();
    if (type == OrderType::Subscribe && !IsSubscribeOrderAutoProperty) SubscribeOrderState = OrderState::Off;
    // Only a cancelled offer starts its cool-down here. A finished one says WorkingComplete and
    // waits for takeReward(), which ends in ResetNormalOrder().
    if (type == OrderType::Normal && NormalOrderState != OrderState::WorkingComplete) startCoolDown(false);
  }
  PrevOrder = CurWorkOrder;
  CurWorkOrder = nullptr;
  if (!OrderQueue.empty()) {
    CurWorkOrder = OrderQueue.front();
    OrderQueue.pop_front();
    // Cancel() gets here without passing through Complete(), so the pack is emptied here too
    // before the next order fills it.
    packedWood().clear();
    lineOf(*CurWorkOrder) = OrderState::Working;
  }
  if (NormalOrderState == OrderState::None) updateNormalLine();  // the wood that was kept for it is free again
  OnCurrentOrder();
}

// Works on the current order and only if it is of this type; an order still waiting in the queue
// stays there. OrderCancel is set before Done(), which picks what the line does next by its type
// and state.
void OrderSystem::OrderInfo::Cancel() {
  auto& orders = GameRoot::OrderSystem();
  if (!orders.CurWorkOrder || orders.CurWorkOrder->Type != Type) return;
  orders.CurWorkOrder->Active = false;
  orders.lineOf(*this) = OrderState::OrderCancel;
  if (Type == OrderType::Subscribe) orders.SubscibeOrderderCoolTimeInit();
  orders.Done();
}

// --- the reward of an offer ---

void OrderSystem::OrderInfo::WatchAd() {
  // The flag makes the raise happen once, however often this is called.
  if (DoubleReward) return;
  DoubleReward = true;
  float factor = GameRoot::OrderSystem().order_2x_ads;
  // The factor is applied in hundredths to keep the money in whole numbers: 2.5 becomes 250, and
  // 1000 * 250 / 100 gives 2500. Points are rounded up instead, so 3 of them become 8.
  RewardValue = RewardValue * int(factor * 100) / 100;
  RewardBizPoint = int(std::ceil(factor * float(RewardBizPoint)));
}

// The player watches these arrive.
static void fly(Config::CurrencyID currency, const BigInteger& amount, int row = 0) {
  // Amounts of 0 or less are skipped, so callers can pass on whatever an order holds.
  if (amount > 0) ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, currency, amount, {.row = row});
}

int OrderSystem::materialRoom(int material) {
  auto stat = ProjectUtility::GetWorkSpaceManagerAbilityValue(ManagerCardSystem::Workspace_Storage_Midx);
  // Without a storage ability there is no limit, and the largest int lets std::min() in
  // giveMaterial() keep the whole amount.
  if (!stat) return std::numeric_limits<int>::max();
  auto& workshop = workshopRecord();
  return material == Config::CurrencyID::Nail ? stat->NailMax - workshop.NailProperty
                                              : stat->PaintMax - workshop.PaintProperty;
}

// What does not fit is not paid: 30 nails with room for 20 give 20, and with a full store nothing
// flies.
static void giveMaterial(Config::CurrencyID material, int amount) {
  fly(material, std::min(amount, OrderSystem::materialRoom(material)));
}

static void giveReward(const OrderSystem::OrderInfo& order) {
  if (order.RewardNail > 0) return giveMaterial(Config::CurrencyID::Nail, order.RewardNail);
  if (order.RewardPaint > 0) return giveMaterial(Config::CurrencyID::Paint, order.RewardPaint);
  fly(Config::CurrencyID::Money, order.RewardValue);
  fly(Config::CurrencyID::Material, order.RewardBizPoint, 1);
}

void OrderSystem::ReceiveRewardOrder() {
  OpenedBox box = takeReward();
  if (box.product) ShowCardBox(box);
}

OpenedBox OrderSystem::takeReward() {
  // ResetNormalOrder() below leaves this state, so a second call pays nothing.
  if (NormalOrderState != OrderState::WorkingComplete) return {};
  OpenedBox box;
  if (auto* order = acceptedOffer()) {
    constexpr int kind = Config::ShopProductIdx::FreeBox;
    if (order->Box)
      box = GrantCardBox(kind, ProjectUtility::GetRandomGachaListByShopIdx(kind));
    else
      giveReward(*order);
    order->Active = false;
  }

  auto& user = GameRoot::UserData();
  GameRoot::MissionSystem().AddActiveQuestTypeValue(MissionSystem::OrdersCollected, 1, -1);
  GameRoot::LumberPassSystem().CheckToLumberMissionToOrder();
  GameRoot::PiggyBankSystem().GetToSaveGemByOrder();
  if (user.GetRecordValue(Config::RecordKeys::OpenOneTimeEvent) == 1)
    GameRoot::OneTimeEventSystem().AddPointByOrder();
  else
    GameRoot::OneTimeEventSystem().CheckOneTimeOpen();
  int orders = user.GetRecordCount(Config::RecordCountKeys::OrderClearCnt);
  if (orders >= 2 && !GameRoot::isEvent())
    fly(Config::CurrencyID::LumberStar, DefineExtention::whole("order_lumber_star"), -1);
  if (orders == 1) QfAnalyticsProp::AllEvent("m_first_order", {});
  // Must follow the payment. When the wait is skipped, this creates new offers at once, in the
  // same slots that hold the rewarded order.
  ResetNormalOrder();
  return box;
}
