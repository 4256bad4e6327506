// The rules of TableValidator for manager cards, their levels, card boxes and worker skins.
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/TableValidator.hpp"
#include "framework/tables/VillageTables.hpp"

#include <algorithm>
#include <map>
#include <set>

// Ties the manager cards to the facilities, houses, levels and value rows they depend on, and then
// checks those values, the card boxes and the worker skins. Most rules look at one row at a time;
// the others first collect something over a whole table, such as open categories, highest driver
// levels, weights or dressed facilities, and judge it in a later step. Those steps must stay in
// their order. Several rules rest on a ladder checked elsewhere in the validator, since a count of
// rows says something about levels only while the levels have no gaps.
void TableValidator::checkManagers() {
  about<Quenfel::ManagerCard>();
  // The numbers 33 here and 15 in the next loop are left out on purpose, as no card has to exist
  // for them.
  for (int index = 1; index <= 41; ++index)
    if (index != 33) needRow<Quenfel::ManagerCard>(index, "index");
  for (int index = 1; index <= 20; ++index)
    if (index != 15) needRow<Quenfel::ManagerCard>(1000 + index, "index");
  needRow<Quenfel::ManagerCard>(10015, "index");

  std::set<int> open;  // categories with a card that every player may draw
  each<Quenfel::ManagerCard>([&](auto& row) {
    for (auto& text : {row.name, row.desc, row.stat_desc}) needText(text, "manager texts");
    needSprite(row.ui_avater, "ui_avater");
    // The column holds a pattern, and a sprite must exist for each of the three endings put into
    // it.
    for (auto* grade : {"01", "02", "03"}) needSprite(formatText(row.ui_target_img, grade), "ui_target_img");
    if (row.manager_type >= 1 && row.manager_type <= 4) needRow<MachineInfo>(row.manager_machine, "manager_machine");
    // Cards of category 5 use manager_house as the key of a village house. Card 10015 is exempt
    // and belongs to no single house.
    if (row.category == 5 && row.index != 10015) needRow<VillageHouseUpgrade>(row.manager_house, "manager_house");
    needOneOf(row.category, {1, 2, 3, 4, 5}, "category");
    need(row.manager_type >= 1 && row.manager_type <= 13, "manager_type must be 1 to 13");
    needOneOf(row.unlock_type, {1, 3, 4, 5}, "unlock_type");
    if (row.unlock_type == 4) needRow<WorkshopOrder>(row.manager_house, "manager_house");
    // An event card is numbered 1000 above the card it copies, so 1012 is compared with 12. For
    // other cards the lookup usually finds nothing, which is fine because the rule below asks for
    // it only in event cards.
    auto* original = table<Quenfel::ManagerCard>().GetData(row.index - 1000);
    need(row.manager_gametype != Config::ManagerGameType::Event ||
             (original && original->manager_type == row.manager_type && original->category == row.category),
         "manager_type and category must be those of card {}", row.index - 1000);
    // A card is open at once if it asks for a count below 1 or for stage 1 at most. Unlock type 5
    // counts as open without a look at unlock_value.
    bool byCount = row.unlock_type == 1 && row.unlock_value < 1,
         byStage = row.unlock_type == 3 && row.unlock_value <= 1;
    if (row.unlock_type == 5 || byCount || byStage) open.insert(row.category);
    need(row.grade < 3 || row.purchase_possible != 1, "legendary cards have no price");
  });
  for (int driver : {12, 13, 14})
    if (auto* card = table<Quenfel::ManagerCard>().GetData(driver))
      need(card->category == Config::ManagerCategory::Sale, "card {} must be of category 2, or events lack it", driver);
  for (int category = 1; category <= 5; ++category)
    need(open.contains(category), "no card of category {} is open from the start", category);

  each<VillageHouseUpgrade>([&](auto& house) {
    // Both types are required for each house that can be upgraded, so a new row in
    // VillageHouseUpgrade needs two new cards.
    for (int type : {12, 13}) {
      auto& cards = table<Quenfel::ManagerCard>().DataList();
      bool found = std::any_of(cards.begin(), cards.end(), [&](auto& card) {
        return card.manager_type == type && card.manager_house == house.house_index;
      });
      need(found, "the house has no manager of type {}", type);
    }
  });
}

