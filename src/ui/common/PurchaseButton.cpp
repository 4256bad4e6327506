/*
 * Sells something for money: it shows the price, turns grey while there is an obstacle or too
 * little money, and explains itself when pressed then. Every change of price, obstacle or money
 * ends in showState.
 */
#include "ui/common/PurchaseButton.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/common/Toasts.hpp"

static engine::Known<PurchaseButton> known{"PurchaseButton"};

void PurchaseButton::fields(engine::Fields& f) { f.add<&PurchaseButton::Coin, &PurchaseButton::Price>(this); }
void PurchaseButton::loaded() { object.get<ButtonPressed>()->OnPressed.add({this, &PurchaseButton::press}); }
void PurchaseButton::enabled() {
  GameRoot::UserData().CurMode->Money.subscribe(money_, [this](auto&) { showState(); });
}

void PurchaseButton::setPrice(const BigInteger& price) {
  price_ = price;
  // A price of 0 hides the coin and reads as free.
  Coin->setActive(price != 0);
  Price->setText(price == 0 ? localized("str_free") : QfUtility::CalculateMoneyToShortString(price));
  showState();
}
// An empty reason clears the obstacle.
void PurchaseButton::setObstacle(const std::string& reason, engine::Callback<> wayOut) {
  obstacle_ = reason;
  wayOut_ = std::move(wayOut);
  showState();
}

bool PurchaseButton::canPay() const { return GameRoot::UserData().CurMode->Money.get() >= price_; }

// It stays pressable, so that it can answer.
void PurchaseButton::showState() { object.get<engine::Image>()->grey = !obstacle_.empty() || !canPay(); }

void PurchaseButton::press() {
  if (obstacle_.empty() && canPay()) {
    // A copy, because a handler of OnBuy may set the price of the next piece, and the player would
    // then pay that one.
    const BigInteger price = price_;
    OnBuy.run();
    GameRoot::UserData().SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, -price, true);
    return;
  }
  object.get<ButtonPressed>()->OnCancel();
  // The way out applies only to an obstacle; a lack of money gets its own toast.
  if (!obstacle_.empty() && wayOut_) return wayOut_();
  toastText(obstacle_.empty() ? localized("str_toast_notenough_money") : obstacle_);
}
