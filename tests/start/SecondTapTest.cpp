// Players who tap twice by mistake pay once and get once, with every button that pays, charges or hands something out.
#include "engine/driver/ObjectPath.hpp"
#include "engine/driver/Script.hpp"
#include "engine/ui/Screen.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/PlayedGame.hpp"

#include <sstream>

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

struct Case {
  // When the script ends, the button must be there and active; its path is also the name under
  // which errors are told.
  const char *before, *button;  // the script that leads to it
};

// All that the player has two seconds later.
nlohmann::ordered_json after(const Case& one, int taps) {
  // Each run begins with a new game, so the runs of one case differ only in the number of taps.
  PlayedGame game;
  std::istringstream lines(std::string("do offers off\ndo give AdsTicket 5\ndo give Cash 1000\nwait 1\n") + one.before);
  EXPECT_EQ(engine::Script(game.app).run(lines, one.button), 0);
  engine::Object& button = engine::objectAt(one.button);
  EXPECT_TRUE(button.active()) << one.button;
  // Measured once, before the first tap. The second goes to the same place, whatever has moved or
  // opened there by then, as a finger would.
  engine::Vec2 middle = engine::Screen::current().boxOf(button).center();
  constexpr double moment = 1. / 60;
  // There are always two rounds, also for one tap or none. Otherwise the runs would last
  // differently long, and what the game earns meanwhile would look like an effect of the tap.
  for (int i = 0; i < 2; ++i) {
    if (i < taps) engine::Input::current().down(middle);
    game.play(moment);
    if (i < taps) engine::Input::current().up(middle);
    game.play(moment);
  }
  game.play(1);
  // Windows that the tap has opened are put away, and the time after that lets the game settle
  // before it is compared.
  GameRoot::UISystem().ClosePopupAll();
  game.play(2);
  auto state = engine::StateReport::all();
  // Chance would make two equal runs differ here.
  for (auto& manager : state["managers"]) manager.erase("does");  // he goes for a stroll by chance
  // Added by hand, as many of the cases are paid with tickets.
  state["tickets"] = GameRoot::UserData().AdsTicket.get();
  return state;
}

