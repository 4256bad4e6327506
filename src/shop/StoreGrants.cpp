// What is bought in the store, and what it brings.
#include "economy/AnalyticsEvents.hpp"
#include "economy/Unlocks.hpp"
#include "events/EventSystem.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "shop/StarterPack.hpp"

// Reports the purchase, records it, lets the caller pay out, and then saves. Nothing here asks the
// player or checks the product, so the caller must have settled that before.
void ShopSystem::InappPurchase(const std::string& productId, int itemIdx, InAppPurchaseLocation location,
                               const engine::Callback<>& onSuccess) {
  static constexpr int purchases = 21;
  curLocation = location;
  bool isSomewhere = location != InAppPurchaseLocation::none;
  QfAnalyticsProp::AllEvent("m_purchase_popup",
                            {{"idx", itemIdx},
                             {"lv", ProjectUtility::GetLogStageIdx()},
                             {"place", isSomewhere ? std::string(engine::nameOf(location)) : "none"},
                             ProjectUtility::logMainStage(),
                             ProjectUtility::logSection()});
  QfAnalyticsProp::InAppPurchaseEvent(
      {"USD",
       productId,
       ProductCatalogue::amountOf(productId),
       std::to_string(TimeSystem::GetCurTime().ticks),
       {ProjectUtility::logMainStage(), {"stage", ProjectUtility::GetLogStageIdx()}, ProjectUtility::logSection()}});
  auto& user = GameRoot::UserData();
  // Counts every purchase, whereas BuyInappIds below holds a product once however often it is
  // bought.
  user.AddRecordCount(Config::RecordCountKeys::BuyInAppCountTotal, 1);
  if (!user.BuyInappIds.contains(productId)) user.BuyInappIds.add(productId);
  if (ProjectUtility::isNoAdsProduct(productId)) ProjectUtility::SetNoAds();
  // Has to run before the save, so that the goods and the record of their purchase are stored
  // together.
  onSuccess();
  user.Save(true);
  GameRoot::LumberPassSystem().CheckToLumberMission(purchases, 1);
}

// Notes the package as bought before its rewards are given, because the starter pack's payment
// looks at the running offers again and these depend on what was bought. A package without a row
// changes nothing.
void ShopSystem::grantPackage(int pid, int place_log) {
  auto* package = Tables::GetTable<Quenfel::PackageData>().GetData(pid);
  if (!package) return;
  ProjectUtility::SetToPackageProduct(pid, place_log);
  if (ProjectUtility::isNoAdsPackage(pid)) ProjectUtility::SetNoAds();
  auto& bought = shopRecord().PurchasePackages;
  // Taking it out first keeps one entry per package, and adding it anew still tells the listeners
  // of the list, such as ShopSystem::Init(), about a repeated purchase.
  bought.remove(pid);
  bought.add(pid);  // the latest last
  if (pid == Config::PackageIdx::VillageAuto) CheckVillageAutoPackStack();
  if (pid == Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer) GameRoot::EventSystem().SetLuckyWoodTicket();
  // Two packages don't get all their rows here: the starter pack gives its first part and keeps
  // the rest for later stages, and for the premium pass no rows are paid at this point.
  if (pid == Config::PackageIdx::PackageStarterPack)
    StarterPack::begin();
  else if (pid != Config::PackageIdx::PackagePremiumPass)
    ProjectUtility::givePackage(pid, 0, int(package->reward_type.size()));
}

// Must follow the same cases as grantPackage(), or the player would be shown something other than
// what he gets. An unknown package gives an empty list.
std::vector<ConfigTypes::RewardItemData> ShopSystem::giftsIn(int pid) {
  auto* package = Tables::GetTable<Quenfel::PackageData>().GetData(pid);
  if (!package) return {};
  // The pass pays no rows, so the package itself is shown as a single gift.
  if (pid == Config::PackageIdx::PackagePremiumPass) return {{Config::RewardType::Package, pid, 1}};
  auto gifts = ProjectUtility::rewardsOf(*package);
  // The first part starts at row 0, so its end is also its length: if it ends at 2, a list of 6
  // gifts is cut to the first 2.
  if (pid == Config::PackageIdx::PackageStarterPack) gifts.resize(size_t(StarterPack::rewards(1).second));
  return gifts;
}
