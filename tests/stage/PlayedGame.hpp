// The whole game as a new player finds it, without a window. Tests drive it by seconds and by the commands of scripts.
#pragma once
#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/TemporaryFolder.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "start/GameLoop.hpp"

#include <algorithm>
#include <filesystem>
#include <stdexcept>
#include <string_view>

struct PlayedGame {
  TemporaryFolder folder;
  engine::App app;

  enum Player { Known, New };  // New: the tutorials begin
  explicit PlayedGame(engine::Vec2 size = {1080, 1920}, bool developer = false, Player player = Known)
      : app({true, size, folder / "data", 1, "2026-01-01 12:00:00", developer}, GameLoop::begin) {
    for (int frames = 60 * 60; !app.isPlayable() && frames > 0; --frames) app.frame();
    if (player == Known) run("tutorials cleared");
  }
  ~PlayedGame() { TimeSystem::stopAt(TimeSystem::GetCurTime()); }  // the game made the clock go

  void play(double seconds) {
    for (double end = app.clock() + seconds - 1e-6; app.clock() < end;)
      if (!app.frame()) throw std::runtime_error("the game has ended");
  }
  void run(std::string_view command) { engine::Command::run(engine::Words(command)); }

  // The names of all screens' files. Some are parts of others: openNamed refuses them.
  static std::vector<std::string> screens() {
    std::vector<std::string> names;
    for (auto& file : std::filesystem::recursive_directory_iterator("assets/prefabs/UI"))
      if (file.path().extension() == ".ui") names.push_back(file.path().stem());
    std::ranges::sort(names);
    return names;
  }

  // A late stage with all that can be bought: machines, trucks, forklifts, forests and a lot of cats.
  void buildEverything() {
    run("offers off");
    run("stage 10");
    play(10);
    while (GameRoot::InGameSystem().isEntering()) {
      GameRoot::UISystem().ClosePopupAll();
      play(2);
    }
    for (int facility : {102, 201, 202, 203, 301, 302, 303, 401, 402, 403}) run("build " + std::to_string(facility));
    for (int forest = 2; forest <= 5; ++forest) run("forest " + std::to_string(forest));
    for (auto command : {"forklift 1003", "forklift 1004", "workers 10 10", "truck 4 on", "auto trucks on"})
      run(command);
    for (int manager = 1; manager <= 21; ++manager)
      if (manager != 15) run("manager " + std::to_string(manager) + " 1");
  }
};
