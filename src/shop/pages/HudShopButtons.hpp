// What stands on the HUD's buttons of the shop: how long the income booster runs, whether its card box can still be
// had, and the offer to play without ads, which goes once it was bought.
#pragma once
#include "engine/Property.hpp"
#include "ui/common/PageButton.hpp"

class BoostSign : public engine::Component {
public:
  bool isOfVillage = false;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Subscriptions time_;
};

class HudBoostEffect : public engine::Component {
public:
  void loaded() override;
  void CheckBoostReward();

private:
  engine::Subscriptions time_;
};

class NoAdsButton : public PageButton {
public:
  engine::Maybe<engine::Object> NoAdsSaleLabelObj;  // a better price, for a while

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  bool isWanted() const override;

private:
  engine::Subscriptions bought_;
};
