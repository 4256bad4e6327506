/*
 * Takes the player into a scene and finishes the entry once the stage stands. ChangeMode()
 * recalculates the upgrade tables and calls StartGame(), which loads the atlases and then changes
 * the scene; the sawmill's hub later calls InitPopups(). `firstInit` links these steps: it is
 * false from ChangeMode() until the end of the first InitPopups(), and tells a fresh arrival from
 * a move to the next stage. Subscriptions made at an entry last until the next one or until
 * Clear().
 */
#include "stage/InGameSystem.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "economy/NextStage.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Loading.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/SceneSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <fmt/core.h>

static const Quenfel::SeasonalThemeDataData* openTheme() {
  return Tables::GetTable<SeasonalThemeData>().GetData(GameRoot::EventSystem().CurOpenedEventTheme());
}

static std::string musicOf(GameType type) {
  if (type == GameType::Village) return "bgm_village";
  if (type != GameType::Event) return "bgm";
  return openTheme() ? openTheme()->bgm : "";
}

static std::vector<std::string> stageAtlases() {
  int theme = GameRoot::EventSystem().CurOpenedEventTheme();
  switch (GameRoot::CurGameType) {
    case GameType::Main:
      // The stage number is not padded here, unlike in the stage file's address: stage 3 needs
      // "Atlas_Stage_3". For an event the theme number is appended to each name, so theme 2 gives
      // "Atlas_BG_Machine2".
      return {fmt::format("Atlas_Stage_{}", currentStage().StageIdx), "Atlas_BG_Machine", "Atlas_BG_Vehicle",
              "Atlas_BG_Tree", "Atlas_Skin_Forest"};
    case GameType::Event:
      return {fmt::format("Atlas_Stage_{}", theme), fmt::format("Atlas_BG_Machine{}", theme),
              fmt::format("Atlas_BG_Vehicle{}", theme), fmt::format("Atlas_BG_Tree{}", theme),
              fmt::format("Atlas_Skin_Forest{}", theme)};
    case GameType::Village:
      return {"Atlas_Stage_Village", "Atlas_BG_Machine_Village"};
    case GameType::None:
      break;
  }
  return {};
}

void InGameSystem::ChangeMode(GameType type, std::function<void()> _action) {
  VehicleStatExtention::CalculateUpgradeTable();
  MachineInfoExtention::CalculateUpgradeTable();
  // Must be reset before StartGame(), which would otherwise take a change to the main game for a
  // move to the next stage and show no loading screen.
  firstInit = false;
  StartGame(type, [type, _action] {
    if (_action) _action();
    SoundPlayer::Instance()->PlayBGM(musicOf(type));
  });
}

void InGameSystem::showLoading(GameType type) {
  auto& screen = type == GameType::Village ? GameRoot::VillageLoading
                 : type == GameType::Event ? GameRoot::SeasonalLoading
                                           : GameRoot::Loading;
  // A screen may not be there, and loading then goes on without it.
  if (!screen) return;
  screen->Show(true);
  if (type == GameType::Event && openTheme())
    screen->ShowTip(localized("str_seasonal_load_desc_01", localized(openTheme()->name)));
}

void InGameSystem::StartGame(GameType type, std::function<void()> loadCallback) {
  bool isNextStage = type == GameType::Main && firstInit;  // it has a screen of its own, which is there already
  if (!isNextStage) showLoading(type);
  // Drops what was queued for an entry that never came. An action for the coming entry has to be
  // added after this call.
  OnInitAction.clear();
  // The scene changes only after its atlases have been loaded, and not at all if this system is
  // gone by then.
  Config::Instance()->LoadStageAtlas(stageAtlases(), [alive = engine::AnyRef(this), type, loadCallback] {
    if (alive) GameRoot::SceneSystem().ChangeScene(type, loadCallback);
  });
}

// On the first stage the tutorials bring in the truck and one part of the yard after the other.
static void showLearntParts() {
  auto& tutorials = GameRoot::TutorialSystem();
  auto* stage = InGameLumberStage::current();
  if (!stage || currentStage().StageIdx != 1) return;
  // Gives the first truck once. stage->AddTruck() makes the missing record as it places the truck,
  // so later runs find the list filled and skip this.
  if (tutorials.IsClearTuto(TutorialSystem::Tuto_1) && GameRoot::UserData().CurMode->InGameTruckDataList.empty()) {
    currentStage().AddTruck();
    GameRoot::UserData().Save(false);
    stage->AddTruck(currentStage().TruckCount);
  }
  stage->SetStepObjectActive("greeting", !tutorials.IsClearTuto(TutorialSystem::Tuto_1));
  // While the first tutorial is running, "step1" is left as that tutorial has set it.
  if (!tutorials.IsActive(TutorialSystem::Tuto_1))
    stage->SetStepObjectActive("step1", tutorials.IsClearTuto(TutorialSystem::Tuto_1));
  // The same holds for the third tutorial, with the later steps and the explaining cat.
  if (tutorials.IsActive(TutorialSystem::Tuto_3)) return;
  for (auto* step : {"step2", "step3", "step4"})
    stage->SetStepObjectActive(step, tutorials.IsClearTuto(TutorialSystem::Tuto_3));
  stage->SetTutorialCheddar(false);
}

// The tutorial about the next sawmill begins as soon as the player can pay for that.
void InGameSystem::watchForNextStage() {
  static constexpr auto nextSawmill = TutorialSystem::Tuto_11;
  auto& tutorials = GameRoot::TutorialSystem();
  if (GameRoot::CurGameType != GameType::Main || currentStage().StageIdx != 1 || tutorials.IsClearTuto(nextSawmill))
    return;
  // The parameter is generic because the same function serves both currencies, and its value is
  // not needed. The tutorial's state is checked again here because the subscriptions go on after
  // it has been completed.
  auto look = [&tutorials](auto&) {
    int next = 0;
    if (!tutorials.IsClearTuto(nextSawmill) && TryGetUnlockStage(next)) tutorials.StartTutorial(nextSawmill, false);
  };
  auto& user = GameRoot::UserData();
  user.CurMode->Money.subscribe(disposables, look);
  user.BuildCoin.onChange(disposables, look);
}

void InGameSystem::InitPopups() {
  // Without this, a second entry would add its subscriptions to the old ones, and each change
  // would be handled twice.
  disposables.clear();
  GameRoot::TutorialSystem().Progress.subscribe(disposables, [](int) { showLearntParts(); });
  GameRoot::hideLoadings();
  GameRoot::OrderSystem().CheckAutoOrder();
  // Time away is counted at the first entry after ChangeMode(), not when the player moves on to
  // the next stage.
  if (!firstInit) TimeAway.arrive();
  // `firstInit` still has its old value here: false for a fresh arrival, true for a stage that
  // follows another.
  Entered.run(waiting_, firstInit);
  watchForNextStage();
  OnInitAction.fire();  // what it opens comes first
  waiting_.next();
  nextStage = false;
  // Set last, since the steps above read the old value. From now on StartGame() for the main game
  // counts as a move to the next stage.
  firstInit = true;
}

void InGameSystem::AddForklift(int forklifttype, int forkliftidx) {
  // With no group of this type in the stage's record, nothing is counted and no forklift appears.
  auto* group = currentStage().VehicleUpgradeList.find([&](auto& one) { return one.Index == forklifttype; });
  if (!group) return;
  // The record is raised even when no sawmill is loaded; the hub is told only if it is there to
  // show the forklift at once.
  ++group->ForkliftCount;
  auto* lumber = GetInGame<InGameLumber>();
  if (lumber && lumber->stage) lumber->stage->AddForklift(forkliftidx);
}
