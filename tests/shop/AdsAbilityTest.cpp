/*
 * Moves the clock of the ad abilities on by single seconds and checks when an offer shows, hides,
 * waits, works and pays. The fixture starts the system anew for each test, and the tests then
 * either let time pass or force an offer to show before accepting or declining it. Times are
 * checked to within a second.
 */
#include "economy/Income.hpp"
#include "framework/NewPlayer.hpp"
#include "game/StageData.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "village/VillageSystem.hpp"

using State = AdAbilityState;
using Ads = AdsAbilitySystem;

class AdsAbilityTest : public NewPlayer {
protected:
  AdsAbilityTest() { ads().Init(); }
  Ads& ads() { return GameRoot::AdsAbilitySystem(); }
  State stateOf(Ads::AdAbilityType type) { return ads().GetAbilityValues(type).State; }
  void play(int seconds) {
    while (seconds-- > 0) ads().UpdateOneSecond();
  }
  // Returns 0 if the state is already there. The limit of 2000 turns a state that does not come
  // into a failed check instead of an endless loop.
  int secondsUntil(Ads::AdAbilityType type, State wanted) {
    int seconds = 0;
    for (; stateOf(type) != wanted && seconds < 2000; ++seconds) play(1);
    return seconds;
  }
  StorageData& store(int storage, int logs) {
    auto& data = currentStage().StorageData.add(storage);
    data.Create(storage);
    int line = 0;
    while (logs-- > 0) data.PushTree(1, 1, 0, line);
    return data;
  }
};

TEST_F(AdsAbilityTest, OneComesIsPassedByComesAgainWorksAndRests) {
  EXPECT_NEAR(secondsUntil(Ads::Speed, State::Show), 480, 1);
  EXPECT_NEAR(secondsUntil(Ads::Speed, State::Hide), 60, 1);
  EXPECT_NEAR(secondsUntil(Ads::Speed, State::Show), 480, 1);
  ads().SetWait(Ads::Speed);
  // Far longer than the 60 seconds after which an offer nobody looks at goes away, so waiting must
  // stop that clock.
  play(1000);
  EXPECT_EQ(stateOf(Ads::Speed), State::Wait) << "the player is reading";
  ads().OnOffSwitch(Ads::Speed, true);
  EXPECT_EQ(ads().speed(), 2);
  EXPECT_NEAR(secondsUntil(Ads::Speed, State::Hide), 300, 1);
  EXPECT_EQ(ads().speed(), 1);
}

TEST_F(AdsAbilityTest, NoTimePassesInTheVillageAndViceVersa) {
  GameRoot::CurGameType = GameType::Village;
  play(1000);
  EXPECT_EQ(stateOf(Ads::Speed), State::Hide);
  GameRoot::VillageSystem().IsProcessing = true;
  EXPECT_EQ(stateOf(Ads::VillageSpeed), State::Show);
  ads().Init();
  EXPECT_EQ(stateOf(Ads::VillageSpeed), State::Show) << "who comes back finds it again";
  GameRoot::VillageSystem().IsProcessing = false;
  EXPECT_EQ(stateOf(Ads::VillageSpeed), State::Hide);
  GameRoot::CurGameType = GameType::Main;
  EXPECT_NEAR(secondsUntil(Ads::Speed, State::Show), 480, 1);
}

TEST_F(AdsAbilityTest, LogsAreOfferedWhileTheYardIsNearlyEmpty) {
  using Storage = Config::TreeStorageType;
  auto& yard = store(Storage::YardWareHouse_1, 11);
  // Longer than the 300 seconds the offer needs below, so it is the 11 logs that hold it back and
  // not the time. With one log taken, 10 are few enough.
  play(400);
  EXPECT_EQ(stateOf(Ads::AddWood), State::Hide);
  int row = 0;
  yard.PopTree(row, 1);
  EXPECT_NEAR(secondsUntil(Ads::AddWood, State::Show), 300, 1);
  int logs = ads().GetValue(Ads::AddWood).toInt();
  EXPECT_TRUE(logs >= 20 && logs <= 40) << logs;
}

TEST_F(AdsAbilityTest, TheVipPaysWhatHePromised) {
  // From an empty purse the balance afterwards is the payment itself.
  mode().Money = 0;
  ads().ForceShow(Ads::Vip);
  BigInteger promised = ads().GetValue(Ads::Vip);
  EXPECT_GT(promised, 0);
  ads().OnOffSwitch(Ads::Vip, true);
  EXPECT_EQ(mode().Money.get(), promised);
  EXPECT_EQ(stateOf(Ads::Vip), State::Hide);
  ads().ForceShow(Ads::Vip);
  // Declining leaves the money of the first visit as it was.
  ads().OnOffSwitch(Ads::Vip, false);
  EXPECT_EQ(mode().Money.get(), promised);
}
