// Steps that wait for time to pass, or for the game to come to what the next line is about.
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "village/VillageData.hpp"

using Storage = Config::TreeStorageType;

// --- time ---

class TutorialEntityWaitTime : public TutorialEntity {
public:
  float waitTime = 0;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityWaitTime::waitTime>(this);
  }

protected:
  void begin() override {
    after(waitTime, [this] { Done(); });
  }
};
static engine::Known<TutorialEntityWaitTime> waitTime{"TutorialEntityWaitTime"};

// The same, however fast the game runs.
class TutorialEntityEventProductTime : public TutorialEntity {
public:
  float Time = 10;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityEventProductTime::Time>(this);
  }

protected:
  void begin() override { waitReally(Time); }
  // The condition is never true, so only the time limit given to finishWhen can end the wait: 10
  // ends it after ten seconds. Zero or less is done at once and never reaches finishWhen.
  void waitReally(double time) {
    if (time <= 0) return Done();
    finishWhen([] { return false; }, time);
  }
};
static engine::Known<TutorialEntityEventProductTime> eventProductTime{"TutorialEntityEventProductTime"};

class TutorialEntityDefineWait : public TutorialEntityEventProductTime {
public:
  std::string defineKey;  // a plain constant: seconds

  void fields(engine::Fields& f) override {
    // This goes past the direct base on purpose of its data: Time is not registered, because begin
    // takes the seconds from the constant instead.
    TutorialEntity::fields(f);
    f.add<&TutorialEntityDefineWait::defineKey>(this);
  }

protected:
  // A constant of zero or less ends the step at once, by the check in waitReally.
  void begin() override { waitReally(DefineExtention::plain(defineKey)); }
};
static engine::Known<TutorialEntityDefineWait> defineWait{"TutorialEntityDefineWait"};

// --- wood and money ---

static int woodIn(int storage) { return TutorialEntity::woodIn(storage); }

static bool isFirstLogAtDebarkers() {
  // The two waiting places are added up and must hold exactly one log together: 1 + 0 or 0 + 1
  // will do, 0 + 0 and 1 + 1 will not.
  return woodIn(Storage::PeelingMachine_1_Wait) + woodIn(Storage::PeelingMachine_2_Wait) == 1;
}
static engine::Known<TutorialWait<isFirstLogAtDebarkers>> debarker{"TutorialEntityWaitGetWoodDebarker"};

static bool isAnythingToSell() {
  // One log in any of the three rooms is enough.
  return woodIn(Storage::WoodSaveRoom_1) + woodIn(Storage::WoodSaveRoom_2) + woodIn(Storage::WoodSaveRoom_3) > 0;
}
static engine::Known<TutorialWait<isAnythingToSell>> firstOrder{"TutorialEntityFirstOrder"};

static bool canPayForSecondStage() {
  auto* second = Tables::GetTable<Quenfel::StageData>().GetData(2);
  auto& user = GameRoot::UserData();
  // Without data for stage 2 there is nothing to pay for, so the wait is over; this test must also
  // come first because the rest reads through the pointer. Mind the pairs: cost_2 is held against
  // BuildCoin, cost_1 against Money. Both must be covered, and the exact amount is enough.
  return !second ||
         (user.BuildCoin >= second->stage_build_cost_2 && user.CurMode->Money.get() >= second->stage_build_cost_1);
}
static engine::Known<TutorialWait<canPayForSecondStage>> checkCurrency{"TutorialEntityCheckCurrency"};

// While the player waits for the first logs, time runs faster.
class TutorialEntityWaitGetWood : public TutorialEntity {
public:
  // The speed belongs to the whole world, so it is put back here rather than in the finishing
  // condition. It becomes 1, whatever it was before the step.
  void disabled() override { engine::World::current().speed = 1; }

protected:
  void begin() override {
    engine::World::current().speed = 4;
    // The third log ends the wait, and more than three do as well.
    finishWhen([] { return woodIn(Storage::Forest_1) >= 3; });
  }
};
static engine::Known<TutorialEntityWaitGetWood> waitGetWood{"TutorialEntityWaitGetWood"};

// So much of the first forest is felled that somebody has to plant it.
static bool isForestFelled() {
  static constexpr int REMIND_TREECOUNT_IN_FOREST = 18;
  auto* stage = InGameLumberStage::current();
  // With no stage the answer is yes, so the tutorial does not hang. Otherwise a count of 17 still
  // waits and 18 goes on.
  return !stage || stage->MindTreeCountProperty >= REMIND_TREECOUNT_IN_FOREST;
}
static engine::Known<TutorialWait<isForestFelled>> purchasePlanter{"TutorialEntityPurchasePlanter"};

// --- others ---

static void nothing() {}
static engine::Known<TutorialAct<nothing>> firstSlotWait{"TutorialEntityFirstSlotWait"};  // there are no slots

// The village's second area can be entered.
static bool isAreaOpen() {
  // The two numbers are equal by chance of meaning: one is a key in the dictionary, the other a
  // state.
  static constexpr int secondArea = 2, open = 2;
  auto* area = villageRecord().VillageAreaDict.find(secondArea);
  // An area without a record counts as open. One with a record must have exactly this state; a
  // higher one does not pass.
  return !area || area->areaState == open;
}
static engine::Known<TutorialWait<isAreaOpen>> waitAreaOpen{"TutorialEntityWaitAreaOpen"};

// An animation of something has played through once.
class TutorialEntityWaitAni : public TutorialEntity {
public:
  TutorialIdent AniId = TutorialIdent::None;
  std::string WaitAni;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityWaitAni::AniId, &TutorialEntityWaitAni::WaitAni>(this);
  }

protected:
  void begin() override {
    auto* there = find(AniId);
    auto* animator = there ? there->get<engine::Animator>() : nullptr;
    // No such object, or one without an animator, has nothing to wait for.
    if (!animator) return Done();
    // The animator is held by a Ref, not a bare pointer, because it may go away during the wait;
    // the Ref is then empty and the step ends instead of reading a dead object.
    finishWhen([this, animator = engine::Ref(animator)] { return !animator || animator->isPlayedThrough(WaitAni); });
  }
};
static engine::Known<TutorialEntityWaitAni> waitAni{"TutorialEntityWaitAni"};
