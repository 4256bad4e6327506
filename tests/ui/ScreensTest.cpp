// The screens themselves, as the game shows them: their texts fit in every language, and rewards reach their counter.
#include "economy/RewardEffects.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/render/Fonts.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Loading.hpp"
#include "framework/Localize.hpp"
#include "game/IUserDataMode.hpp"
#include "game/Language.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/hud/HUDTotal.hpp"
#include "ui/popups/PopupMessage.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"
#include "ui/popups/PopupRestoreGem.hpp"
#include "ui/rewards/FlyingRewards.hpp"
#include "ui/rewards/RewardFlights.hpp"
#include "ui/rewards/RewardTarget.hpp"

#include <filesystem>

using namespace engine;

namespace {

using ScreensTest = GameScreen;

// Shows the game's prefabs and popups and measures what a player would see over time: texts that
// overflow, coins in flight, and how dark the screen gets. Most tests start an effect or swap
// popups, step the world in short runs and check each step, because the faults they look for last
// a few frames. Tests with rewards switch the effects on and register a bare stage first.
// Positions are compared in window pixels, through the middle of an object's box.
Vec2 middleOf(const Object& object) { return object.place.toWorld(object.place.box().center()); }

// A stage with nothing to load, which is enough for the game to have a current mode.
struct BareStage : InGameMode {
  void Load() override {}
};

TEST_F(ScreensTest, EveryTextFitsInEveryLanguage) {
  for (auto language : {Config::Language::en, Config::Language::ko, Config::Language::ja, Config::Language::ru,
                        Config::Language::de, Config::Language::tw, Config::Language::es, Config::Language::ptbr}) {
    changeLanguage(language);
    for (auto& file : std::filesystem::recursive_directory_iterator("assets/prefabs/UI")) {
      if (file.path().extension() != ".ui") continue;
      // Cuts the folder and the ending off, so assets/prefabs/UI/Page/LoadingBasic.ui becomes
      // UI/Page/LoadingBasic, the form in which prefabs are loaded.
      std::string address = std::filesystem::relative(file.path(), "assets/prefabs").replace_extension().string();
      Object& object = show(Prefab::load(address));
      for (Text* text : object.below<Text>(false))
        EXPECT_FALSE(text->overflows()) << address << " " << Config::languageNames()[language] << ": " << text->text();
      // An image may go without a sprite, but one that is named has to be found.
      for (Image* image : object.below<Image>())
        EXPECT_TRUE(image->sprite().empty() || Sprites::current().find(image->sprite()))
            << address << ": " << image->object.path() << " " << image->sprite();
      object.destroy();
      // A frame of no length lets the world go on from the destroyed screen without moving time.
      world.frame(0);
    }
  }
  // The language holds for the whole program, so later tests need English back.
  changeLanguage(Config::Language::en);
}

TEST_F(ScreensTest, AnOpenScreenChangesItsLanguageAtOnce) {
  ui.OpenUI<HUDTotal>();
  run(0.1f);
  Object& label = screen.hud().addChild("Label");
  // The label is built while the screen is already open, so it has to follow the change of
  // language without being made again.
  Object& text = Prefab::fromText("test", "Label Words keyLocalize=str_confirm").instantiate(label);
  EXPECT_EQ(text.get<Text>()->text(), localized("str_confirm"));
  std::string before = text.get<Text>()->text();
  changeLanguage(Config::Language::ko);
  EXPECT_NE(text.get<Text>()->text(), before);
  changeLanguage(Config::Language::en);
  EXPECT_EQ(text.get<Text>()->text(), before);
}

TEST_F(ScreensTest, LettersOfOneTextComeFromOneFont) {
  for (auto language : {Config::Language::en, Config::Language::ko, Config::Language::ja, Config::Language::tw}) {
    changeLanguage(language);
    auto& fonts = Fonts::current();
    // Names mix both kinds of letters. Were they taken from different fonts, one word would show
    // two styles.
    EXPECT_EQ(fonts.fontOf(U'た'), fonts.fontOf(U'木')) << "a Japanese name, " << Config::languageNames()[language];
    if (language == Config::Language::tw) EXPECT_EQ(fonts.fontOf(U'，'), fonts.fontOf(U'木'));
  }
  changeLanguage(Config::Language::en);
}

TEST_F(ScreensTest, MoneyIsCountedWhenItLands) {
  ProjectUtility::showRewards();
  auto& user = GameRoot::UserData();
  auto& mode = world.root().addChild("Stage").add<BareStage>();
  GameRoot::InGameSystem().RegisteInGame(mode);
  ui.OpenUI<HUDTotal>();
  run(0.1f);
  auto& counter = *ui.GetUI<HUDTotal>()->object.find("Money/CurrencyText")->get<Text>();
  bool ended = false;
  BigInteger before = user.CurMode->Money;
  // Brings the counter level with the record before the coins start, so later differences come
  // from the flight.
  user.SyncHUDCurrency(Config::CurrencyID::Money);
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Money, 500,
                                  {.OnEnd = {&mode, [&ended] { ended = true; }}});
  // The record has the money at once; just the counter waits for the coins.
  EXPECT_EQ(user.CurMode->Money.get(), before + 500);
  run(1);
  // Paid one second into the flight. The counter may show these 7, but must not give away the 500
  // that are still in the air.
  user.SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, 7, true);  // a machine pays meanwhile
  run(0.5f);
  EXPECT_EQ(counter.text(), "7") << "the coins are on their way";
  run(0.3f);
  // At 1.8 seconds the number is climbing towards 507, which it reaches by 2.1. The end is
  // reported well after that.
  EXPECT_NE(counter.text(), "507") << "it rolls";
  run(0.3f);
  EXPECT_EQ(counter.text(), "507");
  EXPECT_FALSE(ended);
  run(3.5f);
  EXPECT_TRUE(ended);
}

