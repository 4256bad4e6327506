// What each kind of step waits for, or changes.
#include "badges/GameNotificationSystem.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/GameTexts.hpp"
#include "game/IUserDataMode.hpp"
#include "game/NewStageRecords.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "tutorial/TutorialBalloon.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialMap.hpp"
#include "ui/GameScreen.hpp"
#include "ui/stage/labels/SlotGuides.hpp"
#include "ui/stage/labels/UpgradeLabel.hpp"
#include "village/VillageData.hpp"

#include <cmath>

#include <fmt/format.h>
#include <gmock/gmock.h>

// Fixture for trying one step at a time on a sawmill that has begun. A test calls begin, makes
// something happen, and asks isOver; frame, balloon and sign reach into the lesson that is running
// at that moment.
struct TutorialSteps : GameScreen {
  UserDataSystem& user = GameRoot::UserData();
  engine::Ref<TutorialMap> lesson;

  TutorialSteps() { beginSawmill(currentStage(), true); }

  // Runs the step in a tutorial of its own, before another one called "Next".
  void begin(const std::string& step) {
    // Two lessons at once would both react to the same touches and events. References taken from
    // frame, balloon or sign do not outlive this line.
    if (lesson) lesson->object.destroy();
    // The text goes in as it stands, so a case can bring more lines along: a line indented by two
    // spaces becomes a sibling of the step, one indented by four becomes its child.
    lesson =
        show(fmt::format("Tutorial Lesson\n  {}\n  TutorialEntityStageClear Next\n", step).c_str()).get<TutorialMap>();
    lesson->StartMap();
    // A frame of zero length lets the step begin without any time passing. A step that is over at
    // once has therefore reached "Next" when begin returns.
    world.frame(0);
  }
  bool isOver() const { return lesson->step() == "Next"; }
  TutorialFrame& frame() { return *lesson->object.get<TutorialFrame>(); }
  TutorialBalloon& balloon() { return *frame().balloon; }
  engine::Object& sign() { return *lesson->object.find("Sign"); }  // that a step's lines bring along

  // Press and release get a frame each, so that both are noticed. A tap therefore takes 0.04
  // seconds of the step's time.
  void tap(engine::Vec2 pixel) {
    screen.input.down(pixel);
    world.frame(0.02f);
    screen.input.up(pixel);
    world.frame(0.02f);
  }
  // Each log gets a new row number, so several logs pushed into one storage differ. The storage
  // has to exist in the current stage, since the result of find is dereferenced unchecked.
  void log(int storage) { currentStage().StorageData.find(storage)->PushTree(1, 1, 1, row_); }

private:
  int row_ = 0;
};

