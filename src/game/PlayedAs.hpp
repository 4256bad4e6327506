// While one of these exists, everything is worked out as if the player was in another of their sawmills: what its
// machines earn, which cards there are to draw. Nothing is granted meanwhile, as listeners would look at the wrong one.
//
//   PlayedAs main(GameType::Main);
//   BigInteger perMinute = ProjectUtility::GetFactoryValue();
#pragma once
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

class PlayedAs {
public:
  explicit PlayedAs(GameType sawmill) {  // None: where the player is
    if (sawmill == GameType::None) return;
    GameRoot::CurGameType = sawmill;
    GameRoot::UserData().CurMode = &GameRoot::UserData().modeOf(sawmill);
  }
  ~PlayedAs() {
    GameRoot::CurGameType = type_;
    GameRoot::UserData().CurMode = mode_;
  }
  PlayedAs(const PlayedAs&) = delete;

private:
  GameType type_ = GameRoot::CurGameType;
  IUserDataMode* mode_ = GameRoot::UserData().CurMode;
};
