/*
 * Creates the design tables, reads each from its own file and keeps them in one map by their
 * class. Load empties the map and fills it group by group; the first broken file throws and ends
 * the loading there. The two functions at the end change a table that is already in the map, so
 * they must come after Load.
 */
#include "framework/Tables.hpp"

#include "engine/Names.hpp"
#include "framework/Define.hpp"
#include "framework/Localize.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/tables/WorkforceTables.hpp"

// Works through the classes from left to right; Define, for one, is read from Define.tsv in the
// folder.
template <class... T>
void Tables::load() {
  auto one = [this](std::unique_ptr<Table<>> table, std::string_view name) {
    table->read(folder_ + "/" + std::string(name) + ".tsv");
    // Through this reference typeid gives the real class and not Table<>. The table itself stays
    // in place when its pointer moves into the map.
    auto& kind = *table;
    tableDic[typeid(kind)] = std::move(table);
  };
  (one(std::make_unique<T>(), engine::className<T>()), ...);
}

void Tables::Load() {
  // This destroys the tables of an earlier load, and pointers to their rows with them.
  tableDic.clear();
  load<Define, Localize>();
  load<Quenfel::StageData, MachineInfo, MachineMultiple, TreeStorage, Quenfel::ForestData, TreeTimeColor, TreeStat,
       ContentsOpen>();
  load<VehicleStat, VehiclePurchase, BarkmoorUpgrade, TreeplantcatUpgrade, WorkcatHire>();
  load<Quenfel::ManagerCard, ManagerUpgrade, ManagerAuto, MachineManagerStage, ProductionManagerStat, DriveManagerStat,
       StorageManagerStat, SalesManagerStat, LegendManagerStat, WorkShopManagerStat, VillageManagerStat,
       VillageManagerAuto, RandomBox, RandomBoxRatio>();
  load<Order, OrderGem, Mission, MissionType, WorkshopOrder, WorkshopOrderRatio, WorkshopStep>();
  load<VillageArea, VillageHouseUpgrade, VillageObject, VillageStatue, VillageShop, VillageCloth>();
  load<Currency, Quenfel::ItemData, Quenfel::ShopData, Quenfel::PackageData, PiggyBank>();
  load<LumberPass, LumberPassMission, SpecialDeliveryBox, SpecialDeliveryLevel, SpecialDeliveryRatio,
       SpecialDeliveryReward, InviteFriend, LocalPush>();
  load<SeasonalInfo, SeasonalThemeData, SeasonalManagerInfo, SeasonalReward, SeasonalMission, SeasonalRank,
       SeasonalRankReward, SeasonalRankBot, SeasonalRankBotName, SeasonalMinigame, SeasonalMinigame2, OneTimeEvent,
       OneTimeEventReward, SampleTable>();
}

void Tables::changeDefine(const std::string& name, int value) {
  // The cast holds because the map keeps each table under its own class.
  static_cast<Define&>(*tableDic.at(typeid(Define))).change(name, value);
}
void Tables::ResetCheatData(const std::string& dates, int theme) {
  static_cast<SeasonalInfo&>(*tableDic.at(typeid(SeasonalInfo))).ResetCheatData(dates, theme);
}
