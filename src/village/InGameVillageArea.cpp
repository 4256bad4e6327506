/*
 * Shows one of three looks for an area, led by the area's state in the village record. The look is
 * set at the start, and each later change sets it again. The effect and sound belong to the change
 * handler, so an area that is already open when the scene starts just appears open.
 */
#include "village/InGameVillageArea.hpp"

#include "engine/Fields.hpp"
#include "framework/SoundPlayer.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static engine::Known<InGameVillageArea> known{"InGameVillageArea"};

void InGameVillageArea::fields(engine::Fields& f) {
  using A = InGameVillageArea;
  f.add<&A::areaIndex, &A::lockObj, &A::worksObj, &A::unlockObj, &A::unlockEfcObj, &A::plusBtnTrans>(this);
}

void InGameVillageArea::started() {
  auto* record = villageRecord().VillageAreaDict.find(areaIndex);
  if (!record) return object.setActive(false);
  showState(record->areaState);
  record->areaState.onChange(disposables_, [this](int state) {
    showState(state);
    if (state == VillageSystem::Open) celebrate();
  });
}

void InGameVillageArea::showState(int state) {
  // Progress keeps lockObj on together with worksObj; Open leaves unlockObj as the only one.
  lockObj->setActive(state != VillageSystem::Open);
  worksObj->setActive(state == VillageSystem::Progress);
  unlockObj->setActive(state == VillageSystem::Open);
}

void InGameVillageArea::celebrate() {
  unlockEfcObj->setActive(true);
  SoundPlayer::Instance()->PlaySound("effect_tutorial_appear");
}
