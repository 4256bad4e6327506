// Brings the player to a place: loads its scene behind a loading screen, gives a cleared stage its successor, switches
// between the sawmill and the event's sawmill, and lets in the popups that wait at the entry.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "framework/ScreenQueue.hpp"
#include "game/GameType.hpp"
#include "managers/CardBoxReward.hpp"
#include "stage/InGameMode.hpp"
#include "stage/TimeAway.hpp"

class InGameSystem : public engine::Tracked {
public:
  engine::Ref<InGameMode> CurInGame;  // of the scene that is there; empty between two scenes
  template <class T>
  T* GetInGame() const {  // null when another kind of scene is there
    return dynamic_cast<T*>(CurInGame.get());
  }
  PanAndZoom* camera() const { return CurInGame ? CurInGame->ingameCamera.get() : nullptr; }  // null between two scenes
  void RegisteInGame(InGameMode& mode) { CurInGame = &mode; }

  // --- starting ---
  void ChangeMode(GameType type, std::function<void()> _action);
  void StartGame(GameType type, std::function<void()> loadCallback);
  void InitPopups();  // when the stage stands
  bool ReadyInGame() const { return firstInit; }
  bool isEntering() const { return waiting_.isBusy(); }  // something that is due at the entry is shown or still waits
  void addTimeAway() { CameBack.run(waiting_); }         // the player has left and come back meanwhile
  void NextActionClear() { waiting_.clear(); }           // what still waits is not shown
  engine::Hook<> OnInitAction;                           // once, at the next entry
  // Filled by the pages, which queue what is due. `Entered` tells whether the stage is a new one.
  static inline engine::Hook<ScreenQueue&, bool> Entered;
  static inline engine::Hook<ScreenQueue&> CameBack;  // to a sawmill that owes the player something

  // --- another stage: StageProgress.cpp ---
  bool ClearStage();  // the player's way: pays for the next stage and goes there; false when the money is short
  void Get_StageReward(engine::Callback<> hideaciton);  // shows the card boxes that the change of stages brought
  void InitStageData(int stage);
  // The stage that the data set names now; `Init`: the very first one of a new player, which the start loads.
  void NextGameStage(bool Init, bool nextStage);
  void CheatGoToGameStage(int stage);  // the developers' way to any stage: StageJump.cpp

  // --- another place: GameModes.cpp ---
  // To the event's sawmill or back, with its records; the callback runs when its systems are ready.
  void ChangeInGameMode(GameType type, bool isForce, std::function<void()> _callBack = {});
  void ChangeVillageScene(bool enter);
  // Loads the scene of this type; `ready` runs when it is there. Without `isForce` the present type is left alone.
  void ChangeGameType(GameType type, std::function<void()> ready, bool isForce);
  void InitGameType();  // none: while the game loads anew
  void ReLoadGame();
  static inline GameType sawmillToReopen = GameType::Main;  // by the start that follows a reload
  ::TimeAway TimeAway;                                      // from the place that is played

  void NewEventStage();  // the event's sawmill begins anew: EventStage.cpp

  void AddForklift(int forklifttype, int forkliftidx);
  bool IsNextGameStageStorageTree = false;  // the new stage begins with some wood
  bool nextStage = false;                   // the entry follows a cleared stage
  void Clear() { disposables.clear(); }

private:
  void watchForNextStage();
  static void showLoading(GameType type);  // of the place to which they go, before the old one goes
  void leaveScene(std::function<void()> then);
  void buildNextStage(bool Init, bool nextStage);
  void prepareEventStage();
  void enterMode(GameType type, bool isForce, std::function<void()> _callBack);

  std::vector<OpenedBox> stageRewards_;  // to be shown at the entry
  bool firstInit = false;                // false until the first entry after ChangeMode
  engine::Subscriptions disposables;
  ScreenQueue waiting_;
};
