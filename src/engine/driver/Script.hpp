// Plays the game from a text file, one command a line: for tests, benchmarks, and people who want a state again.
//
//   wait 5
//   tap HUDTotal/FacilityBtn
//   until storages.28 >= 1 600
//   shot yard.png
//
// `#` starts a comment. A command that fails says its line, and the program ends with exit code 1.
#pragma once
#include "engine/driver/Commands.hpp"
#include "engine/Geometry.hpp"

#include <istream>
#include <map>
#include <string>

namespace engine {

class App;
class Object;

class Script {
public:
  explicit Script(App& app) : app_(app) {}
  int run(std::istream& lines, const std::string& name);  // the exit code

private:
  struct Verb {
    const char* arguments;
    void (Script::*run)(const Words&);
  };
  static const std::map<std::string, Verb, std::less<>>& verbs();

  // --- time ---
  void wait(const Words&);
  void until(const Words&);
  void away(const Words&);
  void restart(const Words&);
  void quit(const Words&);
  // --- the player's hands ---
  void tap(const Words&);
  void hold(const Words&);
  void drag(const Words&);
  void wheel(const Words&);
  void type(const Words&);
  void back(const Words&);
  // --- looking ---
  void print(const Words&);
  void expect(const Words&);
  void shown(const Words&);
  void hidden(const Words&);
  void overflow(const Words&);
  void buttons(const Words&);
  void state(const Words&);
  void shot(const Words&);
  void perform(const Words&);

  void frames(double seconds);
  Object& find(const std::string& path);
  Vec2 pixelOf(const Words& words, size_t& next);

  App& app_;
  bool over_ = false;
};

}  // namespace engine
