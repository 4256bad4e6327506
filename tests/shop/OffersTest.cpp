// Offers, ads and their rewards as a whole game shows them.
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"
#include "framework/Loading.hpp"
#include "framework/Random.hpp"
#include "framework/TimeSystem.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/StandInAds.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/pages/OfferButton.hpp"
#include "shop/pages/PackageView.hpp"
#include "shop/pages/PagePackageNoAds.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/pages/PopupAds.hpp"
#include "shop/pages/PopupAdsBooster.hpp"
#include "shop/ShopData.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PlayedGame.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/hud/HudSign.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "village/VillageData.hpp"

#include <algorithm>

#include <gtest/gtest.h>

namespace {

using Ending = StandInAds::Ending;

UISystem& ui() { return GameRoot::UISystem(); }
// Refers to the record of the place the game is in at the time of the call, so it has to be called
// again after a change of scene. Assign it to a value to keep the old time.
GameTime& boostedUntil() {
  auto& user = GameRoot::UserData();
  return GameRoot::CurGameType == GameType::Village ? villageRecord().BoostEndTime : user.CurMode->BoostEndTime;
}

template <class Popup>
AdsButton& openFor(PlayedGame& game) {
  ui().OpenUI<Popup>();
  game.play(2);
  return *ui().GetUI<Popup>()->btnAds;
}

// A player who does nothing sees one offer at a time.
void watch(PlayedGame& game, int seconds) {
  // Steps of half a second, so 15 seconds are 30 looks at the popups. A failed assertion leaves
  // this function but not its caller.
  for (int i = 0; i < seconds * 2; ++i) {
    game.play(0.5);
    ASSERT_LE(ui().GetOpenPopupCount(), 1);
  }
}

// From the village or the event the way leads back to the sawmill, whatever chance says. From the
// sawmill, 0 leads to a stage, 1 to the event and anything else to the village.
void goElsewhere(PlayedGame& game, int chance) {
  std::string stage = "stage " + std::to_string(Random::between(1, 5));
  bool isVillage = GameRoot::CurGameType == GameType::Village, isEvent = GameRoot::CurGameType == GameType::Event;
  if (isVillage)
    game.run("village leave");
  else if (isEvent)
    game.run("event 0");
  else
    game.run(chance == 0 ? stage : chance == 1 ? "event 5" : "village enter");
}

// Offers come, are taken or not, ads fail in every way, and the scene changes in between.
void playAtRandom(int rounds) {
  PlayedGame game;
  for (int i = 0; i < 2; ++i) game.run("village name Test");
  auto watched = [] { return GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::AdWatchCount); };
  auto& speed = GameRoot::AdsAbilitySystem().GetAbilityValues(AdsAbilitySystem::Speed);
  StandInAds::countdown = 2;
  for (int round = 0; round < rounds; ++round) {
    SCOPED_TRACE(round);
    // One draw picks at most one disturbance for the round: 0 to 2 change the scene, 3 moves the
    // clock, 4 and 5 bring an offer, 6 an ability. From 7 on the round has just its ad.
    int chance = Random::between(0, 10);
    if (chance < 3) goElsewhere(game, chance);
    // Not so far that the event ends: the way into it would turn the clock back.
    if (chance == 3) game.run("clock " + std::to_string(Random::between(60, 8000)));
    if (chance == 4 || chance == 5) game.run("offer 1000" + std::to_string(Random::between(33, 37)));
    if (chance == 6) {
      const char* abilities[] = {"Vip", "AddWood", "Speed", "SpeedSale"};
      game.run(std::string("ability ") + abilities[Random::between(0, 4)] + " show");
      // Drawn anew, so the answer may concern an ability other than the one just shown.
      game.run(std::string("ability ") + abilities[Random::between(0, 4)] + (round % 2 ? " accept" : " decline"));
    }
    watch(game, 15);
    ui().ClosePopupAll();  // whatever was offered is declined
    game.play(3);

    // Has to be set before the click, as it decides how the ad of this round goes.
    StandInAds::ending = Ending(Random::between(0, 5));
    int before = watched();
    // A copy of the end before the ad, to be compared with the one after it.
    GameTime end = boostedUntil();
    // Outside the village every third round asks for speed, the others for more income; in the
    // village it is always the booster there.
    bool isVillage = GameRoot::CurGameType == GameType::Village, isForSpeed = !isVillage && round % 3 == 0;
    auto& key = isVillage    ? openFor<PopupAdsBoosterVillage>(game)
                : isForSpeed ? openFor<PopupAdsSpeedMultiple>(game)
                             : openFor<PopupAdsBooster>(game);
    // Read before the click, because the ad may change whether the button can be pressed.
    bool isOffered = key.BTN_Ads->interactable(), isPaid = isOffered && StandInAds::ending == Ending::Reward;
    // The button may refuse just when the boost already reaches more than 22 hours ahead.
    EXPECT_TRUE(isOffered || end > TimeSystem::GetCurTime().plusMinutes(22 * 60)) << "there is room for more";
    key.BTN_Ads->click();
    // Long enough for an ad that gives no sign at all to be given up, so the checks below see the
    // final result.
    game.play(12);
    EXPECT_EQ(watched() - before, int(isPaid)) << int(StandInAds::ending);
    // Compared in both directions: a paid ad must have its effect, and one that failed or was not
    // offered must have none.
    EXPECT_EQ(isForSpeed ? speed.State == AdAbilityState::Active : boostedUntil() > end, isPaid);
    EXPECT_FALSE(GameRoot::Loading->object.active());
    ui().ClosePopupAll();
    game.play(2);
  }
  // The ending is static and would otherwise stay at its last random value for the tests that
  // follow.
  StandInAds::ending = Ending::Reward;
}

