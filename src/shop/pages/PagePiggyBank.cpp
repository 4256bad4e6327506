/*
 * Runs the piggy bank's screens: a page with a bar that shows how full it is, and a popup that
 * sells a larger bank as well. Their common base subscribes to the saved gems before each showing
 * and redraws through showAmounts, which each screen fills in for itself. Breaking is shared too:
 * askToBreak starts the purchase, and broken logs it, pays out and hides the screen. The record's
 * version decides which products are sold, for the prices shown as well as for the purchases.
 */
#include "shop/pages/PagePiggyBank.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "economy/AnalyticsEvents.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/PiggyBankData.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/ProductCatalogue.hpp"
#include "ui/popups/Toasts.hpp"

static KnownScreen<PagePiggyBank> page{"PagePiggyBank"};
// This one inherits all its behaviour from PagePiggyBank and differs in the path of its prefab.
static KnownScreen<PagePiggyBankVip> vip{"PagePiggyBankVip"};
static KnownScreen<PopupPiggyBank> popup{"PopupPiggyBank"};

using Product = Config::ShopProductIdx;

static PiggyBankSystem& bank() { return GameRoot::PiggyBankSystem(); }
static const Quenfel::ShopDataData& product(int ofOldBank, int ofNewBank) {
  // The version is read at each call, so a price and the purchase behind it come from the same row
  // as long as the record's version stays the same.
  return *Tables::GetTable<Quenfel::ShopData>().GetData(piggyBankRecord().IsOldVersion() ? ofOldBank : ofNewBank);
}
static const Quenfel::ShopDataData& breaking() { return product(Product::PiggyBankBreak, Product::NewPiggyBankBreak); }
static const Quenfel::ShopDataData& upgrade() {
  return product(Product::PiggyBankUpgrade, Product::NewPiggyBankUpgrade);
}

// The level is read from the record at the moment of the call, so it matters whether a caller logs
// before or after changing it. The gems are passed in by the caller.
static void log(const char* event, int gems) {
  QfAnalyticsProp::AllEvent(event, {{"stage", ProjectUtility::GetLogStageIdx()},
                                    ProjectUtility::logMainStage(),
                                    {"gold", int(GameRoot::ShopSystem().NoAds)},
                                    {"upgrade", piggyBankRecord().PiggyBankLevel()},
                                    {"gem_value", gems},
                                    {"category", int(GameRoot::CurGameType)}});
}

// --- what both screens have ---

void PiggyBankScreen::OnShowBefore() {
  UIBase::OnShowBefore();
  // The screen may be shown again without having been disabled; emptying first keeps it at one
  // subscription.
  disposables.clear();
  piggyBankRecord().PiggyBankSaveGemProperty.subscribe(disposables, [this](int) { showAmounts(); });
}

void PiggyBankScreen::askToBreak() {
  askToPurchase(breaking(), ShopSystem::InAppPurchaseLocation::hud, {this, &PiggyBankScreen::broken});
}
void PiggyBankScreen::broken() {
  // Logged before the payout, so the amount is what the bank held when it was broken, whatever the
  // payout does to the record.
  log("m_piggy_bank", piggyBankRecord().PiggyBankSaveGem());
  bank().GetRewardToPiggyBankBreak();
  Hide();
}

// --- the page ---

void PagePiggyBank::fields(engine::Fields& f) {
  using Page = PagePiggyBank;
  UIBase::fields(f);
  f.add<&Page::currSaveGemTxt, &Page::minGemTxt, &Page::minNotice, &Page::buyBtnTxt, &Page::saveGemSlider,
        &Page::minGemRectTrans, &Page::buyBtn>(this);
}
void PagePiggyBank::loaded() {
  UIBase::loaded();
  buyBtn->onClick.add({this, [this] { askToBreak(); }});
  // The text is made by a function, so it names the least amount that holds when the player
  // presses. It belongs to the button that showAmounts locks while too little is saved.
  explainRefusal(*buyBtn, [] { return localized("str_piggy_bank_too_light", bank().GetPiggyBankGemMin()); });
}

