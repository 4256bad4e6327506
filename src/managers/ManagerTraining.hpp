// What the player does with a manager's card: opens it, raises its level for more cards and biz points, and says
// whether the manager works by himself. Screens show it; nothing here knows them.
#pragma once
#include "engine/Property.hpp"
#include "framework/Config.hpp"

#include <functional>
#include <vector>

namespace ManagerTraining {

// What the next step asks for: the first one opens the card.
struct Needs {
  int cards = 0, bizPoints = 0;
  int ownedCards = 0;

  bool hasCards() const { return ownedCards >= cards; }
};
Needs nextStep(int manager);
bool canPay(int manager);

// `place` tells analytics where the player came from: 1 for a machine.
void payNextStep(int manager, int place = 0);

// What is missing for the next step, cards first, and how many gems buy it.
struct Shortfall {
  std::vector<Config::RewardItemData> missing;
  int gems = 0;
  bool isForSale = true;  // some cards have no price
};
Shortfall shortfall(int manager);
// Takes the gems; the caller hands over what they buy, unless the player lacks them.
[[nodiscard]] bool payShortfall(int manager, const Shortfall& lack, int place = 0);

// --- managers of vehicles and subscriptions, once they are good enough ---
bool worksAlone(int manager);  // one day
bool hasSwitch(int manager);   // the player may stop him
bool isAutomatic(int manager);
void setAutomatic(int manager, bool on);
void followAutomatic(int manager, engine::Subscriptions& set, std::function<void()> changed);
bool collectsRent(int manager);  // one of the village does so by himself

}  // namespace ManagerTraining
