#include "framework/UIBase.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Particles.hpp"
#include "engine/World.hpp"
#include "framework/UISystem.hpp"

using engine::Object;

static constexpr int particlesAboveScreen = 88;

void UIBase::SortingOrder::fields(engine::Fields& f) { f.add<&SortingOrder::target, &SortingOrder::order>(this); }

void UIBase::fields(engine::Fields& f) {
  f.add<&UIBase::uiType, &UIBase::uiShowStateName, &UIBase::activeAnimator, &UIBase::closeBtn, &UIBase::sortingObjects,
        &UIBase::batchParticleOrder, &UIBase::DontCloseInteraction, &UIBase::touchLockTime, &UIBase::manualAnimator,
        &UIBase::Hide>(this);
}

engine::Canvas& UIBase::canvas() const { return *object.get<engine::Canvas>(); }

void UIBase::loaded() {
  if (UISystem::exists()) UISystem::current().AddLocalizeRefresh(*this);
  if (closeBtn) {
    closeBtn->greys = false;  // it is locked only for a moment
    closeBtn->onClick.add({this, &UIBase::Hide});
  }
  if (!activeAnimator) activeAnimator = object.get<engine::Animator>();
  if (!activeAnimator) return;
  activeAnimator->entered.add({this, &UIBase::stateEntered});
  activeAnimator->left.add({this, &UIBase::stateLeft});
}

void UIBase::destroyed() { UISystem::RemoveLocalizeRefresh(*this); }

static void setChildrenActive(Object& object, bool on) {
  for (size_t i = 0; i < object.children().size(); ++i) object.children()[i]->setActive(on);
}

void UIBase::Show() {
  if (object.activeSelf()) return;
  hiding_ = shown_ = false;
  if (closeBtn) closeBtn->setInteractable(false);
  setChildrenActive(object, false);
}

// False also when the file of its states is missing or broken.
bool UIBase::isAnimated() const { return activeAnimator && activeAnimator->has(uiShowStateName); }

void UIBase::enabled() {
  if (hiding_) return EndHide();  // hidden with its parent in the middle of its own hide
  comes();
  if (!isAnimated()) {
    OnShowBefore();
    OnShowAfter();
    if (closeBtn) closeBtn->setInteractable(true);
  } else if (!manualAnimator) {
    activeAnimator->setEnabled(true);
    activeAnimator->play(uiShowStateName);
    if (closeBtn) activeAnimator->startKept(unlockCloseButton());  // pages may stop their own routines at any time
  }
}

engine::Routine UIBase::unlockCloseButton() {
  co_await engine::seconds(touchLockTime);
  if (!hiding_) closeBtn->setInteractable(true);
}

void UIBase::stateEntered(const std::string& state) {
  if (state == "Idle" && !hiding_ && !shown_) OnShowAfter();
  if (state != "Hide") return;
  if (!hiding_) beginHide();  // toasts leave by themselves
  if (hiding_) OnHideBefore();
}
void UIBase::stateLeft(const std::string& state) {
  if (state == "Init" && !shown_) OnShowBefore();
  if (state == "Hide" && hiding_) OnHideAfter();
}

void UIBase::comes() { cameAt_ = engine::World::current().realTime(); }
bool UIBase::takesPresses() const {
  return !hiding_ && engine::World::current().realTime() >= cameAt_ + engine::surprise;
}

// A closing popup sinks below the others at once, but a second tap is still meant for it.
void UIBase::show(engine::DrawList& list) {
  if (hiding_) list.catchFirst();
}

void UIBase::OnShowBefore() {
  setChildrenActive(object, true);
  OnUIShowBefore.fire();
}
void UIBase::OnShowAfter() {
  shown_ = true;
  OnUIShowAfter.fire();
}

void UIBase::beginHide() {
  hiding_ = true;
  shown_ = false;
  if (closeBtn) closeBtn->setInteractable(false);
  OnUIHide.fire();
}

void UIBase::Hide() {
  if (hiding_ || !object.activeSelf()) return;
  beginHide();
  if (!hiding_) return;  // opened again meanwhile
  if (activeAnimator && activeAnimator->has("Hide"))
    activeAnimator->play("Hide");
  else
    OnHideAfter();
}

void UIBase::OnHideAfter() {
  hiding_ = shown_ = false;
  OnUIShowBefore.clear();  // of a show that never came so far
  OnUIShowAfter.clear();
  object.setActive(false);
  OnUIHideAfter.fire();
}

void UIBase::EndHide() {
  if (hiding_) OnHideAfter();
}

void UIBase::SaveOringSortingData() {
  originLayer_ = canvas().layer;
  originSortingOrder_ = canvas().order;
}
void UIBase::RecoverySortingData() {
  canvas().layer = originLayer_;
  canvas().order = originSortingOrder_;
}

void UIBase::ReOderParticleInUIBase() {
  int base = canvas().order;
  for (auto& sorting : sortingObjects) {
    if (!sorting.target) continue;
    if (auto* nested = sorting.target->get<engine::Canvas>())
      nested->order = base + sorting.order;
    else if (auto* particles = sorting.target->get<engine::Particles>())
      particles->order = base + sorting.order;
  }
  if (!batchParticleOrder) return;
  for (auto* particles : object.below<engine::Particles>()) particles->order = base + particlesAboveScreen;
}

void UIBase::ShowImediately() {
  if (activeAnimator) activeAnimator->play(uiShowStateName);
}
