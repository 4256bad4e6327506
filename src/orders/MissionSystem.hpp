// The missions of the sawmill that is being played: three at a time, each with a goal and a reward. Their progress and
// the three slots are records of the player. Some follow the player's state, which this system watches; the others
// count what the game reports here: trees cut, orders collected, boxes opened.
#pragma once
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"

#include <string>

class IUserDataMode;
class MissionData;

class MissionSystem {
public:
  enum MissionType : int {  // column mission_type; the comment says what the mission's object is
    FacilityLevel = 1,      // facility
    FacilityBuilt,          // facility
    ForestBought,           // forest
    PiecesStored,           // wood grade
    TreesCut,
    TreesPlanted,
    MaterialsGained,  // 4 nails, 5 paint
    MoneyEarned,
    ManagersAtLevel,  // card level
    BoxesOpened,
    OrdersCollected,
    CatsHired,
    ConstructionDone,  // which one
    HousesBuilt,
    StageReached,        // stage
    FacilitySpeed,       // facility
    FacilityGrade,       // facility
    ManagerCardsGained,  // card grade
    BizPointsEarned,
    MinutesPlayed  // nothing counts these
  };

  // --- starting ---
  void Init() {}
  void Create();       // watches what the main missions count; with every new stage
  void EventCreate();  // the same for the missions of the event
  void StartMissionOrder();
  void EventStartMissionOrder(int themeidx);
  void StageClearMissionInit();  // what the player hasn't reached begins anew, unless it adds up

  // --- reports of the game; object -1: any ---
  void AddActiveQuestTypeValue(int missiontype, int value, int missionobjectidx);  // counts in the slots only
  void AddActiveQuestTypeValueToTree(int storageIdx, int grade);                   // a piece was stored
  void AddPassiveQuestTypeValue(int missionIdx, int value, int missionobjectidx);  // counts in or out of a slot
  void AddPassiveQuestTypeValueToForest(int value, int missionobjectidx);          // a forest was bought
  void AddPassiveQuestTypeValueToCrate(int value);                                 // a card box was opened

  // --- slots ---
  // Once the reward is taken. Returns the mission that takes the place, or 0.
  int NextMissionIndex(int clearmissionidx);
  int FirstClearMissionOrder() const;  // the mission on the HUD; below 1: none
  bool IsActiveMission(int order) const;
  MissionData* FindMission(int index) const;           // null: unknown
  bool IsGoalReached(int index) const;                 // the reward can be taken, or was
  bool IsWorkspaceMissionClear() const;                // the one for the first construction of the workshop
  int MissionManagerLevelCheck(int missionidx) const;  // Spare

  // --- slots of the event: three missions are claimed, then a mini-game, then come the next three ---
  void ClearMission(int missionidx);
  bool SeasonalIsMiniGameOn() const;
  void SeasonalClearNextMission();  // a slot without a next one holds -1

  // --- texts: MissionTexts.cpp ---
  std::string GetMissionDesc(int missionidx) const;  // empty: unknown
  std::string GetSeasinalMissionDesc(int seasonalthemeidx, int missionidx) const;

private:
  engine::Subscriptions disposables, evtdisposables;
};
