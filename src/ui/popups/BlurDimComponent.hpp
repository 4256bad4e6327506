// The backdrop of a popup: the stage as it was when the popup opened, out of focus.
// Spare: the game doesn't use this yet.
//
//   Image Back with="WholeWindow BlurDimComponent"
#pragma once
#include "engine/Component.hpp"

class BlurDimComponent : public engine::Component {
public:
  void enabled() override;
  void disabled() override;

private:
  engine::Routine SetBlurBG();
  void ClearBlurBG();
};
