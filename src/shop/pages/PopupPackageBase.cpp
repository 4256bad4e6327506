/*
 * Opens the popup that fits a package, loads the body its table row names, and after a purchase
 * shows the result and grants the goods. open picks the screen, Init or InitBundle store the
 * package and call showBody, and the body calls back into OnClickBuy. packageIdx, body_ and
 * instance belong together: what was asked for last, which prefab that needs, and the loaded body,
 * null until it has arrived.
 */
#include "shop/pages/PopupPackageBase.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Button.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/pages/PackagePopupComponent.hpp"
#include "shop/pages/PagePackageNoAds.hpp"
#include "shop/pages/PopupPurchaseDone.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/ProductCatalogue.hpp"

#include <algorithm>

using Location = ShopSystem::InAppPurchaseLocation;

static void showTruckBundle(PopupPackageBase& popup) {
  popup.InitBundle(Config::PackageIdx::MainTruckAutoPack, Location::popup);
}
static void showLuckyWood(PopupEventPackageBase& popup) {
  popup.Init(Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer, Location::popup);
}
static KnownScreen<PopupPackageBase> known{"PopupPackageBase", showTruckBundle};
static KnownScreen<PopupEventPackageBase> event{"PopupEventPackageBase", showLuckyWood};
static KnownScreen<PopupPackageExpertRunning> expert{"PopupPackageExpertRunning"};

static const Quenfel::PackageDataData* rowOf(int pid) { return Tables::GetTable<Quenfel::PackageData>().GetData(pid); }

static const std::vector<int>* bundlesWith(int pid) {
  for (auto* bundles : {&ShopSystem::mainBundles, &ShopSystem::eventBundles})
    if (std::ranges::count(*bundles, pid)) return bundles;
  return nullptr;
}

void PopupPackageBase::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupPackageBase::packageRoot, &PopupPackageBase::leftBtn, &PopupPackageBase::rightBtn>(this);
}
void PopupPackageBase::loaded() {
  UIBase::loaded();
  leftBtn->onClick.add({this, [this] { InitBundle(leftPid, location_); }});
  rightBtn->onClick.add({this, [this] { InitBundle(rightPid, location_); }});
}

void PopupPackageBase::open(int pid, Location location, engine::Callback<> onClose) {
  static constexpr int ofEvent = 1;
  auto* package = rowOf(pid);
  // A package without a row or a product can't be sold, so no popup opens, but onClose still runs
  // and whoever waits for it can go on.
  if (!package || !ProductCatalogue::ofPackage(pid)) return onClose();
  if (ProjectUtility::isNoAdsPackage(pid)) return PagePackageNoAds::open(location, std::move(onClose));
  auto& ui = GameRoot::UISystem();
  auto show = [pid, location](PopupPackageBase& popup) {
    // Only packages from one of the two bundle lists get arrows; for the others Init leaves both
    // hidden.
    bundlesWith(pid) ? popup.InitBundle(pid, location) : popup.Init(pid, location);
  };
  if (package->type_idx == ofEvent)
    ui.OpenUI<PopupEventPackageBase>({&ui, show}, std::move(onClose));
  else
    ui.OpenUI<PopupPackageBase>({&ui, show}, std::move(onClose));
}

// --- what is shown ---

void PopupPackageBase::Init(int pid, Location location) {
  location_ = location;
  leftBtn->object.setActive(false);
  rightBtn->object.setActive(false);
  if (!rowOf(pid) || !ProductCatalogue::ofPackage(pid)) return Hide();
  packageIdx = pid;
  showBody();
}

