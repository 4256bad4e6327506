// A button that sells something for money, gems or build coins. It shows the price, is grey while the player can't have
// it, and a press then says why. A press pays and hands over. Beside a ButtonPressed it goes on buying while it is
// held, and quick taps all count; without one a second tap doesn't pay again:
//
//   BuyButton btnUpgrade                                   # of the kit: levels and whatever is bought in series
//   SaleButton btnPurchase                                 # one piece with each tap
//
//   btnUpgrade->sell([this] { return FacilitySystem::OfferLevel(facilityIdx); });
//   btnUpgrade->OnBought.add({this, &PopupBottomSlot::celebrate});  // if there is more to do
#pragma once
#include "economy/Price.hpp"
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class PurchaseButton : public engine::Component {
public:
  engine::Ref<engine::Object> Coin;
  engine::Ref<engine::Text> Price;
  engine::Hook<> OnBought;
  engine::Callback<> WayOut;  // where what is in the way can be mended: a press leads there instead of saying it
  bool (*Help)() = nullptr;   // for who lacks money; false: there is none now

  engine::Callback<> Ask;  // instead of buying at once: a popup that asks once more and buys

  // The offer is asked for again with each press and when a currency changes.
  void sell(std::function<Offer()> offer);
  void refresh();  // something else has changed that the offer depends on

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { purses_.clear(); }

private:
  void press();

  std::function<Offer()> offer_ = [] { return Offer{}; };
  engine::Subscriptions purses_;
};
