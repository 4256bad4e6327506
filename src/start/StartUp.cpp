// How the game starts: everything is loaded one after the other, then every system is set up for the player's state,
// then the stage opens.
#include "economy/MachineInfoExtention.hpp"
#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "engine/Prefab.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Screen.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/EventPages.hpp"
#include "events/pages/PageEventLoading.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Loading.hpp"
#include "framework/Localize.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/Language.hpp"
#include "game/Moment.hpp"
#include "game/NewStageRecords.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "platform/GameVersion.hpp"
#include "platform/pages/PopupUpdate.hpp"
#include "platform/pages/ServicePages.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfPlatformLoginProp.hpp"
#include "platform/QfRemoteProp.hpp"
#include "platform/QuenfelNative.hpp"
#include "save/SaveFile.hpp"
#include "save/SaveFolder.hpp"
#include "shop/pages/ShopPages.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "start/GameLoop.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/stage/StagePages.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <fmt/ranges.h>
#include <unistd.h>

// Must equal the number of load calls in loadLoadingScreens: the start waits until the counter has
// exactly this value.
static constexpr int loadingScreens = 4;
static constexpr float littleMemory = 2;  // gigabytes

// In units of 1e9 bytes. A value in the options wins, and 0 there means that the device is asked:
// 1,000,000 pages of 4096 bytes give 4.096. Both factors become float before they are multiplied,
// as the product may not fit into a long.
static float memory() {
  float chosen = engine::App::current().options().memory;
  return chosen ? chosen : float(sysconf(_SC_PHYS_PAGES)) * float(sysconf(_SC_PAGESIZE)) / 1e9f;
}

void GameLoop::started() {
  engine::Sprites::current().load("Atlas_UI_Loading");  // before all others: the curtain is of it
  engine::Sprites::current().readAhead("Atlas_UI_Loading", true);
  start(startGame());
}

// The roots of the UI are set first, since the loading screens are later put under UIRootT. Then
// the start waits for the time from the web, and no table or save is read before it is known.
engine::Routine GameLoop::startGame() {
  auto& ui = GameRoot::UISystem();
  auto& screen = engine::Screen::current();
  ui.UIRootT = &screen.ui();
  ui.HUDUIRootT = &screen.hud();
  ui.WorldCanvas = &screen.worldUI();
  ui.LockScreen = UILock;
  // Exactly 2 still counts as little memory and leaves the cache mode off.
  ui.cacheMode = memory() > littleMemory;
  if (engine::App::current().options().developer)
    engine::Prefab::load("UI/Debug/CheatWindow").instantiate(screen.ui()).setActive(true);
  GameRoot::PluginSystem().Init();
  TimeSystem::GetWebTime();
  co_await engine::until([] { return TimeSystem::IsWebTimeKnown(); });
  co_await loadGameData();
}

// Needs Tables::Instance(), so it may run only after Tables::Create. If no theme was stored,
// firstTheme is used.
static void takeEventDates() {
  constexpr int firstTheme = 20001;
  auto& preferences = engine::App::current().preferences();
  Tables::Instance()->ResetCheatData(preferences.text("CHEAT_EVENT_DATE"),
                                     preferences.number("CHEAT_EVENT_THEME", firstTheme));
}

// Whatever is missing or broken here ends the game with its name; nothing half-loaded goes on.
bool GameLoop::tryTo(void (GameLoop::*read)()) {
  // Only runtime_error and what derives from it is handled here; other exceptions pass through.
  // The caller has to stop when it gets false, since fail() is followed by a normal return.
  try {
    (this->*read)();
    return true;
  } catch (const std::runtime_error& error) {
    engine::App::current().fail(error.what());
    return false;
  }
}

void GameLoop::readTables() {
  SoundPlayer::Create();
  Config::Create();
  Tables::Create();
  if (engine::App::current().options().developer) takeEventDates();
}

