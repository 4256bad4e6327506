/*
 * Keeps the text and a cursor in bytes, and mirrors both into Caption. While the field is chosen,
 * update applies what Input has gathered for this frame to a copy, and change then stores it and
 * tells onChange. Leaving runs onEnd, whether by Enter, a press elsewhere or being disabled.
 */
#include "engine/ui/InputField.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Text.hpp"

#include <algorithm>

namespace engine {

void InputField::fields(Fields& f) {
  f.add<&InputField::Caption, &InputField::maxLength, &InputField::hint, &InputField::setText>(this);
}
// The hint arrives as a plain field, so an empty field would not show it without this.
void InputField::loaded() { showText(); }

static bool startsCharacter(char byte) { return (byte & 0xC0) != 0x80; }  // of UTF-8

void InputField::setText(std::string text) {
  if (maxLength > 0) {
    int characters = 0;
    // Cuts where the first surplus character starts, so none is split: with maxLength 2, "aéb"
    // keeps the three bytes of "aé".
    auto end = std::find_if(text.begin(), text.end(),
                            [&](char byte) { return startsCharacter(byte) && ++characters > maxLength; });
    text.erase(end, text.end());
  }
  // Taken before the text is moved away.
  size_t end = text.size();
  if (text_ != text) change(std::move(text), end);
}

void InputField::change(std::string text, size_t cursor) {
  bool isNew = text != text_;
  text_ = std::move(text);
  cursor_ = cursor;
  showText();
  // Moving the cursor alone redraws the text but tells nobody.
  if (isNew) onChange.run(text_);
}

void InputField::setHint(std::string text) {
  hint = std::move(text);
  showText();
}

void InputField::choose() {
  chosen_ = true;
  cursor_ = text_.size();
  showText();
}
void InputField::leave() {
  if (!chosen_) return;
  // Cleared before onEnd runs, so leaving again from there does nothing.
  chosen_ = false;
  showText();
  onEnd.run(text_);
}

// Where the character before or after this place begins.
static size_t previous(const std::string& text, size_t at) {
  while (at > 0 && !startsCharacter(text[--at])) {
  }
  return at;
}
static size_t next(const std::string& text, size_t at) {
  // At the end this reads the string's closing zero, which counts as a start and stops the loop.
  while (at < text.size() && !startsCharacter(text[++at])) {
  }
  return at;
}

void InputField::edit(std::string& text, std::string_view character) {
  if (character == "\2") {
    cursor_ = previous(text, cursor_);
  } else if (character == "\6") {
    cursor_ = next(text, cursor_);
  } else if (character == "\b") {
    size_t from = previous(text, cursor_);
    text.erase(from, cursor_ - from);
    // Characters beyond maxLength are dropped, while moving and deleting still work.
    cursor_ = from;
  } else if (maxLength == 0 || std::ranges::count_if(text, startsCharacter) < maxLength) {
    text.insert(cursor_, character);
    cursor_ += character.size();
  }
}

void InputField::update(float) {
  if (!chosen_) return;
  Input& input = Input::current();
  std::string text = text_, typed = input.typed();
  for (size_t at = 0, end; at < typed.size(); at = end) {
    end = next(typed, at);
    // Enter runs onChange if the text is new, then onEnd, then onEnter; whatever was typed after
    // it is dropped.
    if (typed[at] == '\n') {
      change(text, cursor_);
      leave();
      return onEnter.run();
    }
    edit(text, std::string_view(typed).substr(at, end - at));
  }
  if (!typed.empty()) change(text, cursor_);
  // Checked after the typing, so onEnd gets this frame's characters too.
  if (input.pressed() && !object.place.box().contains(object.place.toLocal(input.position()))) leave();
}

void InputField::showText() {
  static constexpr float pale = 0.45f;
  if (!Caption) return;
  std::string shown = text_.empty() ? hint : text_;
  // An empty field shows the hint, where the cursor belongs in front.
  if (chosen_) shown.insert(text_.empty() ? 0 : cursor_, "|");
  Caption->setText(shown);
  Caption->object.alpha = text_.empty() ? pale : 1;
}

static Known<InputField> inputField{"InputField"};

}  // namespace engine
