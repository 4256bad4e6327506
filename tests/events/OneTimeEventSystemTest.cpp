/*
 * Plays through the visits of a monthly guest: when he is present, how points from work become
 * levels, and how the gifts for those levels are claimed or paid out when he leaves. Each edition
 * has its own record, and the current one follows the clock. The fixture opens the event on a day
 * in March 2026; tests then either create the system anew at another date or let the clock run on
 * beneath the existing one.
 */
#include "badges/GameNotificationSystem.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/StageData.hpp"
#include "stage/InGameSystem.hpp"

#include <gmock/gmock.h>

using testing::ElementsAre, testing::IsEmpty;

namespace {

class Guest : public NewPlayer {
protected:
  Guest() { meetAt(2026, 3, 10); }

  OneTimeEventSystem& system() { return GameRoot::OneTimeEventSystem(); }
  // Asked for anew on each call, since the current record changes with the edition. A reference
  // kept across meetAt could belong to another month. There must be a current event.
  OneTimeEventSaveData& guest() { return *system().CurUserData(); }
  // Create comes last, because it needs both the time and the record value that marks the event as
  // opened.
  void meetAt(int year, int month, int day) {
    TimeSystem::stopAt(GameTime::of(year, month, day, 12));
    GameRoot::UserData().SetRecordValue(Config::RecordKeys::OpenOneTimeEvent, 1);
    system().Create();
  }
  bool isMarked(int level) {
    return GameRoot::GameNotification().GetData(GameNotificationSystem::OneTimeGetReward, level).on;
  }
};

TEST_F(Guest, IsAlwaysHereOrOnHisWay) {
  struct Case {
    int year, month, day, edition;
    bool isHere;
  };
  // There is one edition a month, counted from January 2026: July 2035 is 9 * 12 + 7 = 115. He is
  // here on the 21st and gone on the 22nd, when the next edition becomes current. After the last
  // one, 168, there is none.
  for (auto [year, month, day, edition, isHere] : std::initializer_list<Case>{{2026, 1, 1, 1, true},
                                                                              {2026, 1, 21, 1, true},
                                                                              {2026, 1, 22, 2, false},
                                                                              {2028, 1, 1, 25, true},
                                                                              {2035, 6, 30, 115, false},
                                                                              {2039, 12, 20, 168, true},
                                                                              {2039, 12, 23, -1, false}}) {
    meetAt(year, month, day);
    EXPECT_EQ(system().CurEvent() ? system().CurEvent()->idx : -1, edition) << year << "-" << month << "-" << day;
    EXPECT_EQ(system().IsEnableEnter(), isHere) << year << "-" << month << "-" << day;
    EXPECT_EQ(system().IsHereProp.get(), isHere);
  }
}

TEST_F(Guest, IsStillKnownAfterAWrongClock) {
  guest().Level = 4;
  guest().claim(1);
  // One clock is years too early and the other a month too late. Both lead to other records, which
  // start at level 0, and March must be found unchanged afterwards.
  for (auto [year, month] : {std::pair{2020, 1}, {2026, 4}}) {
    meetAt(year, month, 10);
    EXPECT_EQ(guest().Level, 0);
    meetAt(2026, 3, 10);
    EXPECT_EQ(guest().Level, 4);
    EXPECT_TRUE(guest().isClaimed(1));
  }
}

TEST_F(Guest, ComesWithTheFirstOrderOfTheThirdSawmill) {
  // Takes back what the fixture's constructor has opened, so that the event can open by itself.
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::OpenOneTimeEvent, -1);
  GameRoot::UserData().OneTimeEvents.clear();
  system().Create();
  currentStage().StageIdx = 2;
  system().CheckOneTimeOpen();
  EXPECT_FALSE(system().CurEvent());
  currentStage().StageIdx = 3;
  system().CheckOneTimeOpen();
  // Opening brings no points; the first order after it brings 5.
  EXPECT_EQ(guest().SavePoint, 0);
  system().AddPointByOrder();
  EXPECT_EQ(guest().SavePoint, 5);
}

TEST_F(Guest, IsFedByWorkUntilHeHasHadEnough) {
  auto& machine = *currentStage().FacilityDataDic.find(101);
  // Measures what a piece of work adds to the points not yet fed, so the steps don't depend on one
  // another's totals.
  auto brings = [this](auto work) {
    int before = guest().SavePoint;
    work();
    return guest().SavePoint - before;
  };
  EXPECT_EQ(brings([&] { system().AddPointByWorkSpace(); }), 10);
  EXPECT_EQ(brings([&] { machine.Level = 9; }), 0);
  EXPECT_EQ(brings([&] { machine.Level = 10; }), 1) << "a level of MachineMultiple";
  // Init goes through the sawmill again and must not count a level that has already brought its
  // point.
  EXPECT_EQ(brings([&] { system().Init(); }), 0) << "it counts once, however often its sawmill is entered";
  EXPECT_EQ(brings([&] { machine.Level = 11; }), 0);
  // At the highest level further work adds nothing. The level is put back below, so that the last
  // check fails only because of the date.
  guest().Level = OneTimeEventSystem::MaxLevel();
  EXPECT_EQ(brings([&] { system().AddPointByOrder(); }), 0);
  guest().Level = 0;
  // The system is neither created nor updated after this, so AddPointByOrder has to look at the
  // clock itself.
  TimeSystem::stopAt(GameTime::of(2026, 3, 22, 9));
  EXPECT_EQ(brings([&] { system().AddPointByOrder(); }), 0) << "he is gone";
}

