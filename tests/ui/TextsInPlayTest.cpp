// What the pages of a late game say fits where it stands: in each language, and in windows of every kind.
#include "engine/ui/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "stage/PlayedGame.hpp"
#include "ui/widgets/TabSet.hpp"

#include <filesystem>

#include <gtest/gtest.h>

namespace {

const char* const languages[] = {"en", "ko", "ja", "ru", "de", "tw", "es", "ptbr"};

std::vector<std::string> screens() {
  std::vector<std::string> names;
  for (auto& file : std::filesystem::recursive_directory_iterator("assets/prefabs/UI"))
    if (file.path().extension() == ".ui") names.push_back(file.path().stem());
  std::ranges::sort(names);
  return names;
}

struct LateGame : PlayedGame {
  LateGame() : PlayedGame({540, 960}) {
    buildEverything();
    for (auto command : {"give Money 123456789", "give Cash 12345", "give LumberStar 500", "workshop open",
                         "village name Test", "village house 1 12"})
      run(command);
  }

  void read(const std::string& where) {
    for (engine::Vec2 size : {engine::Vec2{768, 1024}, {540, 1260}, {1366, 768}, {540, 960}}) {
      engine::Screen::current().resize(size);
      play(0.05);
      for (auto* text : engine::World::current().root().below<engine::Text>(false))
        EXPECT_FALSE(text->overflows()) << where << ", " << size.x << " x " << size.y << ": " << text->object.path()
                                        << " \"" << text->text() << '"';
    }
  }
  void readTabs(const std::string& where) {
    read(where);
    for (auto* set : engine::World::current().root().below<TabSet>(false))
      for (int tab = 1; tab < int(set->tabs.size()); ++tab) {
        set->select(tab);
        play(0.3);
        read(where + ", tab " + std::to_string(tab));
      }
  }

  // Each screen in one language after the other, or in one of them only.
  void readScreens(bool inEachLanguage) {
    auto& ui = GameRoot::UISystem();
    auto names = screens();
    for (size_t language = 0; language < std::size(languages); ++language) {
      run(std::string("language ") + languages[language]);
      for (size_t i = 0; i < names.size(); ++i) {
        if (!inEachLanguage && i % std::size(languages) != language) continue;
        if (!ui.openNamed(names[i])) continue;
        play(0.5);
        readTabs(names[i] + ", " + languages[language]);
        ui.closeNamed(names[i]);
        play(0.3);
        ui.ClosePopupAll();
      }
    }
    run("language en");
  }
};

}  // namespace

TEST(TextsInPlay, FitIntoEveryWindow) { LateGame().readScreens(false); }

TEST(TextsInPlay, FitIntoEveryWindowLong) {
  const std::tuple<GameType, const char*> places[] = {
      {GameType::Main, "offers on"}, {GameType::Village, "village enter"}, {GameType::Event, "event 5"}};
  for (auto& [place, way] : places) {
    SCOPED_TRACE(way);
    LateGame game;
    game.run(way);
    game.play(10);
    ASSERT_EQ(GameRoot::CurGameType, place);
    game.readScreens(true);
  }
}
