// Starts the game and drives it: on the root object that outlives every scene. Once everything has been loaded it gives
// the systems their turn, answers the back key, and reacts when the player leaves or returns.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "framework/ScreenQueue.hpp"
#include "game/GameRoot.hpp"

#include <memory>

class GameLoop : public engine::Component {
public:
  static void begin();  // puts the root into an empty world

  engine::Ref<engine::Object> Curtain;  // the picture of the start
  engine::Ref<engine::Object> UILock;   // keeps touches away while a screen comes up
  bool LoadComplete = false;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void started() override;
  void update(float seconds) override;

private:
  // --- the start: StartUp.cpp ---
  engine::Routine startGame();
  engine::Routine loadGameData();
  bool tryTo(void (GameLoop::*read)());  // false: the game ends, as something is missing or broken
  void readTables();
  void readSave();
  void reopenSawmill();
  void loadLoadingScreens();
  engine::Routine tellOfNewVersion();
  void tellOfSaves();
  void initSystem();
  void initNewPlayer();
  void initKnownPlayer();

  // --- the run ---
  void pressBack();
  void askToQuit();
  void quit();
  void paused(bool away);
  void sendHeartBeat();
  void sendLaunch();
  void returned();
  void queueTimeAway();  // what was earned meanwhile

  std::unique_ptr<GameRoot> root_;
  int loadingScreens_ = 0;
  bool isLastVersionCheck = false;  // the player has heard of the new version
  engine::Subscriptions disposables_;
  float deltaTime = 0;                        // toward the next second
  ScreenQueue PauseActions;                   // what is due when the player comes back
  double logStageTime = 0, logEventTime = 0;  // seconds of play since the player came back
};
