// Shows the rewards of economy/RewardEffects.hpp: icons fly from where something was earned to where it is counted.
#pragma once

namespace ProjectUtility {
void showRewards();  // from now on
}
