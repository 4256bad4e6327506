/*
 * Keeps recent lines in memory and passes them on: to stderr from Warning upwards, and to the log
 * file once one is open.
 */
#include "engine/Log.hpp"

#include <cstdio>

namespace engine::log {

static constexpr size_t kept = 500;

struct State {
  std::vector<Line> lines;
  int errors = 0;
  std::FILE* file = nullptr;
};
static State& state() {
  static State& only = *new State;  // never freed: the last lines are written while static objects end
  return only;
}

void toTerminal(const std::string& text) { std::fputs((text + "\n").c_str(), stderr); }

void write(Level level, std::string text) {
  static constexpr const char* names[] = {"info", "warning", "error"};
  State& log = state();
  if (level == Level::Error) ++log.errors;
  std::string line = fmt::format("{}: {}", names[int(level)], text);
  if (level >= Level::Warning) toTerminal(line);
  if (log.file) {
    std::fputs((line + "\n").c_str(), log.file);
    // Flushed line by line, so that a crash doesn't lose the last ones.
    std::fflush(log.file);
  }
  // Trims in bulk: at 1000 lines the oldest 500 go, and the new one makes 501. Erasing one line
  // each time would shift the whole list at every write.
  if (log.lines.size() >= 2 * kept) log.lines.erase(log.lines.begin(), log.lines.end() - kept);
  log.lines.push_back({level, std::move(text)});
}

int errorCount() { return state().errors; }
const std::vector<Line>& recent() { return state().lines; }

void toFile(const std::string& path) {
  State& log = state();
  if (log.file) std::fclose(log.file);
  log.file = std::fopen(path.c_str(), "a");
  if (!log.file) info("No log file: {} cannot be written", path);
}

// Leaves the log file open.
void reset() {
  state().lines.clear();
  state().errors = 0;
}

}  // namespace engine::log
