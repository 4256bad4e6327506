/*
 * Converts between calendar dates, Unix time, written dates and the ticks of GameTime. Everything
 * that makes a time goes through of(), which counts days from FirstDay and adds the time of day;
 * calendar() takes that apart again and text() prints it. No time zone is stored, so fromUnix()
 * turns to local time before it counts.
 */
#include "framework/GameTime.hpp"

#include "engine/Values.hpp"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <regex>

#include <fmt/core.h>

namespace {

using Days = std::chrono::sys_days;
const Days FirstDay = std::chrono::year(1) / 1 / 1;
constexpr int64_t SecondsPerDay = 24 * 60 * 60;

}  // namespace

// Doesn't check its numbers; parse() does that before it calls. One second after the first
// midnight is 10,000,000 ticks, and that midnight itself is 0, the value for never.
GameTime GameTime::of(int year, int month, int day, int hour, int minute, int second) {
  Days date = std::chrono::year(year) / month / day;
  return {((date - FirstDay).count() * SecondsPerDay + hour * 3600 + minute * 60 + second) * PerSecond};
}

int GameTime::wholeSecondsSince(GameTime earlier) const {
  static constexpr double longest = 1e9;
  // The limit must come before the cast, since a double beyond the range of int has no defined
  // result there.
  return int(std::clamp(secondsSince(earlier), -longest, longest));
}

GameTime GameTime::fromUnix(int64_t seconds) {
  std::time_t time = seconds;
  std::tm local = {};
  localtime_r(&time, &local);
  // std::tm counts years from 1900 and months from 0.
  return of(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec);
}

// The whole text must fit the form. Groups 1 to 3 hold a date that begins with the year, 4 to 6
// one as month/day/year, 7 to 9 the time and 10 the A or P of AM and PM.
std::optional<GameTime> GameTime::parse(std::string_view text) {
  static const std::regex form(
      R"((?:(\d{4})-(\d\d?)-(\d\d?)|(\d\d?)/(\d\d?)/(\d{4}))(?: (\d\d?):(\d\d)(?::(\d\d))?(?: ([AP])M)?)?)",
      std::regex::icase);
  std::match_results<std::string_view::const_iterator> found;
  if (!std::regex_match(text.begin(), text.end(), found, form)) return std::nullopt;
  auto number = [&](int group) {
    int value = 0;  // of what is left out
    engine::read(found[group].str(), value);
    return value;
  };

  bool yearFirst = found[1].matched;
  auto date = std::chrono::year(number(yearFirst ? 1 : 6)) / number(yearFirst ? 2 : 4) / number(yearFirst ? 3 : 5);
  int hour = number(7);
  if (found[10].matched) {
    if (hour < 1 || hour > 12) return std::nullopt;
    bool afternoon = *found[10].first == 'P' || *found[10].first == 'p';
    // The remainder turns 12 into 0 first, so 12 AM is 0, 12 PM is 12 and 6 PM is 18.
    hour = hour % 12 + (afternoon ? 12 : 0);
  }
  // ok() refuses days such as February 30, and year 0 would lie before the first tick.
  if (!date.ok() || int(date.year()) < 1 || hour > 23 || number(8) > 59 || number(9) > 59) return std::nullopt;
  return of(int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), hour, number(8), number(9));
}

// Parts of a second are dropped. It expects ticks from 0 up, because the divisions round toward
// zero.
GameTime::Calendar GameTime::calendar() const {
  int64_t seconds = ticks / PerSecond;
  Days day = FirstDay + std::chrono::days(seconds / SecondsPerDay);
  std::chrono::year_month_day date = day;
  int rest = int(seconds % SecondsPerDay);
  return {int(date.year()),
          int(unsigned(date.month())),
          int(unsigned(date.day())),
          rest / 3600,
          rest / 60 % 60,
          rest % 60,
          int(std::chrono::weekday(day).c_encoding())};
}

std::string GameTime::text() const {
  auto c = calendar();
  return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", c.year, c.month, c.day, c.hour, c.minute, c.second);
}
