// What card boxes and other gifts of chance hold. Drawing gives nothing to the player yet: the caller shows the rewards
// and grants them.
#pragma once
#include "framework/Config.hpp"

#include <vector>

namespace Quenfel {
struct ManagerCardData;
}

namespace ProjectUtility {

// Row of RandomBox. Empty when there is no such box.
std::vector<Config::RewardItemData> GetRandomGachaListByBox(int box);
// The box that a shop product sells.
std::vector<Config::RewardItemData> GetRandomGachaListByShopIdx(int product);
// So many cards of one Config::ManagerCategory, one reward for each manager that was drawn.
std::vector<Config::RewardItemData> GetRandomManagerCard(int category, int number, int excluded = -1);
// So many cards of one tree of this grade.
std::vector<Config::RewardItemData> randomTreeCards(int grade, int number);

// One of these cards, which must not be none. Truck and forklift managers come half as often as others.
int GetSeasonalRandomIdx(const std::vector<const Quenfel::ManagerCardData*>& cards);

// A number from 1 to 1000. They are drawn fifty at a time, and those fifty differ.
int GetRandomSeed();

// The event sawmill has boxes of its own.
int CheckBoxRatioIndex(int index);

bool IsUnLockManager(const Quenfel::ManagerCardData& card);                 // may be handed out now
bool joinsByCard(const Quenfel::ManagerCardData& card);                     // can't be hired before one was found
bool IsCardBelongsBox(const Quenfel::ManagerCardData& card, int category);  // and comes out of such a box

}  // namespace ProjectUtility
