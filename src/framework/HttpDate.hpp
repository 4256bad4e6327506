// The date that servers put into their answers.
#pragma once
#include "framework/GameTime.hpp"

// "Tue, 05 Jan 2027 10:00:00 GMT"; anything else is no date to trust, nor is one from before this version of the game
// or twenty years after it.
std::optional<GameTime> readHttpDate(const std::string& text);