void GameLoop::readSave() {
  auto& user = GameRoot::UserData();
  user.useStore(nullptr);  // first, so that a restart finds the folder free
  auto& app = engine::App::current();
  auto save = std::make_unique<SaveFile>(openSaveFolder(app.options().data));
  // Looks the time up at each call, so a later backup is seen without setting this again. Nothing
  // stored gives nullopt, which differs from an empty text.
  save->lastBackupTime = [&preferences = app.preferences()]() -> std::optional<std::string> {
    if (!preferences.has("LAST_BACKUP_TIME")) return std::nullopt;
    return preferences.text("LAST_BACKUP_TIME");
  };
  QfAnalyticsProp::begin(app.options().data);  // nobody else plays in this folder now
  if (GameRoot::PluginSystem().IsInitAttribution) QfAnalyticsProp::AttributionSendReadyLog();
  user.useStore(std::move(save));
  // Both hooks are set before Load, so that they are in place for the first load and for each save
  // after it. They ask GameRoot for the systems when they run and hold none of them.
  user.BeforeSave.set([] {
    GameRoot::WorkSpaceSystem().SavePlayerPrefs();
    GameRoot::PiggyBankSystem().arriveAll();
    GameRoot::InGameSystem().TimeAway.storeLeaving();
  });
  user.BeforeLoad.set([] { GameRoot::WorkSpaceSystem().LoadPlayerPrefs(); });
  user.Load();
  // Comes after Load, as the language is part of what was loaded; reopenSawmill needs the loaded
  // data as well.
  LocalizeExtention::language = user.Language;
  reopenSawmill();
}

// After a reload the player is back in the same place. An event may have ended meanwhile.
void GameLoop::reopenSawmill() {
  auto& user = GameRoot::UserData();
  // Takes the wish and puts Main back in one step, so it counts for a single start.
  GameType last = std::exchange(InGameSystem::sawmillToReopen, GameType::Main);
  if (last != GameType::Event) return;
  // Must come before the two questions below, which depend on which event is open now. If either
  // says no, LastMode stays as it was loaded.
  GameRoot::EventSystem().UpdateOpendEvent();
  if (!GameRoot::EventSystem().isEnableEnter() || !GameRoot::EventSystem().IsJoined()) return;
  user.LastMode = GameRoot::CurGameType = last;
  user.ChangeDataMode(DataState::Event);
  currentStage().SetStageIdx(GameRoot::EventSystem().CurOpenedEventTheme());
  user.SyncHUDCurrency(-1);
}

// Each step uses the one before. If tables or save can't be read the routine ends there,
// LoadComplete stays false and the curtain stays up.
engine::Routine GameLoop::loadGameData() {
  if (!tryTo(&GameLoop::readTables)) co_return;
  co_await QfRemoteProp::FetchRemote();
  if (!tryTo(&GameLoop::readSave)) co_return;
  // The graphics setting comes from the save, so Config can be loaded again only now.
  Config::Instance()->ReLoad(GameRoot::UserData().SlowGraphic);
  co_await engine::until([] { return Config::Instance()->IsLoadComplete(); });
  loadLoadingScreens();
  co_await engine::until([this] { return loadingScreens_ == loadingScreens; });
  GameRoot::PluginSystem().StartAttribution();
  GameRoot::PluginSystem().LoginProp->InitPlatformLogin();
  co_await tellOfNewVersion();

  initSystem();
  SoundPlayer::Instance()->BgmSwitch(GameRoot::UserData().Bgm);
  SoundPlayer::Instance()->EffectSwitch(GameRoot::UserData().Effect);
  sendLaunch();
  co_await engine::endOfFrame();
  co_await engine::endOfFrame();
  LoadComplete = true;
  // The force is needed: the root begins as Main, and reopenSawmill may have set Event already.
  // Unforced, a LastMode equal to the current type would return early, and ready with the whole
  // FirstScene round would never run.
  GameRoot::ChangeGameType(
      GameRoot::UserData().LastMode,
      [this] {
        GameRoot::InGameSystem().OnInitAction.add({this, &GameLoop::tellOfSaves});
        GameRoot::callSystems(Moment::FirstScene);
      },
      true);
  Curtain->destroy();
}

