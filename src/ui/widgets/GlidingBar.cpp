#include "ui/widgets/GlidingBar.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Ease.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Slider.hpp"

#include <algorithm>

static engine::Known<GlidingBar> known{"GlidingBar"};
static constexpr float glideTime = 0.6f;

void GlidingBar::jump(float share) {
  time_ = -1;
  object.get<engine::Slider>()->set(std::min(share, 1.f), 1);
}

// What comes on the way only moves the end: a bar that is told something new all the time arrives nevertheless.
void GlidingBar::set(float share) {
  to_ = std::min(share, 1.f);
  from_ = std::min(time_ < 0 ? object.get<engine::Slider>()->fraction() : from_, to_);
  if (to_ <= object.get<engine::Slider>()->fraction() && to_ < 1) return jump(to_);
  if (time_ < 0) time_ = 0;
}

void GlidingBar::update(float seconds) {
  if (time_ < 0) return;
  time_ += seconds;
  float progress = engine::eased(engine::Ease::OutQuad, std::min(time_ / glideTime, 1.f));
  object.get<engine::Slider>()->set(from_ + (to_ - from_) * progress, 1);
  if (time_ < glideTime) return;
  time_ = -1;
  if (to_ >= 1) OnFull();
}
