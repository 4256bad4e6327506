// The parts of the order page. Each follows a line of the OrderSystem by itself, hides while there is nothing to say,
// and is filled whenever it is shown or the language changes.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "orders/OrderSystem.hpp"
#include "ui/widgets/Rows.hpp"

#include <array>
#include <string>
#include <vector>

class AdsButton;
class GemPrice;
class ItemInfo;
class TabSet;

std::string newOrderIn(int seconds);  // what a line that waits says

class IOrderView : public engine::Component, public ILocalizeRefresh {
public:
  void showWhole();  // the list glides until all of it is in view

  void enabled() override;
  void disabled() override;

protected:
  using State = OrderSystem::OrderState;
  void follow(engine::Property<State>& line);  // RefreshText at every change

  engine::Subscriptions disposables;
};

// Who orders what, and what it pays.
class OrderSummary : public engine::Component {
public:
  engine::Ref<engine::Image> imgAvatar, imgWood, imgRewardIcon;
  engine::Ref<engine::Text> textTitle, textMoney, textBiz;
  engine::Ref<engine::Object> rewardRoot, rewardSecondRoot;  // the second: points that come with the money
  engine::Ref<ItemInfo> rewardInfo;                          // says what it is
  engine::Ref<engine::Object> materialFullBtn;               // the workshop cannot store all of it
  engine::Ref<ItemInfo> fullNotiObj;                         // says so

  void Set(const OrderSystem::OrderInfo& order, const std::string& avatar);

  void fields(engine::Fields& f) override;
};

// The three offers, each from a customer of its own. One is accepted; when all are refused, others come after a while.
// An ad doubles what an offer pays and accepts it; a customer who pays with a card box wants one anyway.
class NewOrderSelectView : public IOrderView {
public:
  engine::Ref<TabSet> Tabs;
  std::vector<engine::Ref<engine::Image>> miniAvatar, workspaceIcons;  // on the tabs: who, and what he pays with
  std::vector<engine::Ref<engine::Object>> VipObjs;                    // he pays with a card box
  engine::Ref<OrderSummary> Offer;
  engine::Ref<engine::Text> textConversation;
  engine::Ref<engine::Button> btnAccept, btnRefuse, btnPrev, btnNext;
  engine::Ref<AdsButton> adsBtn, adsAccept;  // doubles what the offer pays; the only way to a card box
  engine::Ref<engine::Object> BtnRoot, objRefuse, objGoodDeal;
  engine::Ref<engine::Text> obj15x;      // how much more the offers pay for a player without ads
  engine::Ref<engine::Text> NextOffers;  // says that the next ones will be bigger or pay more

  void Set(int idx);
  void showNextOffers();  // the stock has changed
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  static void receiveCustomers();
  void showAds(int idx);
  void OnClickRefuse();
  static void accept(int idx);
};

// One accepted order that waits until those before it are delivered.
class WaitView : public engine::Component {
public:
  engine::Ref<engine::Image> imgProfile, imgWood, imgRewardIcon;
  engine::Ref<engine::Text> textTitle, textMoney;
  engine::Ref<engine::Object> objMoney;  // the workshop's pays nothing

  void Set(const OrderSystem::OrderInfo& info);

  void fields(engine::Fields& f) override;
};

// All of them side by side.
class WaitPanel : public IOrderView {
public:
  engine::Ref<WaitView> WaitViews;  // the first one

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<WaitView> orders_;
};

// An order of one line, from the start of its delivery to its reward. The workshop's starts here.
class DeliveryView : public IOrderView {
public:
  int Line = 0;  // OrderSystem::OrderType
  engine::Ref<OrderSummary> Order;
  engine::Ref<engine::Slider> sliderProgress;
  engine::Ref<engine::Text> textProgress;
  engine::Ref<engine::Button> btnReceipt, btnStop, btnSleepFork;
  engine::Ref<engine::Object> ProgressRoot, Name, woodGradeWarrning;

  void RefreshText() override;
  void showWarning();  // that its wood cannot be had, or no longer

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Property<State>& line() const;
  OrderSystem::OrderInfo& order() const;
  bool isWoodMissing() const;
  void showSleeper();
  void showIncome();
  void OnClickReceipt();
  void OnClickStop();

  engine::Subscriptions progress;
};

// What the player waits for when there are no offers. Gems or an ad bring the next ones at once.
class OrderStayView : public IOrderView {
public:
  engine::Ref<engine::Object> waitRoot;
  engine::Ref<engine::Text> textContext, textNormalOrderTime;
  engine::Ref<GemPrice> textGemCost;
  engine::Ref<engine::Button> CashBtn;
  engine::Ref<AdsButton> adsBtn;

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void countDown(int seconds);
  void showAds();
  void OnClickCash();
  int cashCost = 0;
};

// What the subscriptions are doing. It leads to the storage manager, who runs them once he is good enough.
class SubscriptStateView : public IOrderView {
public:
  engine::Ref<engine::Text> textContext, textNeed;
  engine::Ref<engine::Image> profileImg;  // the storage manager
  engine::Ref<engine::Button> btnSub;

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void OnClickSub();
};

// Why the workshop gets no wood at the moment, or that it does.
class WorkspaceStateView : public IOrderView {
public:
  engine::Ref<engine::Text> textContext;

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
};
