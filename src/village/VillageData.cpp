/*
 * Looks things up in the player's village record and counts spare houses, but only for a house
 * that has an entry.
 */
#include "village/VillageData.hpp"

#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

void VillageData::AddHouse(int house) {
  if (auto* built = VillageHouseDict.find(house)) built->amount = built->amount + 1;
}

StatueInfoData* VillageData::GetStatue(int statue) {
  return StatueList.find([statue](auto& owned) { return owned.index == statue; });
}

VillageData& villageRecord() { return *GameRoot::UserData().VillageData; }
