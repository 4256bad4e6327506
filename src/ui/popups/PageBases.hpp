// What most big screens derive from, instead of UIBase itself.
#pragma once
#include "framework/UIBase.hpp"

// A page or popup that covers the whole screen: the stage below is not drawn while it is shown, unless the window is so
// wide that it is seen beside the page.
class FullScreenUI : public UIBase {
public:
  void OnShowAfter() override;
  void lateUpdate(float seconds) override;
  void Hide() override;

private:
  bool covers_ = false;
};

// A panel that rises from the lower edge over the stage. It may keep a part of the HUD in view and raise it above the
// popups; when it goes while others stay open, it leaves the HUD as it found it.
class HUDAniBase : public UIBase {
public:
  HUDType anitype = HUDType::All, toptype = HUDType::None;
  bool showUIAni = false;  // whether `anitype` stays in view

  void Show() override;
  void Hide() override;
  void fields(engine::Fields& f) override;

private:
  bool originAniEnalbe = true, originTopEnalbe = false;
};
