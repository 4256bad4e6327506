/*
 * Gives behaviour to the effects that are more than particles, and lets a developer play any
 * effect of a table by its name. The `effect` command looks the name up in `all`, whose entry is a
 * plain function made by playInTheMiddle for that class. It works out the middle of the screen,
 * has the effect system play the class there, and gives the effects that need it a text or an
 * animation.
 */
#include "stage/effects/SpareEffects.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Screen.hpp"
#include "game/GameRoot.hpp"
#include "stage/effects/IconTextEffect.hpp"
#include "stage/effects/ItemUpgradeEffect.hpp"
#include "stage/effects/ManagerTalkEffect.hpp"
#include "stage/EffectSystem.hpp"

#include <algorithm>
#include <map>
#include <utility>

// --- behaviour ---

void ClickEffect::fields(engine::Fields& f) {
  Effect::fields(f);
  f.add<&ClickEffect::mainobj, &ClickEffect::seasonalobj>(this);
}
void ClickEffect::Play(engine::Vec2 worldPos, engine::Object* followTrans) {
  Effect::Play(worldPos, followTrans);
  // Asked at each Play, since a reused effect may last have been shown outside the event, or in
  // it.
  bool isEvent = GameRoot::isEvent();
  mainobj->setActive(!isEvent);
  seasonalobj->setActive(isEvent);
}

void ClickFacilityEffect::fields(engine::Fields& f) {
  Effect::fields(f);
  f.add<&ClickFacilityEffect::text>(this);
}
void ClickFacilityEffect::SetText(const std::string& words) {
  text->setText(words);
  if (ani) ani->play("Show");
}

void DiceEffect::fields(engine::Fields& f) {
  Effect::fields(f);
  f.add<&DiceEffect::dice>(this);
}
// Hidden at each enabling, so that a die used again doesn't show its last throw before
// PlayAnimation.
void DiceEffect::enabled() { dice->object.setActive(false); }
void DiceEffect::PlayAnimation(const std::string& key) {
  dice->object.setActive(true);
  dice->Play(key);
}

void DustEffect::fields(engine::Fields& f) {
  Effect::fields(f);
  f.add<&DustEffect::duration>(this);
}
void DustEffect::StartAni(engine::Vec2 targetScreenPos) {
  // Read from the object itself, so a start in mid-flight goes on from there and takes the full
  // duration again.
  StartPos = object.place.worldPosition();
  EndPos = targetScreenPos;
  timeDelta = 0;
  isFlying_ = true;
  object.setActive(true);
}
void DustEffect::update(float seconds) {
  if (!isFlying_) return;
  timeDelta += seconds;
  // With a duration of 0.5, 0.2 seconds give a share of 0.4. The cap makes a long frame end
  // exactly on EndPos rather than beyond it.
  float share = std::min(timeDelta / duration, 1.f);
  object.place.setWorldPosition(StartPos + (EndPos - StartPos) * share);
  if (share < 1) return;
  isFlying_ = false;
  // The callback is taken out before it runs, and the flight is already marked as over, so it may
  // set a new OnEnd and start another flight.
  std::exchange(OnEnd, {})();
}

// --- all that there are, for developers ---

namespace {

template <class T>
void playInTheMiddle() {
  auto& screen = engine::Screen::current();
  engine::Vec2 middle = screen.pixels() / 2;
  // Effects of the UI take the middle in pixels; the others need it in the camera's world.
  if (!T::path.ui && screen.camera()) middle = screen.camera()->toWorld(middle);
  GameRoot::EffectSystem().MultiPlay<T>(middle, [](T& effect) {
    effect.SetAutoRemove(true, 2);
    if constexpr (std::is_same_v<T, DiceEffect>) effect.PlayAnimation("Throw");
    if constexpr (std::is_base_of_v<VillageIconTextEffect, T>) effect.SetText("100", true);
    if constexpr (std::is_same_v<T, ClickFacilityEffect>) effect.SetText("+100");
  });
}

// Registers the class with the engine as well as making its entry for the table.
template <class T>
std::pair<const std::string_view, void (*)()> one(const char* name) {
  engine::Known<T> known(name);
  return {name, playInTheMiddle<T>};
}
// For classes whose own files already hold their engine::Known: only the entry is made.
template <class T>
std::pair<const std::string_view, void (*)()> played(const char* name) {
  return {name, playInTheMiddle<T>};
}

// The keys are views of string literals, which outlive the map. A name put together at run time
// would not.
const std::map<std::string_view, void (*)()> all{
    one<ClickEffect>("ClickEffect"),
    one<ClickEffect02>("ClickEffect02"),
    one<ClickFacilityEffect>("ClickFacilityEffect"),
    one<DiceEffect>("DiceEffect"),
    one<DirectMakeEffect>("DirectMakeEffect"),
    one<DustEffect>("DustEffect"),
    one<FacilityEarnGoldEffect>("FacilityEarnGoldEffect"),
    one<FacilityEndChangeClawSecond>("FacilityEndChangeClawSecond"),
    one<FacilityEndChangeClawThird>("FacilityEndChangeClawThird"),
    one<FacilityInfluencerEffect>("FacilityInfluencerEffect"),
    one<FacilityLvUpEffect>("FacilityLvUpEffect"),
    one<FacilityOpenEffect>("FacilityOpenEffect"),
    one<FacilitySlotEffect>("FacilitySlotEffect"),
    one<FacilityUpgradeEffect>("FacilityUpgradeEffect"),
    one<GetGoldEffect>("GetGoldEffect"),
    one<SlotClearEffect>("SlotClearEffect"),
    one<StageClearEffect>("StageClearEffect"),
    one<StageOpenEffect>("StageOpenEffect"),
    one<StarTrailEffect>("StarTrailEffect"),
    one<UpgradeEffect>("UpgradeEffect"),
    one<WorldStageopenEffect>("WorldStageopenEffect"),
    played<IconTextEffect>("IconTextEffect"),
    played<ItemUpgradeEffect>("ItemUpgradeEffect"),
    played<ManagerTalkEffect>("ManagerTalkEffect"),
    played<VillageIconTextEffect>("VillageIconTextEffect"),
};

engine::Command effect{"effect", "NAME", [](const engine::Words& words) {
                         auto found = all.find(words.text(0));
                         if (found == all.end()) throw engine::CommandError("there is no such effect");
                         found->second();
                       }};

}  // namespace
