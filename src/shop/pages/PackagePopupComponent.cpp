/*
 * Fills the popup of a package with its buy button, a line on longer offline time and the parts of
 * the starter pack. Packages for gems are paid and recorded here, while others go to buyCb. The
 * parts of the starter pack ask StarterPack for their state and draw themselves anew after one is
 * taken.
 */
#include "shop/pages/PackagePopupComponent.hpp"

#include "economy/Income.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/pages/PopupPurchaseDone.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopData.hpp"
#include "shop/StarterPack.hpp"
#include "ui/popups/PayGems.hpp"

static engine::Known<PackagePopupComponent> body{"PackagePopupComponent"};
static engine::Known<PackageAddOfflineComponent> offline{"PackageAddOfflineComponent"};
static engine::Known<StarterPackPart> part{"StarterPackPart"};

static bool isBought(int pid) { return shopRecord().PurchasePackages.contains(pid); }
static bool isForGems(int pid) { return ProductCatalogue::ofPackage(pid)->price_type == 1; }

void PackagePopupComponent::fields(engine::Fields& f) {
  PackageView::fields(f);
  f.add<&PackagePopupComponent::closeBtn>(this);
}
void PackagePopupComponent::loaded() {
  PackageView::loaded();
  // closeCb is called through a lambda, so the press uses the callback that is set by then, not
  // the one at loading.
  closeBtn->onClick.add({this, [this] { closeCb(); }});
}
void PackagePopupComponent::Set(int pid) {
  PackageView::Set(pid);
  buyBtn->object.setActive(!isBought(pid));
}

void PackagePopupComponent::OnClickBuy() {
  // Set() hides the button of a bought package; this also stops a press that comes before it is
  // drawn anew.
  if (isBought(packageIdx)) return;
  isForGems(packageIdx) ? buyForGems(ProductCatalogue::ofPackage(packageIdx)->price) : buyCb(packageIdx);
}

// Its effect is the purchase itself; there are no rewards.
void PackagePopupComponent::buyForGems(int price) {
  // Without the payment nothing is recorded and the popup stays open.
  if (!payGems(price, QfAnalyticsProp::LogCostCashType::MainOfflinePackage)) return;
  // This entry is what isBought() reads. It is saved before closeCb() runs, so the purchase is
  // already kept when the popup goes.
  shopRecord().PurchasePackages.add(packageIdx);
  GameRoot::UserData().Save(false);
  closeCb();
}

// --- longer naps ---

void PackageAddOfflineComponent::fields(engine::Fields& f) { f.add<&PackageAddOfflineComponent::detailText>(this); }

void PackageAddOfflineComponent::Set(int pid) {
  // The line belongs to the two offline packages; for others it is hidden and its text left alone.
  object.setActive(pid == Config::PackageIdx::MainOfflineCash || pid == Config::PackageIdx::MainOfflineGem);
  if (!object.activeSelf()) return;
  int hours = DefineExtention::whole(isForGems(pid) ? "main_offline_gem_package_time" : "main_offline_package_time");
  // The text names the whole time after the purchase, in seconds: 2 hours on top of a present 7200
  // make 14400, which is 4 hours.
  int then = hours * 3600 + ProjectUtility::GetOfflineMaxTime();
  detailText->setText(
      localized("str_detail_lumber_manager_package", ProjectUtility::GetTimeStringFormattingShort(then)));
}

// --- the starter pack ---

void StarterPackPart::fields(engine::Fields& f) {
  f.add<&StarterPackPart::part, &StarterPackPart::takeBtn, &StarterPackPart::takenSign, &StarterPackPart::waitSign>(
      this);
}
void StarterPackPart::loaded() { takeBtn->onClick.add({this, &StarterPackPart::take}); }

// The package's number is ignored, since the part alone decides. A part that is neither taken nor
// ready shows the waiting sign.
void StarterPackPart::Set(int) {
  takeBtn->object.setActive(StarterPack::canTake(part));
  takenSign->setActive(StarterPack::isTaken(part));
  waitSign->setActive(!StarterPack::isTaken(part) && !StarterPack::canTake(part));
}
void StarterPackPart::take() {
  // Asked again at the press, as the button shows the state of the last Set().
  if (!StarterPack::canTake(part)) return;
  PopupPurchaseDone::showStarterPack(part);
  StarterPack::take(part);
  // Draws this part alone; the others keep their state until their own Set().
  Set(Config::PackageIdx::PackageStarterPack);
}
