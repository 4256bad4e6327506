/*
 * Moves gems into the bank in two ways. spent() takes a share of what the player pays and banks it
 * after a short wait; earn() takes fixed rewards and banks them at once, or after a flight if a
 * page listens to OnGems. onTheWay_ counts gems promised but not yet in, so arriveAll can bank
 * them early and timers that end later add nothing twice. Both ways end in SetToSaveGem, which
 * keeps to the cap; the change of the saved number then updates the badge.
 */
#include "shop/PiggyBankSystem.hpp"

#include "badges/BadgeRule.hpp"
#include "economy/RewardEffects.hpp"
#include "engine/driver/Commands.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "shop/PiggyBankData.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

#include <nlohmann/json.hpp>

using Values = Config::RecordKeys;

static bool isOpen() { return GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9); }
static void refreshBadge() { GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::PiggyBankFull); }

static BadgeRule full{GameNotificationSystem::PiggyBankFull, BadgeRule::Calls, [](int) {
                        bool isNews = GameRoot::UserData().GetRecordValue(Values::PiggyBackDailyNoti) == 1;
                        return isOpen() && isNews && GameRoot::PiggyBankSystem().IsFullPiggyBank();
                      }};

void PiggyBankSystem::Init() {
  disposables.clear();
  auto& user = GameRoot::UserData();
  // Taken before subscribing, as spent() measures the first change against it.
  gemsBefore_ = user.Cash;
  user.Cash.onChange(disposables, [this](int gems) { spent(gems); });
  piggyBankRecord().PiggyBankSaveGemProperty.onChange(disposables, [this](int) {
    if (IsFullPiggyBank()) GameRoot::UserData().SetRecordValue(Values::PiggyBackDailyNoti, 1);
    refreshBadge();
  });

  auto& facilities = currentStage().FacilityDataDic;
  for (auto& [idx, facility] : facilities) follow(idx, facility);
  facilities.onAdd(disposables, [this](int idx, FacilityData& facility) { follow(idx, facility); });
  // The cap depends on NoAds and the rules version as well as on the level; a bank above it is cut
  // down to it.
  if (piggyBankRecord().PiggyBankSaveGem() > cap()) piggyBankRecord().PiggyBankSaveGemProperty = cap();
  // If Init runs again, the old handler goes first, so that a reset of the scene calls arriveAll
  // once.
  GameRoot::OnResetScene.remove(reset_);
  reset_ = GameRoot::OnResetScene.add({this, &PiggyBankSystem::arriveAll});
}

// Each morning it reminds of a full one.
void PiggyBankSystem::UpdateOneSecond() {
  GameTime dayBegan = GameRoot::ShopSystem().ResetTime.plusSeconds(-StoredTime::oneDay);
  if (!StoredTime::isNewDay(piggyBankRecord().ResetRemindTime, dayBegan)) return;
  if (IsFullPiggyBank()) GameRoot::UserData().SetRecordValue(Values::PiggyBackDailyNoti, 1);
  refreshBadge();
}

// --- how much fits in ---

int PiggyBankSystem::GetToTargetGem(int level) const {
  auto& rows = Tables::GetTable<PiggyBank>().DataList();
  auto* row = Tables::GetTable<PiggyBank>().GetData(level);
  // A level without a row gets the last row's capacity.
  if (!row) row = &rows.back();
  bool isGolden = GameRoot::ShopSystem().NoAds;
  if (piggyBankRecord().IsOldVersion()) return isGolden ? row->max_value_noads : row->max_value_nomal;
  return isGolden ? row->new_max_value_noads : row->new_max_value_nomal;
}
int PiggyBankSystem::cap() const { return GetToTargetGem(piggyBankRecord().PiggyBankLevel()); }
bool PiggyBankSystem::IsFullPiggyBank() const { return piggyBankRecord().PiggyBankSaveGem() >= cap(); }
bool PiggyBankSystem::isLargest() const {
  // Takes the levels to run from 1 without gaps: with 5 rows, level 5 is the largest.
  return piggyBankRecord().PiggyBankLevel() >= int(Tables::GetTable<PiggyBank>().DataList().size());
}
int PiggyBankSystem::GetPiggyBankGemMin() const {
  return DefineExtention::whole(piggyBankRecord().IsOldVersion() ? "piggy_bank_gem_min" : "piggy_bank_new_gem_min");
}

// --- where the gems come from ---

