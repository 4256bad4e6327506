// Covers the game while a scene is loaded, or keeps touches away while something is under way. The start makes one of
// each kind; they are shown and hidden directly, not through UISystem.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <string>

class Loading : public UIBase {
public:
  static inline engine::Ref<Loading> Basic, NextStage, Village, Seasonal;  // the game knows them by GameRoot
  static bool isAnyShown();
  static void hideAll();

  engine::Ref<engine::Object> FullScreen, Spinner;
  engine::Maybe<engine::Text> TipText;
  float hideTime = 3, hideHoldTime = 4;  // of a hide that takes its time

  using UIBase::Show;
  void Show(bool worldTranslate);  // the picture of a scene change, or only a spinner, which most answers forestall
  void LockScreen();               // unseen
  void ShowTip(const std::string& text);
  using UIBase::Hide;
  void Hide(bool Immediately, engine::Callback<> action = {});
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override {}  // it has no show of its own
  void update(float seconds) override;

private:
  void spin(float seconds);
  void end();

  float deletaTime = 0, busyTime = 0;
  bool hideAni = false;
  engine::Callback<> HideCallback;
};

class LoadingBasic : public Loading {
public:
  static constexpr UIPath path{"UI/Page/LoadingBasic"};
};
class LoadingNextStage : public Loading {
public:
  static constexpr UIPath path{"UI/Page/LoadingNextStage"};
};
class LoadingVillage : public Loading {
public:
  static constexpr UIPath path{"UI/Page/LoadingVillage"};
};
// Spare: the game doesn't use this yet.
class LoadingRenovate : public Loading {
public:
  static constexpr UIPath path{"UI/Page/LoadingRenovate"};
};
