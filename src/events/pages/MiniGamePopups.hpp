// What the game of pairs asks and explains.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class AdsButton;

// One more try, for an ad.
class PopupMoreChance : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupMoreChance"};

  engine::Ref<AdsButton> adsBtn;

  void Init(engine::Callback<> reward);
  void OnClickAds();  // it was watched

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Callback<> rewardAction;
};

class PopupSeasonalMiniGameInfo : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupSeasonalMiniGameInfo"};
};
