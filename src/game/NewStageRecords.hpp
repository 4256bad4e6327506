// The records with which a sawmill begins.
#pragma once

class StageData;
class UserDataSystem;

void addStorages(StageData& stage, bool isMain);  // empty ones; the save rooms have the size that the manager gives
void addVehicles(StageData& stage);

void addFirstSkins(UserDataSystem& user);   // those that everybody owns
void wearFirstSkins(UserDataSystem& user);  // each facility's first one, instead of what was worn

namespace ProjectUtility {

// Gives the event's sawmill what it lacks. What is there stays.
void ValidateEventData();

}  // namespace ProjectUtility
