// The rules of TableValidator for stages, facilities, trees, vehicles, cats, orders and missions.
#include "framework/Define.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/TableValidator.hpp"
#include "framework/tables/WorkforceTables.hpp"

#include <algorithm>
#include <limits>
#include <map>

// Facilities open one after the other; those of the event sawmill have 10000 added.
static constexpr int buildOrder[] = {101, 201, 202, 203, 102, 301, 302, 303, 401, 402, 403};
static constexpr int eventOffset = 10000;

// One pass over the stages gathers two things that can be judged only afterwards: the stage that
// opens each facility, and the product of the money factors.
void TableValidator::checkStages() {
  needLadder<Quenfel::StageData>(&Quenfel::StageDataData::stage, 1);
  std::map<int, int> stageOf;
  // A BigInteger, so that the product can grow past the range of int and still be compared with it
  // at the end.
  BigInteger product = 1;
  each<Quenfel::StageData>([&](auto& row) {
    needText(row.name, "name");
    needText(row.desc, "desc");
    needSprite(row.stage_icon_image, "stage_icon_image");
    for (auto& image : row.unlock_image) needSprite(image, "unlock_image");
    for (int machine : row.unlock_machine) {
      needRow<MachineInfo>(machine, "unlock_machine");
      // try_emplace keeps the first entry, so a facility listed by several stages belongs to the
      // earliest row that names it.
      stageOf.try_emplace(machine, row.stage);
    }
    if (row.stage_machine_show != -1) needRow<MachineInfo>(row.stage_machine_show, "stage_machine_show");
    needOneOf(row.currency_type_1, {Config::CurrencyID::Money}, "currency_type_1");
    needOneOf(row.currency_type_2, {Config::CurrencyID::BuildCoin}, "currency_type_2");
    // Zero and below mean that the stage brings no card. Otherwise the card must point back here:
    // for stage 4 it needs unlock_type 3 and unlock_value 4.
    if (row.unlock_manager > 0) {
      auto* card = table<Quenfel::ManagerCard>().GetData(row.unlock_manager);
      need(card && card->unlock_type == 3 && card->unlock_value == row.stage, "unlock_manager is not new here");
    }
    // The colour is found by a name made from the number, so stage 3 needs an entry called
    // Stage_3_Leaves.
    auto leaves = fmt::format("Stage_{}_Leaves", row.stage);
    need(colours_.contains(leaves), "there is no colour '{}'", leaves);
    need(row.stage_money_multiple >= 1, "stage_money_multiple must not be below 1");
    product *= row.stage_money_multiple;
    // The first stage is where play begins, so it leaves here and the rules for entrance rewards
    // and building costs below do not apply to it.
    if (row.stage == 1) return need(row.stage_money_multiple == 1, "stage_money_multiple of the first stage must be 1");
    need(row.entrance_reward >= 1 && row.entrance_reward <= 3, "entrance_reward must be 1, 2 or 3");
    need(row.stage_build_cost_1 > 0, "stage_build_cost_1 must be above 0");
    // checkMissions counts on the same 30 when it adds up the build coins of the first stage, so
    // the two numbers must change together.
    if (row.stage == 2) need(row.stage_build_cost_2 == 30, "stage_build_cost_2 of the second stage must be 30");
  });
  // Thirty doublings give 1073741824 and pass; one more gives 2147483648, one above the largest
  // 32-bit int, and fails.
  need(product <= std::numeric_limits<int>::max(), "the product of all stage_money_multiple is too large");
  each<MachineInfo>([&](auto& row) {
    // Facilities of the event sawmill are left out. For one that no stage lists, the lookup in
    // stageOf yields 0, so a require_stage of 1 or more is reported.
    if (!ConfigTypes::isEventMachine(row.index))
      need(stageOf[row.index] == row.require_stage, "require_stage differs from the stage that unlocks it");
  });
}

