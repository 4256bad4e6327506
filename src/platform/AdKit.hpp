// What the game needs of a kit that shows ads: it loads one ad with a reward at a time, shows it when it is told to,
// and reports what becomes of it. QfMaxProp is the only one that talks to a kit.
#pragma once
#include <string>

struct AdRevenue {
  std::string network, format;
  double dollars = 0;
  std::string mediation, unit, placement, country;
};

class AdReports {
public:
  virtual ~AdReports() = default;
  virtual void OnRewardedAdLoadedEvent() = 0;
  virtual void OnRewardedAdFailedEvent() = 0;  // to load
  virtual void OnRewardedAdFailedToDisplayEvent() = 0;
  virtual void OnRewardedAdDisplayedEvent() = 0;
  virtual void OnRewardedAdClickedEvent() {}      // Spare
  virtual void OnRewardedAdDismissedEvent() = 0;  // hidden, with or without a reward
  virtual void OnRewardedAdReceivedRewardEvent() = 0;
  virtual void OnRewardedAdRevenuePaidEvent(const AdRevenue& revenue) = 0;
};

class AdKit {
public:
  virtual ~AdKit() = default;
  virtual void load() = 0;
  virtual bool isReady() const = 0;
  virtual void show() = 0;
  // An ad between two sawmills, without a reward.
  virtual void loadInterstitial() = 0;
  virtual bool isInterstitialReady() const = 0;
  virtual void showInterstitial() = 0;
  virtual void update(float /*seconds*/) {}
};