TEST_F(ScreensTest, SeveralRewardsInARowDarkenAsOne) {
  ProjectUtility::showRewards();
  GameRoot::InGameSystem().RegisteInGame(world.root().addChild("Stage").add<BareStage>());
  // Multiplies what each shade lets through, the way layers add up on screen. Two shades that each
  // leave half the light would give a quarter, so overlapping effects can't hide here.
  auto light = [this] {
    float left = 1;
    for (auto* effect : screen.ui().below<GetRewardEffect>())
      left *= 1 - float(effect->object.find("Shade")->get<Image>()->colour.a) / 255 * effect->object.alpha;
    return left;
  };
  ProjectUtility::PlayRewardEffect({{Config::RewardType::Currency, Config::CurrencyID::Cash, 5}});
  run(0.4f);
  float ofOne = light();
  EXPECT_LT(ofOne, 0.8f);
  // Each new reward starts while the one before may still be fading, and the light has to stay
  // where a single effect had put it.
  for (int i = 0; i < 3; ++i) {
    ProjectUtility::PlayRewardEffect({{Config::RewardType::Currency, Config::CurrencyID::Cash, 5}});
    run(0.35f);
    EXPECT_NEAR(light(), ofOne, 0.05f);
  }
}

// The HUD is on its way back from a popup when they leave.
TEST_F(ScreensTest, CoinsFromEachEdgeReachTheirCounterWithinView) {
  ProjectUtility::showRewards();
  GameRoot::InGameSystem().RegisteInGame(world.root().addChild("Stage").add<BareStage>());
  ui.OpenUI<HUDTotal>();
  // Three window shapes, from wide to tall, and the middle of each side. The edge is a share of
  // the window: {1, 0.5} in 540 x 960 is the pixel {540, 480}.
  for (Vec2 pixels : {Vec2{768, 1024}, Vec2{540, 960}, Vec2{540, 1260}})
    for (Vec2 edge : {Vec2{0, 0.5f}, {1, 0.5f}, {0.5f, 0}, {0.5f, 1}}) {
      SCOPED_TRACE(testing::Message() << pixels.x << " x " << pixels.y << " from " << edge.x << ", " << edge.y);
      screen.resize(pixels);
      ui.OpenUI<PopupMessage>([](PopupMessage& popup) { popup.Show("Title", "Message"); });
      run(0.5f);
      ui.ClosePopupBackBtn();
      ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Money, 500,
                                      {.startPos = edge * pixels});
      run(0.1f);
      // The last effect found is taken as the newest, whose coins are the ones to follow.
      auto& coins = *screen.ui().below<CurrencyEffect>().back()->Group;
      // At most 100 steps of 0.02 seconds, so coins that never land end in a failure after two
      // seconds and not in an endless loop.
      for (int frames = 100; coins.activeSelf() && frames > 0; --frames) {
        Vec2 at = coins.place.worldPosition();
        // Positive when the coins are past the right or upper edge. One pixel of slack is allowed
        // on each side.
        Vec2 beyond = at - pixels;
        EXPECT_GT(std::min(at.x, at.y), -1);
        EXPECT_LT(std::max(beyond.x, beyond.y), 1);
        run(0.02f);
      }
      ASSERT_FALSE(coins.activeSelf()) << "they never land";
      // The group is hidden by now but keeps its last position, which is where the coins landed.
      Vec2 missed = coins.place.worldPosition() - middleOf(*RewardTarget::find(Config::CurrencyID::Money));
      EXPECT_LT(missed.length(), 2);
      // Lets the effect run out, so the next round does not find it among the newest.
      run(4);
    }
}

