/*
 * Starts the three order lines of a sawmill, counts the wood in its save rooms and moves the lines
 * on with a tick. Init() reads the constants, the stock and the stage's record in that order,
 * takes up the orders again and only then starts to watch for changes. The lines share
 * CurWorkOrder and OrderQueue, so one order is worked on at a time. Changes of state go back to
 * the record through SyncData(), and changes in a save room lead to UpdateRemain(). Both, like the
 * tick, depend on isStarted() to keep the orders of one sawmill out of another's record.
 */
#include "orders/OrderSystem.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderClock.hpp"
#include "production/FacilitySystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>

// A stage need not have all of these; rooms that it lacks are skipped.
static constexpr int saveRooms[] = {Config::TreeStorageType::WoodSaveRoom_1, Config::TreeStorageType::WoodSaveRoom_2,
                                    Config::TreeStorageType::WoodSaveRoom_3};

// --- starting ---

void OrderSystem::Init() {
  // Init() can run again for another sawmill. Dropping the subscriptions first keeps handlers of
  // the old one from firing while the fields are refilled. Listeners of OnUpdateTree are dropped
  // as well and have to be added again.
  disposables.clear();
  OrderQueue.clear();
  CurWorkOrder = PrevOrder = nullptr;
  OnUpdateTree = {};
  // From here on isStarted() is true, which SyncData() and the tick require.
  sawmill_ = GameRoot::UserData().CurMode;
  readConstants();
  watchStorageManager();
  orderTutoClear = GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_8);

  // Comes after watchStorageManager(), which sets the capacity, and before resumeOrders(), which
  // may need the stock for new offers.
  countWood();
  readOrders();
  resumeOrders();
  // Taking up the orders can change states, and saving on a change begins only with watchState().
  SyncData();
  watchState();

  if (CurWorkOrder) return;
  OrderState normal = NormalOrderState;
  // The end time is not saved, so after a restart it is 0 and a waiting line gets its offers at
  // once. After a change of sawmill within one run the record still has the time, and the wait
  // goes on.
  bool isDue = normal == OrderState::WaitTime && currentStage().OrderData.OrderCoolTimeEnd < 1;
  if (normal == OrderState::None || isDue) CreateNormalOrder();
}

void OrderSystem::readConstants() {
  auto& define = Tables::GetTable<Define>();
  order_2x_ads = DefineExtention::FValue(define, "order_2x_ads");
  order_15x_no_ads = DefineExtention::FValue(define, "order_15x_no_ads");
  bool isEvent = GameRoot::isEvent();
  order_box_percent = DefineExtention::whole(isEvent ? "seasonal_order_box_percent" : "order_box_percent");
  order_workshop_material_percent = DefineExtention::whole("order_workshop_material_percent");
  order_cooltime = DefineExtention::whole("order_cooltime");
  order_cooltime_no_ads = DefineExtention::whole("order_cooltime_no_ads");
  // These lines try again after each wait, so there must be one.
  order_subscribe_cooltime = std::max(1, DefineExtention::whole("order_subscribe_cooltime"));
  order_workspace_cooltime = std::max(1, DefineExtention::whole("order_workspace_cooltime"));
  // The table holds thousandths: 1250 becomes 1.25.
  cash_estimated_value_min = DefineExtention::FValue(define, "cash_estimated_value_min") / 1000;
  cash_estimated_value_max = DefineExtention::FValue(define, "cash_estimated_value_max") / 1000;
  workshop_order_max_wood = DefineExtention::whole("workshop_order_max_wood");
}

// The storage manager decides how much a full stock is, and whether there are subscriptions.
void OrderSystem::watchStorageManager() {
  // The manager's number depends on the game type, so it is looked up anew at each start.
  storageManager_ = ManagerCardSystem::GetGameTypeChangeManagerIdx(ManagerCardSystem::ContractManagerIdx);
  auto follow = [this] {
    auto* card = ManagerCardSystem::FindManagerCardData(storageManager_);
    // A missing card counts as level 0. If the table has no row for the level, the capacity is 0,
    // and countWood() then reports an empty store.
    std::pair level{int(GameRoot::isEvent()), card ? card->Level() : 0};
    auto* stat = Tables::GetTable<StorageManagerStat>().GetData(level);
    storageMaxCapacity = stat ? stat->index14_storage_max : 0;
    IsPossibleSubscribeOrder =
        card && card->IsOpen() && GameRoot::ManagerCardSystem().IsManagerStageAutoCheck(storageManager_);
  };
  // Run once directly, so that the capacity is set before Init() counts the wood, whether or not
  // there is a card.
  follow();
  ManagerCardSystem::withCard(storageManager_, disposables, [this, follow](ManagerCardData& card) {
    card.LevelProperty.subscribe(disposables, [follow](int) { follow(); });
    card.IsOpenProperty.subscribe(disposables, [follow](bool) { follow(); });
  });
}