TEST(SecondTap, NeitherPaysNorBrings) {
  // The same script can stand here several times, once for each button of the window it opens.
  // Rewards that must first be earned, such as missions and orders, are waited for with until, so
  // that a slower game does not break the case.
  const Case cases[] = {
      {"do ability Speed show\nwait 1\ntap SpeedBar\nwait 1", "PopupAdsSpeedMultiple/BTN_AdsTicket"},
      {"do ability Vip show\nwait 13\ndo look -3 -8 9\ntap Vip/Cat\nwait 1", "PopupAdsVIP/BTN_AdsTicket"},
      {"do ability AddWood show\nwait 1\ntap WoodBar\nwait 1", "PopupAdsAddWood/BTN_AdsTicket"},
      {"tap BoostBtn\nwait 1", "PopupAdsBooster/BTN_AdsTicket"},
      {"away 3600\nwait 1", "PopupOfflineReward/btnContinue"},
      {"away 3600\nwait 1", "PopupOfflineReward/btnCash"},
      {"away 3600\nwait 1", "PopupOfflineReward/BTN_AdsTicket"},
      {"tap ShopBtn\nwait 2\ndrag 540 700 540 1500 0.5\nwait 1", "PageShop/Travel10/gemBtn"},
      {"tap ShopBtn\nwait 2", "PageShop/FreeBox/freeBtn"},
      {"tap ShopBtn\nwait 2", "PageShop/FishBox/gemBtn"},
      {"do village name Test\ndo village enter\nuntil scene == Village 15\nwait 3\ndo open PageShopVillage\nwait 1",
       "PageShopVillage/Box/btnPurchase"},
      {"do workers 4 4\nuntil missions.0.done == true 60", "RewardBtn"},
      {"do workers 4 4\nuntil missions.0.done == true 60\ntap MissionBtn\nwait 1",
       "MissionComponentList[0]/MissionClearBtn"},
      {"tap LumberPassBtn\nwait 1", "PageLumberPass/originLumberPassItem[0]/itemNomalReward"},
      {"tap LumberPassBtn\nwait 1\ntap btn_purchaseLumberStar\nwait 1", "PopupPurchaseStar/btn_Purchase"},
      {"do open PageSpecialDelivery\nwait 1", "PageSpecialDelivery/Parcels/boxes[0]/freeBtn"},
      {"do open PageSpecialDelivery\nwait 1\ntap PageSpecialDelivery/Parcels/boxes[0]/freeBtn\nwait 3",
       "PageSpecialDelivery/Parcels/boxes[1]/BTN_AdsTicket"},
      {"do open PageSpecialDelivery\nwait 1\ntap PageSpecialDelivery/Parcels/boxes[0]/freeBtn\nwait 3",
       "PageSpecialDelivery/Parcels/boxes[3]/gemBtn"},
      {"do manager 1 2\ndo open PageManageManager\nwait 1\ntap rowList[0]/managerCards[0]\nwait 1\n"
       "tap PopupDetailManager/btnUpgrade\nwait 1",
       "PopupLack/btnConfirm"},
      {"do manager 21 1\ndo open PageManageManager\nwait 1\ntap PageManageManager/tabs[2]\nwait 0.3\n"
       "tap rowList[0]/managerCards[0]\nwait 1",
       "PopupDetailManagerLegendary/Skill/rewardBtn"},
      {"do piggy 210\ndo open PagePiggyBank\nwait 1\ntap PagePiggyBank/buyBtn\nwait 1", "PopupMessageTwoButton/YesBtn"},
      {"do letter Gift 1 2 100\ndo open PopupDataSave\nwait 1\ntap GoogleLoginBtn\nwait 1\ntap NewBtn\nwait 3\n"
       "tap PostBtn\nwait 1",
       "postItem[0]/receiveBtn"},
      {"do event 1\nuntil scene == Event 10\nwait 2\ndo give MiniGameTicket 2\ntap MiniGameBtn\nwait 1", "startBtn"},
      {"do event 1\nuntil scene == Event 10\nwait 2\ndo give MiniGameTicket 2\ndo lucky 100\ntap MiniGameBtn\nwait 1\n"
       "tap startBtn\nwait 6",
       "luckyItemList[4]"},
      {"do stage 3\nuntil stage == 3 9\nwait 5\ntap PopupStageOpen/okBtn\nwait 1\ntap PageGacha/SkipBtn\nwait 0.5\n"
       "tap PageGacha/ConfirmBtn\nwait 1\ndo logs 30 80 5\nuntil orders.normal == SelectWait 30\ndo auto packaging on\n"
       "do order accept money\nuntil orders.normal == WorkingComplete 200\ndo order collect\nwait 3\n"
       "tap PopupEventOnetimeOpen/closeBtn\nwait 4\ndo snacks 12\ntap oneTimeObj\nwait 1\n"
       "tap PopupHelpInfoEventOnetime/closeBtn\nwait 1\nhold feedBtn 4",
       "itemList[0]/freeBtn"},
      {"do workshop open\ndo give Nail 100\ndo give Paint 100\ndo workshop wood 400\nwait 1\ndo open "
       "PageManageWorkShop\n"
       "wait 1\ntap PageManageWorkShop/btnAccept\nwait 1\ntap PageManageWorkShop/btnBuild\nwait 1",
       "PageManageWorkShop/btnSkip"},
  };
  for (auto& one : cases) {
    SCOPED_TRACE(one.button);
    // Three runs for each case: one tap is the measure, and none and two are held against it.
    auto once = after(one, 1);
    // A button that does nothing would pass the comparison below without proving anything.
    EXPECT_FALSE(once == after(one, 0)) << "does nothing";
    // The difference is compared instead of the states, so that a failure prints just what the
    // second tap has changed. If one tap leaves 4 of 5 tickets and two leave 3, it shows a
    // replacement by 3 at /tickets.
    EXPECT_EQ(nlohmann::json::diff(once, after(one, 2)).dump(), "[]");
  }
}

// Whoever taps while a window opens by itself means something else.
TEST(SecondTap, IsNotMeantForAWindowThatHasJustOpened) {
  // No wait at the end, unlike above: what matters is the time from the moment the button appears.
  const Case cases[] = {
      {"away 3600", "PopupOfflineReward/btnCash"},
      {"do open PopupMoreChance", "PopupMoreChance/BTN_AdsTicket"},
  };
  for (auto& one : cases) {
    SCOPED_TRACE(one.button);
    PlayedGame game;
    std::istringstream lines(std::string("do offers off\ndo give AdsTicket 5\ndo give Cash 1000\n") + one.before);
    // Has to stop the test on failure, because the loop below would wait forever for a window that
    // never comes.
    ASSERT_EQ(engine::Script(game.app).run(lines, one.button), 0);
    // Looked up anew each time, since the button need not exist yet when the script ends.
    auto buttons = [&] { return engine::objectsAt(one.button); };
    while (buttons().empty() || !buttons()[0]->active()) game.play(engine::App::step);
    // Cash and tickets are added up, so one number shows the price in either of them: 1000 and 5
    // make 1005 before, and one ticket less gives a cost of 1.
    auto costOfATap = [&] {
      auto& user = GameRoot::UserData();
      int had = user.Cash + user.AdsTicket;
      std::istringstream tap(std::string("tap ") + one.button);
      EXPECT_EQ(engine::Script(game.app).run(tap, one.button), 0);
      return had - user.Cash - user.AdsTicket;
    };
    // Just under half a second after the button became active, a tap must still be without effect.
    game.play(0.45);
    EXPECT_EQ(costOfATap(), 0);
    // A little later the same tap has to cost something. That also proves that the first one went
    // to a button that works.
    game.play(0.1);
    EXPECT_GT(costOfATap(), 0);
  }
}

}  // namespace
