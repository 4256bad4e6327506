// The services around the game: ads, analytics, sign-in, notifications.
#pragma once
#include <functional>

class PluginSystem {
public:
  void Init() {}
  void InitMax(std::function<void()> ready) {
    if (ready) ready();
  }
  void Update() {}
  void OnApplicationPause(bool /*paused*/) {}
  void ShowAppOpenAdIfAvailable() {}
};
