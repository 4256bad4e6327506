// What the player reads: the game's texts, names and times in the player's language.
#pragma once
#include "framework/TextFormat.hpp"

#include <string>

namespace Quenfel {
struct VillageClothData;
}

// A text of the game: localized("str_confirm"), localized("str_level", 3).
std::string localized(const std::string& key);
template <class... Args>
std::string localized(const std::string& key, const Args&... args) {
  return formatText(localized(key), args...);
}

namespace ProjectUtility {

// --- times, from whole seconds ---
std::string GetTimeStringFormattingShort(int seconds, bool zeroEnable = false);  // "1h 5m", at most two units
std::string GetTimeStringFormattingTwoDigit(int seconds);                        // "5m 0s", always two
std::string GetTimeStringFormattingLong(int seconds);                            // "1d 1h 1s", nothing for no time
std::string GetTimeStringFormmatingLongExceptEmpty(int seconds);                 // the same, but "0s"
std::string GetTimeStringFormattingLongColons(int seconds);  // "00:01:05"; from a day on days, hours and minutes

// --- numbers and names ---
std::string GetThousandCommaText(int data);      // "1,234,567"
std::string GetRewardString(int type, int idx);  // Config::RewardType; empty when it has no name
// The text of a task with its numbers: {quest_object_idx_origin} and {quest_value}; {quest_object_idx} goes.
std::string GetChangePromiseString(std::string input, int quest_object_idx, const BigInteger& quest_object_value);
std::string GetWoodName(int grade);  // Config::TreeGrade; -1: any wood
std::string GetManagerGradeText(int grade);
std::string GetManagerCategoryText(int category);
std::string GetBuffText(const Quenfel::VillageClothData& td);  // what a worker skin adds

}  // namespace ProjectUtility
