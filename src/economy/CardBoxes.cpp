/*
 * Draws what boxes and gifts contain. A box's row names a ratio index, and the ratio rows with
 * that index are what BoxDraw chooses from, slot by slot. cardsOf() and treesOf() list what a row
 * can yield; for managers this depends on the current game and the player's progress, so the same
 * box can offer more later on. Shop products are first turned into a box and then take the same
 * path.
 */
#include "economy/CardBoxes.hpp"

#include "economy/Income.hpp"
#include "economy/ManagerCards.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>
#include <limits>

using Cards = std::vector<const Quenfel::ManagerCardData*>;

// --- which cards there are to draw ---

// Trucks, forklifts and contracts have managers once the player has done enough of that work by hand.
static bool isWorkDone(const Quenfel::ManagerCardData& card) {
  auto done = [&](Config::RecordCountKeys key) {
    return GameRoot::UserData().GetRecordCount(key) >= card.unlock_value;
  };
  // Goes by the original's index, so an event copy needs the same work as the manager it was
  // copied from.
  switch (ManagerCards::originalOf(card.index)) {
    case ManagerCards::TruckManagerIdx:
      return done(Config::RecordCountKeys::TreeCarryCnt);
    case ManagerCards::ForkLiftManagerIdx:
      return done(Config::RecordCountKeys::ProductionClearCnt);
    case ManagerCards::ContractManagerIdx:
      return done(Config::RecordCountKeys::OrderClearCnt);
    default:
      return true;
  }
}

// Values of unlock_type that IsUnLockManager() and joinsByCard() tell apart. Any other value has
// no condition of its own and is held only to the machine rule.
enum UnlockType { ByWork = 1, ByStage = 3, ByBlueprint = 4, ByCard = 5 };

bool ProjectUtility::joinsByCard(const Quenfel::ManagerCardData& card) {
  return card.unlock_type == ByBlueprint || card.unlock_type == ByCard;
}

bool ProjectUtility::IsUnLockManager(const Quenfel::ManagerCardData& card) {
  if (!card.isInBoxes()) return false;

  auto& stage = currentStage();
  // A blueprint decides alone: the machine rule at the end is not applied to these cards.
  if (card.unlock_type == ByBlueprint) {
    auto& blueprints = workshopRecord().UnLockOrderList;
    return std::find(blueprints.begin(), blueprints.end(), card.manager_house) != blueprints.end();
  }
  if (card.unlock_type == ByWork && !isWorkDone(card)) return false;
  if (card.unlock_type == ByStage && stage.StageIdx < card.unlock_value) return false;
  // A production manager also needs his machine to stand in the current stage, unless his row
  // names none with -1.
  return card.category != Config::ManagerCategory::Production || card.manager_machine == -1 ||
         stage.FacilityDataDic.contains(card.manager_machine);
}

// The event has copies of some managers; all others work everywhere.
bool ProjectUtility::IsCardBelongsBox(const Quenfel::ManagerCardData& card, int category) {
  bool inEvent = GameRoot::isEvent(), isCopy = ManagerCards::originalOf(card.index) != card.index;
  // A copy appears only in the event, and an original that has a copy only outside it, so the two
  // never share one pool.
  bool fitsGame = isCopy ? inEvent : !inEvent || !ManagerCards::hasCopy(card);
  return card.category == category && fitsGame && IsUnLockManager(card);
}

// The pointers lead into the table itself, so they are good only while its rows stay where they
// are.
static Cards cardsOf(int category, int excluded = -1) {
  Cards cards;
  for (auto& card : Tables::GetTable<Quenfel::ManagerCard>().DataList())
    if (card.index != excluded && ProjectUtility::IsCardBelongsBox(card, category)) cards.push_back(&card);
  return cards;
}

static std::vector<int> treesOf(int grade) {
  std::vector<int> trees;
  for (auto& tree : Tables::GetTable<TreeTimeColor>().DataList())
    if (tree.theme_idx == 0 && tree.grade == grade) trees.push_back(tree.index);
  return trees;
}

