/*
 * Settles once which rules a piggy bank follows: at level 1 the new ones, above it the old.
 */
#include "shop/PiggyBankData.hpp"

#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

bool PiggyBankData::IsOldVersion() {
  if (PiggyBankVersion == -1) {
    PiggyBankVersion = PiggyBankLevel() == 1 ? 1 : 0;
    // Asked for here, as the version is a plain int.
    requestSave();
  }
  return PiggyBankVersion == 0;
}

PiggyBankData& piggyBankRecord() { return GameRoot::UserData().mainData->PiggyBankData; }
