/*
 * Builds the texts that the player reads from table rows, numbers and spans of seconds. The time
 * functions split their seconds with timeParts and differ in which parts they write. Names go from
 * a number to a text key and through localized() into the player's language; numbers outside the
 * known ones mostly give an empty text.
 */
#include "framework/GameTexts.hpp"

#include "framework/Localize.hpp"
#include "framework/QfUtility.hpp"
#include "framework/RewardLook.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/VillageTables.hpp"

#include <algorithm>
#include <array>

#include <fmt/core.h>

// A key without a row comes back as "empty!!" and the key, so callers with a doubtful key check it
// first.
std::string localized(const std::string& key) {
  return LocalizeExtention::GetString(Tables::GetTable<Localize>(), key);
}

// --- times ---

namespace {
struct TimePart {
  int amount;
  const char* unit;

  std::string text() const { return std::to_string(amount) + localized(unit); }
};

// Days, hours, minutes, seconds.
std::array<TimePart, 4> timeParts(int seconds) {
  // Only the days are not wrapped: 93784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds, and
  // 100 days stay 100.
  return {{{seconds / 86400, "str_time_day"},
           {seconds / 3600 % 24, "str_time_hour"},
           {seconds / 60 % 60, "str_time_minute"},
           {seconds % 60, "str_time_second"}}};
}

void append(std::string& line, const TimePart& part) {
  if (!line.empty()) line += ' ';
  line += part.text();
}
}  // namespace

// Writes the two largest units that are not zero, even if they aren't neighbours: 86405 gives "1d
// 5s". Negative time gives an empty text.
std::string ProjectUtility::GetTimeStringFormattingShort(int seconds, bool zeroEnable) {
  if (seconds < 0) return "";
  auto parts = timeParts(seconds);
  std::string line;
  int written = 0;
  for (auto& part : parts) {
    // With zeroEnable the seconds count even at 0, so 0 gives "0s" and 3600 gives "1h 0s". After
    // two written units they are still left out.
    bool wanted = part.amount > 0 || (zeroEnable && &part == &parts.back());
    if (!wanted || written == 2) continue;
    append(line, part);
    ++written;
  }
  return line;
}

std::string ProjectUtility::GetTimeStringFormattingTwoDigit(int seconds) {
  auto parts = timeParts(seconds);
  // Stops at the minutes so that a next part exists: 5 seconds become "0m 5s".
  size_t first = seconds >= 86400 ? 0 : seconds >= 3600 ? 1 : 2;
  return parts[first].text() + " " + parts[first + 1].text();
}

std::string ProjectUtility::GetTimeStringFormattingLong(int seconds) {
  std::string line;
  for (auto& part : timeParts(seconds))
    if (part.amount >= 1) append(line, part);
  return line;
}

// Below a minute the long form has at most the seconds to write, so taking that part directly
// differs from it at 0, where it gives "0s".
std::string ProjectUtility::GetTimeStringFormmatingLongExceptEmpty(int seconds) {
  return seconds < 60 ? timeParts(seconds)[3].text() : GetTimeStringFormattingLong(seconds);
}

std::string ProjectUtility::GetTimeStringFormattingLongColons(int seconds) {
  auto parts = timeParts(std::max(0, seconds));
  // Three neighbouring parts are shown. From a day on they begin with the days and the seconds
  // fall away: 93784 gives "01:02:03".
  size_t first = seconds >= 86400 ? 0 : 1;
  return fmt::format("{:02}:{:02}:{:02}", parts[first].amount, parts[first + 1].amount, parts[first + 2].amount);
}

// --- numbers and names ---

static void replaceAll(std::string& text, std::string_view placeholder, const std::string& value) {
  // Going on behind the inserted value keeps the loop from replacing inside it, which might never
  // end if the value held the placeholder.
  for (size_t at = 0; (at = text.find(placeholder, at)) != std::string::npos; at += value.size())
    text.replace(at, placeholder.size(), value);
}
std::string ProjectUtility::GetChangePromiseString(std::string input, int quest_object_idx,
                                                   const BigInteger& quest_object_value) {
  static constexpr int longestPlainNumber = 10000;
  // 10000 itself is still written out; 12345 becomes "12.34a".
  bool isPlain = quest_object_value <= longestPlainNumber;
  // The closing brace belongs to the placeholder, so this leaves {quest_object_idx_origin} alone
  // for the next step.
  replaceAll(input, "{quest_object_idx}", "");
  replaceAll(input, "{quest_object_idx_origin}", std::to_string(quest_object_idx));
  replaceAll(input, "{quest_value}",
             isPlain ? quest_object_value.text() : QfUtility::CalculateMoneyToString(quest_object_value));
  return input;
}

// Zero is handled apart because # in the pattern shows a digit only where there is one.
std::string ProjectUtility::GetThousandCommaText(int data) { return data == 0 ? "0" : formatText("{0:#,###}", data); }

std::string ProjectUtility::GetRewardString(int type, int idx) {
  std::string name = rewardLook(*Tables::Instance(), type, idx).name;
  // A reward without a name is not looked up, as a missing row would put "empty!!" on the screen.
  return name.empty() ? "" : localized(name);
}

// Grades 1 to 3 share one name; 0 and whatever else is not listed give an empty text.
std::string ProjectUtility::GetWoodName(int grade) {
  if (grade == -1) return localized("lumber_name_0");
  if (grade >= 1 && grade <= 3) return localized("lumber_name_1");
  if (grade == 4) return localized("lumber_name_2");
  if (grade == 5) return localized("lumber_name_3");
  return "";
}

// The text of a number that counts from 1.
template <size_t N>
static std::string numbered(const std::array<const char*, N>& keys, int number) {
  // The check guards the array: with three keys, 1 to 3 take places 0 to 2, and 0 or 4 give an
  // empty text.
  return number >= 1 && number <= int(N) ? localized(keys[number - 1]) : "";
}
std::string ProjectUtility::GetManagerGradeText(int grade) {
  // The size is spelled out because it can't be deduced from a list in braces; it must match the
  // number of keys.
  return numbered<3>({"str_grade_rare", "str_grade_epic", "str_grade_legend"}, grade);
}
std::string ProjectUtility::GetManagerCategoryText(int category) {
  return numbered<5>({"str_production_manager", "str_sale_manager", "str_super_manager", "str_workshop_manager",
                      "str_village_manager"},
                     category);
}

// Only the kinds 2 and 3 have a text, and the machine's row must exist. The stored value is in
// percent: 25 is passed on as 0.25 for the percent format, and dividing by 100.0 keeps the
// fraction.
std::string ProjectUtility::GetBuffText(const Quenfel::VillageClothData& td) {
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(td.machine_index);
  const char* key = td.stat_type == 3   ? "str_machine_cloth_optimize"
                    : td.stat_type == 2 ? "str_machine_cloth_income"
                                        : nullptr;
  if (!machine || !key) return "";
  return localized(key, localized(machine->machine_name), formatText("{0:P1}", td.stat_value / 100.0));
}
