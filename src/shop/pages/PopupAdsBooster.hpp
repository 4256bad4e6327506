// Ads that double all income for some hours, and the card box for watching several of them. The village has its own.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "game/GameType.hpp"

class AdsButton;

class PopupAdsBooster : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsBooster"};

  engine::Ref<engine::Text> textTitle, textDesc, textMulti, textRemindTime, textRewardDesc, textRemindNextTime;
  engine::Ref<engine::Slider> sliderProgress;
  engine::Ref<engine::Object> rewardRoot, checkRoot;  // the box, and a mark for each ad
  std::vector<engine::Ref<engine::Object>> check;
  engine::Ref<engine::Object> BoxTop, BoxTopOpened;
  engine::Ref<engine::Button> btnReward;
  engine::Ref<AdsButton> btnAds;

  void OnClickAds();
  void OnClickReward();
  void UpdateBox();
  void RefreshText() override;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

protected:
  virtual bool isOfVillage() const { return false; }

private:
  engine::Property<int>& remaining() const;  // seconds
  void showTime(int seconds);
  void showAdButton();
  GameType place() const;
  bool& isBoxTaken() const;
  int adsWatched() const;  // for the box
  engine::Subscriptions disposables;
};

class PopupAdsBoosterVillage : public PopupAdsBooster {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsBoosterVillage"};

protected:
  bool isOfVillage() const override { return true; }
};
