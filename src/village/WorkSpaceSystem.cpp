/*
 * Runs the workshop's builds: first its two constructions, then the steps of the accepted house.
 * Both share one state in the record, which goes from Idle through Run to Done, and isBuilt
 * decides which kind is meant. Time left is worked out from the stored start time, so a build also
 * advances while the game is closed. Init must come first, then UpdateOneSecond each second;
 * refresh ends a build that is due, and Completed collects the finished one.
 */
#include "village/WorkSpaceSystem.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "framework/Define.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

static constexpr int constructions = 2, passMission = 8;

void WorkSpaceSystem::Init() {
  workshop_construction_time_01 = DefineExtention::whole("workshop_construction_time_01");
  workshop_construction_time_02 = DefineExtention::whole("workshop_construction_time_02");
  workshop_order_dia = DefineExtention::whole("workshop_order_dia");
  workshop_order_dia_second = DefineExtention::value("workshop_order_dia_second");

  disposables.clear();
  mainStage().FacilityDataDic.onAdd(disposables, [this](int, auto&) { checkLock(); });
  workshopRecord().ConstructionCntProerty.subscribe(disposables, [this](int) { checkLock(); });
  workshopRecord().OfferRound.onChange(disposables, [this](int) { watchExpress(); });
  // The listeners are already attached, so when new offers are drawn here, the change of
  // OfferRound reaches watchExpress.
  if (workshopRecord().IsOpenWorkSpace()) workshopRecord().FixOrderList();
  refresh();
  countWaits();
  followBadges();
}

void WorkSpaceSystem::UpdateOneSecond() {
  // Counts the seconds played with an accepted house, including pauses between its steps, and
  // stops once it is done.
  if (workshopRecord().CurOrder() && workshopRecord().CurBuildState != Done) ++buildPlayTime;
  watchExpress();
  refresh();
  countWaits();
}

// --- what is being built ---

int WorkSpaceSystem::buildTime() const {
  if (!isBuilt())
    return workshopRecord().ConstructionCntProerty == 0 ? workshop_construction_time_01 : workshop_construction_time_02;
  auto steps = GetTargetStepData();
  return steps ? steps->build_time : 0;
}

void WorkSpaceSystem::refresh() {
  auto& record = workshopRecord();
  if (record.CurBuildState != Run) {
    // Without a running build the display shows the steps that are really finished.
    CurBuildStepProp = record.OrderBuildStep;
    return;
  }
  GameTime now = TimeSystem::GetCurTime();
  record.StartBuildTime = std::min(record.StartBuildTime, now);  // the device's clock may have been ahead
  // With 600 seconds to build and a start 450 seconds ago, 150 are left. At zero or below the
  // build ends in this same call.
  double left = buildTime() - now.secondsSince(record.StartBuildTime);
  if (left <= 0) return endBuild();
  if (isBuilt()) showStep(left);
  BuildRemindTime = StoredTime::secondsLeft(left);
}

// Moves the start back instead of storing a remainder: a start 450 seconds ago shortened by 100
// becomes one 550 seconds ago. The refresh may therefore end the build before this returns.
void WorkSpaceSystem::shorten(double seconds) {
  if (workshopRecord().CurBuildState != Run) return;
  workshopRecord().StartBuildTime = workshopRecord().StartBuildTime.plusSeconds(-seconds);
  GameRoot::UserData().Save(false);
  refresh();
}
void WorkSpaceSystem::ApplyTimeTravel(int minutes) { shorten(minutes * 60); }

// --- ads ---

int WorkSpaceSystem::secondsOfAdSkip() const {
  return DefineExtention::whole(isBuilt() ? "workshop_order_skip_time" : "workshop_construction_time_skip");
}
void WorkSpaceSystem::NextSkipBuildTime() {
  if (workshopRecord().CurBuildState != Run) return;
  // Set before shorten, whose save then includes it, so the wait for the next skip isn't lost.
  workshopRecord().SkipTime = TimeSystem::GetCurTime();
  shorten(secondsOfAdSkip());
  countWaits();
}

// An empty time means that nothing was used yet, so there is no wait.
static int secondsLeft(GameTime& since, const char* wait) {
  return since ? StoredTime::secondsLeft(StoredTime::untilAgain(since, DefineExtention::whole(wait))) : 0;
}
void WorkSpaceSystem::countWaits() {
  auto& record = workshopRecord();
  // For houses one setting is both the time that an ad takes off and the wait until the next one;
  // constructions have a separate setting for the wait.
  SkipRemindTime =
      secondsLeft(record.SkipTime, isBuilt() ? "workshop_order_skip_time" : "workshop_construction_time_skip_cooltime");
  RefreshRemindTime = secondsLeft(record.OrderRefreshTime, "workshop_order_refresh_time");
}

// --- the end ---

bool WorkSpaceSystem::isWhole(int steps) const {
  auto* order = workshopRecord().CurOrder();
  auto* house = order ? Tables::GetTable<WorkshopOrder>().GetData(order->orderIdx) : nullptr;
  return house && steps >= house->max_step;
}

