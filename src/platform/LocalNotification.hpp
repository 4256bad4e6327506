// Messages that the desktop shows while the window is put away, each at its time. They are kept in memory only: once
// the game has been closed nothing rings.
#pragma once
#include "framework/GameTime.hpp"

#include <string>
#include <vector>

class LocalNotification {
public:
  struct Planned {
    int kind = 0;
    double seconds = 0;  // from its planning on
    std::string title, text;
    GameTime due;
    bool isWaiting = true, hasRung = false;
  };

  void CallNotification(int pushID, double remainTime, std::string title, std::string context);
  void AllClearNotification();  // none of them rings any more
  void ring();                  // those whose time has come
  void forget() { planned_.clear(); }
  const std::vector<Planned>& planned() const { return planned_; }  // since the last forget()

private:
  std::vector<Planned> planned_;
};
