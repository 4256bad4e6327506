/*
 * Hands over lists of rewards and shows them. Gifts::grant first works out what each reward really
 * is: boxes are opened, cards of a kind become drawn managers, and minutes become money. Only then
 * does it grant the results, so no draw or amount depends on another reward of the same list.
 * Gifts::show takes what grant returned and shows the boxes one after another, then the other
 * rewards together.
 */
#include "managers/Gifts.hpp"

#include "economy/CardBoxes.hpp"
#include "economy/Income.hpp"
#include "economy/RewardEffects.hpp"
#include "events/EventData.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/PlayedAs.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>
#include <map>

using Reward = Config::RewardItemData;
using Type = Config::RewardType;
using Item = Config::ItemId;

// Merges by type and index: 2 and then 3 of the same item give one entry of 5, in the place of the
// first.
void Gifts::add(List& list, const Reward& reward) {
  auto same = std::ranges::find_if(
      list, [&](auto& one) { return one.rewardType == reward.rewardType && one.rewardIdx == reward.rewardIdx; });
  if (same == list.end())
    list.push_back(reward);
  else
    same->rewardValue += reward.rewardValue;
}

static bool isOpenedAtOnce(const Reward& reward, Gifts::Opened opened) {
  if (reward.rewardType != Type::Box) return false;
  bool isWoodBox = reward.rewardIdx == Item::RareWoodBox || reward.rewardIdx == Item::EpicWoodBox;
  // A legend box is opened under any setting, the two wood boxes from WoodBoxesToo on, and other
  // boxes only with AllBoxes.
  return reward.rewardIdx == Item::LegendBox || opened == Gifts::Opened::AllBoxes ||
         (isWoodBox && opened == Gifts::Opened::WoodBoxesToo);
}

// The row of ShopData that sells such a box; 0: none.
static int productOf(int box) {
  for (auto& product : Tables::GetTable<Quenfel::ShopData>().DataList())
    if (product.shop_category == Config::ShopCategory::Box && product.category_index == box) return product.idx;
  return 0;
}

static void append(Gifts::List& list, const Gifts::List& more) { list.insert(list.end(), more.begin(), more.end()); }

static Gifts::List contentsOf(int product, int boxes) {
  Gifts::List contents;
  // Each box is drawn by itself, so the same card can appear several times in the list.
  for (; boxes > 0; --boxes) append(contents, ProjectUtility::GetRandomGachaListByShopIdx(product));
  return contents;
}

// A letter may name the manager instead of his kind.
static Gifts::List managersFor(const Reward& cards, bool isOneManager) {
  // Indexes up to Village are kinds to draw from; a higher one is already a manager and is passed
  // on without a draw.
  if (cards.rewardIdx > Config::ManagerCategory::Village) return {{Type::Manager, cards.rewardIdx, cards.rewardValue}};
  int count = cards.rewardValue.toInt();
  // For 30 cards and one manager, a single card is drawn and then given the value 30; otherwise 30
  // are asked for. The min keeps a count of 0 from drawing one.
  auto drawn = ProjectUtility::GetRandomManagerCard(cards.rewardIdx, isOneManager ? std::min(1, count) : count);
  for (auto& card : drawn) {
    card.rewardType = Type::Manager;
    if (isOneManager) card.rewardValue = count;
  }
  return drawn;
}

static Reward inMoney(const Reward& minutes) {
  // A factory value of 200 and a reward of 30 minutes give 6000.
  return {minutes.rewardType, minutes.rewardIdx, ProjectUtility::GetFactoryValue() * minutes.rewardValue};
}

Gifts::Given Gifts::grant(const List& rewards, Terms terms) {
  Given given;
  struct Boxes {
    int count = 0;
    List contents;
  };
  // Rewards with the same product share an entry: 2 and 3 legend boxes in one list become one
  // entry with a count of 5 and the contents of all five.
  std::map<int, Boxes> boxes;  // by their product
  {
    PlayedAs there(terms.sawmill);
    for (auto& reward : rewards) {
      bool isMoney = reward.rewardType == Type::Currency && reward.rewardIdx == Config::CurrencyID::Money;
      // A box that no product sells gets 0 here and is granted unopened, like any other item.
      if (int product = isOpenedAtOnce(reward, terms.opened) ? productOf(reward.rewardIdx) : 0) {
        auto& opened = boxes[product];
        opened.count += reward.rewardValue.toInt();
        append(opened.contents, contentsOf(product, reward.rewardValue.toInt()));
      } else if (reward.rewardType == Type::Card)
        append(given.rewards, managersFor(reward, terms.isOneManager));
      else
        given.rewards.push_back(isMoney && terms.isMoneyInMinutes ? inMoney(reward) : reward);
    }
  }
  for (auto& reward : given.rewards)
    GameRoot::UserData().SetReward(Type(reward.rewardType), reward.rewardIdx, reward.rewardValue, terms.isCountedNow,
                                   terms.sawmill);
  for (auto& [product, opened] : boxes)
    given.boxes.push_back(GrantCardBox(product, opened.contents, terms.sawmill, opened.count));
  return given;
}

void Gifts::show(const Given& given) {
  // The rewards are copied, since the last page may close long after `given` is gone.
  auto showTheRest = [rewards = given.rewards] {
    if (!rewards.empty()) ProjectUtility::PlayRewardEffect(rewards);
  };
  showBoxes(given.boxes, {&GameRoot::InGameSystem(), showTheRest});
}

void Gifts::showBoxes(const std::vector<OpenedBox>& boxes, engine::Callback<> onClose) {
  if (boxes.empty()) return onClose();
  // The rest is copied for the same reason. With boxes A, B and C, closing A shows B with C left
  // over, and the empty list after C runs onClose. The copies also keep the money of B and C held
  // back until their turn.
  std::vector<OpenedBox> others(boxes.begin() + 1, boxes.end());
  ShowCardBox(boxes.front(), {&GameRoot::InGameSystem(), [others, onClose] { showBoxes(others, onClose); }});
}

// --- boxes of earlier versions ---

static std::vector<ItemData*> leftLegendBoxes() {
  auto& user = GameRoot::UserData();
  std::vector<ItemData*> left;
  // The pointers lead into both bags, so use them before items are added or removed.
  for (auto* bag : {&user.ItemData, &eventRecord().ItemData})
    for (auto& item : *bag)
      if (item.ItemIdx == Item::LegendBox && item.ItemCount() > 0) left.push_back(&item);
  return left;
}

bool Gifts::areLegendBoxesLeft() { return !leftLegendBoxes().empty(); }

Gifts::Given Gifts::openLeftLegendBoxes() {
  static constexpr int mostAtOnce = 100;  // the others wait for the next start
  int count = 0;
  for (auto* boxes : leftLegendBoxes()) {
    // With 70 boxes in the first bag and 50 in the second, 70 and then 30 are taken, and 20 stay.
    int opened = std::min(boxes->ItemCount(), mostAtOnce - count);
    boxes->AddCount(-opened);
    count += opened;
  }
  // Boxes from the event's bag are also granted to the main sawmill.
  return grant({{Type::Box, Item::LegendBox, count}}, {.sawmill = GameType::Main});
}
