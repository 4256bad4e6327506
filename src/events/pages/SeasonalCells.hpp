// The cells of an event's rewards: SeasonalCell in the kit.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <vector>

namespace Quenfel {
struct SeasonalRankRewardData;
struct SeasonalRewardData;
}  // namespace Quenfel

// A reward that can be had. Once the player has reached it a sign says that it comes when the event ends; a tick, that
// it was handed over.
class ItemSeasonalPass : public engine::Component {
public:
  engine::Ref<engine::Object> StarRewardRoot;  // stars of the season pass that come with it
  engine::Ref<engine::Text> StarRewardText;
  engine::Ref<engine::Object> DueObj, CheckObj;

  static constexpr int unticked = 999;  // instead of a milestone: without a sign
  void Set(int milestone, int rewardtype, int rewardidx, int rewardvalue, int starreward);
  void Set(const Quenfel::SeasonalRewardData& row);

  void fields(engine::Fields& f) override;
};

// The same at the end of the event, where the tick is stamped on when the reward has been handed over.
class ItemSeasonalReward : public ItemSeasonalPass {
public:
  void Set(int rewardType, int rewardIdx, int rewardvalue, int starreward);
  void SetDim(bool isMissed);
  void SetCheckObj(bool isDone);
  void PlayCheckAni();
};

std::vector<const Quenfel::SeasonalRewardData*> milestonesOf(int theme);