void TableValidator::checkStorages() {
  each<TreeStorage>([&](auto& row) {
    // With 3 rows the quantity must be a multiple of 12: 24 gives each row 8 and passes, 20 does
    // not.
    need(row.row >= 1 && row.max_quantity % (4 * std::max(row.row, 1)) == 0 && row.max_quantity > 0,
         "max_quantity must give each row a multiple of 4");
    // Needed besides the rule above, which a single row with a quantity of 4 would pass.
    need(row.max_quantity >= 8, "it must hold two logs");
  });
  // Counts through the enum values, so all storage types from Forest_1 to WoodSaveRoom_3 must stay
  // consecutive.
  for (int i = Config::TreeStorageType::Forest_1; i <= Config::TreeStorageType::WoodSaveRoom_3; ++i)
    needRow<TreeStorage>(i, "index");
  for (int content : {5, 6, 7, 10, 14, 15, 17, 26, 27, 30, 31, 32, 33}) needRow<ContentsOpen>(content, "idx");
  each<ContentsOpen>([&](auto& row) {
    need(row.open_upgrade_order == -1, "open_upgrade_order must be -1: there are no such upgrades");
  });
}

// Works in three passes: the order in which facilities open, then the income levels gathered from
// MachineMultiple, then the rules for the single facility, which need these levels.
void TableValidator::checkMachines() {
  // The sawmill and the event sawmill are separate chains. before and group start anew for each,
  // so 101 and 10101 both have to require 0, that is, no facility.
  for (int offset : {0, eventOffset}) {
    int before = 0, group = 0;
    for (int index : buildOrder) {
      about<MachineInfo>();
      needRow<MachineInfo>(index + offset, "index");
      auto* row = table<MachineInfo>().GetData(index + offset);
      // A gap leaves before and group as they were, so the next facility is measured against the
      // last one that has a row.
      if (!row) continue;
      // This loop follows buildOrder and not the rows of the table, so it sets the place for the
      // messages itself.
      place_ = table<MachineInfo>().placeOf(*row);
      // 201 must require 101, and in the event sawmill 10201 must require 10101.
      need(row->require_machine_index == before, "require_machine_index must be {}", before);
      // The first facility of a chain may have any group_index; from there it goes up by one. If
      // 101 has 1, then 201 needs 2 and 202 needs 3.
      need(before == 0 || row->group_index == group + 1, "group_index must be {}", group + 1);
      before = row->index;
      group = row->group_index;
    }
  }
  auto& machines = table<MachineInfo>().DataList();
  need(!machines.empty() && machines[0].index == 101, "the first row must be 101");
  // Finds the first event row in the order of the table, so this rule is about how the rows are
  // sorted and not only about which ones exist.
  auto event =
      std::find_if(machines.begin(), machines.end(), [](auto& row) { return ConfigTypes::isEventMachine(row.index); });
  need(event != machines.end() && event->index == 10101, "the first row of the event sawmill must be 10101");

  // Levels per facility in the order of their rows. They are not sorted, so the check for rising
  // levels below also covers the row order.
  std::map<int, std::vector<int>> steps;
  each<MachineMultiple>([&](auto& row) {
    needRow<MachineInfo>(row.machine_index, "machine_index");
    // 2000 passes; 1500 and 0 do not.
    need(row.value == -1 || (row.value >= 1000 && row.value % 1000 == 0), "value must be -1 or whole thousands");
    steps[row.machine_index].push_back(row.level);
  });
  each<MachineInfo>([&](auto& row) {
    // The lookup of 101 below may insert an entry, but references into a std::map survive that, so
    // ladder stays valid. A facility without rows gets an empty ladder, which the rule on rising
    // levels reports.
    auto& ladder = steps[row.index];
    need(ladder == steps[101], "its levels in MachineMultiple differ from those of 101");
    need(!ladder.empty() && ladder[0] > 1 && ladder.back() == row.income_max_level && rises(ladder),
         "its levels in MachineMultiple must rise from above 1 to income_max_level");
    need(row.require_machine_upgrade_level != 0, "require_machine_upgrade_level must be -1 or above 0");

    // Prices stand still when a step adds less than one.
    need(row.base_income_cost * (row.upgrade_income_cost_increase - 1000) >= 1000,
         "base_income_cost is too low to grow");
    // The increase is in thousandths of the price. A base of 20 with 1050 gives 20 * 50 = 1000, a
    // step of exactly one, and passes; a base of 19 gives 950 and fails.
    need(row.base_progressing_cost * (row.upgrade_progressing_cost_increase - 1000) >= 1000,
         "base_progressing_cost is too low to grow");
    need(row.income_add_value % 1000 == 0, "income_add_value must be whole thousands");

    auto& grades = row.evolve_progressing;
    // The size is tested first, because grades[2] exists only with three entries.
    need(grades.size() == 3 && rises(grades) && grades[2] == row.progressing_max_level,
         "evolve_progressing must be three rising levels up to progressing_max_level");
    // Level 1 has the full time, so the last level has had progressing_max_level - 1 decreases. A
    // base of 5, a decrease of 40 and 101 levels leave 5000 - 4000 = 1000. That allows a
    // progressing_limit of up to 100, since the limit is compared times 10.
    int shortest = row.base_progressing * 1000 - row.progressing_decrease_value * (row.progressing_max_level - 1);
    need(row.progressing_limit >= 1 && shortest >= row.progressing_limit * 10,
         "the last speed level is faster than progressing_limit");

    // Card and facility name each other, and both directions must agree; a missing card is
    // reported by the same rule.
    auto* card = table<Quenfel::ManagerCard>().GetData(row.machine_manger_index);
    need(card && card->manager_machine == row.index, "machine_manger_index is no card of this facility");
    for (auto& text : {row.machine_name, row.machine_subname, row.machine_desc}) needText(text, "machine texts");
    for (auto& image : {row.machine_level_1_image, row.machine_level_2_image, row.machine_level_3_image,
                        row.machine_level_1_big_image, row.machine_level_2_big_image, row.machine_level_3_big_image,
                        row.machine_progressing_icon_image})
      needSprite(image, "machine images");
  });
}