// The short run is for every day; the long one differs in the number of rounds alone.
TEST(Offers, NoRewardIsLostAndNoneComesWithoutItsAd) { playAtRandom(12); }
TEST(Offers, NoRewardIsLostAndNoneComesWithoutItsAdLong) { playAtRandom(1100); }

// Also when they and a tutorial have waited for the same popup to close.
TEST(Offers, ComeOneAfterTheOther) {
  PlayedGame game;
  auto& tutorials = GameRoot::TutorialSystem();
  // This popup stays open while two bundles, the package without ads and a tutorial are asked for,
  // so all four have to wait.
  openFor<PopupAdsBooster>(game);
  for (int bundle : {Config::PackageIdx::MainTruckAutoPack, Config::PackageIdx::MainForkLiftAutoPack})
    game.run("offer " + std::to_string(bundle));
  PagePackageNoAds::openWhenFree();
  game.run("tutorial 15");
  game.play(1);
  ui().ClosePopupAll();
  game.play(3);
  // The tutorial goes first, and no offer may open over it.
  ASSERT_TRUE(tutorials.IsActive());
  EXPECT_EQ(ui().GetOpenPopupCount(), 0);
  tutorials.TutoClear(TutorialSystem::Tuto_13);
  tutorials.EndTuto();
  // The three offers that waited now come singly, each after the one before it is closed.
  for (int shown = 0; shown < 3; ++shown) {
    game.play(4);
    ASSERT_EQ(ui().GetOpenPopupCount(), 1) << shown;
    ui().ClosePopupAll();
  }
  game.play(4);
  EXPECT_EQ(ui().GetOpenPopupCount(), 0);
}

// How long the package is still there, as the HUD and all other places that show it say.
std::vector<std::string> timesShown(int package) {
  std::vector<std::string> times;
  auto& root = engine::World::current().root();
  for (auto* button : root.below<OfferButton>(false))
    if (std::ranges::count(button->packages, package)) times.push_back(button->Time->Words->text());
  for (auto* view : root.below<PackageView>(false))
    if (view->packageIdx == package) times.push_back(view->timeText->text());
  return times;
}

TEST(Offers, WhoWakesTheTrucksIsOfferedTheirDriverForAWhile) {
  constexpr int truckBundle = Config::PackageIdx::MainTruckAutoPack;
  PlayedGame game;
  game.run("stage 2");
  game.play(10);
  game.run("manager 12 1");
  // Closes up to six offers in turn. One left over would block the popup this test is about, so
  // the assertion below makes sure that none is.
  for (int due = 0; due < 6; ++due) {  // what comes at the entry
    ui().ClosePopupAll();
    game.play(4);
  }
  ASSERT_EQ(ui().GetOpenPopupCount(), 0);
  EXPECT_TRUE(timesShown(truckBundle).empty());

  auto expectTime = [&](const char* place) {
    game.play(3);
    auto times = timesShown(truckBundle);
    ASSERT_EQ(times.size(), 1u) << place;
    // The offer lasts two hours. After the three waits of 3 seconds about 3, 6 and 9 seconds are
    // gone, so hours and minutes stay at 1h 59m and the seconds are cut off.
    EXPECT_EQ(times[0].substr(0, 6), "1h 59m") << place;
  };
  GameRoot::VehicleSystem().IsTruckOnProperty = false;
  InGameLumberStage::current()->OnClickPutOnTruck();
  expectTime("popup");
  ui().ClosePopupAll();
  expectTime("HUD");
  ui().OpenUI<PageShop>();
  expectTime("shop");

  // 7200 seconds are the full two hours, so together with the time already played the offer is
  // over. It has to vanish from the open shop first and then from the HUD as well.
  game.run("clock 7200");
  game.play(3);
  EXPECT_TRUE(timesShown(truckBundle).empty());
  ui().ClosePopupAll();
  game.play(3);
  EXPECT_TRUE(timesShown(truckBundle).empty());
}

}  // namespace
