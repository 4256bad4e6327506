#include "tutorial/TutorialEntity.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialSystem.hpp"

void TutorialEntity::fields(engine::Fields& f) { f.add<&TutorialEntity::EndTuto>(this); }

void TutorialEntity::Done() {
  frame().clear();
  Complete = true;
}

TutorialFrame& TutorialEntity::frame() const { return *object.above<TutorialFrame>(); }

PanAndZoom* TutorialEntity::stageCamera() {
  auto* mode = GameRoot::InGameSystem().CurInGame.get();
  return mode ? mode->ingameCamera.get() : nullptr;
}

engine::Object* TutorialEntity::find(TutorialIdent id) {
  auto* known = GameRoot::TutorialSystem().GetRegister(id);
  return known ? known->Target.get() : nullptr;
}

engine::Vec2 TutorialEntity::middleOf(const engine::Object& target) {
  auto* collider = target.get<engine::BoxCollider>();
  return collider ? target.place.toWorld(collider->offset) : target.place.worldPosition();
}

engine::Routine TutorialEntity::wait(std::function<bool()> holds) {
  static constexpr double patience = 20;  // real seconds
  auto& world = engine::World::current();
  co_await engine::until(
      [&world, holds, end = world.realTime() + patience] { return holds() || world.realTime() > end; });
}
engine::Routine TutorialEntity::waitAndFinish(std::function<bool()> holds) {
  co_await wait(holds);
  Done();
}
void TutorialEntity::finishWhen(std::function<bool()> holds) { start(waitAndFinish(std::move(holds))); }
