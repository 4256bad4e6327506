/*
 * Queues the tutorials that are asked for, runs them one at a time, records the seen ones in the
 * player's save, and keeps the objects that steps point at. StartTutorial adds a key, next drops
 * what is cleared or has no file, load waits for a free moment and fetches the prefab, arrived
 * checks it again and starts its map, and EndTuto leads back to next. isComing_ covers the time
 * from next to arrived and running_ the time from there to EndTuto; while either is set, next does
 * nothing.
 */
#include "tutorial/TutorialSystem.hpp"

#include "engine/Prefab.hpp"
#include "engine/ui/Input.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialMap.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

using Keys = TutorialSystem;
// The keys are what saves hold and needn't match the file's number: Tuto_8 is "7" but loads
// Tutorial_8. A key without a row here has no address, so next drops it, and ClearAll and
// AllTutorialInit pass it by.
static constexpr std::pair<std::string_view, const char*> LoadMapData[] = {
    {Keys::Tuto_1, "Tutorial_1"},     {Keys::Tuto_4_1, "Tutorial_4_1"},
    {Keys::Tuto_3, "Tutorial_3"},     {Keys::Tuto_4, "Tutorial_4"},
    {Keys::Tuto_5_1, "Tutorial_5_1"}, {Keys::Tuto_5_2, "Tutorial_5_2"},
    {Keys::Tuto_8, "Tutorial_8"},     {Keys::Tuto_10, "Tutorial_10"},
    {Keys::Tuto_6, "Tutorial_6"},     {Keys::Tuto_7, "Tutorial_7"},
    {Keys::Tuto_9, "Tutorial_9"},     {Keys::Tuto_11, "Tutorial_11"},
    {Keys::Tuto_12, "Tutorial_12"},   {Keys::Tuto_WorkSpaceBuildComplete, "Tuto_WorkSpaceBuildComplete"},
    {Keys::Tuto_13, "Tutorial_13"},   {Keys::Tuto_14, "Tutorial_14"},
    {Keys::Tuto_15, "Tutorial_15"},   {Keys::Tuto_16, "Tutorial_16"},
    {Keys::Tuto_17, "Tutorial_17"},   {Keys::Tuto_18, "Tutorial_18"},
    {Keys::Tuto_19, "Tutorial_19"},   {Keys::Tuto_20, "Tutorial_20"}};

// The list inside the user data itself, so a change is there for the Save that follows.
static std::vector<std::string>& cleared() { return GameRoot::UserData().Tutorial; }

// Empty while nobody has written that tutorial.
static std::string addressOf(std::string_view key) {
  auto* row = std::ranges::find(LoadMapData, key, &std::pair<std::string_view, const char*>::first);
  if (row == std::end(LoadMapData)) return {};
  std::string address = std::string("Tutorial/") + row->second;
  return engine::Prefab::exists(address) ? address : std::string();
}

// --- what the player has seen ---

bool TutorialSystem::IsClearTuto(std::string_view key) const {
  return std::ranges::find(cleared(), key) != cleared().end();
}

void TutorialSystem::TutoClear(std::string_view key) {
  // A second call neither saves nor touches Progress. Maps count on this, as skipping clears a key
  // that may have been cleared at the start.
  if (IsClearTuto(key)) return;
  cleared().emplace_back(key);
  GameRoot::UserData().Save(false);
  Progress = Progress + 1;
}

void TutorialSystem::ClearAll(const std::vector<std::string>& except) {
  for (auto& [key, map] : LoadMapData)
    if (!std::ranges::count(except, key)) TutoClear(key);
  // The running one ends even if its key is in except. It goes last, so that the next it calls
  // finds the others cleared and drops them.
  if (running_) EndTuto();
}

void TutorialSystem::InitTuto(std::string_view key) {
  if (std::erase(cleared(), key) == 0) return;
  GameRoot::UserData().Save(false);
  Progress = Progress + 1;
}
void TutorialSystem::AllTutorialInit() {
  for (auto& [key, map] : LoadMapData) InitTuto(key);
}