TEST_F(TutorialSteps, ThatDoSomethingAreOverInTheFrameInWhichTheyBegin) {
  auto& vehicles = GameRoot::VehicleSystem();
  auto& mode = *user.CurMode;
  auto& badge = GameRoot::GameNotification().GetData(GameNotificationSystem::MissionClear).on;
  badge = true;  // though no mission is done
  auto& house = villageRecord().VillageHouseDict.add(1, 1, GameTime::of(2026, 1, 1), 1, 0, 0, 1);
  auto& button = show("Image Btn pos=\"120 70\" size=\"90 90\" with=TutorialRegister index=Office_0\n");
  // The inner function is called long after money has returned, so it keeps its own copy of the
  // expected amount and a reference to the mode, which lives on.
  auto money = [&](int expected) { return [&mode, expected] { return mode.Money.get() == expected; }; };
  // Without a check of its own a case just demands that the step is over at once, as the last ones
  // in the table do.
  struct Case {
    const char* step;
    std::function<bool()> isDone = [] { return true; };
  };
  // Later cases build on earlier ones. "many" is no number and brings the 500 down to 0, from
  // which GiveCurrency has to get above 500 again. Manager 2 is added twice with three cards and
  // still ends with a count of 3.
  const Case all[] = {
      {"TutorialEntityMatchMoney A MatchMoney=500", money(500)},
      {"TutorialEntityMatchMoney A MatchMoney=many", money(0)},
      {"TutorialEntityGetRewardCurrency A currencyID=7 currencyValue=2", [&] { return user.AdsTicket == 2; }},
      {"TutorialEntityAddManager A managerIdx=2 managerCnt=3", [&] { return mode.managerCard(2) != nullptr; }},
      {"TutorialEntityAddManager A managerIdx=2 managerCnt=3",  // begun again
       [&] { return mode.managerCard(2)->CardCountProperty == 3; }},
      {"TutorialEntitySetVillageCoin A", [&] { return villageRecord().VillageCoinProperty.get() > 0; }},
      {"TutorialEntityTimeScale A gameSpeedValue=3", [&] { return world.speed == 3; }},
      {"TutorialEntityLoggingTruckSleepValueReset A", [&] { return vehicles.IsTruckOnProperty.get(); }},
      {"TutorialEntitySleepForklift A", [&] { return vehicles.DeliveryTimeProperty == 1; }},
      {"TutorialEntityOpenPopup A uiBaseType=PageManageManager", [&] { return mode.managerCard(1) != nullptr; }},
      {"TutorialEntityGiveCurrency A", [&] { return mode.Money.get() > 500; }},
      {"TutorialEntitySetHouseCoin A", [&] { return house.lastCoinGetTime.ticks == 0; }},
      {"TutorialEntityCheckNotification A category=MissionClear", [&] { return !badge; }},
      {"TutorialEntityLockFree A on=yes Lock=Sign\n  Image Sign active=no", [&] { return sign().activeSelf(); }},
      {"TutorialEntityAni A target=Sign aniName=Hide\n  Image Sign with=Animator states=Popup",
       [&] {
         // The new state of the animator is read after one more frame, again without time passing.
         world.frame(0);
         return sign().get<engine::Animator>()->state() == "Hide";
       }},
      {"TutorialEntityEffect A _effectObj=Sign\n  Image Sign active=no",
       [&] {
         // Looks through the siblings instead of at one object, so it accepts the sign itself or a
         // copy of it, provided that exactly one of that name is switched on.
         auto& all = sign().parent()->children();
         return std::ranges::count_if(all, [](auto& one) { return one->name == "Sign" && one->activeSelf(); }) == 1;
       }},
      {"TutorialEntityWorldPosition A id=Office_0 activeList=Sign IgnoreDeactiveList=Sign\n  Image Sign active=no",
       [&] { return distance(sign().place.worldPosition(), button.place.worldPosition()) < 0.1f && sign().active(); }},
      {"TutorialEntityShowBoxBtn A activeList=Sign\n  Image Sign", [&] { return !sign().activeSelf(); }},
      {"TutorialEntitySleepLoggingTruckClear A\n  Image Sign with=\"BoxCollider TutorialRegister\" "
       "index=FirstLoggingTruckSleep",
       [&] { return !sign().get<engine::BoxCollider>(); }},
      {"TutorialEntityFocus A id=Office_0", [&] { return frame().maskTrans->active(); }},
      {"TutorialEntityDefineWait A"},
      {"TutorialEntityWaitAni A AniId=VipBtn WaitAni=Show"},
      {"TutorialEntityWaitUIBase A uiBaseType=PageMission showWait=no"},
      {"TutorialEntityDForkliftCreateUI A type=Trunck"},
      {"TutorialEntityFocusZoom A"},
  };
  for (auto& [step, isDone] : all) {
    SCOPED_TRACE(step);
    begin(step);
    // No frame has passed since begin, so this fails for a step that needs even one more.
    EXPECT_TRUE(isOver());
    EXPECT_TRUE(isDone());
  }
}

