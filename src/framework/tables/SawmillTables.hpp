// What a sawmill is made of: stages, facilities, storages, forests and trees, and what opens with progress.
#pragma once
#include "framework/BigInteger.hpp"
#include "framework/Table.hpp"

namespace Quenfel {

struct StageDataData {
  int stage = 0;
  std::string name, desc;        // texts
  int stage_money_multiple = 0;  // factor; a product over the stages
  int currency_type_1 = 0;       // always money
  BigInteger stage_build_cost_1;
  int currency_type_2 = 0;  // always build coins
  int stage_build_cost_2 = 0;
  int entrance_reward = 0;  // 1 to 3: the box of shop product 10001 to 10003
  int entrance_reward_count = 0;
  int stage_start_money = 0;              // Spare
  std::vector<int> unlock_machine;        // facilities
  int unlock_manager = 0;                 // card shown as a reward; none below 1
  std::string stage_icon_image;           // sprite
  std::vector<std::string> unlock_image;  // sprites of what the stage unlocks
  int stage_machine_show = 0;             // the highest facility on the machine page; -1: all

  void fields(engine::Fields& f);
};
class StageData : public Table<StageDataData, int> {};

struct MachineInfoData {
  int index = 0;                              // above 10000: of the event sawmill
  std::string machine_name, machine_subname;  // texts
  int group_index = 0;                        // place when browsing left and right
  BigInteger base_income;                     // money for a piece at income level 1
  BigInteger income_add_value;                // thousandths of money for each level
  int income_max_level = 0;
  BigInteger base_income_cost;           // thousandths of money
  int upgrade_income_cost_increase = 0;  // thousandths: how the price grows from level to level
  int base_progressing = 0;              // seconds for a piece at speed level 1
  int progressing_decrease_value = 0;    // thousandths of a second for each level
  int progressing_limit = 0;             // hundredths of a second, the shortest time
  int progressing_max_level = 0;
  BigInteger base_progressing_cost;           // money
  int upgrade_progressing_cost_increase = 0;  // thousandths
  std::vector<int> evolve_progressing;        // speed levels of the promotions; the last one ends the ladder
  std::vector<int> machine_cat_speed;         // Spare
  int require_stage = 0;
  int require_machine_index = 0;          // must be built before; none below 1
  int require_machine_upgrade_level = 0;  // its income level; 0 and -1: any
  BigInteger require_build_cost;
  int machine_manger_index = 0;      // manager card
  BigInteger lumber_cost_add_value;  // money that each income level adds to a piece delivered to a buyer
  std::string machine_desc;          // text
  std::string machine_level_1_image, machine_level_2_image, machine_level_3_image;  // sprites of grade 0 to 2
  std::string machine_level_1_big_image, machine_level_2_big_image, machine_level_3_big_image;
  std::string machine_progressing_icon_image;

  void fields(engine::Fields& f);
};
class MachineInfo : public Table<MachineInfoData, int> {};

struct MachineMultipleData {
  int machine_index = 0;
  int level = 0;  // income level
  int value = 0;  // thousandths; -1: a step without a factor

  void fields(engine::Fields& f);
};
class MachineMultiple : public Table<MachineMultipleData, std::pair<int, int>> {};

struct TreeStorageData {
  int index = 0;         // Config::TreeStorageType
  int tree_type = 0;     // Spare
  int row = 0;           // rows of pieces
  int max_quantity = 0;  // units over all rows

  void fields(engine::Fields& f);
};
class TreeStorage : public Table<TreeStorageData, int> {};

struct ForestDataData {
  int index = 0;
  int max_quantity = 0;     // trees
  int need_forest_idx = 0;  // must be bought before
  BigInteger purchase_cost;
  std::string name_string;   // text
  std::string forest_image;  // Spare

  void fields(engine::Fields& f);
};
class ForestData : public Table<ForestDataData, int> {};

struct TreeTimeColorData {
  int theme_idx = 0;  // 0: the main sawmill, else an event's theme
  int index = 0;      // tree kind
  std::string name;   // text
  int grade = 0;      // -1: the basic tree, 1 to 3 rare to legendary
  std::string stat_name;
  int type1_growtime = 0, type2_growtime = 0;                            // seconds to half and to full height
  int cut_time = 0;                                                      // working periods of a lumberjack
  int tree_base_value = 0;                                               // percent of the income of its pieces
  std::string tree_stat_desc;                                            // text
  std::string default_color, after_debarker_color, after_sanding_color;  // keys of colours
  std::string tree_image, forest_icon_image, tree_stat_icon;             // sprites
  std::string leaves_color;

  void fields(engine::Fields& f);
};
class TreeTimeColor : public Table<TreeTimeColorData, std::pair<int, int>> {};

struct TreeStatData {
  int tree_index = 0;
  int level = 0;                  // the next row is the next level
  int type = 0;                   // 0 facility income, 1 nails or paint of orders, 2 their build coins, 3 tree value
  std::vector<int> object_index;  // what it raises
  std::string plus_minus;         // format of the value
  int value = 0;                  // thousandths
  int need_card = 0, need_jelly = 0;  // for the next level; jelly is the build coin

  void fields(engine::Fields& f);
};
class TreeStat : public Table<TreeStatData, std::pair<int, int>> {};

struct ContentsOpenData {
  int idx = 0;                 // Config::ContentsOpenType
  int open_stage = 0;          // -1: any
  int open_bed = 0;            // Spare
  int open_upgrade_order = 0;  // must be among the player's updates; -1: none. Both -1: never open
  int tutorial_whether = 0;    // Spare

  void fields(engine::Fields& f);
};
class ContentsOpen : public Table<ContentsOpenData, int> {};

}  // namespace Quenfel

using Quenfel::ContentsOpen;
using Quenfel::MachineInfo;
using Quenfel::MachineMultiple;
using Quenfel::TreeStat;
using Quenfel::TreeStorage;
using Quenfel::TreeTimeColor;