// What was done is known. The rest is known to those only who played before there were tutorials: others will still
// hear of it.
void TutorialSystem::clearWhatWasPlayed() {
  // Read before the first TutoClear below, which would fill the list and make an old player look
  // new.
  bool isOld = cleared().empty();
  auto& user = GameRoot::UserData();
  auto& sawmill = mainStage();
  bool isLaterStage = sawmill.StageIdx > 1;
  // Each fact carries the one below it: a later stage counts as a sale, and a sale as a canter.
  // With an empty list, one finished order on the first stage clears "1", "3", "7", "4" and "15";
  // with anything in the list already, just the first three.
  bool hasSold = isLaterStage || user.GetRecordCount(Config::RecordCountKeys::OrderClearCnt) > 0;
  bool hasCanter = hasSold || sawmill.FacilityDataDic.find(Config::FacilityType::Canting_1);
  bool hasCats = sawmill.StageUnitData.Worker.count > 0 && !user.mainData->InGameTruckDataList.empty();
  if (hasCanter || hasCats) TutoClear(Tuto_1);
  if (hasCanter) TutoClear(Tuto_3);
  if (hasSold) TutoClear(Tuto_8);
  if (hasSold && isOld)
    for (auto key : {Tuto_4, Tuto_13}) TutoClear(key);
  if (isLaterStage && isOld)
    for (auto key : {Tuto_5_2, Tuto_6, Tuto_9, Tuto_11}) TutoClear(key);
  if (workshopRecord().ConstructionCntProerty > 0) TutoClear(Tuto_12);
}

// --- running ---

static constexpr float betweenTwo = 2;  // seconds for the player

bool TutorialSystem::exists(std::string_view key) { return !addressOf(key).empty(); }

void TutorialSystem::StartTutorial(std::string_view key, bool initCallback) {
  // Drops what earlier callers hung on the end, before next can fire it.
  if (initCallback) OnActiveTutoEnd.clear();
  // A key that waits or runs isn't queued twice. A cleared one is let in: next removes it and, if
  // nothing else waits, fires OnActiveTutoEnd.
  if (std::ranges::find(activeTutoKeys, key) != activeTutoKeys.end()) return;
  activeTutoKeys.emplace_back(key);
  next(0);
}

void TutorialSystem::playAgain(std::string_view key) {
  // Has to come first, or next would drop the key as cleared. playedAgain_ is also set before the
  // start, for arrived to find.
  InitTuto(key);
  playedAgain_ = key;
  StartTutorial(key, false);
}

void TutorialSystem::next(float pause) {
  if (running_ || isComing_) return;
  std::erase_if(activeTutoKeys, [this](auto& key) { return IsClearTuto(key) || !exists(key); });
  if (activeTutoKeys.empty()) {
    OnActiveTutoEnd.fire();
    // Asked again because the hooks may have started another tutorial, and TutoStart must then
    // stay on.
    if (activeTutoKeys.empty()) TutoStart = false;
    return;
  }
  isComing_ = true;
  // Without a pause it loads within this call; otherwise after the pause, once no popup is open.
  if (pause == 0) return load();
  GameRoot::WaitNoPopupCallback({this, &TutorialSystem::load}, pause);
}

// The player looks at a page, or the touch that opens one isn't over.
static bool isPlayerBusy() {
  auto& input = engine::Input::current();
  return GameRoot::UISystem().isOpenOrComing() || input.held() || input.released();
}

void TutorialSystem::load() {
  // This also runs from delayed calls, and ClearRegisiter may have emptied the queue since.
  if (activeTutoKeys.empty()) return;
  auto& game = GameRoot::InGameSystem();
  bool isArriving = game.CurInGame && game.TimeAway.isOnTheWay();
  if (isPlayerBusy() || isArriving) return GameRoot::WaitNoPopupCallback({this, &TutorialSystem::load}, 0);
  // The hooks may open pages, so the player is checked again below. If he is busy, load starts
  // over once the popups are closed and two seconds have passed, and the hooks run again.
  OnTurn.run();
  auto loadLater = [this] { GameRoot::WaitTimeAndCallback(betweenTwo, {this, &TutorialSystem::load}); };
  if (isPlayerBusy()) return GameRoot::WaitNoPopupCallback({this, loadLater}, 0);
  auto& key = activeTutoKeys.front();
  // The callback holds its own copy of the key, because the queue can change before the prefab is
  // there.
  engine::instantiateLater(addressOf(key), *GameRoot::UISystem().UIRootT,
                           [this, alive = engine::AnyRef(this), key](engine::Object* loaded) {
                             if (alive) arrived(key, loaded);
                           });
}

// What it is about may be over by now, or the player has done it by himself.
bool TutorialSystem::isStillDue(const TutorialMap& map, const std::string& key) {
  if (map.terms.isKnown()) TutoClear(key);
  return !IsClearTuto(key) && map.terms.areMet();
}