TEST_F(TutorialSteps, ThatWaitGoOnWhenItHasHappened) {
  using Storage = Config::TreeStorageType;
  auto pass = [this](float seconds) { return [this, seconds] { run(seconds); }; };
  auto& button = show("Image Btn size=\"90 90\" with=TutorialRegister index=Office_0\n");
  auto touchIt = [this, &button] { tap(button.place.worldPosition()); };
  // A corner of the window, away from the button, for steps that take a touch anywhere.
  auto touch = [this] { tap({5, 5}); };
  auto& area = villageRecord().VillageAreaDict.add(2, 1, 2, GameTime{});
  struct Case {
    const char* step;
    std::function<void()> happens;
  };
  const Case all[] = {
      {"TutorialEntityWaitTime A waitTime=1", pass(1)},
      {"TutorialEntityEventProductTime A Time=2", pass(2)},
      {"TutorialEntityWaitGacha A waitTime=3", pass(3)},
      {"TutorialEntityWaitGetWoodDebarker A", [&] { log(Storage::PeelingMachine_2_Wait); }},
      {"TutorialEntityFirstOrder A", [&] { log(Storage::WoodSaveRoom_2); }},
      {"TutorialEntityWaitGetWood A",
       [&] {
         // Three logs, each on a row of its own; the case does not say whether fewer would do.
         for (int i = 0; i < 3; ++i) log(Storage::Forest_1);
       }},
      {"TutorialEntityFirstCheckSleepLoggingTruck A",
       [] { GameRoot::TutorialSystem().TruckSleepCheckProperty = true; }},
      {"TutorialEntityCheckCurrency A",
       [&] {
         user.CurMode->Money = *BigInteger::parse("1000000000000000000");
         user.BuildCoin = 100000;
       }},
      {"TutorialEntityWaitUIBase A uiBaseType=PageMission",
       [&] {
         // The page stays open after this case, and CheckActivePopup2, the next one, depends on
         // that: closing it is the event which that step waits for.
         ui.openNamed("PageMission");
         run(1);
       }},
      {"TutorialEntityCheckActivePopup2 A",
       [&] {
         ui.ClosePopupAll();
         run(1);
       }},
      {"TutorialEntityWaitAreaOpen A", [&] { area.areaState = 2; }},
      {"TutorialEntityClickAny A", touch},
      {"TutorialEntityClickAnyMask A id=Office_0", touch},
      {"TutorialEntityClickWait A id=Office_0", touchIt},
      {"TutorialEntityClickWaitBgMask A id=Office_0 maskID=Office_0", touchIt},
      {"TutorialEntityFocus A id=Office_0 IsPadding=yes", touchIt},
      {"TutorialEntityFocusZoom A id=Office_0", pass(0.6f)},
      {"TutorialEntityConversationWithAction A descKey=str_tuto_12_1 isFormat=yes duration=0.2", touch},
      {"TutorialEntityConversationPosition A positionId=Office_0 TextKey=str_tuto_1_3 AutoNextTime=0.5 IsAutoNext=yes",
       pass(0.8f)},
  };
  for (auto& [step, happens] : all) {
    SCOPED_TRACE(step);
    begin(step);
    // The step has to hold out this long first, so no waiting time in the table may be 0.3 seconds
    // or less. The shortest is 0.5, and it ends during the 0.8 seconds that its case then lets
    // pass.
    run(0.3f);
    EXPECT_FALSE(isOver());
    happens();
    run(0.1f);
    EXPECT_TRUE(isOver());
  }
}

