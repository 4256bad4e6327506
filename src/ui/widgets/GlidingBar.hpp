// Lets a gauge fill before the player's eyes. Down it jumps.
//
//   Gauge Progress with=GlidingBar
//
//   Progress->set(0.7f);
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"

class GlidingBar : public engine::Component {
public:
  engine::Callback<> OnFull;  // it has come to its end

  void set(float share);   // 1: full
  void jump(float share);  // there at once, which tells nobody

  void update(float seconds) override;

private:
  float from_ = 0, to_ = 0;
  float time_ = -1;  // since it left; below 0: it stands
};
