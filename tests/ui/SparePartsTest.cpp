// Spare screens and parts: they open, and do what a page that takes them up will expect.
#include "engine/driver/Commands.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/DelayedCalls.hpp"
#include "framework/Loading.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/hud/HudWidgets.hpp"
#include "ui/hud/MinorHuds.hpp"
#include "ui/widgets/BottomComponent.hpp"
#include "ui/widgets/ButtonIconText.hpp"
#include "ui/widgets/RecycleScrollRect.hpp"
#include "ui/widgets/SwitchController.hpp"
#include "ui/widgets/TweenScriptComponent.hpp"

using namespace engine;

namespace {

using SparePartsTest = GameScreen;

TEST_F(SparePartsTest, TheOtherHudsOpenAndMakeRoomForPopups) {
  // The screen, its part that slides away, and its place in the drawing order. HUD lies one below
  // the others.
  const std::tuple<const char*, const char*, int> cases[] = {
      {"HUD", "Top", 99}, {"HUDLeft", "Left", 100}, {"HudRight", "Right", 100}, {"HUDTravel", "Bottom", 100}};
  for (auto& [name, part, order] : cases) {
    ASSERT_TRUE(ui.openNamed(name)) << name;
    run(0.1f);
    // The newest screen is the last child of the layer, so it has to be fetched before another one
    // opens.
    auto& hud = *screen.hud().children().back()->get<HudScreen>();
    EXPECT_EQ(hud.canvas().order, order) << name;
    Object& moved = *hud.object.find(part);
    // The place at rest has to be read before the first ScreenAction(). Going out must change it,
    // and coming in must bring back exactly the same place.
    Vec2 rest = screen.boxOf(moved).from;
    for (bool in : {false, true}) {
      ui.ScreenAction(in, UIBase::HUDType::All);
      run(0.4f);
      EXPECT_EQ(screen.boxOf(moved).from == rest, in) << name;
    }
    // On and off again must give back the order that the screen had, 99 or 100, not a common one.
    hud.ScreenTopOn(true);
    hud.ScreenTopOn(false);
    EXPECT_EQ(hud.canvas().order, order) << name;
  }
  // HUD is already open, so its text has to follow the new amount by itself.
  GameRoot::UserData().Cash = 77;
  EXPECT_EQ(ui.GetUI<HUD>()->CashText->text(), "77");
  auto& left = *ui.GetUI<HUDLeft>();
  // An object that is still off counts as free and is handed out again. Only switching it on makes
  // the next call give another one.
  Object& first = left.GetCachedObject();
  EXPECT_EQ(&left.GetCachedObject(), &first);
  first.setActive(true);
  EXPECT_NE(&left.GetCachedObject(), &first);
}

TEST_F(SparePartsTest, NoticesCloseByTheirKeysAndByTheBackKey) {
  const std::pair<const char*, std::vector<const char*>> cases[] = {
      {"PopupHelpInfo_Tutorial03", {"Ok"}},     {"PopupHelpInfo_Tutorial06", {"Ok"}},
      {"PopupHelpInfo_Tutorial08", {"Ok"}},     {"PopupHelpInfo_Tutorial09", {"Ok"}},
      {"PopupHelpInfoInvite", {"Ok"}},          {"PopupHelpInfoFishpoint", {"Ok"}},
      {"PopupUpdate", {"closeBtn", "hideBtn"}}, {"PopupRestoreGem", {"ConfirmBtn"}},
      {"PopupUpdateReward", {"ConfirmBtn"}},    {"PageAttAgreement", {"btnYes"}}};
  for (auto& [name, keys] : cases) {
    auto open = [&, page = name] {
      EXPECT_TRUE(ui.openNamed(page));
      run(0.6f);
      return ui.GetOpenPopupLastUI();
    };
    // Each key gets a newly opened page. PopupUpdate opens three times: for closeBtn, for hideBtn
    // and for the back key below.
    for (auto* key : keys) {
      auto* page = open();
      ASSERT_TRUE(page) << name;
      page->object.find(key)->get<Button>()->click();
      run(0.5f);
      // The page is still read after it closed, so closing has to switch it off and not destroy
      // it.
      EXPECT_FALSE(page->object.activeSelf()) << name << ": " << key;
    }
    auto* page = open();
    ui.ClosePopupBackBtn();
    run(0.5f);
    EXPECT_FALSE(page->object.activeSelf()) << name << ": the back key";
  }
}

TEST_F(SparePartsTest, AnAdBetweenSawmillsComesAfterItsNotice) {
  // Reads the count anew at each call, so it can be asked before and after the ad.
  auto watched = [] { return GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::InterstitialWatchCount); };
  // Has to be in the world before the page opens, to be there for calls that are put off.
  world.root().add<DelayedCalls>();
  ASSERT_TRUE(ui.openNamed("PageInterstitialAd"));
  // After 0.9 seconds the notice is still up and nothing is counted. After 1.5 in all, the ad is
  // counted and the notice is gone.
  run(0.9f);
  auto* notice = ui.GetOpenPopupLastUI();
  ASSERT_TRUE(notice);
  EXPECT_EQ(watched(), 0);
  run(0.6f);
  EXPECT_EQ(watched(), 1);
  EXPECT_FALSE(notice->object.activeSelf());
}

