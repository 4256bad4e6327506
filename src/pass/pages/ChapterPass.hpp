// The screens of a pass for each stage, without rewards behind them.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

// A region in the list.
class ItemChapterPass : public engine::Component {
public:
  engine::Ref<engine::Button> Btn;
  engine::Ref<engine::Object> curStageFrameObj;  // shown on the region that is played
  engine::Callback<int> clickAction;

  void Set(int region) { Region = region; }
  bool IsCurrentPlayRegion() const;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int Region = 0;
};

// All regions; it opens at the one before the region that is played.
class PopupChapterPass : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupChapterPass"};
  engine::Ref<engine::ScrollView> Scroll;

  engine::Object* GetCurrentPlayRegion() const;  // else the first one
  void OnShowAfter() override;
  void fields(engine::Fields& f) override;
};

// The button that opens them, with what the pass brings.
class ChapterPassComponent : public engine::Component {
public:
  engine::Ref<engine::Button> buyBtn;
  std::vector<engine::Ref<engine::Text>> passDescTextArr;

  void SetDescTextActive(int idx, bool active);
  void fields(engine::Fields& f) override;
  void loaded() override;
};

// The rewards of a stage: for everybody, and of the pass.
class ItemChapterPassStage : public engine::Component {
public:
  engine::Ref<engine::Button> normalBtn, passBtn;
  engine::Ref<engine::Object> normalReceiveObj, passReceiveObj, passReddot, passLockObj;
  engine::Callback<int> clickNormalAction, clickPassAction;

  void Set(int stage);
  void SetBonus(int region);
  void UpdateReceiveNormal(bool animate = false);
  void UpdateReceivePass(bool animate = false);
  void UpdateReddotPass();
  void UpdateLockPass(bool lock) { passLockObj->setActive(lock); }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int Region = 0, Stage = 0;
};

class PageChapterPassStage : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageChapterPassStage"};
};

// How many rewards have come from each side.
class PopupChapterPassRewardReceive : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupChapterPassRewardReceive"};
  engine::Ref<engine::Object> normalObj, passObj;
  engine::Ref<engine::Text> normalValueText, passValueText;

  void Init(int normal, int pass);
  void fields(engine::Fields& f) override;
};
