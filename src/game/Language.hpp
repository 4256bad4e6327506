// The language of the game: chosen by the player, or at first by the device.
#pragma once
#include "framework/ConfigTypes.hpp"

// Fonts and texts change at once on all open screens; hidden ones are built anew when they are next opened.
void changeLanguage(ConfigTypes::Language language);

// The device's language where the game speaks it, else English.
ConfigTypes::Language deviceLanguage();
