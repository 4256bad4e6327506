// What players do, for those who balance the game. Events have a name that begins with "m_" and a few values:
//
//   QfAnalyticsProp::AllEvent("m_truck_upgrade", {{"stage", 3}, {"lv", 2}});
//
// Each goes to every kit of AnalyticsKits.hpp.
#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

struct QfParameter {
  using Value = std::variant<int64_t, double, std::string>;
  std::string key;
  Value value;

  QfParameter(std::string key, std::integral auto number) : key(std::move(key)), value(int64_t(number)) {}
  QfParameter(std::string key, std::floating_point auto number) : key(std::move(key)), value(double(number)) {}
  QfParameter(std::string key, std::string text) : key(std::move(key)), value(std::move(text)) {}

  // As the kits get it: numbers from -1 down stand for "none" and become an empty text.
  Value ConvertToKitParameter() const;
  std::pair<std::string, std::string> ConvertToKeyValuePair() const;
};

// Something bought for money.
struct InAppPurchase {
  std::string currency, product, price, order;
  std::vector<QfParameter> whereabouts;  // main_stage, stage and section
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
  enum class Analytics : size_t { AnalyticsKit, AttributionKit };
  using Parameters = std::vector<QfParameter>;

  static void AllEvent(const std::string& name, const Parameters& parameters);
  static void TargetEvent(Analytics kit, const std::string& name, const Parameters& parameters);
  static void InAppPurchaseEvent(const InAppPurchase& purchase);

  // The attribution kit has answered: it gets what has waited for that, and from now on everything at once.
  static void AttributionSendReadyLog();

  // At the start of the game: nothing has been sent yet, and the kits write into this folder. Until then they only
  // count.
  static void begin(const std::string& folder);
};