TEST_F(TutorialSteps, ThatHideTheUpgradesOverTheStageLeaveTheOtherLabels) {
  // The labels arrive through callbacks. The short run after the two requests gives them time to
  // come, because the loop uses both references unchecked.
  engine::Ref<InGameUpgradeUI> upgrade;
  engine::Ref<InGameOpenDesk> desk;
  ui.LoadFloatingUI<InGameUpgradeUI>({&ui, [&](InGameUpgradeUI& label) { upgrade = &label; }});
  ui.LoadFloatingUI<InGameOpenDesk>({&ui, [&](InGameOpenDesk& label) { desk = &label; }});
  run(0.1f);
  for (auto* step : {"TutorialEntityFloatingUIHide A", "TutorialEntityCloseFloatingUpgradeUI A"}) {
    // The step of the previous round has hidden the label, so it is shown again; otherwise the
    // second step would pass without doing anything.
    upgrade->Show();
    begin(step);
    EXPECT_TRUE(isOver()) << step;
    // The step is over at once, but its label gets a second to disappear before it is checked.
    run(1);
    EXPECT_FALSE(upgrade->object.activeSelf()) << step;
    EXPECT_TRUE(desk->object.activeSelf()) << step;
  }
}

TEST_F(TutorialSteps, ThatStayOpenWaitForSomebodyToCallDone) {
  begin("TutorialEntityShowStarReward A");
  // Longer than the 21 seconds after which TutorialTest.cpp finds that steps with a missing target
  // have been passed over. This step must not be given up in the same way.
  run(25);
  EXPECT_FALSE(isOver());
  engine::callOperation(*lesson->object.find("A"), "Done");
  run(0.1f);
  EXPECT_TRUE(isOver());
}

// --- what is seen ---

TEST_F(TutorialSteps, TheHoleLiesAroundItsTargetWhereverThatIs) {
  // Matches the lower left corner and the size to within a tenth of a pixel. The numbers are
  // captured by value because the matcher is used after box has returned.
  auto box = [](float x, float y, float width, float height) {
    return testing::Truly([=](engine::Box it) {
      return distance(it.from, {x, y}) < 0.1f && distance(it.size, {width, height}) < 0.1f;
    });
  };
  screen.resize({1000, 600});
  auto& button = screen.ui().addChild("Btn");
  // Dividing by the scale of the screen makes the button 100 by 40 pixels in the window, whatever
  // that scale is.
  button.place.setSize(engine::Vec2{100, 40} / screen.scale());
  button.place.setWorldPosition({500, 300});
  TutorialHole hole;
  hole.paddingAddYValue = 0.5f;
  // The hole is 1.5 times as wide as the button, and the extra 0.5 makes it twice as high: 100 by
  // 40 becomes 150 by 80. Around the centre 500, 300 it therefore starts at 500 - 75 = 425 and 300
  // - 40 = 260.
  EXPECT_THAT(hole.around(button).hole, box(425, 260, 150, 80));
  EXPECT_THAT(hole.around(button).touch, box(425, 260, 150, 80));

  // A thing of the stage has its collider, a label over it grows from its pivot. 30 pixels are one unit.
  auto& eye = world.root().addChild("Eye").add<engine::Camera>();
  // The size is half the height that the camera sees, so 20 units fill the 600 pixels, which gives
  // 30 pixels for one unit.
  eye.size = 10;
  auto& tree = world.root().addChild("Tree");
  tree.add<engine::BoxCollider>().size = {2, 4};
  tree.get<engine::BoxCollider>()->offset = {0, 1};
  // The collider of 2 by 4 units is 60 by 120 pixels and grows to 90 by 240. Its offset of one
  // unit lifts the centre from 300 to 330.
  EXPECT_THAT(hole.around(tree).hole, box(500 - 45, 330 - 120, 90, 240));
  auto& label = world.root().addChild("Label");
  label.place.setSize({2, 2});
  label.place.setPivot({0.5f, 0});
  // Both sides grow by 1.5 alone here, from 60 to 90 pixels. The pivot is at the bottom centre, so
  // the lower edge stays at 300 and the hole extends upwards.
  EXPECT_THAT(hole.around(label).hole, box(500 - 45, 300, 90, 90));
}

