/*
 * Asks QuenfelNative for a shake only while the player's `Vib` is set.
 */
#include "platform/Vibration.hpp"

#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/QuenfelNative.hpp"

void ProjectUtility::Vibrate() {
  if (GameRoot::UserData().Vib) QuenfelNative::Vibrate();
}
