// Keeps the progress of missions in step with the player's state: levels, cats, money.
#pragma once
#include "framework/BigInteger.hpp"

class IUserDataMode;
class MissionData;
namespace engine {
class Subscriptions;
}

struct MissionGoal {
  int type;    // MissionSystem::MissionType
  int object;  // depends on the type
  BigInteger value;
  bool isSeasonal;
};

// As long as the subscriptions last. Missions of types that the game reports are left alone.
void followMission(MissionData& mission, const MissionGoal& goal, IUserDataMode& sawmill, engine::Subscriptions& set);

// Open manager cards of at least this level.
int managersAtLevel(const IUserDataMode& sawmill, int level);
