/*
 * Two bases for screens that affect what lies around them. FullScreenUI switches the stage camera
 * while it covers the screen; HUDAniBase changes the HUD in Show and uses the values remembered
 * there to restore it in Hide.
 */
#include "ui/popups/PageBases.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Screen.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialSystem.hpp"

static void showStage(bool on) {
  // Without a camera there is nothing to switch.
  if (auto* camera = GameRoot::InGameSystem().camera()) camera->cam->setEnabled(on);
}

void FullScreenUI::OnShowAfter() {
  UIBase::OnShowAfter();
  covers_ = true;
}
void FullScreenUI::lateUpdate(float) {
  // Decided anew at each late update, so a window resized under an open page is followed.
  if (covers_) showStage(engine::Screen::current().isWide());
}
void FullScreenUI::Hide() {
  UIBase::Hide();
  // Cleared before the camera returns, else the next lateUpdate could switch it off again.
  covers_ = false;
  showStage(true);
}

void HUDAniBase::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&HUDAniBase::anitype, &HUDAniBase::toptype, &HUDAniBase::showUIAni>(this);
}

// The first tutorial moves the HUD itself.
static bool isHudTaken() { return GameRoot::TutorialSystem().IsActive(TutorialSystem::Tuto_1); }

void HUDAniBase::Show() {
  UIBase::Show();
  // An object already active keeps its first memory; otherwise it would remember the HUD state it
  // had set itself.
  if (object.activeSelf() || isHudTaken()) return;
  auto& ui = GameRoot::UISystem();
  // With no popup open nothing is remembered, and Hide likewise restores nothing when none is
  // left.
  if (ui.GetOpenPopupCount() == 0) {
    ui.ScreenAction(showUIAni, anitype);
    ui.ScreenTopOn(true, toptype);
    return;
  }
  originAniEnalbe = ui.IsScreenAction(anitype);
  originTopEnalbe = ui.IsScreenTopOn(toptype);
  if (originAniEnalbe != showUIAni) ui.ScreenAction(showUIAni, anitype);
  if (!originTopEnalbe) ui.ScreenTopOn(true, toptype);
}

void HUDAniBase::Hide() {
  UIBase::Hide();
  auto& ui = GameRoot::UISystem();
  if (isHudTaken() || ui.GetOpenPopupCount() == 0) return;
  // Only what Show changed is undone: with showUIAni false and a HUD that was in view, Show sends
  // false and this sends true.
  if (originAniEnalbe != showUIAni) ui.ScreenAction(originAniEnalbe, anitype);
  if (!originTopEnalbe) ui.ScreenTopOn(false, toptype);
}
