// The guest of the month: a cat without work, who stays when the player feeds him well. Orders, constructions and
// machines bring snacks, which are fed one by one, and each level that he reaches brings a gift. He comes to players
// who have the third sawmill; everything about him is in the tables OneTimeEvent and OneTimeEventReward.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "framework/GameTime.hpp"
#include "managers/Gifts.hpp"

class FacilityData;
class OneTimeEventSaveData;
namespace Quenfel {
struct OneTimeEventData;
struct OneTimeEventRewardData;
}  // namespace Quenfel

class OneTimeEventSystem : public engine::Tracked {
public:
  engine::Property<int> CurEventIdxProp = -1;  // row of OneTimeEvent
  engine::Property<bool> IsOpenedProp;         // this guest has come; else he is on his way
  engine::Property<int> RemindTimeProp;        // seconds until he goes, or comes
  engine::Property<bool> IsHereProp;           // he can be visited, and has not given everything yet

  const Quenfel::OneTimeEventData* CurEvent() const;                  // null: nobody is here or on his way
  OneTimeEventSaveData* CurUserData() const;                          // the same for the player's record
  static const Quenfel::OneTimeEventRewardData* rewardOf(int level);  // level 0 has no gift; null: no such level
  static int MaxLevel();
  bool IsEnableEnter() const;
  bool IsAllRewarded() const;

  // --- snacks: those of a guest who has had enough are not counted ---
  void CheckOneTimeOpen();                        // an order was paid, and no guest has ever come
  void AddPointByOrder();                         // an order was paid
  void AddPointByWorkSpace();                     // a construction is finished
  void AddPointByMachineUpgrade(int machineIdx);  // it counts on the levels of MachineMultiple
  void FeedTree();

  // --- gifts ---
  bool isLocked(int level) const;  // he has not come so far, or the gift before it waits
  // Hands over the gift of a level, once, and tells what it was.
  Gifts::Given SetReward(int level);

  // --- analytics ---
  void SendEnterLog();  // the player visits him
  void SendPurchaseLog(int level);

  void Create();            // at the start
  void Init();              // another sawmill is played
  void UpdateOneSeconds();  // he comes and goes

  // What the player is shown: events/pages/GuestScreens.cpp. He has come for the very first time, he has brought so
  // many snacks, he is gone.
  static inline engine::Hook<> OnFirstGuest;
  static inline engine::Hook<int> OnSnacks;
  static inline engine::Hook<> OnGoodbye;

private:
  void SetCurEventData();
  static OneTimeEventSaveData* recordOf(int guest);  // null: the player has never met him
  void begin(const Quenfel::OneTimeEventData& guest, bool isHere);
  void InitEventData();
  void followMachines();
  void followMachine(int machineIdx, FacilityData& machine);
  void credit(const char* amount);
  void refresh();  // IsHereProp and RemindTimeProp
  bool isQuiet() const;

  bool hasGuest_ = false;  // CurEventIdxProp keeps the last one's number
  GameTime startDate, endDate;
  engine::Subscriptions disposables;
};
