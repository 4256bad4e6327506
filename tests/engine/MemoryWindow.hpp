// A window that only lies in memory, drawn by the processor.
#pragma once
#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <vector>

#include <SDL_events.h>
#include <SDL_video.h>

struct MemoryWindow {
  engine::Display display;
  engine::Painter& painter = *display.painter();
  SDL_Window* window = SDL_GetWindowFromID(1);

  explicit MemoryWindow(engine::Vec2 size) : display(optionsFor(size)) {
    painter.waits = true;
    resize(size);  // the screen of such a window may be smaller
    display.poll();
  }

  void resize(engine::Vec2 size) { SDL_SetWindowSize(window, int(size.x), int(size.y)); }
  // As if another window had stood before it.
  void cover() {
    SDL_Surface* surface = SDL_GetWindowSurface(window);
    SDL_FillRect(surface, nullptr, 0x123456);
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .windowID = 1, .event = SDL_WINDOWEVENT_EXPOSED}};
    SDL_PushEvent(&event);
  }

  // How far a colour is from what a picture that is drawn anew as a whole has there: the most, of 255.
  int difference() {
    auto shown = pixels();
    painter.showAgain();
    painter.show();
    int most = 0;
    auto whole = pixels();
    for (size_t i = 0; i < whole.size(); ++i)
      for (int shift = 0; shift < 24 && whole[i] != shown[i]; shift += 8)
        most = std::max(most, std::abs(int(whole[i] >> shift & 255) - int(shown[i] >> shift & 255)));
    return most;
  }

private:
  static engine::Display::Options optionsFor(engine::Vec2 size) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    return {.title = "", .size = size, .renderer = "processor"};
  }
  std::vector<uint32_t> pixels() const {
    const SDL_Surface& surface = *SDL_GetWindowSurface(window);
    auto* first = static_cast<const uint32_t*>(surface.pixels);
    return {first, first + surface.w * surface.h};
  }
};
