// One data set of the player: a sawmill with its money, managers and missions. The main sawmill and the event's sawmill
// have one each; UserDataSystem::CurMode is the one that is being played.
#pragma once
#include "game/StageData.hpp"
#include "managers/ManagerCardData.hpp"
#include "orders/MissionData.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/SpecialDeliveryData.hpp"
#include "shop/PiggyBankData.hpp"

#include <array>

class IUserDataMode {
public:
  virtual ~IUserDataMode() = default;

  engine::Property<BigInteger> Money;
  engine::Property<int> Material;  // biz points
  engine::RecordList<InGameTruckData> InGameTruckDataList;
  ::StageData StageData{InGameTruckDataList};
  GameTime LastLoginTime;  // when the player last left this sawmill
  engine::RecordList<::ManagerCardData> ManagerCardData;
  ::ManagerCardData* managerCard(int manager) const {  // null: none yet
    return ManagerCardData.find([manager](auto& card) { return card.ManagerIdx == manager; });
  }
  engine::RecordList<::TreeSkinData> TreeSkinData;
  engine::ObservableMap<int, MissionData> MissionDataDic;
  std::array<int, 3> MissionOrderArray = {};  // the missions shown
  GameTime BoostEndTime;                      // of the income booster

  // For this run only.
  engine::ObservableList<int> UpdatedData;        // upgrade orders carried out
  engine::Property<int> SelectFoodProperty = -1;  // the machine group that the chosen food speeds up
};

// The main sawmill. Season pass, deliveries, piggy bank and legendary skills count only here.
class UserDataMain : public IUserDataMode {
public:
  ::LumberPassData LumberPassData;
  ::SpecialDeliveryData SpecialDeliveryData;
  ::PiggyBankData PiggyBankData;
  engine::ObservableMap<int, GameTime> LegendManagerCoolTimeDict;  // manager to the end of the cool-down
};

class UserDataEvent : public UserDataMain {};
class UserDataTravel : public UserDataMain {};  // never saved
