/*
 * Reads the date of an HTTP answer, given in UTC, as local game time, or gives nothing when form
 * or range don't fit.
 */
#include "framework/HttpDate.hpp"

#include <ctime>

std::optional<GameTime> readHttpDate(const std::string& text) {
  static const GameTime made = GameTime::of(2026, 1, 1), tooLate = GameTime::of(2046, 1, 1);
  std::tm utc{};
  const char* end = strptime(text.c_str(), "%a, %d %b %Y %H:%M:%S GMT", &utc);
  // strptime also takes shorter numbers and other spacing; the fixed length of 29 shuts those out.
  if (!end || *end || text.size() != 29) return std::nullopt;
  GameTime date = GameTime::fromUnix(timegm(&utc));
  if (date < made || date >= tooLate) return std::nullopt;
  return date;
}
