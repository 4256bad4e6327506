// The game's log: three levels, one place. Error means only "the player's state may have been spoilt": one such line
// stops the backups of this run. Failed loads, unreadable saves and failed writes are warnings.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include <fmt/core.h>

namespace engine::log {

enum class Level { Info, Warning, Error };

struct Line {
  Level level;
  std::string text;
};

void write(Level level, std::string text);
void toTerminal(const std::string& text);  // a line; where it can't be written, the game goes on without

template <class... Args>
void info(fmt::format_string<Args...> format, Args&&... args) {
  write(Level::Info, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void warning(fmt::format_string<Args...> format, Args&&... args) {
  write(Level::Warning, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void error(fmt::format_string<Args...> format, Args&&... args) {
  write(Level::Error, fmt::format(format, std::forward<Args>(args)...));
}

int errorCount();                      // Error lines of this run
const std::vector<Line>& recent();     // the last lines, oldest first: for tests and the debug panel
void toFile(const std::string& path);  // also append to this file; without it warnings and errors go to stderr only
void reset();                          // forgets lines and counts: for tests

}  // namespace engine::log
