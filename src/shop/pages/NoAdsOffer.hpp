// Offers players who watch ads that there are none any more.
#pragma once

namespace ProjectUtility {

void offerNoAds();          // as soon as no popup is open
void CheckSeasonalNoAds();  // after an ad: once for each time that the player enters the event's sawmill

}  // namespace ProjectUtility
