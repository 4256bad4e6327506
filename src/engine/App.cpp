/*
 * Builds the platform parts once and the world and screen anew for each start of the game. A frame
 * first handles the window's events, then carries out a pending restart, moves the clock, delivers
 * network answers and lets the world step and draw. The clock counts all time that passes, while
 * the world gets a limited share of it. Leaving the game, whether by pause, sleep, restart or
 * closing, is reported through the same hook.
 */
#include "engine/App.hpp"

#include "engine/audio/Audio.hpp"
#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/platform/Clock.hpp"
#include "engine/platform/Display.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/HttpClient.hpp"
#include "engine/platform/Pace.hpp"
#include "engine/platform/Preferences.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/TemporaryFolder.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <thread>

namespace engine {

static App* currentApp = nullptr;

App& App::current() {
  if (currentApp) return *currentApp;
  std::fputs("The program has not begun.\n", stderr);
  std::abort();
}

App::App(AppOptions options, std::function<void()> start) : options_(std::move(options)), start_(std::move(start)) {
  currentApp = this;
  display_ =
      std::make_unique<Display>(Display::Options{"Sawmill", options_.size, options_.headless, options_.renderer});
  // Read back because the display may have no window even if one was asked for; the folder, clock
  // and sound below depend on it.
  options_.headless = display_->isHeadless();
  openFolder();
  http_ = std::make_unique<HttpClient>(options_.headless);
  ticks_ = std::make_unique<Clock>(options_.headless ? step : 0);
  pace_ = std::make_unique<Pace>();
  Sprites::current().setScreenWidth(Screen::frameIn(display_->size()).size.x);
  Sprites::current().drawsSoon = !options_.headless;
  if (!options_.headless) Audio::current().open();
  begin();
}
void App::openFolder() {
  if (options_.data.empty() && options_.headless && options_.forgetsUnseen) {
    // Declared first among the members, so it is destroyed last, after the preferences kept inside
    // it.
    forgotten_ = std::make_unique<TemporaryFolder>();
    options_.data = *forgotten_ / "data";
  }
  if (options_.data.empty()) options_.data = playerFolder();
  makeFolder(options_.data);
  log::toFile(options_.data + "/log.txt");
  preferences_ = std::make_unique<Preferences>(options_.data + "/preferences.txt");
}
App::~App() {
  end();
  // Only after the end, since components that are being destroyed may still ask for the current
  // app.
  currentApp = nullptr;
}

void App::begin() {
  world_ = std::make_unique<World>();
  screen_ = std::make_unique<Screen>(*world_, display_->size());
  start_();
}
void App::end() {
  if (onPause) onPause(true);  // closing the window counts as leaving the game
  // The hooks go before the world does, so none can reach into objects that are gone; the next
  // start sets them again.
  onPause = nullptr;
  whileAway = nullptr;
  isPlayable = nullptr;
  world_.reset();  // its components may still ask the screen
  screen_.reset();
}

void App::fail(std::string why) {
  log::info("The game ends: {}", why);
  log::toTerminal(why);
  closing_ = failed_ = true;
}

void App::restart(double later) {
  end();
  // Between the two games, so the new one already begins at the later time.
  clock_ += later;
  begin();
}

void App::run() {
  while (frame()) {
  }
}

static constexpr double longestFrame = 0.25;  // a machine that falters slows the game down
static constexpr double asleep = 10;          // nothing takes that long but a sleep of the machine

bool App::frame() {
  for (auto& event : display_->poll()) handle(event);
  if (closing_) return false;
  if (paused_) {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    double before = std::exchange(clock_, clock_ + ticks_->tick());
    // True when a whole second has been crossed, as from 12.98 to 13.03, and not at every short
    // nap.
    if (whileAway && std::floor(before) != std::floor(clock_)) whileAway();
    return true;
  }
  // Done before the world steps, because a restart destroys the world. A request made while paused
  // waits until the game goes on.
  if (std::exchange(restarting_, false)) restart();
  double seconds = ticks_->tick();
  if (seconds > asleep) {
    away(seconds);
    // The clock has already been moved by the whole sleep; adding it again below would count it
    // twice.
    seconds = step;
  }
  clock_ += seconds;
  // Only the world's share is cut: after a stall of 3 seconds the clock is 3 seconds on, the world
  // 0.25.
  seconds = std::min(seconds, longestFrame);
  http_->deliver();
  if (!options_.headless) Audio::current().step(clock_);
  Painter* painter = options_.headless ? nullptr : display_->painter();
  screen_->painter = painter;
  world_->frame(float(seconds));
  if (painter) {
    painter->show();
    painter->waits = false;
  }
  if (!options_.headless) rest();
  return !closing_;
}

// Screens may wait for nothing, or show more pictures than anybody needs.
void App::rest() {
  static constexpr double awhile = 60;  // seconds
  // A window behind others keeps the faster pace for a minute after the last input: touched at
  // 100, it slows down at 160.
  bool isWatched = display_->isInFront() || clock_ - lastTouch_ < awhile;
  pace_->rest(isWatched ? 60 : 30);
}

// A window that was enlarged rather hesitates once than shows nothing until its new pictures are there.
static void sharpen(Display& display) {
  if (!Sprites::current().setScreenWidth(Screen::frameIn(display.size()).size.x)) return;
  if (Painter* painter = display.painter()) painter->waits = true;
}

void App::handle(const DisplayEvent& event) {
  using Kind = DisplayEvent::Kind;
  if (event.kind == Kind::Quit) return quit();
  bool pauses = event.kind == Kind::Pause || event.kind == Kind::Resume;
  if (!pauses) {
    if (event.kind == Kind::Resize)
      sharpen(*display_);
    else
      lastTouch_ = clock_;
    return screen_->handle(event);
  }
  paused_ = event.kind == Kind::Pause;
  // Takes up the time since the last tick before the game hears that it goes on, so the next frame
  // doesn't mistake it for its own length.
  if (!paused_) clock_ += ticks_->tick();
  Audio::current().pause(paused_);
  if (onPause) onPause(paused_);
}

void App::away(double seconds) {
  if (onPause) onPause(true);
  clock_ += seconds;
  if (whileAway) whileAway();
  if (onPause) onPause(false);
}

bool App::savePicture(const std::string& file) {
  Painter* painter = display_->painter();
  if (!painter) return false;
  screen_->draw(*painter);
  return painter->savePicture(file);
}

}  // namespace engine
