/*
 * Counts a log down by its clips and by its pieces: phase_ says which clip plays, left_ how many
 * pieces are not yet out. CuttingWood, deliver and resume go through cut(), so paying and pushing
 * follow one rule.
 */
#include "production/InGameFacilityResawing.hpp"

#include "engine/Fields.hpp"

#include <fmt/core.h>

static engine::Known<InGameFacilityResawing> known{"InGameFacilityResawing"};

static constexpr int phases = 3;

void InGameFacilityResawing::begin() {
  phase_ = 1;
  left_ = productsOfRound();
}
int InGameFacilityResawing::productsOfRound() const {
  return TreeInfoData::units(inputTreeGrade) / TreeInfoData::units(outputTreeGrade);
}
std::string InGameFacilityResawing::workClip() const { return fmt::format("Run_{}", phase_); }

float InGameFacilityResawing::workLength() const {
  float length = 0;
  for (int phase = 1; phase <= phases; ++phase) length += charAni->length(fmt::format("Run_{}", phase));
  return length;
}

bool InGameFacilityResawing::isWorkDone(float) {
  if (!charAni->isPlayedThrough(workClip())) return false;
  // After Run_3 phase_ becomes 4: no clip starts and the work counts as done.
  if (++phase_ <= phases) StartCharAni(workClip());
  return phase_ > phases;
}

void InGameFacilityResawing::CuttingWood() {
  if (GetState() == State::Working && left_ > 0 && !cut()) ChangeState(State::WorkingWait);
}

// Each piece is paid when it is cut, also when it has to wait for room.
bool InGameFacilityResawing::cut() {
  // isProduct_ marks a piece that is paid but still inside, so a second try pushes it without
  // paying again.
  if (!isProduct_) earn();
  isProduct_ = !pushProduct();
  if (!isProduct_) --left_;
  return !isProduct_;
}

bool InGameFacilityResawing::deliver() {
  while (left_ > 0)
    if (!cut()) return false;
  tData.reset();
  showManagerTalk();
  return true;
}

void InGameFacilityResawing::resume() {
  if (!cut()) return;
  // Stopped in phase 3 or later, it has no clip left and goes to End.
  ++phase_;
  ChangeState(phase_ <= phases ? State::Working : State::End);
}
