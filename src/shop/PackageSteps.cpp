#include "shop/PackageSteps.hpp"

#include "framework/Config.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

#include <array>

using Counts = Config::RecordCountKeys;
using Values = Config::RecordKeys;

static constexpr int seasonPass = 100003, specialOffer = 100004, ultimateOffer = 100005;
static constexpr int lastRankForTheOffer = 33;

static void unlockSeasonPass(int place_log) {
  auto& user = GameRoot::UserData();
  auto& pass = user.mainData->LumberPassData;
  QfAnalyticsProp::AllEvent(
      "m_lumber_premium",
      {{"stage", user.CurMode->StageData.StageIdx}, {"idx", pass.LumberPassRankPreperty.get()}, {"place", place_log}});
  user.AddRecordCount(Counts::LumberPremiumPassPurchaseCtn, 1);
  pass.IsPremiumProperty = true;
  user.Save(false);
  auto& offers = user.ShopData->activePackageDatas;
  bool isOffered = offers.find([](auto& offer) { return offer.PackageIdx == specialOffer; });
  if (pass.LumberPassRankPreperty <= lastRankForTheOffer && isOffered)
    user.SetRecordValue(Values::ForceShowSpecialPackage, 1);
}

void ProjectUtility::SetToPackageProduct(int pid, int place_log) {
  if (pid == seasonPass) unlockSeasonPass(place_log);
  if (pid == ultimateOffer) GameRoot::UserData().SetRecordValue(Values::UltimatePackage, 1);
}

void ProjectUtility::SetNoAds() {
  GameRoot::ShopSystem().NoAds = true;
  auto& user = GameRoot::UserData();
  if (user.GetRecordCount(Counts::PurchaseNoAdsRefundAbility7) < 1)
    user.AddRecordCount(Counts::PurchaseNoAdsRefundAbility7, 1);
}

int ProjectUtility::ShopDataToItemData(int category, int category_idx) {
  static constexpr std::array<int, 6> timeTravels{7, 8, 9, 12, 13, 14};
  bool isOneOfSix = category_idx >= 1 && category_idx <= 6;
  if (category == Config::ShopCategory::Box)
    return isOneOfSix || category_idx == 10 || category_idx == 11 ? category_idx : 0;
  return category == Config::ShopCategory::Timetravel && isOneOfSix ? timeTravels[size_t(category_idx) - 1] : 0;
}

int ProjectUtility::GetShopCashPromotionCount(const std::string& pid, int maxCount) {
  auto& user = GameRoot::UserData();
  if (user.GetRecordCount(Counts::BuyInAppCash, pid) == 0 && user.BuyInappIds.contains(pid))
    user.AddRecordCount(Counts::BuyInAppCash, 1, pid);
  return maxCount - user.GetRecordCount(Counts::BuyInAppCash, pid);
}
