// A button with a picture and a number on it: a reward to collect, or a price to pay.
// Spare: the game doesn't use this yet.
//
//   RewardButton Collect
//
//   Collect->SetData(Config::RewardType::Currency, Config::CurrencyID::Cash, 50);
//   Collect->OnClick = {this, &PageMission::Collect};
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"

#include <string>

class ButtonIconText : public engine::Component {
public:
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Text> text;
  bool OneClick = false;            // works once each time it is shown
  bool continuityCallback = false;  // keeps OnClick for the next click
  engine::Callback<> OnClick;

  void SetData(int rewardType, int rewardIdx, const BigInteger& count, bool shortCnt = true);
  void SetCnt(const std::string& count) const;
  void SetIcon(const std::string& sprite);
  void SetBtnEnable(bool on);

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;

private:
  void click();
  engine::Button* btn = nullptr;  // on the same object
};
