// A player who has just begun: the first stage with its first facility. For tests of what the game reads from the
// player's state. The tutorials are over.
#pragma once
#include "economy/MachineInfoExtention.hpp"
#include "framework/Config.hpp"
#include "framework/Localize.hpp"
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <gtest/gtest.h>

class NewPlayer : public testing::Test {
protected:
  NewPlayer() {
    if (!Tables::IsCreate()) Tables::Create();
    LocalizeExtention::language = Config::Language::en;  // a test before may have chosen another one
    MachineInfoExtention::CalculateUpgradeTable();
    build(101);
    GameRoot::TutorialSystem().ClearAll();
  }

  IUserDataMode& mode() { return *GameRoot::UserData().CurMode; }
  void build(int facility, int level = 1, int speedLevel = 1) {
    currentStage().FacilityDataDic.add(facility, facility, level, speedLevel);
  }
  void enterEvent() {
    GameRoot::CurGameType = GameType::Event;
    GameRoot::UserData().ChangeDataMode(DataState::Event);
    currentStage().StageIdx = 20001;
    build(10101);
  }

private:
  GameRoot root_;
};
