// Players change the window's size while any screen is open. Each opens in the smallest window and grows from there.
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "stage/InGameMode.hpp"
#include "stage/PlayedGame.hpp"
#include "village/InGameLumberVillage.hpp"
#include "village/InGameVillageArea.hpp"

#include <gtest/gtest.h>

// There is no expectation in here: the test passes when the screens get through the sizes and the
// frames after each.
TEST(WindowSizes, ChangeWhileAnyScreenIsOpen) {
  PlayedGame game({1900, 1050});
  game.run("offers off");
  game.run("give LumberStar 500");  // lists that begin in their middle
  auto& ui = GameRoot::UISystem();
  for (auto& name : PlayedGame::screens()) {
    if (!ui.openNamed(name)) continue;
    SCOPED_TRACE(name);
    game.play(0.2);
    // The last size stays for the next screen, which therefore opens at 270 x 360. The first one
    // opens at 1900 x 1050.
    for (engine::Vec2 size : {engine::Vec2{480, 1050}, {1900, 1050}, {1000, 1900}, {270, 360}}) {
      engine::Screen::current().resize(size);
      game.play(0.1);
    }
    ui.closeNamed(name);
    game.play(0.5);
  }
}

// Goes by the names of the objects and skips the inactive ones. Just the upper and lower edges
// count, with one pixel of tolerance for rounding; a head that leaves the window sideways is not
// noticed.
static void expectWholeHeads() {
  auto& screen = engine::Screen::current();
  for (auto* image : screen.ui().below<engine::Image>()) {
    auto& object = image->object;
    if (!object.active() || (object.name != "Head" && object.name != "closeBtn")) continue;
    engine::Box box = screen.boxOf(object);
    EXPECT_GE(box.from.y, -1) << object.path();
    EXPECT_LE(box.to().y, screen.pixels().y + 1) << object.path();
  }
}

// The lowest window that the screens are made for: heads stand on the upper edge of their panel.
TEST(WindowSizes, LeaveHeadsAndCrossesWhole) {
  PlayedGame game({1440, 1080});
  game.run("offers off");
  game.run("clock 345600");  // an event is on, and its offers say how long
  game.play(2);
  auto& ui = GameRoot::UISystem();
  for (std::string language : {"en", "ko", "ja", "ru", "de", "tw", "es", "ptbr"}) {
    game.run("language " + language);
    for (auto& name : PlayedGame::screens()) {
      if (!ui.openNamed(name)) continue;
      SCOPED_TRACE(name + ", " + language);
      game.play(0.5);
      expectWholeHeads();
      ui.closeNamed(name);
      game.play(0.5);
    }
    // Packages share their popups, so opening each popup once by name would not show the heads of
    // all of them. Each row of the table is opened by its idx instead.
    for (auto& package : Tables::GetTable<Quenfel::PackageData>().DataList()) {
      SCOPED_TRACE("package " + std::to_string(package.idx) + ", " + language);
      PopupPackageBase::open(package.idx, ShopSystem::InAppPurchaseLocation::popup);
      game.play(0.5);
      expectWholeHeads();
      // Which of the three has opened depends on the package, so all are closed. One left open
      // would be measured again under the next package's trace.
      for (auto* screen : {"PopupPackageBase", "PopupEventPackageBase", "PagePackageNoAds"}) ui.closeNamed(screen);
      game.play(0.5);
    }
  }
}

TEST(WindowSizes, ShowTheFirstLotOfTheVillageWhole) {
  constexpr engine::Vec2 halfLot{2, 0};
  // Each size gets a game of its own, so the village is entered in that size and not resized into
  // it.
  for (engine::Vec2 size : {engine::Vec2{540, 960}, {540, 1260}, {1366, 768}}) {
    PlayedGame game(size);
    for (auto command : {"offers off", "village name Test", "village enter"}) game.run(command);
    game.play(10);
    auto& village = *engine::World::current().root().below<InGameLumberVillage>().at(0);
    engine::Vec2 lot = village.areaList[0]->object.place.worldPosition();
    // The left edge of the lot is what is checked: for a lot at (5, 1) that is the point (3, 1).
    EXPECT_TRUE(GameRoot::InGameSystem().CurInGame->IsInView(lot - halfLot)) << size.x << " x " << size.y;
  }
}
