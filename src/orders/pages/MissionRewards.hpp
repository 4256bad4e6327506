// What the HUD's mission and the rows of the mission page have in common.
#pragma once
#include "engine/Geometry.hpp"
#include "framework/BigInteger.hpp"

#include <string>

std::string missionAmount(int missionType, const BigInteger& amount);    // money is written short
float missionShare(const BigInteger& progress, const BigInteger& goal);  // in whole percent, may pass 100

// For so long after a reward has been taken the way to the next mission rests: a second tap was meant for the reward.
constexpr float secondTap = 0.5f;

// Grants the reward, whose icons fly from this pixel to their counter, and fills the slot with the next mission. False
// while the goal has not been reached.
bool takeMissionReward(int mission, engine::Vec2 from);
