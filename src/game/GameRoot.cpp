#include "game/GameRoot.hpp"

#include "framework/UISystem.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/EffectSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

GameRoot::GameRoot()
    : ui_(std::make_unique<::UISystem>()),
      userData_(std::make_unique<UserDataSystem>()),
      effects_(std::make_unique<::EffectSystem>()),
      tutorials_(std::make_unique<::TutorialSystem>()) {
  CurGameType = GameType::Main;
  instance_ = this;
}

GameRoot::~GameRoot() { instance_ = nullptr; }
