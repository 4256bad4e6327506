// The village: its coin, areas, houses, decorations and statues.
#pragma once
#include "engine/Collections.hpp"
#include "engine/RecordList.hpp"
#include "framework/BigInteger.hpp"
#include "framework/GameTime.hpp"
#include "game/ItemData.hpp"
#include "game/SavedProperty.hpp"

#include <optional>
#include <string>

class VillageAreaInfoData : public engine::Tracked {
public:
  engine::Property<int> areaState;  // VillageSystem::AreaState
  const int idx;
  GameTime progressEndTime;

  VillageAreaInfoData(int state, int index, GameTime endTime)
      : areaState(state), idx(index), progressEndTime(endTime) {}
};

class VillageHouseInfoData : public engine::Tracked {
public:
  const int idx;
  GameTime lastCoinGetTime;
  engine::Property<int> level;   // 0: not built
  engine::Property<int> amount;  // finished ones that were neither sold nor used up
  engine::Property<int> grade;
  BigInteger reward;  // of the next collection

  VillageHouseInfoData(int index, GameTime lastCoin, int level, int amount, BigInteger reward, int grade)
      : idx(index), lastCoinGetTime(lastCoin), level(level), amount(amount), grade(grade), reward(std::move(reward)) {}
};

class StatueInfoData : public engine::Tracked {
public:
  const int index;
  SavedProperty<bool> isInstalled;  // false until the player has put it up somewhere

  StatueInfoData(int index, bool isInstalled) : index(index), isInstalled(isInstalled) {}
};

// The statue on an area's pedestal.
struct VillageStatueInfoData {
  const int areaindex;
  SavedProperty<int> statueindex;

  VillageStatueInfoData(int area, int statue) : areaindex(area), statueindex(statue) {}
};

class VillageData {
public:
  engine::Property<BigInteger> VillageCoinProperty;
  engine::RecordList<::ItemData> ItemData;
  engine::ObservableMap<int, VillageAreaInfoData> VillageAreaDict;
  engine::ObservableMap<int, VillageHouseInfoData> VillageHouseDict;
  engine::ObservableList<int> VillageObjList;    // decorations
  GameTime shopResetTime;                        // Spare
  GameTime LastLoginTime;                        // when the player last left the village
  std::vector<int> managerBuyCount = {0, 0, 0};  // Spare
  std::optional<std::string> villageName;        // none until the player gives one
  GameTime BoostEndTime;
  engine::RecordList<StatueInfoData> StatueList;
  engine::ObservableMap<int, VillageStatueInfoData> VillageStatueDict;  // by area

  // The workshop has finished another house of the kind. Until one is built, the workshop's own list counts them.
  void AddHouse(int house);
  StatueInfoData* GetStatue(int statue);  // null: the player doesn't have it
};

VillageData& villageRecord();  // the player's
