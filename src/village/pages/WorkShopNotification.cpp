/*
 * Feeds the HudSign on the same object with the build time left, whenever the build state or that
 * time changes.
 */
#include "village/pages/WorkShopNotification.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "ui/hud/HudSign.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

static engine::Known<WorkShopNotification> known{"WorkShopNotification"};

void WorkShopNotification::loaded() {
  for (auto* value : {&workshopRecord().CurBuildState, &GameRoot::WorkSpaceSystem().BuildRemindTime})
    value->onChange(disposable, [this](int) { refresh(); });
  refresh();
}
void WorkShopNotification::refresh() {
  bool isBuilding = workshopRecord().CurBuildState == WorkSpaceSystem::Run;
  // Outside the Run state the sign gets 0, whatever time is still stored.
  object.get<HudSign>()->SetTime(isBuilding ? GameRoot::WorkSpaceSystem().BuildRemindTime.get() : 0);
}