void TableValidator::checkManagerLevels() {
  needLadder<ManagerUpgrade>(&Quenfel::ManagerUpgradeData::level, 0);
  each<ManagerUpgrade>([&](auto& row) {
    need(std::min({row.production_need_card, row.sales_need_card, row.super_need_card, row.workshop_need_card,
                   row.village_need_card}) >= 1,
         "a level must take at least one card");
  });
  each<Quenfel::StageData>([&](auto& row) {
    for (int card : {12, 13, 14, 15}) needRow<ManagerAuto>(std::pair(card, row.stage), "stage");
    // A facility needs a row for its first stage and for each later one: with require_stage 3 and
    // stages up to 5, these are 3, 4 and 5. Adding a stage therefore means adding rows for all
    // facilities open by then.
    for (auto& machine : table<MachineInfo>().DataList())
      if (!ConfigTypes::isEventMachine(machine.index) && machine.require_stage <= row.stage)
        needRow<MachineManagerStage>(std::pair(row.stage, machine.index), "stage");
  });
  each<MachineInfo>([&](auto& row) {
    // Event facilities do not follow the normal stages and have their rows under the fixed stage
    // 10001.
    if (ConfigTypes::isEventMachine(row.index)) needRow<MachineManagerStage>(std::pair(10001, row.index), "index");
  });

  // What asks for more than the last level never comes.
  each<ManagerAuto>([&](auto& row) {
    auto* card = table<Quenfel::ManagerCard>().GetData(row.manager_index);
    need(card && row.need_level <= card->max_level, "need_level is beyond the card's last level");
  });
  each<MachineManagerStage>([&](auto& row) {
    auto* machine = table<MachineInfo>().GetData(row.machine_index);
    // Two steps lead to the card, from the row to the facility and from there to its manager. If
    // either is missing, card is null and the row is reported once.
    auto* card = machine ? table<Quenfel::ManagerCard>().GetData(machine->machine_manger_index) : nullptr;
    if (!card) return need(false, "machine_index is no facility with a manager");
    need(std::max(row.need_level_1, row.need_level_2) <= card->max_level, "need_level is beyond the card's last level");
    // The size is tested first so that entries 0 and 1 can be read. The values are kept in two
    // tables and must be changed in both.
    need(machine->evolve_progressing.size() == 3 && row.evolve_level_1 == machine->evolve_progressing[0] &&
             row.evolve_level_2 == machine->evolve_progressing[1],
         "evolve_level_1 and evolve_level_2 must be those of the facility's evolve_progressing");
  });

  std::map<int, int> driverLevels;  // by game; the drivers share their rows, of which one may use fewer
  for (auto& card : table<Quenfel::ManagerCard>().DataList())
    if (int& levels = driverLevels[card.manager_gametype]; card.manager_type == 5)
      levels = std::max(levels, card.max_level);

  // Each level of a card has its row of values, and none beyond the last.
  each<Quenfel::ManagerCard>([&](auto& row) {
    // The price rows start at level 0, so ten rows cover levels 0 to 9 and pay for the way up to
    // level 10.
    need(row.max_level <= int(table<ManagerUpgrade>().DataList().size()), "max_level has no price");
    // Looks at the two ends only: for levels 0 to 10 the rows 0 and 10 must exist and row 11 must
    // not. A gap in between is not noticed here.
    auto needLevels = [&](auto& values, int key, int from, int last) {
      need(values.GetData({key, from}) && values.GetData({key, last}) && !values.GetData({key, last + 1}),
           "the rows of its values must end with max_level {}", last);
    };
    // Types up to 7 share one set of rows for each game, with key 0 or 1. Type 8 and category 5
    // have rows for each single card, and these begin at level 1.
    int game = row.manager_gametype == 1;
    if (row.manager_type <= 4) needLevels(table<ProductionManagerStat>(), game, 0, row.max_level);
    // Uses the highest level of all drivers in the game. With its own 15, a driver would be
    // reported as soon as the shared rows go on to 16.
    if (row.manager_type == 5) needLevels(table<DriveManagerStat>(), game, 0, driverLevels[row.manager_gametype]);
    if (row.manager_type == 6) needLevels(table<StorageManagerStat>(), game, 0, row.max_level);
    if (row.manager_type == 7) needLevels(table<SalesManagerStat>(), game, 0, row.max_level);
    if (row.manager_type == 8) needLevels(table<LegendManagerStat>(), row.index, 1, row.max_level);
    if (row.manager_type == Config::ManagerType::VillageManage) needRow<VillageManagerAuto>(row.index, "index");
    if (row.category == 5) needLevels(table<VillageManagerStat>(), row.index, 1, row.max_level);
  });
}

