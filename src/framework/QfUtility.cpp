/*
 * Holds small helpers for short money texts, random draws, ids, colours and plane geometry. They
 * keep no state of their own; only the draws and the ids depend on something outside, the random
 * source and the game's clock.
 */
#include "framework/QfUtility.hpp"

#include "engine/Values.hpp"
#include "framework/Random.hpp"
#include "framework/TimeSystem.hpp"

#include <algorithm>
#include <numbers>
#include <numeric>

// Of a thousand to this power.
static std::string unitOf(int power) {
  constexpr int letters = 26, pairs = letters * letters;
  if (power <= letters) return {char('a' + power - 1)};
  int pair = power - letters - 1, upperCase = pair / pairs;
  char first = char((upperCase >= 1 ? 'A' : 'a') + pair % pairs / letters);
  char second = char((upperCase >= 2 ? 'A' : 'a') + pair % letters);
  return {first, second};
}

static std::string shortText(const BigInteger& money, size_t decimals) {
  if (money.sign() < 0) return "-" + shortText(-money, decimals);
  std::string digits = money.text();
  // Counts the full groups of three behind the first one to three digits. 1234567 has power 2 and
  // one whole digit, so two decimals give "1.23b".
  size_t power = (digits.size() - 1) / 3;
  if (power == 0) return digits;
  size_t whole = digits.size() - 3 * power;
  // Digits are cut, not rounded: 999999 gives "999.99a" and never reaches the next unit.
  std::string fraction = digits.substr(whole, decimals);
  while (fraction.ends_with('0')) fraction.pop_back();
  return digits.substr(0, whole) + (fraction.empty() ? "" : "." + fraction) + unitOf(int(power));
}

std::string QfUtility::CalculateMoneyToShortString(const BigInteger& _Long) { return shortText(_Long, 1); }
std::string QfUtility::CalculateMoneyToString(const BigInteger& _Long) { return shortText(_Long, 2); }

std::vector<int> QfUtility::GetRandListExceptDuplication(int min, int max, int count) {
  // Both ends belong to the range, and a max below min gives an empty list.
  std::vector<int> list(size_t(std::max(0, max - min + 1)));
  std::iota(list.begin(), list.end(), min);
  return GetRandListExceptDuplication(std::move(list), count);
}

std::vector<int> QfUtility::GetRandListExceptDuplication(std::vector<int> list, int count) {
  std::vector<int> drawn;
  // Each drawn entry leaves the list, so no place is drawn twice; equal entries in the list can
  // still both come. A count beyond the list gives the whole list in random order.
  while (int(drawn.size()) < count && !list.empty()) {
    auto at = list.begin() + Random::between(0, int(list.size()));
    drawn.push_back(*at);
    list.erase(at);
  }
  return drawn;
}

int64_t QfUtility::GetUUID() {
  // Only the time of day goes in, so the numbers stay below 8,640,000,000,000 and can come again
  // on another day.
  int64_t timeOfDay = TimeSystem::GetCurTime().ticks % (24 * 3600 * GameTime::PerSecond);
  return timeOfDay * 10 + Random::between(0, 10);
}

engine::Colour QfUtility::ConvertColorHexToRGB(const std::string& code, bool symbol) {
  engine::Colour colour;
  // symbol says that the code already brings its "#".
  engine::read(symbol ? code : "#" + code, colour);
  return colour;
}

// Degrees from 0 up to 360, counted from the direction of +y toward -x: a way to (-1, 0) is 90 and
// one to (1, 0) is 270.
float QfUtility::GetAngle(engine::Vec2 from, engine::Vec2 to) {
  engine::Vec2 way = to - from;
  float degrees = std::atan2(-way.x, way.y) * 180 / std::numbers::pi_v<float>;
  return degrees < 0 ? degrees + 360 : degrees;
}

// Crosses the endless lines through a and b and through c and d, so the point may lie outside both
// stretches. (0,0)-(2,2) and (0,2)-(2,0) have turn -8 and q -4, which gives (1,1).
engine::Vec2 QfUtility::CrossCheck2DVector(engine::Vec2 a, engine::Vec2 b, engine::Vec2 c, engine::Vec2 d) {
  engine::Vec2 ab = a - b, cd = c - d;
  float turn = ab.x * cd.y - ab.y * cd.x;
  // Parallel lines have no single crossing; callers get this far point instead and must expect it.
  if (turn == 0) return {10000, 10000};
  float p = a.x * b.y - a.y * b.x, q = c.x * d.y - c.y * d.x;
  return (cd * p - ab * q) / turn;
}
