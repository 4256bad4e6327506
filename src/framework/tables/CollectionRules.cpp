// The rules of TableValidator for what players collect: something must bring the cards of each manager and tree, and
// again and again, since levels take more than one.
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/TableValidator.hpp"

#include <set>

void TableValidator::checkCollection() {
  static constexpr int eventBoxes = 1000;  // added to the number of the box that the shop sells
  std::set<int> boxes, treeGrades, cards;
  std::set<std::pair<bool, int>> categories;  // in the event's boxes or the others
  for (auto& product : table<Quenfel::ShopData>().DataList())
    if (product.shop_category == Config::ShopCategory::Box) boxes.insert(product.category_index);
  for (auto& box : table<RandomBox>().DataList())
    for (auto& row : table<RandomBoxRatio>().DataList()) {
      if (!boxes.contains(box.idx % eventBoxes) || row.idx != box.box_ratio_idx) continue;
      if (row.reward_type == Config::RewardType::Manager) categories.emplace(box.idx > eventBoxes, row.reward_idx);
      if (row.reward_type == Config::RewardType::TreeCard) treeGrades.insert(row.reward_idx);
    }
  for (auto& guest : table<OneTimeEvent>().DataList()) cards.insert(guest.card_idx);
  for (auto& tier : table<LumberPass>().DataList()) {
    if (tier.nomal_reward_type == Config::RewardType::Manager) cards.insert(tier.nomal_reward_idx);
    if (tier.premium_reward_type == Config::RewardType::Manager) cards.insert(tier.premium_reward_idx);
  }
  each<Quenfel::ManagerCard>([&](auto& row) {
    bool inEvent = row.manager_gametype == Config::ManagerGameType::Event;
    need(cards.contains(row.index) || (row.isInBoxes() && categories.contains({inEvent, row.category})),
         "no box, guest or season pass brings this manager");
  });

  std::set<int> trees, bonuses, machines;
  each<TreeTimeColor>([&](auto& row) {
    if (row.theme_idx != 0 || row.grade < 1) return;  // the simplest tree has no card
    need(treeGrades.contains(row.grade), "no box brings cards of this tree");
    needRow<TreeStat>(std::pair(row.index, 1), "index");
    trees.insert(row.index);
  });
  each<TreeStat>([&](auto& row) {
    need(trees.contains(row.tree_index), "no box brings cards of this tree");
    bonuses.insert(row.type);
    if (row.type == 0) machines.insert(row.object_index.begin(), row.object_index.end());
  });
  for (int type : {0, 1, 2}) need(bonuses.contains(type), "no tree has the bonus of type {}", type);
  each<MachineInfo>([&](auto& row) {
    need(ConfigTypes::isEventMachine(row.index) || machines.contains(row.index), "no tree raises its income");
  });
}
