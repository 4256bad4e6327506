// The two lines without a choice of offers: subscriptions, which start by themselves, and the wood for the workshop.
#include "economy/ManagerAbilities.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderClock.hpp"
#include "orders/OrderSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>

// Looked up at each call, so it is the record of the stage being played now. A reference to it
// shouldn't be kept beyond a change of stage.
static OrderData& record() { return currentStage().OrderData; }

// --- subscriptions ---

void OrderSystem::CheckAutoOrder() {
  // Subscriptions run by themselves only while the player has them and they are possible here.
  // Otherwise the one being worked on is cancelled, and one that merely waits is taken out of the
  // queue and switched off.
  IsSubscribeOrderAutoProperty = GameRoot::UserData().SubscribeOrder && IsPossibleSubscribeOrder;
  if (IsSubscribeOrderAutoProperty) return CheckStartSubscibeOrder();
  if (CurWorkOrder == &ReadySubscribeOrder) return ReadySubscribeOrder.Cancel();
  std::erase(OrderQueue, &ReadySubscribeOrder);
  SubscribeOrderState = OrderState::Off;
}

void OrderSystem::CheckStartSubscibeOrder() {
  // One that is running or queued is left alone, so this can be called repeatedly without starting
  // a second.
  if (SubscribeOrderState == OrderState::Working || SubscribeOrderState == OrderState::Wait) return;
  if (IsSubscribeOrderAutoProperty && !woodForBuyers().empty())
    CreateSubscribeOrder();
  else if (CurWorkOrder != &ReadySubscribeOrder)
    SubscibeOrderderCoolTimeInit();
}

void OrderSystem::StartSubscribeOrder() { accept(ReadySubscribeOrder); }

void OrderSystem::SubscibeOrderderCoolTimeInit() {
  // The end is kept in the stage's record as a point in time. UpdateOneSecond then runs at once
  // instead of at the next tick.
  record().SubscribeOrderCoolTimeEnd = orderTimeIn(order_subscribe_cooltime);
  SubscribeOrderState = OrderState::WaitTime;
  UpdateOneSecond();
}

// When its wood has run out for good, it ends with what is left of that. Once this is delivered, it is paid, and a
// subscription for other wood takes its place.
void OrderSystem::replaceUsedUpSubscription() {
  if (SubscribeOrderState != OrderState::Working || IsActiveOrderGrade()) return;
  auto& order = ReadySubscribeOrder;
  int left = whatThereIs();
  // Decided before ShortenTo changes the order. If 6 of 10 are delivered and whatThereIs gives 6,
  // it is over; with 8 it is shortened to 8 and goes on.
  bool isOver = left <= order.ReceiveCnt;
  // With no other wood to sell, a finished one would have no successor, so it is left untouched.
  if (isOver && woodForBuyers().empty()) return;
  order.ShortenTo(left);
  if (isOver) {
    auto& user = GameRoot::UserData();
    // Paid before CreateSubscribeOrder, since order refers to ReadySubscribeOrder itself and would
    // then hold the next one's reward.
    user.SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, order.RewardValue, true);
    CreateSubscribeOrder();
  }
  // The state may be Working before and after, so the new amounts have to be announced by hand.
  SubscribeOrderState.tell();
}

// --- the workshop ---

bool OrderSystem::isWorkshopOpen() { return !GameRoot::isEvent() && GameRoot::WorkSpaceSystem().isBuilt(); }

// True means that the storage has room, not that an order was made. A full storage only clears the
// flag and leaves an offer or running order as it is.
bool OrderSystem::CheckWorkSpaceOrder() {
  if (GameRoot::isEvent()) {
    WorkspaceOrderState = OrderState::Off;
    return false;
  }
  auto& workshop = workshopRecord();
  auto stat = ProjectUtility::GetWorkSpaceManagerAbilityValue(ManagerCardSystem::Workspace_Storage_Midx);
  // Wood on the way isn't counted here, but it is in workshopRoom: with 90 stored, 10 coming and
  // 100 at most, this finds room, and orderWorkshopWood then starts the wait.
  bool hasRoom = stat && workshop.TreeCntProperty < stat->WoodMax;
  if (!hasRoom) {
    IsPossibleWorkspaceOrder = false;
    return false;
  }
  if (isWorkshopOpen() || GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_12))
    IsPossibleWorkspaceOrder = true;
  // Only from these two states is an order made, so an offer, a running order or a wait isn't
  // overwritten.
  if (WorkspaceOrderState == OrderState::None || WorkspaceOrderState == OrderState::Off) CreateWorkspaceBuildOrder();
  return true;
}

// A building site goes before the workshop's own supply. With neither, the state stays as it was.
void OrderSystem::CreateWorkspaceBuildOrder() {
  if (GameRoot::WorkSpaceSystem().IsRunWorkSpaceBuilding())
    orderConstructionWood();
  else if (isWorkshopOpen())
    orderWorkshopWood();
}

