/*
 * Places a label at the object it follows and runs its showing and hiding. Init must come first,
 * as UpdatePos does nothing without a target; lateUpdate repeats it only for labels with
 * TrackingPos.
 */
#include "ui/stage/InGameFloatingUI.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Screen.hpp"

void InGameFloatingUI::fields(engine::Fields& f) {
  f.add<&InGameFloatingUI::Ani, &InGameFloatingUI::TrackingPos, &InGameFloatingUI::TrackingOffset>(this);
}
void InGameFloatingUI::loaded() {
  if (!Ani) Ani = object.get<engine::Animator>();
  if (Ani) Ani->left.add({this, &InGameFloatingUI::stateLeft});
}

void InGameFloatingUI::Init(engine::Object& parent) {
  // Set before UpdatePos, which takes the target's position as it is on the stage but converts it
  // for the screen.
  isWorld_ = engine::Screen::current().isOnStage(object);
  FollowTrans = &parent;
  UpdatePos();
}

void InGameFloatingUI::UpdatePos() {
  if (!FollowTrans) return;
  engine::Vec2 target = FollowTrans->place.worldPosition();
  if (!isWorld_) {
    auto* camera = engine::Screen::current().camera();
    if (!camera) return;
    target = camera->toScreen(target) + TrackingOffset;
  }
  if (target != object.place.worldPosition()) object.place.setWorldPosition(target);
}
void InGameFloatingUI::lateUpdate(float) {
  if (TrackingPos) UpdatePos();
}

// A label that was shown again meanwhile stays.
void InGameFloatingUI::stateLeft(const std::string& state) {
  if (isHide && state == "Hide") object.setActive(false);
}

void InGameFloatingUI::Show() {
  isHide = false;
  object.setActive(true);
  if (Ani) Ani->play("Show");
}
void InGameFloatingUI::Hide() {
  if (isHide) return;
  isHide = true;
  // The object goes off when the animator leaves "Hide". Where that can't be played, it goes off
  // at once.
  if (Ani && Ani->has("Hide") && object.active())
    Ani->play("Hide");
  else
    object.setActive(false);
}