void WorkSpaceSystem::endBuild() {
  auto& record = workshopRecord();
  BuildRemindTime = CurStepBuildRemindTime = 0;
  // A build advances by at least one step even if the target lags behind: 2 steps with target 0
  // become 3, with target 4 they become 4.
  if (isBuilt()) record.OrderBuildStep = std::max(record.TargetBuildStep, record.OrderBuildStep + 1);
  CurBuildStepProp = record.OrderBuildStep;
  // A construction is one piece and always ends Done. A house returns to Idle between its steps
  // and is Done only with the last.
  record.CurBuildState = !isBuilt() || isWhole(record.OrderBuildStep) ? Done : Idle;
  GameRoot::UserData().Save(false);
}

void WorkSpaceSystem::Completed() {
  // Lets a finished build be collected once: completeConstruction sets the state back to Idle, so
  // a second call ends here.
  if (workshopRecord().CurBuildState != Done) return;
  if (isBuilt())
    completeHouse();
  else
    completeConstruction();
  GameRoot::PiggyBankSystem().GetToSaveGemByWorkSpace();
  GameRoot::OneTimeEventSystem().AddPointByWorkSpace();
  GameRoot::LumberPassSystem().CheckToLumberMission(passMission, 1);
  // The next build starts without the wait left by an ad during this one; countWaits has to follow
  // to show that.
  workshopRecord().SkipTime = {};
  countWaits();
  GameRoot::UserData().Save(false);
}

// --- the constructions ---

bool WorkSpaceSystem::isBuilt() const { return workshopRecord().ConstructionCntProerty >= constructions; }

int WorkSpaceSystem::constructionCost() const {
  return DefineExtention::whole(workshopRecord().ConstructionCntProerty == 0 ? "workshop_cant_count"
                                                                             : "workshop_cant_count2");
}
// True while the site stands idle for lack of wood, not while a construction runs.
bool WorkSpaceSystem::IsRunWorkSpaceBuilding() const {
  return !isBuilt() && workshopRecord().CurBuildState == Idle && workshopRecord().TreeCntProperty < constructionCost();
}

// The first one waits for the second canter, the second one for the next stage.
void WorkSpaceSystem::checkLock() {
  bool hasCanter = mainStage().FacilityDataDic.contains(Config::FacilityType::Canting_2);
  bool isFirst = workshopRecord().ConstructionCntProerty == 0;
  // Once both constructions are done this stays locked, so BuildWorkSpace can't start a third.
  LockConstruction = isBuilt() || !(isFirst ? hasCanter : mainStage().StageIdx > 1);
}

const char* WorkSpaceSystem::whatItWaitsFor() const {
  if (workshopRecord().ConstructionCntProerty == 0) return "str_workshop_text_02";
  return GameRoot::MissionSystem().IsWorkspaceMissionClear() ? "str_workshop_text_01"
                                                             : "str_workshop_desc_need_mission";
}

void WorkSpaceSystem::BuildWorkSpace() {
  auto& record = workshopRecord();
  int cost = constructionCost();
  // Every condition is tested before the wood is taken, so a refused call costs nothing.
  if (LockConstruction || record.CurBuildState != Idle || record.TreeCntProperty < cost) return;
  record.StartBuildTime = TimeSystem::GetCurTime();
  record.CurBuildState = Run;
  record.TreeCntProperty = record.TreeCntProperty - cost;
  GameRoot::UserData().Save(false);
  refresh();
}

void WorkSpaceSystem::completeConstruction() {
  auto& record = workshopRecord();
  // Back to Idle first, or the second construction could not start.
  record.CurBuildState = Idle;
  record.ConstructionCntProerty = record.ConstructionCntProerty + 1;
  QfAnalyticsProp::AllEvent("m_workshop_build",
                            {{"stage", mainStage().StageIdx}, {"lv", record.ConstructionCntProerty.get()}});
  // Tested after the count has risen, so only the second construction brings the first offers. The
  // order below is created after either one.
  if (isBuilt()) {
    QfAnalyticsProp::AllEvent("m_workshop_build_done", {});
    record.ResetOrderList(false);
  }
  GameRoot::OrderSystem().CreateWorkspaceBuildOrder();
}

// --- badges ---

void WorkSpaceSystem::followBadges() {
  using Badges = GameNotificationSystem;
  // The new value is ignored: whichever stock or state changes, all these badges are worked out
  // anew.
  auto update = [](int) {
    for (auto badge : {Badges::EnableWorkSpaceBuild, Badges::CompleteWorkSpaceBuild, Badges::EnableWorkSpaceStepBuild,
                       Badges::EnableWorkSpaceOrderSelect, Badges::WorkspaceBuildComplete,
                       Badges::EnableBlueprintUnlock, Badges::EnableManagerUpgradeGroup})
      GameRoot::GameNotification().UpdateNotification(badge);
  };
  auto& record = workshopRecord();
  for (auto* value : {&record.TreeCntProperty, &record.NailProperty, &record.PaintProperty, &record.CurBuildState,
                      &record.SelectOrderIdx, &record.ConstructionCntProerty, &GameRoot::UserData().BuildCoin})
    value->onChange(disposables, update);
  // Brings the badges up to date at once, without waiting for the first change.
  update(0);
}
