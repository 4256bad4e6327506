// Offers on the machines' slots: for two minutes an ad brings a few gems there. OpenSlotAdData knows when each began.
#pragma once
#include "engine/Collections.hpp"
#include "engine/Property.hpp"

class OpenSlotAdSystem {
public:
  static constexpr int machineopen_ad_gem_count = 5;         // gems for the ad
  static constexpr int machineopen_ad_gem_limit_time = 120;  // seconds

  engine::ObservableMap<int, engine::Property<int>> RemainTimeProperty;  // by slot

  void Init();
  void ShowOpenSlotAd(int menuIdx);  // Spare
  void UpdateOneSeconds();
  void TimeRefresh();                // the player was away
  void AddAdTimes();                 // Spare; another ad lets all offers stay longer
  bool OpenGemCheck(int idx) const;  // Spare

private:
  engine::Subscriptions Disposables;
};
