/*
 * Keeps a house plot in step with the village record by looking at it once a second instead of
 * listening for changes. Each look goes through refresh, which sets plot and gauge for whoever
 * watches these properties and switches the objects to match. Building and collecting are left to
 * VillageSystem, and the plot then reads the outcome back and plays the effects.
 */
#include "village/InGameVillageHouse.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Sprite.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "stage/effects/IconTextEffect.hpp"
#include "stage/EffectSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/InGameLumberVillage.hpp"
#include "village/VillageSystem.hpp"

#include <fmt/core.h>

static engine::Known<InGameVillageHouse> known{"InGameVillageHouse"};

void InGameVillageHouse::fields(engine::Fields& f) {
  using H = InGameVillageHouse;
  f.add<&H::houseIndex, &H::House, &H::lockObj, &H::unlockObj, &H::buildBtnObj, &H::coinUITrans, &H::guideUITrans,
        &H::OnClickBuild, &H::OnClickHouse, &H::OnClickGet>(this);
}

void InGameVillageHouse::loaded() {
  if (houseIndex == 0) object.setActive(false);
}
void InGameVillageHouse::enabled() {
  House->setSprite(fmt::format("Village_House_{:02}", houseIndex));
  start(lookEverySecond());
}
engine::Routine InGameVillageHouse::lookEverySecond() {
  for (;;) {
    refresh();
    // Asking every second is harmless: CollectHouse gives 0 until the gauge is full, and
    // OnClickGet then stops before any effect.
    if (VillageSystem::IsAutoHouse(houseIndex)) OnClickGet();
    co_await engine::seconds(1);
  }
}

void InGameVillageHouse::refresh() {
  plot = VillageSystem::IsOpenHouse(houseIndex)     ? Built
         : VillageSystem::CanBuildHouse(houseIndex) ? CanBuild
                                                    : NeedsHouse;
  lockObj->setActive(plot != Built);
  buildBtnObj->setActive(plot == CanBuild);
  unlockObj->setActive(plot == Built);
  gauge = VillageSystem::houseGauge(houseIndex);
}

void InGameVillageHouse::OnClickBuild() {
  VillageSystem::BuildHouse(houseIndex);
  refresh();
  // BuildHouse returns nothing and does nothing when its conditions fail, so plot, freshly read by
  // refresh, is what tells whether a house stands here.
  if (plot != Built) return;
  SoundPlayer::Instance()->PlaySound("effect_village_house_install");
  House->object.place.setScale({0.7f, 0.3f});
  engine::sequence(*this).scale(House->object, 1, 0.5f, engine::Ease::OutBack);
}

void InGameVillageHouse::OnClickHouse() {
  // With nobody hooked to Clicked there is no panel to open, so the view isn't moved either.
  if (Clicked.empty()) return;
  InGameLumberVillage::Focus(object);
  Clicked.run(*this);
}

// --- coins ---

void InGameVillageHouse::OnClickGet() {
  // The coins are already credited and saved when this returns; the rest is display. The effect's
  // setup gets its own copy of the amount.
  BigInteger coins = VillageSystem::CollectHouse(houseIndex);
  if (coins == 0) return;
  refresh();
  GameRoot::EffectSystem().MultiPlay<VillageIconTextEffect>(
      coinUITrans->place.worldPosition(), {this, [coins](VillageIconTextEffect& effect) {
                                             effect.SetText(QfUtility::CalculateMoneyToShortString(coins), true);
                                             effect.SetAutoRemove(true, 1.5f);
                                           }});
  offerManager();
}

// Players who collect for the first time are told who can do that for them.
void InGameVillageHouse::offerManager() {
  static constexpr auto managerTutorial = TutorialSystem::Tuto_18;
  static constexpr int firstHouse = 1;
  auto& tutorials = GameRoot::TutorialSystem();
  if (tutorials.IsClearTuto(managerTutorial)) return;
  // If house 1 already collects by itself, the lesson has no point and is marked as done without
  // being shown.
  if (VillageSystem::IsAutoHouse(firstHouse)) return tutorials.TutoClear(managerTutorial);
  tutorials.StartTutorial(managerTutorial, false);
}
