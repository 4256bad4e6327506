/*
 * Shows the ranking of the season: the player's own row by itself, and a scrolling list of all,
 * cut into brackets with a head each. OnShowBefore has the ranking refreshed, fills the own row
 * and lets MakeList build rankItemList. The scroll then asks for entries by index through the
 * listener from loaded, and ItemRankContent draws each one. An entry is a head exactly when
 * headerData is set, and that points to a row of the tables, not to a copy.
 */
#include "events/pages/PageSeasonalRank.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/PopupSeasonalRankInfo.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/widgets/RecycleScrollRect.hpp"

static KnownScreen<PageSeasonalRank> ranks{"PageSeasonalRank"};
static engine::Known<ItemRankContent> content{"ItemRankContent"};
static engine::Known<ItemRankMyRank> own{"ItemRankMyRank"};

// The player never chose the name in that row, so it is marked as theirs.
static std::string nameOf(const RankBotData& row) {
  return row.isUserRank ? localized("str_seasonal_rank_you", row.name) : row.name;
}

void ItemRankMyRank::fields(engine::Fields& f) {
  f.add<&ItemRankMyRank::nameText, &ItemRankMyRank::rankText, &ItemRankMyRank::moneyText>(this);
}
void ItemRankMyRank::Set() {
  auto* row = eventRecord().UserRank.get();
  // Without a row for the player the texts keep what they showed before.
  if (!row) return;
  nameText->setText(nameOf(*row));
  rankText->setText(std::to_string(row->ranking));
  moneyText->setText(QfUtility::CalculateMoneyToShortString(row->curMoney));
}

// --- the list ---

void PageSeasonalRank::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageSeasonalRank::rewardListBtn, &PageSeasonalRank::scroll, &PageSeasonalRank::RankItem,
        &PageSeasonalRank::myRank>(this);
}
void PageSeasonalRank::loaded() {
  FullScreenUI::loaded();
  rewardListBtn->onClick.add([] { GameRoot::UISystem().OpenUI<PopupSeasonalRankInfo>(); });
  scroll->AddListener({this, [this](int item, engine::Object& slot) {
                         // An index past the end is passed over, and the slot keeps its content.
                         if (item < int(rankItemList.size()))
                           slot.get<ItemRankContent>()->Set(rankItemList[size_t(item)]);
                       }});
}
void PageSeasonalRank::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  // Comes first because both the own row and the list are read from the record afterwards.
  GameRoot::EventSystem().RefreshBot();
  myRank->Set();
  MakeList();
}

// A bracket that nobody has reached has no head, but the first.
void PageSeasonalRank::MakeList() {
  rankItemList.clear();
  std::vector<const Quenfel::SeasonalRankData*> bands;
  // Only the rows of this theme, in table order. The walk below needs them rising by rank_min, and
  // the bots rising by ranking.
  for (auto& row : Tables::GetTable<SeasonalRank>().DataList())
    if (row.theme_index == GameRoot::EventSystem().LastTheme()) bands.push_back(&row);
  if (!bands.empty()) rankItemList.push_back({bands[0]});
  size_t next = 1;
  for (auto& row : eventRecord().rankBotList) {
    // next is the first bracket without a head. With brackets from 1, 4 and 11 and players ranked
    // 1, 2 and 5, the list becomes head 1, player 1, player 2, head 4, player 5; the head of 11 is
    // not added, as no ranking gets that far.
    for (; next < bands.size() && row.ranking >= bands[next]->rank_min; ++next) rankItemList.push_back({bands[next]});
    // The null in front marks a player's entry. Name and money become text here, once for each
    // build of the list, so that scrolling only copies them.
    rankItemList.push_back(
        {nullptr, row.ranking, nameOf(row), QfUtility::CalculateMoneyToShortString(row.curMoney), row.isUserRank});
  }
  engine::layoutNow(object);  // the list must know its size
  // The count covers heads and players alike, as both take a slot.
  scroll->SetSlotObject(*RankItem, int(rankItemList.size()));
}

void ItemRankContent::fields(engine::Fields& f) {
  using Item = ItemRankContent;
  f.add<&Item::headerObj, &Item::contentObj, &Item::myRankObj, &Item::moneyCutObj, &Item::titleText,
        &Item::moneyCutText, &Item::rankText, &Item::nameText, &Item::moneyText, &Item::rankIconImg>(this);
}
void ItemRankContent::Set(const PageSeasonalRank::RankItemData& item) {
  // Both halves are switched each time, since a slot can get a head now and a player later. For a
  // head the player's texts are left as they were, out of sight with contentObj.
  headerObj->setActive(item.headerData != nullptr);
  contentObj->setActive(!item.headerData);
  if (item.headerData) return SetHeader(*item.headerData);
  myRankObj->setActive(item.isUserRank);
  rankText->setText(std::to_string(item.rank));
  nameText->setText(item.name);
  moneyText->setText(item.money);
}
void ItemRankContent::SetHeader(const Quenfel::SeasonalRankData& band) {
  // A bracket of one rank, such as 1 to 1, names it once; one from 4 to 10 takes the text with two
  // numbers.
  titleText->setText(band.rank_min == band.rank_max
                         ? localized("str_seasonal_rank_info_01", band.rank_min)
                         : localized("str_seasonal_rank_info_02", band.rank_min, band.rank_max));
  // A need of 0 means the bracket asks for no gold, and the sign is hidden.
  moneyCutObj->setActive(band.need_seasonal_gold > 0);
  moneyCutText->setText(
      localized("str_seasonal_rank_need_gold", QfUtility::CalculateMoneyToShortString(band.need_seasonal_gold)));
  // The index is written with two digits: 3 gives Seasonal_Icon_Rank_03. Each bracket's index
  // needs a picture of that name.
  rankIconImg->setSprite(Config::GetSeasonalImage(formatText("Seasonal_Icon_Rank_{0:00}", band.index)));
}