void PiggyBankSystem::spent(int gemsLeft) {
  static constexpr int share = 3;
  static constexpr float later = 1.5f;
  if (!isOpen()) return;
  // Going from 100 gems to 90 saves 10 / 3 = 3; the rest is dropped. Gems gained give no positive
  // share, so nothing is saved.
  int saved = (gemsBefore_ - gemsLeft) / share;
  // Moved on even when too little was spent, so two payments of 2 do not add up to a saved gem.
  gemsBefore_ = gemsLeft;
  if (saved < 1) return;
  onTheWay_ += saved;
  GameRoot::WaitTimeAndCallback(later, {this, [this, saved] { arrive(saved); }});
}

static int gemsFor(const char* constant) { return DefineExtention::whole(constant); }
static bool isPlaying() { return !GameRoot::TutorialSystem().IsActive(); }

void PiggyBankSystem::GetToSaveGemByMission() {
  if (isPlaying()) earn(gemsFor("piggiy_bank_gem_used_03"));
}
void PiggyBankSystem::GetToSaveGemByOrder() {
  if (isPlaying() && !GameRoot::isEvent()) earn(gemsFor("piggiy_bank_gem_used_04"));
}
void PiggyBankSystem::GetToSaveGemByWorkSpace() {
  if (isPlaying()) earn(gemsFor("piggiy_bank_gem_used_05"));
}

// Levels at which a machine earns much more, and promotions.
void PiggyBankSystem::follow(int idx, FacilityData& facility) {
  auto reward = [this] {
    if (isOpen()) earn(gemsFor("piggiy_bank_gem_used_02"));
  };
  facility.Level.subscribe(disposables, [idx, reward](int level) {
    for (auto& step : Tables::GetTable<MachineMultiple>().DataList())
      if (step.machine_index == idx && step.level == level) reward();
  });
  facility.SpeedLevel.subscribe(disposables, [idx, reward](int level) {
    // Reaching speed level 11 counts if the table lists 10.
    auto* machine = Tables::GetTable<MachineInfo>().GetData(idx);
    if (machine && std::ranges::count(machine->evolve_progressing, level - 1)) reward();
  });
}

// --- their way into it ---

void PiggyBankSystem::earn(int gems) {
  if (OnGems.empty()) return SetToSaveGem(gems);
  onTheWay_ += gems;
  GameRoot::WaitNoPopupCallback({this, [this, gems] { fly(gems); }}, 0);
}

void PiggyBankSystem::fly(int gems) {
  static constexpr float flight = 1.75f;
  // The bank may have filled up while these gems waited. They are then lost and leave onTheWay_;
  // the min keeps it from going below 0 if arriveAll was faster.
  if (IsFullPiggyBank()) {
    onTheWay_ -= std::min(gems, onTheWay_);
    return OnNoRoom.run();
  }
  OnGems.run(gems);
  GameRoot::WaitTimeAndCallback(flight, {this, [this, gems] { arrive(gems); }});
}

// Say 5 gems are banked early by arriveAll, then 3 more set out. The timer of the 5 takes those 3,
// and their own timer finds 0: the sum stays right.
void PiggyBankSystem::arrive(int gems) {
  int left = std::min(gems, onTheWay_);  // the others have arrived before their time
  onTheWay_ -= left;
  if (left) SetToSaveGem(left);
}

void PiggyBankSystem::SetToSaveGem(int gem) {
  // Remembered first, so OnFull runs only when the bank becomes full, not when gems reach a full
  // one. With a cap of 100, 95 and 10 more make 100.
  bool wasFull = IsFullPiggyBank();
  piggyBankRecord().PiggyBankSaveGemProperty = std::min(cap(), piggyBankRecord().PiggyBankSaveGem() + gem);
  if (!wasFull && IsFullPiggyBank()) OnFull.run();
}

// --- what the player buys ---

void PiggyBankSystem::LevelUp() {
  if (!isLargest()) piggyBankRecord().PiggyBankLevelProperty = piggyBankRecord().PiggyBankLevel() + 1;
  // A larger cap can end the fullness without a change of the saved gems, so their subscription
  // would not refresh the badge.
  refreshBadge();
}

int PiggyBankSystem::GetRewardToPiggyBankBreak() {
  // Read before the bank is emptied, or the effect and the caller would get 0.
  int gems = piggyBankRecord().PiggyBankSaveGem();
  piggyBankRecord().PiggyBankSaveGemProperty = 0;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Cash, gems);
  return gems;
}

// Skips onTheWay_ and the flight, yet the cap still holds.
static engine::Command command{
    "piggy", "GEMS", [](const engine::Words& words) { GameRoot::PiggyBankSystem().SetToSaveGem(words.whole(0)); }};
static engine::StateReport report{"piggy", [](auto& into) {
                                    into = {{"gems", piggyBankRecord().PiggyBankSaveGem()},
                                            {"cap", GameRoot::PiggyBankSystem().cap()},
                                            {"level", piggyBankRecord().PiggyBankLevel()}};
                                  }};
