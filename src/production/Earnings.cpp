#include "production/Earnings.hpp"

#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/effects/IconTextEffect.hpp"
#include "stage/EffectSystem.hpp"

void earnMoney(const BigInteger& amount, engine::Vec2 place) {
  GameRoot::UserData().SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, amount, true);
  showMoney(amount, place);
}
void showMoney(const BigInteger& amount, engine::Vec2 place) {
  auto show = [text = QfUtility::CalculateMoneyToShortString(amount)](IconTextEffect& label) {
    label.SetText(text, true);
    label.SetAutoRemove(true, 1.5f);
  };
  auto& effects = GameRoot::EffectSystem();
  effects.MultiPlay<IconTextEffect>(place, {&effects, show});
}