// A button of the HUD, which is away when they leave.
TEST_F(ScreensTest, WhatFliesToAButtonLandsOnIt) {
  using namespace ProjectUtility;
  using Type = Config::RewardType;
  GameRoot::InGameSystem().RegisteInGame(world.root().addChild("Stage").add<BareStage>());
  showRewards();
  ui.OpenUI<HUDTotal>();
  run(0.1f);
  Object& button = *ui.GetUI<HUDTotal>()->object.find("OptionBtn");
  // Measured while the HUD stands still. The button moves away with it later, and the flights are
  // judged by this place.
  Vec2 home = middleOf(button);
  // Four ways to send something to the same button, since each may aim by other means.
  std::pair<const char*, void (*)(Object&)> flights[] = {
      {"gems", [](Object& to) { PlayGoodsEffect(Type::Currency, Config::CurrencyID::Cash, 5, {.target = &to}); }},
      {"a box", [](Object& to) { PlayGoodsEffect(Type::Box, 1, 1, {.target = &to}); }},
      {"a letter", [](Object& to) { IconGetEffect({}, to, "HUD_Icon_Recommend"); }},
      {"a curve", [](Object& to) { PlayGoodsEffect(Type::Box, 1, 1, {.target = &to, .isCurved = true}); }}};
  for (auto& [name, start] : flights) {
    ui.OpenUI<PopupMessage>([](PopupMessage& popup) { popup.Show("Title", "Message"); });
    run(1);
    // Proves that the button really is away at the start; otherwise aiming at its current place
    // would pass as well.
    EXPECT_GT((middleOf(button) - home).length(), 50);
    start(button);
    ui.ClosePopupBackBtn();
    run(0.1f);
    Object& flight = *screen.ui().children().back();
    auto* coins = flight.get<CurrencyEffect>();
    // Coins move as a group inside their effect, while the other flights move as a whole.
    Object& flying = coins ? *coins->Group : flight;
    // Turns false when the flight is gone. Its position can't be read after that, so the loop
    // notes it before each step and the last note is the landing.
    AnyRef isThere = &flight;
    Vec2 last;
    for (int frames = 300; isThere && frames > 0; --frames) {
      last = flying.place.worldPosition();
      run(0.02f);
    }
    EXPECT_FALSE(isThere) << name;
    EXPECT_LT((last - home).length(), 2) << name;
  }
}

TEST_F(ScreensTest, TwoPopupsDarkenTheGameLikeOne) {
  ui.OpenUI<PopupMessage>();
  run(0.5f);
  Image& shade = *ui.GetUI<PopupMessage>()->object.find("Shade")->get<Image>();
  // Remembered from the popup on its own, and compared exactly once the second one has closed.
  Colour alone = shade.colour;
  ui.OpenUI<PopupMessageTwoButton>();
  run(0.5f);
  EXPECT_EQ(shade.colour.a, 0);
  ui.ClosePopupBackBtn();
  run(0.5f);
  EXPECT_EQ(shade.colour, alone);
}

// How much is taken from the light of what is drawn at this order, with all that fades it.
float darknessOver(int order) {
  // Starts with full light and takes a share away for each shade. A shade of alpha 128 under a
  // parent faded to 0.5 darkens by about 0.25 and leaves 0.75.
  float light = 1;
  for (auto* image : World::current().root().below<Image>(false)) {
    // Shades on canvases below the given order lie under what is asked about and take no light
    // from it.
    if (image->sprite() != "Common_Dim" || image->object.above<Canvas>()->order < order) continue;
    float darkness = float(image->colour.a) / 255;
    // Fading is passed down from parents, so the whole chain up to the root is multiplied in.
    for (auto* faded = &image->object; faded; faded = faded->parent()) darkness *= faded->alpha;
    light *= 1 - darkness;
  }
  return 1 - light;
}

