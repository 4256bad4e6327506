/*
 * Checks the tutorials at three levels. First each prefab is loaded and its texts are looked up,
 * then small made-up lessons show that a step whose event never comes is passed over. After that
 * the tutorial system starts real tutorials by their keys, and the tests follow when one begins,
 * waits, ends or is given up, and whether it then counts as cleared. The last test derives the
 * list of cleared tutorials from the progress in a save. place() gives the key and the step, as in
 * "7/Orders", and is empty while no tutorial shows.
 */
#include "framework/Config.hpp"
#include "framework/DelayedCalls.hpp"
#include "framework/GameTexts.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialMap.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/GameScreen.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>

#include <gmock/gmock.h>

using Tutorials = GameScreen;

TEST_F(Tutorials, AllCanBeReadSayTheirWordsAndComeToAnEnd) {
  for (auto& file : std::filesystem::directory_iterator("assets/prefabs/Tutorial")) {
    SCOPED_TRACE(file.path().stem().string());
    auto& object = engine::Prefab::load("Tutorial/" + file.path().stem().string()).instantiate(screen.ui());
    auto steps = object.below<TutorialEntity>();
    // The map's flag has to agree with its steps: it is set exactly when at least one of them is
    // marked as the end.
    EXPECT_EQ(object.get<TutorialMap>()->HasEndPoint,
              std::ranges::any_of(steps, [](auto* step) { return step->EndTuto; }));

    // Searches the raw file instead of the loaded steps, so a text key is found whichever setting
    // it stands in.
    std::ifstream stream(file.path());
    const std::string text(std::istreambuf_iterator<char>(stream), {});
    // The iterators refer to this expression and to the text above, so both need names and have to
    // outlive the loop.
    const std::regex key("str_tuto\\w+");
    for (std::sregex_iterator at(text.begin(), text.end(), key), end; at != end; ++at)
      EXPECT_THAT(localized(at->str()), testing::Not(testing::HasSubstr("empty!!")));
    object.destroy();
  }
}

TEST_F(Tutorials, WhatNeverComesIsPassedOver) {
  for (std::string waiting :
       {"TutorialEntityClickWait Lost id=VillageBtn", "TutorialEntityWaitGetWood Lost",
        "TutorialEntityPresseWaitCount Lost id=VillageBtn", "TutorialEntityFollowCamera Lost id=VillageBtn"}) {
    SCOPED_TRACE(waiting);
    auto& tutorial =
        *show(("Tutorial Lesson\n  " + waiting + "\n  TutorialEntityConversation Next descKey=str_tuto_1_1\n").c_str())
             .get<TutorialMap>();
    tutorial.StartMap();
    EXPECT_EQ(tutorial.step(), "Lost");
    // Nothing registers the button and no wood comes, so these steps could wait for good. After 21
    // seconds the lesson must have moved on.
    run(21);
    EXPECT_EQ(tutorial.step(), "Next");
    tutorial.object.destroy();
  }
}

// --- the system ---

struct RunningTutorials : GameScreen {
  TutorialSystem& tutorials = GameRoot::TutorialSystem();
  int ends = 0;
  engine::Ref<engine::Object> owner = &screen.ui();

  RunningTutorials() { GameRoot::InGameSystem().TimeAway.settle(); }  // the player has arrived
  void start(const char* key) { tutorials.playAgain(key); }
};

TEST_F(RunningTutorials, OneWhoseStepsAreAllOverAtOnceEndsInTheFrameInWhichItBegins) {
  tutorials.OnActiveTutoEnd.add({&ui, [this] { ++ends; }});
  start("2");
  // Starting does not run any step yet. The single frame that follows has to begin the tutorial,
  // go through its steps and report the end.
  EXPECT_EQ(ends, 0);
  world.frame(0.02f);
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(tutorials.IsActive());
  EXPECT_FALSE(tutorials.TutoStart);
  EXPECT_TRUE(tutorials.IsClearTuto("2"));
}

TEST_F(RunningTutorials, WhatWaitsForTheEndMayStartTheNextOneAndLetMoreWait) {
  // Adds a handler and starts a tutorial while the event is still being delivered. Handlers are
  // called once: if this one stayed registered, it would start 5 again whenever 5 ended.
  tutorials.OnActiveTutoEnd.add({&ui, [this] {
                                   tutorials.OnActiveTutoEnd.add({&ui, [this] { ++ends; }});
                                   start("5");
                                 }});
  start("2");
  run(0.1f);
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(tutorials.IsClearTuto("5"));
}

