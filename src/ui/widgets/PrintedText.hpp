// White words on a coloured button, rather written smaller than broken. Where the button is pale, yellow or grey
// because it can't be used, they are brown.
//
//   PrintedText Word colour=#FFFFFF pale="Common_Btn_Yellow, Common_Btn_Grey"
#pragma once
#include "engine/ui/Text.hpp"

namespace engine {
class Image;
}

class PrintedText : public engine::Text {
public:
  std::vector<std::string> pale;  // the pictures on which white can't be read

  void fields(engine::Fields& f) override;
  void loaded() override;
  Ink ink() const override;

private:
  bool isOnPaleGround() const;

  engine::Ref<engine::Image> ground_;  // what it stands on
};