TEST_F(ScreensTest, BetweenTwoPopupsTheGameDoesNotFlashUp) {
  // Below order 0, so shades on the lowest canvases count as well.
  constexpr int game = -1;
  ProjectUtility::showRewards();
  GameRoot::InGameSystem().RegisteInGame(world.root().addChild("Stage").add<BareStage>());
  ui.OpenUI<PopupMessage>();
  run(0.5f);
  const float before = darknessOver(game);
  ASSERT_GT(before, 0.5f);
  // Looks at 120 steps of 0.02 seconds, 2.4 in all, so that a flash of a few frames is caught. A
  // failed assertion leaves this lambda, not the test.
  auto staysDark = [&](const char* when) {
    for (int i = 0; i < 120; ++i) {
      run(0.02f);
      ASSERT_NEAR(darknessOver(game), before, 0.02f) << when << " " << i;
    }
  };
  ProjectUtility::PlayRewardEffect({{Config::RewardType::Currency, Config::CurrencyID::Cash, 5}});
  staysDark("a reward comes and goes");
  // The next popup opens only when the first has finished hiding, which is where a gap in the
  // darkness would show.
  ui.GetUI<PopupMessage>()->OnUIHideAfter.add({&ui, [this] { ui.OpenUI<PopupMessageTwoButton>(); }});
  ui.ClosePopupBackBtn();
  staysDark("the next popup follows");
  ui.ClosePopupBackBtn();
  run(0.6f);
  EXPECT_EQ(darknessOver(game), 0);
}

TEST_F(ScreensTest, WhatLiesUnderTwoPopupsInARowDoesNotFlashUp) {
  ui.OpenUI<PopupRestoreGem>();
  ui.OpenUI<PopupMessage>();
  run(0.5f);
  // One above the page, so its own shade is left out and the popups' shades are measured alone.
  int page = ui.GetUI<PopupRestoreGem>()->canvas().order + 1;
  const float before = darknessOver(page);
  ASSERT_GT(before, 0.5f);
  ui.ClosePopupBackBtn();
  // Here the second popup opens in the same moment as the first one closes, and the two shades
  // have to make up for each other while they fade.
  ui.OpenUI<PopupMessageTwoButton>();
  for (int i = 0; i < 40; ++i) {
    run(0.02f);
    ASSERT_NEAR(darknessOver(page), before, 0.1f) << i;
  }
  ui.ClosePopupBackBtn();
  run(0.6f);
  EXPECT_EQ(darknessOver(page), 0);
}

// Most answers come at once.
TEST_F(ScreensTest, AShortWaitKeepsTouchesAwayAndDarkensNothing) {
  auto& loading = *show(Prefab::load("UI/Page/LoadingBasic")).get<Loading>();
  loading.Show(false);
  run(0.2f);
  EXPECT_EQ(darknessOver(0), 0);
  // Something is hit in the middle of the window, so the wait already catches touches while
  // nothing can be seen of it.
  EXPECT_TRUE(screen.touched(screen.pixels() / 2));
  run(0.3f);
  // Half a second after the start the wait has become long enough to show.
  EXPECT_GT(darknessOver(0), 0.5f);
}

TEST_F(ScreensTest, TheHudLeavesForAPopupAndReturns) {
  ui.OpenUI<HUDTotal>();
  run(0.1f);
  Object& money = *ui.GetUI<HUDTotal>()->object.find("Money");
  // Compares the upper edge alone, as the HUD leaves through the top of the window.
  auto isInView = [&] { return screen.boxOf(money).to().y <= screen.pixels().y; };
  EXPECT_TRUE(isInView());
  ui.OpenUI<PopupMessage>([](PopupMessage& popup) { popup.Show("Title", "Message"); });
  run(0.5f);
  EXPECT_FALSE(isInView());
  ui.ClosePopupBackBtn();
  ui.OpenUI<PopupMessage>();  // the next one, at once
  // For 0.3 seconds the HUD must not peek in, although the first popup's closing had already
  // called it back.
  for (int i = 0; i < 15; ++i) {
    run(0.02f);
    EXPECT_FALSE(isInView()) << i;
  }
  ui.ClosePopupBackBtn();
  run(0.5f);
  EXPECT_TRUE(isInView());
}

}  // namespace
