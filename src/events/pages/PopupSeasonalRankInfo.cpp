/*
 * Fills a popup that lists what each band of ranks earns in the last event's theme. OnShowBefore
 * goes through the reward table, hands each row of that theme to the next free cell, and hides the
 * cells left over. Set tells whether the player's ranking falls on its row, and the popup gathers
 * these answers to decide whether the closing cell for the remaining ranks is lit.
 */
#include "events/pages/PopupSeasonalRankInfo.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/PageSeasonalRank.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/rewards/ItemArticle.hpp"

static KnownScreen<PopupSeasonalRankInfo> known{"PopupSeasonalRankInfo"};
static engine::Known<ItemRankRewardInfo> row{"ItemRankRewardInfo"};

void ItemRankRewardInfo::fields(engine::Fields& f) {
  f.add<&ItemRankRewardInfo::headerText, &ItemRankRewardInfo::prizes, &ItemRankRewardInfo::disableObj,
        &ItemRankRewardInfo::enableObj>(this);
}
bool ItemRankRewardInfo::Set(const Quenfel::SeasonalRankRewardData& row) {
  // A rank_max of -1 means the band has no upper end, so the text gets rank_min alone.
  headerText->setText(row.rank_max == -1 ? localized("str_seasonal_rank_info_01", row.rank_min)
                                         : localized("str_seasonal_rank_info_02", row.rank_min, row.rank_max));
  // The length of the type list decides how many prizes are shown; the idx and value lists are
  // read at the same places and must be at least as long.
  for (size_t i = 0; i < prizes.size(); ++i) {
    bool isThere = i < row.seasonal_rank_reward_type.size();
    prizes[i]->object.setActive(isThere);
    if (isThere)
      prizes[i]->Set(row.seasonal_rank_reward_type[i], row.seasonal_rank_reward_idx[i],
                     row.seasonal_rank_reward_value[i]);
  }
  // Compared by address, so `row` has to be the table's own element; a copy would not match.
  bool isOwn = EventSystem::rankReward(row.theme_index, eventRecord().myRanking) == &row;
  SetLastEanble(isOwn);
  return isOwn;
}
void ItemRankRewardInfo::SetLastEanble(bool enable) {
  enableObj->setActive(enable);
  disableObj->setActive(!enable);
}

void PopupSeasonalRankInfo::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupSeasonalRankInfo::itemList, &PopupSeasonalRankInfo::lastItem, &PopupSeasonalRankInfo::myRank,
        &PopupSeasonalRankInfo::noRewardObj>(this);
}
void PopupSeasonalRankInfo::OnShowBefore() {
  UIBase::OnShowBefore();
  auto& events = GameRoot::EventSystem();
  events.RefreshBot();
  myRank->Set();
  noRewardObj->setActive(eventRecord().MileStoneOrderProperty == 0);
  size_t used = 0;
  bool isListed = false;
  // The |= runs Set for every row that gets a cell, even after the player's was found; a
  // short-circuiting || would leave later cells unfilled.
  for (auto& row : Tables::GetTable<SeasonalRankReward>().DataList())
    if (row.theme_index == events.LastTheme() && used < itemList.size()) isListed |= itemList[used++]->Set(row);
  for (size_t i = 0; i < itemList.size(); ++i) itemList[i]->object.setActive(i < used);
  lastItem->SetLastEanble(!isListed);
}
