/*
 * Starts notify-send directly, without a shell, so quotes and dollar signs in the title or text
 * stay plain characters.
 */
#include "engine/platform/Notification.hpp"

#include <array>
#include <thread>

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace engine {

void showNotification(const std::string& title, const std::string& text) {
  // After "--" a title that begins with a dash is not taken for an option.
  std::array words{std::string("notify-send"), std::string("--app-name=Sawmill"), std::string("--"), title, text};
  // One more than the words: the list has to end with a null.
  std::array<char*, words.size() + 1> arguments{};
  for (size_t i = 0; i < words.size(); ++i) arguments[i] = words[i].data();
  pid_t program = 0;
  if (posix_spawnp(&program, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0) return;
  std::thread([program] { waitpid(program, nullptr, 0); }).detach();  // else the ended program would stay as a zombie
}

}  // namespace engine
