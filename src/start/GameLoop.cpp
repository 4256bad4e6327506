/*
 * Drives the running game from its start to its exit. begin sets seed and date and puts up the
 * root object; loaded creates the systems and ties the app's callbacks to them. From then on
 * update passes each frame's time on and, once LoadComplete is set, ticks the systems, counts play
 * time and handles the back key. Leaving saves the game and sends a heart beat; returning resets
 * the counters and queues in PauseActions what the player is to be told of the time away.
 */
#include "start/GameLoop.hpp"

#include "economy/Unlocks.hpp"
#include "engine/App.hpp"
#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Loading.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Random.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/Moment.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "platform/pages/PopupLocalPushAgreement.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QuenfelNative.hpp"
#include "platform/Services.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/OpenSlotAdSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/popups/PopupMessage.hpp"
#include "ui/stage/PopupOfflineReward.hpp"
#include "village/pages/PopupOfflineRewardVillage.hpp"

static engine::Known<GameLoop> known{"GameLoop"};

static constexpr float quitAfter = 1;        // seconds, for the last save
static constexpr float leastHeartBeat = 10;  // seconds of play

void GameLoop::fields(engine::Fields& f) { f.add<&GameLoop::Curtain, &GameLoop::UILock>(this); }

static constexpr const char* dateOfSeededPlay = "2026-01-01 12:00:00";

// With a seed the game repeats itself, so the date must not be today's. A restart goes on with both.
static void obeyOptions(const engine::App& app) {
  // A clock that already runs means a restart inside the same app: seeding again would repeat the
  // random numbers and turn the date back.
  if (app.clock() > 0) return;
  auto& options = app.options();
  if (options.seed) Random::seed(options.seed);
  // A date given in the options wins, even with a seed; a seed alone brings the fixed date.
  std::string date = options.clock.empty() && options.seed ? dateOfSeededPlay : options.clock;
  if (auto now = GameTime::parse(date)) TimeSystem::setCurTime(*now);
}

void GameLoop::begin() {
  obeyOptions(engine::App::current());
  engine::Prefab::load("GameRoot").instantiate(engine::Screen::current().ui()).setActive(true);
}

void GameLoop::loaded() {
  // The root comes first, because the callbacks set below reach their systems through GameRoot.
  root_ = std::make_unique<GameRoot>();
  auto& app = engine::App::current();
  app.isPlayable = [this] { return LoadComplete && GameRoot::InGameSystem().ReadyInGame(); };
  app.onPause = [this](bool away) { paused(away); };
  app.whileAway = [] { GameRoot::PluginSystem().Notifications.ring(); };
  TimeSystem::runBy([] { return engine::App::current().clock(); });
}

// Buyers go on their way while the game stands still.
static void tellOrdersOfTimeAway() {
  // The app's clock runs on while the world's stands still. With 500 seconds on the one and 440 on
  // the other, 60 were spent away.
  GameRoot::OrderSystem().timeAway = engine::App::current().clock() - engine::World::current().realTime();
}

void GameLoop::update(float seconds) {
  GameRoot::PluginSystem().Services->deliver(engine::App::current().clock());  // the start waits for some answers
  tellOrdersOfTimeAway();
  if (!LoadComplete) return;
  GameRoot::UserData().Update(seconds);
  GameRoot::PluginSystem().Update(seconds);
  GameRoot::VehicleSystem().Update(seconds);
  // Taking off 1 instead of setting 0 keeps the rest: 1.02 leaves 0.02 for the next second. After
  // a frame of 3 seconds the missed ticks follow one per frame.
  if (deltaTime >= 1) {
    GameRoot::callSystems(Moment::EverySecond);
    deltaTime -= 1;
  }
  deltaTime += seconds;
  // Time in the village goes into neither counter, so it doesn't bring a heart beat nearer.
  if (GameRoot::CurGameType == GameType::Main) logStageTime += seconds;
  if (GameRoot::CurGameType == GameType::Event) logEventTime += seconds;
  if (engine::Input::current().back()) pressBack();
}

// --- the back key ---

void GameLoop::pressBack() {
  // The key is ignored during tutorials and loading screens, which must not be closed or left
  // halfway.
  if (GameRoot::TutorialSystem().IsActive() || Loading::isAnyShown()) return;
  // With a popup open the key closes that one; the question about leaving comes when none is left.
  if (GameRoot::UISystem().GetOpenPopupLastUI())
    GameRoot::UISystem().ClosePopupBackBtn();
  else
    askToQuit();
}

void GameLoop::askToQuit() {
  GameRoot::UISystem().OpenUI<PopupMessage>(
      {this, [this](PopupMessage& popup) {
         popup.Show(localized("str_popup_exit_title"), localized("str_popup_exit_desc"), {this, &GameLoop::quit});
       }});
}

