// The records with which a sawmill begins.
#pragma once

class StageData;
class UserDataSystem;

// Empty storages, one machine, one forest and nobody who works there. The event's sawmill has machines of its own.
void beginSawmill(StageData& stage, bool isMain);

// The money that its owner has then.
inline constexpr int startMoneyOfANewPlayer = 1500, startMoneyOfLaterStages = 100000, startMoneyOfAnEvent = 1000;

void addFirstSkins(UserDataSystem& user);   // those that everybody owns
void wearFirstSkins(UserDataSystem& user);  // each facility's first one, instead of what was worn

void forgetStageOffers(UserDataSystem& user);  // which of them were shown: each is shown once on a stage

namespace ProjectUtility {

// Gives the event's sawmill what it lacks. What is there stays.
void ValidateEventData();

}  // namespace ProjectUtility