void PagePiggyBank::showAmounts() {
  int saved = piggyBankRecord().PiggyBankSaveGem(), least = bank().GetPiggyBankGemMin(), cap = bank().cap();
  // Where the bar is marked, as a share of its width: a least amount of 200 in a bank for 1000
  // gives 0.2. Both are made floats first, as whole numbers would divide to 0. The cap must be
  // above 0.
  float mark = float(least) / float(cap);
  currSaveGemTxt->setText(formatText("{0}/{1}", saved, cap));
  minGemTxt->setText(std::to_string(least));
  saveGemSlider->set(float(saved), float(cap));
  // Both anchors get the same point, so the mark sits at that share of the width and at half the
  // height, however wide the bar is.
  minGemRectTrans->place.setAnchors({mark, 0.5f}, {mark, 0.5f});
  minNotice->setText(
      localized(piggyBankRecord().IsOldVersion() ? "str_piggy_bank_min_info" : "str_piggy_bank_new_min_info"));
  buyBtnTxt->setText(ProductCatalogue::priceText(breaking()));
  // Exactly the least amount is enough: with 200 needed, 199 leave the button locked and 200 open
  // it.
  buyBtn->setInteractable(saved >= least);
}

// --- the popup of a full bank ---

void PopupPiggyBank::fields(engine::Fields& f) {
  using Popup = PopupPiggyBank;
  UIBase::fields(f);
  f.add<&Popup::titleTxt, &Popup::saveGemTxt, &Popup::nextMaxSaveGemTxt, &Popup::purchaseToBreakBtnTxt,
        &Popup::purchaseToUpgradeBtnTxt, &Popup::purchaseToBreakBtn, &Popup::purchaseToUpgradeBtn,
        &Popup::upgradeBanner>(this);
}
void PopupPiggyBank::loaded() {
  UIBase::loaded();
  purchaseToBreakBtn->onClick.add({this, [this] { askToBreak(); }});
  purchaseToUpgradeBtn->onClick.add({this, &PopupPiggyBank::OnClickPurchaseToUpgrade});
}

void PopupPiggyBank::OnShowBefore() {
  PiggyBankScreen::OnShowBefore();
  // Seeing the popup settles its daily notice. The record goes to 0 first, so that the update on
  // the next line works with the new value.
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::PiggyBackDailyNoti, 0);
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::PiggyBankFull);
}

void PopupPiggyBank::showAmounts() {
  titleTxt->setText(localized(GameRoot::ShopSystem().NoAds ? "str_gold_piggy_bank" : "str_piggy_bank"));
  saveGemTxt->setText(formatText("{0}/{1}", piggyBankRecord().PiggyBankSaveGem(), bank().cap()));
  purchaseToBreakBtnTxt->setText(ProductCatalogue::priceText(breaking()));
  purchaseToUpgradeBtnTxt->setText(ProductCatalogue::priceText(upgrade()));
  // The largest bank has no next size, so the banner with the upgrade is hidden for it.
  upgradeBanner->setActive(!bank().isLargest());
  // Names the limit of the level after the present one: at level 1 it is that of level 2.
  nextMaxSaveGemTxt->setText(
      localized("str_limit_time", bank().GetToTargetGem(piggyBankRecord().PiggyBankLevel() + 1)));
}

void PopupPiggyBank::OnClickPurchaseToUpgrade() {
  askToPurchase(upgrade(), ShopSystem::InAppPurchaseLocation::hud, {this, [this] {
                                                                      // The bank grows before the log is written, so the
                                                                      // log holds the level after the upgrade. In broken
                                                                      // it is the other way round, since there the amount
                                                                      // before the payout counts.
                                                                      bank().LevelUp();
                                                                      log("m_piggy_upgrade",
                                                                          piggyBankRecord().PiggyBankSaveGem());
                                                                      Hide();
                                                                    }});
}
