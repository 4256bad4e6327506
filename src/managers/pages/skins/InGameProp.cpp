/*
 * Moves the cats to and fro before a machine and dresses both cats and machine. Each cat runs by
 * itself from update, while the outfit and the machine's picture change only when the page asks
 * for it.
 */
#include "managers/pages/skins/InGameProp.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Image.hpp"
#include "framework/Config.hpp"
#include "framework/Random.hpp"
#include "game/StageData.hpp"

#include <algorithm>

#include <fmt/core.h>

static engine::Known<InGameProp> known{"InGameProp"};
static engine::Known<InGamePropManager> knownCat{"InGamePropManager"};

// --- the cats ---

void InGamePropManager::fields(engine::Fields& f) {
  f.add<&InGamePropManager::cat, &InGamePropManager::from, &InGamePropManager::to, &InGamePropManager::seconds>(this);
}
void InGamePropManager::Set(const std::string& skin) { cat->setSkin(skin); }

void InGamePropManager::update(float passed) {
  static constexpr float patience = 5;
  // It starts at 0, so the first update already draws lots. After that a cat stands or walks, with
  // even chances, for five seconds at a time.
  untilNext_ -= passed;
  if (untilNext_ <= 0) {
    untilNext_ = patience;
    isWalking_ = Random::ofLooks(2) == 1;
  }
  if (isWalking_) {
    // The share of the way, not a distance: with seconds at 4, a frame of 0.1 adds 0.025. The
    // clamp lands on exactly 0 or 1, which is what the turn below compares with.
    way_ = std::clamp(way_ + (isOnTheWayBack_ ? -passed : passed) / seconds, 0.f, 1.f);
    if (way_ == 0 || way_ == 1) isOnTheWayBack_ = way_ == 1;
  }
  object.place.setPosition(from + (to - from) * way_);
  // If to lies right of from, he faces right on the way out and left on the way back; otherwise
  // the reverse.
  bool facesRight = (to.x > from.x) != isOnTheWayBack_;
  const char* does = !isWalking_ ? "Idle" : facesRight ? "Move_Right" : "Move_Left";
  // Played only on a change, not anew in each frame.
  if (cat->state() != does) cat->play(does);
}

// --- the whole ---

void InGameProp::fields(engine::Fields& f) { f.add<&InGameProp::machine, &InGameProp::charRoots>(this); }

void InGameProp::ChangeChar(const std::string& loadPath) {
  for (auto& cat : charRoots) cat->Set(loadPath);
}
void InGameProp::ChangeMachine(int machineIdx) {
  auto* built = currentStage().FacilityDataDic.find(machineIdx);
  // A machine that isn't built counts as speed level 0. Looks are numbered one above the grade, so
  // grade 0 takes the picture ending in 01.
  int look = MachineInfoExtention::FindGrade(machineIdx, built ? built->SpeedLevel.get() : 0) + 1;
  machine->setSprite(Config::GetDynamicImg(fmt::format("Dynamic_Icon_BigMachine_{}_{:02}", machineIdx, look)));
}
