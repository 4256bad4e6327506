/*
 * Picks the guest from the calendar, counts the snacks that play brings and hands out the gifts.
 * InitEventData chooses the row and begin() makes sure that the player has a record for it; from
 * then on CurEvent and CurUserData lead to the two. Snacks go through credit() into SavePoint,
 * FeedTree turns them into Point and Level, and SetReward grants the gift of a level reached.
 * UpdateOneSeconds follows the clock: it opens the event, grants the free gifts left behind, says
 * goodbye and looks for the next guest.
 */
#include "events/OneTimeEventSystem.hpp"

#include "badges/BadgeRule.hpp"
#include "economy/Unlocks.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "framework/Define.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

using Quenfel::OneTimeEventData;
using Quenfel::OneTimeEventRewardData;
using Badges = GameNotificationSystem;

static constexpr int firstStage = 3;

static bool isFeatureOpen() { return GameRoot::UserData().GetRecordValue(Config::RecordKeys::OpenOneTimeEvent) == 1; }

// --- who is here ---

static GameTime startOf(const OneTimeEventData& guest) {
  return TimeSystem::GetConvertUSTimeFromString(guest.start_date);
}
static GameTime endOf(const OneTimeEventData& guest) { return TimeSystem::GetConvertUSTimeFromString(guest.end_date); }
static bool isOn(const OneTimeEventData& guest, GameTime time) { return startOf(guest) <= time && time < endOf(guest); }

const OneTimeEventData* OneTimeEventSystem::CurEvent() const {
  return hasGuest_ ? Tables::GetTable<OneTimeEvent>().GetData(CurEventIdxProp) : nullptr;
}
OneTimeEventSaveData* OneTimeEventSystem::CurUserData() const {
  return hasGuest_ ? recordOf(CurEventIdxProp) : nullptr;
}

// Earlier versions made several for a guest; the last one is his.
OneTimeEventSaveData* OneTimeEventSystem::recordOf(int guest) {
  auto& records = GameRoot::UserData().OneTimeEvents;
  for (size_t i = records.size(); i-- > 0;)
    if (records[i].Idx == guest) return &records[i];
  return nullptr;
}

// A guest on his way gets his record too. His number is set last, so that whoever listens to it
// finds the record, the dates and IsOpenedProp in place.
void OneTimeEventSystem::begin(const OneTimeEventData& guest, bool isHere) {
  if (!recordOf(guest.idx)) GameRoot::UserData().OneTimeEvents.add().CreateNew(guest.idx);
  hasGuest_ = true;
  startDate = startOf(guest);
  endDate = endOf(guest);
  IsOpenedProp = isHere;
  CurEventIdxProp = guest.idx;
}

// The guest of the newest record goes first while his dates last, even if another row is on as
// well. Next comes the first row that is on now, then the first one still to come, both in the
// order of the table and not by date. With none of these nothing is set.
void OneTimeEventSystem::SetCurEventData() {
  GameTime now = TimeSystem::GetCurTime();
  auto& records = GameRoot::UserData().OneTimeEvents;
  auto& guests = Tables::GetTable<OneTimeEvent>();
  if (auto* last = records.empty() ? nullptr : guests.GetData(records.back().Idx); last && isOn(*last, now))
    return begin(*last, true);

  auto& all = guests.DataList();
  auto guest = std::ranges::find_if(all, [&](auto& one) { return isOn(one, now); });
  bool isHere = guest != all.end();
  if (!isHere) guest = std::ranges::find_if(all, [&](auto& one) { return now < startOf(one); });
  if (guest == all.end()) return;
  begin(*guest, isHere);
}

void OneTimeEventSystem::InitEventData() {
  // Cleared first, because SetCurEventData leaves it alone when the calendar has nobody.
  hasGuest_ = false;
  if (isFeatureOpen()) SetCurEventData();
  refresh();
}

void OneTimeEventSystem::refresh() {
  if (hasGuest_) RemindTimeProp = (IsOpenedProp ? endDate : startDate).wholeSecondsSince(TimeSystem::GetCurTime());
  IsHereProp = IsEnableEnter() && !IsAllRewarded();
}

