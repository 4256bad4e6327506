// What the event that is on has to give, how the player stands, and the way in.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "events/pages/SeasonalCells.hpp"
#include "framework/Config.hpp"
#include "framework/UIBase.hpp"
#include "ui/widgets/Rows.hpp"

class PageSeasonalEnter : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageSeasonalEnter"};
  enum class SeasonalEnterState {
    Confirm,  // the player is in the event's sawmill
    enter,
    Reward  // those of the last event wait
  };

  engine::Ref<engine::Text> ThemeNameText, TimeText, ButtonText, rankTitle, myRankText;
  engine::Ref<engine::Button> SeasonalBtn;
  engine::Ref<ItemSeasonalPass> Milestone, RankReward;  // the first cells
  engine::Ref<engine::Object> rankObj, noRewardObj, myRankObj;

  void Init();
  void OnClickEnter();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void followTime();
  void InitRank();

  SeasonalEnterState EnterState = SeasonalEnterState::enter;
  Rows<ItemSeasonalPass> milestones_, rankRewards_;
  engine::Subscriptions disposables;
};

// Between two events: what the next one has to give, and when it begins.
class PageSeasonalWait : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageSeasonalWait"};

  engine::Ref<engine::Text> ThemeNameText, TimeText;
  engine::Ref<ItemSeasonalPass> Milestone;

  void Init();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  Rows<ItemSeasonalPass> milestones_;
  engine::Subscriptions disposables;
};
