// Plays the numbers of the game as a sensible player would and prints when what is bought and when each stage is
// cleared. docs/timeline.md is its output; run it again whenever the balance has changed.
#include "economy/CardBoxes.hpp"
#include "economy/Income.hpp"
#include "economy/MachineInfoExtention.hpp"
#include "framework/Define.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "Played.hpp"
#include "Purchases.hpp"
#include "Yard.hpp"

#include <algorithm>
#include <cmath>
#include <limits>

#include <fmt/core.h>

static constexpr double tapSeconds = 0.5;      // that a purchase takes
static constexpr double cheapSeconds = 60;     // of income: for so little, anything new is bought at once
static constexpr double trifleSeconds = 0.5;   // and for so little, one more level of anything
static constexpr double boxSeconds = 30 * 60;  // between two free card boxes

class Player {
public:
  // Seconds between two looks at the game; 0: he never looks away. Who looks away finds his drivers asleep now and
  // then.
  explicit Player(double looksEvery = 0) : looksEvery_(looksEvery) {}

  // Plays the stage until the next one can be paid.
  void clearStage(int number) {
    begin(number);
    auto* next = Tables::GetTable<Quenfel::StageData>().GetData(number + 1);
    double goal = next ? next->stage_build_cost_1.toDouble() : 0;
    while (money_ < goal && time_ < 1000 * 3600) buyOrWait(goal);
  }

  struct Event {
    double time;
    std::string name;
    BigInteger price;
  };
  std::vector<Event> events;  // of this stage
  double time() const { return time_; }
  int purchaseCount = 0;
  double farthest = 0;     // longest time until anything at all could be bought
  double longestWait = 0;  // from one purchase to the next
  double saving = 0;       // seconds in which nothing pays any more but to save for the next stage

private:
  void begin(int number);
  void buyOrWait(double goal);
  void buy(const Purchase& purchase);
  void pass(double seconds);
  void openBox(int product);
  void raiseManagers();
  void waitFor(double seconds) { pass(std::min(seconds, 60.0) + 0.001 + untilLook(seconds)); }
  double untilLook(double seconds) const;
  static double income() { return Yard::measure().money; }

  double looksEvery_;
  IUserDataMode& mode_ = *GameRoot::UserData().CurMode;
  double time_ = 0;  // seconds in this stage
  double lastPurchase_ = 0;
  double money_ = 0, biz_ = 0, nextBox_ = 0;
};

// What a stage starts with.
void Player::begin(int number) {
  StageData& stage = mode_.StageData;
  stage.StageIdx = number;
  stage.FacilityDataDic.clear();
  stage.FacilityDataDic.add(101, 101, 1, 1);
  stage.VehicleUpgradeList.clear();
  for (int i = 0; i < Config::VehicleUpgradeType::End; ++i) stage.VehicleUpgradeList.add(i, 1, 1);
  stage.PurchaseForestList.clear();
  stage.PurchaseForestList.add(1, 1);
  bool isFirst = number == 1;
  stage.TruckCount = isFirst ? 0 : 1;
  stage.StageUnitData.Worker.count = isFirst ? 0 : 1;
  stage.StageUnitData.Planter.count = 0;
  stage.StageUnitData.Worker.level = stage.StageUnitData.Planter.level = 1;

  if (isFirst) mode_.ManagerCardData.clear(), biz_ = 0;
  events.clear();
  time_ = nextBox_ = farthest = longestWait = saving = lastPurchase_ = 0;
  purchaseCount = 0;
  money_ = isFirst ? 1500 : 100000;
  if (!isFirst) openBox(10000 + Tables::GetTable<Quenfel::StageData>().GetData(number)->entrance_reward);
}

void Player::buyOrWait(double goal) {
  double now = income();
  double toGoal = now > 0 ? (goal - money_) / now : std::numeric_limits<double>::max(), best = toGoal;
  Purchase choice;
  double cheapest = std::numeric_limits<double>::max();
  for (auto& purchase : purchases()) {
    cheapest = std::min(cheapest, purchase.price.toDouble());
    double unweighed = std::min(money_, now * (purchase.isNew ? cheapSeconds : trifleSeconds));
    if (purchase.price == 0 || purchase.price.toDouble() <= unweighed) return buy(purchase);
    purchase.takeWhole();
    double then = income();
    purchase.giveBackWhole();
    if (then <= now * 1.0001) continue;
    double price = purchase.wholePrice.toDouble(), wait = std::max(0.0, price - money_) / now;
    double toGoalWithIt = wait + (goal - std::max(0.0, money_ - price)) / then;
    double payback = wait + price / (then - now);
    if (toGoalWithIt < toGoal && payback < best) {
      best = payback;
      choice = purchase;
    }
  }
  farthest = std::max(farthest, (cheapest - money_) / now);
  if (!choice.take) {
    double before = time_;
    waitFor(toGoal);
    saving += time_ - before;
    lastPurchase_ += time_ - before;
    return;
  }
  double missing = choice.price.toDouble() - money_;
  if (missing <= 0) return buy(choice);
  waitFor(missing / now);
}

double Player::untilLook(double seconds) const {
  if (looksEvery_ == 0) return 0;
  double past = std::fmod(time_ + std::min(seconds, 60.0), looksEvery_);
  return past == 0 ? 0 : looksEvery_ - past;
}