void TableValidator::checkTrees() {
  needLadder<Quenfel::ForestData>(&Quenfel::ForestDataData::index, 1);
  auto forests = table<Quenfel::ForestData>().DataList().size();
  // The size is unsigned, but an empty table still fails here, as 0 is below 3.
  need(forests >= 3 && forests <= 5, "there are storages for five forests only, and events plant three");
  each<Quenfel::ForestData>([&](auto& row) {
    needText(row.name_string, "name_string");
    // Going from a forest to the one it needs always lowers the index, so the forests cannot wait
    // for each other in a circle.
    need(row.need_forest_idx < row.index, "need_forest_idx must be an earlier forest");
    need(row.index == 1 || row.purchase_cost > 0, "purchase_cost must be above 0");
  });

  // Both are keyed by theme, where 0 is the sawmill and the others are events, and keep the order
  // of the rows.
  std::map<int, std::vector<int>> kinds, grades;
  each<TreeTimeColor>([&](auto& row) {
    kinds[row.theme_idx].push_back(row.index);
    grades[row.theme_idx].push_back(row.grade);
    for (auto& text : {row.name, row.stat_name, row.tree_stat_desc}) needText(text, "tree texts");
    for (auto& image : {row.tree_image, row.forest_icon_image, row.tree_stat_icon}) needSprite(image, "tree images");
    for (auto& colour : {row.default_color, row.after_debarker_color, row.after_sanding_color, row.leaves_color})
      need(colours_.contains(colour), "there is no colour '{}'", colour);
    need(row.type1_growtime > 0 && row.type2_growtime > 0 && row.cut_time > 0 && row.tree_base_value > 0,
         "times and tree_base_value must be above 0");
  });
  // The size comes first in the condition, as it guards the three lookups. Theme 0 may go on after
  // kind 3; any other theme must stop there.
  for (auto& [theme, list] : kinds)
    need(list.size() >= 3 && list[0] == 1 && list[1] == 2 && list[2] == 3 && (theme == 0 || list.size() == 3),
         "theme {} must begin with the kinds 1, 2, 3, and an event has only these", theme);
  // The loop above sees only themes that have rows. If theme 0 has none, grades[0] is created
  // empty here and all three grades are reported.
  for (int grade : {-1, 1, 2})
    need(std::count(grades[0].begin(), grades[0].end(), grade), "the sawmill has no tree of grade {}", grade);

  std::map<int, int> levels;
  each<TreeStat>([&](auto& row) {
    // A counter for each tree, so the rows of different trees may be mixed as long as each tree
    // keeps its order. It also counts on after an error: levels 1, 2, 4, 5 give two messages, as 3
    // and 4 were due.
    need(row.level == ++levels[row.tree_index], "the levels of a tree must count from 1");
    needOneOf(row.type, {0, 1, 2, 3}, "type");
    need(!row.object_index.empty(), "object_index is empty");
    // object_index holds facilities only for type 0, so for the other types the numbers are not
    // looked up.
    for (int object : row.object_index)
      if (row.type == 0) needRow<MachineInfo>(object, "object_index");
    need(row.need_card >= 1, "need_card must be above 0");
    need(row.type != 0 || (row.value >= 1000 && row.value % 1000 == 0), "value must be whole thousands for type 0");
    needText(row.plus_minus, "plus_minus");
  });
}

