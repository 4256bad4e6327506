// Changing between the sawmill, the event's sawmill and the village.
#include "badges/GameNotificationSystem.hpp"
#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/World.hpp"
#include "framework/Loading.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static constexpr int moneyForTheFirstTutorial = 1500;

// Unless isForce is set, asking for the mode that is already played returns at once, and ready is
// dropped without being run. With None the type is only noted: ChangeMode isn't called and ready
// isn't handed on.
void GameRoot::ChangeGameType(GameType type, std::function<void()> ready, bool isForce) {
  if (!isForce && type == CurGameType) return;
  TutorialSystem().ClearRegisiter();
  CurGameType = type;
  if (type != GameType::None) InGameSystem().ChangeMode(type, std::move(ready));
  // Until tutorial "1" is cleared, a change of mode that gets this far sets the money back to 1500
  // and clears the workers, whatever was there before.
  if (TutorialSystem().IsClearTuto("1")) return;
  auto& mode = *UserData().CurMode;
  mode.Money = moneyForTheFirstTutorial;
  mode.StageData.StageUnitData.Worker.ClearData();
  mode.StageData.StageUnitData.WorkerInGameUnitList.clear();
}

void GameRoot::ChangeVillageScene(bool enter) {
  OnResetScene.run();
  stopDelayedCalls();
  auto& screen = enter ? VillageLoading : Loading;
  if (screen) screen->Show(true);
  // The side that is being left gets the time: the sawmill's mode on entering the village, the
  // village on leaving it.
  auto& user = UserData();
  (enter ? user.CurMode->LastLoginTime : user.VillageData->LastLoginTime) = TimeSystem::GetCurTime();
  InGameMode* mode = InGameSystem().CurInGame.get();
  if (!mode) return;
  // The type changes only when UnLoad calls back. Leaving the village leads to Main, even if the
  // event's sawmill was played before.
  mode->UnLoad([enter] {
    ChangeGameType(enter ? GameType::Village : GameType::Main, {}, false);
    if (enter) VillageSystem().Init();
    GameNotification().Create();
  });
}

void GameRoot::InitGameType() {
  CurGameType = GameType::None;
  UserData().InitDataState();
}

void GameRoot::ReLoadGame() {
  UserData().Save(true);
  if (Loading) Loading->Show(true);
  engine::App::current().restartSoon();
}
static engine::Command reload{"reload", "", [](const engine::Words&) { GameRoot::ReLoadGame(); }};

void GameRoot::hideLoadings() {
  for (auto* screen : {&Loading, &NextStageLoading, &VillageLoading, &SeasonalLoading})
    if (*screen) (*screen)->Hide(true);
}