void TableValidator::checkManagerStats() {
  each<ProductionManagerStat>([&](auto& row) {
    // A factor of 1000 changes nothing, so level 0 must have exactly that and higher levels may
    // not make things worse.
    for (auto& factor : row.mutiple)
      need(row.level == 0 ? factor == 1000 : factor >= 1000, "level 0 must be 1000, the others not less");
  });
  int largest = 0, last = 0;
  each<DriveManagerStat>([&](auto& row) {
    need(row.index12_capacity >= 4, "a truck must hold a log");
    // The lower limit is needed besides the remainder, because 0 is also a multiple of 8.
    need(row.index13_capacity >= 8 && row.index13_capacity % 8 == 0, "index13_capacity must be a multiple of 8");
    need(row.index13_speed >= 1000, "the forklift stands still below 1000");
    // The inner assignment happens before the comparison, so last ends as the value of the final
    // row and largest as the maximum. Capacities of 16, 32, 24 leave 24 and 32, which is reported
    // after the loop.
    largest = std::max(largest, last = row.index13_capacity);
  });
  need(last == largest, "the last row must have the largest index13_capacity");

  each<StorageManagerStat>([&](auto& row) {
    int capacities[] = {row.index14_storage_capacity1, row.index14_storage_capacity2, row.index14_storage_capacity3};
    for (int i = 0; i < 3; ++i) {
      auto* room = table<TreeStorage>().GetData(Config::TreeStorageType::WoodSaveRoom_1 + i);
      // The capacity is shared out among the rows of the room: 48 in 3 rows gives 16 each and
      // passes, 40 in 4 rows gives 10 each and fails.
      need(room && capacities[i] <= room->max_quantity && capacities[i] / room->row % 4 == 0,
           "index14_storage_capacity{} must fit the room and give its rows multiples of 4", i + 1);
    }
    need(row.index14_storage_max >= 100, "index14_storage_max below 100 makes orders of nothing");
  });
  each<SalesManagerStat>([&](auto& row) {
    need(row.index15_value >= 1000 && row.index18_value >= 1000, "factors must not be below 1000");
    need(row.level > 0 || (row.index16_value == 0 && row.index17_value == 0 && row.index19_value == 0),
         "level 0 must change nothing");
  });
  each<LegendManagerStat>([&](auto& row) {
    need(row.level >= 1, "a row for level 0 gives the skill to everybody");
    need(row.stat_2 > 0, "stat_2 must be above 0");
  });
  needLadder<WorkShopManagerStat>(&Quenfel::WorkShopManagerStatData::level, 0);
  each<WorkShopManagerStat>([&](auto& row) {
    need(row.index23_value >= 1000, "index23_value must not be below 1000");
    // index23_value is a factor, for which 1000 is neutral, while the other two are neutral at 0.
    need(row.level > 0 || (row.index22_value == 0 && row.index23_value == 1000 && row.index24_value == 0),
         "level 0 must change nothing");
    need(std::min({row.workshop_wood_capacity, row.workshop_nail_capacity, row.workshop_paint_capacity}) > 0,
         "capacities must be above 0");
    need(row.index15_capacity >= 8 && row.index15_capacity % 8 == 0, "index15_capacity must be a multiple of 8");
  });
  each<VillageManagerStat>([&](auto& row) {
    need(row.time_stat < 100, "time_stat must be below 100");
    // Neutral means 100 for income_stat and 0 for time_stat. Card 10015 may not have a row for
    // level 0 at all.
    need(row.level > 0 || (row.manager_index != 10015 && row.income_stat == 100 && row.time_stat == 0),
         "level 0 must change nothing");
  });
  each<VillageManagerAuto>([&](auto& row) {
    needRow<Quenfel::ManagerCard>(row.village_manager_index, "village_manager_index");
    need(row.auto_level >= 1, "at level 0 the house works by itself for everybody");
  });
}

