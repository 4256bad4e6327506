#include "ui/hud/HudScreen.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Canvas.hpp"
#include "game/GameRoot.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/popups/Toasts.hpp"

#include <algorithm>

void HudScreen::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&HudScreen::aniType, &HudScreen::Parts>(this);
}

// The first short message of a scene must not wait for its file.
void HudScreen::loaded() {
  UIBase::loaded();
  GameRoot::UISystem().PreLoadUI<PopupToastSmall>();
}

void HudScreen::refreshElements() {
  for (auto* element : object.below<HudElement>()) element->Refresh();
}

// A slide that is interrupted turns round where it is; one that has not begun yet begins nothing.
void HudScreen::ScreenAction(bool value) {
  if (screenAction == value) return;
  screenAction = value;
  if (value) comes();  // a popup that closes may have had a button in the same place
  float done = std::min(Parts->normalizedTime(), 1.f);
  float in = Parts->state() == "In" ? done : Parts->state() == "Out" ? 1 - done : 1;
  Parts->play(value ? "In" : "Out", value ? in : 1 - in);
}

bool HudScreen::IsScreenTopOn() const { return canvas().order == UISystem::START_TOP_SORTING_NUMBER; }
void HudScreen::ScreenTopOn(bool value) { canvas().order = value ? UISystem::START_TOP_SORTING_NUMBER : pageOrder; }
void HudScreen::CustomSortingOrder() { canvas().order = pageOrder; }