void TutorialSystem::arrived(const std::string& key, engine::Object* loaded) {
  auto* map = loaded ? loaded->get<TutorialMap>() : nullptr;
  // False if the queue was reset or another key came to the front during loading. What was loaded
  // is then destroyed and the queue left as it is.
  bool isAwaited = isComing_ && !activeTutoKeys.empty() && activeTutoKeys.front() == key;
  // For a key played again the terms are skipped altogether, so isKnown can't clear it.
  bool isDue = isAwaited && map && !IsClearTuto(key) && (key == playedAgain_ || isStillDue(*map, key));
  if (!isDue) {
    if (loaded) loaded->destroy();
    if (!isAwaited) return;
    // Leaves the queue without being marked as seen, unless its terms said that it is known, so
    // the game may ask for it again. isComing_ has to fall before next, which would return at once
    // otherwise.
    activeTutoKeys.pop_front();
    isComing_ = false;
    return next(0);
  }
  // The player opened something during loading. isComing_ stays on and the key stays in front, so
  // load waits and fetches it anew.
  if (isPlayerBusy()) {
    loaded->destroy();
    return load();
  }
  isComing_ = false;
  playedAgain_.clear();
  // Set before StartMap, since a map without steps calls EndTuto at once, and that does nothing
  // while running_ is empty.
  running_ = map;
  GameRoot::UISystem().Lesson = loaded;
  map->tutorialKey = key;
  if (!map->HasEndPoint) TutoClear(key);
  TutoStart = true;
  map->StartMap();
}

// However it ends: time runs as always, and the view is the player's.
void TutorialSystem::EndTuto() {
  if (!running_) return;
  // The key is read from the map, so this comes before the map goes; running_ in turn is emptied
  // before next, which would return otherwise.
  std::erase(activeTutoKeys, running_->tutorialKey);
  running_->object.destroy();
  running_ = nullptr;
  engine::World::current().speed = 1;
  if (auto* camera = GameRoot::InGameSystem().camera()) camera->EndFollow();
  Progress = Progress + 1;
  next(betweenTwo);
}

bool TutorialSystem::IsActive(std::string_view compareKey) const {
  return running_ && (compareKey.empty() || compareKey == running_->tutorialKey);
}
std::string TutorialSystem::place() const {
  return running_ ? running_->tutorialKey + "/" + running_->step() : std::string();
}
std::optional<engine::Box> TutorialSystem::hand() const {
  return running_ ? running_->object.get<TutorialFrame>()->awaited() : std::nullopt;
}

// --- what steps point at ---

void TutorialSystem::AddRegister(TutorialRegister& target) {
  // Dead entries are swept out on each addition, so the list doesn't grow with objects long gone.
  std::erase_if(registerDic, [](auto& known) { return !known; });
  registerDic.push_back(&target);
}
static bool isShown(const TutorialRegister& known) { return known.isWorking() && known.Target->active(); }

// Asks about this very object, because several may share an ident. TutorialPointer uses it to stay
// with the one it found.
bool TutorialSystem::isShown(TutorialIdent ident, const engine::Object& target) const {
  return std::ranges::any_of(registerDic, [&](auto& known) {
    return known && known->index == ident && known->Target == &target && ::isShown(*known);
  });
}
TutorialRegister* TutorialSystem::GetRegister(TutorialIdent ident, bool hiddenToo) const {
  TutorialRegister* hidden = nullptr;
  for (auto& known : registerDic) {
    if (!known || known->index != ident) continue;
    // A shown entry wins even if a hidden one stands before it: with A hidden and B shown the
    // answer is B. With A alone it is A if hiddenToo is on, and null if not.
    if (::isShown(*known)) return known.get();
    if (hiddenToo && !hidden) hidden = known.get();
  }
  return hidden;
}
void TutorialSystem::RemoveRegister(TutorialIdent ident) {
  std::erase_if(registerDic, [ident](auto& known) { return !known || known->index == ident; });
}

bool TutorialSystem::IsDynamaicTarget(TutorialIdent ident) {
  switch (ident) {
    case TutorialIdent::WorkplaceBuildCompBtn:
    case TutorialIdent::WorkplaceBuildStartBtn:
    case TutorialIdent::VillageBuildFirstHouse:
    case TutorialIdent::VillageHouseCoin:
    case TutorialIdent::VillageFirstHouseBody:
    case TutorialIdent::VillageAreaPlusBtn:
    case TutorialIdent::VillageAreaOpenBtn:
    case TutorialIdent::VillageSecondArea:
      return true;
    default:
      return false;
  }
}
// Idents outside the list above give null here even when registered; GetRegister finds those.
engine::Object* TutorialSystem::GetTarget(TutorialIdent ident) const {
  auto* known = IsDynamaicTarget(ident) ? GetRegister(ident) : nullptr;
  return known ? known->Target.get() : nullptr;
}

void TutorialSystem::ClearRegisiter() {
  registerDic.clear();
  // Keeps the running key alone, as GiveUp still leads through EndTuto. With none running the
  // queue is now empty, and next(0) fires OnActiveTutoEnd.
  std::erase_if(activeTutoKeys, [this](auto& key) { return !IsActive(key); });
  // A prefab still on its way is no longer awaited, so arrived destroys it, unless the same key
  // has been asked for again by then.
  isComing_ = false;
  if (running_)
    running_->GiveUp();
  else
    next(0);
}