TEST_F(TutorialSteps, TheArrowOfTheWordsReachesWhatLiesBesideTheScreensOfAWideWindow) {
  screen.resize({1920, 1080});
  auto& button = show("Image Btn pos=\"-700 0\" size=\"90 90\" with=TutorialRegister index=VipBtn\n");
  begin("Touch A id=VipBtn textKey=str_tuto_1_2");
  run(1);  // they pop up
  auto& words = balloon().object.place;
  for (auto& arrow : balloon().arrays) {
    float x = arrow->place.worldPosition().x;
    EXPECT_NEAR(x, button.place.worldPosition().x, 1);
    // The arrow must follow the button to the far left and still lie to the right of the balloon's
    // left edge, so that it does not come loose from the words.
    EXPECT_GT(x, words.toWorld(words.box().from).x);
  }
}

TEST_F(TutorialSteps, ATouchCompletesALineAndTheNextOneLeadsOn) {
  begin("TutorialEntityConversation A ani=yes descKey=str_tuto_1_1");
  const auto& written = *balloon().textContext;
  // Half a second is too short for the whole line. The part not yet written is already in the
  // text, inside a fully transparent colour tag, and that tag is what the next check looks for.
  run(0.5f);
  EXPECT_THAT(written.text(), testing::HasSubstr("<color=#00000000>"));
  EXPECT_EQ(balloon().textContext->overflows(), false);
  // The first touch just finishes the writing, which removes the tag. It takes the second one to
  // end the step.
  tap({5, 5});
  EXPECT_THAT(written.text(), testing::Not(testing::HasSubstr("<color")));
  EXPECT_FALSE(isOver());
  tap({5, 5});
  EXPECT_TRUE(isOver());

  begin("TutorialEntityConversation A ani=yes isAutoNext=yes duration=1 descKey=str_tuto_1_1");
  tap({5, 5});
  // Writing takes 0.05 seconds per unit of the text's size, and the duration of 1 counts from its
  // end. With a size of 40 the check comes after 2.5 seconds and the step ends at about 3. Had the
  // touch shortened the writing, it would be over by now.
  run(0.05f * float(localized("str_tuto_1_1").size()) + 0.5f);
  EXPECT_FALSE(isOver());
  run(1);
  EXPECT_TRUE(isOver());
}

// On a button that has only just come, and on a grey one, the hand stays.
TEST_F(TutorialSteps, ATouchLeadsOnWhenTheButtonAnswersItFromItsBeginningToItsEnd) {
  auto& button = *show("Image Btn size=\"200 100\" with=\"Button TutorialRegister\" pause=0.5 index=VipBtn\n")
                      .get<engine::Button>();
  int felt = 0;
  button.onClick.add({&ui, [&felt] { ++felt; }});
  engine::Vec2 middle = button.object.place.worldPosition();
  begin("Touch A id=VipBtn");
  // Comes within the half second for which the new button pauses, so neither the button nor the
  // step may react.
  tap(middle);
  // This press also begins during the pause, but its release comes well after it. A touch that
  // began too early must not count, even if the button would answer by then.
  screen.input.down(middle);
  run(1);
  screen.input.up(middle);
  run(0.1f);
  EXPECT_FALSE(isOver());
  EXPECT_EQ(felt, 0);

  // A grey button does not answer, so the tap must not lead on either. Once it is interactable
  // again, one tap has to do both: press it and end the step.
  button.setInteractable(false);
  tap(middle);
  EXPECT_FALSE(isOver());
  button.setInteractable(true);
  tap(middle);
  EXPECT_TRUE(isOver());
  EXPECT_EQ(felt, 1);

  button.setInteractable(false);
  begin("Touch A id=VipBtn");
  // A button that stays grey would trap the player. The step still waits after two seconds, but
  // has given up after four.
  run(2);
  EXPECT_FALSE(isOver());
  run(2);
  EXPECT_TRUE(isOver()) << "nobody can press it";
}