void TableValidator::checkWorkforce() {
  needLadder<VehicleStat>(&Quenfel::VehicleStatData::index, 1001);
  need(table<VehicleStat>().DataList().size() == 4, "there must be four forklifts");
  each<VehicleStat>([&](auto& row) {
    need(row.base_capacity % 8 == 0 && row.capacity_up_value % 8 == 0 && row.base_capacity > 0,
         "capacities must be multiples of 8");
    // A base of 16 with steps of 8 must have a max_capacity of 16 + 4 * 8 = 48.
    need(row.max_capacity == row.base_capacity + 4 * row.capacity_up_value,
         "max_capacity must be base_capacity and four steps");
    // The leading 1 is the level a forklift starts with, so the first step is held to the same
    // rising order as the others.
    need(rises({1, row.capacity_up_level1, row.capacity_up_level2, row.capacity_up_level3, row.capacity_up_level4}) &&
             row.capacity_up_level4 <= row.max_level,
         "the levels of the four steps must rise up to max_level");
  });
  needLadder<VehiclePurchase>(&Quenfel::VehiclePurchaseData::index, 1);
  needRow<VehiclePurchase>(3, "index");
  each<VehiclePurchase>(
      [&](auto& row) { need(row.index != 1 || row.max_amount <= 4, "trucks have prices up to the fourth only"); });

  needLadder<BarkmoorUpgrade>(&Quenfel::BarkmoorUpgradeData::level, 1);
  each<BarkmoorUpgrade>([&](auto& row) { need(row.productivity > 0, "productivity must be above 0"); });
  needLadder<TreeplantcatUpgrade>(&Quenfel::TreeplantcatUpgradeData::level, 1);
  each<TreeplantcatUpgrade>([&](auto& row) {
    // Being even is not enough, since 0 would pass that test.
    need(row.plant_time >= 2 && row.plant_time % 2 == 0, "plant_time must be even and at least 2");
  });
  needLadder<WorkcatHire>(&Quenfel::WorkcatHireData::barkmoor_quantity, 1);
  needLadder<WorkcatHire>(&Quenfel::WorkcatHireData::treeplantcat_quantity, 1);
}

void TableValidator::checkOrders() {
  int upTo = 0;
  each<Order>([&](auto& row) {
    // The bands must join without gap or overlap and begin at 1, because upTo starts at 0. After a
    // band from 1 to 30 the next one must begin at 31.
    need(row.need_wood_min_percent == upTo + 1, "need_wood_min_percent must follow the band above");
    need(row.biz_value >= 1 && row.nail_value >= 1 && row.paint_value >= 1, "an order must pay at least 1 of each");
    upTo = row.storage_percent;
  });
  // A last band that ends at exactly 100 fails, 101 passes. An empty table fails too, with upTo
  // still 0.
  need(upTo > 100, "the last band must reach beyond 100 percent");

  // Starts at the largest int so that the first row has nothing to fall below; 600, 60, 0 passes,
  // while a repeated 60 does not.
  int wait = std::numeric_limits<int>::max();
  each<OrderGem>([&](auto& row) {
    need(row.start_time < wait, "start_time must fall");
    wait = row.start_time;
  });
  // wait now holds the start_time of the last row, or still the largest int if there are no rows,
  // which fails as well.
  need(wait == 0, "the last start_time must be 0, or skipping a short wait is free");
  auto& prices = table<OrderGem>().DataList();
  // The full wait between orders, from the Define table. It is the measure for both the price rows
  // and the time that a sales card takes off.
  float longest = DefineExtention::FValue(table<Define>(), "order_cooltime");
  need(!prices.empty() && float(prices[0].start_time) >= longest, "the first start_time is below order_cooltime");
  // Some wait must remain at every card level: with an order_cooltime of 300, a value of 299
  // passes and 300 does not.
  each<SalesManagerStat>(
      [&](auto& row) { need(float(row.index16_value) < longest, "index16_value takes the whole order_cooltime"); });
  for (int currency : {1, 3}) needRow<Currency>(currency, "index");
}

