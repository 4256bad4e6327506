/*
 * Shows the offer to remove ads and carries out its purchase. Init picks a limited offer that
 * runs, or else the usual package, fills in price and discount, and follows the offer's countdown,
 * which hides the page when it ends. A press goes through askToPurchase, and once that succeeds,
 * grant hands over the package, hires the bonus manager and logs the sale. The page also comes by
 * itself through OfferScreens, which CheckSeasonalNoAds uses during events.
 */
#include "shop/pages/PagePackageNoAds.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "shop/pages/OfferScreens.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopData.hpp"
#include "tutorial/TutorialSystem.hpp"

using Location = ShopSystem::InAppPurchaseLocation;

static KnownScreen<PagePackageNoAds> known{"PagePackageNoAds",
                                           [](PagePackageNoAds& page) { page.Init(Location::hud); }};

using Package = Config::PackageIdx;

void PagePackageNoAds::fields(engine::Fields& f) {
  using Page = PagePackageNoAds;
  UIBase::fields(f);
  f.add<&Page::btnPurchase, &Page::managerInfoBtn, &Page::textPrice, &Page::textSalePercent, &Page::timeText,
        &Page::textSaleObj, &Page::timeParent, &Page::saleTestA, &Page::saleTestB, &Page::originPriceText,
        &Page::originPriceTimeText>(this);
}
void PagePackageNoAds::loaded() {
  UIBase::loaded();
  btnPurchase->onClick.add({this, &PagePackageNoAds::OnClickPurchase});
  managerInfoBtn->onClick.add({this, &PagePackageNoAds::OnClickManagerInfo});
}

void PagePackageNoAds::open(Location location, engine::Callback<> onClose) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PagePackageNoAds>({&ui, [location](PagePackageNoAds& page) { page.Init(location); }}, std::move(onClose));
}
void PagePackageNoAds::openWhenFree() {
  // NoAds is checked when the queue gets to this entry, not when it is added, since the player may
  // have bought the offer in between.
  OfferScreens::current().add([] {
    if (!GameRoot::ShopSystem().NoAds) open(Location::popup);
  });
}

// --- what is shown ---

static int runningOffer() {
  // The order decides: should both offers run at once, PackageNoads52 is the one shown.
  for (int offer : {Package::PackageNoads52, Package::PackageNoads34})
    if (GameRoot::ShopSystem().IsActive(offer)) return offer;
  return Package::PackageNoadsOrigin;
}

void PagePackageNoAds::Init(Location location) {
  openLocation_ = location;
  packageIdx_ = runningOffer();
  // Init also runs again from RefreshText, so the old countdown has to go before a new one is
  // subscribed.
  disposables.clear();
  auto& product = *ProductCatalogue::ofPackage(packageIdx_);
  textPrice->setText(ProductCatalogue::priceText(product));
  textSaleObj->setActive(product.show_discount > 0);
  textSalePercent->setText(formatText("-{0}%", product.show_discount));

  auto* offer = GameRoot::ShopSystem().GetToTimerPackageData(packageIdx_);
  timeParent->setActive(offer);
  // Both stay off for the usual package, which has no lower price to compare. With a timed offer,
  // showUsualPrice turns one of them on.
  saleTestA->setActive(false);
  saleTestB->setActive(false);
  if (!offer) return;
  offer->RemainTimeProperty.subscribe(disposables, [this](int seconds) {
    timeText->setText(localized("str_piggy_bank_remain_time", ProjectUtility::GetTimeStringFormattingShort(seconds)));
    showUsualPrice(seconds);
    if (seconds < 1) Hide();
  });
}

static bool isStruckOut() { return DefineExtention::plain("no_ads_discount_display_type") == 0; }

// Writes both forms of the usual price but shows exactly one, as isStruckOut decides. The price is
// that of PackageNoadsOrigin, whichever offer the page sells.
void PagePackageNoAds::showUsualPrice(int seconds) {
  std::string price = ProductCatalogue::priceText(*ProductCatalogue::ofPackage(Package::PackageNoadsOrigin));
  saleTestA->setActive(isStruckOut());
  saleTestB->setActive(!isStruckOut());
  originPriceText->setText(price);
  originPriceTimeText->setText(
      localized("str_ads_change_sale", ProjectUtility::GetTimeStringFormattingShort(seconds), price));
}

void PagePackageNoAds::RefreshText() {
  // This chooses the offer anew as well, so the package can change here; the place it was opened
  // from is kept.
  if (object.activeSelf()) Init(openLocation_);
}

void PagePackageNoAds::OnClickManagerInfo() {
  ManagerPopup::open(ManagerCardSystem::Legend_Gem_Manager_Midx, {}, {.canTrain = false});
}

// --- buying ---

void PagePackageNoAds::OnClickPurchase() {
  // The index is copied at the press because Init may change packageIdx_ before the purchase is
  // done. The page is held by a reference that is tested first, and grant is static, so the goods
  // arrive even when the page is gone. The callback belongs to the UISystem for the same reason.
  auto bought = [page = engine::Ref(this), package = packageIdx_] {  // the offer may have ended meanwhile
    if (page) page->Hide();
    grant(package);
  };
  askToPurchase(*ProductCatalogue::ofPackage(packageIdx_), openLocation_, {&GameRoot::UISystem(), bought});
}

// The card of the package makes the manager work at once.
static bool hireBonusManager() {
  auto* card = GameRoot::UserData().mainData->managerCard(ManagerCardSystem::Legend_Gem_Manager_Midx);
  // Without a card, or with a manager who already works, nothing is spent, and grant skips the
  // introduction.
  if (!card || card->IsOpen()) return false;
  // Opening uses up one card and raises the level by one: 10 cards at level 0 become 9 cards at
  // level 1.
  card->CardCountProperty = card->CardCount() - 1;
  card->IsOpenProperty = true;
  card->LevelProperty = card->Level() + 1;
  return true;
}

void PagePackageNoAds::grant(int package) {
  auto& tutorials = GameRoot::TutorialSystem();
  if (!tutorials.IsClearTuto(TutorialSystem::Tuto_7)) tutorials.TutoClear(TutorialSystem::Tuto_7);
  // This has to come before hireBonusManager, which spends one of the cards that the package
  // brings.
  GameRoot::ShopSystem().grantPackage(package);
  bool isNew = hireBonusManager();
  QfAnalyticsProp::AllEvent("m_noads_buy", {{"stage", ProjectUtility::GetLogStageIdx()},
                                            ProjectUtility::logMainStage(),
                                            {"group", std::string(isStruckOut() ? "A" : "B")}});
  // Introduced just when this purchase hired the manager, and in the main game alone; during an
  // event the hiring still counts but stays silent.
  if (isNew && GameRoot::CurGameType == GameType::Main) ManagerPopup::introduceGemManager();
}

void ProjectUtility::CheckSeasonalNoAds() {
  auto& event = eventRecord();
  if (!GameRoot::isEvent() || GameRoot::ShopSystem().NoAds || event.IsShowNoads) return;
  // Set when the offer is queued, not when it appears, so the next ad cannot queue a second one
  // while the first still waits.
  event.IsShowNoads = true;
  PagePackageNoAds::openWhenFree();
}
