/*
 * Runs a game of pairs from the drawing of its cards to the rewards, and the lucky draw that its
 * points pay for. prepare() keeps or draws a deck, deal() lays it out shuffled and begin() opens a
 * game. A try is then two calls of pick(), one of judge(), which grants what matched, and one of
 * endTry(), which uses up a chance; end() or giveUp() closes the game. Tickets and lucky points
 * are kept in the event's record, the deck and the cards in this object.
 */
#include "events/PairsGame.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/CardBoxes.hpp"
#include "economy/Income.hpp"
#include "economy/Price.hpp"
#include "economy/Unlocks.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"

#include <algorithm>

using Row = Quenfel::SeasonalMinigameData;

static constexpr int pointsOfTry = 5, pointsOfFirstMatch = 5, pointsOfAllMatch = 5;

static void addLuckyPoints(int points) {
  eventRecord().MinigameLuckyPoint = eventRecord().MinigameLuckyPoint + points;
  GameRoot::UserData().Save(false);
}

// --- what lies on the cards ---

int MiniGameRewardInfo::type() const { return td->mini_reward_type; }
// For a manager row the table holds a category, so the manager chosen by entryOf goes first.
int MiniGameRewardInfo::index() const { return managerIdx != -1 ? managerIdx : td->mini_reward_idx; }
bool MiniGameRewardInfo::isCurrency() const { return type() == Config::RewardType::Currency; }
BigInteger MiniGameRewardInfo::amount() const {
  bool isMoney = isCurrency() && index() == Config::CurrencyID::Money;
  // Money grows with the factory: a value of 30 gives thirty times GetFactoryValue() at the moment
  // of asking. Other rewards are the plain number.
  return isMoney ? ProjectUtility::GetFactoryValue() * td->mini_reward_value : BigInteger(td->mini_reward_value);
}
std::vector<OpenedBox> MiniGameRewardInfo::give() const {
  return Gifts::grant({{type(), index(), amount()}}, {.sawmill = GameType::Event, .isCountedNow = false}).boxes;
}

// --- decks ---

static bool belongsTo(PairsGame::DeckKind kind, int row) {
  // Row numbers decide the deck: 7 is normal, 107 lucky, 1007 for the tutorial. 100 and 1000
  // belong to none.
  if (kind == PairsGame::DeckKind::Tutorial) return row > 1000;
  return kind == PairsGame::DeckKind::Normal ? row < 100 : row > 100 && row < 1000;
}

// The event's managers of a category that may come by now.
static std::vector<int> managersOf(int category) {
  std::vector<int> managers;
  for (auto& card : Tables::GetTable<Quenfel::ManagerCard>().DataList())
    if (card.category == category && card.manager_gametype == Config::ManagerGameType::Event &&
        ProjectUtility::IsUnLockManager(card))
      managers.push_back(card.index);
  return managers;
}
static int anyOf(const std::vector<int>& numbers) { return numbers[size_t(Random::between(0, int(numbers.size())))]; }
static MiniGameRewardInfo entryOf(const Row& row) {
  if (row.mini_reward_type != Config::RewardType::Manager) return {&row};
  auto managers = managersOf(row.mini_reward_idx);
  return {&row, managers.empty() ? -1 : anyOf(managers)};
}

// Draws rows without putting them back, each by its weight. A row picked evenly is kept when its
// mini_reward_appear reaches a random number from 1 to the weight left: 30 out of 100 is kept
// three times in ten. Once it is drawn the weight falls to 70, and the next row is measured
// against that. The deck comes out shorter when the rows run out.
PairsGame::Deck PairsGame::draw(DeckKind kind, size_t count) {
  static constexpr int patience = 10'001;
  std::vector<const Row*> rows;
  int weight = 0;
  for (auto& row : Tables::GetTable<SeasonalMinigame>().DataList()) {
    bool isManager = row.mini_reward_type == Config::RewardType::Manager;
    if (!belongsTo(kind, row.index) || (isManager && managersOf(row.mini_reward_idx).empty())) continue;
    rows.push_back(&row);
    weight += row.mini_reward_appear;
  }
  Deck deck;
  // The tutorial takes each of its rows once in the order of the table, whatever the count; pick()
  // turns them up in that order.
  if (kind == DeckKind::Tutorial) {
    for (auto* row : rows) deck.push_back(entryOf(*row));
    return deck;
  }
  // A row with a weight of 0 is refused each time, so without the limit the search might not end.
  for (int i = 0; i < patience && deck.size() < count && !rows.empty(); ++i) {
    auto at = rows.begin() + Random::between(0, int(rows.size()));
    const Row& row = **at;
    if (row.mini_reward_appear < Random::between(1, weight + 1)) continue;
    // The same entry goes in twice, so both cards of a pair show the same manager. An odd count
    // ends one card higher: 9 gives 10.
    deck.insert(deck.end(), kind == DeckKind::Normal ? 2 : 1, entryOf(row));
    weight -= row.mini_reward_appear;
    rows.erase(at);
  }
  return deck;
}