void TableValidator::checkBoxes() {
  std::map<int, int> weights;  // of what is always there: a player may not have a card to draw yet
  each<RandomBoxRatio>([&](auto& row) {
    need(row.reward_count_min >= 1 && row.reward_count_min <= row.reward_count_max, "the range of amounts is empty");
    bool manager = row.reward_type == Config::RewardType::Manager;
    need(manager || row.reward_type == Config::RewardType::Currency || row.reward_type == Config::RewardType::TreeCard,
         "reward_type must be 1, 3 or 6");
    need(!manager || (row.reward_idx >= Config::ManagerCategory::Production &&
                      row.reward_idx <= Config::ManagerCategory::Village),
         "there is no manager category {}", row.reward_idx);
    auto& trees = table<TreeTimeColor>().DataList();
    // For tree cards reward_idx is a grade and not the number of a tree, and only trees of theme 0
    // count as a match.
    need(row.reward_type != Config::RewardType::TreeCard ||
             std::any_of(trees.begin(), trees.end(),
                         [&](auto& tree) { return tree.theme_idx == 0 && tree.grade == row.reward_idx; }),
         "there is no tree of grade {}", row.reward_idx);
    need(row.ratio >= 0, "ratio must not be below 0");
    need(row.reward_type != Config::RewardType::Currency || row.reward_idx <= Config::CurrencyID::Material,
         "boxes hold money, gems and biz points only");
    // Adds up the weights of a group without its manager cards and without order 1. If order 2 is
    // money with 70 and order 3 a manager with 30, the group gets 70.
    if (!manager && row.order > 1) weights[row.idx] += row.ratio;
  });
  for (int box : {1, 2, 3, 4, 5, 6, 10, 11, 1001, 1002, 1003, 1004, 1007}) needRow<RandomBox>(box, "idx");
  each<RandomBox>([&](auto& row) {
    int group = row.box_ratio_idx;
    auto* first = table<RandomBoxRatio>().GetData({group, 1});
    need(first && first->reward_type != Config::RewardType::Currency, "order 1 of its contents must be a card");
    needRow<RandomBoxRatio>(std::pair(group, 2), "box_ratio_idx");
    // Needs the sums from the loop above, so the contents must be walked before the boxes. A group
    // without any entry reads as 0 and is reported.
    need(weights[group] >= 1, "its contents have no weight without manager cards");
    // Boxes numbered above 1000 find their item 1000 higher: box 1003 with item_idx 7 needs item
    // 1007, while box 3 with the same value needs item 7.
    needRow<Quenfel::ItemData>(row.item_idx + (row.idx > 1000 ? 1000 : 0), "item_idx");
    need(row.max_quantity >= 1 && row.reward_count_max >= 1, "max_quantity and reward_count_max must be above 0");
  });
}

void TableValidator::checkSkins() {
  std::set<int> dressed;
  each<VillageCloth>([&](auto& row) {
    needRow<MachineInfo>(row.machine_index, "machine_index");
    needText(row.name, "name");
    needText(row.desc, "desc");
    needSprite(row.image, "image");
    // insert tells whether the facility was new to the set, so "first" means first in the order of
    // the rows. Putting another skin before it moves the rule to that one.
    bool first = dressed.insert(row.machine_index).second;
    need(!first || row.price_type == 4, "the first skin of a facility must be owned from the start (price_type 4)");
    needOneOf(row.stat_type, {1, 2, 3}, "stat_type");
    needOneOf(row.price_type, {-1, 0, 1, 2, 3, 4, 5}, "price_type");
    need(row.price_type != -1 || row.ad_price >= 1, "ad_price must be above 0");
  });
  // Runs last, when the set holds all facilities that have a skin.
  each<MachineInfo>([&](auto& row) { need(dressed.contains(row.index), "its worker has no skin"); });
}
