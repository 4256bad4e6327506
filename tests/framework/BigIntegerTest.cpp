/*
 * Checks how big whole numbers are read from bytes and text, and how they are divided.
 */
#include "framework/BigInteger.hpp"

#include <vector>

#include <gtest/gtest.h>

TEST(BigInteger, ReadsTwosComplementBytes) {
  struct Case {
    std::vector<uint8_t> bytes;
    const char* text;
  };
  // The lowest byte comes first and the top bit of the last byte is the sign. So 80 alone is -128,
  // while 80 00 is 128, and no bytes at all are zero.
  for (auto& [bytes, text] :
       std::vector<Case>{{{}, "0"},
                         {{0x7f}, "127"},
                         {{0x80}, "-128"},
                         {{0x80, 0x00}, "128"},
                         {{0x00, 0x00, 0x00, 0x00, 0x00, 0x00, 0x00, 0x00, 0x01}, "18446744073709551616"},
                         {{0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff}, "-1"}})
    EXPECT_EQ(BigInteger::fromBytes(bytes).text(), text);
}

TEST(BigInteger, ParsesOnlyWholeNumbers) {
  for (const char* bad : {"", "-", "+", "1.5", "12a", " 1", "--1", "+-1", "0x10"})
    EXPECT_FALSE(BigInteger::parse(bad)) << bad;
  EXPECT_EQ(BigInteger::parse("-0012345678901234567890")->text(), "-12345678901234567890");
  EXPECT_EQ(BigInteger::parse("+7")->text(), "7");
}

TEST(BigInteger, DividesTowardZero) {
  // Rounding down would give -4 here. Quotient and remainder fit together: -3 * 2 - 1 = -7.
  EXPECT_EQ(BigInteger(-7) / 2, BigInteger(-3));
  EXPECT_EQ(BigInteger(-7) % 2, BigInteger(-1));
  EXPECT_EQ(BigInteger::truncated(-2.9), BigInteger(-2));
}
