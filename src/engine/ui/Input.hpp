// Fingers, mouse, keys. The window or a test reports what happens; the next frame hands it to the widgets and tells
// everybody what is pressed. Positions are pixels from the lower left corner.
#pragma once
#include "engine/Ref.hpp"
#include "engine/ui/Pointer.hpp"

#include <optional>
#include <string>
#include <vector>

namespace engine {

class Object;
class Screen;

class Input {
public:
  explicit Input(Screen& screen) : screen_(screen) {}
  static Input& current();
  static bool canPress(const Object& widget);  // no screen that it is a part of keeps presses away
  static bool isAnswered(const Object& widget, const Pointer& pointer);  // nor does the widget itself rest
  static bool isCostly(const Object& widget);                            // so it feels no press by mistake

  struct Finger {
    Pointer pointer;
    bool overUI = false;  // came down on a widget, so the stage leaves it alone
    bool dragging = false;

  private:
    friend class Input;
    Ref<Object> pressed, dragged;  // who takes its press and its drag
    Ref<const Object> meant;       // whom the press reaches in the end
    bool isFelt = false;           // the press, by a widget, a list or the stage
    Ref<Object> awaited;           // is to be held, and has felt nothing yet
    double since = 0;              // it is down
  };

  // --- what this frame is like ---
  bool pressed() const { return pressed_; }            // the first finger, or the mouse, has come down
  bool held() const { return held_; }                  // it is down
  bool released() const { return released_; }          // it has gone up
  Vec2 position() const { return position_; }          // where it is, or was last
  bool overUI() const { return overUI_; }              // it came down on a widget
  float wheel() const { return wheel_; }               // steps away from the player
  bool back() const { return back_; }                  // the back key has gone up
  const std::string& typed() const { return typed_; }  // '\b' deletes, '\2' and '\6' go left and right, '\n' ends
  const std::vector<Finger>& fingers() const { return fingers_; }  // all that are down: two of them pinch
  Object* takerAt(Vec2 pixel) const;                               // who would take a press there

  // --- what happens, reported by the window or a test ---
  void down(Vec2 pixel, int finger = 0) { events_.push_back({Event::Down, finger, pixel}); }
  void move(Vec2 pixel, int finger = 0) { events_.push_back({Event::Move, finger, pixel}); }
  void up(Vec2 pixel, int finger = 0) { events_.push_back({Event::Up, finger, pixel}); }
  void turnWheel(float steps) { nextWheel_ += steps; }
  void pressBack() { nextBack_ = true; }
  void type(std::string_view text) { nextTyped_ += text; }

  void step();  // hands out all that was reported; once a frame

private:
  struct Event {
    enum Kind { Down, Move, Up } kind;
    int finger;
    Vec2 pixel;
  };
  struct Press {
    Ref<const Object> on;
    Vec2 pixel;
    double time;  // when it ended
  };
  bool surprises(const Object& widget, Vec2 pixel) const;
  void remember(const Finger& finger);
  void holdOn(Finger& finger);
  bool isFar(const Pointer& pointer) const;
  Finger* find(int finger);
  void begin(const Event& event);
  void move(Finger& finger, Vec2 pixel);
  void end(int finger);
  void hover();

  Screen& screen_;
  std::vector<Event> events_;
  std::vector<Finger> fingers_;
  Ref<Object> hovered_;
  std::optional<Press> lastPress_;
  Vec2 position_;
  std::string typed_, nextTyped_;
  float wheel_ = 0, nextWheel_ = 0;
  bool pressed_ = false, held_ = false, released_ = false, overUI_ = false, back_ = false, nextBack_ = false;
};

}  // namespace engine
