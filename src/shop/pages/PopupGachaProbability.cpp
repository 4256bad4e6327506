/*
 * Lists what a card box can hold and how likely each thing is. Set() looks the box up in two
 * tables, one for its group of chances and one for its name, picture and texts; chancesOf() turns
 * the group's weights into shares, and pictureOf() finds an icon for each. The rows are made from
 * the chances list in loaded(), so Set() has to come after it.
 */
#include "shop/pages/PopupGachaProbability.hpp"

#include "economy/CardBoxes.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/UISystem.hpp"
#include "ui/widgets/Icons.hpp"

#include <algorithm>

using Type = Config::RewardType;

static KnownScreen<PopupGachaProbability> known{
    "PopupGachaProbability", [](PopupGachaProbability& popup) { popup.Set(Config::ItemId::FreeBox); }};
static engine::Known<BoxChance> row{"BoxChance"};

void PopupGachaProbability::fields(engine::Fields& f) {
  using Popup = PopupGachaProbability;
  UIBase::fields(f);
  f.add<&Popup::boxImg, &Popup::textName, &Popup::textDesc1, &Popup::textDesc2, &Popup::chances>(this);
}
void PopupGachaProbability::loaded() {
  UIBase::loaded();
  rows_ = Rows(*chances);
}
void BoxChance::fields(engine::Fields& f) { f.add<&BoxChance::imgReward, &BoxChance::textPercent>(this); }

// Cards stand for their whole kind: managers by the grade of their category, trees by the first of their grade.
static std::string pictureOf(const Quenfel::RandomBoxRatioData& row) {
  // The reward's index is a category here, not a card. The first card of that category lends its
  // grade, and the grade picks the picture; a category without cards gives an empty name.
  if (row.reward_type == Type::Manager) {
    auto& cards = Tables::GetTable<Quenfel::ManagerCard>().DataList();
    auto card = std::ranges::find(cards, row.reward_idx, &Quenfel::ManagerCardData::category);
    return card == cards.end() ? "" : ProjectUtility::GetRewardIconImg(Type::Card, card->grade);
  }
  if (row.reward_type == Type::TreeCard) {
    auto& trees = Tables::GetTable<TreeTimeColor>().DataList();
    auto tree = std::ranges::find(trees, row.reward_idx, &Quenfel::TreeTimeColorData::grade);
    return tree == trees.end() ? "" : ProjectUtility::GetRewardIconImg(Type::TreeCard, tree->index);
  }
  return ProjectUtility::GetRewardIconImg(row.reward_type, row.reward_idx);
}

namespace {
struct Chance {
  std::string picture;
  double share;
};
}  // namespace

// The first thing in a box is certain, the others are drawn by their weights.
static std::vector<Chance> chancesOf(int group) {
  std::vector<Chance> all;
  // Summed in a pass of its own, since each share needs the whole total. If the row of order 1 has
  // weight 0 and two others have 30 and 10, the total is 40 and the shares are 1, 0.75 and 0.25.
  int total = 0;
  for (auto& row : Tables::GetTable<RandomBoxRatio>().DataList())
    if (row.idx == group) total += row.ratio;
  for (auto& row : Tables::GetTable<RandomBoxRatio>().DataList()) {
    if (row.idx != group) continue;
    std::string picture = pictureOf(row);
    // A picture is listed once, with the share of the first row that has it.
    if (std::ranges::count(all, picture, &Chance::picture) > 0) continue;
    // Without the cast, the division of whole numbers would turn shares below one into 0.
    all.push_back({picture, row.order == 1 ? 1 : double(row.ratio) / total});
  }
  return all;
}

void PopupGachaProbability::Set(int boxIdx) {
  auto* box = Tables::GetTable<RandomBox>().GetData(ProjectUtility::CheckBoxRatioIndex(boxIdx));
  auto* item = Tables::GetTable<Quenfel::ItemData>().GetData(ProjectUtility::CheckBoxRatioIndex(boxIdx));
  // Both rows are needed. If one is missing, the popup is left as it was, rather than half filled.
  if (!box || !item) return;
  boxImg->setSprite(Config::GetDynamicShop(item->icon));
  textName->setText(localized(item->name));
  textDesc1->setText(localized(item->des1));
  // The second description is optional; its object is hidden when the table has none, so no old
  // text stays in view.
  textDesc2->object.setActive(!item->des2.empty());
  if (!item->des2.empty()) textDesc2->setText(localized(item->des2));

  rows_.show(chancesOf(box->box_ratio_idx), [](BoxChance& row, const Chance& chance) {
    row.imgReward->setSprite(chance.picture);
    // The share is a fraction of one, and the format makes the percentage: 0.25 reads as 25
    // percent, without decimals.
    row.textPercent->setText(formatText("{0:P0}", chance.share));
  });
}
