// The gem piggy bank.
#pragma once
#include "framework/GameTime.hpp"
#include "game/SavedProperty.hpp"

class PiggyBankData {
public:
  GameTime ResetRemindTime;
  SavedProperty<int> PiggyBankLevelProperty = 1;
  SavedProperty<int> PiggyBankSaveGemProperty;
  int PiggyBankVersion = -1;  // -1: not decided yet

  int PiggyBankLevel() const { return PiggyBankLevelProperty; }
  int PiggyBankSaveGem() const { return PiggyBankSaveGemProperty; }
  // Banks that had passed level 1 before versions existed follow the old rules for good.
  bool IsOldVersion();
};

PiggyBankData& piggyBankRecord();  // the player's