void TableValidator::checkMissions() {
  needLadder<MissionType>(&Quenfel::MissionTypeData::type, 1);
  each<MissionType>([&](auto& row) {
    needText(row.text, "text");
    need(row.type != 13 || row.cumulative == 1, "a new stage would block the workshop's missions for good");
  });

  needLadder<Mission>(&Quenfel::MissionData::index, 1);
  each<Mission>([&](auto& row) {
    int object = row.mission_object_idx;
    need(row.value >= 1, "value must be above 0");
    needReward(row.mission_reward_type, row.mission_reward_index, "mission_reward_type");
    needSprite(row.back, "back");
    needSprite(row.front, "front");
    // What mission_object_idx means depends on the type, so each case has its own rule. The
    // returns leave the lambda and end the checks of this row, not of the table.
    switch (row.mission_type) {
      case 1:
      case 16:
        return needRow<MachineInfo>(object, "mission_object_idx");
      case 2:
      case 17:
        need(row.value == 1, "value must be 1 for this type");
        return needRow<MachineInfo>(object, "mission_object_idx");
      // These missions are tied to their row numbers, so moving or inserting rows before 39 or 67
      // breaks this rule.
      case 3:
        return need((row.index == 39 && object == 2) || (row.index == 67 && object == 3),
                    "only mission 39 counts forest 2 and only mission 67 forest 3");
      case 4:
        return need(object >= 1 && object <= 5, "mission_object_idx must be a wood grade");
      case 7:
        return need(object == 4 || object == 5, "mission_object_idx must be 4 (nails) or 5 (paint)");
      case 13:
        return need((object == 1 || object == 2) && row.value == 1, "the workshop has constructions 1 and 2");
      case 15:
        need(row.value == 1, "value must be 1 for this type");
        return needRow<Quenfel::StageData>(object, "mission_object_idx");
      case 18:
      // Fails on purpose whatever the row holds, so a table with these types is always reported.
      case 20:
        return need(false, "missions of type {} cannot be shown or never progress", row.mission_type);
      // For the remaining types only the type itself must exist; the object is not checked.
      default:
        needRow<MissionType>(row.mission_type, "mission_type");
    }
  });

  // The second stage costs 30 build coins, and until then only missions pay them.
  int coins = 0;
  // Adds up rewards in table order and stops at the first mission that leads beyond the first
  // stage. Coins paid from that mission on would come too late to pay for the second stage.
  for (auto& mission : table<Mission>().DataList()) {
    // The object can also be a wood grade or a material. With no facility of that number the
    // pointer is null, and the mission then does not end the count.
    auto* machine = table<MachineInfo>().GetData(mission.mission_object_idx);
    if (mission.mission_type == 15 || (machine && machine->require_stage > 1)) break;
    if (mission.mission_reward_index == Config::CurrencyID::BuildCoin) coins += mission.mission_reward;
  }
  need(coins >= 30, "the missions of the first stage pay {} build coins, not 30", coins);
  auto* second = table<Mission>().GetData(2);
  // The rule for type 3 above refers to missions 39 and 67, so the table must reach that far.
  need(table<Mission>().DataList().size() >= 67, "there must be at least 67 missions");
  need(second && second->mission_type == 1 && second->mission_object_idx == 101,
       "mission 2 must raise the income of facility 101");
}