PairsGame::Deck PairsGame::shuffled(Deck deck) {
  Deck order;
  while (!deck.empty()) {
    auto at = deck.begin() + Random::between(0, int(deck.size()));
    order.push_back(*at);
    deck.erase(at);
  }
  return order;
}

// A normal deck that no game has begun with is kept, so opening the page again does not change the
// cards.
void PairsGame::prepare(size_t count, bool isTutorial) {
  if (isTutorial)
    curDeckPool = draw(DeckKind::Tutorial, 0);
  else if (playCurDeck)
    newDeck(count);
}
void PairsGame::newDeck(size_t count) {
  curDeckPool = draw(DeckKind::Normal, count);
  playCurDeck = false;
}
bool PairsGame::payForDeal() {
  if (isRunning_ || !pay({Config::CurrencyID::Cash, dealPrice})) return false;
  ProjectUtility::ConsumeCashLog(dealPrice, QfAnalyticsProp::LogCostCashType::SeasonalMinigameReset);
  return true;
}

// --- a game ---

static QfAnalyticsProp::Parameters whereabouts() {
  return {{"stage", GameRoot::EventSystem().CurOpenedEventTheme()}, ProjectUtility::logMainStage()};
}
static QfParameter section() { return {"section", std::max(0, ProjectUtility::GetSeasonalSection())}; }

bool PairsGame::begin(bool isTutorial) {
  if (isRunning_ || eventRecord().MinigameTicket < 1) return false;
  // The ticket is only owed here: the first judged try or giveUp() takes it, while end() before
  // that lets it go.
  isRunning_ = playCurDeck = owesTicket_ = true;
  isExtraTaken_ = false;
  isTutorial_ = isTutorial;
  tutorialPicks_ = 0;
  chance = tries;
  tryCount = matchCount = 0;
  picks.clear();
  memory.clear();
  rewardStack.clear();

  auto values = whereabouts();
  values.push_back(section());
  QfAnalyticsProp::AllEvent("m_season_mini_start", values);
  return true;
}

// With 3 tickets and one owed this says 2, and still says 2 when takeTicket() has lowered the
// stored number.
int PairsGame::ticketsLeft() const { return eventRecord().MinigameTicket - (owesTicket_ ? 1 : 0); }
void PairsGame::takeTicket() {
  if (!owesTicket_) return;
  owesTicket_ = false;
  eventRecord().MinigameTicket = std::max(0, eventRecord().MinigameTicket - 1);
  GameRoot::UserData().Save(false);
}

void PairsGame::deal() {
  cards.clear();
  for (auto& reward : shuffled(curDeckPool)) cards.push_back({reward});
}

bool PairsGame::pick(int card) {
  bool isOnBoard = card >= 0 && size_t(card) < cards.size();
  if (!isRunning_ || chance < 1 || picks.size() >= 2 || !isOnBoard || cards[size_t(card)].isMatched) return false;
  if (std::ranges::count(picks, card)) return false;
  // Must come before the card joins picks, as bringTo() passes over cards that are face up.
  if (isTutorial_ && tutorialPicks_ < curDeckPool.size()) bringTo(card, curDeckPool[tutorialPicks_++]);
  picks.push_back(card);
  if (!std::ranges::count(memory, card)) memory.push_back(card);
  return true;
}

// From a card that lies face down: the two change places, so that the deck stays one of pairs.
void PairsGame::bringTo(int card, const MiniGameRewardInfo& reward) {
  for (int other = 0; other < int(cards.size()); ++other) {
    bool isFaceUp = cards[size_t(other)].isMatched || std::ranges::count(picks, other);
    if (isFaceUp || rewardOf(other).td->index != reward.td->index) continue;
    return std::swap(cards[size_t(card)].reward, cards[size_t(other)].reward);
  }
}

