// What follows the purchase of a package beside its rewards.
#pragma once
#include <string>

namespace ProjectUtility {

// The extra steps of a package that has just been bought; most have none. `place_log` says where it was bought.
void SetToPackageProduct(int pid, int place_log = 0);
void SetNoAds();  // for good

// Which item a shop product is; 0: none.
int ShopDataToItemData(int category, int category_idx);

// How often a gem product may still be bought at its first price; an older purchase counts once.
int GetShopCashPromotionCount(const std::string& pid, int maxCount);

}  // namespace ProjectUtility
