// A short shake of the device.
#pragma once

namespace ProjectUtility {

void Vibrate();  // when the player wants it

}  // namespace ProjectUtility
