/*
 * Starts the whole game in a folder of its own and checks what the player finds there: the first
 * save, the language, the worn skins, the time away and the messages that come up. Most tests
 * change the save, a file or the clock, start again with restart or reload, and then play some
 * seconds, because messages and loading need time to arrive. Messages have to be answered before
 * the next one or the first lesson can be expected. Languages come from environment variables,
 * which belong to the whole process and are removed again for the tests that follow.
 */
#include "engine/Names.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "platform/pages/PopupUpdate.hpp"
#include "platform/QuenfelNative.hpp"
#include "save/UserData_generated.h"
#include "stage/PlayedGame.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/popups/PopupMessage.hpp"

#include <fstream>

#include <gtest/gtest.h>

// A player who ends within the first seconds comes back to it.
TEST(StartUp, TheFirstSaveIsComplete) {
  // Must be set before the game is made, as the language goes into the save at the first start.
  setenv("LC_ALL", "de_DE.UTF-8", 1);
  PlayedGame game;
  unsetenv("LC_ALL");
  std::ifstream file(game.folder / "data/Master.dat", std::ios::binary);
  const std::string bytes(std::istreambuf_iterator<char>(file), {});
  // The save is read straight from these bytes, so going on without any would read past their end.
  // They also have to live as long as the save is used.
  ASSERT_FALSE(bytes.empty());
  auto* save = Quenfel::Data::GetUserData(bytes.data());
  EXPECT_EQ(save->optiondata()->language()->str(), "de");
  EXPECT_FALSE(save->eventdata()->isweekinit());
}

TEST(StartUp, NewPlayersReadTheLanguageOfTheirDevice) {
  struct Case {
    const char *all, *messages, *lang, *language;
  };
  // LC_ALL goes before LC_MESSAGES and that before LANG; an empty one counts as not set, while C
  // is a choice and gives English. The language is compared as a whole: kok_IN is not Korean,
  // though it begins with ko.
  for (auto [all, messages, lang, language] : std::initializer_list<Case>{{"", "", "ko_KR.UTF-8", "ko"},
                                                                          {"", "ru_RU.UTF-8", "de_DE.UTF-8", "ru"},
                                                                          {"C", "ru_RU.UTF-8", "de_DE.UTF-8", "en"},
                                                                          {"", "", "pt_PT@euro", "ptbr"},
                                                                          {"", "", "zh_TW", "tw"},
                                                                          {"", "", "kok_IN", "en"},
                                                                          {"", "", "", "en"}}) {
    setenv("LC_ALL", all, 1);
    setenv("LC_MESSAGES", messages, 1);
    setenv("LANG", lang, 1);
    EXPECT_EQ(engine::nameOf(QuenfelNative::deviceLanguage()), language) << all << " " << messages << " " << lang;
  }
  for (auto name : {"LC_ALL", "LC_MESSAGES", "LANG"}) unsetenv(name);
}

TEST(StartUp, ASaveWithoutWornSkinsGetsTheFirstOnes) {
  PlayedGame game;
  size_t facilities = GameRoot::UserData().WorkerSkinData.size();
  // Without this, none before and none after would count as success.
  ASSERT_GT(facilities, 0u);
  GameRoot::UserData().WorkerSkinData.clear();
  game.run("reload");
  game.play(10);
  EXPECT_EQ(GameRoot::UserData().WorkerSkinData.size(), facilities);
}

// Else other places would wear the colours of the event.
TEST(StartUp, ThePicturesOfAPlaceGoWithIt) {
  PlayedGame game;
  // The reload happens within the event, so its pictures are loaded by a start as well and not
  // only by the change of place.
  for (auto command : {"offers off", "event 1", "reload", "event 0"}) {
    game.run(command);
    game.play(8);
  }
  ASSERT_EQ(GameRoot::CurGameType, GameType::Main);
  EXPECT_FALSE(engine::Sprites::current().isLoaded("Atlas_Stage_20001"));
}

TEST(StartUp, ThePlayerIsToldWhatBecameOfTheSave) {
  PlayedGame game;
  // Closes the message after reading who is on top, so the next call sees the one behind it or
  // nothing.
  auto message = [&] {
    game.play(10);
    auto* popup = dynamic_cast<PopupMessage*>(GameRoot::UISystem().GetOpenPopupLastUI());
    if (!popup) return std::string("nothing");
    popup->OnClickYes();
    return popup->textMessage->text();
  };
  game.run("offers off");
  game.folder.write("data/Master.dat.backup", "a damaged download");
  game.app.restart();
  EXPECT_EQ(message(), localized("str_save_damaged", "Master.dat.damaged1"));
  // A file below this path makes it a folder, so the save cannot write its temporary file there.
  game.folder.write("data/Master.dat.tmp/file", "in the way");
  // Two attempts fail, but the player hears of it once: the second question below finds nothing.
  for (int attempt = 0; attempt < 2; ++attempt) EXPECT_FALSE(GameRoot::UserData().SaveFile());
  EXPECT_EQ(message(), localized("str_save_failed"));
  EXPECT_EQ(message(), "nothing");
}

// Whoever puts it away has left then.
TEST(StartUp, AGameThatIsClosedWhilePutAwayPaysForAllTheTime) {
  PlayedGame game;
  // The pause is never ended. The restart has to count the 600 seconds from the moment the game
  // was put away.
  game.app.onPause(true);
  game.run("clock 600");
  game.app.restart();
  game.play(10);
  EXPECT_GE(GameRoot::InGameSystem().TimeAway.due(), 600);
}

// The next start knows nothing of it.
TEST(StartUp, ADamagedSaveIsToldBeforeTheFirstLesson) {
  PlayedGame game({1080, 1920}, false, PlayedGame::New);
  game.folder.write("data/Master.dat.backup", "a damaged download");
  game.app.restart();
  game.play(10);
  auto* popup = GameRoot::UISystem().GetUI<PopupMessage>();
  ASSERT_TRUE(popup && popup->IsShown());
  // The lesson waits until the message is closed, and begins after that.
  EXPECT_FALSE(GameRoot::TutorialSystem().IsActive());
  popup->OnClickYes();
  game.play(10);
  EXPECT_TRUE(GameRoot::TutorialSystem().IsActive());
}

// From the second start on, and the game goes on when it is closed.
TEST(StartUp, AnOldVersionHearsOfTheNewOneFirst) {
  PlayedGame game;
  game.run("offers off");
  // Far above the version of the game, so an update is on offer.
  game.folder.write("data/services/config.json", R"({"version_aos": 1000})");
  // The second round shows that closing the window holds for one start only.
  for (int start = 0; start < 2; ++start) {
    game.app.restart();
    game.play(5);
    auto* popup = GameRoot::UISystem().GetUI<PopupUpdate>();
    ASSERT_TRUE(popup && popup->IsShown());
    EXPECT_FALSE(game.app.isPlayable());
    popup->hideBtn->click();
    game.play(10);
    EXPECT_TRUE(game.app.isPlayable());
    EXPECT_FALSE(GameRoot::UISystem().isOpenUI<PopupUpdate>());
  }
}
