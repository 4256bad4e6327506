// The HUD's places: whatever features bring, nothing covers anything else and the stage stays in view.
#include "badges/GameNotificationSystem.hpp"
#include "engine/audio/Audio.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/driver/ObjectPath.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/Language.hpp"
#include "stage/PlayedGame.hpp"
#include "ui/GameScreen.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/hud/HUDTotal.hpp"
#include "ui/widgets/GameNotificationRegister.hpp"
#include "village/pages/HUDVillage.hpp"

#include <algorithm>
#include <set>

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Lays out the HUDs of the main sawmill, the event and the village on screens from 3:4 to 3:7 and
// checks places, texts and badge dots. open() builds the HUD for a scene and size, the driver's
// commands bring out all elements or turn badges, and frames have to pass before anything is
// measured. The game type and the showing of all elements are static, so the fixture's destructor
// resets both. Two tests do without the fixture and listen to a played game.
constexpr Vec2 sizes[] = {{768, 1024}, {540, 960}, {540, 1260}};

struct HudTest : GameScreen {
  ~HudTest() override {
    GameRoot::CurGameType = GameType::Main;
    HudElement::showAll(false);
  }

  // Unloads everything first, so that no HUD of an earlier scene is measured, and sets the size
  // before opening, so that the page is laid out for it. The scene has to be set before too, as it
  // decides which HUD is opened.
  Object& open(GameType scene, Vec2 pixels) {
    ui.UnLoadUIAll();
    GameRoot::CurGameType = scene;
    screen.resize(pixels);
    scene == GameType::Village ? ui.OpenUI<HUDVillage>() : ui.OpenUI<HUDTotal>();
    run(0.1f);
    return screen.hud().below<HudScreen>(false).back()->object;
  }
  Box boxOf(const Object& object) const { return screen.boxOf(object); }
};

// True if the boxes overlap in both directions. The comparisons are strict, so neighbours may
// share an edge: from 0 to 10 and from 10 to 20 fails at 10 < 10.
bool touch(const Box& a, const Box& b) {
  Vec2 endA = a.from + a.size, endB = b.from + b.size;
  return a.from.x < endB.x && b.from.x < endA.x && a.from.y < endB.y && b.from.y < endA.y;
}

TEST_F(HudTest, EveryElementHasAPlaceOfItsOwn) {
  for (auto scene : {GameType::Main, GameType::Event, GameType::Village})
    for (Vec2 pixels : sizes) {
      SCOPED_TRACE(std::to_string(int(pixels.y)) + " of scene " + std::to_string(int(scene)));
      auto& hud = open(scene, pixels);
      Command::run(Words("hud all"));
      run(0.5f);  // some slide in
      auto elements = hud.below<HudElement>(false);
      // At least 8 elements in the village and 13 elsewhere. Without this, a HUD that shows
      // nothing would pass the loops below.
      ASSERT_GT(elements.size(), scene == GameType::Village ? 7u : 12u);
      // j stays below i, so each pair is compared once and no element with itself.
      for (size_t i = 0; i < elements.size(); ++i)
        for (size_t j = 0; j < i; ++j)
          EXPECT_FALSE(touch(boxOf(elements[i]->object), boxOf(elements[j]->object)))
              << elements[i]->object.name << " covers " << elements[j]->object.name;

      // How far the side columns reach inwards. Both start at the screen's edges and only move
      // towards the middle; on 768 pixels, 150 and 600 would leave 450, enough for the 384 that
      // are asked for.
      float left = 0, right = pixels.x;
      for (auto* side : {"Left", "Right"})
        for (auto& column : hud.find(side)->children())
          for (auto& element : column->children()) {
            if (!element->active()) continue;
            Box box = boxOf(*element);
            // side is a plain pointer; as a string its letters are compared, not its address.
            if (side == std::string("Left")) left = std::max(left, box.from.x + box.size.x);
            if (side == std::string("Right")) right = std::min(right, box.from.x);
            EXPECT_FALSE(touch(box, boxOf(*hud.find("BottomBar")))) << element->name;
          }
      EXPECT_GE(right - left, pixels.x / 2);
    }
}

