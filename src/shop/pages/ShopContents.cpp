/*
 * Fills the sections of the shop. The plain section lets the product items below it set
 * themselves, while the package section collects package numbers in offersHere and shows a row for
 * each. The latter is filled again when the shop system reports a change in its active packages,
 * and a tap on a row goes through openOffer.
 */
#include "shop/pages/ShopContents.hpp"

#include "engine/Fields.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "pass/LumberPassData.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/pages/ItemShopProduct.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopSystem.hpp"

using Offers = Config::PackageIdx;

static engine::Known<IShopContents> products{"IShopContents"};
static engine::Known<ShopContentsPackage> packages{"ShopContentsPackage"};

void IShopContents::fields(engine::Fields& f) { f.add<&IShopContents::type>(this); }
void IShopContents::Init() {
  for (auto* item : object.below<ItemShopProduct>()) item->Set();
}

void ShopContentsPackage::fields(engine::Fields& f) {
  IShopContents::fields(f);
  f.add<&ShopContentsPackage::isOfVillage, &ShopContentsPackage::offers>(this);
}
void ShopContentsPackage::loaded() {
  rows_ = Rows(*offers);
  GameRoot::ShopSystem().OnActivePackages.add({this, [this] {
                                                 // The parent is asked and not the section itself:
                                                 // Init turns the section off when it has no offers,
                                                 // and it must still react to a new one to come back.
                                                 if (object.parent()->active()) Init();
                                               }});
}

// The season pass's own offer waits until the player has reached its third rank.
static bool isTooEarly(int offer) {
  static constexpr int rank = 3;
  return offer == Offers::PackageSpecialOffer && passRecord().LumberPassRankPreperty < rank;
}

std::vector<int> ShopContentsPackage::offersHere() const {
  GameType place = isOfVillage ? GameType::Village : GameRoot::CurGameType;
  auto& shop = GameRoot::ShopSystem();
  std::vector<int> here;
  bool isNoAdsSale = shop.IsActive(Offers::PackageNoads52) || shop.IsActive(Offers::PackageNoads34);
  // The usual pack without ads stays out while one of the two sales runs, so that both don't stand
  // side by side.
  if (!isOfVillage && !shop.NoAds && !isNoAdsSale) here.push_back(Offers::PackageNoadsOrigin);
  if (place == GameType::Main)
    for (int longerNaps : {Offers::MainOfflineCash, Offers::MainOfflineGem})
      if (!shop.IsPurchasePackagesContains(longerNaps)) here.push_back(longerNaps);
  for (int offer : shop.ActivePackages) {
    // type_idx is compared with the number of the GameType, so the two must be kept in step.
    // Packages without ads are let in whatever their type, but only in the section that isn't the
    // village's.
    bool isFromHere = Tables::GetTable<Quenfel::PackageData>().GetData(offer)->type_idx == int(place) ||
                      (!isOfVillage && ProjectUtility::isNoAdsPackage(offer));
    // Inserting at the front turns the order round and puts offers before the lasting packages: if
    // 1 is already there and 7 and 8 are active, the result is 8, 7, 1.
    if (isFromHere && !isTooEarly(offer)) here.insert(here.begin(), offer);  // the latest first
  }
  return here;
}

// The event's small one has no popup of its own.
static void openOffer(int package) {
  static constexpr int ofEvent = Config::EventPackageIdx::PackageEventSpecialOffer;
  static constexpr auto shop = ShopSystem::InAppPurchaseLocation::shop;
  if (package != ofEvent) return PopupPackageBase::open(package, shop);
  askToPurchase(*ProductCatalogue::ofPackage(package), shop,
                {&GameRoot::ShopSystem(), [] { PopupPackageBase::OnPurchasePackageItem(ofEvent, 0); }});
}

void ShopContentsPackage::Init() {
  auto here = offersHere();
  // This also turns the section on again once the list has something in it.
  object.setActive(!here.empty());
  rows_.show(here, [](ItemShopPackage& row, int package) {
    row.Set(package);
    row.clickAction = openOffer;
  });
}
