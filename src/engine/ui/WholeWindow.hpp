// Stretches its object over the whole window, also beside the screens when it is wider than they are: for what darkens
// or covers everything.
//
//   Image Dim sprite=Common_Dim with=WholeWindow
#pragma once
#include "engine/Component.hpp"

namespace engine {

class WholeWindow : public Component {
public:
  bool besideScreens = false;  // hidden while nothing lies beside them

  void fields(Fields& f) override;
  void enabled() override;
  void lateUpdate(float seconds) override;
};

}  // namespace engine
