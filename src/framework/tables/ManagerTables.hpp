// Manager cards, what each level of them is worth, and the card boxes that hand them out.
#pragma once
#include "framework/BigInteger.hpp"
#include "framework/Table.hpp"

#include <array>

namespace Quenfel {

struct ManagerCardData {
  int index = 0;             // the event sawmill's copies have 1000 added
  std::string name, desc;    // texts; the page's arrows skip cards without a description
  std::string ui_avater;     // sprite
  std::string stat_desc;     // format
  int manager_gametype = 0;  // Config::ManagerGameType
  int grade = 0;             // Config::ManagerGrade
  int category = 0;          // Config::ManagerCategory
  int manager_type = 0;      // Config::ManagerType
  int manager_machine = 0;   // facility, or -1
  int max_level = 0;
  int stat_type = 0;
  int manager_house = 0;      // village house, or the workshop order that unlocks the card
  int unlock_type = 0;        // 1 a record count, 3 the stage, 4 a workshop order, 5 always
  int unlock_value = 0;       // for types 1 and 3
  int purchase_possible = 0;  // 1: gems pay for what is missing
  std::string ui_target_img;  // sprite; {0} stands for the facility's grade, 01 to 03
  std::string ui_character;   // address
  std::string ingame_character;
  std::string legend_manager_background;  // sprite

  bool isInBoxes() const;  // the others come as guests of the month or with the season pass

  void fields(engine::Fields& f);
};
class ManagerCard : public Table<ManagerCardData, int> {};

struct ManagerUpgradeData {
  int level = 0;  // the present one; 0: not opened yet
  int production_need_card = 0, production_need_biz = 0;
  int sales_need_card = 0, sales_need_biz = 0;
  int super_need_card = 0, super_need_biz = 0;
  int workshop_need_card = 0, workshop_need_biz = 0;
  int village_need_card = 0, village_need_biz = 0;

  void fields(engine::Fields& f);
};
class ManagerUpgrade : public Table<ManagerUpgradeData, int> {};

struct ManagerAutoData {
  int manager_index = 0;  // Config::ManagerAutoType
  int stage = 0;
  int need_level = 0;  // the card works by itself from here on

  void fields(engine::Fields& f);
};
class ManagerAuto : public Table<ManagerAutoData, std::pair<int, int>> {};

struct MachineManagerStageData {
  int stage = 0;  // 10001: the event sawmill
  int machine_index = 0;
  int evolve_level_1 = 0, need_level_1 = 0;  // the card's level for promotions up to this speed level
  int evolve_level_2 = 0, need_level_2 = 0;  // and above it

  void fields(engine::Fields& f);
};
class MachineManagerStage : public Table<MachineManagerStageData, std::pair<int, int>> {};

// The tables below hold a row for each card level. A card that is not owned counts as level 0.

struct ProductionManagerStatData {
  int gametype_idx = 0;  // 1: the event sawmill
  int level = 0;
  // Thousandths, the columns index1_mutiple to index11_mutiple: facilities 101, 102, 201 to 203, 301 to 303, 401 to
  // 403.
  std::array<BigInteger, 11> mutiple;

  void fields(engine::Fields& f);
};
class ProductionManagerStat : public Table<ProductionManagerStatData, std::pair<int, int>> {};

struct DriveManagerStatData {
  int gametype_idx = 0;
  int level = 0;
  int index12_speed_UI = 0;  // thousandths, for the page
  int index12_speed = 0;     // Spare; hundredths of a percent of the trip saved
  int index12_capacity = 0;  // units
  int index13_speed = 0;     // thousandths
  int index13_capacity = 0;  // units

