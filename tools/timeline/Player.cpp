/*
 * Simulates somebody playing a stage or an event in small steps: list the offers, try each on the
 * live user data, then buy one or let time run. buyOrWait() takes one such step, and both of its
 * ways end in pass(), where clock, money, boxes and managers move on together. Offers, trials and
 * Yard::measure() share the same stage data, so a trial has to be undone before the next
 * measurement.
 */
#include "Player.hpp"

#include "economy/CardBoxes.hpp"
#include "economy/Income.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/NewStageRecords.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "Yard.hpp"

#include <algorithm>
#include <cmath>
#include <limits>

static constexpr double tapSeconds = 0.5;      // that a purchase takes
static constexpr double cheapSeconds = 60;     // of income: for so little, anything new is bought at once
static constexpr double trifleSeconds = 0.5;   // and for so little, one more level of anything
static constexpr double boxSeconds = 30 * 60;  // between two free card boxes

static double income() { return Yard::measure().money; }

// The goal is compared with the money and not paid, as begin() sets the money of the next stage
// itself. Without a next stage it is 0, and 1000 hours end a stage that cannot be cleared.
void Player::clearStage(int number) {
  begin(number);
  auto* next = Tables::GetTable<Quenfel::StageData>().GetData(number + 1);
  double goal = next ? next->stage_build_cost_1.toDouble() : 0;
  while (money_ < goal && time_ < 1000 * 3600) buyOrWait(goal);
}

std::vector<double> Player::playEvent(int visitsADay, int minutes) {
  static constexpr int theme = 20001;
  beginRecords(theme, 1);
  mode_.ManagerCardData.clear();
  money_ = startMoneyOfAnEvent;
  std::vector<double> earned;
  // Seconds of play in the whole event: 3 visits of 15 minutes make 12 * 3 * 15 * 60 = 32400. The
  // goal below is what the present income would bring by then, so a purchase has to pay back
  // before the end.
  double left = eventDays * visitsADay * minutes * 60.0;
  for (int visit = 0; visit < eventDays * visitsADay; ++visit) {
    // Adds money without moving time_, which counts play alone.
    if (visit > 0) earn(ProjectUtility::GetOfflineValue(86400 / visitsADay - minutes * 60).toDouble());
    for (int minute = 0; minute < minutes; ++minute) {
      double end = double(earned.size() + 1) * 60;
      while (time_ < end) buyOrWait(money_ + income() * std::max(left - time_, 1.0));
      earned.push_back(earned_);
    }
  }
  return earned;
}

// What a stage starts with.
void Player::beginRecords(int number, int cats) {
  StageData& stage = mode_.StageData;
  stage.StageIdx = number;
  beginSawmill(stage, !GameRoot::isEvent());
  stage.TruckCount = stage.StageUnitData.Worker.count = cats;

  events.clear();
  // By then players have loaded trucks and served buyers, so the managers of that are in their boxes.
  using enum Config::RecordCountKeys;
  for (auto work : {TreeCarryCnt, ProductionClearCnt, OrderClearCnt}) GameRoot::UserData().AddRecordCount(work, 100);

  // With nextBox_ at 0, the first pass() opens a box. biz_ is not reset here, as it goes along to
  // the next stage.
  time_ = nextBox_ = farthest = longestWait = saving = lastPurchase_ = earned_ = 0;
  purchaseCount = 0;
}

void Player::begin(int number) {
  bool isFirst = number == 1;
  beginRecords(number, isFirst ? 0 : 1);
  if (isFirst) mode_.ManagerCardData.clear(), biz_ = 0;
  money_ = isFirst ? startMoneyOfANewPlayer : startMoneyOfLaterStages;
  // Comes after the start money, which would otherwise overwrite the money from the box.
  if (!isFirst) openBox(10000 + Tables::GetTable<Quenfel::StageData>().GetData(number)->entrance_reward);
}

void Player::buyOrWait(double goal) {
  double now = income();
  double toGoal = now > 0 ? (goal - money_) / now : std::numeric_limits<double>::max(), best = toGoal;
  Purchase choice;
  double cheapest = std::numeric_limits<double>::max();
  for (auto& purchase : purchases()) {
    cheapest = std::min(cheapest, purchase.price.toDouble());
    // With an income of 10 a second, a new thing for up to 600 or a level for up to 5 is bought
    // unweighed if the money is there.
    double unweighed = std::min(money_, now * (purchase.isNew ? cheapSeconds : trifleSeconds));
    if (purchase.price == 0 || purchase.price.toDouble() <= unweighed) return buy(purchase);
    purchase.takeWhole();
    double then = income();
    purchase.giveBackWhole();
    // Also keeps then - now above zero for the division below.
    if (then <= now * 1.0001) continue;
    // Say income is 10, money 100 and the goal 10000, and 600 would lift income to 15. The wait is
    // 50 seconds, the goal is 50 + 10000 / 15 = 717 away instead of 990, and the payback is 50 +
    // 600 / 5 = 170.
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
    // Moving lastPurchase_ along keeps the time of saving out of longestWait.
    saving += time_ - before;
    lastPurchase_ += time_ - before;
    return;
  }
  // The choice was ranked by all its levels, but one is paid at a time; the next step weighs
  // everything again.
  double missing = choice.price.toDouble() - money_;
  if (missing <= 0) return buy(choice);
  waitFor(missing / now);
}

double Player::untilLook(double seconds) const {
  if (looksEvery_ == 0) return 0;
  // With looks every 20 seconds, a wait of 15 from second 50 would end at 65, so 15 more lead to
  // the look at 80.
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
  // If drivers stayed awake for 30 seconds, looks every 20 would give 30 / (30 + 10) = 0.75.
  double share = awake / (awake + looksEvery_ / 2);
  earn(seconds * yard.money * share);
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
      earn(reward.rewardValue.toDouble());
    } else if (reward.rewardIdx == Config::CurrencyID::Material) {
      biz_ += count;
    }
  }
}

void Player::raiseManagers() {
  auto& managers = GameRoot::ManagerCardSystem();
  // Each call raises a card by one level at most, and cards earlier in the list get the points
  // first.
  for (auto& card : mode_.ManagerCardData) {
    auto* info = Tables::GetTable<Quenfel::ManagerCard>().GetData(card.ManagerIdx);
    if (card.Level() >= info->max_level) continue;
    int cards = managers.ManagerNeedCard(card.ManagerIdx, card.Level());
    int biz = managers.ManagerNeedCost(card.ManagerIdx, card.Level());
    if (card.CardCount() < cards || biz_ < biz) continue;
    card.CardCountProperty = card.CardCount() - cards;
    biz_ -= biz;
    card.LevelProperty = card.Level() + 1;
  }
}
