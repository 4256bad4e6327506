/*
 * Draws the reward cells of an event and finds the milestone rows they are filled from. The base
 * cell compares its milestone with two numbers in the player's record to choose between a tick, a
 * due sign and nothing. The end-of-event cell reuses that drawing without signs, and its caller
 * then dims or ticks it.
 */
#include "events/pages/SeasonalCells.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "ui/rewards/ItemArticle.hpp"

static engine::Known<ItemSeasonalPass> pass{"ItemSeasonalPass"};
static engine::Known<ItemSeasonalReward> reward{"ItemSeasonalReward"};

void ItemSeasonalPass::fields(engine::Fields& f) {
  f.add<&ItemSeasonalPass::StarRewardRoot, &ItemSeasonalPass::StarRewardText, &ItemSeasonalPass::DueObj,
        &ItemSeasonalPass::CheckObj>(this);
}

void ItemSeasonalPass::Set(int milestone, int rewardtype, int rewardidx, int rewardvalue, int starreward) {
  // The article is a component of the same object, so a cell without an ItemArticleTotal cannot be
  // set.
  object.get<ItemArticleTotal>()->Set(rewardtype, rewardidx, rewardvalue);
  StarRewardRoot->setActive(starreward > 0);
  StarRewardText->setText("+" + std::to_string(starreward));
  auto& record = eventRecord();
  bool isOfThisEvent = GameRoot::EventSystem().IsJoined();
  // With 2 milestones paid and 4 reached, cells 1 and 2 get the tick, 3 and 4 the due sign, and 5
  // neither. Outside a joined event both signs stay off.
  bool isPaid = isOfThisEvent && record.paidMilestones() >= milestone;
  CheckObj->setActive(isPaid);
  DueObj->setActive(isOfThisEvent && !isPaid && record.MileStoneOrderProperty >= milestone);
}
void ItemSeasonalPass::Set(const Quenfel::SeasonalRewardData& row) {
  Set(row.index, row.seasonal_reward_type, row.seasonal_reward_idx, row.seasonal_reward_value,
      row.seasonal_reward_star_value);
}

void ItemSeasonalReward::Set(int rewardType, int rewardIdx, int rewardvalue, int starreward) {
  // Passing 999 as the milestone keeps both signs off as long as the record's numbers stay below
  // it. SetDim then clears the grey that an earlier use of the cell may have left.
  ItemSeasonalPass::Set(unticked, rewardType, rewardIdx, rewardvalue, starreward);
  SetDim(false);
}
void ItemSeasonalReward::SetDim(bool isMissed) {
  object.get<engine::Image>()->grey = object.get<ItemArticleTotal>()->Icon->grey = isMissed;
}
void ItemSeasonalReward::SetCheckObj(bool isDone) { CheckObj->setActive(isDone); }
void ItemSeasonalReward::PlayCheckAni() {
  SetCheckObj(true);
  CheckObj->get<engine::Animator>()->play("Check");
}

// The pointers lead into the table itself and are good only while its rows stay where they are. A
// theme without rows gives an empty list.
std::vector<const Quenfel::SeasonalRewardData*> milestonesOf(int theme) {
  std::vector<const Quenfel::SeasonalRewardData*> rows;
  for (auto& row : Tables::GetTable<SeasonalReward>().DataList())
    if (row.theme_index == theme) rows.push_back(&row);
  return rows;
}
