// The shop's day: at one hour of the day everything free or limited is there again. Its pages sell the goods, and
// ShopData keeps what has been taken.
#pragma once
#include "engine/Property.hpp"
#include "framework/GameTime.hpp"

class ShopSystem {
public:
  engine::Property<bool> NoAds;                  // bought: no ads any more
  engine::Property<int> FreeGemRemindTime = -1;  // seconds until the next day
  engine::Property<int> AdBoxTimeProperty = -1;  // until a ticket opens the next card box; below 1: now
  GameTime ResetTime;                            // when the next day begins

  void Init();
  void UpdateOneSecond();
  void ResetTimer();
  void updateTimes();      // after a ticket was used
  void AssignPackage() {}  // offers of the stage that has just begun

  bool isFreeBoxLeft() const;
  bool isTicketBoxReady() const;  // whether the player has a ticket is another question

  // --- offers that open by themselves ---
  void OpenBundlePackage(int /*package*/) {}  // of the main sawmill
  void CheckBundleSpecialPack() {}            // after the others
  void OpenEventPackageTruckFull() {}
  void OpenEventPackageForkLiftFull() {}
};
