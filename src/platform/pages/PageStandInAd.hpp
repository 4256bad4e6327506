// What is seen of the stand-in for ads: our cats, and how long it takes until the reward. It covers everything, also
// the overlay that keeps touches away until the answer.
#pragma once
#include "engine/Property.hpp"
#include "framework/UIBase.hpp"

class StandInAds;

class PageStandInAd : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageStandInAd"};

  engine::Ref<engine::Text> Countdown;

  static void connect();  // the ads show themselves on it
  void follow(StandInAds& ad);
  void OnClickClose();

  void CustomSortingOrder() override;
  void OnHideBefore() override { seconds_.clear(); }
  void fields(engine::Fields& f) override;

private:
  StandInAds* ad_ = nullptr;  // while it is shown: the ads outlive every page
  engine::Subscriptions seconds_;
};
