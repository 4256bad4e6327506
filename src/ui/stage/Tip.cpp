/*
 * Gathers tips into one running sum, and on a tap pays that sum out as money. One floating label
 * shows what is held, a second one what was just taken. Both arrive through callbacks, so the sum
 * is kept and paid even while a label is still null.
 */
#include "ui/stage/Tip.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/Vibration.hpp"
#include "shop/BuffSystem.hpp"
#include "ui/stage/labels/ValueLabels.hpp"

static engine::Known<Tip> known{"Tip"};

void Tip::fields(engine::Fields& f) {
  f.add<&Tip::ValueTrans, &Tip::CriticalTipObj, &Tip::SpecialTipObj, &Tip::OnClick>(this);
}

void Tip::created() {
  for (auto* label : {&ValueUI, &GetValueUI})
    GameRoot::UISystem().LoadFloatingUI<InGameTipValue>({this, [this, label](InGameTipValue& loaded) {
                                                           *label = &loaded;
                                                           loaded.Init(*ValueTrans);
                                                           loaded.object.setActive(false);
                                                         }});
}

void Tip::AddPrice(const BigInteger& price) {
  for (auto& mark : {CriticalTipObj, SpecialTipObj})
    if (mark) mark->setActive(false);
  TipValue += price;
  object.setActive(price > 0);
  // Until the label has loaded, only TipValue grows; the next call after that writes the whole
  // sum.
  if (!ValueUI) return;
  ValueUI->UpdateValue(QfUtility::CalculateMoneyToShortString(TipValue));
  ValueUI->object.setActive(price > 0);
}

void Tip::OnClick() {
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->SpacePlaySound("effect_tipget", object);
  ProjectUtility::Vibrate();
  auto factor = int(GameRoot::BuffSystem().GetValueTarget(BuffSystem::Boost, BuffSystem::SlotGroupAll));
  // Reading the sum and setting it to zero are one step, so a second tap can't pay it again. A sum
  // of 50 with a factor of 2 pays 100.
  BigInteger amount = std::exchange(TipValue, 0) * factor;
  GameRoot::UserData().SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, amount, true);
  object.setActive(false);
  if (ValueUI) ValueUI->object.setActive(false);
  if (!GetValueUI) return;
  GetValueUI->UpdateValue(QfUtility::CalculateMoneyToShortString(amount));
  GetValueUI->object.setActive(true);
  GetValueUI->Hide();
}
