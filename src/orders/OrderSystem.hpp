// The buyers. They order finished wood on three lines: offers that the player chooses from, a subscription that runs by
// itself, and the wood for the workshop. One order is delivered at a time, the others that are accepted wait in a
// queue. Vehicles report what they carry away with CollectNeedValue; whatever is current counts it, and completing it
// starts the next one inside that call.
//
// The live orders are kept here and copied into the stage's OrderData after every change.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"

#include <array>
#include <deque>
#include <map>
#include <vector>

class IUserDataMode;
struct OpenedBox;

class OrderSystem {
public:
  enum class OrderState : int {
    None,             // nothing is stored to make offers from
    Wait,             // accepted, in the queue
    WaitTime,         // until the next offers
    SelectWait,       // offers wait for the player
    Working,          // the current order
    WorkingComplete,  // delivered, the reward waits for the player
    Off,
    OrderCancel  // for a moment: the forklift that carries wood for the line drops it
  };
  enum class OrderType : int { Normal, Subscribe, Workspace };

  struct OrderInfo {
    const OrderType Type;
    int NeedTreeGrade = 0;  // Config::TreeGrade
    int NeedTreeCnt = 0;    // pieces
    engine::Property<int> ReceiveCnt = 0;
    BigInteger RewardValue;
    int RewardBizPoint = 0, RewardNail = 0, RewardPaint = 0;
    bool Box = false;           // pays a card box instead
    bool Active = false;        // accepted and not yet collected
    bool GoodDeal = false;      // the best of its three offers
    bool DoubleReward = false;  // raised by an ad
    int SelectAvatarIdx = -1;   // picture of the buyer
    int Talk = 0;               // what he says; 0: the player hasn't seen the offer yet
    bool refuse = false;

    explicit OrderInfo(OrderType type) : Type(type) {}
    void Create(int grade, int count, const BigInteger& money, float biz, int nail, int paint, float multiplier);

    bool IsFinishWork() const { return ReceiveCnt >= NeedTreeCnt; }
    bool AddValue(int cnt);  // true when that was the last of it
    void Complete();
    void WatchAd();              // raises the reward once, before the offer is accepted
    void ShortenTo(int pieces);  // the money pays for no more, all else stays whole
    void Cancel();               // stops the current order if it is of this line; nothing is paid
  };

  struct WoodInfo {
    int Grade;
    int Cnt = 1;  // pieces
  };

  void Init();             // with every new stage and game type
  void UpdateOneSecond();  // also called whenever something may be due
  double timeAway = 0;     // seconds that the game stood still, while buyers were on their way

  // --- orders ---
  engine::Property<OrderState> NormalOrderState, SubscribeOrderState, WorkspaceOrderState;
  std::array<OrderInfo, 3> ReadyNormalOrder = {OrderInfo(OrderType::Normal), OrderInfo(OrderType::Normal),
                                               OrderInfo(OrderType::Normal)};
  OrderInfo ReadySubscribeOrder{OrderType::Subscribe}, ReadyWorkspaceOrder{OrderType::Workspace};
  OrderInfo* CurWorkOrder = nullptr;                                    // null: nothing is delivered
  OrderInfo* PrevOrder = nullptr;                                       // the one before it
  const std::deque<OrderInfo*>& waiting() const { return OrderQueue; }  // accepted, in their order
  engine::Callback<> OnCurrentOrder;  // the current one has ended; the next one, if any, has begun

  bool CollectNeedValue(int cnt);  // pieces carried away; true when they completed the order

  // --- offers to the player: OrderOffers.cpp ---
  void CreateNormalOrder();
  void SelectNormalOrder(int i, int avatorIdx);
  bool WouldAskForMore() const;  // new offers, and more than twice as much as these
  bool WouldPayMore() const;     // more than twice as much as one of these for the same wood
  bool isOfferAccepted() const;  // and not yet paid
  void ResetNormalOrder();       // all were refused, or the reward is collected: the next ones come after a while
  void ReceiveRewardOrder();
  OpenedBox takeReward();                 // the same, but a card box is still to be shown
  static int materialRoom(int material);  // nails or paint that the workshop can still store; what is above is lost
  OrderInfo& GetActiveNormalInfo();       // the accepted one, else the first
  bool IsActiveOrderGrade() const;        // what is missing of the current order can still be had

