// The services around the game: ads, analytics, sign-in, notifications.
#pragma once
#include "platform/QfMaxProp.hpp"

#include <functional>

class PluginSystem {
public:
  QfMaxProp ADProp;

  void Init() { InitMax({}); }
  // Starts the ads, the first time only; `ready` runs when they are there.
  void InitMax(std::function<void()> ready) {
    if (!ADProp.IsRewardAdsInit()) ADProp.InitializeRewardedAds();
    if (ready) ready();
  }
  void Update(float seconds) { ADProp.Update(seconds); }
  void OnApplicationPause(bool paused) {
    if (!paused && ADProp.IsRewardAdsInit()) ADProp.LoadRewardedAd();
  }
  void ShowAppOpenAdIfAvailable() {}
  void Vibrate() {}  // desktops have nothing that shakes
};
