/*
 * Limits the reward states of a pass step to the three known ones and gives access to the player's
 * pass record.
 */
#include "pass/LumberPassData.hpp"

#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

namespace {

// A number such as 7 or -1 becomes Lock.
int knownState(int state) {
  using Info = LumberPassData::LumberPassInfo;
  return state == Info::UnLock || state == Info::Get ? state : Info::Lock;
}

}  // namespace

LumberPassData::LumberPassInfo::LumberPassInfo(int index, int state, int premiumState)
    : Index(index), StateProperty(knownState(state)), PremiumStateProperty(knownState(premiumState)) {}

LumberPassData& passRecord() { return GameRoot::UserData().mainData->LumberPassData; }
