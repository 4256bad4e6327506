// Leads the player to the place where a mission is done: the view glides there, or the page about it opens.
#pragma once

namespace ProjectUtility {

void MissionShortcut(int missiontype, int missionobjectidx);  // MissionSystem::MissionType and its object
bool HasMissionShortcut(int missiontype);                     // false: no place or page stands for it

}  // namespace ProjectUtility
