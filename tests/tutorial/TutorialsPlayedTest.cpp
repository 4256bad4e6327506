// Every tutorial, played in its place by somebody who touches only what the hand points at, and skipped at each step.
#include "economy/ManagerCards.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardData.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/PlayedGame.hpp"
#include "tutorial/TutorialBalloon.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialMap.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/popups/PopupMessage.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <gtest/gtest.h>

struct Play {
  PlayedGame game;
  UISystem& ui = GameRoot::UISystem();
  TutorialSystem& tutorials = GameRoot::TutorialSystem();

  explicit Play(PlayedGame::Player player) : game({1080, 1920}, false, player) {}
  explicit Play(engine::Vec2 size = {1080, 1920}) : game(size) {
    for (auto command : {"workers 5 2", "truck 1 on", "auto trucks on", "build 201"}) game.run(command);
    game.play(300);  // there is wood to sell
    for (auto command : {"village name Test", "village house 1 20"}) game.run(command);
  }

  // Two are about a driver who sleeps, 14 about a workshop that is about to open. The last ones are about the village;
  // its first house must stand at a grade for 21, its second area be for sale for 22.
  void goWhereItBelongs(const std::string& key) {
    if (key == "4" || key == "6") {
      game.run("auto trucks off");
      game.run("truck 1 off");
      while (!InGameLumberStage::current()->GetFrontSleepingTruck()) game.play(1);
    }
    if (key == "14") {
      workshopRecord().ConstructionCntProerty = 1;
      workshopRecord().CurBuildState = WorkSpaceSystem::Done;
    }
    bool isOfVillage = key.size() == 2 && key >= "19", isThere = GameRoot::CurGameType == GameType::Village;
    if (isOfVillage != isThere) {
      game.run(isOfVillage ? "village enter" : "village leave");
      game.play(8);
    }
    if (auto* house = key == "21" ? VillageSystem::GetHouseData(1) : nullptr) house->level = 10, house->grade = 0;
    if (key != "22") return;
    villageRecord().VillageAreaDict.find(2)->areaState = VillageSystem::Lock;
    game.run("give VillageCoin 500");
  }
  void start(const char* key) {
    goWhereItBelongs(key);
    game.run("tutorials cleared");  // an order that is on its way already is none for tutorial 7
    game.run(std::string("tutorial ") + key);
    game.play(0.1);
  }
  void touch(engine::Vec2 pixel, double seconds = 0.05) {
    engine::Input::current().down(pixel);
    game.play(seconds);
    engine::Input::current().up(pixel);
    game.play(0.05);
  }
  void back() {
    engine::Input::current().pressBack();
    game.play(1);
  }

  double pause = 0.35;  // between two touches
  // Does what the tutorial asks for, and skips it at this step of those that need some time; -1: never. False when it
  // has ended before.
  bool follow(int skipAt) {
    auto& screen = engine::Screen::current();
    std::string step;
    for (int steps = -1, turns = 0; tutorials.IsActive(); ++turns) {
      if (turns > 400) {
        ADD_FAILURE() << tutorials.place() << " does not end";
        return true;
      }
      auto shown = screen.ui().below<TutorialMap>(false);
      if (shown.empty()) return true;
      if (tutorials.place() != step) {
        step = tutorials.place();
        if (++steps == skipAt) {
          shown[0]->OnClickSkip();
          return true;
        }
      }
      auto& frame = *shown[0]->object.get<TutorialFrame>();
      auto& hole = frame.clickobj->object;
      bool isAsked = hole.active() && frame.clickobj->target;
      auto middle = isAsked ? hole.place.toWorld(hole.place.box().center()) : screen.pixels() / 2;
      if (isWatched) expectReadable(frame);
      touch(middle, frame.balloon->targetSlider->object.active() ? 2 : 0.05);
      game.play(pause);
    }
    return skipAt < 0;
  }

