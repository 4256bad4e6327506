#include "tutorial/TutorialSystem.hpp"

#include "engine/Prefab.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "tutorial/TutorialMap.hpp"

#include <algorithm>

static constexpr std::pair<std::string_view, const char*> LoadMapData[] = {
    {"1", "Tutorial_1"},   {"2", "Tutorial_4_1"},
    {"3", "Tutorial_3"},   {"4", "Tutorial_4"},
    {"5", "Tutorial_5_1"}, {"6", "Tutorial_5_2"},
    {"7", "Tutorial_8"},   {"8", "Tutorial_10"},
    {"9", "Tutorial_6"},   {"10", "Tutorial_7"},
    {"11", "Tutorial_9"},  {"12", "Tutorial_11"},
    {"13", "Tutorial_12"}, {"14", "Tuto_WorkSpaceBuildComplete"},
    {"15", "Tutorial_13"}, {"16", "Tutorial_14"},
    {"17", "Tutorial_15"}, {"18", "Tutorial_16"},
    {"19", "Tutorial_17"}, {"20", "Tutorial_18"},
    {"21", "Tutorial_19"}, {"22", "Tutorial_20"}};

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
  if (IsClearTuto(key)) return;
  cleared().emplace_back(key);
  GameRoot::UserData().Save(false);
  Progress = Progress + 1;
}

void TutorialSystem::ClearAll() {
  for (auto& [key, map] : LoadMapData) TutoClear(key);
  if (running_) EndTuto();
}

void TutorialSystem::clearWhatWasPlayed() {
  auto& user = GameRoot::UserData();
  auto& sawmill = user.mainData->StageData;
  bool isLaterStage = sawmill.StageIdx > 1;
  bool hasSold = isLaterStage || user.GetRecordCount(Config::RecordCountKeys::OrderClearCnt) > 0;
  bool hasCanter = hasSold || sawmill.FacilityDataDic.find(Config::FacilityType::Canting_1);
  bool hasCats = sawmill.StageUnitData.Worker.count > 0 && !user.mainData->InGameTruckDataList.empty();
  if (hasCanter || hasCats) TutoClear("1");
  if (hasCanter) TutoClear("3");
  if (hasSold)
    for (auto* key : {"4", "7", "15"}) TutoClear(key);
  if (isLaterStage)
    for (auto* key : {"6", "9", "11", "12"}) TutoClear(key);
}

// --- running ---

static constexpr float betweenTwo = 2;  // seconds for the player

void TutorialSystem::StartTutorial(std::string_view key, bool initCallback) {
  if (initCallback) OnActiveTutoEnd.clear();
  if (std::ranges::find(activeTutoKeys, key) != activeTutoKeys.end()) return;
  activeTutoKeys.emplace_back(key);
  next(0);
}

void TutorialSystem::next(float pause) {
  if (running_ || isComing_) return;
  std::erase_if(activeTutoKeys, [this](auto& key) { return IsClearTuto(key) || addressOf(key).empty(); });
  if (activeTutoKeys.empty()) return OnActiveTutoEnd.fire();
  isComing_ = true;
  if (pause == 0 && GameRoot::UISystem().GetOpenPopupCount() == 0) return load();
  GameRoot::WaitNoPopupCallback({this, &TutorialSystem::load}, pause);
}

void TutorialSystem::load() {
  if (activeTutoKeys.empty()) return;
  engine::instantiateLater(addressOf(activeTutoKeys.front()), *GameRoot::UISystem().UIRootT,
                           [this, alive = engine::AnyRef(this)](engine::Object* loaded) {
                             if (alive) arrived(loaded);
                           });
}

// Meanwhile it may have been cleared in another way, or the scene has changed.
void TutorialSystem::arrived(engine::Object* loaded) {
  isComing_ = false;
  auto* map = loaded ? loaded->get<TutorialMap>() : nullptr;
  bool isWanted = map && !activeTutoKeys.empty() && !IsClearTuto(activeTutoKeys.front());
  if (!isWanted) {
    if (loaded) loaded->destroy();
    if (!map && !activeTutoKeys.empty()) activeTutoKeys.pop_front();
    return next(0);
  }
  running_ = map;
  map->tutorialKey = activeTutoKeys.front();
  if (!map->HasEndPoint) TutoClear(map->tutorialKey);
  map->StartMap();
}

void TutorialSystem::EndTuto() {
  if (!running_) return;
  std::erase(activeTutoKeys, running_->tutorialKey);
  running_->object.destroy();
  running_ = nullptr;
  Progress = Progress + 1;
  next(betweenTwo);
}

bool TutorialSystem::IsActive(std::string_view compareKey) const {
  return running_ && (compareKey.empty() || compareKey == running_->tutorialKey);
}
std::string TutorialSystem::place() const {
  return running_ ? running_->tutorialKey + "/" + running_->step() : std::string();
}

// --- what steps point at ---

void TutorialSystem::AddRegister(TutorialRegister& target) {
  std::erase_if(registerDic, [](auto& known) { return !known; });
  registerDic.push_back(&target);
}
TutorialRegister* TutorialSystem::GetRegister(TutorialIdent ident) const {
  auto shown = std::ranges::find_if(registerDic, [ident](auto& known) {
    return known && known->index == ident && known->isWorking() && known->Target->active();
  });
  return shown == registerDic.end() ? nullptr : shown->get();
}
void TutorialSystem::ClearRegisiter() {
  registerDic.clear();
  std::erase_if(activeTutoKeys, [this](auto& key) { return !IsActive(key); });
  isComing_ = false;
}
