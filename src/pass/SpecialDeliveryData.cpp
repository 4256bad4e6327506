/*
 * Maps the table's box numbers, which start at 1, to the counters of the day and refills them. The
 * null after the last box is what ends a loop over them.
 */
#include "pass/SpecialDeliveryData.hpp"

#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

#include <iterator>

int* SpecialDeliveryData::boxesLeft(int box) {
  int* const all[] = {&DailyFreeBoxCtn,   &DailyAds_1_BoxCtn, &DailyAds_2_BoxCtn,
                      &DailyGem_1_BoxCtn, &DailyGem_2_BoxCtn, &DailyGem_3_BoxCtn};
  // Box 1 is all[0] and box 6 is all[5]; 0 and 7 give null.
  return box >= 1 && box <= int(std::size(all)) ? all[box - 1] : nullptr;
}

void SpecialDeliveryData::ResetToBoxCount() {
  for (int box = 1; int* left = boxesLeft(box); ++box) *left = 1;
}

SpecialDeliveryData& deliveryRecord() { return GameRoot::UserData().mainData->SpecialDeliveryData; }
