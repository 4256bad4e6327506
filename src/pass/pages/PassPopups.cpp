/*
 * Sells stars for gems, shows what the premium pass pays before a season is begun anew, and fills
 * the extra part of the premium package. The star popup asks LumberPassSystem for the price and
 * the purchase. The premium popup decides nothing itself: its opener hands it two callbacks
 * through Set, which must happen before a button is tapped.
 */
#include "pass/pages/PassPopups.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "pass/pages/PassRewardCells.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/widgets/GemPrice.hpp"

#include <cmath>

static KnownScreen<PopupPurchaseStar> stars{"PopupPurchaseStar"};
static KnownScreen<PopupGetPremiumPass> premium{"PopupGetPremiumPass"};
static engine::Known<PopupPackagePremiumPass> package{"PopupPackagePremiumPass"};

// --- stars ---

void PopupPurchaseStar::fields(engine::Fields& f) {
  using Popup = PopupPurchaseStar;
  UIBase::fields(f);
  f.add<&Popup::txt_Contents, &Popup::txt_NeedGem, &Popup::btn_Purchase>(this);
}
void PopupPurchaseStar::loaded() {
  UIBase::loaded();
  btn_Purchase->onClick.add({this, &PopupPurchaseStar::OnClickPurchase});
}
void PopupPurchaseStar::OnShowBefore() {
  UIBase::OnShowBefore();
  // Read at each show, because the price rises with the purchases of a season.
  txt_NeedGem->Set(GameRoot::LumberPassSystem().starPrice());
  txt_Contents->setText(localized("str_lumberpass_exp_purchase_desc", LumberPassSystem::starsPerRank()));
}
void PopupPurchaseStar::OnClickPurchase() {
  auto& system = GameRoot::LumberPassSystem();
  auto& place = btn_Purchase->object.place;
  // The system gets the button's centre in world coordinates. If it refuses, the popup stays open
  // and the player is told of the missing gems, with the price rounded up to whole ones: 99.5
  // becomes 100.
  if (!system.PurchaseStars(place.toWorld(place.box().center())))
    return ProjectUtility::InsufficientGem(int(std::ceil(system.starPrice())));
  Hide();
}

// --- the premium pass, before a new season ---

void PopupGetPremiumPass::fields(engine::Fields& f) {
  using Popup = PopupGetPremiumPass;
  UIBase::fields(f);
  f.add<&Popup::btnNewPass, &Popup::btnGetPass, &Popup::instObj>(this);
}
void PopupGetPremiumPass::loaded() {
  UIBase::loaded();
  instList = Rows(*instObj);
  btnNewPass->onClick.add({this, &PopupGetPremiumPass::OnClickNewPass});
  btnGetPass->onClick.add({this, &PopupGetPremiumPass::OnClickGetPass});
}
void PopupGetPremiumPass::OnShowBefore() {
  UIBase::OnShowBefore();
  // One cell for each row of the pass table. Whether a cell shows the normal or the premium reward
  // is up to its isPremiumPass field.
  instList.show(Tables::GetTable<LumberPass>().DataList(),
                [](ItemLumberPassStaticReward& cell, auto& tier) { cell.Set(tier); });
}
void PopupGetPremiumPass::Set(engine::Callback<> newPass, engine::Callback<> getPass) {
  onClickNewPass = std::move(newPass);
  onClickGetPass = std::move(getPass);
}
void PopupGetPremiumPass::OnClickNewPass() {
  // The callback runs while the popup is still open; the popup hides only afterwards.
  onClickNewPass();
  Hide();
}
void PopupGetPremiumPass::OnClickGetPass() {
  onClickGetPass();
  Hide();
}

// --- its package ---

void PopupPackagePremiumPass::fields(engine::Fields& f) {
  f.add<&PopupPackagePremiumPass::itemArticles, &PopupPackagePremiumPass::firstChanceObj>(this);
}
// The package id isn't needed, as the rewards come from the pass system.
void PopupPackagePremiumPass::Set(int) {
  int bought = GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::LumberPremiumPassPurchaseCtn);
  // Shown only while the count of premium purchases is 0; from the first one on it stays hidden.
  firstChanceObj->setActive(bought == 0);
  auto rewards = GameRoot::LumberPassSystem().GetToRepresentativeReward();
  // Stops at the shorter of the two lists: with six articles and four rewards, the first four
  // articles are set.
  for (size_t i = 0; i < itemArticles.size() && i < rewards.size(); ++i)
    itemArticles[i]->Set(rewards[i].rewardType, rewards[i].rewardIdx, rewards[i].rewardValue);
}
