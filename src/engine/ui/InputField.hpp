// One line of text that the player types. A press chooses it; Enter or a press elsewhere ends that.
//
//   InputField Name with=Image sprite=Common_Field maxLength=12
//     Text Caption
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Pointer.hpp"

#include <string>
#include <string_view>

namespace engine {

class Text;

class InputField : public Component, public PointerTarget {
public:
  Ref<Text> Caption;
  int maxLength = 0;  // in characters; 0: any
  std::string hint;   // pale, while it is empty
  Hook<const std::string&> onChange, onEnd;
  Hook<> onEnter;  // after onEnd: the player has pressed Enter

  void setText(std::string text);
  void setHint(std::string text);
  const std::string& text() const { return text_; }

  void choose();
  void leave();
  bool isChosen() const { return chosen_; }

  void fields(Fields& f) override;
  void loaded() override;
  void update(float seconds) override;
  void disabled() override { leave(); }
  void pointerClick(const Pointer&) override { choose(); }

private:
  void edit(std::string& text, std::string_view character);
  void change(std::string text, size_t cursor);
  void showText();
  std::string text_;
  size_t cursor_ = 0;  // in bytes
  bool chosen_ = false;
};

}  // namespace engine
