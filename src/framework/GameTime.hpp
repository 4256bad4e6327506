// A point in time on the game's clock, which shows local time. It counts units of 100 nanoseconds since the first day
// of year 1, as the save does; 0 means never.
#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

struct GameTime {
  static constexpr int64_t PerSecond = 10'000'000;

  int64_t ticks = 0;

  static GameTime of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
  static GameTime fromUnix(int64_t seconds);
  // "3/5/2024", "3/5/2024 18:30", "3/5/2024 6:30:00 PM" or the same with the date as "2024-03-05".
  static std::optional<GameTime> parse(std::string_view text);

  explicit operator bool() const { return ticks != 0; }
  auto operator<=>(const GameTime&) const = default;

  GameTime plusSeconds(double seconds) const { return {ticks + int64_t(seconds * PerSecond)}; }
  GameTime plusMinutes(int minutes) const { return {ticks + minutes * 60 * PerSecond}; }
  double secondsSince(GameTime earlier) const { return double(ticks - earlier.ticks) / PerSecond; }
  int wholeSecondsSince(GameTime earlier) const;  // thirty years at most: stored times may lie anywhere

  struct Calendar {
    int year, month, day, hour, minute, second;
    int weekday;  // 0 is Sunday
  };
  Calendar calendar() const;
  std::string text() const;  // "2024-03-05 18:30:00"
};
