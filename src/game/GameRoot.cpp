/*
 * Sets the single instance_ once the user data exists, and clears it on destruction.
 */
#include "game/GameRoot.hpp"

#include "game/UserDataSystem.hpp"

GameRoot::GameRoot() : userData_(std::make_unique<UserDataSystem>()) {
  CurGameType = GameType::Main;
  instance_ = this;
}

GameRoot::~GameRoot() { instance_ = nullptr; }
