/*
 * Fills one grade's group with a card for each tree of theme 0 in that grade.
 */
#include "ui/stage/trees/TreeContents.hpp"

#include "engine/Fields.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"

static engine::Known<TreeContentsGroupComponent> known{"TreeContentsGroupComponent"};

void TreeContentsGroupComponent::fields(engine::Fields& f) {
  f.add<&TreeContentsGroupComponent::Grade, &TreeContentsGroupComponent::cards>(this);
}

void TreeContentsGroupComponent::Init() {
  std::vector<int> kinds;
  for (auto& tree : Tables::GetTable<TreeTimeColor>().DataList())
    if (tree.theme_idx == 0 && tree.grade == Grade) kinds.push_back(tree.index);
  // Runs on each enabling, because the cards drop their subscriptions when disabled and get them
  // back in Set().
  rows_.show(kinds, [](ItemTreeCard& card, int kind) { card.Set(kind); });
}
