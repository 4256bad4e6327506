// Shows how far something has come: the object called "Fill" covers that part of the slider's width.
//
//   Slider Progress size="400 44" with=Image sprite=Common_Gauge_Back
//     Image Fill sprite=Common_Gauge
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"

namespace engine {

class Slider : public Component {
public:
  Hook<float> onChange;
  Ref<Object> Fill;

  void setValue(float value);  // kept within the range
  void setRange(float min, float max);
  void set(float value, float max);
  float value() const { return value_; }
  float min() const { return min_; }
  float max() const { return max_; }
  float fraction() const;  // 0 to 1; 0 of 0 is full

  void fields(Fields& f) override;
  void loaded() override;

private:
  void showFraction();
  float value_ = 0, min_ = 0, max_ = 1;
};

}  // namespace engine