// Another driver falls asleep while the player reaches for the first one.
TEST_F(TutorialSteps, TheHandStaysWithItsThingWhenMoreOfThemCome) {
  const char* truck = "Image Truck size=\"90 90\" with=\"Button TutorialRegister\" index=FirstLoggingTruckSleep\n";
  auto& awake = show(truck);
  auto& asleep = show(truck);
  // Both objects are registered under the same id. With the first one inactive the hand has to
  // choose the second.
  awake.setActive(false);
  begin("Touch A id=FirstLoggingTruckSleep");
  awake.setActive(true);
  run(0.1f);
  // The first one is active again, but the hand must not jump while its own target is still there.
  // It moves over when that target goes inactive.
  EXPECT_EQ(frame().clickobj->target, &asleep);
  asleep.setActive(false);
  run(0.1f);
  EXPECT_EQ(frame().clickobj->target, &awake);
}

TEST_F(TutorialSteps, WhatTheyPointAtComesIntoView) {
  // The rows need 900 + 90 units in a list that is 300 high, so the button starts far below the
  // visible part and the list has to scroll for it.
  auto& list = show(
      "ScrollView List size=\"400 300\"\n"
      "  Column Content size=\"* fit\"\n"
      "    Image Rows size=\"* 900\"\n"
      "    Image Last size=\"* 90\" with=\"Button TutorialRegister\" index=VipBtn\n");
  begin("Touch A id=VipBtn");
  run(4);
  EXPECT_TRUE(screen.boxOf(list).contains(screen.boxOf(*list.find("Last")).center()));

  // A popup now covers the target. The step has to close it by itself, and must not take that for
  // the touch it is waiting for.
  ui.openNamed("PopupMessage");
  run(4);
  EXPECT_EQ(ui.GetOpenPopupCount(), 0) << "it lay over the list";
  EXPECT_FALSE(isOver());
}

// Three touches, each of which the target feels, and a held button that counts.
TEST_F(TutorialSteps, CountTouches) {
  auto& button = show("Image Btn size=\"200 100\" with=\"Button ButtonPressed TutorialRegister\" index=VipBtn\n");
  int felt = 0;
  button.get<engine::Button>()->onClick.add({&ui, [&felt] { ++felt; }});
  begin("TutorialEntityWaitClickCount A id=VipBtn _clickCount=3");
  engine::Vec2 middle = button.place.worldPosition();
  run(0.7f);
  for (int i = 1; i <= 3; ++i) {
    // Checked before each pair of taps, so neither the first two hits nor the taps beside the
    // button can have ended the step. The third hit has to.
    EXPECT_FALSE(isOver());
    tap({5, 5});  // beside it: nothing
    tap(middle);
    EXPECT_EQ(felt, i);
    EXPECT_FALSE(frame().maskTrans->active());
  }
  EXPECT_TRUE(isOver());

  begin("TutorialEntityPresseWaitCount A id=VipBtn targetCount=4");
  // Fires the event of the held button directly, without a touch. One of four fills a quarter of
  // the slider, and the three that follow complete the count.
  button.get<ButtonPressed>()->OnPressed.run();
  EXPECT_THAT(balloon().targetText->text(), testing::HasSubstr("1</color>/4"));
  EXPECT_FLOAT_EQ(balloon().targetSlider->fraction(), 0.25f);
  for (int i = 0; i < 3; ++i) button.get<ButtonPressed>()->OnPressed.run();
  run(0.1f);
  EXPECT_TRUE(isOver());
}

