// Says when the player has done with a thing of the screen what a tutorial asks for. It sits on what the step lifts to
// the front:
//
//   Group Volume with=TutorialFinishChecker targetUI=Bar targetValue=0.8
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

class TutorialFinishChecker : public engine::Component {
public:
  enum class CheckerType { Slider };
  CheckerType type = CheckerType::Slider;
  engine::Ref<engine::Slider> targetUI;
  float targetValue = 1;

  bool IsFinish();  // then the slider stays where it was to come

  void fields(engine::Fields& f) override;
};