  // The words stay in their balloon, on the screen, and clear of the hand. Those that ask for nothing hide no price.
  bool isWatched = false;
  void expectReadable(const TutorialFrame& frame) {
    auto& screen = engine::Screen::current();
    auto& balloon = *frame.balloon;
    if (!balloon.rectText->active()) return;
    EXPECT_FALSE(balloon.textContext->overflows()) << tutorials.place() << ": " << balloon.textContext->text();
    engine::Box words = screen.boxOf(*balloon.rectText), hand = screen.boxOf(*frame.handObj->find("Hand"));
    engine::Box all{{}, screen.pixels()};
    EXPECT_TRUE(all.contains(words.from) && all.contains(words.to())) << tutorials.place();
    auto isHidden = [&words](engine::Box box) { return words.common(box).size.x * words.common(box).size.y > 0; };
    if (frame.handObj->active()) EXPECT_FALSE(isHidden(hand)) << tutorials.place();
    if (frame.clickobj->target) return;
    for (auto& popup : ui.openPopupList)
      for (auto* button : popup->object.below<PurchaseButton>(false))
        EXPECT_FALSE(isHidden(screen.boxOf(button->object))) << tutorials.place();
  }

  void expectFreedom() {
    game.play(3);
    EXPECT_FALSE(tutorials.IsActive()) << tutorials.place();
    EXPECT_EQ(engine::World::current().speed, 1);
    for (int i = 0; i < 5 && ui.GetOpenPopupCount() > 0; ++i) back();
    EXPECT_EQ(ui.GetOpenPopupCount(), 0);
    EXPECT_TRUE(ui.IsScreenAction(UIBase::HUDType::All));
    back();
    EXPECT_TRUE(ui.isOpenUI<PopupMessage>());
    back();
  }
};

static constexpr const char* keys[] = {"1",  "2",  "3",  "4",  "5",  "6",  "7",  "8",  "9",  "10", "11",
                                       "12", "13", "14", "15", "16", "17", "18", "19", "20", "21", "22"};

TEST(PlayedTutorials, EndWhenThePlayerDoesWhatTheyAskFor) {
  Play play;
  for (auto* key : keys) {
    SCOPED_TRACE(key);
    play.start(key);
    play.follow(-1);
    EXPECT_TRUE(play.tutorials.IsClearTuto(key));
    play.expectFreedom();
  }
}

// Quick taps and slow ones lead to the same: machines, a planter, an order and a manager.
TEST(PlayedTutorials, TeachNewPlayersAllInTheirOwnRhythm) {
  for (double every : {0.1, 0.2, 0.3, 0.5, 1.}) {
    SCOPED_TRACE(every);
    Play play(PlayedGame::New);
    play.pause = every - 0.1;
    for (int seconds = 0; seconds < 300 && !play.tutorials.IsClearTuto(TutorialSystem::Tuto_9); ++seconds) {
      play.follow(-1);
      play.ui.GetOpenPopupCount() > 0 ? play.back() : play.game.play(1);
    }
    auto& user = GameRoot::UserData();
    auto& sawmill = mainStage();
    EXPECT_GE(sawmill.FacilityDataDic.find(Config::FacilityType::Debarker_1)->Level, 10);
    EXPECT_TRUE(sawmill.FacilityDataDic.find(Config::FacilityType::Canting_1));
    EXPECT_EQ(sawmill.StageUnitData.Planter.count, 1);
    EXPECT_EQ(user.GetRecordCount(Config::RecordCountKeys::OrderClearCnt), 1);
    auto* manager = ManagerCards::FindManagerCardData(1);
    EXPECT_TRUE(manager && manager->IsOpen());
  }
}

TEST(PlayedTutorials, CanBeSkippedAtEachStep) {
  Play play;
  for (auto* key : keys)
    for (int step = 0;; ++step) {
      SCOPED_TRACE(testing::Message() << key << ", step " << step);
      play.start(key);
      bool isSkipped = play.follow(step);
      play.expectFreedom();
      if (!isSkipped || testing::Test::HasFailure()) break;
    }
}

TEST(PlayedTutorials, CanBeReadOnAllScreensInAllLanguages) {
  for (float height : {1440, 2340}) {
    Play play({1080, height});
    play.isWatched = true;
    for (std::string language : {"ko", "en", "ja", "es", "ptbr", "tw", "de", "ru"}) {
      SCOPED_TRACE(testing::Message() << language << ", " << height);
      play.game.run("language " + language);
      for (auto* key : keys) {
        play.start(key);
        play.follow(-1);
        play.game.play(3);
      }
    }
  }
}
