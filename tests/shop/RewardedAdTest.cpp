/*
 * Asks for ads that end in different ways and checks the answers, the messages and the number of
 * ads shown. StandInAds decides the ending, QfMaxProp is moved on by Update in steps of a tenth of
 * a second, and its callbacks fill the lists of the fixture. A test sets the ending, asks, lets
 * time pass and then looks.
 */
#include "framework/NewPlayer.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/StandInAds.hpp"
#include "shop/ShopSystem.hpp"

using Ending = StandInAds::Ending;

class RewardedAdTest : public NewPlayer {
protected:
  engine::Tracked player;
  std::vector<bool> answers;
  std::vector<std::string> messages;
  int shown = 0;

  RewardedAdTest() {
    // The ending is static and may be left over from another test, so it is set before the first
    // ad is loaded.
    StandInAds::ending = Ending::Reward;
    StandInAds::OnDisplayed.set({&player, [this](StandInAds&) { ++shown; }});
    QfMaxProp::OnFailed.set({&player, [this](const std::string& why) { messages.push_back(why); }});
    ads().InitializeRewardedAds();
    play(1);
  }
  QfMaxProp& ads() { return GameRoot::PluginSystem().ADProp; }
  void play(float seconds) {
    for (; seconds > 0; seconds -= 0.1f) ads().Update(0.1f);
  }
  void ask() {
    ads().ShowRewardAD(QfMaxProp::AdRewardType::FreeBox, {&player, [this](bool yes) { answers.push_back(yes); }});
  }
};

TEST_F(RewardedAdTest, EveryRequestIsAnsweredOnceAndTheNextOneWorks) {
  // A null message means that the player is told nothing, which is so when the reward is paid.
  struct Case {
    Ending ending;
    bool isRewarded;
    const char* message;
  };
  for (auto& [ending, isRewarded, message] : {Case{Ending::Reward, true, nullptr},
                                              {Ending::Early, false, "str_toast_ad_left"},
                                              {Ending::NoLoad, false, "str_toast_no_ads"},
                                              {Ending::NoShow, false, "str_toast_no_ads"},
                                              {Ending::Silent, false, "str_toast_no_ads"}}) {
    answers.clear();
    messages.clear();
    StandInAds::ending = ending;
    ask();
    EXPECT_TRUE(answers.empty()) << "never within the request";
    play(12);
    EXPECT_EQ(answers, std::vector{isRewarded}) << int(ending);
    EXPECT_EQ(messages, message ? std::vector<std::string>{message} : std::vector<std::string>{}) << int(ending);

    // The failure before must not block the next request, so each case ends with an ad that works.
    StandInAds::ending = Ending::Reward;
    ask();
    play(12);
    EXPECT_TRUE(answers.back()) << "after " << int(ending);
  }
}

TEST_F(RewardedAdTest, NoAdComesOnceTheRequestIsOver) {
  StandInAds::ending = Ending::NoLoad;
  ask();
  // The request fails in this time. An ad that loads later is kept ready, but it must not open for
  // a player who has stopped waiting.
  play(2);
  StandInAds::ending = Ending::Reward;
  play(120);  // the next load succeeds
  EXPECT_TRUE(ads().IsRewardedAd());
  EXPECT_EQ(shown, 0);
}

TEST_F(RewardedAdTest, AnAnswerMayAskForAnotherAd) {
  // The first answer is not recorded; it asks again from inside its own callback. Hence two ads
  // shown but one entry in answers.
  ads().ShowRewardAD(QfMaxProp::AdRewardType::FreeBox, {&player, [this](bool) { ask(); }});
  play(20);
  EXPECT_EQ(answers, std::vector{true});
  EXPECT_EQ(shown, 2);
}

TEST_F(RewardedAdTest, WhoHasBoughtThatThereAreNoneSeesNone) {
  GameRoot::ShopSystem().NoAds = true;
  int offers = 0;
  QfMaxProp::OnNoAdsDue.set({&player, [&] { ++offers; }});
  // Half a second for each request is enough, since the reward comes without an ad.
  for (int i = 0; i < 11; ++i) {
    ask();
    play(0.5f);
  }
  EXPECT_EQ(answers, std::vector(11, true));
  EXPECT_EQ(shown + offers, 0);

  GameRoot::ShopSystem().NoAds = false;
  // The same number of requests with real ads brings the offer exactly once, so the requests above
  // would have been enough to bring it too.
  for (int i = 0; i < 11; ++i) {
    ask();
    play(10);
  }
  EXPECT_EQ(offers, 1);
}

TEST_F(RewardedAdTest, AdsBetweenSawmillsAreCountedAndGoWithTheOthers) {
  auto watched = [] { return GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::InterstitialWatchCount); };
  ads().ShowInterstitialAD(QfMaxProp::AdInterType::NextStage);
  EXPECT_EQ(watched(), 0) << "none was ready";
  // The second call succeeds with no time in between, although the first found nothing ready.
  ads().ShowInterstitialAD(QfMaxProp::AdInterType::NextStage);
  EXPECT_EQ(watched(), 1);
  play(10);
  EXPECT_EQ(shown, 1);
  ask();
  play(10);
  EXPECT_EQ(answers, std::vector{true}) << "the ads with a reward go on";
  GameRoot::ShopSystem().NoAds = true;
  // The count stays at 1: whoever has bought the offer sees no ads between sawmills either.
  ads().ShowInterstitialAD(QfMaxProp::AdInterType::NextStage);
  EXPECT_EQ(watched(), 1);
}