void Player::buy(const Purchase& purchase) {
  money_ -= purchase.price.toDouble();
  purchase.take();
  ++purchaseCount;
  longestWait = std::max(longestWait, time_ - lastPurchase_);
  lastPurchase_ = time_;
  if (purchase.isNew || events.empty()) events.push_back({time_, purchase.name, purchase.price});
  pass(tapSeconds);
}

void Player::pass(double seconds) {
  Yard yard = Yard::measure();
  double awake = DefineExtention::FValue(Tables::GetTable<Define>(), "tree_truck_on_time");
  double share = awake / (awake + looksEvery_ / 2);
  money_ += seconds * yard.money * share;
  biz_ += seconds * yard.biz;
  time_ += seconds;
  if (time_ >= nextBox_) {
    nextBox_ += boxSeconds;
    openBox(Config::ShopProductIdx::FreeBox);
  }
  raiseManagers();
}

void Player::openBox(int product) {
  for (auto& reward : ProjectUtility::GetRandomGachaListByShopIdx(product)) {
    if (reward.rewardType == Config::RewardType::TreeCard) continue;
    int count = reward.rewardValue.toInt();
    if (reward.rewardType == Config::RewardType::Manager) {
      if (auto* card = mode_.managerCard(reward.rewardIdx))
        card->CardCountProperty = card->CardCount() + count;
      else
        mode_.ManagerCardData.add(reward.rewardIdx, count, 0, false);
    } else if (reward.rewardIdx == Config::CurrencyID::Money) {
      money_ += reward.rewardValue.toDouble();
    } else if (reward.rewardIdx == Config::CurrencyID::Material) {
      biz_ += count;
    }
  }
}

void Player::raiseManagers() {
  for (auto& card : mode_.ManagerCardData) {
    auto* info = Tables::GetTable<Quenfel::ManagerCard>().GetData(card.ManagerIdx);
    auto* price = Tables::GetTable<ManagerUpgrade>().GetData(card.Level());
    if (!price || card.Level() >= info->max_level) continue;
    std::pair<int, int> needs[] = {{price->production_need_card, price->production_need_biz},
                                   {price->sales_need_card, price->sales_need_biz},
                                   {price->super_need_card, price->super_need_biz},
                                   {price->workshop_need_card, price->workshop_need_biz},
                                   {price->village_need_card, price->village_need_biz}};
    auto [cards, biz] = needs[info->category - 1];
    if (card.CardCount() < cards || biz_ < biz) continue;
    card.CardCountProperty = card.CardCount() - cards;
    biz_ -= biz;
    card.LevelProperty = card.Level() + 1;
  }
}

static std::string clock(double seconds) {
  int whole = int(seconds);
  return fmt::format("{}:{:02}:{:02}", whole / 3600, whole / 60 % 60, whole % 60);
}

static void printStart(const Player& player) {
  fmt::print(
      "## The first stage\n\nAll new things; the levels bought in between are left out.\n\n"
      "| after | bought | price |\n| --- | --- | --- |\n");
  for (auto& [time, name, price] : player.events)
    fmt::print("| {} | {} | {} |\n", clock(time), name, QfUtility::CalculateMoneyToString(price));
}

static void printComparison(const std::vector<Comparison>& all) {
  fmt::print(
      "\n## How true it is\n\n"
      "Money a minute: in the real game, played for 40 minutes at each size of the sawmill, and as simulated here.\n"
      "tests/scripts/long_stage1.txt plays the whole first stage.\n\n"
      "| sawmill | played | simulated | |\n| --- | --- | --- | --- |\n");
  for (auto& [name, played, simulated] : all)
    fmt::print("| {} | {:.0f} | {:.0f} | {:+.0f} % |\n", name, played, simulated, (simulated / played - 1) * 100);
}

int main() {
  auto comparison = playSawmills();
  Random::seed(1);
  Tables::Create();
  MachineInfoExtention::CalculateUpgradeTable();
  VehicleStatExtention::CalculateUpgradeTable();
  GameRoot root;
  Player player;

  fmt::print(
      "# Timeline\n\n"
      "What a sensible player reaches when. Made by `build/release/timeline > docs/timeline.md`; run it again after\n"
      "changing the balance. The player never stops and pays nothing; he watches an ad for a card box every half "
      "hour.\n"
      "Missions, the workshop and tree cards are left out.\n\n");
  std::string stages;
  double before = 0;
  int count = int(Tables::GetTable<Quenfel::StageData>().DataList().size());
  for (int stage = 1; stage < count; ++stage) {
    player.clearStage(stage);
    if (stage == 1) printStart(player);
    std::string ratio = before > 0 ? fmt::format("x {:.2f}", player.time() / before) : "";
    stages += fmt::format("| {} | {} | {} | {} | {:.0f} s | {:.0f} s | {} |\n", stage, clock(player.time()), ratio,
                          player.purchaseCount, player.farthest, player.longestWait, clock(player.saving));
    before = player.time();
  }
  fmt::print(
      "\n## All stages\n\n"
      "- *anything*: the longest time until anything could be bought\n"
      "- *worthwhile*: the longest time until something was bought that brings the next stage nearer\n"
      "- *saving*: time in which nothing does that any more\n\n"
      "| stage | cleared in | longer by | purchases | anything | worthwhile | saving |\n"
      "| --- | --- | --- | --- | --- | --- | --- |\n{}",
      stages);
  Player glancing(20);
  glancing.clearStage(1);
  fmt::print(
      "\nWho looks at the game three times a minute, and whose drivers all need to be woken, clears the first stage in "
      "{}.\n",
      clock(glancing.time()));
  printComparison(comparison);
}
