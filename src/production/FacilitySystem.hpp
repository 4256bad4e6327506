// The rules by which the machines of a sawmill are built: their order, and when the next one may be had. What has been
// built is in the stage's records.
#pragma once
#include <array>

class FacilitySystem {
public:
  std::array<int, 11> FacilityOpenSeqList{101, 201, 202, 203, 102, 301, 302, 303, 401, 402, 403};

  static int SeasonalFacilityIdx();  // added to the numbers of the event's sawmill

  void Create();  // whenever another sawmill is played
  static bool IsOpenFacility(int facilityidx);
  int NextOpenFacility() const;                               // 0: none
  static bool IsOpenFacilityConditionCheck(int facilityidx);  // the player may build it now, and can pay
  static void OpenFacility(int facilityidx);                  // the caller has charged the price
  static int CurFacilityLineCheck(int lineidx);               // the last machine of a production line, from 1
};
