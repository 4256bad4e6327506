// Tries something with the running game: a copy of it plays on, says what has come of it, and is gone. The game itself
// stays as it was.
#pragma once
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "save/SaveStore.hpp"

#include <cstdio>
#include <functional>
#include <stdexcept>
#include <string>

#include <nlohmann/json.hpp>
#include <sys/wait.h>
#include <unistd.h>

class GameCopy {
public:
  explicit GameCopy(const std::function<nlohmann::json()>& play) {
    int pipe[2];
    if (::pipe(pipe) != 0) throw std::runtime_error("there is no pipe");
    std::fflush(stdout);
    process_ = fork();
    if (process_ < 0) throw std::runtime_error("there is no room for a copy of the game");
    if (process_ == 0) {
      GameRoot::UserData().useStore(nullptr);  // the files belong to the game
      _exit(tell(play, pipe[1]) ? 0 : 1);
    }
    ::close(pipe[1]);
    answer_ = pipe[0];
  }

  // Waits for it. To be called once.
  nlohmann::json result() {
    std::string text;
    char part[1 << 16];
    for (ssize_t size; (size = ::read(answer_, part, sizeof part)) > 0;) text.append(part, size_t(size));
    ::close(answer_);
    int status = 0;
    ::waitpid(process_, &status, 0);
    if (status != 0) throw std::runtime_error("a copy of the game has failed");
    return nlohmann::json::parse(text);
  }

private:
  static bool tell(const std::function<nlohmann::json()>& play, int to) {
    try {
      std::string text = play().dump();
      for (size_t at = 0; at < text.size();) {
        ssize_t size = ::write(to, text.data() + at, text.size() - at);
        if (size <= 0) return false;
        at += size_t(size);
      }
      return true;
    } catch (const std::exception& error) {
      std::fprintf(stderr, "%s\n", error.what());
      return false;
    }
  }

  pid_t process_;
  int answer_;
};
