// What a facility earns, how fast it works and what the next level costs. The levels are worked out once from the
// tables, at the start and whenever a stage begins; everybody else looks them up here.
#pragma once
#include "framework/BigInteger.hpp"

#include <vector>

namespace Quenfel {
struct MachineInfoData;
struct MachineMultipleData;
}  // namespace Quenfel

struct MachineAlreadyData {  // one level of the income
  BigInteger ObjectValue;    // money for a piece, before all multipliers
  BigInteger UpgradePrice;   // money for the next level
};

struct MachineAlreadyProgressingData {  // one level of the speed
  float Progressing;                    // seconds for a piece
  BigInteger ProgressingUpgradePrice;   // money for the next level
};

class MachineInfoExtention {
public:
  static void CalculateUpgradeTable();

  static const MachineAlreadyData* GetMachineUpgradeData(int facility, int level);  // null: there is no such level
  // Beyond the last level: the last one. Null for an unknown facility.
  static const MachineAlreadyProgressingData* GetProgressUpgradeData(int facility, int level);

  // Money for a piece with everything that the player has: manager, packages, stages and legendary skill.
  static BigInteger GetMachineValue(int facility, int level);
  // The part of the stages reached, in hundredths.
  static int StageFacilityBuffValue(int facility);
  // The factor of an income step; 0 when the level is none.
  static float GetFacilityUpgradeMultipleValue(int facility, int level);

  // Income steps, the levels at which the income leaps.
  struct Steps {
    int previous = 0;  // the last one reached; 0: none
    int next = -1;     // -1: none is left
  };
  static Steps GetLimitLevel(int level);
  static int GetStep(int level);  // how many are reached

  // Promotions, the speed levels at which the facility gets a new look.
  static int GetProgressingLimitLevel(int level, int facility);  // the next one, or this one; -1: none is left
  static int GetProgressingMaxLv(int facility);                  // Spare
  static int GetPromoteLv(int level, int facility);              // how many are behind it, from 1
  static bool IsPromote(int level, int facility);
  static int FindGrade(int facility, int speedLevel);  // 0 to 2; 0 for a facility that is not built

  // The levels of one facility, from 1, out of its rows.
  static std::vector<MachineAlreadyData> incomeLevels(const Quenfel::MachineInfoData& machine,
                                                      const std::vector<Quenfel::MachineMultipleData>& steps);
  static std::vector<MachineAlreadyProgressingData> speedLevels(const Quenfel::MachineInfoData& machine);
};