// --- drawing ---

template <class T>
static const T& anyOf(const std::vector<T>& list) {
  // The upper bound of between() is not drawn itself, hence the bare size here and the + 1 where a
  // maximum is meant to be included. The list must not be empty.
  return list[size_t(Random::between(0, int(list.size())))];
}

int ProjectUtility::GetSeasonalRandomIdx(const Cards& cards) {
  for (int i = 0; i < 10; ++i) {
    // Half of the tries accept any card, the other half refuse drivers and draw again. With one
    // driver and one other card, a try gives the other in 1/2 of cases, the driver in 1/4 and
    // nothing in 1/4, which makes 1/3 for the driver in the end. The limit of ten tries ends the
    // loop even if all cards are drivers.
    bool takeAny = Random::fraction() < 0.5f;
    auto* card = anyOf(cards);
    if (takeAny || card->manager_type != Config::ManagerType::Drive) return card->index;
  }
  return anyOf(cards)->index;
}

namespace {

// One box while it is being filled.
class BoxDraw {
public:
  explicit BoxDraw(const Quenfel::RandomBoxData& box) : box_(box) {
    for (auto& row : Tables::GetTable<RandomBoxRatio>().DataList())
      if (row.idx == box.box_ratio_idx) rows_.push_back(&row);
  }

  // Good for one call only, since the rewards are moved out. A max_quantity of 3 means the first
  // slot and two drawn by weight; 0 gives an empty list.
  std::vector<Config::RewardItemData> run() {
    if (box_.max_quantity >= 1) fillFirst();
    for (int slot = 2; slot <= box_.max_quantity; ++slot) fillByWeight();
    return std::move(rewards_);
  }

private:
  using Row = Quenfel::RandomBoxRatioData;

  // The first slot is always a card. When the player has unlocked none of its kind, the slot is one like the others.
  void fillFirst() {
    // The row with number 1 describes the first slot. If it is absent or holds currency, this slot
    // adds nothing and the others are still drawn.
    auto* row = Tables::GetTable<RandomBoxRatio>().GetData({box_.box_ratio_idx, 1});
    if (!row || row->reward_type == Config::RewardType::Currency) return;
    if (isDrawable(*row))
      fill(*row, std::numeric_limits<int>::max());
    else
      fillByWeight();
  }

  void fillByWeight() {
    std::vector<const Row*> rows;
    int total = 0;
    for (auto* row : rows_) {
      // Rows that can't yield anything now are left out before weighing, so their share falls to
      // the others. Card rows also drop out once the box has reached its number of cards.
      if (!isDrawable(*row) || (row->reward_type == Config::RewardType::Manager && cardsLeft() <= 0)) continue;
      rows.push_back(row);
      total += row->ratio;
    }
    if (total < 1) return;
    // Takes the ratios off the drawn number until it is used up. With ratios 30, 50 and 20 and a
    // draw of 45, the first leaves 15 and the second -35, so the second row wins.
    int drawn = Random::between(1, total + 1);
    for (auto* row : rows)
      if ((drawn -= row->ratio) <= 0) return fill(*row, cardsLeft());
  }

  bool isDrawable(const Row& row) const {
    if (row.reward_type == Config::RewardType::Manager) return !cardsOf(row.reward_idx).empty();
    if (row.reward_type == Config::RewardType::TreeCard) return !treesOf(row.reward_idx).empty();
    return true;
  }

