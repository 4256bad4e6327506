// The running program: window or none, world, screen and the steps from one frame to the next. The game itself begins
// with `start`, which puts its first objects into the world; a restart calls it again.
#pragma once
#include "engine/Geometry.hpp"

#include <functional>
#include <memory>
#include <string>

class TemporaryFolder;

namespace engine {

class Clock;
class Display;
class HttpClient;
class Pace;
class Preferences;
class Screen;
class World;
struct DisplayEvent;

struct AppOptions {
  bool headless = false;
  Vec2 size{1080, 1920};
  std::string data;           // folder of the save, preferences and log; empty: the player's own
  unsigned seed = 0;          // 0: luck differs each time
  std::string clock;          // "2026-01-01 12:00:00": the game begins then
  bool developer = false;     // with the panel that changes everything
  float memory = 0;           // gigabytes; 0: what the machine has
  std::string renderer = {};  // "card" or "processor" draws; empty: whichever is faster
  // Without a window it leaves the player's own folder alone: what it plays is thrown away.
  bool forgetsUnseen = false;
};

class App {
public:
  static constexpr float step = 1 / 60.f;  // of headless play

  App(AppOptions options, std::function<void()> start);
  ~App();
  static App& current();

  // One frame, as long as the last one took; headless always one step. While the window is put away the game stands
  // still. False when the player has closed the window.
  bool frame();
  void run();  // until the window is closed

  void restart(double later = 0);             // from the files, as after quitting; never from within a frame
  void restartSoon() { restarting_ = true; }  // the same, when this frame is over
  void away(double seconds);                  // into the background, and back that much later
  void quit() { closing_ = true; }
  void fail(std::string why);  // the game cannot go on: says so in one line and ends with exit code 2
  bool hasFailed() const { return failed_; }
  bool savePicture(const std::string& file);  // the whole screen, drawn as in the window

  // The game's clock in seconds since the program began. It runs while the game is away, and through restarts.
  double clock() const { return clock_; }
  const AppOptions& options() const { return options_; }
  Preferences& preferences() { return *preferences_; }
  HttpClient& http() { return *http_; }

  // What the game wants to know. Set by it at each start.
  std::function<void(bool paused)> onPause;
  std::function<void()> whileAway;   // about once a second while it is paused, and right before it goes on
  std::function<bool()> isPlayable;  // the first stage stands: scripts begin here

private:
  void openFolder();
  void begin();
  void rest();
  void handle(const DisplayEvent& event);
  void end();

  std::unique_ptr<TemporaryFolder> forgotten_;  // holds `data` when that is thrown away
  AppOptions options_;
  std::function<void()> start_;
  std::unique_ptr<Preferences> preferences_;
  std::unique_ptr<HttpClient> http_;
  std::unique_ptr<Display> display_;
  std::unique_ptr<Clock> ticks_;
  std::unique_ptr<Pace> pace_;
  std::unique_ptr<World> world_;
  std::unique_ptr<Screen> screen_;
  double clock_ = 0, lastTouch_ = 0;
  bool closing_ = false, restarting_ = false, failed_ = false, paused_ = false;
};

}  // namespace engine
