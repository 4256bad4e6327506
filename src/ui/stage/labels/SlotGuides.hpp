// What leads to the next slot: the price of a desk, the level that a slot waits for, and the gems that an ad brings
// there. The slot drives its label.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "ui/stage/InGameFloatingUI.hpp"
#include "ui/stage/labels/UpgradeLabel.hpp"

class InGameOpenDesk : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/OpenDeskUI", false, 10};

  engine::Ref<engine::Text> OpenPrice;
  engine::Ref<engine::Button> OpenBtn;
  engine::Ref<engine::Image> ArrowImg;
  int Desk = -1;

  void SetCallback(engine::Callback<> callback) { btnAction = std::move(callback); }  // once
  void SetPrice(const BigInteger& price);                                             // 0: free
  void SetDir(int dir) { pointBubble(*ArrowImg, dir); }
  void OnClickBtn();

  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Callback<> btnAction;
  BigInteger Price;
  engine::Subscriptions disposables;
};

class InGameSlotCondition : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/SlotCondition", false};

  engine::Ref<engine::Text> text;
  std::vector<engine::Ref<engine::Object>> scaleComponents;  // turned with it, so that they can be read

  void SetLvCnt(int cnt);
  void SetDir(bool isLeft);  // else mirrored
  void fields(engine::Fields& f) override;
};

// Says which sawmill has it, for three seconds. Each hides itself.
class InGameNextSlotGuideFeedback : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/NextSlotGuideFeedback", true, 10};

  engine::Ref<engine::Text> Words;

  void enabled() override;
  void fields(engine::Fields& f) override;
  // Shows or hides the one of a guide, which is made when it is first needed.
  static void toggle(const engine::Tracked& owner, engine::Ref<InGameNextSlotGuideFeedback>& feedback,
                     engine::Object& place);
};

class InGameNextSlotGuide : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/NextSlotGuide", true, 3};

  engine::Ref<engine::Text> levelText;
  engine::Ref<engine::Button> btn;
  int slotIdx = 0;

  using InGameFloatingUI::Init;
  void Init(engine::Object& parent, int slot, int targetLv);
  void OnClickBtn();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Ref<InGameNextSlotGuideFeedback> feedback;
};

class InGameOpenGemUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameOpenGemUI", false};

  engine::Ref<engine::Button> gemBtn;
  engine::Ref<engine::Slider> timeSlider;

  using InGameFloatingUI::Init;
  void Init(int menu_idx, engine::Object& parent);  // hidden when no offer runs for that slot
  void OnClickGem();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { timeDispose.clear(); }

private:
  int menuIdx = 0;
  engine::Subscriptions timeDispose;
};
