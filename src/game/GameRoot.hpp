// Owns every system of the game for the whole run and leads to them: GameRoot::UserData().Cash. A new system gets a
// forward declaration, an accessor and a member here, and is made in the constructor. Constructors only make plain
// objects, so a test makes a GameRoot and starts just the systems that it needs.
#pragma once
#include "game/GameType.hpp"

#include <memory>

class UserDataSystem;

class GameRoot {
public:
  GameRoot();
  ~GameRoot();
  GameRoot(const GameRoot&) = delete;

  static bool isRunning() { return instance_ != nullptr; }
  static inline GameType CurGameType = GameType::Main;

  static UserDataSystem& UserData() { return *instance_->userData_; }

private:
  static inline GameRoot* instance_ = nullptr;
  std::unique_ptr<UserDataSystem> userData_;
};