PairsGame::Outcome PairsGame::judge() {
  if (picks.size() < 2) return {};
  takeTicket();
  ++tryCount;
  Card &one = cards[size_t(picks[0])], &other = cards[size_t(picks[1])];
  picks.clear();
  if (one.reward.td->index != other.reward.td->index) {
    addLuckyPoints(pointsOfTry);
    return {};
  }

  one.isMatched = other.isMatched = true;
  one.reward.give();
  rewardStack.push_back(one.reward.td->index);
  ++matchCount;
  // A match at the very first try pays its reward twice and 5 + 5 points; rewardStack notes it
  // once.
  if (tryCount == 1) {
    one.reward.give();
    addLuckyPoints(pointsOfTry + pointsOfFirstMatch);
    return {Outcome::FirstMatch};
  }
  if (matchCount < allPairs) {
    addLuckyPoints(pointsOfTry);
    return {Outcome::Match};
  }

  addLuckyPoints(pointsOfTry + pointsOfAllMatch);
  // With all pairs found, the first card still face down is a bonus; a place of -1 tells that none
  // was left.
  auto bonus = std::ranges::find(cards, false, &Card::isMatched);
  int place = bonus == cards.end() ? -1 : int(bonus - cards.begin());
  if (place >= 0) {
    bonus->isMatched = true;
    bonus->reward.give();
    rewardStack.push_back(bonus->reward.td->index);
  }
  return {Outcome::AllMatch, place};
}

bool PairsGame::offersExtraTry() const {
  // It can be asked on the last chance or just after it: from 1 the extra try makes 2 and endTry()
  // 1, from 0 it makes 1, so one try is gained either way.
  return isRunning_ && chance <= 1 && matchCount < allPairs && !isExtraTaken_ && !isTutorial_;
}
void PairsGame::takeExtraTry() {
  if (!offersExtraTry()) return;
  isExtraTaken_ = true;
  ++chance;
}
void PairsGame::endTry() { chance = std::max(0, chance - 1); }

// --- who remembers ---

// The cards with this one's picture that lie face down again, when both have been seen.
std::vector<int> PairsGame::rememberedPair(int card) const {
  std::vector<int> same;
  for (int seen : memory)
    if (!cards[size_t(seen)].isMatched && rewardOf(seen).td->index == rewardOf(card).td->index) same.push_back(seen);
  return same.size() == 2 ? same : std::vector<int>{};
}

// With one card open it looks for the partner, otherwise for a pair seen before. Failing that it
// takes the first card not yet seen, which cannot be the open one, since pick() puts that into
// memory. -1 means that no such card is left.
int PairsGame::autoPick() const {
  if (picks.size() == 1) {
    auto pair = rememberedPair(picks[0]);
    if (!pair.empty()) return pair[0] == picks[0] ? pair[1] : pair[0];
  } else {
    for (int seen : memory)
      if (auto pair = rememberedPair(seen); !pair.empty()) return pair[0];
  }
  for (int card = 0; card < int(cards.size()); ++card)
    if (!cards[size_t(card)].isMatched && !std::ranges::count(memory, card)) return card;
  return -1;
}

// --- its end ---

void PairsGame::end() {
  // Logged before breakOff(), which clears isRunning_; a second call therefore sends nothing.
  if (isRunning_ && !isTutorial_) {
    auto values = whereabouts();
    values.push_back({"correct", matchCount});
    // Despite the name the value is the row's index: a stack of 12 and 7 gives reward_1_count 12
    // and reward_2_count 7.
    for (size_t i = 0; i < rewardStack.size(); ++i)
      values.push_back({"reward_" + std::to_string(i + 1) + "_count", rewardStack[i]});
    values.push_back(section());
    QfAnalyticsProp::AllEvent("m_season_mini_end", values);
  }
  breakOff();
}
void PairsGame::giveUp() {
  takeTicket();
  breakOff();
}
void PairsGame::breakOff() {
  isRunning_ = owesTicket_ = false;
  chance = 0;
  picks.clear();
}

// --- the lucky draw ---

bool PairsGame::isLuckyDue() { return eventRecord().MinigameLuckyPoint >= luckyPrice; }

void PairsGame::dealLucky(size_t count) {
  lucky.clear();
  for (auto& reward : draw(DeckKind::Lucky, count)) lucky.push_back({reward});
}
void PairsGame::mixLucky() {
  Deck deck;
  for (auto& card : lucky) deck.push_back(card.reward);
  deck = shuffled(deck);
  // Only the rewards change places; isMatched stays with the place.
  for (size_t i = 0; i < lucky.size(); ++i) lucky[i].reward = deck[i];
}

bool PairsGame::pickLucky(int card) {
  bool isOnBoard = card >= 0 && size_t(card) < lucky.size();
  // One card per deal: once one is open, dealLucky() has to come first.
  if (!isOnBoard || !isLuckyDue() || std::ranges::any_of(lucky, &Card::isMatched)) return false;
  auto& picked = lucky[size_t(card)];
  picked.isMatched = true;
  // Subtracts the price instead of clearing, so points beyond it count for the next draw.
  eventRecord().MinigameLuckyPoint = eventRecord().MinigameLuckyPoint - luckyPrice;
  luckyBoxes = picked.reward.give();
  auto values = whereabouts();
  values.insert(values.end(), {{"reward_idx", picked.reward.td->index}, section()});
  QfAnalyticsProp::AllEvent("m_season_mini_luck", values);
  return true;
}