// Players who open a page in that very moment, or have the finger on its button, read it first.
TEST_F(RunningTutorials, WaitsUntilThePlayerHasClosedWhatTheyAreAboutToOpen) {
  world.root().add<DelayedCalls>();
  start("7");
  // The finger goes down before the first frame after the start, and the popup opens before it is
  // lifted. So there is no free moment in which the tutorial could slip in.
  screen.input.down({9, 9});
  screen.input.step();
  run(1);
  EXPECT_EQ(tutorials.place(), "");
  ui.openNamed("PopupMessage");
  screen.input.up({9, 9});
  screen.input.step();
  run(1);
  screen.input.step();
  run(1);
  EXPECT_EQ(tutorials.place(), "");
  ui.ClosePopupAll();
  run(2);
  EXPECT_EQ(tutorials.place(), "7/Orders");
}

// By the time that its turn comes the player may have spent the money, or done the thing.
TEST_F(RunningTutorials, ComesOnlyWhileItHasSomethingToSay) {
  auto& user = GameRoot::UserData();
  auto ask = [this](const char* key) {
    tutorials.InitTuto(key);
    tutorials.StartTutorial(key, false);
    run(0.1f);
  };
  // Without the means it stays away and is not marked as cleared, so it can still come later.
  ask("12");
  EXPECT_EQ(tutorials.place(), "");
  EXPECT_FALSE(tutorials.IsClearTuto("12"));
  user.CurMode->Money = *BigInteger::parse("1000000000000000");
  user.BuildCoin = 1000;
  ask("12");
  EXPECT_EQ(tutorials.place(), "12/Outgrown");
  // Frees the system for 13. That one is about something already done, so it is marked as cleared
  // without being shown.
  tutorials.EndTuto();

  workshopRecord().ConstructionCntProerty = 1;
  ask("13");
  EXPECT_EQ(tutorials.place(), "");
  EXPECT_TRUE(tutorials.IsClearTuto("13"));
}

TEST_F(RunningTutorials, LetsNothingOpenOverIt) {
  world.root().add<DelayedCalls>();
  start("15");
  run(0.1f);
  int opened = 0;
  // The callback has to be held back while the tutorial is active, although no popup is open, and
  // must run once after the end.
  GameRoot::WaitNoPopupCallback({&ui, [&opened] { ++opened; }}, 0);
  run(1);
  EXPECT_EQ(opened, 0);
  tutorials.EndTuto();
  run(1);
  EXPECT_EQ(opened, 1);
}

// Nobody has seen the missions of tutorial 15 in either case, and it can come again.
TEST_F(RunningTutorials, IsGivenUpWhenTheStepThatCountsHasNoTargetOrTheSceneGoes) {
  for (bool sceneGoes : {false, true}) {
    SCOPED_TRACE(sceneGoes);
    ends = 0;
    start("15");
    tutorials.OnActiveTutoEnd.add({&ui, [this] { ++ends; }});
    run(0.1f);
    ASSERT_EQ(tutorials.place(), "15/Missions");
    // The raised speed would outlast the tutorial if giving up did not reset it, which the last
    // check of the round looks for.
    world.speed = 4;
    if (sceneGoes) tutorials.ClearRegisiter();
    run(4);
    EXPECT_FALSE(tutorials.IsActive());
    EXPECT_FALSE(tutorials.IsClearTuto("15"));
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(world.speed, 1);
  }
}

TEST_F(Tutorials, ASaveFromBeforeThemShowsWhatItsOwnerKnows) {
  auto& user = GameRoot::UserData();
  auto& sawmill = mainStage();
  // Each entry adds to the progress of those before it, so the lists of known tutorials grow from
  // row to row.
  struct Progress {
    std::function<void()> made;
    std::vector<std::string> known;
  };
  const Progress all[] = {
      {[] {}, {}},
      {[&] {
         sawmill.StageUnitData.Worker.count = 1;
         user.mainData->InGameTruckDataList.add(1);
       },
       {"1"}},
      {[&] { sawmill.FacilityDataDic.add(201, 201, 1, 1); }, {"1", "3"}},
      {[&] { user.AddRecordCount(Config::RecordCountKeys::OrderClearCnt, 1); }, {"1", "3", "7", "4", "15"}},
      {[&] { sawmill.SetStageIdx(2); }, {"1", "3", "7", "4", "15", "6", "9", "11", "12"}},
  };
  for (auto& [made, known] : all) {
    made();
    // Emptied each time, so that the list is worked out from the progress alone.
    user.Tutorial.clear();
    GameRoot::TutorialSystem().clearWhatWasPlayed();
    EXPECT_EQ(user.Tutorial, known);
  }
  // A list that already has an entry is treated differently: the same progress that gave nine keys
  // above adds just 3 and 7 here.
  user.Tutorial = {"1"};
  GameRoot::TutorialSystem().clearWhatWasPlayed();
  EXPECT_EQ(user.Tutorial, (std::vector<std::string>{"1", "3", "7"})) << "the others will still be told";
}
