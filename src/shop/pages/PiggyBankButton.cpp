/*
 * Keeps the HUD's piggy bank in step with the bank's record and the ad-free state, and sends gem
 * effects to it. loaded() puts the button into shown_ and ties RefreshPiggyBankHud() to the saved
 * gems, the level and NoAds. connect() hooks static events of PiggyBankSystem; its handlers look
 * shown_ up when they run, so no button has to exist when it is called.
 */
#include "shop/pages/PiggyBankButton.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "shop/pages/PagePiggyBank.hpp"
#include "shop/PiggyBankData.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/hud/HudSign.hpp"

static engine::Known<PiggyBankButton> known{"PiggyBankButton"};

void PiggyBankButton::fields(engine::Fields& f) {
  PageButton::fields(f);
  f.add<&PiggyBankButton::PiggyBankSaveGemTxt, &PiggyBankButton::PiggyBankBtnIcon, &PiggyBankButton::PiggyBankLevelTxt>(
      this);
}
void PiggyBankButton::loaded() {
  PageButton::loaded();
  shown_ = this;
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  auto& bank = piggyBankRecord();
  for (auto* amount : {&bank.PiggyBankSaveGemProperty, &bank.PiggyBankLevelProperty})
    amount->onChange(bank_, [this](int) { RefreshPiggyBankHud(); });
  GameRoot::ShopSystem().NoAds.subscribe(bank_, [this](bool) { RefreshPiggyBankHud(); });
}

// Undoes the AddLocalizeRefresh of loaded(), so that a change of language doesn't reach a button
// that is gone.
void PiggyBankButton::destroyed() { UISystem::RemoveLocalizeRefresh(*this); }

void PiggyBankButton::RefreshPiggyBankHud() {
  auto& bank = GameRoot::PiggyBankSystem();
  // The name is built from two choices: a full bank without ads shows HUD_Icon_PiggyBankVIP_Full,
  // one with room and with ads the plain HUD_Icon_PiggyBank.
  std::string picture = GameRoot::ShopSystem().NoAds ? "HUD_Icon_PiggyBankVIP" : "HUD_Icon_PiggyBank";
  PiggyBankBtnIcon->setSprite(bank.IsFullPiggyBank() ? picture + "_Full" : picture);
  int saved = piggyBankRecord().PiggyBankSaveGem();
  PiggyBankLevelTxt->setText(localized("str_level", piggyBankRecord().PiggyBankLevel()));
  PiggyBankSaveGemTxt->SetText(formatText("{0}/{1}", saved, bank.cap()));
}

// Fullness is asked first, so a full bank opens the popup for players without ads as well; NoAds
// only chooses between the two pages.
void PiggyBankButton::open() {
  auto& ui = GameRoot::UISystem();
  if (GameRoot::PiggyBankSystem().IsFullPiggyBank())
    ui.OpenUI<PopupPiggyBank>();
  else if (GameRoot::ShopSystem().NoAds)
    ui.OpenUI<PagePiggyBankVip>();
  else
    ui.OpenUI<PagePiggyBank>();
}

// --- gems ---

void PiggyBankButton::connect() {
  auto& ui = GameRoot::UISystem();
  auto fly = [](int gems) {
    if (!shown_ || !shown_->object.active()) return;
    ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Cash, gems,
                                    {.target = &shown_->object, .reward = false});
  };
  auto shake = [] {
    if (shown_) shown_->object.get<engine::Animator>()->play("Full");
  };
  PiggyBankSystem::OnGems.set({&ui, fly});
  PiggyBankSystem::OnNoRoom.set({&ui, shake});
}
