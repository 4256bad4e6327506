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
void InputField::loaded() { showText(); }

static bool startsCharacter(char byte) { return (byte & 0xC0) != 0x80; }  // of UTF-8

void InputField::setText(std::string text) {
  if (maxLength > 0) {
    int characters = 0;
    auto end = std::find_if(text.begin(), text.end(),
                            [&](char byte) { return startsCharacter(byte) && ++characters > maxLength; });
    text.erase(end, text.end());
  }
  if (text_ == text) return;
  text_ = std::move(text);
  showText();
  onChange.run(text_);
}

void InputField::setHint(std::string text) {
  hint = std::move(text);
  showText();
}

void InputField::choose() {
  chosen_ = true;
  showText();
}
void InputField::leave() {
  if (!chosen_) return;
  chosen_ = false;
  showText();
  onEnd.run(text_);
}

void InputField::update(float) {
  if (!chosen_) return;
  Input& input = Input::current();
  std::string text = text_;
  for (char letter : input.typed()) {
    if (letter == '\n') {
      setText(text);
      leave();
      return onEnter.run();
    }
    if (letter != '\b') {
      text += letter;
      continue;
    }
    while (!text.empty() && !startsCharacter(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
  }
  setText(text);
  if (input.pressed() && !object.place.box().contains(object.place.toLocal(input.position()))) leave();
}

void InputField::showText() {
  static constexpr float pale = 0.45f;
  if (!Caption) return;
  Caption->setText(text_.empty() ? (chosen_ ? "|" : "") + hint : text_ + (chosen_ ? "|" : ""));
  Caption->object.alpha = text_.empty() ? pale : 1;
}

static Known<InputField> inputField{"InputField"};

}  // namespace engine