TEST_F(TutorialSteps, FollowEachOtherWithoutFlicker) {
  const std::string button = "Image Btn size=\"200 100\" with=\"Button TutorialRegister\" index=";
  engine::Vec2 middle = show((button + "VipBtn").c_str()).place.worldPosition();
  // Two steps point at the same button with different words, and a third has no words. Nothing
  // here registers Office_0, so C stays while its dim is watched.
  begin(
      "TutorialEntityClickWait A id=VipBtn textKey=str_tuto_1_1\n"
      "  TutorialEntityClickWait B id=VipBtn textKey=str_tuto_1_2\n"
      "  TutorialEntityClickWait C id=Office_0");
  run(0.5f);
  EXPECT_EQ(balloon().rectText->alpha, 1);
  tap(middle);
  EXPECT_TRUE(balloon().rectText->active());
  // The balloon stays active between the two steps, but starts again from transparent, so the
  // words do not change at full strength.
  EXPECT_EQ(balloon().rectText->alpha, 0) << "the new words fade in";

  run(0.5f);
  tap(middle);
  EXPECT_EQ(lesson->step(), "C");
  EXPECT_TRUE(frame().maskTrans->active()) << "a page may open now";
  // Looks twice into the fade: after about 0.2 seconds the dim is still there but weaker, after
  // about 0.4 it is gone.
  run(0.2f);
  EXPECT_TRUE(frame().maskTrans->active() && frame().maskTrans->alpha < 1) << "it fades while the page comes";
  run(0.2f);
  EXPECT_FALSE(frame().maskTrans->active());
}

// Lifted above the dim the player can use it; skipping leaves it where it was.
TEST_F(TutorialSteps, AThingInFrontGoesHomeHoweverTheStepEnds) {
  auto& bar = show(
      "Slider Bar size=\"400 40\" with=\"TutorialRegister TutorialFinishChecker\" index=VipBtn targetUI=. "
      "targetValue=0.8\n  Image Fill\n");
  // Skipping comes first, while the slider has not been moved. In the other order it would already
  // be at its target when the skip is tried.
  for (bool skipped : {true, false}) {
    SCOPED_TRACE(skipped);
    begin("TutorialEnityForceFrontUI A id=VipBtn");
    // The canvas is what lifts the bar above the dim, so its presence stands for being in front
    // and its absence for being back home.
    EXPECT_NE(bar.get<engine::Canvas>(), nullptr);
    // 0.9 is beyond the target value of 0.8, which completes the step.
    skipped ? lesson->OnClickSkip() : bar.get<engine::Slider>()->setValue(0.9f);
    run(0.1f);
    EXPECT_EQ(bar.get<engine::Canvas>(), nullptr);
    EXPECT_TRUE(bar.active());
  }
  // The slider was pushed to 0.9, so finishing has set it back to exactly the target value.
  EXPECT_FLOAT_EQ(bar.get<engine::Slider>()->value(), 0.8f);
}

// Without a graphics card a box loses the fractions of its upper left corner and of its size.
TEST_F(TutorialSteps, DimEachRowOfTheWindowOnce) {
  // Gives the first row and the row after the last, counted from the top of the window, while
  // boxes count upwards. In a window 901 high, a box from 500.4 up to 901 covers rows 0 to 400,
  // because its height of 400.6 is cut.
  auto rows = [this](engine::Object& part) {
    engine::Box box = screen.boxOf(part);
    float top = std::floor(screen.pixels().y - box.to().y);
    return std::pair{top, top + std::floor(box.size.y)};
  };
  begin("TutorialEntityConversation Talk descKey=str_tuto_1_1\n    Image Sign size=\"101 73\"");
  // The odd sizes of the sign and of some windows give the edges fractions, where a lost one could
  // leave a row bright or dim it twice.
  for (engine::Vec2 pixels : {engine::Vec2{540, 960}, {777, 901}, {1366, 768}, {2560, 1080}}) {
    SCOPED_TRACE(fmt::format("{} x {}", pixels.x, pixels.y));
    screen.resize(pixels);
    frame().maskTrans->setActive(true);
    frame().lookAt(sign(), {});
    auto [top, hole] = rows(*frame().Above);
    auto [below, bottom] = rows(*frame().Below);
    EXPECT_EQ(top, 0);
    EXPECT_EQ(bottom, pixels.y);
    // The middle part has to begin in the row where the upper one ends, and end where the lower
    // one begins. A gap or an overlap of a single row fails.
    EXPECT_EQ(rows(*frame().Corners), std::pair(hole, below));
    EXPECT_EQ(rows(*frame().Left), std::pair(0.f, pixels.y));
  }
}
