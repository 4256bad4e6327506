/*
 * Shows and hides the covers that lie over the game during loading. Show() picks between the full
 * picture and a spinner, and update() then fades the spinner in and carries out a slow hide. Each
 * hide, at once or slow, finishes in end(), which runs the callback. The static functions work on
 * the four shared screens and skip those that are not set.
 */
#include "framework/Loading.hpp"

#include "engine/Fields.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "framework/UISystem.hpp"

#include <algorithm>
#include <array>

static engine::Known<LoadingBasic> basic{"LoadingBasic"};
static engine::Known<LoadingNextStage> nextStage{"LoadingNextStage"};
static engine::Known<LoadingVillage> village{"LoadingVillage"};

// No scene change has this one. By `do open` it comes for a while.
static KnownScreen<LoadingRenovate> renovate{"LoadingRenovate", [](LoadingRenovate& screen) {
                                               screen.OnShowBefore();
                                               screen.Show(true);
                                               screen.Hide(false);
                                             }};

static constexpr int aboveEverything = 30000;

void Loading::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&Loading::FullScreen, &Loading::Spinner, &Loading::TipText, &Loading::hideTime, &Loading::hideHoldTime>(this);
}
void Loading::loaded() {
  UIBase::loaded();
  canvas().order = aboveEverything;
}

void Loading::Show(bool worldTranslate) {
  object.setActive(true);
  FullScreen->setActive(worldTranslate);
  Spinner->setActive(!worldTranslate);
  busyTime = 0;
  // Applies the fresh busyTime at once, so a spinner left visible by the last use doesn't flash.
  spin(0);
  // Undoes what a fade or LockScreen() left behind.
  object.alpha = 1;
  for (auto* colour : object.below<IColorRefresh>()) colour->UpdateColor();  // another event may be open
  // A tip belongs to one showing, so ShowTip() has to come after Show().
  if (TipText) TipText->object.setActive(false);
  engine::layoutNow(object);
  // Its picture is read only now. Nobody notices a moment before a change of scene, but everybody a cover with holes.
  if (auto* painter = engine::Screen::current().painter; painter && worldTranslate) painter->waits = true;
}
// It keeps touches away from the beginning.
void Loading::spin(float seconds) {
  static constexpr float waits = 0.25f, fadesIn = 0.15f;
  busyTime += seconds;
  // Invisible for the first 0.25 seconds, half visible at 0.325 and full from 0.4 on, so short
  // waits show no spinner.
  Spinner->alpha = std::clamp((busyTime - waits) / fadesIn, 0.f, 1.f);
}
void Loading::LockScreen() {
  Show(true);
  // Must follow Show(), which sets alpha back to 1.
  object.alpha = 0;
}
void Loading::ShowTip(const std::string& text) {
  if (!TipText) return;
  TipText->object.setActive(true);
  TipText->setText(text);
}
void Loading::RefreshText() {
  for (auto* text : object.below<ILocalizeRefresh>())
    if (text != this) text->RefreshText();
}

void Loading::Hide(bool Immediately, engine::Callback<> action) {
  HideCallback = std::move(action);
  deletaTime = 0;
  // A screen that is already hidden doesn't wait for a fade; its callback runs right away.
  hideAni = object.activeSelf() && !Immediately;
  if (!hideAni) end();
}
void Loading::end() {
  object.setActive(false);
  hideAni = false;
  // The member is emptied before the call, so the callback runs once and may itself start another
  // hide with a new callback.
  std::exchange(HideCallback, {})();
}

void Loading::update(float seconds) {
  spin(seconds);
  if (!hideAni) return;
  // Alpha stays as it is during the hold. Afterwards it follows the whole time since Hide(): with
  // a hold of 1 and a hideTime of 4 it goes on from about 0.75. When hideTime is not above the
  // hold, the screen ends right after the hold without a fade.
  if (deletaTime > hideHoldTime) {
    if (deletaTime >= hideTime) return end();
    object.alpha = 1 - deletaTime / hideTime;
  }
  deletaTime += seconds;
}

static auto allScreens() {
  // Pointers to the shared references, so each call sees what they hold at that moment.
  return std::array{&Loading::Basic, &Loading::NextStage, &Loading::Village, &Loading::Seasonal};
}

bool Loading::isAnyShown() {
  return std::ranges::any_of(allScreens(), [](auto* screen) { return *screen && (*screen)->object.active(); });
}
void Loading::hideAll() {
  for (auto* screen : allScreens())
    if (*screen) (*screen)->Hide(true);
}
