// Questions that many pages and systems ask of the player's state: what is open already, what it costs.
#pragma once
#include "framework/Config.hpp"

#include <map>
#include <vector>

namespace ProjectUtility {

// --- what is open ---
bool ContentsOpenCheck(Config::ContentsOpenType content, bool checkMain = false);  // of the main sawmill's stage
bool ShopContentsOpenConvert(int box);  // whether this product, a kind of card box, is on sale
bool IsUnlockCutting(int stage);
bool IsUnlockSanding(int stage);
bool IsUnlockFacility(int facility);  // on the present stage

// --- prices ---
BigInteger GetTruckCost(int number);  // of the truck that brings the count to this number

// --- counts ---
int GetTreeCapacity(int grade);                             // units that a piece of this Config::TreeGrade takes
std::map<int, std::vector<int>> GetEnableOrderGradeDict();  // the player's blueprints by the grade of the house
int GetHasWorkerSkinStat(Config::SkinStatType stat, int facility);  // percent from all skins that the player owns

int GetLogStageIdx();  // for analytics: in the event its theme
int GetRunStage();     // in the event its number; -1 while nothing is played
int PercentCalculation(int partvalue, float totalvalue);
int GetItemTotalCount();   // boxes and time travels that the player keeps
int GetSeasonalSection();  // for analytics: the event's milestone; -1 elsewhere

}  // namespace ProjectUtility
