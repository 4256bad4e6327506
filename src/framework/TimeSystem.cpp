#include "framework/TimeSystem.hpp"

#include "engine/App.hpp"
#include "engine/platform/HttpClient.hpp"
#include "framework/Define.hpp"
#include "framework/HttpDate.hpp"
#include "framework/StoredTime.hpp"

#include <chrono>
#include <ctime>
#include <optional>

static constexpr const char* timeServer = "http://example.org/";  // any that tells the date in its answers
static constexpr double patience = 1.2;  // the game waits for the answer; it should start within three seconds

static double steadySeconds() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

namespace {
struct Reference {
  std::function<double()> seconds = steadySeconds;
  GameTime time = GameTime::fromUnix(std::time(nullptr));
  double taken = steadySeconds();
  bool stopped = false, known = false;
  double editorTime = 0;
};
}  // namespace
static Reference& reference() {
  static Reference reference;
  return reference;
}

GameTime TimeSystem::GetCurTime() {
  auto& r = reference();
  return r.time.plusSeconds((r.stopped ? 0 : r.seconds() - r.taken) + r.editorTime);
}

void TimeSystem::setCurTime(GameTime now) {
  auto& r = reference();
  r.time = now;
  r.taken = r.seconds();
  r.stopped = false;
  r.known = true;
}
void TimeSystem::AddTime(double seconds) { reference().editorTime += seconds; }
double TimeSystem::addedTime() { return reference().editorTime; }
void TimeSystem::stopAt(GameTime now) {
  reference().seconds = steadySeconds;  // what made the clock go may be over
  setCurTime(now);
  reference().stopped = true;
  reference().editorTime = 0;
}
void TimeSystem::runBy(std::function<double()> seconds) {
  auto& r = reference();
  r.time = r.time.plusSeconds(r.stopped ? 0 : r.seconds() - r.taken);
  r.seconds = std::move(seconds);
  r.taken = r.seconds();
}

// --- the reference time ---

void TimeSystem::GetWebTime() {
  if (reference().known) return;  // the clock of a run is set once
  engine::App::current().http().get(
      timeServer,
      [](const engine::HttpAnswer& answer) {
        auto date = answer.headers.find("date");
        auto now = answer.ok() && !answer.redirected && date != answer.headers.end() ? readHttpDate(date->second)
                                                                                     : std::nullopt;
        if (now) setCurTime(*now);
        reference().known = true;
      },
      patience);
}
bool TimeSystem::IsWebTimeKnown() { return reference().known; }

GameTime TimeSystem::GetConvertUSTimeFromString(const std::string& strTime) {
  return GameTime::parse(strTime).value_or(GameTime{});
}

GameTime ProjectUtility::resetTimeOn(GameTime date) {
  auto day = date.calendar();
  return GameTime::of(day.year, day.month, day.day, DefineExtention::whole("daily_reward_reset_time"));
}

GameTime ProjectUtility::GetNextResetTime(GameTime date) {
  GameTime reset = resetTimeOn(date);
  return date < reset ? reset : reset.plusSeconds(StoredTime::oneDay);
}

int ProjectUtility::RemainCalculatetime(GameTime starttime, int limittime) {
  return limittime - TimeSystem::GetCurTime().wholeSecondsSince(starttime);
}
