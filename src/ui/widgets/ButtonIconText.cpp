/*
 * Shows a reward or price on a button and passes its click to OnClick. By default the callback is
 * used up by one click, and with OneClick the button also rests until it is enabled or given a new
 * icon.
 */
#include "ui/widgets/ButtonIconText.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/QfUtility.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<ButtonIconText> known{"ButtonIconText"};

void ButtonIconText::fields(engine::Fields& f) {
  f.add<&ButtonIconText::icon, &ButtonIconText::text, &ButtonIconText::OneClick, &ButtonIconText::continuityCallback>(
      this);
}
void ButtonIconText::loaded() {
  btn = object.get<engine::Button>();
  btn->onClick.add({this, &ButtonIconText::click});
}
void ButtonIconText::enabled() {
  if (OneClick) SetBtnEnable(true);
}

void ButtonIconText::click() {
  // The callback is taken out before it runs, so one that sets a new OnClick for the next click
  // doesn't have it wiped afterwards.
  auto callback = continuityCallback ? OnClick : std::exchange(OnClick, {});
  // Rests before the callback, which may wake the button again through SetData.
  if (OneClick) SetBtnEnable(false);
  callback();
}

void ButtonIconText::SetData(int rewardType, int rewardIdx, const BigInteger& count, bool shortCnt) {
  SetIcon(ProjectUtility::GetRewardIconImg(rewardType, rewardIdx));
  SetCnt(shortCnt ? QfUtility::CalculateMoneyToString(count) : count.text());
}
void ButtonIconText::SetCnt(const std::string& count) const { text->setText(count); }
void ButtonIconText::SetIcon(const std::string& sprite) {
  // A new picture means a new offer, so SetData also revives a button that OneClick had put to
  // rest.
  SetBtnEnable(true);
  icon->setSprite(sprite);
}
void ButtonIconText::SetBtnEnable(bool on) { btn->setInteractable(on); }
