// The services around the game: ads, analytics, sign-in, notifications.
#pragma once
#include "platform/LocalNotification.hpp"

#include <functional>

class PluginSystem {
public:
  void Init() {}
  void InitMax(std::function<void()> ready) {
    if (ready) ready();
  }
  void Update() {}
  void ShowAppOpenAdIfAvailable() {}

  // --- reminders: Reminders.cpp ---
  bool IsInitLocalPush() const;          // the player has said whether he wants any
  void SetInitLocalPush(int isAgree);    // 1: yes, -1: no
  void OnApplicationPause(bool paused);  // plans them for the time away
  LocalNotification Notifications;
};
