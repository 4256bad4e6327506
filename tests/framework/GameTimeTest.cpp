/*
 * Checks how dates from tables and from HTTP headers are read, which of them are refused, and from
 * which moment ticks are counted.
 */
#include "framework/GameTime.hpp"
#include "framework/HttpDate.hpp"

#include <gtest/gtest.h>

TEST(GameTimeTest, ReadsTheDatesOfTheTables) {
  const std::pair<const char*, const char*> cases[] = {
      {"3/5/2024", "2024-03-05 00:00:00"},
      {"12/31/2024 23:59", "2024-12-31 23:59:00"},
      {"3/5/2024 12:30:01 AM", "2024-03-05 00:30:01"},
      {"3/5/2024 1:30 PM", "2024-03-05 13:30:00"},
      {"2024-02-29", "2024-02-29 00:00:00"},
  };
  for (auto& [text, time] : cases) {
    ASSERT_TRUE(GameTime::parse(text)) << text;
    EXPECT_EQ(GameTime::parse(text)->text(), time);
  }
  // The month comes first, so 31/12 has no valid month; 2023 has no 29 February, and 13 can't be
  // an hour with PM.
  for (auto text : {"", "31/12/2024", "2023-02-29", "3/5/2024 24:00", "3/5/2024 13:00 PM", "3/5/2024 x"})
    EXPECT_FALSE(GameTime::parse(text)) << text;
}

TEST(GameTimeTest, BelievesOnlyDatesThatAServerCanHave) {
  EXPECT_TRUE(readHttpDate("Tue, 05 Jan 2027 10:00:00 GMT"));
  for (auto text : {"Thu, 01 Jan 1970 00:00:00 GMT", "Fri, 31 Dec 9999 23:59:59 GMT", "Tue, 05 Jan 2027 10:00:00", ""})
    EXPECT_FALSE(readHttpDate(text)) << text;
}

// Saves of every device must mean the same ticks.
TEST(GameTimeTest, CountsFromTheYearOne) {
  EXPECT_EQ(GameTime::of(1, 1, 1).ticks, 0);
  // A day has 864'000'000'000 ticks of 100 nanoseconds, and 719'162 days lie between the two
  // dates.
  EXPECT_EQ(GameTime::of(1970, 1, 1).ticks, 621'355'968'000'000'000);
}
