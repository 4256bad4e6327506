// What a package pays, and what follows its purchase beside that.
#pragma once
#include "framework/Config.hpp"

#include <string>
#include <vector>

namespace Quenfel {
struct PackageDataData;
}

namespace ProjectUtility {

// The extra steps of a package that has just been bought; most have none. `place_log` says where it was bought.
void SetToPackageProduct(int pid, int place_log = 0);
void SetNoAds();  // for good
bool hasNoAds();  // what the save says of it

bool isNoAdsPackage(int pid);
bool isNoAdsProduct(const std::string& product);
std::vector<Config::RewardItemData> rewardsOf(const Quenfel::PackageDataData& package);
void givePackage(int pid, int from, int to);  // some rows of its rewards, to the sawmill that it is for

// Which item a shop product is; 0: none.
int ShopDataToItemData(int category, int category_idx);

// How often a gem product may still be bought at its first price; an older purchase counts once.
int GetShopCashPromotionCount(const std::string& pid, int maxCount);

}  // namespace ProjectUtility
