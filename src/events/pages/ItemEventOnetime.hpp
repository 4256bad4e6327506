// What the guest of the month gives for one level. The gifts are taken one after the other.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

class GameNotificationRegister;
class ItemArticleTotal;
namespace Quenfel {
struct OneTimeEventRewardData;
}

class ItemEventOnetime : public engine::Component {
public:
  engine::Ref<engine::Animator> itemAnim;
  std::vector<engine::Ref<ItemArticleTotal>> prizes;
  engine::Ref<GameNotificationRegister> redDot;
  engine::Ref<engine::Text> levelText, cashBtnText;
  engine::Ref<engine::Object> btnObj, lockObj, lockEffect, takenObj;
  engine::Ref<engine::Button> freeBtn, cashBtn;

  void Set(const Quenfel::OneTimeEventRewardData& row, engine::Callback<> refresh);
  void OnLevelUp(int level);
  void OnClickReward();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void CheckRewardCondition();
  void GetReward();

  // The level this row stands for, counted from 1 by the page; rewards, claims and locks are
  // looked up by it.
  int level_ = 0;
  // The user's level as last seen, not the level of the row. OnLevelUp compares against it to tell
  // a real rise from a mere refresh.
  int oldLevel = 0;
  // The result of the last check, kept so that the next one notices the lock opening.
  bool isLock = false;
  engine::Callback<> listRefreshAction;
};