// From the second start on, players of a version that is too old hear of the new one first, and may go on.
engine::Routine GameLoop::tellOfNewVersion() {
  auto& preferences = engine::App::current().preferences();
  // Asked before the build is written below; afterwards the key is there at every start.
  bool isFirstStart = !preferences.has(Config::FernbiteLastVersion);
  preferences.set(Config::FernbiteLastVersion, GameVersion::build);
  // The threshold itself is new enough: with 120, build 120 goes on and 119 gets the popup.
  if (isFirstStart || GameVersion::build >= DefineExtention::plain(Config::ReplaceForceUpdateVersion)) co_return;
  static constexpr int aboveTheCurtain = 30001;
  isLastVersionCheck = false;
  GameRoot::UISystem().OpenUI<PopupUpdate>({this, [this](PopupUpdate& popup) {
                                              popup.canvas().order = aboveTheCurtain;
                                              popup.Init({this, [this](bool passed) { isLastVersionCheck = passed; }});
                                            }});
  // Until the popup exists GetUI may give null, hence the check. The back key only hides the
  // popup; the wait ends when its callback has brought true.
  co_await engine::until([this] {
    auto* popup = GameRoot::UISystem().GetUI<PopupUpdate>();
    if (popup && popup->IsShown() && engine::Input::current().back()) popup->Hide();
    return isLastVersionCheck;
  });
}

static void say(const std::string& text) { sayMessage(localized("str_notice"), text); }

// The player must know what became of the save, before anything else: the next start knows nothing of it.
void GameLoop::tellOfSaves() {
  auto& user = GameRoot::UserData();
  // Empties the list while taking it, so the same damage is told once. Two names are shown as "a,
  // b".
  auto damaged = std::exchange(user.store()->setAside, {});
  if (!damaged.empty()) say(localized("str_save_damaged", fmt::format("{}", fmt::join(damaged, ", "))));
  // The subscription lives as long as disposables_. Only a change to true is told, and the message
  // waits until no popup is open.
  user.CannotSave.subscribe(disposables_, [](bool cannot) {
    auto tell = [] { say(localized("str_save_failed")); };
    if (cannot) GameRoot::WaitNoPopupCallback({&GameRoot::UISystem(), tell}, 0);
  });
}

// The screens arrive later and in no fixed order, so each one is counted. A screen that couldn't
// be made is counted too: its reference stays as it was and the start goes on, which is why users
// of these references test them first. The type_identity argument only tells the lambda which
// class to look for.
void GameLoop::loadLoadingScreens() {
  auto load = [this]<class T>(engine::Ref<::Loading>& into, std::type_identity<T>) {
    engine::instantiateLater(T::path.path, *GameRoot::UISystem().UIRootT, [this, &into](engine::Object* screen) {
      if (screen) into = screen->get<T>();
      ++loadingScreens_;
    });
  };
  load(GameRoot::Loading, std::type_identity<LoadingBasic>{});
  load(GameRoot::NextStageLoading, std::type_identity<LoadingNextStage>{});
  load(GameRoot::VillageLoading, std::type_identity<LoadingVillage>{});
  load(GameRoot::SeasonalLoading, std::type_identity<PageEventLoading>{});
}

// The pages are connected before any system is set up, so a system can already open them. Stage 1
// with an empty storage counts as a new player; stage 2, or stage 1 with something stored, as a
// known one. Both then share the Start round.
void GameLoop::initSystem() {
  connectStagePages();
  connectEventPages();
  connectShopPages();
  connectServicePages();
  auto& stage = currentStage();
  if (stage.StageIdx == 1 && stage.StorageData.empty())
    initNewPlayer();
  else
    initKnownPlayer();
  GameRoot::callSystems(Moment::Start);
}

void GameLoop::initNewPlayer() {
  auto& user = GameRoot::UserData();
  // An id that is already there is kept, as a player who left before storing anything comes
  // through here again.
  if (!user.UUID) user.SetUUID(QfUtility::GetUUID());
  changeLanguage(QuenfelNative::deviceLanguage());
  eventRecord().isWeekInit = false;
  GameRoot::callSystems(Moment::NewPlayer);
  GameRoot::InGameSystem().NextGameStage(true, false);  // this saves: a game that is closed now must find all of this
  // Only this branch hands over a callback, so known players don't send the install event.
  GameRoot::PluginSystem().InitMax([] { QfAnalyticsProp::AllEvent("install", {}); });
}

void GameLoop::initKnownPlayer() {
  MachineInfoExtention::CalculateUpgradeTable();
  VehicleStatExtention::CalculateUpgradeTable();
  GameRoot::PluginSystem().InitMax({});
  GameRoot::TutorialSystem().clearWhatWasPlayed();
  auto& user = GameRoot::UserData();
  Config::Instance()->UpdateFallbackOrder(user.Language);
  // Skins already in the save are left alone; only a save without any gets the first ones.
  if (!user.WorkerSkinData.empty()) return;
  wearFirstSkins(user);
  addFirstSkins(user);
}
