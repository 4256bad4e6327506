// Rivals who earn while nobody looks, and the ranks that follow.
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/RivalNames.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"

#include <set>

namespace {

const GameTime start = GameTime::of(2026, 1, 6, 12);

struct SeasonalRanking : NewPlayer {
  SeasonalRanking() {
    // The clock is stopped before Init, so that the event is chosen by this date and not by the
    // day on which the test runs.
    TimeSystem::stopAt(start);
    GameRoot::EventSystem().Init();
  }
};

TEST_F(SeasonalRanking, ARivalEarnsWhatHeHasMissed) {
  struct Case {
    const char* name;
    int minutes, playMinutes, userMoney, bonus;
    int money, countedMinutes;
  };
  // Growth is 10 percent a check, and a check is due every 5 minutes. After 12 minutes two are
  // counted, 1000 to 1100 to 1210, and the clock of the rival stands at 10 so that the other 2
  // minutes aren't lost. If the player has 5000, each check adds 500 instead. In the last case
  // only the checks at minutes 5 and 10 earn, but the time still moves on to 600.
  for (auto& [name, minutes, playMinutes, userMoney, bonus, money, countedMinutes] :
       std::initializer_list<Case>{{"too early", 4, 999, 0, 0, 1000, 0},
                                   {"two checks, and two minutes for next time", 12, 999, 0, 0, 1210, 10},
                                   {"the player earns, too", 12, 999, 5000, 0, 2000, 10},
                                   {"the player is away and luck is there", 5, 999, 0, 100, 1210, 5},
                                   {"the player stops in the middle", 600, 10, 0, 0, 1210, 600}}) {
    RankBotData rival;
    rival.curMoney = 1000;
    rival.moneyMultiple = rival.offlineMultiple = 10;
    // A chance of 100 percent takes the luck out of the normal gain; the bonus is either 0 or 100
    // for the same reason.
    rival.multiplePer = 100;
    rival.offlineMultiPer = bonus;
    rival.checkInterval = 5;
    rival.lastCheckTime = start;
    rival.playEndTime = start.plusMinutes(playMinutes);
    TimeSystem::stopAt(start.plusMinutes(minutes));
    // The second look at the same minute must add nothing, since the first has moved
    // lastCheckTime.
    for (int looks = 0; looks < 2; ++looks) rival.Refresh(userMoney);
    EXPECT_EQ(rival.curMoney.toInt(), money) << name;
    EXPECT_EQ(rival.lastCheckTime, start.plusMinutes(countedMinutes)) << name;
  }
}

// The theme's brackets: ranks 1, 2 and 3, then 4 to 8, and two more before the last one from 50 on.
TEST_F(SeasonalRanking, MoneyOpensBrackets) {
  // The least money that opens a bracket, so each rival stands exactly on its edge.
  auto moneyFor = [](int bracket) {
    return Tables::GetTable<SeasonalRank>().GetData({20001, bracket})->need_seasonal_gold;
  };
  struct Case {
    std::vector<int> reached, ranks;
  };
  // Rivals are listed richest first. Each gets the next free rank, but none above the first rank
  // of the bracket reached: in the first case the fourth rival gets 4, the next 5, and the last
  // starts at 50. Bracket 4 ends at rank 8, so in the last case the sixth and seventh rival there
  // share the 8 and bracket 5 still begins with 9.
  for (auto& [reached, ranks] : std::initializer_list<Case>{{{1, 1, 1, 1, 4, 7}, {1, 2, 3, 4, 5, 50}},
                                                            {{2, 4, 4, 7, 7}, {2, 4, 5, 50, 51}},
                                                            {{7}, {50}},
                                                            {{4, 4, 4, 4, 4, 4, 4, 5}, {4, 5, 6, 7, 8, 8, 8, 9}}}) {
    eventRecord().rankBotList.clear();
    for (int bracket : reached) eventRecord().rankBotList.add().curMoney = moneyFor(bracket);
    GameRoot::EventSystem().RefreshBot();
    std::vector<int> found;
    for (auto& row : eventRecord().rankBotList) found.push_back(row.ranking);
    EXPECT_EQ(found, ranks);
  }
}

TEST_F(SeasonalRanking, ThePlayerClimbsWithHisMoney) {
  auto& events = GameRoot::EventSystem();
  events.SetRankBot();
  events.RefreshBot();
  // The player has a row in this list, too. The rank of 200 is therefore no position among the 151
  // rows but the end of a bracket.
  EXPECT_EQ(eventRecord().rankBotList.size(), 151u);
  EXPECT_EQ(eventRecord().myRanking, 200) << "the player begins as the last one of the last bracket";
  eventRecord().MileStoneMoneyProperty = BigInteger::parse("1" + std::string(30, '0')).value();
  events.RefreshBot();
  EXPECT_EQ(eventRecord().myRanking, 1);
  // Sorting must leave UserRank on the player's own row, which is now the first.
  EXPECT_EQ(&eventRecord().rankBotList[0], eventRecord().UserRank.get());
}

// An event at an hour a day. Rivals overtake a player who earns ever less, but money never throws the player back, and
// what a bracket asks for is always enough for its last rank.
TEST_F(SeasonalRanking, MoneyNeverCostsARank) {
  auto& events = GameRoot::EventSystem();
  events.SetRankBot();
  auto& earned = eventRecord().MileStoneMoneyProperty;
  earned = BigInteger(2000000000) * 1000000000 * 1000;
  for (int day = 0; day < 11; ++day)
    for (int minute = 0; minute < 60; ++minute) {
      TimeSystem::stopAt(start.plusMinutes(day * 24 * 60 + minute));
      // The rivals get their missed checks first. The second refresh happens at the same stopped
      // time, so a change of rank between the two can come only from the player's money.
      events.RefreshBot();
      int before = eventRecord().myRanking;
      // Multiplied before it is divided, since whole numbers would lose the thousandth. Over the
      // 660 steps the money not quite doubles.
      earned = earned.get() * 1001 / 1000;
      events.RefreshBot();
      ASSERT_LE(eventRecord().myRanking, before) << "day " << day << ", minute " << minute;
      // The first three brackets are single ranks and give no such promise: with three richer
      // rivals, the money for rank 1 brings rank 4, as in the brackets test.
      for (auto& bracket : Tables::GetTable<SeasonalRank>().DataList())
        if (bracket.theme_index == 20001 && bracket.index > 3 && earned.get() >= bracket.need_seasonal_gold)
          ASSERT_LE(eventRecord().myRanking, bracket.rank_max) << "day " << day << ", minute " << minute;
    }
  EXPECT_EQ(eventRecord().myRanking, 34) << "with many others in front";
}

TEST_F(SeasonalRanking, NamesNeverRunOut) {
  RivalNames::Name tom;
  // The same name in all languages, so the outcome doesn't depend on the one in use. Twenty
  // different results must then come from a single entry.
  for (auto* name : {&tom.ko, &tom.en, &tom.ja, &tom.es, &tom.ptbr, &tom.tw, &tom.de, &tom.ru}) *name = "Tom";
  std::vector<RivalNames::Name> names{tom};
  RivalNames rivals(names);
  std::set<std::string> found;
  for (int i = 0; i < 20; ++i) found.insert(rivals.next());
  EXPECT_EQ(found.size(), 20u);
}

}  // namespace
