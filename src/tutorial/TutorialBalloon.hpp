// The cat's speech balloon. Lines are said at once or typed letter by letter; while a button is to be held it also
// counts.
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>
#include <vector>

class TutorialBalloon : public engine::Component {
public:
  enum class arrayDir { Bottom, Top };
  std::vector<engine::Ref<engine::Object>> arrays;  // the arrow below it and the one above it
  engine::Ref<engine::Object> rectText;             // the balloon itself
  engine::Ref<engine::Text> title, textContext;     // who speaks, and what
  engine::Ref<engine::Text> targetText;             // "3/9"
  engine::Ref<engine::Slider> targetSlider;
  engine::Ref<engine::Object> Next;  // a touch anywhere leads on

  void say(const std::string& text);   // whole; "": says nothing
  void type(const std::string& text);  // the lines stand where they will stand in the end
  bool isTyping() const { return letters_ >= 0; }
  void finish();
  void setTitle(const std::string& titleKey);  // of what is said next; "": the cat's name
  void count(int done, int wanted);
  void clear();

  void SetDir(arrayDir dir);  // it stands on its arrow, or hangs from it
  void hideArrows();

  void fields(engine::Fields& f) override;
  void update(float seconds) override;

private:
  std::string titleKey_, line_;
  float letters_ = -1;  // typed so far; negative: all
};
