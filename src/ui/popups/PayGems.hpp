// How pages charge gems:
//
//   if (!payGems(price, QfAnalyticsProp::LogCostCashType::SpeedOrder)) return;
//   GameRoot::OrderSystem().CreateNormalOrder();
#pragma once
#include "framework/QfAnalyticsProp.hpp"

// Tells analytics what the gems were spent on, unless that is None. False: the player lacks them, and has been told so.
[[nodiscard]] bool payGems(int price, QfAnalyticsProp::LogCostCashType spentOn);

namespace ProjectUtility {
// Tells the player that gems are missing for something of this price; the shop, once it is known, offers them.
void InsufficientGem(int price);
}  // namespace ProjectUtility
