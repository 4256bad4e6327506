// The HUD's buttons between the main sawmill and that of the event.
#pragma once
#include "engine/Property.hpp"
#include "ui/common/PageButton.hpp"

class HudSign;

// To the event that is on, or to the rewards that the last one still holds.
class SeasonalButton : public PageButton {
public:
  engine::Ref<HudSign> Time;
  engine::Ref<engine::Object> SeasonalReddot;  // rewards wait

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  std::string pageNow() const override;
  bool isWanted() const override;

private:
  void follow();
  engine::Subscriptions event_;
};

// Between two events: what comes next, and when.
class NextSeasonalButton : public PageButton {
public:
  engine::Ref<HudSign> Time;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  bool isWanted() const override;

private:
  engine::Subscriptions event_;
};

class SeasonalExitButton : public HudElement {
public:
  void loaded() override;

private:
  void leave();
};