// Beams, which count as four units each; once they have run out for good, whatever there is.
void OrderSystem::orderConstructionWood() {
  auto& workshop = workshopRecord();
  // The first construction may be supplied in any stage, later ones only after stage 1; both need
  // the tutorial step done.
  bool isFirst = workshop.ConstructionCntProerty == 0;
  bool isAllowed = isFirst || currentStage().StageIdx > 1;
  if (!isAllowed || !GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_12)) {
    WorkspaceOrderState = OrderState::Off;
    return;
  }
  int needed = DefineExtention::whole(isFirst ? "workshop_cant_count" : "workshop_cant_count2");
  // Each side is rounded down to whole beams before subtracting. At four units a beam, 40 needed
  // and 7 stored make 10 - 1 = 9 pieces, not 33 / 4 = 8.
  int pieces = needed / Config::TreeCapacity - workshop.TreeCntProperty / Config::TreeCapacity;
  constexpr auto beams = Config::TreeGrade::Sawmill;
  if (!comesAgain(beams) && stored(beams) < pieces) return orderWorkshopWood();
  ReadyWorkspaceOrder.Create(beams, pieces, 0, 0, 0, 0, 1);
  SyncData();
  WorkspaceOrderState = OrderState::SelectWait;
}

// The plainest wood in stock.
int OrderSystem::gradeForWorkshop() const {
  auto plainest = std::ranges::min_element(TotalWoodsInfo, {}, &WoodInfo::Grade);
  // Without any wood it falls back to beams, so callers that need real stock must check
  // TotalWoodsInfo themselves.
  return plainest == TotalWoodsInfo.end() ? int(Config::TreeGrade::Sawmill) : plainest->Grade;
}
int OrderSystem::workshopRoom() const {
  auto stat = ProjectUtility::GetWorkSpaceManagerAbilityValue(ManagerCardSystem::Workspace_Storage_Midx);
  auto& workshop = workshopRecord();
  // Wood on the way already has its place. With 50 at most, 30 stored, 10 coming and four units a
  // piece, 10 units are free and 2 pieces fit. A missing stat counts as no room.
  int units = stat ? stat->WoodMax - workshop.TreeCntProperty - workshop.WoodOnTheWay : 0;
  return std::max(0, units) / ProjectUtility::GetTreeCapacity(gradeForWorkshop());
}

// The least of stock, limit per order and room, so the order can be filled at once from what is
// stored.
int OrderSystem::piecesForWorkshop() const {
  return std::min({stored(gradeForWorkshop()), workshop_order_max_wood, workshopRoom()});
}

void OrderSystem::orderWorkshopWood() {
  // A full storage waits for the cooldown, while a lack of wood switches the line off, which lets
  // CheckWorkSpaceOrder try again at its next call.
  if (workshopRoom() < 1) return coolDownWorkshop();
  if (TotalWoodsInfo.empty()) {
    WorkspaceOrderState = OrderState::Off;
    return;
  }
  ReadyWorkspaceOrder.Create(gradeForWorkshop(), piecesForWorkshop(), 0, 0, 0, 0, 1);
  WorkspaceOrderState = OrderState::SelectWait;
}

// It was made of what there was then. Only constructions know how many beams they need.
bool OrderSystem::isWorkshopOfferOutdated() const {
  auto& offer = ReadyWorkspaceOrder;
  // Beams before the workshop is open are for a construction, whose amount is fixed by its need
  // and not by the stock.
  if (offer.NeedTreeGrade == Config::TreeGrade::Sawmill && !isWorkshopOpen()) return false;
  int left = stored(offer.NeedTreeGrade);
  // Outdated once twice as much could go, or at most half is left. An offer of 10 is replaced when
  // 20 are possible or when 1 to 5 remain; with none left, replaceUsedUpWood decides by itself.
  return piecesForWorkshop() >= 2 * offer.NeedTreeCnt || (left > 0 && 2 * left <= offer.NeedTreeCnt);
}

// Nobody chose the wood for the workshop, so what has run out makes way for what there is.
void OrderSystem::replaceUsedUpWood() {
  auto& order = ReadyWorkspaceOrder;
  // Noted now, because CreateWorkspaceBuildOrder changes the state.
  bool isOffered = WorkspaceOrderState == OrderState::SelectWait;
  // An offer needs wood that comes again or enough in stock for its full amount. Otherwise only a
  // running order whose wood is no longer active counts as used up.
  bool isThere = isOffered ? comesAgain(order.NeedTreeGrade) || stored(order.NeedTreeGrade) >= order.NeedTreeCnt
                           : WorkspaceOrderState != OrderState::Working || IsActiveOrderGrade();
  bool isLeft = isThere && !(isOffered && isWorkshopOfferOutdated());
  if (isLeft || TotalWoodsInfo.empty()) return;
  CreateWorkspaceBuildOrder();
  // A new offer leaves the state at SelectWait, so the change has to be announced by hand.
  if (isOffered) return WorkspaceOrderState.tell();
  // SelectWait shows that a new order was made. Without it the running one simply ends; with it
  // the new one goes straight back to Working, with no second acceptance by the player.
  if (WorkspaceOrderState != OrderState::SelectWait) return Done();
  WorkspaceOrderState = OrderState::Working;
  OnCurrentOrder();
}

void OrderSystem::StartWorkspaceOrder() { accept(ReadyWorkspaceOrder); }

void OrderSystem::coolDownWorkshop() {
  record().WorkspaceOrderCoolTimeEnd = orderTimeIn(order_workspace_cooltime);
  WorkspaceOrderState = OrderState::WaitTime;
  UpdateOneSecond();
}
