/*
 * Credits earned money and shows the amount rising on the stage. The balance changes immediately
 * in every case; only the label can be delayed.
 */
#include "production/Earnings.hpp"

#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopData.hpp"
#include "stage/effects/IconTextEffect.hpp"
#include "stage/EffectSystem.hpp"

void earnMoney(const BigInteger& amount, engine::Vec2 place, float seenAfter) {
  GameRoot::UserData().SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, amount, true);
  if (seenAfter == 0) return showMoney(amount, place);
  // The lambda keeps its own copy of the amount, since the caller's may be gone when the time is
  // up.
  GameRoot::WaitTimeAndCallback(seenAfter, {&GameRoot::EffectSystem(), [=] { showMoney(amount, place); }});
}
int forestFactor() {
  auto& packages = shopRecord().PurchasePackages;
  return packages.contains(Config::PackageIdx::PackageManagementExpert) ? 2 : 1;
}
void earnInForest(const BigInteger& amount, engine::Vec2 place, float seenAfter) {
  // The factor is applied before both steps, so with the package 100 is credited and shown as 200.
  earnMoney(amount * forestFactor(), place, seenAfter);
}
void showMoney(const BigInteger& amount, engine::Vec2 place) {
  auto show = [text = QfUtility::CalculateMoneyToShortString(amount)](IconTextEffect& label) {
    label.SetText(text, true);
    label.SetAutoRemove(true, 1.5f);
  };
  auto& effects = GameRoot::EffectSystem();
  effects.MultiPlay<IconTextEffect>(place, {&effects, show});
}
