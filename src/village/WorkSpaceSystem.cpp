#include "village/WorkSpaceSystem.hpp"

#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "village/WorkSpaceData.hpp"

bool WorkSpaceSystem::IsRunWorkSpaceBuilding() const {
  auto& workshop = *GameRoot::UserData().WorkSpaceData;
  if (workshop.ConstructionCntProerty >= 2 || workshop.CurBuildState >= 1) return false;
  bool isFirst = workshop.ConstructionCntProerty == 0;
  return workshop.TreeCntProperty < DefineExtention::whole(isFirst ? "workshop_cant_count" : "workshop_cant_count2");
}
