// Says what a reward is when the player taps it. The bubble closes by itself, or at the next touch, wherever. A
// manager's card opens his own popup instead.
//
//   RewardArticle Prize
//     RewardInfo Info
//
//   Info->Init(Config::RewardType::Box, 3);
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>

class ItemInfo : public engine::Component {
public:
  engine::Ref<engine::Object> Bubble;
  engine::Ref<engine::Text> Title, Line0, Line1;
  engine::Ref<engine::Image> imgCardIcon;  // the best card that a box may hold
  float showTime = 5;

  void Init(int _rewardType, int _productId);  // a reward without a text of its own has no bubble
  void say(const std::string& text);           // only this
  void OnClickInfo();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void update(float seconds) override;

private:
  int rewardType = 0, productId = 0;
  float shownFor_ = 0;
  bool hasClosed_ = false;  // at the last touch
};