  void fill(const Row& row, int mostCards) {
    auto amount = [&] { return Random::between(row.reward_count_min, row.reward_count_max + 1); };
    if (row.reward_type == Config::RewardType::Manager) {
      auto cards = cardsOf(row.reward_idx);
      int card = isSeasonal() ? ProjectUtility::GetSeasonalRandomIdx(cards) : anyOf(cards)->index;
      int count = amount();
      // Counts the full draw, not the part handed out. With a limit of 20 and 15 cards so far, a
      // draw of 10 gives 5 and leaves cardsLeft() at -5, which is why it is tested with <= 0.
      cards_ += count;
      rewards_.push_back({Config::RewardType::Manager, card, std::min(count, mostCards)});
    } else if (row.reward_type == Config::RewardType::TreeCard) {
      int tree = anyOf(treesOf(row.reward_idx));
      rewards_.push_back({Config::RewardType::TreeCard, tree, amount()});
    } else if (row.reward_idx == Config::CurrencyID::Money) {
      // The amount is in minutes of factory income and is read from row 2 of the ratio index,
      // whichever row was drawn. With 30 there, the reward is half an hour's income.
      auto* minutes = Tables::GetTable<RandomBoxRatio>().GetData({box_.box_ratio_idx, 2});
      BigInteger money = ProjectUtility::GetFactoryValue() * (minutes ? minutes->reward_count_max : 0);
      rewards_.push_back({Config::RewardType::Currency, row.reward_idx, money});
    } else if (row.reward_idx == Config::CurrencyID::Cash || row.reward_idx == Config::CurrencyID::Material) {
      rewards_.push_back({Config::RewardType::Currency, row.reward_idx, amount()});
    }
  }

  bool isSeasonal() const { return box_.idx >= 9 && box_.idx <= 11; }
  int cardsLeft() const { return box_.reward_count_max - cards_; }

  const Quenfel::RandomBoxData& box_;
  std::vector<const Row*> rows_;
  int cards_ = 0;  // drawn so far
  std::vector<Config::RewardItemData> rewards_;
};

}  // namespace

std::vector<Config::RewardItemData> ProjectUtility::GetRandomGachaListByBox(int box) {
  auto* row = Tables::GetTable<RandomBox>().GetData(box);
  if (!row) return {};
  return BoxDraw(*row).run();
}

int ProjectUtility::CheckBoxRatioIndex(int index) { return GameRoot::isEvent() ? index + 1000 : index; }

std::vector<Config::RewardItemData> ProjectUtility::GetRandomGachaListByShopIdx(int product) {
  auto* row = Tables::GetTable<Quenfel::ShopData>().GetData(product);
  if (!row || row->shop_category != Config::ShopCategory::Box) return {};
  bool isEvent = GameRoot::isEvent();
  // In the event the last two digits of the product choose the box: 203 gives 3 and so box 1003.
  // Elsewhere the product's row names it.
  return GetRandomGachaListByBox(isEvent ? CheckBoxRatioIndex(product % 100) : row->category_index);
}

std::vector<Config::RewardItemData> ProjectUtility::randomTreeCards(int grade, int number) {
  auto trees = treesOf(grade);
  if (trees.empty()) return {};
  // One tree is drawn for the whole number, so there is a single reward.
  return {{Config::RewardType::TreeCard, anyOf(trees), number}};
}

std::vector<Config::RewardItemData> ProjectUtility::GetRandomManagerCard(int category, int number, int excluded) {
  std::vector<Config::RewardItemData> rewards;
  auto cards = cardsOf(category, excluded);
  if (cards.empty()) return rewards;
  for (int i = 0; i < number; ++i) {
    int drawn = anyOf(cards)->index;
    // Each draw is made from the full pool, so a manager can come up again; his reward then grows
    // instead of a second one being added. Five draws may end as one reward of 3 and one of 2.
    auto known = std::find_if(rewards.begin(), rewards.end(), [&](auto& reward) { return reward.rewardIdx == drawn; });
    if (known == rewards.end())
      rewards.push_back({Config::RewardType::Card, drawn, 1});
    else
      known->rewardValue += 1;
  }
  return rewards;
}

int ProjectUtility::GetRandomSeed() {
  // Shared by all callers and kept between calls. A number can come back only after a refill.
  static std::vector<int> prepared;
  if (prepared.empty()) prepared = QfUtility::GetRandListExceptDuplication(1, 1000, 50);
  int seed = prepared.back();
  prepared.pop_back();
  return seed;
}