void PopupPackageBase::InitBundle(int pid, Location location) {
  Init(pid, location);
  // The arrows must come after Init, which hides both and sets the packageIdx that setArrow
  // searches from.
  setArrow(*leftBtn, leftPid, -1);
  setArrow(*rightBtn, rightPid, 1);
}
// Walks through the package's own list in one direction until it meets an active bundle. In a list
// of 10, 20 and 30 where 20 is not active, the right arrow on 10 leads to 30, and the left one is
// hidden. The walk stops at the ends without wrapping round, and -1 means there is nowhere to go.
void PopupPackageBase::setArrow(engine::Button& arrow, int& leadsTo, int step) {
  leadsTo = -1;
  if (auto* bundles = bundlesWith(packageIdx)) {
    auto place = int(std::ranges::find(*bundles, packageIdx) - bundles->begin());
    for (int i = place + step; leadsTo == -1 && i >= 0 && i < int(bundles->size()); i += step)
      if (GameRoot::ShopSystem().IsActive((*bundles)[size_t(i)])) leadsTo = (*bundles)[size_t(i)];
  }
  arrow.object.setActive(leadsTo != -1);
}

// A body that arrives late may no longer be wanted. One that is shows the package that was asked for last.
void PopupPackageBase::showBody() {
  // Packages with the same prefab share the loaded body and only call Set again. body_ changes
  // before the load begins, so a second call for the same prefab doesn't start another load while
  // the first is on its way.
  if (body_ != rowOf(packageIdx)->prefab) {
    if (instance) instance->object.destroy();
    instance = nullptr;
    body_ = rowOf(packageIdx)->prefab;
    engine::instantiateLater(body_, *packageRoot, [self = engine::Ref(this), wanted = body_](engine::Object* body) {
      if (!self || !body) return;
      // If the player goes from body A to B and back to A before anything has arrived, two loads
      // of A are under way. The first to arrive is kept; the second finds instance set and is
      // destroyed, as is B, which no longer matches body_.
      if (self->body_ != wanted || self->instance) return body->destroy();
      self->instance = body->get<PackagePopupComponent>();
      self->instance->buyCb = {self.get(), &PopupPackageBase::OnClickBuy};
      self->instance->closeCb = {self.get(), [popup = self.get()] { popup->Hide(); }};
      self->showBody();
    });
  }
  // Without a body yet there is nothing to fill; the load's callback sets instance and then calls
  // showBody again.
  if (!instance) return;
  instance->object.setActive(true);
  instance->Set(packageIdx);
}
void PopupPackageBase::RefreshText() {
  if (instance && object.activeSelf()) instance->Set(packageIdx);
}

// --- buying ---

// The offer may end, and close the popup, while the player is being asked.
void PopupPackageBase::OnClickBuy(int pid) {
  // Package and place are copied, so the grant doesn't need the popup; only hiding it does, hence
  // the test of the reference.
  auto bought = [popup = engine::Ref(this), pid, placeLog = place_log] {
    OnPurchasePackageItem(pid, placeLog);
    if (popup) popup->Hide();
  };
  askToPurchase(*ProductCatalogue::ofPackage(pid), location_, {&GameRoot::UISystem(), bought});
}

// After these three no list of goods is shown: the pass opens, and naps just last longer.
static bool isSilent(int pid) {
  using Package = Config::PackageIdx;
  return pid == Package::PackagePremiumPass || pid == Package::MainOfflineCash || pid == Package::MainOfflineGem;
}

void PopupPackageBase::OnPurchasePackageItem(int pid, int placeLog) {
  if (!rowOf(pid)) return;
  auto& shop = GameRoot::ShopSystem();
  if (pid == Config::PackageIdx::PackageManagementExpert)
    GameRoot::UISystem().OpenUI<PopupPackageExpertRunning>();
  else if (pid == Config::PackageIdx::PackageStarterPack)
    PopupPurchaseDone::showStarterPack(1);
  else if (!isSilent(pid))
    PopupPurchaseDone::show(pid);
  // Asked before grantPackage and used after it, so the answer tells how things stood before this
  // purchase counted.
  bool isOfferedAgain = shop.IsOneMorePack(pid);
  shop.grantPackage(pid, placeLog);
  if (isOfferedAgain) shop.OpenBundlePackage(pid);
}
