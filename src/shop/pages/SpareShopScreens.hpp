// Popups and pages of the shop. A file that uses one names its parts.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/common/PageBases.hpp"

#include <vector>

// A reward as it is, or twice as much for an ad.
class PopupAttDoubleReward : public UIBase {
public:
  engine::Ref<engine::Text> NormalReward, DoubleReward;
  engine::Ref<engine::Button> NormalRewardBtn, DoubleRewardBtn;

  using UIBase::Show;
  void Show(int rewardCount, engine::Callback<int> attAction);  // which is told the factor
  void OnClickReward();
  void OnClickDoubleReward();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Callback<int> GetAtt;
};

// One package, which its button offers.
class PopupPackageConfirm : public UIBase {
public:
  engine::Ref<engine::Button> buyBtn;

  using UIBase::Show;
  void Show(ShopSystem::InAppPurchaseLocation place, int idx);
  void OnClickBuy();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int pid = -1;
  ShopSystem::InAppPurchaseLocation location = ShopSystem::InAppPurchaseLocation::none;
};
class PagePackage : public FullScreenUI {
public:
  int PackageIdx = -1;
  ShopSystem::InAppPurchaseLocation Location = ShopSystem::InAppPurchaseLocation::none;

  using UIBase::Show;
  void Show(ShopSystem::InAppPurchaseLocation place, int idx);
};

// The shop as a panel with four tabs, which hold other things in an event.
class PopupShop : public HUDAniBase {
public:
  enum ShopTab { package, Cardpack, Currency, Vip };

  std::vector<engine::Ref<engine::Toggle>> toggles;
  std::vector<engine::Ref<engine::Object>> shopContents, eventShopContents;

  void SetDefaultOpenTab(ShopTab tab) { defualtOption = tab; }
  void ForceTab(ShopTab tab);
  engine::Object& GetContents(int idx) const;

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void ChangeTab(int tab);
  ShopTab defualtOption = package;
};

// The village's piggy bank holds nothing: it can only be bought open.
class PagePiggyBankVillage : public UIBase {
public:
  engine::Ref<engine::Text> minNotice;
  engine::Ref<engine::Button> buyBtn;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
class PopupPiggyBankVillage : public UIBase {};

// How long a boost still runs that has just been used.
class PopupBoostToast : public UIBase {
public:
  engine::Ref<engine::Text> RemainTime;

  void ShowUseToken(int remainTime);  // seconds
  void fields(engine::Fields& f) override;
};
class PopupBoost : public UIBase {};

// The boosts that run, each with its factor, and what they make together.
class ItemBoosterList : public engine::Component {
public:
  engine::Ref<engine::Text> timeText;
  engine::Ref<engine::Object> effectObj;
  engine::Property<float> BuffValue = 1;

  void UpdateShopBoostTime(int remainTime);  // seconds
  void fields(engine::Fields& f) override;
};
class PopupAdsBoosterList : public UIBase {
public:
  engine::Ref<engine::Text> valueText;
  std::vector<engine::Ref<ItemBoosterList>> itemList;

  void RefreshText() override;
  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void disabled() override { disposables.clear(); }

private:
  engine::Subscriptions disposables;
};

class PopupShopAdsGem : public UIBase {};
class PopupTicketRecommend : public UIBase {
public:
  engine::Ref<engine::Button> BuyBtn;  // once each time

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
class PopupBoxOpen : public UIBase {
public:
  std::vector<engine::Ref<engine::Button>> ways;  // free, for an ad, gems, a key or a ticket: each closes it
  engine::Ref<engine::Text> AdsRemainTime;

  void UpdateAdBoxTime(int seconds);
  void fields(engine::Fields& f) override;
  void loaded() override;
};