bool OneTimeEventSystem::IsEnableEnter() const {
  // Asks the clock and not IsOpenedProp, which stays true after his end until the goodbye has been
  // said.
  GameTime now = TimeSystem::GetCurTime();
  return CurEvent() && CurUserData() && startDate <= now && now < endDate && isFeatureOpen();
}

const OneTimeEventRewardData* OneTimeEventSystem::rewardOf(int level) {
  auto& rows = Tables::GetTable<OneTimeEventReward>().DataList();
  auto row = std::ranges::find(rows, level, &OneTimeEventRewardData::level);
  return row == rows.end() ? nullptr : &*row;
}
int OneTimeEventSystem::MaxLevel() {
  int highest = 0;
  for (auto& row : Tables::GetTable<OneTimeEventReward>().DataList()) highest = std::max(highest, row.level);
  return highest;
}
// A row of level 0 does not stand in the way, as CreateNew marks it taken.
bool OneTimeEventSystem::IsAllRewarded() const {
  auto* guest = CurUserData();
  return guest && std::ranges::all_of(Tables::GetTable<OneTimeEventReward>().DataList(),
                                      [guest](auto& row) { return guest->isClaimed(row.level); });
}

// --- analytics ---

static QfAnalyticsProp::Parameters whereabouts(std::initializer_list<QfParameter> more) {
  QfAnalyticsProp::Parameters all{{"stage", ProjectUtility::GetLogStageIdx()}, {"main_stage", mainStage().StageIdx}};
  all.insert(all.end(), more);
  return all;
}

void OneTimeEventSystem::SendEnterLog() {
  auto* guest = CurUserData();
  if (!guest || !IsEnableEnter()) return;
  // Despite its name the flag tells that the first visit has been logged. It is saved below
  // together with the count of visits.
  if (!guest->isFirstOpen) {
    guest->isFirstOpen = true;
    QfAnalyticsProp::AllEvent(
        "m_onetime_event_start",
        whereabouts({{"count", int(GameRoot::UserData().OneTimeEvents.size())}, {"event_type", guest->Idx}}));
  }
  ++guest->enterCount;
  GameRoot::UserData().Save(false);
  QfAnalyticsProp::AllEvent("m_onetime_enter_day",
                            whereabouts({{"event_type", guest->Idx}, {"count", guest->enterCount}}));
}

// Reports the place of the level among those with a product, in the order of the table. With
// products at levels 2, 5 and 9, level 5 gives 2, as only level 2 is counted before the loop
// stops.
void OneTimeEventSystem::SendPurchaseLog(int level) {
  int place = 1;
  for (auto& row : Tables::GetTable<OneTimeEventReward>().DataList()) {
    if (row.level == level) break;
    if (!row.product_id.empty()) ++place;
  }
  QfAnalyticsProp::AllEvent("m_onetime_purchase_" + std::to_string(place), {});
}

// --- snacks ---

void OneTimeEventSystem::CheckOneTimeOpen() {
  // Does not look whether the feature is open already: a later call would run OnFirstGuest again,
  // so it is for the time before that.
  if (mainStage().StageIdx < firstStage) return;
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::OpenOneTimeEvent, 1);
  InitEventData();
  OnFirstGuest.run();
}

void OneTimeEventSystem::credit(const char* amount) {
  auto* guest = CurUserData();
  int points = DefineExtention::plain(amount);
  if (points <= 0 || !guest || !IsEnableEnter() || guest->Level >= MaxLevel()) return;
  guest->SavePoint = guest->SavePoint + points;
  GameRoot::UserData().Save(false);
  OnSnacks.run(points);
}
void OneTimeEventSystem::AddPointByOrder() { credit("onetime_event_order_value"); }
void OneTimeEventSystem::AddPointByWorkSpace() { credit("onetime_event_workshop_order_value"); }

void OneTimeEventSystem::AddPointByMachineUpgrade(int machineIdx) {
  auto* machine = currentStage().FacilityDataDic.find(machineIdx);
  if (!machine || !Tables::GetTable<MachineMultiple>().GetData({machineIdx, machine->Level.get()})) return;
  credit(GameRoot::isEvent() ? "onetime_event_seasonal_machine_value" : "onetime_event_machine_value");
}

