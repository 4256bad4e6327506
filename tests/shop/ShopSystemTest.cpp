/*
 * Stops the clock at chosen times and checks when free gifts, boxes for tickets and bought offers
 * are there. The shop notices a new time in its update each second, so playAt stops the clock and
 * then runs one update.
 */
#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

class ShopSystemTest : public NewPlayer {
protected:
  ShopSystem& system() { return GameRoot::ShopSystem(); }
  void playAt(GameTime time) {
    TimeSystem::stopAt(time);
    system().UpdateOneSecond();
  }
};

TEST_F(ShopSystemTest, GiftsComeBackAtNine) {
  struct Case {
    const char *taken, *now;
    bool isBack;
  };
  // What counts is whether nine o'clock has passed, not how long ago the gift was taken: one
  // minute across nine is enough, while 23 hours and 59 minutes short of the next nine are not.
  for (auto& [taken, now, isBack] : {Case{"2024-03-05 08:59", "2024-03-05 09:00", true},
                                     {"2024-03-05 09:00", "2024-03-06 08:59", false},
                                     {"2024-03-05 09:00", "2024-03-06 09:00", true},
                                     {"2024-03-05 23:59", "2024-03-06 00:01", false},
                                     {"2031-01-01 12:00", "2024-03-05 12:00", false},  // the clock was wrong
                                     {"2024-03-05 12:00", "2024-03-07 09:00", true}}) {
    playAt(*GameTime::parse(taken));
    shopRecord().DailyFreeBoxCnt = 1;
    shopRecord().DecreaseFreeGemCnt();
    playAt(*GameTime::parse(now));
    EXPECT_EQ(system().isFreeBoxLeft(), isBack) << taken << ", " << now;
    EXPECT_EQ(shopRecord().FreeGemCnt, int(isBack)) << taken << ", " << now;
  }
}

TEST_F(ShopSystemTest, ChangingTheClockBringsNoDayTwice) {
  GameTime today = GameTime::of(2024, 3, 5, 12);
  struct Case {
    std::vector<double> days;  // in turn
    int gifts;
  };
  // All cases run on the same player. Going to and fro between tomorrow and today gives one gift
  // in 20 changes, and the jump to day 400 does not use up days 2 to 4.
  for (auto& [days, expected] : {Case{{1, 0}, 1}, {{400, 0}, 1}, {{2, 3, 4}, 3}, {{5, 6, 7, 800}, 4}}) {
    int gifts = 0;
    for (size_t change = 0; change < 20; ++change) {
      playAt(today.plusSeconds(days[change % days.size()] * 24 * 3600));
      gifts += system().isFreeBoxLeft();
      // Takes the gift, so that it counts again just when a new day brings it back.
      shopRecord().DailyFreeBoxCnt = 1;
    }
    EXPECT_EQ(gifts, expected) << days[0];
  }
}

TEST_F(ShopSystemTest, TheNoAdsOfferCanBeAReward) {
  system().Init();
  GameRoot::UserData().SetReward(Config::RewardType::NoAds, 0, 1, false);
  EXPECT_TRUE(system().NoAds);
}

TEST_F(ShopSystemTest, TicketsOpenAFewBoxesADayWithPausesBetween) {
  GameTime now = GameTime::of(2024, 3, 5, 12);
  playAt(now);
  int boxes = 0;
  // The limit of 100 ends the loop should the boxes not run out.
  for (; system().isAdBoxReady() && boxes < 100; ++boxes) {
    shopRecord().DecreaseADCnt();
    playAt(now);
    EXPECT_FALSE(system().isAdBoxReady());
    playAt(now = now.plusMinutes(10));
  }
  EXPECT_EQ(boxes, 5);
  // After the fifth box the wait is no longer the short pause but the time until the daily gifts
  // return.
  EXPECT_EQ(system().AdBoxTimeProperty, system().FreeGemRemindTime);
  playAt(GameTime::of(2024, 3, 6, 9));
  EXPECT_TRUE(system().isAdBoxReady());
}
