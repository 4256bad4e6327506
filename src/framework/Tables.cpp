#include "framework/Tables.hpp"

#include "framework/Define.hpp"
#include "framework/Localize.hpp"
#include "framework/Names.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/tables/WorkforceTables.hpp"

template <class... T>
void Tables::load() {
  auto one = [this](std::unique_ptr<Table<>> table, std::string_view name) {
    table->read(folder_ + "/" + std::string(name) + ".tsv");
    auto& kind = *table;
    tableDic[typeid(kind)] = std::move(table);
  };
  (one(std::make_unique<T>(), className<T>()), ...);
}

void Tables::Load() {
  tableDic.clear();
  load<Define, Localize>();
  load<Quenfel::StageData, Quenfel::MachineInfo, Quenfel::MachineMultiple, Quenfel::TreeStorage, Quenfel::ForestData,
       Quenfel::TreeTimeColor, Quenfel::TreeStat, Quenfel::ContentsOpen>();
  load<Quenfel::VehicleStat, Quenfel::VehiclePurchase, Quenfel::BarkmoorUpgrade, Quenfel::TreeplantcatUpgrade,
       Quenfel::WorkcatHire>();
  load<Quenfel::ManagerCard, Quenfel::ManagerUpgrade, Quenfel::ManagerAuto, Quenfel::MachineManagerStage,
       Quenfel::ProductionManagerStat, Quenfel::DriveManagerStat, Quenfel::StorageManagerStat,
       Quenfel::SalesManagerStat, Quenfel::LegendManagerStat, Quenfel::WorkShopManagerStat, Quenfel::VillageManagerStat,
       Quenfel::VillageManagerAuto, Quenfel::RandomBox, Quenfel::RandomBoxRatio>();
  load<Quenfel::Order, Quenfel::OrderGem, Quenfel::Mission, Quenfel::MissionType, Quenfel::WorkshopOrder,
       Quenfel::WorkshopOrderRatio, Quenfel::WorkshopStep>();
  load<Quenfel::VillageArea, Quenfel::VillageHouseUpgrade, Quenfel::VillageObject, Quenfel::VillageStatue,
       Quenfel::VillageShop, Quenfel::VillageCloth>();
  load<Quenfel::Currency, Quenfel::ItemData, Quenfel::ShopData, Quenfel::PackageData, Quenfel::PiggyBank>();
  load<Quenfel::LumberPass, Quenfel::LumberPassMission, Quenfel::SpecialDeliveryBox, Quenfel::SpecialDeliveryLevel,
       Quenfel::SpecialDeliveryRatio, Quenfel::SpecialDeliveryReward, Quenfel::InviteFriend, Quenfel::LocalPush>();
  load<Quenfel::SeasonalInfo, Quenfel::SeasonalThemeData, Quenfel::SeasonalManagerInfo, Quenfel::SeasonalReward,
       Quenfel::SeasonalMission, Quenfel::SeasonalRank, Quenfel::SeasonalRankReward, Quenfel::SeasonalRankBot,
       Quenfel::SeasonalRankBotName, Quenfel::SeasonalMinigame, Quenfel::SeasonalMinigame2, Quenfel::OneTimeEvent,
       Quenfel::OneTimeEventReward, Quenfel::SampleTable>();
}

void Tables::changeDefine(const std::string& name, int value) {
  static_cast<Define&>(*tableDic.at(typeid(Define))).change(name, value);
}