void OneTimeEventSystem::followMachines() {
  // Old subscriptions go first: kept, they would credit an upgrade twice after another call for
  // the same sawmill.
  disposables.clear();
  auto& machines = currentStage().FacilityDataDic;
  for (auto& [index, machine] : machines) followMachine(index, machine);
  machines.onAdd(disposables, [this](int index, auto& machine) { followMachine(index, machine); });
}
void OneTimeEventSystem::followMachine(int machineIdx, FacilityData& machine) {
  machine.Level.onChange(disposables, [this, machineIdx](int) { AddPointByMachineUpgrade(machineIdx); });
}

// Feeds one snack. The row of the present level tells how many it takes to leave it: with a
// mission_count of 5 and Point at 4, this snack makes Point 0 and raises Level by one; with Point
// at 3 it makes 4. The highest level has nothing to leave for, so feeding stops there.
void OneTimeEventSystem::FeedTree() {
  auto* guest = CurUserData();
  auto* row = guest && guest->Level < MaxLevel() ? rewardOf(guest->Level) : nullptr;
  if (!row || guest->SavePoint < 1) return;
  guest->SavePoint = guest->SavePoint - 1;
  bool isEnough = guest->Point + 1 >= row->mission_count;
  guest->Point = isEnough ? 0 : guest->Point + 1;
  GameRoot::UserData().Save(false);
  if (!isEnough) return;

  guest->Level = guest->Level + 1;
  GameRoot::GameNotification().UpdateNotification(Badges::OneTimeGetReward);
  if (!IsEnableEnter()) return;
  QfAnalyticsProp::AllEvent("m_onetime_lv_up", whereabouts({{"event_type", guest->Idx}, {"idx", guest->Level.get()}}));
  if (guest->Level == MaxLevel())
    QfAnalyticsProp::AllEvent("m_onetime_lv_max", whereabouts({{"event_type", guest->Idx}}));
}

// --- gifts ---

bool OneTimeEventSystem::isLocked(int level) const {
  // Gifts are taken in order. With Level 3 and the first gift taken, 2 is free and 3 stays locked
  // until 2 is taken; level 1 waits for no other.
  auto* guest = CurUserData();
  return !guest || guest->Level < level || (level > 1 && !guest->isClaimed(level - 1));
}

// What is in a gift; the guest himself may be.
static Gifts::List rewardsOf(const OneTimeEventRewardData& row, int guestCard) {
  // In the table this number stands for the guest's own card, and guestCard is put in its place.
  static constexpr int theGuest = 999;
  Gifts::List rewards;
  for (size_t i = 0; i < row.element_type.size(); ++i) {
    bool isGuest = row.element_type[i] == Config::RewardType::Manager && row.element_idx[i] == theGuest;
    rewards.push_back({row.element_type[i], isGuest ? guestCard : row.element_idx[i], row.element_count[i]});
  }
  return rewards;
}

static const Gifts::Terms terms{.sawmill = GameType::Main, .isOneManager = true};

// Claims before granting, so that a second call finds the level taken and returns an empty result.
// A level that is not locked implies a record and with it a current guest, so CurEvent() needs no
// check. Gifts can still be taken after his end, until the goodbye, but are then not logged.
Gifts::Given OneTimeEventSystem::SetReward(int level) {
  auto* guest = CurUserData();
  auto* row = rewardOf(level);
  if (!row || isLocked(level) || guest->isClaimed(level)) return {};
  guest->claim(level);
  auto given = Gifts::grant(rewardsOf(*row, CurEvent()->card_idx), terms);
  GameRoot::UserData().Save(false);
  GameRoot::GameNotification().UpdateNotification(Badges::OneTimeGetReward);
  // The last gift turns IsHereProp false at once, not with the next second.
  refresh();

  if (!IsEnableEnter()) return given;
  QfAnalyticsProp::AllEvent(
      "m_onetime_mission_clear",
      whereabouts({{"event_type", guest->Idx}, {"idx", level}, {"type", row->product_id.empty() ? 0 : 1}}));
  if (level == MaxLevel())
    QfAnalyticsProp::AllEvent("m_onetime_mission_all_clear",
                              whereabouts({{"event_type", guest->Idx}, {"count", guest->enterCount}}));
  return given;
}

