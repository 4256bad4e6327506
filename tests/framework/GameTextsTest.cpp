// Times as the player reads them, in English: d, h, m, s.
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"

#include <algorithm>

#include <gtest/gtest.h>

using namespace ProjectUtility;

namespace {

struct GameTextsTest : testing::Test {
  static void SetUpTestSuite() {
    // The tables are shared by the whole program, and another suite may have created them already.
    if (!Tables::IsCreate()) Tables::Create();
  }
  // The words of the units as the table has them.
  static std::string time(const std::string& pattern) {
    // Only the four unit letters are replaced; digits and spaces stay, so "1h 5s" becomes the same
    // time in the words of the table.
    std::string text;
    for (char c : pattern)
      text += c == 'd'   ? localized("str_time_day")
              : c == 'h' ? localized("str_time_hour")
              : c == 'm' ? localized("str_time_minute")
              : c == 's' ? localized("str_time_second")
                         : std::string(1, c);
    return text;
  }
};

TEST_F(GameTextsTest, WritesTimes) {
  struct Case {
    int seconds;
    const char *brief, *two, *all, *colons;
  };
  // The brief form takes the two largest units that aren't zero, so 3605 is "1h 5s", while the
  // second form takes two neighbouring units and gives "1h 0m". With colons, days push the seconds
  // out: 86460 is one day, no hours and one minute, thus 01:00:01 and not 24:01:00.
  for (auto& one : std::vector<Case>{{0, "", "0m 0s", "0s", "00:00:00"},
                                     {59, "59s", "0m 59s", "59s", "00:00:59"},
                                     {120, "2m", "2m 0s", "2m", "00:02:00"},
                                     {3600, "1h", "1h 0m", "1h", "01:00:00"},
                                     {3605, "1h 5s", "1h 0m", "1h 5s", "01:00:05"},
                                     {86400, "1d", "1d 0h", "1d", "01:00:00"},
                                     {86460, "1d 1m", "1d 0h", "1d 1m", "01:00:01"},
                                     {90061, "1d 1h", "1d 1h", "1d 1h 1m 1s", "01:01:01"}}) {
    EXPECT_EQ(GetTimeStringFormattingShort(one.seconds), time(one.brief));
    EXPECT_EQ(GetTimeStringFormattingTwoDigit(one.seconds), time(one.two));
    EXPECT_EQ(GetTimeStringFormmatingLongExceptEmpty(one.seconds), time(one.all));
    EXPECT_EQ(GetTimeStringFormattingLongColons(one.seconds), one.colons);
  }
  // The flag makes zero visible, but a time below zero stays empty even with it.
  EXPECT_EQ(GetTimeStringFormattingShort(0, true), time("0s"));
  EXPECT_EQ(GetTimeStringFormattingShort(-90000, true), "");
  EXPECT_EQ(GetTimeStringFormattingLong(0), "");
}

TEST_F(GameTextsTest, NamesThings) {
  EXPECT_EQ(GetThousandCommaText(1234567), "1,234,567");
  EXPECT_EQ(GetThousandCommaText(0), "0");
  // Names are counted from one below the number of the wood, and zero has none.
  EXPECT_EQ(GetWoodName(2), localized("lumber_name_1"));
  EXPECT_EQ(GetWoodName(0), "");
  std::string task = "Fell {quest_value}{quest_object_idx} of kind {quest_object_idx_origin}";
  // The object's placeholder leaves nothing in this text, while the one with the origin gives the
  // bare number. 10000 is still written out, but 10500 is shortened.
  EXPECT_EQ(GetChangePromiseString(task, 3, 10000), "Fell 10000 of kind 3");
  EXPECT_EQ(GetChangePromiseString(task, 3, 10500), "Fell 10.5a of kind 3");
  EXPECT_EQ(GetRewardString(Config::RewardType::Currency, Config::CurrencyID::Nail),
            localized("str_pass_reward_nail_pack"));
  EXPECT_EQ(GetRewardString(Config::RewardType::Currency, 99), "");
  auto& skins = Tables::GetTable<VillageCloth>().DataList();
  // Takes the first skin with this stat from the real table, so the test relies only on the
  // decimal place and not on a certain amount.
  auto income = std::find_if(skins.begin(), skins.end(), [](auto& skin) { return skin.stat_type == 2; });
  ASSERT_NE(income, skins.end());
  EXPECT_NE(GetBuffText(*income).find(".0%"), std::string::npos) << GetBuffText(*income);
}

}  // namespace
