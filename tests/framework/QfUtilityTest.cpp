/*
 * Holds static helpers to fixed results: shortened money texts, random draws, colour parsing,
 * angles and the crossing of lines. The tests share no state and can run in any order.
 */
#include "framework/QfUtility.hpp"

#include <algorithm>

#include <gtest/gtest.h>

// Surplus decimals are cut, not rounded: 999999 becomes 999.9a or 999.99a and never 1000a. Zeros
// at the end vanish, so 1050 is 1a with one decimal but 1.05a with two.
TEST(QfUtility, ShortensMoney) {
  struct Case {
    std::string digits, oneDecimal, twoDecimals;
  };
  // A one with this many zeros. The suffix moves on with every three of them: z comes at 78 = 26 *
  // 3, aa at 81, zz at 2106 = 702 * 3 after 676 pairs, then Aa, and after another 676 pairs AA at
  // 4137.
  auto power = [](int zeros) { return "1" + std::string(size_t(zeros), '0'); };
  for (auto& [digits, oneDecimal, twoDecimals] : std::vector<Case>{{"0", "0", "0"},
                                                                   {"999", "999", "999"},
                                                                   {"1000", "1a", "1a"},
                                                                   {"1005", "1a", "1a"},
                                                                   {"1050", "1a", "1.05a"},
                                                                   {"1200", "1.2a", "1.2a"},
                                                                   {"1234", "1.2a", "1.23a"},
                                                                   {"12345", "12.3a", "12.34a"},
                                                                   {"999999", "999.9a", "999.99a"},
                                                                   {"123456789", "123.4b", "123.45b"},
                                                                   {"-1234", "-1.2a", "-1.23a"},
                                                                   {"1000000", "1b", "1b"},
                                                                   {power(78), "1z", "1z"},
                                                                   {"999" + std::string(78, '0'), "999z", "999z"},
                                                                   {power(81), "1aa", "1aa"},
                                                                   {power(84), "1ab", "1ab"},
                                                                   {power(2106), "1zz", "1zz"},
                                                                   {power(2109), "1Aa", "1Aa"},
                                                                   {power(4137), "1AA", "1AA"}}) {
    EXPECT_EQ(QfUtility::CalculateMoneyToShortString(*BigInteger::parse(digits)), oneDecimal);
    EXPECT_EQ(QfUtility::CalculateMoneyToString(*BigInteger::parse(digits)), twoDecimals);
  }
}

TEST(QfUtility, DrawsWithoutRepeats) {
  // Five numbers are asked for, but 1 to 3 with both ends holds only three, so the draw ends
  // there. Sorting makes the random order comparable.
  auto drawn = QfUtility::GetRandListExceptDuplication(1, 3, 5);
  std::sort(drawn.begin(), drawn.end());
  EXPECT_EQ(drawn, (std::vector{1, 2, 3}));
  // A range that starts beyond its end gives an empty list.
  EXPECT_TRUE(QfUtility::GetRandListExceptDuplication(5, 4, 3).empty());
}

TEST(QfUtility, ReadsColours) {
  EXPECT_EQ(QfUtility::ConvertColorHexToRGB("#FFE98F"), (engine::Colour{0xff, 0xe9, 0x8f, 0xff}));
  // With false the text carries no leading #. Eight digits bring their own alpha as the last pair,
  // while six get ff.
  EXPECT_EQ(QfUtility::ConvertColorHexToRGB("10203040", false), (engine::Colour{0x10, 0x20, 0x30, 0x40}));
  // A missing #, a wrong number of digits or a character that is no hex digit gives the default
  // colour.
  for (auto* bad : {"", "#", "FFE98F", "#FFE98", "#FFE98G", "##FFE98"})
    EXPECT_EQ(QfUtility::ConvertColorHexToRGB(bad), engine::Colour()) << bad;
}

TEST(QfUtility, TurnsCounterClockwiseFromUp) {
  EXPECT_FLOAT_EQ(QfUtility::GetAngle({2, 3}, {2, 9}), 0);
  // The second point lies to the left of the first, a quarter turn from up. To the right is 270,
  // not -90.
  EXPECT_FLOAT_EQ(QfUtility::GetAngle({2, 3}, {1, 3}), 90);
  EXPECT_FLOAT_EQ(QfUtility::GetAngle({2, 3}, {2, 1}), 180);
  EXPECT_FLOAT_EQ(QfUtility::GetAngle({2, 3}, {7, 3}), 270);
}

TEST(QfUtility, FindsWhereLinesMeet) {
  EXPECT_EQ(QfUtility::CrossCheck2DVector({0, 0}, {1, 1}, {0, 1}, {1, 0}), (engine::Vec2{0.5f, 0.5f}));
  // Both lines run in direction (1, 1) and never meet, which the point (10000, 10000) reports.
  EXPECT_EQ(QfUtility::CrossCheck2DVector({0, 0}, {1, 1}, {1, 0}, {2, 1}), (engine::Vec2{10000, 10000}));
}
