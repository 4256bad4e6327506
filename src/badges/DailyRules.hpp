// Rules of the calendar that have no system of their own.
#pragma once
#include "framework/GameTime.hpp"

namespace ProjectUtility {

void SetReservationReddot();            // the badges of our other games, again tomorrow
int64_t GetDiffTimeByStageStartTime();  // seconds since the last stage was cleared; 0: none was

}  // namespace ProjectUtility
