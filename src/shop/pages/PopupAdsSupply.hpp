// What the visitor has brought, and the ad for it. Closing it sends him away.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupAdsSupply : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsSupply"};

  engine::Ref<engine::Image> CurrencyImg;
  engine::Ref<engine::Text> RewardText;
  engine::Ref<engine::Button> RewardBtn;

  void OnClickReward();

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};

// The visitor himself, on the stage.
class AdSupplyVIP : public engine::Component {
public:
  engine::Ref<engine::Object> CharacterObj;

  void OnClickVIP();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Subscriptions status_;
};
