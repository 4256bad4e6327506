#include "framework/TimeSystem.hpp"

#include <chrono>
#include <ctime>

namespace {

using Steady = std::chrono::steady_clock;

struct Reference {
  GameTime time = GameTime::fromUnix(std::time(nullptr));
  Steady::time_point taken = Steady::now();
  bool stopped = false;
  int editorTime = 0;
};

Reference& reference() {
  static Reference reference;
  return reference;
}

}  // namespace

GameTime TimeSystem::GetCurTime() {
  auto& r = reference();
  double passed = r.stopped ? 0 : std::chrono::duration<double>(Steady::now() - r.taken).count();
  return r.time.plusSeconds(passed + r.editorTime);
}

void TimeSystem::setCurTime(GameTime now) { reference() = {now, Steady::now(), false, reference().editorTime}; }
void TimeSystem::setEditorTime(int seconds) { reference().editorTime = seconds; }
void TimeSystem::stopAt(GameTime now) { reference() = {now, {}, true, 0}; }

GameTime TimeSystem::GetConvertUSTimeFromString(const std::string& strTime) {
  return GameTime::parse(strTime).value_or(GameTime{});
}