void OrderSystem::watchState() {
  auto save = [this](OrderState) { SyncData(); };
  // Every change of a line's state saves all orders, so an order must be filled in before its line
  // changes.
  for (Line* line : {&NormalOrderState, &SubscribeOrderState, &WorkspaceOrderState}) line->onChange(disposables, save);

  for (int room : saveRooms)
    if (auto* storage = currentStage().StorageData.find(room))
      storage->TreeCountProperty.onChange(disposables, [this](int) { UpdateRemain(); });

  IsPossibleSubscribeOrder.subscribe(disposables, [this](bool) { CheckAutoOrder(); });
  auto checkWorkshop = [this](int) { CheckWorkSpaceOrder(); };
  ManagerCardSystem::withCard(
      ManagerCardSystem::Workspace_Storage_Midx, disposables,
      [this, checkWorkshop](ManagerCardData& card) { card.LevelProperty.subscribe(disposables, checkWorkshop); });
  workshopRecord().TreeCntProperty.subscribe(disposables, checkWorkshop);
  GameRoot::TutorialSystem().Progress.onChange(disposables, checkWorkshop);  // it may have been about the workshop
}

// --- going on with what the stage's record holds ---

OrderSystem::OrderInfo* OrderSystem::acceptedOffer() {
  // The flag stays set until the reward is taken or the order is cancelled, so a finished offer is
  // found too.
  auto accepted = std::ranges::find_if(ReadyNormalOrder, &OrderInfo::Active);
  return accepted == ReadyNormalOrder.end() ? nullptr : &*accepted;
}

// Carriers set out when a line says Working, so its order must be current by then: accept() sees to both.
void OrderSystem::resumeOrders() {
  auto saved = [](int state) {
    // A number outside the known states becomes None. So does OrderCancel, which is only a step on
    // the way to the next state.
    bool isKnown = state >= int(OrderState::None) && state < int(OrderState::OrderCancel);
    return isKnown ? OrderState(state) : OrderState::None;
  };
  auto& record = currentStage().OrderData;
  OrderState normal = saved(record.OrderSystemState), subscription = saved(record.AutoOrderState),
             workshop = saved(record.WorkspaceOrderState);
  OrderInfo* accepted = acceptedOffer();
  // An accepted offer without a matching state is taken up as work instead of being lost.
  if (accepted && normal == OrderState::None && orderTutoClear) normal = OrderState::Working;
  // The mark is not part of the record and has to be worked out again.
  if (normal == OrderState::SelectWait) markGoodDeal();

  // The one that was being delivered goes on. Should the record name more of them, the others join the queue.
  for (auto state : {OrderState::Working, OrderState::Wait}) {
    // Working comes before Wait, whatever the line. If the offer waits and the subscription was
    // being delivered, the subscription becomes current and the offer is queued. If nothing says
    // Working, the first waiting order starts.
    if (normal == state && accepted) accept(*accepted);
    if (subscription == state) accept(ReadySubscribeOrder);
    if (workshop == state) accept(ReadyWorkspaceOrder);
  }
  auto isAccepted = [](OrderState state) { return state == OrderState::Working || state == OrderState::Wait; };
  // accept() has already set the state of accepted lines, and it may differ from the saved one.
  // Only the others take theirs from the record.
  if (!isAccepted(subscription)) SubscribeOrderState = subscription;
  if (!isAccepted(workshop)) WorkspaceOrderState = workshop;
  if (!isAccepted(normal)) NormalOrderState = normal;

  // The line says accepted, but no offer has the flag. A waiting line gets new offers, a working
  // one its cool-down. This comes last because ResetNormalOrder() runs a whole tick, which reads
  // all three lines.
  bool isLost = isAccepted(normal) && !accepted;
  if (isLost && normal == OrderState::Wait) CreateNormalOrder();
  if (isLost && normal == OrderState::Working) ResetNormalOrder();
}

