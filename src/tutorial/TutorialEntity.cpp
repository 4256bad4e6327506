/*
 * Runs one step of a tutorial from its start to Done(). A step that is already known or whose
 * terms aren't met ends before begin(); otherwise its objects are shown and begin() takes over.
 * Waiting is done in routines with a time limit, which finish the step or hand over its target
 * once it is there.
 */
#include "tutorial/TutorialEntity.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/World.hpp"
#include "events/EventSystem.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialMap.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

void TutorialEntity::fields(engine::Fields& f) {
  using Step = TutorialEntity;
  terms.fields(f);
  f.add<&Step::EndTuto, &Step::activeList, &Step::IgnoreDeactiveList, &Step::Done>(this);
}

void TutorialEntity::StartEntity() {
  setEnabled(true);
  if (terms.isKnown()) return Done();
  if (!terms.areMet()) return passOver();
  for (auto& shown : activeList)
    if (shown) shown->setActive(true);
  begin();
}

void TutorialEntity::Done() {
  // A second call, such as from a wait that ends late, must not clear the frame again: another
  // step may be using it by then.
  if (Complete) return;
  for (auto& shown : activeList)
    if (shown && std::ranges::find(IgnoreDeactiveList, shown) == IgnoreDeactiveList.end()) shown->setActive(false);
  frame().clear();
  Complete = true;
}

// An ordinary step counts as complete when passed over; one with EndTuto gives up the whole
// tutorial instead.
void TutorialEntity::passOver() {
  if (EndTuto)
    object.above<TutorialMap>()->GiveUp();
  else
    Done();
}

// --- what steps look at ---

TutorialFrame& TutorialEntity::frame() const { return *object.above<TutorialFrame>(); }

engine::Object* TutorialEntity::find(TutorialIdent id) {
  auto& system = GameRoot::TutorialSystem();
  if (system.IsDynamaicTarget(id)) return system.GetTarget(id);
  auto* known = system.GetRegister(id);
  return known ? known->Target.get() : nullptr;
}

engine::Vec2 TutorialEntity::middleOf(const engine::Object& target) {
  auto* collider = target.get<engine::BoxCollider>();
  return collider ? target.place.toWorld(collider->offset) : target.place.worldPosition();
}

int TutorialEntity::woodIn(int storage) {
  auto* data = currentStage().StorageData.find(storage);
  return data ? data->GetTreeCount() : 0;
}

std::string TutorialEntity::themeName() {
  auto* theme = Tables::GetTable<SeasonalThemeData>().GetData(GameRoot::EventSystem().CurOpenedEventTheme());
  return theme ? localized(theme->name) : std::string();
}

// --- waiting ---

engine::Routine TutorialEntity::wait(std::function<bool()> holds, double limit) {
  // Returns alike when the condition holds and when time is up, so callers who care have to look
  // again.
  auto& world = engine::World::current();
  co_await engine::until([&world, holds, end = world.realTime() + limit] { return holds() || world.realTime() > end; });
}
engine::Routine TutorialEntity::waitAndFinish(std::function<bool()> holds, double limit) {
  co_await wait(holds, limit);
  // Also reached when the limit has passed without the condition holding.
  Done();
}
void TutorialEntity::finishWhen(std::function<bool()> holds, double limit) {
  // What holds already ends the step within this call, without a routine.
  if (holds()) return Done();
  start(waitAndFinish(std::move(holds), limit));
}

engine::Routine TutorialEntity::waitFor(TutorialIdent id, Then then) {
  co_await wait([id] { return find(id) != nullptr; }, untilMissed);
  // Looked up afresh, since the wait may have ended by its limit of 3 seconds.
  if (auto* target = find(id))
    then(*target);
  else
    passOver();
}
// The callback runs within this call or later from the routine, so it must not refer to locals of
// the caller.
void TutorialEntity::whenThere(TutorialIdent id, Then then) {
  if (auto* target = find(id)) return then(*target);
  start(waitFor(id, std::move(then)));
}
