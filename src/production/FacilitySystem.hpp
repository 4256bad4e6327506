// The rules for the machines of a sawmill: their order, what they sell to the player and what they earn. What has been
// built is in the stage's records.
#pragma once
#include "economy/Price.hpp"

#include <array>

namespace Quenfel {
struct MachineInfoData;
}

class FacilitySystem {
public:
  std::array<int, 11> FacilityOpenSeqList{101, 201, 202, 203, 102, 301, 302, 303, 401, 402, 403};

  static int SeasonalFacilityIdx();  // added to the numbers of the event's sawmill

  void Create();  // whenever another sawmill is played
  static bool IsOpenFacility(int facilityidx);
  int NextOpenFacility() const;                               // 0: none
  static bool IsOpenFacilityConditionCheck(int facilityidx);  // the player may build it now, and can pay
  static void OpenFacility(int facilityidx);                  // for free
  static int CurFacilityLineCheck(int lineidx);               // the last machine of a production line, from 1

  // --- what the player buys ---
  static Offer OfferFacility(int facilityidx);    // the machine
  static Offer OfferLevel(int facilityidx);       // the next level of its income
  static Offer OfferSpeedLevel(int facilityidx);  // of its speed; a promotion asks for a good manager
  // Why it can't be built yet, as a finished text; empty when at most money is missing.
  static std::string obstacleOf(const Quenfel::MachineInfoData& machine);
  // The second machine costs nothing once the first has no room left for its wood: nothing earns any more then, and who
  // has spent everything could never buy it.
  static bool isGift(const Quenfel::MachineInfoData& machine);

  // What a machine that is built earns for a piece of this kind of tree, with everything that counts now.
  static BigInteger IncomeOfPiece(int facilityidx, int treeIdx);
};