// Elements at the top and bottom have to leave the screen completely when the HUD is sent away:
// one that still reaches into it by a sliver fails.
TEST_F(HudTest, NothingOfItStaysAboveAPanel) {
  for (auto scene : {GameType::Main, GameType::Event, GameType::Village})
    for (Vec2 pixels : sizes) {
      auto& hud = open(scene, pixels);
      Command::run(Words("hud all"));
      run(0.5f);
      hud.get<HudScreen>()->ScreenAction(false);
      // The way out takes time, so boxes measured right after the call would still be on the
      // screen.
      run(0.5f);
      for (auto* part : {"Top", "Bottom"})
        for (auto* element : hud.find(part)->below<HudElement>())
          EXPECT_FALSE(touch(boxOf(element->object), {{}, pixels})) << element->object.name << " " << pixels.y;
    }
}

// The click ends the scene, and the button with it.
TEST(Hud, TheWayToTheVillageIsHeard) {
  PlayedGame game;
  game.run("village name Test");
  objectAt("VillageBtn").get<Button>()->click();
  EXPECT_THAT(Audio::current().played(), testing::Contains("btn"));
}

// Counts from the number of clicks before, as the list also holds earlier sounds. The click that
// turns sounds off has to be heard like the one that turns them on, and neither may be heard
// twice.
TEST(Hud, SwitchingSoundsIsHeardOnceBothWays) {
  PlayedGame game;
  GameRoot::UISystem().openNamed("PopupOption");
  game.play(1);
  auto clicks = [] { return std::ranges::count(Audio::current().played(), "btn"); };
  for (const char* now : {"off", "on"}) {
    auto before = clicks();
    objectAt("SoundToggle").get<Toggle>()->click();
    EXPECT_EQ(clicks(), before + 1) << now;
    game.play(1);
  }
}

// Each panel has a bar of its own, and the order of its canvas decides whose is drawn. With 1 and
// 2 the second wins; when that drops to 0, the first is the topmost although both panels are still
// there.
TEST_F(HudTest, OnlyTheTopmostPanelsCountersAreDrawn) {
  auto panel = [&](int order) -> Object& {
    auto& canvas = show("Group Panel with=Canvas\n  TopBar Bar");
    canvas.get<Canvas>()->order = order;
    // The bars take notice of a new order only as frames pass.
    run(0.1f);
    return canvas;
  };
  auto &below = panel(1), &above = panel(2);
  EXPECT_EQ(below.child("Bar")->alpha, 0);
  EXPECT_EQ(above.child("Bar")->alpha, 1);
  above.get<Canvas>()->order = 0;  // it is being closed
  run(0.1f);
  EXPECT_EQ(below.child("Bar")->alpha, 1);
}

TEST_F(HudTest, TheLongestTextsFitInEveryLanguage) {
  for (auto language : {Config::Language::en, Config::Language::ko, Config::Language::ja, Config::Language::ru,
                        Config::Language::de, Config::Language::tw, Config::Language::es, Config::Language::ptbr}) {
    // Comes before open(), so that the HUD is built with the texts of this language.
    changeLanguage(language);
    for (auto scene : {GameType::Main, GameType::Event, GameType::Village})
      for (Vec2 pixels : sizes) {
        auto& hud = open(scene, pixels);
        Command::run(Words("hud all"));
        run(0.1f);
        for (Text* text : hud.below<Text>(false))
          EXPECT_FALSE(text->overflows()) << Config::languageNames()[language] << ": " << text->text();
      }
  }
  // The language isn't part of the fixture and would stay for later tests.
  changeLanguage(Config::Language::en);
}

TEST_F(HudTest, AnInnerColumnStandsAtTheEdgeWhileTheOuterOneIsEmpty) {
  auto& hud = open(GameType::Main, {1080, 1920});
  auto& outer = *hud.find("LeftEdge");
  auto& inner = *hud.find("LeftOffers")->children()[0];
  inner.setActive(true);
  run(0.1f);
  // The place while the outer column still has its elements. Once they are hidden, the inner one
  // has to move left by more than 100, far beyond a rounding difference.
  float beside = boxOf(inner).from.x;
  for (auto& key : outer.children()) key->setActive(false);
  run(0.1f);
  EXPECT_LT(boxOf(inner).from.x, beside - 100);
}

// A badge lights its own elements and nothing else, and they go out with it.
struct Dots {
  // The name of the object in the HUD, as litDots() returns it.
  const char* element;
  std::vector<std::string_view> badges;
};