  void fields(engine::Fields& f);
};
class DriveManagerStat : public Table<DriveManagerStatData, std::pair<int, int>> {};

struct StorageManagerStatData {
  int gametype_idx = 0;
  int level = 0;
  int index14_storage_capacity1 = 0, index14_storage_capacity2 = 0, index14_storage_capacity3 = 0;  // units
  int index14_storage_max = 0;  // units; what the sizes of orders are shares of
  int index14_storage_add_value = 0;
  int index14_max_quantity = 0;  // units of the largest subscription order
  int index14_value = 0;         // thousandths
  int index14_frequency = 0;

  void fields(engine::Fields& f);
};
class StorageManagerStat : public Table<StorageManagerStatData, std::pair<int, int>> {};

struct SalesManagerStatData {  // column n serves card n + 1
  int gametype_idx = 0;
  int level = 0;
  int index15_value = 0;  // thousandths: biz points
  int index16_value = 0;  // seconds off the wait between orders
  int index17_value = 0;  // percent more on the packaging forklift
  int index18_value = 0;  // thousandths: order money
  int index19_value = 0;  // seconds more for a speed sale

  void fields(engine::Fields& f);
};
class SalesManagerStat : public Table<SalesManagerStatData, std::pair<int, int>> {};

struct LegendManagerStatData {  // a row alone switches the skill on, so there is none for level 0
  int manger_index = 0;
  int level = 0;
  int stat_1 = 0;  // hours until a timed skill is ready again
  int stat_2 = 0;  // hundredths: factor or percent

  void fields(engine::Fields& f);
};
class LegendManagerStat : public Table<LegendManagerStatData, std::pair<int, int>> {};

struct WorkShopManagerStatData {
  int level = 0;
  int index22_value = 0;  // percent more reward
  int index23_value = 0;  // thousandths: speed
  int index24_value = 0;  // percent less material
  int workshop_wood_capacity = 0, workshop_nail_capacity = 0, workshop_paint_capacity = 0;
  int index15_speed = 0;     // thousandths
  int index15_capacity = 0;  // units

  void fields(engine::Fields& f);
};
class WorkShopManagerStat : public Table<WorkShopManagerStatData, int> {};

struct VillageManagerStatData {
  int manager_index = 0;
  int level = 0;
  int income_stat = 0;  // hundredths
  int time_stat = 0;    // percent less time

  void fields(engine::Fields& f);
};
class VillageManagerStat : public Table<VillageManagerStatData, std::pair<int, int>> {};

struct VillageManagerAutoData {
  int village_manager_index = 0;
  int auto_level = 0;  // the house collects by itself from here on

  void fields(engine::Fields& f);
};
class VillageManagerAuto : public Table<VillageManagerAutoData, int> {};

struct RandomBoxData {
  int idx = 0;
  int item_idx = 0;          // the box in the inventory
  int box_ratio_idx = 0;     // its group of RandomBoxRatio
  int max_quantity = 0;      // draws
  int reward_count_max = 0;  // cards over all draws

  void fields(engine::Fields& f);
};
class RandomBox : public Table<RandomBoxData, int> {};

struct RandomBoxRatioData {
  int idx = 0;          // group
  int order = 0;        // 1 is always the first draw
  int reward_type = 0;  // Config::RewardType: currency, manager, tree card
  int reward_idx = 0;   // currency, manager category, tree grade
  int reward_count_min = 0, reward_count_max = 0;
  int ratio = 0;  // weight in the draws after the first

  void fields(engine::Fields& f);
};
class RandomBoxRatio : public Table<RandomBoxRatioData, std::pair<int, int>> {};

}  // namespace Quenfel

using Quenfel::DriveManagerStat;
using Quenfel::LegendManagerStat;
using Quenfel::MachineManagerStage;
using Quenfel::ManagerAuto;
using Quenfel::ManagerUpgrade;
using Quenfel::ProductionManagerStat;
using Quenfel::RandomBox;
using Quenfel::RandomBoxRatio;
using Quenfel::SalesManagerStat;
using Quenfel::StorageManagerStat;
using Quenfel::VillageManagerAuto;
using Quenfel::VillageManagerStat;
using Quenfel::WorkShopManagerStat;