static void copy(const OrderSystem::OrderInfo& order, OrderData::OrderInfo& record) {
  record.orderType = int(order.Type);
  record.refuse = order.refuse;
  record.profileIdx = order.SelectAvatarIdx;
  record.treeGrade = order.NeedTreeGrade;
  record.treeCount = order.NeedTreeCnt;
  record.coin = order.RewardValue;
  record.biz = order.RewardBizPoint;
  record.nail = order.RewardNail;
  record.paint = order.RewardPaint;
  record.box = order.Box;
  record.watchAD = order.DoubleReward;
  record.deliveryTreeCount = order.ReceiveCnt;
  record.active = order.Active;
}

// Flags are compared with 1, so the -1 of an order that was never filled reads as false. The type
// is not taken over: each slot belongs to one line and keeps its own.
static void copy(const OrderData::OrderInfo& record, OrderSystem::OrderInfo& order) {
  order.refuse = record.refuse == 1;
  order.SelectAvatarIdx = record.profileIdx;
  order.Talk = 0;
  order.NeedTreeGrade = record.treeGrade;
  order.NeedTreeCnt = record.treeCount;
  order.RewardValue = record.coin;
  order.RewardBizPoint = record.biz;
  order.RewardNail = record.nail;
  order.RewardPaint = record.paint;
  order.Box = record.box == 1;
  order.DoubleReward = record.watchAD == 1;
  order.ReceiveCnt = record.deliveryTreeCount;
  order.Active = record.active == 1;
  order.GoodDeal = false;
}

// The slots must be matched as in SyncData(), or the offers would change places at each start.
void OrderSystem::readOrders() {
  auto& record = currentStage().OrderData;
  copy(record.DeliveryOrderInfo1, ReadyNormalOrder[0]);
  copy(record.DeliveryOrderInfo2, ReadyNormalOrder[1]);
  copy(record.DeliveryOrderInfo3, ReadyNormalOrder[2]);
  copy(record.AutoOrderInfo, ReadySubscribeOrder);
  copy(record.WorkspaceOrderInfo, ReadyWorkspaceOrder);
}

void OrderSystem::SyncData() {
  // currentStage() may already be another sawmill's stage, and its record must not receive these
  // orders.
  if (!isStarted()) return;
  auto& record = currentStage().OrderData;
  copy(ReadyNormalOrder[0], record.DeliveryOrderInfo1);
  copy(ReadyNormalOrder[1], record.DeliveryOrderInfo2);
  copy(ReadyNormalOrder[2], record.DeliveryOrderInfo3);
  copy(ReadySubscribeOrder, record.AutoOrderInfo);
  copy(ReadyWorkspaceOrder, record.WorkspaceOrderInfo);
  // States and orders are written together because resumeOrders() checks one against the other.
  record.OrderSystemState = int(NormalOrderState.get());
  record.AutoOrderState = int(SubscribeOrderState.get());
  record.WorkspaceOrderState = int(WorkspaceOrderState.get());
}

// --- stored wood ---

void OrderSystem::countWood() {
  // Counts from scratch each time, so a missed change cannot add up to a lasting error.
  TotalWoodsInfo.clear();
  int units = 0;
  for (int room : saveRooms) {
    auto* storage = currentStage().StorageData.find(room);
    if (!storage) continue;
    for (auto& row : storage->TreeList)
      for (auto& piece : row) {
        // The first piece of a grade is covered by the default count of the new entry; only
        // further pieces add to it.
        auto wood = std::ranges::find(TotalWoodsInfo, piece.treeGrade, &WoodInfo::Grade);
        if (wood == TotalWoodsInfo.end())
          TotalWoodsInfo.push_back({piece.treeGrade});
        else
          ++wood->Cnt;
        // Fullness is measured by the capacity that pieces take, not by their number, so it can
        // differ from the percent in stockOf().
        units += ProjectUtility::GetTreeCapacity(piece.treeGrade);
      }
  }
  // A fraction, not a percent: 90 units of 120 give 0.75, and the store is full from 1 on. With a
  // capacity of 0 it does not count as full.
  storagePercent_ = storageMaxCapacity > 0 ? float(units) / float(storageMaxCapacity) : 0;
  IsStorageFull = storagePercent_ >= 1;
}

// The count comes first, as all that follows reads it, and listeners come last, so they see the
// lines already updated. A line at None is waiting only for wood and is tried at once; the other
// states are left to the tick.
void OrderSystem::UpdateRemain() {
  countWood();
  if (isStarted() && NormalOrderState == OrderState::None) updateNormalLine();
  CheckWorkSpaceOrder();
  OnUpdateTree();
}