// The names of all objects whose dot is lit, whichever of the two kinds of register they have. An
// object found twice is named once.
std::set<std::string> litDots(Object& hud) {
  std::set<std::string> lit;
  auto look = [&lit](auto* dot) {
    if (dot->redDot->active()) lit.insert(dot->object.name);
  };
  for (auto* dot : hud.below<GameNotificationRegister>()) look(dot);
  for (auto* dot : hud.below<GameNotificationMultiRegister>()) look(dot);
  return lit;
}

// Turns on one badge at a time and compares all lit dots, so a dot that lights without reason
// fails like one that stays dark. FreeBox from the list below has to light ShopBtn alone, and a
// badge that no entry names has to light nothing.
void expectDots(Object& hud, const std::vector<Dots>& dots) {
  Command::run(Words("hud all"));
  // The names come from the enum, so a new category is tested as soon as it exists. Those in the
  // lists are compared as text and must be spelt the same way.
  auto badges = engine::namesOf<GameNotificationSystem::NotificationCategory>;
  auto turn = [](std::string_view badge, const char* how) {
    Command::run(Words("badge " + std::string(badge) + " " + how));
  };
  // Some may be on already because of the game's state, which would spoil the first comparison.
  for (auto badge : badges) turn(badge, "off");
  EXPECT_THAT(litDots(hud), testing::IsEmpty());
  for (auto badge : badges) {
    std::set<std::string> expected;
    for (auto& [element, ofElement] : dots)
      if (std::ranges::count(ofElement, badge)) expected.insert(element);
    turn(badge, "on");
    EXPECT_EQ(litDots(hud), expected) << badge;
    turn(badge, "off");
    EXPECT_THAT(litDots(hud), testing::IsEmpty()) << badge;
  }
}

// What the main sawmill and the event have in common. Each of their tests adds its own entries to
// a copy. An element with several badges is lit by any one of them.
const std::vector<Dots> ofBothSawmills{{"ManagerVehicleBtn", {"HudTotalManagerMachine", "HudTotalManagerVehicle"}},
                                       {"NoWood", {"WorkOrderError"}},
                                       {"ManagerBtn", {"EnableManagerUpgradeGroup"}},
                                       {"ShopBtn", {"FreeBox", "FreeCash", "ShopUsableItem"}},
                                       {"BoostBtn", {"DisableAdsBooster"}},
                                       {"OptionBtn", {"HavePost"}},
                                       {"oneTimeObj", {"OneTimeGetReward"}}};

TEST_F(HudTest, EachBadgeLightsItsElementsInTheSawmill) {
  std::vector<Dots> dots = ofBothSawmills;
  dots.insert(
      dots.end(),
      {{"MissionBtn", {"MissionClear"}},
       {"LumberPassBtn", {"LumberPass"}},
       {"SpecialDeliveryBtn", {"SpecialDeliveryFreeBox"}},
       {"PiggyBankBtn", {"PiggyBankFull"}},
       {"InviteBtn", {"Invite", "InviteDaily"}},
       {"StarterPackBtn", {"StarterPack"}},
       {"HouseBtn", {"EnableWorkSpaceStepBuild", "WorkspaceBuildComplete", "EnableBlueprintUnlock"}},
       {"Offers", {"EnableWorkSpaceOrderSelect"}},
       {"VillageBtn",
        {"VillageEnableHouseBuild", "VillageMaxOfflineReward", "VillageCompleteArea", "VillageEnableHouseCoin"}},
       {"SeasonalBtn", {"SeasonalOfflineReward"}},
       {"StageMapBtn", {"NextStageOpen"}}});
  expectDots(open(GameType::Main, {1080, 1920}), dots);
}

TEST_F(HudTest, EachBadgeLightsItsElementsInTheEvent) {
  std::vector<Dots> dots = ofBothSawmills;
  dots.push_back({"MiniGameBtn", {"EnableSeasonalMiniGame"}});
  expectDots(open(GameType::Event, {1080, 1920}), dots);
}

// The village doesn't use the common list: its BoostBtn follows a badge of its own, and its
// ShopBtn only one of the three.
TEST_F(HudTest, EachBadgeLightsItsElementsInTheVillage) {
  expectDots(open(GameType::Village, {1080, 1920}), {{"BoostBtn", {"VillageDisableAdsBooster"}},
                                                     {"WorkerSkinBtn", {"WorkerSkinFirstHudIcon"}},
                                                     {"ManagerBtn", {"EnableManagerUpgradeGroup"}},
                                                     {"ShopBtn", {"ShopUsableItem"}}});
}

}  // namespace
