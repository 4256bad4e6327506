/*
 * Plays the pig's animation for the state of the bank, with its level and an explanation on
 * request. enabled() ties refresh() to the saved gems, the level and NoAds, and disabled() drops
 * these subscriptions, so a figure that is enabled again doesn't listen twice. The tooltip goes
 * its own way: a click fills and opens it, and update() closes it at a press.
 */
#include "shop/pages/PiggyBankFigure.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "shop/PiggyBankData.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/ShopSystem.hpp"

static engine::Known<PiggyBankFigure> known{"PiggyBankFigure"};

void PiggyBankFigure::fields(engine::Fields& f) {
  using Figure = PiggyBankFigure;
  f.add<&Figure::PiggyAnim, &Figure::levelTxt, &Figure::toolTipBtn, &Figure::toolTip, &Figure::toolTipInfo>(this);
}
void PiggyBankFigure::loaded() { toolTipBtn->onClick.add({this, &PiggyBankFigure::OnClickToolTip}); }

void PiggyBankFigure::enabled() {
  toolTip->setActive(false);
  piggyBankRecord().PiggyBankSaveGemProperty.onChange(bank_, [this](int) { refresh(); });
  piggyBankRecord().PiggyBankLevelProperty.onChange(bank_, [this](int) { refresh(); });
  GameRoot::ShopSystem().NoAds.subscribe(bank_, [this](bool) { refresh(); });
}

void PiggyBankFigure::refresh() {
  auto& bank = GameRoot::PiggyBankSystem();
  // Fullness wins over the minimum. With a minimum of 100 and a larger cap, 99 gems give Idle, 100
  // give Idle2 and a full bank gives Full; without ads, _VIP is added to the name.
  std::string state = bank.IsFullPiggyBank()                                              ? "Full"
                      : piggyBankRecord().PiggyBankSaveGem() >= bank.GetPiggyBankGemMin() ? "Idle2"
                                                                                          : "Idle";
  PiggyAnim->play(GameRoot::ShopSystem().NoAds ? state + "_VIP" : state);
  levelTxt->setText(localized("str_piggy_bank_level", piggyBankRecord().PiggyBankLevel()));
  toolTipBtn->object.setActive(!bank.isLargest());
}

void PiggyBankFigure::OnClickToolTip() {
  auto& bank = GameRoot::PiggyBankSystem();
  bool isGolden = GameRoot::ShopSystem().NoAds;
  int level = piggyBankRecord().PiggyBankLevel();
  const char* words = piggyBankRecord().IsOldVersion() ? (isGolden ? "str_desc_gold_piggy_bank" : "str_desc_piggy_bank")
                      : isGolden                       ? "str_desc_new_gold_piggy_bank"
                                                       : "str_desc_new_piggy_bank";
  // The words get the level, its target and the target of the next level. refresh() hides the
  // button while isLargest() holds, so the next level isn't asked for by a click then.
  toolTipInfo->setText(localized(words, level, bank.GetToTargetGem(level), bank.GetToTargetGem(level + 1)));
  toolTip->setActive(true);
}
void PiggyBankFigure::update(float) {
  if (toolTip->activeSelf() && engine::Input::current().pressed()) toolTip->setActive(false);
}
