// The village: its areas, houses, decorations and statues, its shop, and the skins of the workers.
#pragma once
#include "framework/Table.hpp"

namespace Quenfel {

struct VillageAreaData {
  int area_index = 0;
  int currency_type = 0;
  int buy_cost = 0;                // village coins
  int time = 0;                    // seconds until it is open
  std::vector<int> unlock_target;  // areas that come before; -1 or nothing: open from the start

  void fields(engine::Fields& f);
};
class VillageArea : public Table<VillageAreaData, int> {};

struct VillageHouseUpgradeData {
  int house_index = 0;
  int base_income = 0;       // village coins a minute
  int income_add_value = 0;  // for each level
  int max_time = 0;          // seconds until it is full
  int upgrade_base_cost = 0;
  float upgrade_per_cost = 0;  // factor from level to level
  int max_level = 0;
  std::vector<int> need_evolve_huddle_level;  // levels of the promotions
  std::vector<int> need_evolve_house_cost;    // houses of the kind that each of them takes
  int sale_cost = 0;
  int area_index = 0;

  void fields(engine::Fields& f);
};
class VillageHouseUpgrade : public Table<VillageHouseUpgradeData, int> {};

struct VillageObjectData {  // decorations
  int object_index = 0;
  std::string name;       // text
  int currency_type = 0;  // 2 gems, 10 village coins
  int buy_cost = 0;
  int value = 0;     // hundredths of a percent more income
  std::string icon;  // sprite

  void fields(engine::Fields& f);
};
class VillageObject : public Table<VillageObjectData, int> {};

struct VillageStatueData {
  int index = 0;
  int price_type = 0;  // 1 gems, 3 village coins, else free
  int price = 0;
  std::string image, icon, button;  // sprites

  void fields(engine::Fields& f);
};
class VillageStatue : public Table<VillageStatueData, int> {};

struct VillageShopData {
  int idx = 0;            // 1 to 3 are the manager slots
  std::string name;       // text
  int shop_category = 0;  // 2 box, 4 time travel, -1 manager slot
  int category_index = 0;
  int reward_value = 0;  // minutes of a time travel
  int price_type = 0;    // 1 gems, 3 village coins
  int price = 0;
  std::string product_id, image;
  int puchase_limit = 0;
  std::string show_cost_value, show_discount;

  void fields(engine::Fields& f);
};
class VillageShop : public Table<VillageShopData, int> {};

struct VillageClothData {  // skins of the facilities' workers
  int index = 0;
  std::string name, desc;  // texts
  int machine_index = 0;
  int stat_type = 0;   // Config::SkinStatType
  int stat_value = 0;  // percent
  int price_type = 0;  // -1 ads, 0 free, 1 gems, 2 store, 3 village coins, 4 owned from the start, 5 event
  int price = 0;
  int ad_price = 0;  // ads to watch
  std::string product_id;
  std::string image;        // sprite
  std::string ingame_path;  // address

  void fields(engine::Fields& f);
};
class VillageCloth : public Table<VillageClothData, int> {};

}  // namespace Quenfel

using Quenfel::VillageArea;
using Quenfel::VillageCloth;
using Quenfel::VillageHouseUpgrade;
using Quenfel::VillageObject;
using Quenfel::VillageShop;
using Quenfel::VillageStatue;
