// The language of the game: chosen by the player, or at first by the device (QuenfelNative).
#pragma once
#include "framework/ConfigTypes.hpp"

// Fonts and texts change at once on all open screens; hidden ones are built anew when they are next opened.
void changeLanguage(ConfigTypes::Language language);