TEST_F(Guest, GivesEachGiftOnceAndInTheirOrder) {
  guest().SavePoint = 61;
  // Nine calls more than there are points; those without a point to feed change nothing. The 61
  // points make two levels with 1 left over.
  for (int i = 0; i < 70; ++i) system().FeedTree();
  EXPECT_EQ(guest().Level, 2);
  EXPECT_EQ(guest().Point, 1);
  EXPECT_EQ(guest().SavePoint, 0);

  // Only the next gift in order is marked, although level 2 has been reached as well.
  EXPECT_TRUE(isMarked(1));
  EXPECT_FALSE(isMarked(2));
  EXPECT_TRUE(system().SetReward(2).empty()) << "the one before it waits";
  EXPECT_EQ(system().SetReward(1).rewards.size(), 1u);
  EXPECT_EQ(GameRoot::UserData().Cash, 20);
  EXPECT_TRUE(system().SetReward(1).empty());
  EXPECT_EQ(GameRoot::UserData().Cash, 20);
  EXPECT_FALSE(isMarked(1));
  EXPECT_TRUE(isMarked(2));
}

// His table has become longer since the record was made.
TEST_F(Guest, KnowsRecordsWithFewerGifts) {
  // Entries for gifts 0 and 1 only. Claiming 2 and 3 has to lengthen the list to four entries
  // instead of writing beyond its end.
  guest().GetStepReward = {true, true};
  guest().Level = 3;
  EXPECT_FALSE(system().SetReward(2).empty());
  EXPECT_FALSE(system().SetReward(3).empty());
  EXPECT_THAT(guest().GetStepReward, ElementsAre(true, true, true, true));
  EXPECT_FALSE(system().IsAllRewarded());
  // Entries 0 to 10, which is what counts as complete.
  guest().GetStepReward.assign(11, true);
  EXPECT_TRUE(system().IsAllRewarded());
}

TEST_F(Guest, SaysGoodbyeWhenNothingElseIsGoingOn) {
  GameRoot::InGameSystem().InitPopups();
  std::vector<int> gone;
  OneTimeEventSystem::OnGoodbye.set({&system(), [&](auto& who, auto&) { gone.push_back(who.idx); }});
  // Four gifts are earned and one is taken for 20, so three remain for the goodbye.
  guest().Level = 4;
  system().SetReward(1);
  TimeSystem::stopAt(GameTime::of(2026, 3, 22, 9, 0, 1));
  GameRoot::CurGameType = GameType::Village;
  // He has left, but during the Village game the goodbye is held back until the main game is on
  // again.
  system().UpdateOneSeconds();
  EXPECT_THAT(gone, IsEmpty());
  EXPECT_FALSE(system().IsHereProp);
  GameRoot::CurGameType = GameType::Main;
  for (int i = 0; i < 3; ++i) system().UpdateOneSeconds();
  // Three updates, one goodbye: it must not be repeated every second.
  EXPECT_THAT(gone, ElementsAre(3));
  // The April edition is current at once, though he arrives only on the 1st at 9:00.
  EXPECT_EQ(system().CurEvent()->idx, 4);
  EXPECT_EQ(GameRoot::UserData().Cash, 20 + 40) << "the gifts that were earned and not taken";
  TimeSystem::stopAt(GameTime::of(2026, 4, 1, 9));
  system().UpdateOneSeconds();
  EXPECT_TRUE(system().IsHereProp);

  // The game is closed when the next one goes. Then the clock is set back.
  guest().Level = 1;
  // Skips the end of edition 4, whose one earned gift is still open. The updates that follow have
  // to catch up on it.
  meetAt(2026, 5, 10);
  for (int i = 0; i < 3; ++i) system().UpdateOneSeconds();
  meetAt(2026, 3, 10);
  // The fourth gift of March was paid out at the goodbye, so setting the clock back must not give
  // it again.
  EXPECT_TRUE(system().SetReward(4).empty());
  meetAt(2026, 7, 10);
  for (int i = 0; i < 3; ++i) system().UpdateOneSeconds();
  // Edition 3 gets no second goodbye after the return to March, and the cash has grown only by the
  // 20 from edition 4.
  EXPECT_THAT(gone, ElementsAre(3, 4));
  EXPECT_EQ(GameRoot::UserData().Cash, 20 + 40 + 20);
}

}  // namespace
