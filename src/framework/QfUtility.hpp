// Small things that the whole game needs: amounts as short texts, draws without repeats, colours from text, angles.
#pragma once
#include "engine/Geometry.hpp"
#include "framework/BigInteger.hpp"

#include <cstdint>
#include <string>
#include <vector>

struct QfUtility {
  // A unit letter stands for each power of a thousand: a, b .. z, aa, ab .. zz, Aa .. Zz, AA .. ZZ. Digits are cut, not
  // rounded.
  static std::string CalculateMoneyToShortString(const BigInteger& _Long);  // 1234567 is "1.2b"
  static std::string CalculateMoneyToString(const BigInteger& _Long);       // 1234567 is "1.23b"

  // Draws without putting back; fewer than asked for when nothing is left.
  static std::vector<int> GetRandListExceptDuplication(int min, int max, int count);  // from min to max, both included
  static std::vector<int> GetRandListExceptDuplication(std::vector<int> list, int count);

  static int64_t GetUUID();  // a new player's number: the time of day with a random last digit

  // "#FFE98F" or "#FFE98F80"; without the symbol when that is false. White when the text is none of these.
  static engine::Colour ConvertColorHexToRGB(const std::string& code, bool symbol = true);

  // How far to turn counter-clockwise from straight up to look at the other point: 0 to below 360.
  static float GetAngle(engine::Vec2 from, engine::Vec2 to);
  // Where the line through a and b meets the line through c and d; (10000, 10000) when they never do.
  static engine::Vec2 CrossCheck2DVector(engine::Vec2 a, engine::Vec2 b, engine::Vec2 c, engine::Vec2 d);
};
