// Tells the player that gems are missing.
#pragma once

namespace ProjectUtility {
void InsufficientGem();
}
