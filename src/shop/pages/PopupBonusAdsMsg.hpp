// Gems for an ad, offered on one of the machines' slots for a while.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupBonusAdsMsg : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupBonusAdsMsg"};

  engine::Ref<engine::Slider> timeSlider;
  engine::Ref<engine::Text> rewardText;
  engine::Ref<engine::Button> adsBtn, exitBtn;

  void Init(int menu_idx);
  static void watchAd(int slot);  // for the gems
  void OnClickAds();
  void OnClickExit();

  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int menuIdx = -1;
  engine::Subscriptions timeDispose;
};