TEST_F(SparePartsTest, ALoadingScreenLeavesByItself) {
  ASSERT_TRUE(ui.openNamed("LoadingRenovate"));
  // At 3.8 seconds the screen must still cover all at full strength, and at 4.2 it must be gone,
  // so its fading has to fit in between.
  run(3.8f);
  auto& loading = *ui.GetUI<LoadingRenovate>();
  EXPECT_TRUE(loading.FullScreen->active());
  EXPECT_EQ(loading.object.alpha, 1);
  run(0.4f);
  EXPECT_FALSE(loading.object.activeSelf());
}

TEST_F(SparePartsTest, OnlyThePlayerSwitches) {
  Object& top = show(R"(Group Top with=SwitchController
  Image switchToggle with=Toggle
  Group onIcon
  Group offIcon)");
  auto& control = *top.get<SwitchController>();
  int calls = 0;
  control.onClick = {&top, [&calls] { ++calls; }};
  EXPECT_TRUE(top.find("offIcon")->activeSelf());
  // Setting it from code changes the icon but calls nobody. The first click then switches it off,
  // also without a call, and only the second, which switches it on, counts.
  control.SetToggle(true);
  EXPECT_TRUE(top.find("onIcon")->activeSelf());
  EXPECT_EQ(calls, 0);
  control.switchToggle->click();
  EXPECT_EQ(calls, 0) << "switched off";
  control.switchToggle->click();
  EXPECT_EQ(calls, 1);
}

TEST_F(SparePartsTest, ALockedKeyWorksWhenItsLockHasOpened) {
  Object& top = show(R"(Group Top with=BottomComponent
  TextButton btn
  Group lockObj
    Group lockAni with=Animator states=Lock)");
  auto& key = *top.get<BottomComponent>();
  key.Set(true);
  run(0.1f);
  // The key must not work as soon as UnLock() is called: it is still dead after 0.3 seconds, while
  // the lock moves, and works after 0.8.
  key.UnLock();
  run(0.3f);
  EXPECT_FALSE(key.btn->interactable());
  run(0.5f);
  EXPECT_TRUE(key.btn->interactable());
  EXPECT_FALSE(key.lockObj->activeSelf());
}

TEST_F(SparePartsTest, AMotionFollowsItsOwnCurveAndIsBuiltAnew) {
  Object& top = show(R"(Group Top with=TweenScriptComponent
  Tweens TweenType=LocalMoveY Value=100 Duration=1 customCurve="0 0, 0.5 1.5, 1 1")");
  auto& motion = *top.get<TweenScriptComponent>();
  run(0.5f);
  // The curve is at 1.5 halfway, so the object is at 1.5 * 100 = 150, beyond its goal. At the end
  // the curve is at 1, which gives 100.
  EXPECT_NEAR(top.place.position().y, 150, 5);
  motion.SetId("one");
  // Jumps to the end of the motions with this id, so SetId() must reach the one that is already
  // running.
  world.sequences.completeAll("one");
  EXPECT_NEAR(top.place.position().y, 100, 0.1f);
  motion.Tweens[0].Value = 0;
  // Builds the motion from Tweens again, so the new Value has to be written first. 1.1 seconds is
  // a little more than its duration.
  motion.InitSequence();
  run(1.1f);
  EXPECT_NEAR(top.place.position().y, 0, 0.1f);
}

