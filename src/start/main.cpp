// sawmill                                      the game in its window
// sawmill --headless                           a minute without one, and a picture of it
// sawmill --headless --script FILE             plays the commands of a file (- reads the standard input) without one
// sawmill --draw UI/Popup/PopupMessage A.png   draws one screen; --language ko: in that language
#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/driver/Script.hpp"
#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/ui/DrawPrefab.hpp"
#include "engine/Values.hpp"
#include "framework/Config.hpp"
#include "framework/GameTime.hpp"
#include "framework/Tables.hpp"
#include "platform/LocalServices.hpp"
#include "platform/PluginSystem.hpp"
#include "start/GameLoop.hpp"

#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>

#include <fcntl.h>
#include <fmt/core.h>
#include <unistd.h>

namespace {

struct Arguments {
  engine::AppOptions app;
  std::string script;
  std::string services;  // folder of what stands in for servers
  std::string draw, picture, language = "en";
};

constexpr const char* usage =
    "sawmill [--headless] [--data DIR] [--size WxH] [--seed N] [--clock \"2026-01-01 12:00:00\"] [--script FILE]\n"
    "        [--services DIR] [--link URL] [--renderer card|processor] [--memory GIGABYTES] [--developer]\n"
    "sawmill --draw ADDRESS FILE.png [--size WxH] [--language ko]";

engine::Vec2 readSize(const std::string& text) {
  engine::Vec2 size;
  auto lengths = engine::split(text, 'x');
  bool fits = lengths.size() == 2 && engine::read(lengths[0], size.x) && engine::read(lengths[1], size.y);
  if (!fits || size.x < 64 || size.y < 64 || size.x > 8192 || size.y > 8192)
    throw engine::CommandError("--size: two numbers such as 1080x1920");
  return size;
}

unsigned readSeed(const std::string& text) {
  int seed = 0;
  if (!engine::read(text, seed) || seed < 0) throw engine::CommandError("--seed: a whole number");
  return unsigned(seed);
}

float readMemory(const std::string& text) {
  float gigabytes = 0;
  if (!engine::read(text, gigabytes) || !(gigabytes > 0))
    throw engine::CommandError("--memory: gigabytes, such as 1.5");
  return gigabytes;
}

std::string readRenderer(const std::string& text) {
  if (text != "card" && text != "processor") throw engine::CommandError("--renderer: card or processor");
  return text;
}

std::string readDate(const std::string& text) {
  if (!GameTime::parse(text)) throw engine::CommandError("--clock: a date such as \"2026-01-01 12:00:00\"");
  return text;
}

bool asksForHelp(const engine::Words& words) {
  return words.size() == 1 && (words.text(0) == "--help" || words.text(0) == "-h");
}

Arguments readArguments(const engine::Words& words) {
  Arguments arguments;
  size_t i = 0;
  auto value = [&]() -> const std::string& {
    const std::string& name = words.text(i);
    if (++i < words.size() && !words.text(i).empty()) return words.text(i);
    throw engine::CommandError(fmt::format("{} needs a value", name));
  };
  for (; i < words.size(); ++i) {
    const std::string& name = words.text(i);
    if (name == "--headless")
      arguments.app.headless = true;
    else if (name == "--data")
      arguments.app.data = value();
    else if (name == "--size")
      arguments.app.size = readSize(value());
    else if (name == "--seed")
      arguments.app.seed = readSeed(value());
    else if (name == "--clock")
      arguments.app.clock = readDate(value());
    else if (name == "--renderer")
      arguments.app.renderer = readRenderer(value());
    else if (name == "--memory")
      arguments.app.memory = readMemory(value());
    else if (name == "--services")
      arguments.services = value();
    else if (name == "--link")
      PluginSystem::startLink = value();
    else if (name == "--developer")
      arguments.app.developer = true;
    else if (name == "--script")
      arguments.script = value();
    else if (name == "--language")
      arguments.language = value();
    else if (name == "--draw") {
      arguments.draw = value();
      arguments.picture = value();
    } else
      throw engine::CommandError(fmt::format("unknown option '{}'", name));
  }
  return arguments;
}

// The player's own is no part of the save, so another device may share it.
std::string servicesFolder(const Arguments& arguments) {
  bool isPlayers = arguments.services.empty() && arguments.app.data.empty();
  return isPlayers ? engine::playerFolder() + "-services" : arguments.services;
}

// Nobody watches, so nobody could end it either. Nor does anybody hire or wake the cats: this does, in a game that is
// thrown away afterwards. One that lies in a folder of `--data` is somebody's own and just goes on.
constexpr const char* millAtWork =
    "do tutorials cleared\ndo workers 3 2\ndo build 201\ndo auto trucks on\ndo auto packaging on\n";
constexpr const char* unseenMinute = "wait 60\nshot sawmill.png\n";

int play(const Arguments& arguments) {
  bool typed = arguments.script == "-";
  std::ifstream file(arguments.script);
  if (!arguments.script.empty() && !typed && (!file || std::filesystem::is_directory(arguments.script)))
    throw engine::CommandError(fmt::format("{} cannot be read", arguments.script));
  LocalServices::chosenFolder = servicesFolder(arguments);
  engine::AppOptions options = arguments.app;
  options.forgetsUnseen = arguments.script.empty();
  engine::App app(options, GameLoop::begin);
  if (!arguments.script.empty())
    return engine::Script(app).run(typed ? std::cin : file, typed ? "script" : arguments.script);
  if (app.options().headless) {
    std::istringstream script((arguments.app.data.empty() ? millAtWork : "") + std::string(unseenMinute));
    int code = engine::Script(app).run(script, "play");
    if (code == 0) fmt::print("The game has played a minute without a window. The picture is sawmill.png.\n");
    return code;
  }
  app.run();
  return app.hasFailed() ? 2 : 0;
}

// Screens ask for texts and for the player's state as soon as they are made.
int draw(const Arguments& arguments) {
  GameRoot root;
  Tables::Create();
  Config::Create();
  engine::Command::run(engine::Words({"language", arguments.language}));
  return engine::drawPrefab(arguments.draw, arguments.picture, arguments.app.size);
}

// Else what is opened next takes their places, and warnings go to the screen's server.
void openClosedStreams() {
  int file = 0;
  while (file >= 0 && file <= STDERR_FILENO) file = open("/dev/null", O_RDWR);
  if (file >= 0) close(file);
}

}  // namespace

int main(int count, char** values) {
  openClosedStreams();
  try {
    engine::Words words({values + 1, values + count});
    if (asksForHelp(words)) return fmt::print("{}\n", usage), 0;
    Arguments arguments = readArguments(words);
    return arguments.draw.empty() ? play(arguments) : draw(arguments);
  } catch (const engine::CommandError& error) {
    engine::log::toTerminal(fmt::format("{}\n{}", error.what(), usage));
  } catch (const std::exception& error) {
    engine::log::toTerminal(error.what());
  }
  return 2;
}
