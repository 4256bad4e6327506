#include "production/FacilitySystem.hpp"

#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

bool FacilitySystem::IsOpenFacility(int facility) const {
  return GameRoot::UserData().CurMode->StageData.FacilityDataDic.contains(facility);
}