int OrderSystem::stored(int grade) const {
  auto wood = std::ranges::find(TotalWoodsInfo, grade, &WoodInfo::Grade);
  return wood == TotalWoodsInfo.end() ? 0 : wood->Cnt;
}

bool OrderSystem::GetActiveTreeGrade(int grade) const {
  // In each line the last open machine of the three decides, since a later one overwrites best. If
  // canting and cutting are open but sanding is not, cutting gives the grade. A line with none
  // open stands for grade 0.
  for (int line = 0; line < 3; ++line) {
    int best = 0;
    for (int group :
         {Config::FacilityType::Canting_1, Config::FacilityType::Cutting_1, Config::FacilityType::Sanding_1})
      if (GameRoot::FacilitySystem().IsOpenFacility(group + line)) best = Config::machineKind(group) + 1;
    if (best == grade) return true;
  }
  return false;
}

// --- the tick ---

// While the player changes between sawmills, the lines still hold the orders of the one that was left.
bool OrderSystem::isStarted() const { return sawmill_ == GameRoot::UserData().CurMode; }

// Besides the regular tick, startCoolDown() calls this too, so it can run in the middle of Done()
// or takeReward().
void OrderSystem::UpdateOneSecond() {
  if (!isStarted()) return;
  updateNormalLine();
  updateSubscription();
  updateWorkshopLine();
  replaceUsedUpOffers();  // after those lines have taken their wood
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::WorkOrderError);
}

// Shows the seconds that are left; false when the wait is over.
static bool countDown(engine::Property<int>& shown, double end) {
  // Whole seconds are shown: 12.7 left shows 12, and 0.4 shows 0 while the wait still goes on.
  // Once it is over, -1 is shown.
  double left = end - orderTime();
  shown = left > 0 ? int(left) : -1;
  return left > 0;
}

// Catches orders that are finished without a new piece arriving, such as one that endUsedUpOrder()
// has shortened to what was already delivered.
void OrderSystem::completeDelivered() {
  if (CurWorkOrder && CurWorkOrder->IsFinishWork()) CurWorkOrder->Complete();
}

void OrderSystem::updateNormalLine() {
  // Goes first, so that an order shortened to its delivered pieces is completed in this same tick.
  endUsedUpOrder();
  if (NormalOrderState == OrderState::Working) return completeDelivered();
  // Falls through to the clock below. After CreateNormalOrder() found no wood the end time is 0,
  // so new wood brings offers in this same call.
  if (NormalOrderState == OrderState::None && !woodForBuyers().empty()) NormalOrderState = OrderState::WaitTime;
  if (NormalOrderState != OrderState::WaitTime) return;
  auto& record = currentStage().OrderData;
  bool isDue = GameRoot::AdsAbilitySystem().IsSpeedSale();
  if (isDue) OrderCoolTime = -1;
  // A speed sale ends the wait whatever the clock says, and the countdown is then not asked, which
  // leaves -1 on display.
  if (isDue || !countDown(OrderCoolTime, record.OrderCoolTimeEnd)) CreateNormalOrder();
  countDown(SkipOrderCoolTime, record.SkipOrderCoolTimeEnd);
}

void OrderSystem::updateSubscription() {
  // Replaces the order before the check for completion, which then sees the one that counts.
  replaceUsedUpSubscription();
  if (SubscribeOrderState == OrderState::Working) return completeDelivered();
  if (SubscribeOrderState != OrderState::WaitTime) return;
  if (!countDown(SubscribeOrderCoolTime, int(currentStage().OrderData.SubscribeOrderCoolTimeEnd)))
    CheckStartSubscibeOrder();
}

void OrderSystem::updateWorkshopLine() {
  replaceUsedUpWood();
  if (WorkspaceOrderState == OrderState::Working) return completeDelivered();
  if (WorkspaceOrderState != OrderState::WaitTime) return;
  auto& workshop = GameRoot::WorkSpaceSystem();
  if (!workshop.isBuilt() && !workshop.IsRunWorkSpaceBuilding()) {  // it has all the wood that it needs for now
    // The same value that countDown() shows when no wait is running.
    WorkspaceCoolTime = -1;
    WorkspaceOrderState = OrderState::Off;
    return;
  }
  // A wait that is over leads to an attempt to create the next order; until then the line only
  // updates its seconds.
  if (!countDown(WorkspaceCoolTime, int(currentStage().OrderData.WorkspaceOrderCoolTimeEnd)))
    CreateWorkspaceBuildOrder();
}
