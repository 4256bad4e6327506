// Shows a red dot while a badge is on:
//
//   IconButton Forest with=GameNotificationRegister category=EnableForestWorkerBuy
//     RedDot redDot
//
// Cells and things of the stage say by Init whose badge they show.
#pragma once
#include "badges/GameNotificationSystem.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"

class GameNotificationRegister : public engine::Component {
public:
  GameNotificationSystem::NotificationCategory category{};
  int targetIdx = -1, targetSubIdx = -1;
  bool reverse = false;             // shown while the badge is off
  bool anyCheckInCategory = false;  // for all badges of the category, whatever their target
  engine::Ref<engine::Object> redDot;
  engine::Maybe<engine::Text> reddotCount;

  void Init(int target, int subTarget = -1);
  void RemoveRegist();  // Spare; hides the dot until the next Init

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void followAll();
  engine::Subscriptions disposables_;
};

// One dot for several badges: shown while any of them is on.
class GameNotificationMultiRegister : public engine::Component {
public:
  std::vector<GameNotificationSystem::NotificationCategory> listNoti;
  engine::Ref<engine::Object> redDot;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void UpdateActive();
  engine::Subscriptions disposables_;
};

// Shown while one badge is on and another, which matters more, is off.
// Spare: the game doesn't use this yet.
class GameNotificationIgnoreRegister : public engine::Component {
public:
  GameNotificationSystem::NotificationCategory notiData{}, ignoreData{};
  engine::Ref<engine::Object> redDot;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Subscriptions disposables_;
};
