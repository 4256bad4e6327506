// Changing between the sawmill, the event's sawmill and the village.
#include "economy/MachineInfoExtention.hpp"
#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "events/EventData.hpp"
#include "framework/Loading.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/Moment.hpp"
#include "game/NewStageRecords.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

// What was asked for later belongs to the scene that goes.
void InGameSystem::leaveScene(std::function<void()> then) {
  GameRoot::OnResetScene.run();
  GameRoot::stopDelayedCalls();
  disposables.clear();
  NextActionClear();
  InGameMode* mode = CurInGame.get();
  // Emptied before unloading: ChangeInGameMode and ChangeVillageScene both stop when it is null,
  // so a second change cannot start on the way.
  CurInGame = nullptr;
  if (mode)
    mode->UnLoad(std::move(then));
  else
    then();
}

void InGameSystem::ChangeGameType(GameType type, std::function<void()> ready, bool isForce) {
  if (!isForce && type == GameRoot::CurGameType) return;
  GameRoot::TutorialSystem().ClearRegisiter();
  GameRoot::CurGameType = type;
  // None only sets the type: no mode is loaded and ready is not called.
  if (type != GameType::None) ChangeMode(type, std::move(ready));
  if (GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_1)) return;
  // Until the first tutorial is cleared, each change puts the money back to the start and removes
  // the workers, so the tutorial begins from the same state.
  auto& mode = *GameRoot::UserData().CurMode;
  mode.Money = startMoneyOfANewPlayer;
  mode.StageData.StageUnitData.Worker.ClearData();
  mode.StageData.StageUnitData.WorkerInGameUnitList.clear();
}

// --- the event's sawmill and back ---

void InGameSystem::ChangeInGameMode(GameType type, bool isForce, std::function<void()> _callBack) {
  if (!isForce && (type == GameType::None || type == GameRoot::CurGameType)) return;
  GameRoot::UserData().Save(true);
  // The save above happens even if a change is already on the way; nothing else does then, and
  // _callBack is not called.
  if (!CurInGame) return;
  showLoading(type);
  TimeAway.leave();
  leaveScene([this, alive = engine::AnyRef(this), type, isForce, _callBack] {
    if (alive) enterMode(type, isForce, _callBack);
  });
}

void InGameSystem::enterMode(GameType type, bool isForce, std::function<void()> _callBack) {
  auto& user = GameRoot::UserData();
  user.LastMode = type;
  // The data changes before ChangeGameType, whose reset for the tutorial writes to CurMode and
  // would otherwise hit the sawmill just left.
  user.ChangeDataMode(type == GameType::Main ? DataState::Main : DataState::Event);
  eventRecord().IsShowNoads = false;
  // This may build a new stage, so the upgrade table is worked out after it.
  if (type == GameType::Event) prepareEventStage();
  VehicleStatExtention::CalculateUpgradeTable();
  auto ready = [_callBack] {
    GameRoot::UserData().SyncHUDCurrency(-1);
    GameRoot::callSystems(Moment::OtherSawmill);
    GameRoot::UserData().Save(false);
    if (_callBack) _callBack();
  };
  ChangeGameType(type, ready, isForce);
  MachineInfoExtention::CalculateUpgradeTable();
}

// --- the village and back ---

void InGameSystem::ChangeVillageScene(bool enter) {
  GameType from = enter ? GameType::Main : GameType::Village, to = enter ? GameType::Village : GameType::Main;
  // The village is reached from the main sawmill alone: during an event the type is Event instead
  // of Main, and nothing happens.
  if (GameRoot::CurGameType != from || !CurInGame) return;  // there already, or on the way
  showLoading(to);
  TimeAway.leave();
  leaveScene([this, alive = engine::AnyRef(this), enter, to] {
    if (!alive) return;
    ChangeGameType(to, {}, false);
    // Runs as soon as ChangeGameType returns; unlike enterMode, this passes no ready callback to
    // wait for the mode.
    GameRoot::callSystems(enter ? Moment::EnterVillage : Moment::LeaveVillage);
  });
}

// --- anew ---

void InGameSystem::InitGameType() {
  // With None as the present type, ChangeGameType will not turn away the first real type as
  // unchanged.
  GameRoot::CurGameType = GameType::None;
  GameRoot::UserData().InitDataState();
}

void InGameSystem::ReLoadGame() {
  GameRoot::UserData().Save(true);
  // enterMode sets LastMode and ChangeVillageScene leaves it alone, so a reload from the village
  // still notes the last sawmill.
  sawmillToReopen = GameRoot::UserData().LastMode;
  if (GameRoot::Loading) GameRoot::Loading->Show(true);
  engine::App::current().restartSoon();
}
static engine::Command reload{"reload", "", [](const engine::Words&) { GameRoot::ReLoadGame(); }};
