// Lets the pattern of a tiled picture drift:
// Spare: the game doesn't use this yet.
//
//   Image Back sprite=Common_Pattern tiled=yes with=TileComponent moveSpeed=0.05
#pragma once
#include "engine/Component.hpp"

class TileComponent : public engine::Component {
public:
  enum class moveDir {
    LeftTop_To_RightBottom,
    RightTop_To_LeftBottom,
    LeftBottom_To_RightTop,
    RightBottom_To_LeftlTop
  };
  float moveSpeed = 0.1f;  // pictures a second
  moveDir direction = moveDir::LeftTop_To_RightBottom;

  void fields(engine::Fields& f) override;
  void update(float seconds) override;
};
