// A key that buys something for money. It shows the price, is grey while the player can't have it, and a press then
// says why. Held, it goes on buying:
//
//   BuyButton btnUpgrade                                   # of the kit
//
//   btnUpgrade->setPrice(level->UpgradePrice);             // again after each step
//   btnUpgrade->OnBuy.add({this, &PopupBottomSlot::OnClickFacilityLvUp});
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"

#include <string>

class PurchaseButton : public engine::Component {
public:
  engine::Ref<engine::Object> Coin;
  engine::Ref<engine::Text> Price;
  engine::Hook<> OnBuy;  // hands the thing over; the price that was shown is charged right after it

  void setPrice(const BigInteger& price);
  // What is missing beside money, as a finished text; empty: nothing. A press says it, or leads to where it is mended.
  void setObstacle(const std::string& reason, engine::Callback<> wayOut = {});

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { money_.clear(); }

private:
  void press();
  bool canPay() const;
  void showState();

  BigInteger price_;
  std::string obstacle_;
  engine::Callback<> wayOut_;
  engine::Subscriptions money_;
};
