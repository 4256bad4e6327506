/*
 * Stops the clock at chosen moments and checks which seasonal event is current, what it counts and
 * what remains of the one before. Every test sets the time through the fixture, which then
 * initialises the event system again, because the current event is worked out from the clock.
 * Progress is kept in the player's record and survives these restarts.
 */
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "shop/ShopData.hpp"

namespace {

struct EventCalendar : NewPlayer {
  EventSystem& events = GameRoot::EventSystem();
  EventData& record = eventRecord();
  // The clock has to be set first: Init chooses the event by the time it finds.
  void at(GameTime now) {
    TimeSystem::stopAt(now);
    events.Init();
  }
};

TEST_F(EventCalendar, AnEventRunsOrTheNextOneIsComing) {
  struct Case {
    GameTime now;
    int number;
    bool isOn;
  };
  // An event includes its first second and excludes its last: number 1 runs from January 5, 9:00
  // until just before January 17, 9:00. In a break the number is already that of the next event,
  // with isOn false; -1 means that none is left.
  for (auto& [now, number, isOn] : std::initializer_list<Case>{{GameTime::of(2025, 12, 1), 1, false},
                                                               {GameTime::of(2026, 1, 5, 8, 59, 59), 1, false},
                                                               {GameTime::of(2026, 1, 5, 9), 1, true},
                                                               {GameTime::of(2026, 1, 17, 8, 59, 59), 1, true},
                                                               {GameTime::of(2026, 1, 17, 9), 2, false},
                                                               {GameTime::of(2026, 1, 19, 9), 2, true},
                                                               {GameTime::of(2040, 1, 1), -1, false}}) {
    at(now);
    EXPECT_EQ(events.CurOpenedEventIdx, number) << now.text();
    EXPECT_EQ(events.isEnableEnter(), isOn) << now.text();
    EXPECT_EQ(events.EventOpenProperty, isOn) << now.text();
  }
}

TEST_F(EventCalendar, AnEventWithoutAThemeIsABreak) {
  // Replaces the calendar by an entry with number, start and end but no theme. The empty text
  // further down brings the usual calendar back.
  Tables::Instance()->ResetCheatData("1_2026-01-05 09:00_2026-01-17 09:00", 0);
  at(GameTime::of(2026, 1, 6));
  EXPECT_EQ(events.CurOpenedEventIdx, -1);
  EXPECT_FALSE(events.EventOpenProperty);
  Tables::Instance()->ResetCheatData("", 0);
  at(GameTime::of(2026, 1, 6));
  EXPECT_EQ(events.CurOpenedEventIdx, 1);
}

TEST_F(EventCalendar, OnlyEarningsCount) {
  at(GameTime::of(2026, 1, 6));
  auto& money = GameRoot::UserData().eventData->Money;
  for (int now : {1500, 200, 700}) money = now;
  // Only rises are added: 1500 at first, nothing for the fall to 200, then 500 for the rise to
  // 700.
  EXPECT_EQ(record.MileStoneMoneyProperty.get().toInt(), 2000);
}

TEST_F(EventCalendar, LuckyWoodBringsTicketsOnceADay) {
  shopRecord().PurchasePackages.add(Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer);
  int gifts = 0;
  for (int change = 0; change < 12; ++change) {
    // Goes through January 6, 7 and 8 four times, so the clock also jumps back from the 8th to the
    // 6th. A day that has had its ticket gives no second one.
    at(GameTime::of(2026, 1, 6 + change % 3, 12));
    int before = record.MinigameTicket;
    events.SetLuckyWoodTicket();
    gifts += record.MinigameTicket > before;
  }
  EXPECT_EQ(gifts, 3);
}

// Money far beyond a goal reaches all goals before it.
TEST_F(EventCalendar, MoneyReachesMilestones) {
  at(GameTime::of(2026, 1, 6));
  record.SetEventIdx(1, 20001);
  auto goal = [](int index) { return Tables::GetTable<SeasonalReward>().GetData({20001, index})->seasonal_goal; };
  // One short of the first goal reaches nothing, the exact amount counts as reached, and ten times
  // the tenth goal still ends at 10.
  for (auto& [money, milestone] :
       std::initializer_list<std::pair<BigInteger, int>>{{0, 0}, {goal(1) - 1, 0}, {goal(3), 3}, {goal(10) * 10, 10}}) {
    record.MileStoneMoneyProperty = money;
    // A single call has to pass several milestones, here from 0 to 3 and from 3 to 10.
    events.MileStoneOrderUp();
    EXPECT_EQ(record.MileStoneOrderProperty, milestone);
  }
}

TEST_F(EventCalendar, RewardsWaitWhileTheNextEventRuns) {
  at(GameTime::of(2026, 1, 6));
  record.SetEventIdx(1, 20001);
  record.isWeekInit = true;
  record.LastPlaySeasonalIdx = 1;
  record.LastMileStoneOrder = 2;
  EXPECT_FALSE(events.HasLastReward());
  // The first date lies in the break and the second within event 2. In both the current theme is
  // already 20002, while the reward still belongs to 20001.
  for (auto later : {GameTime::of(2026, 1, 18), GameTime::of(2026, 1, 20)}) {
    at(later);
    EXPECT_FALSE(events.IsJoined());
    EXPECT_TRUE(events.HasLastReward());
    EXPECT_EQ(events.CurOpenedEventTheme(), 20002);
    EXPECT_EQ(events.LastTheme(), 20001);
  }
  // -1 stands for no milestone left to collect.
  record.LastMileStoneOrder = -1;
  EXPECT_FALSE(events.HasLastReward());
}

}  // namespace