// Free gifts that he has earned and not taken.
static std::vector<const OneTimeEventRewardData*> giftsLeft(const OneTimeEventSaveData& guest) {
  // Levels with a product are left out: what has to be bought is not given away at the goodbye.
  std::vector<const OneTimeEventRewardData*> left;
  for (auto& row : Tables::GetTable<OneTimeEventReward>().DataList())
    if (row.level <= guest.Level && row.product_id.empty() && !guest.isClaimed(row.level)) left.push_back(&row);
  return left;
}
// Marks each gift as taken, which also keeps whoIsGone from finding this record again a second
// later. Everything goes into one list, so there is one grant and one result to show.
static Gifts::Given takeGiftsLeft(const OneTimeEventData& guest, OneTimeEventSaveData& record) {
  Gifts::List all;
  for (auto* row : giftsLeft(record)) {
    record.claim(row->level);
    for (auto& reward : rewardsOf(*row, guest.card_idx)) Gifts::add(all, reward);
  }
  return Gifts::grant(all, terms);
}

static int isGiftFree(int level) {
  auto& guests = GameRoot::OneTimeEventSystem();
  auto* row = OneTimeEventSystem::rewardOf(level);
  // IsEnableEnter comes before isClaimed, since it makes sure that CurUserData() is not null.
  return row && row->product_id.empty() && guests.IsEnableEnter() && !guests.isLocked(level) &&
         !guests.CurUserData()->isClaimed(level);
}
static std::vector<int> levelsWithGift() {
  std::vector<int> levels;
  for (int level = 1; level <= OneTimeEventSystem::MaxLevel(); ++level) levels.push_back(level);
  return levels;
}
static BadgeRule gift{Badges::OneTimeGetReward, BadgeRule::Calls, isGiftFree, levelsWithGift};

// --- time ---

void OneTimeEventSystem::Create() {
  InitEventData();
  followMachines();
}

void OneTimeEventSystem::Init() { followMachines(); }

// Nobody says goodbye while the player is busy.
bool OneTimeEventSystem::isQuiet() const {
  bool isSawmill = GameRoot::CurGameType == GameType::Main || GameRoot::CurGameType == GameType::Event;
  auto& place = GameRoot::InGameSystem();
  return isSawmill && place.ReadyInGame() && !place.isEntering() && GameRoot::UISystem().isFree();
}

// He may have gone while the game was closed: then he is missed only when he has left something.
const OneTimeEventData* OneTimeEventSystem::whoIsGone() const {
  // A current guest whose time has ended is returned even with no gift left. For the others, an
  // older record of the same guest is passed over, as recordOf leads to the last one.
  GameTime now = TimeSystem::GetCurTime();
  if (hasGuest_ && IsOpenedProp && now > endDate) return CurEvent();
  for (auto& record : GameRoot::UserData().OneTimeEvents) {
    if (&record != recordOf(record.Idx) || giftsLeft(record).empty()) continue;
    auto* guest = Tables::GetTable<OneTimeEvent>().GetData(record.Idx);
    if (guest && endOf(*guest) < now) return guest;
  }
  return nullptr;
}

void OneTimeEventSystem::UpdateOneSeconds() {
  if (!isFeatureOpen()) return;
  GameTime now = TimeSystem::GetCurTime();
  if (hasGuest_ && !IsOpenedProp && now >= startDate) IsOpenedProp = true;
  bool wasHere = IsHereProp;
  refresh();
  if (wasHere != IsHereProp) GameRoot::GameNotification().UpdateNotification(Badges::OneTimeGetReward);
  auto* gone = isQuiet() ? whoIsGone() : nullptr;
  if (!gone) return;
  // One goodbye per call; if several guests are gone, the next one follows in a later second.
  auto given = takeGiftsLeft(*gone, *recordOf(gone->idx));
  GameRoot::UserData().Save(false);
  if (gone == CurEvent()) {
    // Needed when nobody follows, as begin() is not called then and would leave it true.
    IsOpenedProp = false;
    InitEventData();
  }
  // CurEvent() may be the next guest by now, so the hook gets the row of the one who left.
  OnGoodbye.run(*gone, given);
}
