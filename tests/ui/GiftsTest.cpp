// Whatever a table promises can be used by the player who gets it, in the sawmill for which it is: money arrives, cards
// belong to somebody who works there, boxes are open already or the shop opens them.
#include "events/EventData.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/IUserDataMode.hpp"
#include "game/NewStageRecords.hpp"
#include "game/PlayedAs.hpp"
#include "game/StageData.hpp"
#include "managers/Gifts.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "production/TreeSystem.hpp"
#include "shop/DailyGoods.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/pages/ItemShopProduct.hpp"
#include "shop/pages/PackagePopupComponent.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/GameScreen.hpp"
#include "village/WorkSpaceData.hpp"

#include <map>
#include <set>

namespace {

using Type = Config::RewardType;

// Grants the rewards that the tables list and checks that the player ends up with something usable
// in the right sawmill. Promises gathers the rewards from the tables, Gifts::grant() hands them
// out, and the tests then look at balances, cards, missions and the shop. The fixture begins both
// sawmills before it creates the systems that work on them. The game type is static and would
// reach the next test, so the destructor goes back to Main.
struct GiftsTest : GameScreen {
  UserDataSystem& user = GameRoot::UserData();

  GiftsTest() {
    beginSawmill(mainStage(), true);
    beginSawmill(user.eventData->StageData, false);
    workshopRecord().ConstructionCntProerty = 2;
    GameRoot::ManagerCardSystem().Create();
    GameRoot::TreeSystem().Create();
    GameRoot::ShopSystem().Init();
  }
  ~GiftsTest() override { play(GameType::Main); }

  // Game type and data mode must change together, or one sawmill would be played with the other's
  // data. Anything but Event, the village included, uses the main data.
  void play(GameType sawmill) {
    GameRoot::CurGameType = sawmill;
    user.ChangeDataMode(sawmill == GameType::Event ? DataState::Event : DataState::Main);
  }

  // The items whose shop rows bear the sign of being owned, in the sawmill that is played now. The
  // shop is opened and closed again, with half a second for each, so the next call starts without
  // it.
  std::set<int> itemsThatTheShopOpens() {
    std::set<int> items;
    DailyGoods::takeGift(Config::ShopProductIdx::FreeBox);  // it would come first
    ui.OpenUI<PageShop>({&ui, [](PageShop&) {}});
    run(0.5f);
    for (auto* row : ui.GetUI<PageShop>()->object.below<ItemShopProduct>()) {
      auto& product = *Tables::GetTable<Quenfel::ShopData>().GetData(row->TableIdx);
      if (row->ownedSign->active())
        items.insert(ProjectUtility::ShopDataToItemData(product.shop_category, product.category_index));
    }
    ui.CloseUI<PageShop>();
    run(0.5f);
    return items;
  }
};

// One reward as a table states it, with the table's name for messages and the sawmill where it has
// to be of use.
struct Promise {
  const char* table;
  GameType sawmill;
  Config::RewardItemData reward;
};

// Flattens tables with different column names into one list. Columns that hold one number go to
// the first add(), columns that hold lists to the second, which calls the first for each entry.
class Promises {
public:
  std::vector<Promise> all;

