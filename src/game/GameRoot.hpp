// Owns every system of the game for the whole run and leads to them: GameRoot::UserData().Cash. A new system gets a
// forward declaration, an accessor and a member here, and is made in the constructor. Constructors only make plain
// objects, so a test makes a GameRoot and starts just the systems that it needs.
#pragma once
#include "game/GameType.hpp"

#include <memory>

class EffectSystem;
class TutorialSystem;
class UISystem;
class UserDataSystem;

class GameRoot {
public:
  GameRoot();
  ~GameRoot();
  GameRoot(const GameRoot&) = delete;

  static bool isRunning() { return instance_ != nullptr; }
  static inline GameType CurGameType = GameType::Main;

  static ::UISystem& UISystem() { return *instance_->ui_; }
  static UserDataSystem& UserData() { return *instance_->userData_; }
  static ::EffectSystem& EffectSystem() { return *instance_->effects_; }
  static ::TutorialSystem& TutorialSystem() { return *instance_->tutorials_; }

private:
  static inline GameRoot* instance_ = nullptr;
  std::unique_ptr<::UISystem> ui_;
  std::unique_ptr<UserDataSystem> userData_;
  std::unique_ptr<::EffectSystem> effects_;
  std::unique_ptr<::TutorialSystem> tutorials_;
};
