/*
 * Shows and hides named groups of stage objects, and keeps the cat that the tutorial puts on the
 * stage. The groups come from the component's fields and can grow while the game runs; each switch
 * looks its group up by step name. The cat is a copy of a template, made and removed independently
 * of the groups.
 */
#include "stage/StageObjectGroupActive.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Prefab.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

using engine::Object;

static engine::Known<StageObjectGroupActive> known{"StageObjectGroupActive"};

void StageObjectGroupActive::StepObject::fields(engine::Fields& f) {
  f.add<&StepObject::Step, &StepObject::Objects, &StepObject::Effect>(this);
}
void StageObjectGroupActive::fields(engine::Fields& f) {
  f.add<&StageObjectGroupActive::StepObjects, &StageObjectGroupActive::CheddarRoot,
        &StageObjectGroupActive::TutorialCheddarRoot>(this);
}

StageObjectGroupActive::StepObject* StageObjectGroupActive::find(std::string_view step) {
  auto found = std::find_if(StepObjects.begin(), StepObjects.end(), [step](auto& group) { return group.Step == step; });
  return found == StepObjects.end() ? nullptr : &*found;
}

void StageObjectGroupActive::SetActive(std::string_view step, bool value) {
  StepObject* group = find(step);
  if (!group) return;
  for (auto& one : group->Objects) {
    if (!one) continue;
    // Told before the switch, so a member that is being hidden hears of it while it is still
    // active.
    if (auto* member = one->get<StepGroupMember>()) member->GroupSwitched();
    one->setActive(value);
  }
  if (group->Effect && GameRoot::TutorialSystem().IsActive()) group->Effect->setActive(value);
}

void StageObjectGroupActive::AddDynamicObject(std::string_view step, Object& obj) {
  StepObject* group = find(step);
  // Adding an object twice has no effect. A new one keeps its present state until the group is
  // next switched.
  if (group && std::find(group->Objects.begin(), group->Objects.end(), &obj) == group->Objects.end())
    group->Objects.push_back(&obj);
}

void StageObjectGroupActive::CreateCheddar() {
  // Removes the previous copy first, so that repeated calls do not leave several cats standing
  // there.
  DestoryCheddar();
  if (!CheddarRoot || !TutorialCheddarRoot) return;
  TutorialCheddarRoot->setActive(true);
  Object& cat = engine::clone(*CheddarRoot, *TutorialCheddarRoot);
  cat.place.setWorldPosition(TutorialCheddarRoot->place.worldPosition());
  cat.setActive(true);
  cat.add<TutorialRegister>().AddData(TutorialIdent::InGameCheddar);
  if (auto* animator = cat.get<engine::Animator>()) animator->play("Idle_Front_Left");
  instCheddar = &cat;
}
void StageObjectGroupActive::DestoryCheddar() {
  if (instCheddar) instCheddar->destroy();
  if (TutorialCheddarRoot) TutorialCheddarRoot->setActive(false);
}
