#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

class ShopSystemTest : public NewPlayer {
protected:
  ShopSystem& system() { return GameRoot::ShopSystem(); }
  ShopData& shop() { return *GameRoot::UserData().ShopData; }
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
  for (auto& [taken, now, isBack] : {Case{"2024-03-05 08:59", "2024-03-05 09:00", true},
                                     {"2024-03-05 09:00", "2024-03-06 08:59", false},
                                     {"2024-03-05 09:00", "2024-03-06 09:00", true},
                                     {"2024-03-05 23:59", "2024-03-06 00:01", false},
                                     {"2031-01-01 12:00", "2024-03-05 12:00", false},  // the clock was wrong
                                     {"2024-03-05 12:00", "2024-03-06 09:00", true}}) {
    playAt(*GameTime::parse(taken));
    shop().DailyFreeBoxCnt = 1;
    shop().DecreaseFreeGemCnt();
    playAt(*GameTime::parse(now));
    EXPECT_EQ(system().isFreeBoxLeft(), isBack) << taken << ", " << now;
    EXPECT_EQ(shop().FreeGemCnt, int(isBack)) << taken << ", " << now;
  }
}

TEST_F(ShopSystemTest, ChangingTheClockBringsNoDayTwice) {
  GameTime today = GameTime::of(2024, 3, 5, 12);
  for (double away : {1., 400.}) {
    int gifts = 0;
    for (int change = 0; change < 6; ++change) {
      playAt(today.plusSeconds(change % 2 == 0 ? away * 24 * 3600 : 0));
      gifts += system().isFreeBoxLeft();
      shop().DailyFreeBoxCnt = 1;
    }
    EXPECT_EQ(gifts, 1) << away;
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
  for (; system().isAdBoxReady() && boxes < 100; ++boxes) {
    shop().DecreaseADCnt();
    playAt(now);
    EXPECT_FALSE(system().isAdBoxReady());
    playAt(now = now.plusMinutes(10));
  }
  EXPECT_EQ(boxes, 5);
  EXPECT_EQ(system().AdBoxTimeProperty, system().FreeGemRemindTime);
  playAt(GameTime::of(2024, 3, 6, 9));
  EXPECT_TRUE(system().isAdBoxReady());
}
