// A season is over: hands over what the player has reached in it, one reward after the other, and sums it up. All of it
// is granted when the player takes the first.
#pragma once
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "events/pages/SeasonalCells.hpp"
#include "events/SeasonRewards.hpp"
#include "framework/UIBase.hpp"
#include "ui/widgets/Rows.hpp"

class PageSeasonalEnd : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageSeasonalEnd"};

  engine::Ref<engine::Text> ThemeNameText, myRankText;
  engine::Ref<engine::Object> rankObj, resultObj, resultRankObj;
  engine::Ref<ItemSeasonalReward> itemList, rankRewardItemList, resultItemList, resultRankItemList;  // the first cells
  engine::Ref<engine::Button> rewardBtn, confirmBtn;

  void Init();
  void OnClickReward();
  void OnClickConfirm();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void mayLeave(bool on);
  engine::Routine handOver();
  engine::Routine handOver(engine::Ref<ItemSeasonalReward> cell, SeasonRewards::Gift gift);
  void showResult();

  Rows<ItemSeasonalReward> items_, rankItems_, resultItems_, resultRankItems_;
  SeasonRewards rewards_;
  bool isBoxOpen_ = false;
};
