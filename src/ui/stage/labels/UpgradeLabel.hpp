// The button over a slot that improves it. The slot sets its price and its press.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class ButtonPressed;

// A bubble that points down from its left end, its middle or its right end: -1, 0 or 1.
void pointBubble(engine::Image& bubble, int dir);

class InGameUpgradeUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/UpgradeUI", false, 11};

  engine::Ref<ButtonPressed> UpgradeBtn;
  engine::Ref<engine::Object> MaxUpgradeObj, AddSlotNoti, DoubleNoti, TimeBoostOnObj;
  engine::Ref<engine::Text> ProductionTimeText;
  engine::Ref<engine::Image> ArrowImg;

  BigInteger UpgradePrice;
  int SlotGroup = 0;  // by hundreds: the food that can speed it up
  int CurLevel = -1;  // -1: none was shown yet
  engine::Callback<> OnClickBtn;

  void SetDir(int dir) { pointBubble(*ArrowImg, dir); }
  void OnUpdateLv(int level);
  void UpdateCoolTime(float time);  // seconds of one round
  void TutoNoti(bool on) { DoubleNoti->setActive(on); }
  static bool CheckMoneyBuff();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposable.clear(); }

private:
  void showBoost();
  engine::Subscriptions disposable;
};
