// The records with which a sawmill begins.
#pragma once

class StageData;

void addStorages(StageData& stage, bool isMain);  // empty ones; the save rooms have the size that the manager gives
void addVehicles(StageData& stage);

namespace ProjectUtility {

// Gives the event's sawmill what it lacks. What is there stays.
void ValidateEventData();

}  // namespace ProjectUtility
