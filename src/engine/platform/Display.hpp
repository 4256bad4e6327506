// The window, or a surface in memory that stands in for it, and whatever the player does there.
#pragma once
#include "engine/Geometry.hpp"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Painter;

// Positions are pixels from the lower left corner.
struct DisplayEvent {
  enum class Kind { Down, Move, Up, Wheel, Back, Text, Pause, Resume, Resize, Quit };
  Kind kind;
  int finger = 0;         // 0 is the mouse or the first finger
  Vec2 position = {};     // Resize: the new size
  float steps = 0;        // Wheel: away from the player
  std::string text = {};  // Text: what was typed; "\b" deletes, "\2" and "\6" go left and right, "\n" ends
};

class Display {
public:
  struct Options {
    std::string title;
    Vec2 size{1080, 1920};  // in pixels; a window is made smaller if the screen is
    bool headless = false;
    std::string renderer = {};  // "card" or "processor"; empty: the processor where a driver only pretends to be a card
  };

  explicit Display(Options options);  // without a screen: one warning, and it's headless
  ~Display();
  Display(const Display&) = delete;

  bool isHeadless() const;
  bool isInFront() const;  // keys that are typed now reach the window
  Vec2 size() const;
  std::vector<DisplayEvent> poll();  // what happened since the last call; headless: nothing

  // Draws on it. Headless it is made when first asked for. Null, with one warning: this machine cannot draw.
  Painter* painter();

private:
  struct Window;
  std::unique_ptr<Window> window_;
};

}  // namespace engine
