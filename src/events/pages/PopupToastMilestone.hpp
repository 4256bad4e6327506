// The player's earnings in the event have reached milestones: their gifts, which come when the event ends.
#pragma once
#include "events/pages/SeasonalCells.hpp"
#include "framework/UIBase.hpp"
#include "ui/common/Rows.hpp"

class PopupToastMilestone : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupToastMilestone"};

  engine::Ref<ItemSeasonalPass> Milestone;  // the first cell

  static void open(int from, int to);  // milestones, both included

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemSeasonalPass> milestones_;
};
