#include "village/WorkSpaceSystem.hpp"

#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "village/WorkSpaceData.hpp"

static constexpr const char* PrefsKey_StartPlayTime = "playerprefskey_order_play_time";

bool WorkSpaceSystem::IsRunWorkSpaceBuilding() const {
  auto& workshop = *GameRoot::UserData().WorkSpaceData;
  if (workshop.ConstructionCntProerty >= 2 || workshop.CurBuildState >= 1) return false;
  bool isFirst = workshop.ConstructionCntProerty == 0;
  return workshop.TreeCntProperty < DefineExtention::whole(isFirst ? "workshop_cant_count" : "workshop_cant_count2");
}

void WorkSpaceSystem::SavePlayerPrefs() const {
  engine::App::current().preferences().set(PrefsKey_StartPlayTime, buildPlayTime);
}
void WorkSpaceSystem::LoadPlayerPrefs() {
  buildPlayTime = engine::App::current().preferences().number(PrefsKey_StartPlayTime);
}
