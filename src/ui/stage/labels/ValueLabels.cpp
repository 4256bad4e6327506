/*
 * Writes amounts into labels over the stage and plays their endings. An item or tip value can
 * leave in two ways: Hide() with the ordinary burst, or ShowSpecialEff() without it, where a tip
 * plays its special particles instead. Each ending switches off the particles of the other, so a
 * label can be used again with either.
 */
#include "ui/stage/labels/ValueLabels.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Particles.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<InGameItemValue> item{"InGameItemValue"};
static engine::Known<InGameTipValue> tip{"InGameTipValue"};
static engine::Known<InGamePriceUp> price{"InGamePriceUp"};
static engine::Known<InGameRewardUI> reward{"InGameRewardUI"};
static engine::Known<InGameStoreMoney> store{"InGameStoreMoney"};

static void burst(engine::Particles& particles) {
  // Needed before playing, since the other ending may have switched this object off.
  particles.object.setActive(true);
  particles.play();
}

void InGameItemValue::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameItemValue::MoneyText, &InGameItemValue::particle>(this);
}
void InGameItemValue::UpdateValue(const std::string& value) {
  isHide = false;
  MoneyText->setText(value);
}
void InGameItemValue::Hide() {
  InGameFloatingUI::Hide();
  burst(*particle);
}
void InGameItemValue::ShowSpecialEff() {
  // Names the base on purpose: a plain Hide() is virtual and would play the burst that this ending
  // leaves out.
  InGameFloatingUI::Hide();
  particle->object.setActive(false);
}

void InGameTipValue::fields(engine::Fields& f) {
  InGameItemValue::fields(f);
  f.add<&InGameTipValue::particle_special>(this);
}
void InGameTipValue::Hide() {
  InGameItemValue::Hide();
  if (particle_special) particle_special->object.setActive(false);
}
void InGameTipValue::ShowSpecialEff() {
  InGameItemValue::ShowSpecialEff();
  if (particle_special) burst(*particle_special);
}

void InGamePriceUp::Show() {
  // Stands in for the base's Show and doesn't call it, so what a price rise needs on showing has
  // to be done here.
  isHide = false;
  object.setActive(true);
}

void InGameRewardUI::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameRewardUI::goodsImg, &InGameRewardUI::amountText>(this);
}
void InGameRewardUI::SetReward(int type, int idx, const BigInteger& count) {
  goodsImg->setSprite(ProjectUtility::GetRewardIconImg(type, idx));
  bool isMoney = idx == Config::CurrencyID::Money;
  // Money gets the game's money format; other rewards show the count as it is, so 25 reads "+25".
  amountText->setText("+" + (isMoney ? QfUtility::CalculateMoneyToString(count) : count.text()));
}

void InGameStoreMoney::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameStoreMoney::StoreMoneyText, &InGameStoreMoney::GetMoneyBtn>(this);
}
void InGameStoreMoney::loaded() {
  InGameFloatingUI::loaded();
  // Looks up clickAction at the press, so the owner can set or replace it after loading without
  // hooking the button again.
  GetMoneyBtn->onClick.add({this, [this] { clickAction(); }});
}
void InGameStoreMoney::UpdateValue(const std::string& value) { StoreMoneyText->setText(value); }
