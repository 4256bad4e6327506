// The pieces that screens are built from: every picture exists, every text fits, and they can be used as their files
// say.
#include "badges/GameNotificationSystem.hpp"
#include "engine/TemporaryFolder.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/DrawPrefab.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ButtonPressed.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/pages/ItemShopProduct.hpp"
#include "shop/pages/PackageView.hpp"
#include "ui/GameScreen.hpp"
#include "ui/widgets/GemPrice.hpp"
#include "ui/widgets/PrintedText.hpp"
#include "ui/widgets/RecycleScrollRect.hpp"
#include "ui/widgets/TabSet.hpp"

#include <filesystem>

using namespace engine;

namespace {

using KitTest = GameScreen;

// Builds pieces of the interface from their files or from a few lines of prefab text, then
// measures, scrolls or presses them. show() runs one frame, so the first layout is done when it
// returns; later changes to a layout need another frame before sizes are read. Fingers go down at
// {540, 960}, the middle of the fixture's 1080 x 1920 screen, where a piece shown alone can be
// hit.
TEST_F(KitTest, EveryPictureExistsAndEveryTextFits) {
  std::vector<std::string> addresses{"Samples/Kit"};
  // The folder is read at run time, so a new file is tested without being listed here. Only its
  // bare name is kept, as addresses have no extension.
  for (auto& file : std::filesystem::directory_iterator("assets/prefabs/kit"))
    addresses.push_back("kit/" + file.path().stem().string());
  for (auto& address : addresses) {
    Object& object = show(Prefab::load(address));
    // An image may have no sprite at all, but a name that it does have must be found.
    for (Image* image : object.below<Image>())
      EXPECT_TRUE(image->sprite().empty() || Sprites::current().find(image->sprite()))
          << address << ": " << image->object.path() << " " << image->sprite();
    for (Text* text : object.below<Text>(false)) EXPECT_FALSE(text->overflows()) << address << ": " << text->text();
    object.destroy();
  }
}

TEST(DrawPrefab, WritesAPictureOrSaysWhatIsWrong) {
  GameRoot root;
  TemporaryFolder folder;
  // 0 means that the picture was written, 1 that the prefab couldn't be drawn. The size tells a
  // real picture from an empty file.
  EXPECT_EQ(drawPrefab("kit/CloseButton", folder / "button.png", {108, 192}), 0);
  EXPECT_GT(std::filesystem::file_size(folder / "button.png"), 500u);
  EXPECT_EQ(drawPrefab("kit/Missing", folder / "missing.png"), 1);
}

// Long has the fixed width of the column and grows downwards by wrapping; Short stands in a row
// that fits its content and grows sideways. The height of Short, measured first, is the unit for
// one line.
TEST_F(KitTest, TextsMakeRoomForThemselves) {
  Object& top = show(R"(Column Top size="400 fit"
  Text Long size="* fit" text="one two three four five six seven eight nine ten eleven twelve"
  Row Line size="fit fit"
    Text Short text=one)");
  auto* line = top.find("Short")->get<Text>();
  float oneLine = line->object.place.size().y, width = line->object.place.size().x;
  EXPECT_GT(top.find("Long")->place.size().y, 2 * oneLine);
  line->setText("one more");
  // The new text gets its room in the next layout; before that the old size would be read.
  world.frame(0);
  EXPECT_GT(line->object.place.size().x, 1.5f * width);
  EXPECT_FLOAT_EQ(line->object.place.size().y, oneLine) << "it still fits on one line";
}

TEST_F(KitTest, WordsOnPaleButtonsAreBrown) {
  auto& button = *show("TextButton Btn\n  Caption Word text=Go").get<Image>();
  auto& word = *button.object.below<PrintedText>()[0];
  // White is what a colour is by default.
  auto isWhite = [&] { return word.ink().letters == Colour{}; };
  for (auto [sprite, white] :
       {std::pair{"Common_Btn_Green", true}, {"Common_Btn_Yellow", false}, {"Common_Btn_Blue", true}}) {
    button.setSprite(sprite);
    EXPECT_EQ(isWhite(), white) << sprite;
  }
  // The last sprite was the blue one with white letters, so only the disabling can have changed
  // them.
  button.object.get<Button>()->setInteractable(false);
  EXPECT_FALSE(isWhite()) << "it is grey";
}

// Three ways to show a price, a product, a package and a plain GemPrice, have to follow the
// player's gems alike.
TEST_F(KitTest, APriceOutOfReachIsGrey) {
  auto& product = *show("ShopCard Box TableIdx=10002").get<ItemShopProduct>();
  product.Set();
  auto& offer = *show("PackageCard Offer").get<ItemShopPackage>();
  offer.Set(Config::PackageIdx::MainOfflineGem);
  auto& cost = *show("PriceButton Skip\n  Caption Cost with=GemPrice").below<GemPrice>().at(0);
  cost.Set(5);
  engine::Ref<Button> skip = cost.object.above<Button>();
  auto& gems = GameRoot::UserData().Cash;
  // Goes from too few to enough and back, so both changes are seen. Nothing is set again and no
  // frame runs in between: the buttons have to react to the amount itself.
  for (int owned : {0, 1000, 0}) {
    gems = owned;
    for (auto& button : {product.gemBtn, offer.buyBtn, skip})
      EXPECT_EQ(button->object.get<Image>()->grey, owned == 0) << owned;
  }
  // The player still has no gems from the last round, so only the other package can take the grey
  // away.
  offer.Set(Config::PackageIdx::MainOfflineCash);
  EXPECT_FALSE(offer.buyBtn->object.get<Image>()->grey) << "nothing is charged";
}

// A list grows with everything in it, as far as all of it can be seen and read.
TEST_F(KitTest, AShortListFillsThePage) {
  struct Case {
    std::string row;
    // The bounds for the scale of the content; equal ones ask for an exact value.
    float least, most;
  };
  // Indentation makes a child in prefab text: the row is put in at six spaces, so its text starts
  // at eight. The 48 wide letters can't wrap and leave no room to grow, so the scale stays 1,
  // while a short text lets it reach 1.35. Seven cards end up in between, and thirty aren't
  // enlarged.
  std::string words = "Card Row size=\"* 200\"\n        Text Words grow=1 wrap=no text=\"", many(48, 'm');
  for (auto& [row, least, most] : {Case{words + "short\"", 1.35f, 1.35f}, Case{words + many + "\"", 1, 1},
                                   Case{"Card Row repeat=7", 1.05f, 1.2f}, Case{"Card Row repeat=30", 1, 1}}) {
    std::string file =
        "PageFrame Page size=\"1080 1920\"\n  ScrollView List grow=1\n    Column Content size=\"* fit\"\n"
        "      " +
        row;
    Object& page = show(file.c_str());
    EXPECT_FALSE(page.find("Foot")->active()) << "it would blink: nobody knows yet how long the list is";
    Placement& list = page.find("Content")->place;
    EXPECT_GE(list.scale().x, least) << row;
    EXPECT_LE(list.scale().x, most) << row;
    // An enlarged list has to be laid out narrower by the same factor, so that it fills the width
    // exactly and nothing is cut off at the side.
    EXPECT_FLOAT_EQ(list.size().x * list.scale().x, page.find("List")->place.size().x) << row;
    page.destroy();
  }
}

// Cards come and go on an open page. Only those that are seen decide how large it is, unless it keeps one size.
TEST_F(KitTest, AListIsAsLargeAsWhatItShows) {
  // The second row starts hidden and holds a line that can't wrap. The plain list shrinks from
  // 1.35 to 1 when it appears; the one with a usual size has 1.2 from the start and keeps it.
  for (auto& [list, sizeOfOne, sizeOfTwo] :
       {std::tuple{"List grow=1", 1.35f, 1.f}, {"List grow=1 with=RoomyList usual=1300", 1.2f, 1.2f}}) {
    std::string file =
        std::string("PageFrame Page size=\"1080 1920\"\n  ScrollView ") + list +
        "\n    Column Content size=\"* fit\"\n      Card First size=\"* 200\"\n      Group Second size=\"* 200\" "
        "active=no\n        Text Words wrap=no text=\"" +
        std::string(48, 'm') + '"';
    Object& page = show(file.c_str());
    Placement& content = page.find("Content")->place;
    EXPECT_FLOAT_EQ(content.scale().x, sizeOfOne) << list;
    page.find("Second")->setActive(true);
    world.frame(0);
    EXPECT_FLOAT_EQ(content.scale().x, sizeOfTwo) << list;
    page.destroy();
  }
}

TEST_F(KitTest, AGaugeKeepsItsValueInRange) {
  Object& top = show("Gauge Top size=\"200 40\"");
  auto& slider = *top.get<Slider>();
  float width = 0;
  // Value, maximum and the width of the filling in a gauge of 200: 5 of 10 fills 100, 50 of 10
  // stops at 200 and -1 at 0. A maximum of 0 counts as full.
  for (auto [value, max, expected] :
       std::vector<std::array<float, 3>>{{5, 10, 100}, {50, 10, 200}, {-1, 10, 0}, {0, 0, 200}}) {
    slider.set(value, max);
    width = slider.Fill->place.size().x;
    EXPECT_FLOAT_EQ(width, expected) << value << " of " << max;
  }
}

TEST_F(KitTest, AHeldButtonRepeatsAndATapCountsOnce) {
  Object& button = show("TextButton Btn with=ButtonPressed");
  int bought = 0;
  button.get<ButtonPressed>()->OnPressed.add({&button, [&bought] { ++bought; }});
  // Holds a finger on the button and returns what was bought meanwhile, counted from 0 each time.
  // The frame after up() belongs to the hold, as the release may still count.
  auto hold = [&](float seconds) {
    bought = 0;
    screen.input.down({540, 960});
    for (; seconds > 0; seconds -= 0.02f) world.frame(0.02f);
    screen.input.up({540, 960});
    world.frame(0.02f);
    return bought;
  };
  EXPECT_EQ(hold(0.1f), 0) << "it has just appeared";
  EXPECT_EQ(hold(1.2f), 1) << "the finger has stayed until it had rested";
  EXPECT_EQ(hold(0.1f), 1);
  // Less than a second of holding is still a single tap; repeating starts later.
  EXPECT_EQ(hold(0.7f), 1);
  EXPECT_GT(hold(6.5f), 25) << "fast after ten";
  button.get<ButtonPressed>()->setInteractable(false);
  // The same 0.7 seconds bought once before, so it is the disabling that stops it.
  EXPECT_EQ(hold(0.7f), 0);
}

// The button hides itself while the finger is still down, so it isn't there for the release. It
// must not go on waiting for it, or the next tap would be lost.
TEST_F(KitTest, AButtonThatWentAwayUnderTheFingerTakesTheNextTap) {
  Object& button = show("TextButton Btn with=ButtonPressed");
  int bought = 0;
  button.get<ButtonPressed>()->OnPressed.add({&button, [&] {
                                                ++bought;
                                                button.setActive(false);
                                              }});
  // The total after each round, as bought is never reset. The first round is a hold, the second a
  // short tap.
  for (int expected : {1, 2}) {
    button.setActive(true);
    // A button that has just appeared doesn't take taps yet.
    run(0.7f);
    screen.input.down({540, 960});
    run(expected == 1 ? 0.7f : 0.1f);
    screen.input.up({540, 960});
    world.frame(0.02f);
    EXPECT_EQ(bought, expected);
  }
}

TEST_F(KitTest, AButtonShrinksWhileItIsHeld) {
  Object& button = show("Image Btn size=\"200 200\" sprite=Common_Circle with=\"Button ButtonScale\" sink=0");
  screen.input.down({540, 960});
  run(0.2f);
  EXPECT_NEAR(button.place.scale().x, 0.9f, 1e-4);
  // The finger is still down but has left the button, which has to grow back without a release.
  screen.input.move({10, 10});
  run(0.2f);
  EXPECT_NEAR(button.place.scale().x, 1, 1e-4);
  screen.input.move({540, 960});
  // Hidden soon after it has begun to shrink again. The full size has to be back at once and
  // exactly, without a frame, or the button would reappear small.
  run(0.05f);
  button.setActive(false);
  EXPECT_EQ(button.place.scale(), Vec2(1, 1));
}

TEST_F(KitTest, ADotFollowsOneBadgeAWholeCategoryOrGivesWayToAnother) {
  using Badges = GameNotificationSystem;
  auto& badges = GameRoot::GameNotification();
  badges.GetData(Badges::ReservationReward, 0);
  badges.GetData(Badges::ReservationReward, 1);
  Object& top = show(R"(Group Top
  Group One with=GameNotificationRegister category=ReservationReward targetIdx=0
    RedDot redDot
  Group Any with=GameNotificationRegister category=ReservationReward anyCheckInCategory=yes
    RedDot redDot
  Group Ignoring with=GameNotificationIgnoreRegister notiData=HavePost ignoreData=InviteDaily
    RedDot redDot)");
  // One digit for each dot in the order One, Any, Ignoring, so 010 means that only Any is lit.
  auto shown = [&] {
    std::string all;
    for (auto name : {"One", "Any", "Ignoring"}) all += top.find(name)->find("redDot")->activeSelf() ? '1' : '0';
    return all;
  };
  EXPECT_EQ(shown(), "000");
  // Index 1 lights Any but not One, which watches index 0. HavePost lights Ignoring.
  badges.ChangeOnceNotification(Badges::ReservationReward, true, 1);
  badges.ChangeOnceNotification(Badges::HavePost, true, -1);
  EXPECT_EQ(shown(), "011");
  // HavePost is still on, but the ignored badge now wins and puts the dot out.
  badges.ChangeOnceNotification(Badges::InviteDaily, true, -1);
  EXPECT_EQ(shown(), "010");
  badges.ChangeOnceNotification(Badges::ReservationReward, false, 1);
  // With index 0 instead of 1, One is lit and Any stays lit. InviteDaily is still on, so Ignoring
  // stays dark.
  badges.ChangeOnceNotification(Badges::ReservationReward, true, 0);
  EXPECT_EQ(shown(), "110");
}

TEST_F(KitTest, ALongListUsesFewSlots) {
  Object& top = show(R"(ScrollView List size="400 550" with=RecycleScrollRect
  Group Content
  Text Slot size="400 100")");
  auto& list = *top.get<RecycleScrollRect>();
  std::vector<int> filled;
  list.AddListener({&top, [&filled](int item, Object&) { filled.push_back(item); }});
  list.SetSlotObject(*top.find("Slot"), 20);
  // A window of 550 shows parts of up to 6 slots of 100, and 2 more are kept in reserve for
  // scrolling. All 20 items share these 8.
  EXPECT_EQ(list.GetSlotList().size(), 8u);
  EXPECT_EQ(filled, (std::vector{0, 1, 2, 3, 4, 5, 6, 7}));
  filled.clear();
  auto& view = *top.get<ScrollView>();
  // The position runs from 1 at the top to 0 at the bottom over the 2000 - 550 that are out of
  // sight, so this scrolls down by 240. Items 0 and 1 are gone by then, and their slots are filled
  // with 8 and 9; the first slot moves to 8 x 100 below the top.
  view.setPosition({0, 1 - 240.f / (2000 - 550)});
  world.frame(0.02f);
  EXPECT_EQ(filled, (std::vector{8, 9}));
  EXPECT_EQ(list.GetSlotList()[0]->place.position(), Vec2(0, -800));
  view.setPosition({0, 0});
  world.frame(0.02f);
  EXPECT_EQ(filled.back(), 19);
  list.ScrollTo(10);
  // Cleared after the scrolling, so that only what the larger window fills is noted: 9 slots for a
  // height of 850 and 2 in reserve, the items 6 to 16. An item filled twice would appear twice.
  filled.clear();
  top.place.setSize({400, 850});
  world.frame(0.02f);
  std::ranges::sort(filled);
  EXPECT_EQ(filled, (std::vector{6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16})) << "a larger window is filled once";
  // With fewer items than the window could hold, there are only as many slots as items.
  list.SetSlotObject(*top.find("Slot"), 3);
  EXPECT_EQ(list.GetSlotList().size(), 3u);
}

TEST_F(KitTest, ATabShowsItsContent) {
  Object& top = show(R"(TabSet Tabs
  Row Buttons with=ToggleGroup
    Tab tabs on=yes
    Tab tabs
  Group panels
  Group panels)");
  auto& tabs = *top.get<TabSet>();
  std::vector<int> chosen;
  tabs.onSelect.add({&top, [&chosen](int tab) { chosen.push_back(tab); }});
  // Nobody has selected anything yet: the tab that is on in the prefab decides which panel is seen
  // first.
  EXPECT_FALSE(tabs.panels[1]->activeSelf());
  tabs.select(1);
  EXPECT_TRUE(tabs.panels[1]->activeSelf());
  EXPECT_FALSE(tabs.panels[0]->activeSelf());
  tabs.select(1);
  EXPECT_EQ(chosen, (std::vector{1, 1})) << "chosen again, filled again";
}

}  // namespace
