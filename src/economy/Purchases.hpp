// What follows a purchase beside its rewards, and the events that tell of spending.
#pragma once
#include "framework/QfAnalyticsProp.hpp"

#include <string>
#include <vector>

namespace ProjectUtility {

// The extra steps of a package that has just been bought; most have none. `place_log` says where it was bought.
void SetToPackageProduct(int pid, int place_log = 0);
void SetNoAds();  // for good

// Tells the player that gems are missing.
void InsufficientGem();

// Which item a shop product is; 0: none.
int ShopDataToItemData(int category, int category_idx);

void ConsumeAdlog(const std::string& adType, bool isTicket);  // a reward for an ad, or for a ticket instead
void ConsumeCashLog(int consumeCash, QfAnalyticsProp::LogCostCashType idx);
void UseTimeTravelLog(int idx, bool isPaid);
// What new players build first: of the first stages only, with the stage put before the values.
void FirstStepLog(const std::string& name, std::vector<QfParameter> parameters);

}  // namespace ProjectUtility
