/*
 * Shows the offer of one package on a page and opens its popup on a tap. Two things decide whether
 * it is visible: the page's wish, kept in isWanted_, and isThere(), which asks about game type,
 * purchase and running time. Init() joins both, and runs again on enabling, when the active
 * packages change and when the popup calls back.
 */
#include "shop/pages/ItemBannerPackage.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "shop/pages/PackageView.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "shop/ShopSystem.hpp"

#include <algorithm>

static engine::Known<ItemBannerPackage> known{"ItemBannerPackage"};

void ItemBannerPackage::fields(engine::Fields& f) {
  f.add<&ItemBannerPackage::packageIdx, &ItemBannerPackage::closesPage>(this);
}

void ItemBannerPackage::loaded() {
  object.get<ItemShopPackage>()->clickAction = {
      this, [this](int package) {
        if (closesPage) object.above<UIBase>()->Hide();
        bool isBundle = std::ranges::count(ShopSystem::mainBundles, package) > 0;
        if (isBundle) GameRoot::ShopSystem().OpenPackage(package, true);  // its time begins anew
        PopupPackageBase::open(package, ShopSystem::InAppPurchaseLocation::oth_prod, {this, [this] {
                                                                                        Init();
                                                                                        OnClosed.run();
                                                                                      }});
      }};
  GameRoot::ShopSystem().OnActivePackages.add({this, [this] { Init(); }});
}
void ItemBannerPackage::enabled() { Init(); }

bool ItemBannerPackage::isThere() const {
  auto& shop = GameRoot::ShopSystem();
  auto& package = *Tables::GetTable<Quenfel::PackageData>().GetData(packageIdx);
  // A package of another game type stays hidden, even while its offer runs.
  if (package.type_idx != int(GameRoot::CurGameType)) return false;
  bool isAlwaysThere =
      packageIdx == Config::PackageIdx::MainOfflineCash || packageIdx == Config::PackageIdx::MainOfflineGem;
  // These two have no running time to ask for, so the purchase alone ends them.
  return isAlwaysThere ? !shop.IsPurchasePackagesContains(packageIdx) : shop.IsActive(packageIdx);
}

void ItemBannerPackage::Init() {
  object.setActive(isWanted_ && isThere());
  if (object.activeSelf()) object.get<ItemShopPackage>()->Set(packageIdx);
}
void ItemBannerPackage::Init(int managerIdx) {
  auto& package = *Tables::GetTable<Quenfel::PackageData>().GetData(packageIdx);
  bool holdsHim = false;
  // Both lists run in parallel: reward_idx[i] belongs to reward_type[i]. With types {Currency,
  // Manager} and indices {0, 7}, manager 7 matches but manager 0 does not, as that 0 belongs to
  // the currency.
  for (size_t i = 0; i < package.reward_type.size(); ++i)
    holdsHim |= package.reward_type[i] == Config::RewardType::Manager && package.reward_idx[i] == managerIdx;
  want(holdsHim);
}
void ItemBannerPackage::want(bool on) {
  // The wish lasts until the next want() or Init(managerIdx); a plain Init() leaves it as it is.
  isWanted_ = on;
  Init();
}
