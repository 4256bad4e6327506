// What can be bought: currencies and items, shop products, offer packages and the piggy bank.
#pragma once
#include "framework/Table.hpp"

namespace Quenfel {

struct CurrencyData {
  int index = 0;               // Config::CurrencyID
  int cost = 0;                // weight when order offers are compared
  std::string currency_name;   // text
  std::string currency_image;  // sprite of the HUD; "..._Seasonal" is the event's, where there is one

  void fields(engine::Fields& f);
};
class Currency : public Table<CurrencyData, int> {};

struct ItemDataData {
  int index = 0;                 // Config::ItemId
  int reward_type = 0;           // Config::RewardType
  std::string name, des1, des2;  // texts; the second line may be empty
  std::string icon;              // sprite

  void fields(engine::Fields& f);
};
class ItemData : public Table<ItemDataData, int> {};

struct ShopDataData {
  int idx = 0;             // Config::ShopProductIdx; packages have numbers of their own
  std::string name;        // text; empty shows the amount
  int shop_category = 0;   // Config::ShopCategory, which is also the reward type
  int category_index = 0;  // currency, box, package or time travel
  int reward_value = 0;    // amount, or minutes of a time travel
  int price_type = 0;      // -1 ad, 0 free, 1 gems, 2 store
  int price = 0;
  std::string product_id;
  std::string image;  // sprite
  int daily_limit = 0;
  int show_cost_value = 0;  // hundredths of a factor on the badge; none below 1
  int show_discount = 0;    // percent on the badge; none below 1

  void fields(engine::Fields& f);
};
class ShopData : public Table<ShopDataData, int> {};

struct PackageDataData {
  int idx = 0;
  int type_idx = 0;  // 0 main, 1 event, 2 village
  std::vector<int> reward_type, reward_idx, reward_value;
  int condition_idx = 0;  // event facility that opens it
  int condition_first_value = 0, condition_second_value = 0;
  std::string prefab;      // address
  std::string name, desc;  // texts
  int time = 0;            // minutes from its opening; none below 1

  void fields(engine::Fields& f);
};
class PackageData : public Table<PackageDataData, int> {};

struct PiggyBankData {
  int level = 0;
  int max_value_nomal = 0, max_value_noads = 0;          // gems in a bank of the old kind
  int new_max_value_nomal = 0, new_max_value_noads = 0;  // and of the new kind
  int max_value_village = 0;                             // Spare

  void fields(engine::Fields& f);
};
class PiggyBank : public Table<PiggyBankData, int> {};

}  // namespace Quenfel

using Quenfel::Currency;
using Quenfel::PiggyBank;
