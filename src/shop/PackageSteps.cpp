/*
 * Does what a purchase brings beside its rewards, and works out those rewards too. The season pass
 * and the ultimate offer leave marks in the save; having no ads is kept both in the running shop
 * and as a record. rewardsOf turns a table row into a list, which givePackage cuts to a range and
 * hands to Gifts. Some getters also write: they draw the season's manager or note an older
 * purchase.
 */
#include "shop/PackageSteps.hpp"

#include "economy/CardBoxes.hpp"
#include "framework/Config.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

#include <algorithm>
#include <array>

using Counts = Config::RecordCountKeys;
using Values = Config::RecordKeys;

static constexpr int lastRankForTheOffer = 33;

static void unlockSeasonPass(int place_log) {
  auto& user = GameRoot::UserData();
  auto& pass = passRecord();
  QfAnalyticsProp::AllEvent(
      "m_lumber_premium",
      {{"stage", currentStage().StageIdx}, {"idx", pass.LumberPassRankPreperty.get()}, {"place", place_log}});
  // A letter may bring what the player has. Counted again it would take away the next season.
  if (!pass.IsPremiumProperty) user.AddRecordCount(Counts::LumberPremiumPassPurchaseCtn, 1);
  // Set after the count above, which needs the old value to tell a first unlock from a repeated
  // one.
  pass.IsPremiumProperty = true;
  user.Save(false);
  // Rank 33 still brings the offer up, 34 does not.
  if (pass.LumberPassRankPreperty <= lastRankForTheOffer) GameRoot::LumberPassSystem().SetForceShowPackage();
}

void ProjectUtility::SetToPackageProduct(int pid, int place_log) {
  if (pid == Config::PackageIdx::PackagePremiumPass) unlockSeasonPass(place_log);
  if (pid == Config::PackageIdx::PackageUltimateOffer) GameRoot::UserData().SetRecordValue(Values::UltimatePackage, 1);
}

bool ProjectUtility::isNoAdsProduct(const std::string& product) {
  // Only whole ids match; a longer one that merely starts with no_ads does not.
  static constexpr std::string_view all[] = {"no_ads", "no_ads_first", "no_ads_34", "no_ads_52"};
  return std::ranges::count(all, product) > 0;
}

void ProjectUtility::SetNoAds() {
  GameRoot::ShopSystem().NoAds = true;
  auto& user = GameRoot::UserData();
  // The check keeps the record from growing, however often this is called.
  if (user.GetRecordCount(Counts::PurchaseNoAdsRefundAbility7) < 1)
    user.AddRecordCount(Counts::PurchaseNoAdsRefundAbility7, 1);
}

bool ProjectUtility::hasNoAds() {
  auto& user = GameRoot::UserData();
  // Either is enough: the record, or a no-ads product among the ids bought.
  return user.GetRecordCount(Counts::PurchaseNoAdsRefundAbility7) > 0 ||
         std::ranges::any_of(user.BuyInappIds, isNoAdsProduct);
}

bool ProjectUtility::isNoAdsPackage(int pid) {
  using Package = Config::PackageIdx;
  return pid == Package::PackageNoadsOrigin || pid == Package::PackageNoads52 || pid == Package::PackageNoads34;
}

// The event's last package holds a manager who is drawn for each player.
static int managerOfTheSeason() {
  auto& user = GameRoot::UserData();
  int manager = user.GetRecordValue(Values::SeasonalManagerCardIdx);
  // -1 means that none is drawn yet. The draw is stored, so later calls name the same manager.
  if (manager != -1) return manager;
  manager = ProjectUtility::GetRandomManagerCard(Config::ManagerCategory::Super, 1).at(0).rewardIdx;
  user.SetRecordValue(Values::SeasonalManagerCardIdx, manager);
  return manager;
}

std::vector<Config::RewardItemData> ProjectUtility::rewardsOf(const Quenfel::PackageDataData& package) {
  std::vector<Config::RewardItemData> rewards;
  for (size_t i = 0; i < package.reward_type.size(); ++i) {
    int idx = package.reward_idx[i];
    rewards.push_back({package.reward_type[i], idx == -1 ? managerOfTheSeason() : idx, package.reward_value[i]});
  }
  return rewards;
}

void ProjectUtility::givePackage(int pid, int from, int to) {
  // The pid must be in the table, and 0 <= from <= to <= the number of its rewards. Row `to` is
  // left out: 0 and 2 give rows 0 and 1.
  auto& package = *Tables::GetTable<Quenfel::PackageData>().GetData(pid);
  auto all = rewardsOf(package);
  Gifts::List rewards(all.begin() + from, all.begin() + to);
  Gifts::showBoxes(Gifts::grant(rewards, {.sawmill = GameType(package.type_idx)}).boxes);
}

int ProjectUtility::ShopDataToItemData(int category, int category_idx) {
  static constexpr std::array<int, 6> timeTravels{7, 8, 9, 12, 13, 14};
  bool isOneOfSix = category_idx >= 1 && category_idx <= 6;
  if (category == Config::ShopCategory::Box)
    return isOneOfSix || category_idx == 10 || category_idx == 11 ? category_idx : 0;
  // Timetravel product 4 gives timeTravels[3] = 12; product 7 gives 0.
  return category == Config::ShopCategory::Timetravel && isOneOfSix ? timeTravels[size_t(category_idx) - 1] : 0;
}

int ProjectUtility::GetShopCashPromotionCount(const std::string& pid, int maxCount) {
  auto& user = GameRoot::UserData();
  // An older purchase is in BuyInappIds but has no count yet. It is written down as 1 here, so
  // with a maxCount of 3 the answer is 2.
  if (user.GetRecordCount(Counts::BuyInAppCash, pid) == 0 && user.BuyInappIds.contains(pid))
    user.AddRecordCount(Counts::BuyInAppCash, 1, pid);
  return maxCount - user.GetRecordCount(Counts::BuyInAppCash, pid);
}
