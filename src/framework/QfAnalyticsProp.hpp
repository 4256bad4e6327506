// What players do, for those who balance the game. Events have a name that begins with "m_" and a few values; here they
// are lines of the log.
//
//   QfAnalyticsProp::AllEvent("m_truck_upgrade", {{"stage", 3}, {"lv", 2}});
#pragma once
#include <concepts>
#include <string>
#include <vector>

struct QfParameter {
  std::string key, value;

  QfParameter(std::string key, std::integral auto number) : key(std::move(key)), value(std::to_string(number)) {}
  QfParameter(std::string key, std::string text) : key(std::move(key)), value(std::move(text)) {}
};

struct QfAnalyticsProp {
  enum class LogCostCashType : int {  // what gems were spent on
    SpeedOrderCoolTime,
    PremiumBox,
    ManagerCoinInsuf,
    ManagerCardInsuf,
    ManagerCardandCoin,
    Managerfirstbuy,
    OfflineRewardGet,
    SpeedOrder,
    TimeTrevel,
    LumberPassStar,
    WorkspaceSkip,
    SpecialDelivery,
    FishBox,
    WorkspaceBox,
    SeasonalMinigameReset,
    VillageOfflineRewardGet,
    VillageBox,
    MainOfflinePackage,
    BuySkin,
    None = 9999
  };

  static void AllEvent(const std::string& name, const std::vector<QfParameter>& parameters);
};
