// Tells the player that gems are missing.
#pragma once

namespace ProjectUtility {
void InsufficientGem(int price = 0);  // of what he wanted; the shop, once he knows it, offers gems for it
}