  // --- subscription and workshop: AutomaticOrders.cpp ---
  void CheckAutoOrder();  // whether subscriptions run
  void CheckStartSubscibeOrder();
  void CreateSubscribeOrder();
  void StartSubscribeOrder();
  void SubscibeOrderderCoolTimeInit();
  void CreateWorkspaceBuildOrder();
  void StartWorkspaceOrder();
  engine::Property<bool> IsPossibleSubscribeOrder;             // the storage manager is good enough
  engine::Property<bool> IsSubscribeOrderAutoProperty = true;  // and the player wants it
  engine::Property<bool> IsPossibleWorkspaceOrder;
  int workshopRoom() const;  // pieces of the wood that it would order next

  // --- stored wood ---
  std::vector<WoodInfo> TotalWoodsInfo;                     // by grade
  std::map<int, int> GetTotalWoodDict() const;              // the same as a table
  engine::Callback<> OnUpdateTree;                          // it was counted again
  BigInteger EstimatedValue() const;                        // what buyers pay for all of it on a middling day
  float StoragePercent() const { return storagePercent_; }  // 1 is full
  engine::Property<bool> IsStorageFull;
  int storageMaxCapacity = 0;  // units
  int storage_manager_idx() const { return storageManager_; }
  int stored(int grade) const;                  // pieces
  std::vector<WoodInfo> woodForBuyers() const;  // what new orders may ask for
  bool GetActiveTreeGrade(int grade) const;     // the best that one of the production lines makes
  static bool comesAgain(int grade);            // false: what is stored is the last of it

  // --- seconds until something happens, for the pages; -1: nothing is awaited ---
  engine::Property<int> OrderCoolTime = -1;      // new offers
  engine::Property<int> SkipOrderCoolTime = -1;  // that wait may be skipped
  engine::Property<int> SubscribeOrderCoolTime = -1;
  engine::Property<int> WorkspaceCoolTime = -1;

private:
  using Line = engine::Property<OrderState>;

  // --- OrderSystem.cpp ---
  bool isStarted() const;  // for the sawmill that is being played
  void readConstants();
  void watchStorageManager();
  void watchState();
  void resumeOrders();
  OrderInfo* acceptedOffer();
  void countWood();
  void UpdateRemain();  // the stock has changed
  void readOrders();    // from the stage's record
  void SyncData();      // into it
  void updateNormalLine();
  void updateSubscription();
  void updateWorkshopLine();
  void completeDelivered();

  // --- OrderOffers.cpp ---
  struct Wish;  // what a buyer wants of the present stock
  Wish drawWish() const;
  BigInteger priceOf(int pieces, float luck) const;    // luck from 0 to 1
  BigInteger usualPrice(int grade, int pieces) const;  // as an offer says it
  BigInteger drawPrice(int pieces) const;
  float noAdsFactor() const;
  void drawMaterials(OrderInfo& offer, const Wish& wish) const;
  void markGoodDeal();
  void replaceUsedUpOffers();  // with three others, when one asks for wood that is gone for good
  void endUsedUpOrder();       // an accepted one, with the wood that there is
  int toFetch() const;         // pieces of the current order that are neither delivered nor on their way
  int whatThereIs() const;     // pieces that it can have in all
  void startCoolDown(bool isSkipped);

  // --- OrderDelivery.cpp ---
  void accept(OrderInfo& order);  // it becomes current, or joins the queue
  void OrderComplete(OrderInfo& order);
  void Done();  // with the current order: the next one begins
  Line& lineOf(const OrderInfo& order);

  // --- AutomaticOrders.cpp ---
  void replaceUsedUpSubscription();
  static bool isWorkshopOpen();  // also while the player is in the village
  bool CheckWorkSpaceOrder();    // whether the workshop has room
  void orderConstructionWood();
  int gradeForWorkshop() const;
  int piecesForWorkshop() const;
  bool isWorkshopOfferOutdated() const;  // twice as much would fit, or half of it is gone
  void orderWorkshopWood();
  void replaceUsedUpWood();
  void coolDownWorkshop();

  IUserDataMode* sawmill_ = nullptr;  // whose orders these are
  std::deque<OrderInfo*> OrderQueue;
  float storagePercent_ = 0;
  int storageManager_ = 14;
  bool orderTutoClear = false;  // offers may pay card boxes
  engine::Subscriptions disposables;

  // Constants: seconds, percent, factors.
  float order_2x_ads = 0, order_15x_no_ads = 0;
  int order_box_percent = 0, order_workshop_material_percent = 0;
  int order_cooltime = 0, order_cooltime_no_ads = 0, order_subscribe_cooltime = 1, order_workspace_cooltime = 1;
  float cash_estimated_value_min = 0, cash_estimated_value_max = 0;
  int workshop_order_max_wood = 0;  // pieces
};
