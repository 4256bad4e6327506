/*
 * Follows one held touch through two stages and shows the cheat window when both succeed. In each
 * update the position goes to the check of the present stage, which waits, moves on or gives up
 * until the next press.
 */
#include "debug/GestureDetector.hpp"

#include "debug/CheatWindow.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Screen.hpp"

#include <cmath>

static engine::Known<GestureDetector> known{"GestureDetector"};

void GestureDetector::created() {
  engine::Vec2 screen = engine::Screen::current().pixels();
  firstX = screen.x / 2;
  secondY = screen.y / 2;
}

void GestureDetector::update(float) {
  auto& input = engine::Input::current();
  if (input.pressed()) {
    fingerDownPosition = input.position();
    state = State::First;
  }
  // Letting go at any point starts the gesture over.
  if (!input.held()) state = State::None;
  if (state == State::First) return CheckFirstMove(input.position());
  if (state == State::Second) CheckSecondMove(input.position());
}

void GestureDetector::CheckFirstMove(engine::Vec2 touch) {
  if (std::abs(touch.y - fingerDownPosition.y) > offsetY) {
    state = State::None;
  } else if (touch.x - fingerDownPosition.x > firstX) {
    state = State::Second;
    // The second swipe is measured from where the first one ended, not from where the finger came
    // down.
    fingerDownPosition = touch;
  }
}
void GestureDetector::CheckSecondMove(engine::Vec2 touch) {
  if (std::abs(touch.x - fingerDownPosition.x) > offsetX) {
    state = State::None;
  } else if (fingerDownPosition.y - touch.y > secondY) {
    state = State::None;
    Complete();
  }
}

void GestureDetector::Complete() {
  if (auto* window = CheatWindow::current()) window->Show();
}