void GameLoop::quit() {
  // Saved at once, before the wait, so the exit finds the writing already begun.
  GameRoot::UserData().Save(true);
  after(quitAfter, [] {
    GameRoot::PluginSystem().OnApplicationPause(true);
    QuenfelNative::Exit();
  });
}

// --- leaving and coming back ---

void GameLoop::paused(bool away) {
  // Until loading is complete there is no full state to save, and a save now could replace a good
  // one.
  if (!LoadComplete) return;
  auto& timeAway = GameRoot::InGameSystem().TimeAway;
  if (away) {
    // Asked before putAway, which changes the answer. A second leave without a return still saves,
    // but tells the plug-ins nothing and sends no second heart beat.
    bool hasLeft = timeAway.isPutAway();  // a game that is put away is closed now
    timeAway.putAway();
    GameRoot::UserData().Save(true);
    if (hasLeft) return;
  }
  GameRoot::PluginSystem().OnApplicationPause(away);
  if (away)
    sendHeartBeat();
  else
    returned();
}

void GameLoop::sendHeartBeat() {
  // Stage and event time count together: 6 and 5 seconds are enough, 6 and 3 are not. A beat that
  // is held back doesn't raise the count either.
  if (logStageTime + logEventTime < leastHeartBeat) return;
  auto& beats = GameRoot::UserData().HeartBeatCount;
  QfAnalyticsProp::AllEvent("heart_beat", {{"stage", ProjectUtility::GetLogStageIdx()},
                                           {"count", beats.text()},
                                           {"time", int(logStageTime)},
                                           {"event", int(logEventTime)}});
  // Raised after sending, so the event carries the number of beats before it.
  beats += 1;
}

void GameLoop::sendLaunch() {
  auto& user = GameRoot::UserData();
  QfAnalyticsProp::AllEvent("launch",
                            {{"stage", ProjectUtility::GetLogStageIdx()},
                             {"ads_count", user.GetRecordCount(Config::RecordCountKeys::AdWatchCount)},
                             {"inapp_count", user.GetRecordCount(Config::RecordCountKeys::BuyInAppCountTotal)},
                             {"no_ads", int(GameRoot::ShopSystem().NoAds)},
                             {"group", DefineExtention::plain("noads_package_type") == 1 ? "A" : "B"}});
}

void GameLoop::queueTimeAway() {
  auto& game = GameRoot::InGameSystem();
  if (!game.TimeAway.due() || !game.CurInGame) return;  // between two scenes: the next entry tells of it
  bool isVillage = GameRoot::CurGameType == GameType::Village, isTaught = GameRoot::TutorialSystem().IsActive();
  // In the middle of an entry or a tutorial no popup may be queued; the stage is handed the time
  // away instead.
  if (!isVillage && (game.isEntering() || isTaught)) return game.addTimeAway();
  if (isTaught) return;  // the next visit pays
  // This only queues the popup. returned starts the queue once everything else is settled.
  PauseActions.add(isVillage ? &PopupOfflineRewardVillage::open : &PopupOfflineReward::open);
  if (!PopupLocalPushAgreement::isDue()) return;
  // Goes before the agreement, so that it opens after other popups have gone.
  PauseActions.add([](auto next) { GameRoot::WaitNoPopupCallback(next, 0); });  // a tutorial may have begun
  PauseActions.add([](auto next) { GameRoot::UISystem().OpenUI<PopupLocalPushAgreement>({}, next); });
}

void GameLoop::returned() {
  // The next heart beat then covers the play since this return and not the same seconds twice.
  logStageTime = logEventTime = 0;
  GameRoot::PluginSystem().Notifications.AllClearNotification();
  // Drops what an earlier return left unplayed, or its popups would come along with the new ones.
  PauseActions.clear();
  GameRoot::UISystem().closeNamed("PopupEventTeaser");
  // Must come before queueTimeAway, which asks whether the time away is due.
  GameRoot::InGameSystem().TimeAway.comeBack();
  // No update has run since the return, so the orders would still reckon with the time from before
  // the leave.
  tellOrdersOfTimeAway();
  GameRoot::OrderSystem().UpdateOneSecond();  // nobody pays for a wait that is over
  queueTimeAway();
  // Nothing is waiting in the queue in this case, since queueTimeAway adds no popup during a
  // tutorial.
  if (GameRoot::TutorialSystem().IsActive()) return;
  if (auto& ads = GameRoot::PluginSystem().ADProp; ads.IsRewardAdsInit()) ads.LoadRewardedAd();
  // Starts the first queued action; the actions are given a `next` with which the following one
  // can go on.
  PauseActions.next();
  GameRoot::OpenSlotAdSystem().TimeRefresh();
}
