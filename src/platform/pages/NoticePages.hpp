// Two small notices: one before a question of the device, one before an ad between two stages.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "platform/QfMaxProp.hpp"

class PageAttAgreement : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageAttAgreement"};
  engine::Ref<engine::Button> btnYes;

  void fields(engine::Fields& f) override;
  void loaded() override;
};

class PageInterstitialAd : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageInterstitialAd"};
  QfMaxProp::AdInterType AdType = QfMaxProp::AdInterType::None;

  void Set(QfMaxProp::AdInterType adType);  // after a second the ad comes, and the page goes
};