TEST_F(SparePartsTest, AMotionScalesOneSideAfterTheOther) {
  Object& top = show(R"(Group Top with=TweenScriptComponent
  Tweens TweenType=ScaleY Value=2 Duration=0.1
  Tweens TweenType=ScaleX Value=3 Duration=0.1)");
  // Two motions of 0.1 seconds in a row need 0.2. Each must leave the other side alone, or the
  // scale wouldn't end at 3 and 2.
  run(0.3f);
  EXPECT_EQ(top.place.scale(), Vec2(3, 2));
}

TEST_F(SparePartsTest, ALongListGrowsUpwardsToo) {
  Object& top = show(R"(ScrollView List size="400 550" Reverse=yes BottomYPadding=50 childAlignment=left
  with=RecycleScrollRect
  Group Content
  Text Slot size="300 100")");
  auto& list = *top.get<RecycleScrollRect>();
  list.SetSlotObject(*top.find("Slot"), 20);
  // 20 slots of 100 and the padding of 50 make 2050. The list is reversed, so slot 0 lies lowest,
  // at -1950, and slot 19 lies 19 * 100 higher, at -50.
  EXPECT_EQ(top.find("Content")->place.size().y, 2050);
  EXPECT_EQ(list.GetSlotList()[0]->place.position(), Vec2(0, -1950)) << "the last place";
  EXPECT_NEAR(screen.boxOf(*list.GetSlotList()[0]).from.y, screen.boxOf(top).from.y, 0.5f) << "in view";
  world.frame(0.02f);
  top.get<ScrollView>()->setPosition({0, 1});
  world.frame(0.02f);
  // Eight objects take turns for the 20 slots, so slot 19 is shown by object 19 % 8 = 3.
  EXPECT_EQ(list.GetSlotList()[19 % 8]->place.position(), Vec2(0, -50));
}

TEST_F(SparePartsTest, ARewardIsCollectedOnce) {
  auto& key = *show("RewardButton Collect").get<ButtonIconText>();
  int collected = 0;
  key.SetData(Config::RewardType::Currency, Config::CurrencyID::Cash, 50);
  key.OnClick = {&key, [&collected] { ++collected; }};
  // The second tap must not collect again, though nothing here resets or disables the button
  // between them.
  for (int tap = 0; tap < 2; ++tap) key.object.get<Button>()->click();
  EXPECT_EQ(key.text->text(), "50");
  EXPECT_EQ(collected, 1);
}

TEST_F(SparePartsTest, AThingShowsOnceItsTutorialIsOver) {
  // The order matters: the first pass empties the record of tutorials, and its ClearAll() at the
  // end makes the second pass start with all of them over. The objects are made anew each time,
  // after the record is set.
  for (bool isOver : {false, true}) {
    if (!isOver) GameRoot::UserData().Tutorial.clear();
    Object& top = show(R"(Group Top
  Group After with=ContentsOpenActive tutorialIdx=4
  Group Before with=ContentsOpenActive tutorialIdx=4 reverse=yes)");
    EXPECT_EQ(top.find("After")->activeSelf(), isOver);
    EXPECT_EQ(top.find("Before")->activeSelf(), !isOver);
    GameRoot::TutorialSystem().ClearAll();
  }
}

TEST_F(SparePartsTest, AStarMovesWhileItCanBeHad) {
  Object& top = show(R"(Group Top with=HudStarRewardComponent
  Icon rewardImg with=TweenScriptComponent AutoPlay=no
    Tweens TweenType=LocalMoveY Value=100 Duration=1
  Group checkObj
  Group RedDot)");
  using State = HudStarRewardComponent::StarRewardState;
  auto& star = *top.get<HudStarRewardComponent>();
  auto& height = star.rewardImg->object.place;
  // Receive comes right after Enable, so it also shows that a star already moving is stopped.
  // AutoPlay=no keeps it at rest until a state starts it.
  for (auto& [state, moves] : {std::pair{State::Disable, false}, {State::Enable, true}, {State::Receive, false}}) {
    star.SetState(state);
    // Read after SetState(), so a jump back to the resting place doesn't count as moving.
    float before = height.position().y;
    run(0.2f);
    EXPECT_EQ(height.position().y != before, moves);
    EXPECT_EQ(star.RedDot->activeSelf(), state == State::Enable);
    EXPECT_EQ(star.checkObj->activeSelf(), state == State::Receive);
  }
}

}  // namespace
