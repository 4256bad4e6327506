// Offers, ads and their rewards as a whole game shows them.
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"
#include "framework/Loading.hpp"
#include "framework/Random.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/StandInAds.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/pages/OfferButton.hpp"
#include "shop/pages/PackageView.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/pages/PopupAdsBooster.hpp"
#include "shop/ShopData.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PlayedGame.hpp"
#include "ui/common/AdsButton.hpp"
#include "ui/common/HudSign.hpp"

#include <algorithm>

#include <gtest/gtest.h>

namespace {

using Ending = StandInAds::Ending;

// Offers come, are taken or not, ads fail in every way, and the scene changes in between.
void playAtRandom(int rounds) {
  PlayedGame game;
  auto& ui = GameRoot::UISystem();
  auto watched = [] { return GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::AdWatchCount); };
  StandInAds::countdown = 2;
  for (int round = 0; round < rounds; ++round) {
    SCOPED_TRACE(round);
    int chance = Random::between(0, 8);
    if (chance == 0) game.run("stage " + std::to_string(Random::between(1, 5)));
    if (chance == 1) game.run("clock " + std::to_string(Random::between(60, 20000)));
    if (chance == 2 || chance == 3) game.run("offer 1000" + std::to_string(Random::between(33, 37)));
    if (chance == 4) {
      const char* abilities[] = {"Vip", "AddWood", "Speed", "SpeedSale"};
      game.run(std::string("ability ") + abilities[Random::between(0, 4)] + " show");
      game.run(std::string("ability ") + abilities[Random::between(0, 4)] + (round % 2 ? " accept" : " decline"));
    }
    game.play(15);
    ui.ClosePopupAll();  // whatever was offered is declined
    game.play(3);

    auto& boosted = GameRoot::UserData().CurMode->BoostEndTime;
    StandInAds::ending = Ending(Random::between(0, 5));
    int before = watched();
    GameTime end = boosted;
    ui.OpenUI<PopupAdsBooster>();
    game.play(2);
    ASSERT_TRUE(ui.GetUI<PopupAdsBooster>());
    ui.GetUI<PopupAdsBooster>()->btnAds->BTN_Ads->click();
    game.play(12);
    bool isPaid = StandInAds::ending == Ending::Reward;
    EXPECT_EQ(watched() - before, int(isPaid)) << int(StandInAds::ending);
    EXPECT_EQ(boosted > end, isPaid);
    EXPECT_FALSE(GameRoot::Loading->object.active());
    ui.ClosePopupAll();
    game.play(2);
  }
  StandInAds::ending = Ending::Reward;
}

TEST(Offers, NoRewardIsLostAndNoneComesWithoutItsAd) { playAtRandom(12); }
TEST(Offers, NoRewardIsLostAndNoneComesWithoutItsAdLong) { playAtRandom(1000); }

TEST(Offers, ComeOneAfterTheOther) {
  PlayedGame game;
  auto& ui = GameRoot::UISystem();
  for (int bundle : {100033, 100034, 100035}) game.run("offer " + std::to_string(bundle));
  for (int shown = 0; shown < 3; ++shown) {
    game.play(4);
    ASSERT_EQ(ui.GetOpenPopupCount(), 1) << shown;
    ui.ClosePopupAll();
  }
  game.play(4);
  EXPECT_EQ(ui.GetOpenPopupCount(), 0);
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
  constexpr int truckBundle = 100033;
  PlayedGame game;
  auto& ui = GameRoot::UISystem();
  game.run("stage 2");
  game.play(10);
  game.run("manager 12 1");
  for (int due = 0; due < 6; ++due) {  // what comes at the entry
    ui.ClosePopupAll();
    game.play(4);
  }
  ASSERT_EQ(ui.GetOpenPopupCount(), 0);
  EXPECT_TRUE(timesShown(truckBundle).empty());

  auto expectTime = [&](const char* place) {
    game.play(3);
    auto times = timesShown(truckBundle);
    ASSERT_EQ(times.size(), 1u) << place;
    EXPECT_EQ(times[0].substr(0, 6), "1h 59m") << place;
  };
  GameRoot::VehicleSystem().IsTruckOnProperty = false;
  InGameLumberStage::current()->OnClickPutOnTruck();
  expectTime("popup");
  ui.ClosePopupAll();
  expectTime("HUD");
  ui.OpenUI<PageShop>();
  expectTime("shop");

  game.run("clock 7200");
  game.play(3);
  EXPECT_TRUE(timesShown(truckBundle).empty());
  ui.ClosePopupAll();
  game.play(3);
  EXPECT_TRUE(timesShown(truckBundle).empty());
}

}  // namespace