  Promises() {
    using enum GameType;
    for (auto& row : Tables::GetTable<SeasonalReward>().DataList())
      add("SeasonalReward", Main, row.seasonal_reward_type, row.seasonal_reward_idx, row.seasonal_reward_value);
    for (auto& row : Tables::GetTable<SeasonalRankReward>().DataList())
      add("SeasonalRankReward", Main, row.seasonal_rank_reward_type, row.seasonal_rank_reward_idx,
          row.seasonal_rank_reward_value);
    for (auto& row : Tables::GetTable<OneTimeEventReward>().DataList())
      add("OneTimeEventReward", Main, row.element_type, row.element_idx, row.element_count);
    for (auto& row : Tables::GetTable<SeasonalMinigame>().DataList())
      add("SeasonalMinigame", Event, row.mini_reward_type, row.mini_reward_idx, row.mini_reward_value);
    // No amount is read from this table: each reward counts as 1.
    for (auto& row : Tables::GetTable<SeasonalMission>().DataList())
      add("SeasonalMission", Event, row.mission_reward_type, row.mission_reward_index, 1);
    // The row itself tells the sawmill, so a package may also be for the village.
    for (auto& row : Tables::GetTable<Quenfel::PackageData>().DataList())
      add("PackageData", GameType(row.type_idx), row.reward_type, row.reward_idx, row.reward_value);
    for (auto& row : Tables::GetTable<InviteFriend>().DataList())
      add("InviteFriend", Main, row.reward_type, row.reward_index, row.value);
    // One row promises two rewards, which are entered separately so that each is tested.
    for (auto& row : Tables::GetTable<LumberPass>().DataList()) {
      add("LumberPass", Main, row.nomal_reward_type, row.nomal_reward_idx, row.nomal_reward_value);
      add("LumberPass", Main, row.premium_reward_type, row.premium_reward_idx, row.premium_reward_value);
    }
    for (auto& row : Tables::GetTable<SpecialDeliveryReward>().DataList())
      add("SpecialDeliveryReward", Main, row.reward_type, row.reward_idx, row.value);
    for (auto& row : Tables::GetTable<SpecialDeliveryLevel>().DataList())
      add("SpecialDeliveryLevel", Main, row.reward_type, row.reward_idx, row.value);
    for (auto& row : Tables::GetTable<WorkshopOrder>().DataList())
      add("WorkshopOrder", Main, row.reward_type, row.reward_index, row.reward_count);
  }

private:
  // Some rows say "none", and "a manager who is drawn" in their own way.
  void add(const char* table, GameType sawmill, int type, int idx, int value) {
    // A drawn manager becomes a card of the category Super and keeps its amount: {Manager, -1, 2}
    // is entered as {Card, Super, 2}. This is decided before the sign of the type is looked at;
    // any other row with a negative type is left out.
    bool isDrawnManager = type == 999 || (type == Type::Manager && (idx == 999 || idx == -1));
    if (isDrawnManager)
      all.push_back({table, sawmill, {Type::Card, Config::ManagerCategory::Super, value}});
    else if (type >= 0)
      all.push_back({table, sawmill, {type, idx, value}});
  }
  using Numbers = std::vector<int>;
  // Entries with the same position belong together. at() throws when a row has fewer indices or
  // values than types, so such a row ends the test instead of reading past the end.
  void add(const char* table, GameType sawmill, const Numbers& types, const Numbers& indices, const Numbers& values) {
    for (size_t i = 0; i < types.size(); ++i) add(table, sawmill, types[i], indices.at(i), values.at(i));
  }
};

// Grants one promise at a time. Items that need the shop are only collected on the way and looked
// up at the end, with one visit to the shop for each sawmill instead of one for each reward.
TEST_F(GiftsTest, EachCanBeUsedWhereItIsFor) {
  // For each sawmill the items to look for, with the table that promised them last, which the
  // message names.
  std::map<GameType, std::map<int, const char*>> items;
  for (auto& [table, sawmill, reward] : Promises().all) {
    SCOPED_TRACE(fmt::format("{}: {} {}", table, reward.rewardType, reward.rewardIdx));
    // What is for the event is granted from the main sawmill, everything else from the event. A
    // grant that went to the current sawmill instead of the given one would be missing after the
    // next switch.
    play(sawmill == GameType::Event ? GameType::Main : GameType::Event);  // the player is somewhere else
    auto given = Gifts::grant({reward}, {.sawmill = sawmill});
    play(sawmill);
    // What came out of boxes joins the other rewards, so that it passes the same checks.
    for (auto& box : given.boxes) {
      EXPECT_FALSE(box.rewards.empty());
      given.rewards.insert(given.rewards.end(), box.rewards.begin(), box.rewards.end());
    }
    EXPECT_FALSE(given.rewards.empty());
    // Nothing is reset between promises and earlier ones may have added to the same balance or
    // card, so the checks ask for at least the count.
    for (auto& [type, idx, count] : given.rewards) {
      if (type == Type::Currency && idx != Config::CurrencyID::Money)
        EXPECT_GE(user.amountOf(Config::CurrencyID(idx)), count);
      if (type == Type::Manager) {
        // A manager without a card gives null. The && stops there, so the expectation fails and
        // names the manager instead of crashing.
        auto* card = ManagerCardSystem::FindManagerCardData(idx);
        EXPECT_TRUE(card && card->CardCount() >= count.toInt()) << "manager " << idx;
      }
      if (type == Type::Box || type == Type::TimeTrevel) items[sawmill][idx] = table;
    }
  }
  for (auto& [sawmill, held] : items) {
    // Items for the village are looked for in the main sawmill's shop.
    play(sawmill == GameType::Village ? GameType::Main : sawmill);
    auto opened = itemsThatTheShopOpens();
    for (auto [item, table] : held) EXPECT_TRUE(opened.contains(item)) << table << ": item " << item;
  }
}

// The window needs at least one article for each different good. Goods are pairs of type and index
// in a set, so a good that is listed twice asks for only one article.
TEST_F(GiftsTest, AnOfferShowsWhatItBrings) {
  static constexpr int forGems = 1;  // these bring no goods
  for (auto& package : Tables::GetTable<Quenfel::PackageData>().DataList()) {
    if (ProductCatalogue::ofPackage(package.idx)->price_type == forGems) continue;
    auto& window = show(engine::Prefab::load(package.prefab));
    window.get<PackagePopupComponent>()->Set(package.idx);
    std::set<std::pair<int, int>> goods;
    for (size_t i = 0; i < package.reward_type.size(); ++i)
      goods.emplace(package.reward_type[i], package.reward_idx[i]);
    EXPECT_GE(window.below<ItemArticleTotal>(false).size(), goods.size()) << package.idx;
    window.destroy();
  }
}

// Boxes that are shown as one.
TEST_F(GiftsTest, EachOfSeveralBoxesCountsForTheMissions) {
  // The missions start before the grant, so that one is there to count the boxes. A single reward
  // with a count of 3 has to count as three.
  GameRoot::MissionSystem().StartMissionOrder();
  Gifts::grant({{Type::Box, Config::ItemId::LegendBox, 3}}, {.sawmill = GameType::Main});
  auto& rows = Tables::GetTable<Mission>().DataList();
  auto mission = std::ranges::find(rows, int(MissionSystem::BoxesOpened), &Quenfel::MissionData::mission_type);
  EXPECT_EQ(GameRoot::MissionSystem().FindMission(mission->index)->MissionValue(), 3);
}

TEST_F(GiftsTest, StoredLegendBoxesAndCardsOfTheEventComeHome) {
  user.ItemData.add(Config::ItemId::LegendBox, 2);
  eventRecord().AddSeasonalItem(Config::ItemId::LegendBox, 1);
  user.eventData->ManagerCardData.add(ManagerCardSystem::Legend_Gem_Manager_Midx, 5, 0, false);
  user.eventData->ManagerCardData.add(1012, 7, 3, true);
  user.mainData->ManagerCardData.add(ManagerCardSystem::Legend_Tree_Midx, 0, 1, true);
  user.eventData->ManagerCardData.add(ManagerCardSystem::Legend_Tree_Midx, 0, 4, true);  // trained there
  // The fixture has done this once already, but the cards were added since. Creating the system
  // again brings the event's legend cards to the main data; of the levels 1 and 4 the higher one
  // stays.
  GameRoot::ManagerCardSystem().Create();
  EXPECT_EQ(user.mainData->managerCard(ManagerCardSystem::Legend_Tree_Midx)->Level(), 4);
  EXPECT_TRUE(Gifts::areLegendBoxesLeft());
  Gifts::openLeftLegendBoxes();
  EXPECT_FALSE(Gifts::areLegendBoxesLeft());

  int cards = 0;
  for (auto& card : user.mainData->ManagerCardData) cards += card.CardCount();
  // One card from each of the 2 + 1 boxes and the 5 that came from the event. The 7 cards of
  // manager 1012 aren't among them, as they stay with the event.
  EXPECT_EQ(cards, 3 + 5);
  ASSERT_EQ(user.eventData->ManagerCardData.size(), 1u);
  EXPECT_EQ(user.eventData->ManagerCardData[0].ManagerIdx, 1012) << "the event's own";
}

}  // namespace
