/*
 * Shows a decoration's place as an outline or as the decoration itself, depending on whether its
 * index is in the player's list. It listens to that list while it is enabled, and a purchase makes
 * the decoration spring up from a squashed shape.
 */
#include "village/InGameVillageObject.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Sprite.hpp"
#include "village/VillageData.hpp"

#include <fmt/core.h>

static engine::Known<InGameVillageObject> known{"InGameVillageObject"};

static constexpr int firstObject = 1001;

void InGameVillageObject::fields(engine::Fields& f) {
  using O = InGameVillageObject;
  f.add<&O::objectIndex, &O::lockObj, &O::unlockObj, &O::OnClickObj>(this);
}

void InGameVillageObject::loaded() {
  if (objectIndex == 0) object.setActive(false);
}
void InGameVillageObject::enabled() {
  // Pictures count from 1 while indexes count from 1001: 1001 gives Village_Place_01, 1012 gives
  // Village_Place_12.
  std::string picture = fmt::format("Village_Place_{:02}", objectIndex - firstObject + 1);
  unlockObj->setSprite(picture);
  lockObj->setSprite(picture + "_Plan");
  refresh();
  villageRecord().VillageObjList.onAdd(disposables_, [this](int added) {
    // Every place hears of every purchase, so each one picks out its own.
    if (added != objectIndex) return;
    refresh();
    unlockObj->object.place.setScale({0.7f, 0.3f});
    engine::sequence(*this).scale(unlockObj->object, 1, 0.4f, engine::Ease::OutBack);
  });
}

bool InGameVillageObject::isOwned() const { return villageRecord().VillageObjList.contains(objectIndex); }
void InGameVillageObject::refresh() {
  lockObj->object.setActive(!isOwned());
  unlockObj->object.setActive(isOwned());
}
void InGameVillageObject::OnClickObj() { Clicked.run(objectIndex); }
