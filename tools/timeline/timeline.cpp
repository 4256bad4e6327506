// Plays the numbers of the game as a sensible player would and prints when what is bought and when each stage is
// cleared. docs/timeline.md is its output; run it again whenever the balance has changed.
#include "framework/CardBoxes.hpp"
#include "framework/Income.hpp"
#include "framework/MachineInfoExtention.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "Purchases.hpp"
#include "Yard.hpp"

#include <algorithm>
#include <cmath>

#include <fmt/core.h>

static constexpr double tapSeconds = 0.5;      // that a purchase takes
static constexpr double boxSeconds = 30 * 60;  // between two free card boxes

class Player {
public:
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
  double longestWait = 0;

private:
  void begin(int number);
  void buyOrWait(double goal);
  void buy(const Purchase& purchase);
  void pass(double seconds);
  void openBox(int product);
  void raiseManagers();
  double income() const {
    Yard yard = Yard::measure();
    Orders orders = Orders::measure(yard.pieces);
    return yard.money + orders.money / orders.seconds;
  }

  IUserDataMode& mode_ = *GameRoot::UserData().CurMode;
  double time_ = 0;  // seconds in this stage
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

  events.clear();
  time_ = nextBox_ = longestWait = 0;
  purchaseCount = 0;
  money_ = isFirst ? 1500 : 100000;
  if (!isFirst) openBox(10000 + Tables::GetTable<Quenfel::StageData>().GetData(number)->entrance_reward);
}

void Player::buyOrWait(double goal) {
  double now = income();
  const double never = 1e18;
  double toGoal = now > 0 ? (goal - money_) / now : never, best = toGoal, nearest = never;
  Purchase choice;
  for (auto& purchase : purchases()) {
    double price = purchase.price.toDouble();
    purchase.take();
    double then = income();
    purchase.giveBack();
    if (price == 0) return buy(purchase);
    nearest = std::min(nearest, std::max(0.0, price - money_) / now);
    if (then <= now * 1.0001) continue;
    // Until the goal is reached when this is bought first.
    double wait = std::max(0.0, price - money_) / now;
    double total = wait + (goal - std::max(0.0, money_ - price)) / then;
    double payback = wait + price / (then - now);
    if (total < toGoal && payback < best) {
      best = payback;
      choice = purchase;
    }
  }
  longestWait = std::max(longestWait, nearest);
  if (!choice.take) return pass(std::min(toGoal, 60.0) + 0.001);
  double missing = choice.price.toDouble() - money_;
  if (missing <= 0) return buy(choice);
  pass(std::min(missing / now, 60.0) + 0.001);
}

void Player::buy(const Purchase& purchase) {
  money_ -= purchase.price.toDouble();
  purchase.take();
  ++purchaseCount;
  if (purchase.isNew || events.empty()) events.push_back({time_, purchase.name, purchase.price});
  pass(tapSeconds);
}

void Player::pass(double seconds) {
  Yard yard = Yard::measure();
  Orders orders = Orders::measure(yard.pieces);
  money_ += seconds * (yard.money + orders.money / orders.seconds);
  biz_ += seconds * orders.biz / orders.seconds;
  time_ += seconds;
  if (time_ >= nextBox_) {
    nextBox_ += boxSeconds;
    openBox(Config::ShopProductIdx::FreeBox);
  }
  raiseManagers();
}

void Player::openBox(int product) {
  for (auto& reward : ProjectUtility::GetRandomGachaListByShopIdx(product)) {
    int count = reward.rewardValue.toInt();
    if (reward.rewardType == Config::RewardType::Manager) {
      if (auto* card = mode_.ManagerCardData.find([&](auto& owned) { return owned.ManagerIdx == reward.rewardIdx; }))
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

int main() {
  Random::seed(1);
  Tables::Create();
  MachineInfoExtention::CalculateUpgradeTable();
  VehicleStatExtention::CalculateUpgradeTable();
  GameRoot root;
  Player player;

  std::string firstStage, stages;
  double before = 0;
  int count = int(Tables::GetTable<Quenfel::StageData>().DataList().size());
  for (int stage = 1; stage < count; ++stage) {
    player.clearStage(stage);
    if (stage == 1)
      for (auto& [time, name, price] : player.events)
        firstStage += fmt::format("| {} | {} | {} |\n", clock(time), name, QfUtility::CalculateMoneyToString(price));
    stages += fmt::format("| {} | {} | {} | {} | {:.0f} s |\n", stage, clock(player.time()),
                          before > 0 ? fmt::format("{:.2f}", player.time() / before) : "", player.purchaseCount,
                          player.longestWait);
    before = player.time();
    fmt::print(stderr, "stage {} {}\n", stage, clock(player.time()));
  }
  fmt::print("{}\n{}", firstStage, stages);
}
