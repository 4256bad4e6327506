// What the HUD's order button tells of the orders: how many offers wait, how far the delivery is, that a reward can be
// collected, or when the next offers come.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class TweenScriptComponent;

class OrderNotification : public engine::Component {
public:
  engine::Ref<engine::Object> TimerRoot, ReddotRoot, ProgressRoot, ClearRoot, FullRoot;
  engine::Ref<engine::Text> textWaitTime, textOrderCount;
  engine::Ref<engine::Slider> sliderOrder;
  engine::Ref<TweenScriptComponent> ClickTweenSeq;  // while the player has something to do

  void RefreshToReddot();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Subscriptions lines_, progress_;
};
