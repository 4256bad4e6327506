/*
 * Runs a button that sells what its offer describes. The offer is a function, asked anew at each
 * refresh and each press, so neither works with an old price or obstacle. While the button is
 * enabled, a change in one of four purses redraws it. A press hands over to Ask, buys, or tells
 * the player why it can't.
 */
#include "ui/widgets/PurchaseButton.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/popups/Toasts.hpp"
#include "village/VillageData.hpp"

static engine::Known<PurchaseButton> known{"PurchaseButton"};

void PurchaseButton::fields(engine::Fields& f) {
  f.add<&PurchaseButton::Coin, &PurchaseButton::Price, &PurchaseButton::WaySign>(this);
}
void PurchaseButton::loaded() {
  // Only one of the two is connected, so that one tap can't reach press by both ways.
  if (auto* series = object.get<ButtonPressed>())
    series->OnPressed.add({this, &PurchaseButton::press});
  else
    object.get<engine::Button>()->onClick.add({this, &PurchaseButton::press});
}
void PurchaseButton::enabled() {
  auto& user = GameRoot::UserData();
  for (auto* purse : {&user.CurMode->Money, &villageRecord().VillageCoinProperty})
    purse->onChange(purses_, [this](auto&) { refresh(); });
  for (auto* purse : {&user.Cash, &user.BuildCoin}) purse->onChange(purses_, [this](int) { refresh(); });
  refresh();
}

void PurchaseButton::sell(std::function<Offer()> offer) {
  offer_ = std::move(offer);
  refresh();
}

// Grey, it stays pressable, so that it can answer.
void PurchaseButton::refresh() {
  const Offer offer = offer_();
  const auto& [currency, amount] = offer.price;
  // The goods are there, something stands in the way and the page knows a way out. Such a button
  // isn't grey, and if it has a WaySign, that takes the place of price and coin.
  bool leadsOut = WayOut && offer.isThere() && !offer.obstacle.empty(), isPriced = !leadsOut || !WaySign;
  if (WaySign) WaySign->object.setActive(leadsOut);
  Price->object.setActive(isPriced);
  Coin->setActive(isPriced && amount != 0);
  Coin->get<engine::Image>()->setSprite(Config::GetCurrencyImg(currency, GameRoot::isEvent()));
  Price->setText(amount != 0           ? QfUtility::CalculateMoneyToString(amount)
                 : offer.label.empty() ? localized("str_free")
                                       : offer.label);
  object.get<engine::Image>()->grey = !offer.canBuy() && !leadsOut;
}

static const char* isMissing(Config::CurrencyID currency) {
  switch (currency) {
    case Config::CurrencyID::BuildCoin:
      return "str_jelly_tutorial";
    case Config::CurrencyID::VillageCoin:
      return "str_toast_notenough_villagecoin";
    default:
      return "str_toast_notenough_money";
  }
}

void PurchaseButton::press() {
  const Offer offer = offer_();
  // Ask takes the place of the purchase: nothing is bought here and OnBought doesn't run.
  if (Ask && offer.canBuy()) return Ask();
  if (offer.buy()) {
    // Redrawn first, so that OnBought meets the button in its new state.
    refresh();
    return OnBought.run();
  }
  if (auto* series = object.get<ButtonPressed>()) series->OnCancel();
  // From here the first reason that fits gives the answer: goods that aren't there get none, an
  // obstacle comes before a lack of currency, and WayOut comes before a toast.
  if (!offer.isThere()) return;
  if (!offer.obstacle.empty()) return WayOut ? WayOut() : toastText(offer.obstacle);
  if (offer.price.currency == Config::CurrencyID::Cash)
    return ProjectUtility::InsufficientGem(offer.price.amount.toInt());
  // When Help returns true it has dealt with the lack of money, and no toast follows.
  if (offer.price.currency == Config::CurrencyID::Money && Help && Help()) return;
  toast(isMissing(offer.price.currency));
}
