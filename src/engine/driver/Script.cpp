/*
 * Drives the running game from a stream of text lines. Once the game is playable, each line is
 * split into words, the first is looked up in a table, and the method found there runs with the
 * rest. Those methods act through Input, look through Screen, World and StateReport, and let the
 * game answer by running frames of the app. A check that does not hold throws CommandError, which
 * run() alone catches and turns into an exit code. The flag over_ is shared by the loops: once the
 * app runs no more frames, or after `quit`, they all stop.
 */
#include "engine/driver/Script.hpp"

#include "engine/App.hpp"
#include "engine/driver/ObjectPath.hpp"
#include "engine/Log.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "engine/Values.hpp"
#include "engine/World.hpp"

#include <algorithm>

#include <fmt/core.h>
#include <nlohmann/json.hpp>

namespace engine {

// Counted in seconds of the app's clock; restart() uses the same limit.
static constexpr double patience = 60;  // for the first stage to stand

// A KEY leads into `state`, as in `until storages.28 >= 1 600`. A PATH is names from a root, or any unique end of them,
// as in `tap Body/toggles[1]`.
const std::map<std::string, Script::Verb, std::less<>>& Script::verbs() {
  // The text beside each method goes to mustFit() before the method is called, so the methods read
  // their arguments by index without counting them.
  static const std::map<std::string, Verb, std::less<>> all{
      {"wait", {"SECONDS", &Script::wait}},
      {"until",
       {"KEY OP VALUE SECONDS", &Script::until}},  // KEY leads into `state`, as in `until storages.28 >= 1 600`
      {"away", {"SECONDS", &Script::away}},
      {"restart", {"[SECONDS]", &Script::restart}},  // so much later
      {"quit", {"", &Script::quit}},
      {"tap", {"PATH; X Y", &Script::tap}},
      {"hold", {"PATH SECONDS; X Y SECONDS", &Script::hold}},
      {"drag", {"X1 Y1 X2 Y2 SECONDS", &Script::drag}},
      {"wheel", {"X Y STEPS", &Script::wheel}},
      {"type", {"TEXT...", &Script::type}},  // into the field that was tapped last
      {"back", {"", &Script::back}},
      {"print", {"PATH", &Script::print}},
      {"expect", {"PATH TEXT...", &Script::expect}},
      {"shown", {"PATH", &Script::shown}},
      {"hidden", {"PATH", &Script::hidden}},
      {"overflow", {"", &Script::overflow}},
      {"buttons", {"", &Script::buttons}},  // what can be pressed now: X Y PATH ["WORDS", ...]
      {"state", {"", &Script::state}},
      {"shot", {"FILE", &Script::shot}},
      {"do", {"COMMAND...", &Script::perform}},
  };
  return all;
}

// Gives 0 when the lines run out or the script is over, 1 when a command failed, and 2 when the
// app itself has failed, in which case nothing more is printed.
int Script::run(std::istream& lines, const std::string& name) {
  int number = 0;
  try {
    for (double begin = app_.clock(); !app_.isPlayable();)
      if (!app_.frame() || app_.clock() > begin + patience) throw CommandError("the game did not begin");
    // over_ is asked before getline, so the lines behind a `quit` are never read.
    for (std::string line; !over_ && std::getline(lines, line);) {
      ++number;
      Words words{std::string_view(line)};
      // Lines without words have been counted by now, which keeps `number` equal to the line in
      // the file.
      if (!words.size()) continue;
      auto verb = verbs().find(words.text(0));
      if (verb == verbs().end()) throw CommandError(fmt::format("unknown command '{}'", words.text(0)));
      Words arguments = words.from(1);
      arguments.mustFit(verb->first, verb->second.arguments);
      (this->*verb->second.run)(arguments);
      // Sends out what the command printed before the next one starts, so a program reading
      // through a pipe can follow along.
      std::fflush(stdout);
    }
    return 0;
  } catch (const CommandError& error) {
    if (app_.hasFailed()) return 2;  // it said why
    log::toTerminal(fmt::format("{}:{}: {}", name, number, error.what()));
    return 1;
  }
}

// Runs whole frames until the clock has moved on by `seconds`. The 1e-6 absorbs rounding in the
// summed clock, which could otherwise cost one frame too many. With 0 seconds no frame runs.
void Script::frames(double seconds) {
  for (double end = app_.clock() + seconds - 1e-6; !over_ && app_.clock() < end;) over_ = !app_.frame();
}

// --- time ---

void Script::wait(const Words& words) { frames(words.time(0)); }
void Script::away(const Words& words) { app_.away(words.time(0)); }
void Script::quit(const Words&) { over_ = true; }
void Script::restart(const Words& words) {
  app_.restart(words.size() ? words.time(0) : 0);
  // If the app ends while waiting, over_ leaves the loop without an error and the script finishes
  // with code 0.
  for (double end = app_.clock() + patience; !over_ && !app_.isPlayable();) {
    over_ = !app_.frame();
    if (app_.clock() > end) throw CommandError("the game did not begin again");
  }
}

// A value of `state`: "storages.28", or an entry of a list by its number.
static nlohmann::ordered_json valueAt(const std::string& path) {
  // Goes down one key at a time, `value` becoming the child each time. What cannot be found gives
  // null, not an error, so `until` can wait for a value that does not exist yet.
  nlohmann::ordered_json value = StateReport::all();
  // With "storages.28" the first dot is at 8 and `at` becomes 9; then no dot is left, min() gives
  // the length 11, `at` becomes 12 and the loop ends.
  for (size_t at = 0; at <= path.size();) {
    size_t dot = std::min(path.find('.', at), path.size());
    std::string key = path.substr(at, dot - at);
    at = dot + 1;
    int index = 0;
    // An object is asked by name first, so "28" is a key there and a position only in a list. The
    // child is copied out because it lives inside the value that it replaces.
    if (value.is_object() && value.contains(key))
      value = nlohmann::ordered_json(value[key]);
    else if (value.is_array() && read(key, index) && index >= 0 && size_t(index) < value.size())
      value = nlohmann::ordered_json(value[size_t(index)]);
    else
      return nullptr;
  }
  return value;
}

// A player's name may hold any bytes.
static std::string written(const nlohmann::ordered_json& value) {
  // By default dump() throws on bytes that are not UTF-8; here they are replaced. The indent of -1
  // keeps the result on one line.
  return value.dump(-1, ' ', false, nlohmann::ordered_json::error_handler_t::replace);
}

// Compares as numbers when both sides read as numbers, so 1.0 == 1 holds, and otherwise as text.
// Strings are taken without their JSON quotes. A missing value is the text null: it satisfies no
// order, but does satisfy != against another word.
static bool holds(const nlohmann::ordered_json& value, const std::string& op, const std::string& wanted) {
  std::string text = value.is_string() ? value.get<std::string>() : written(value);
  double left = 0, right = 0;
  bool numbers = read(text, left) && read(wanted, right);
  if (op == "==") return numbers ? left == right : text == wanted;
  if (op == "!=") return numbers ? left != right : text != wanted;
  // Stands before the test for numbers, so a mistyped operator fails at the first look and not
  // after the whole waiting time.
  if (op != ">=" && op != "<=" && op != ">" && op != "<") throw CommandError(fmt::format("'{}' compares nothing", op));
  if (!numbers) return false;
  return op == ">=" ? left >= right : op == "<=" ? left <= right : op == ">" ? left > right : left < right;
}

void Script::until(const Words& words) {
  const std::string &key = words.text(0), &op = words.text(1), &wanted = words.text(2);
  double end = app_.clock() + words.time(3);
  // The condition is looked at before the clock, so one that holds already passes without a frame,
  // and a limit of 0 seconds means a single look.
  while (!over_ && !holds(valueAt(key), op, wanted)) {
    if (app_.clock() >= end)
      throw CommandError(fmt::format("{} is {}, not {} {}", key, written(valueAt(key)), op, wanted));
    frames(0.1);
  }
}

// --- the player's hands ---

Object& Script::find(const std::string& path) {
  // objectAt() can still give a hidden object when no shown one matches, so that is refused here.
  // The command `shown` is nothing but this check.
  Object& object = objectAt(path);
  if (!object.active()) throw CommandError(fmt::format("{} is hidden", object.path()));
  return object;
}

// Counts an object as below itself, and gives false for null.
static bool isBelow(const Object* object, const Object& top) {
  while (object && object != &top) object = object->parent();
  return object != nullptr;
}

// Hands the pixel back unchanged, so it can wrap an expression; `what` only names the culprit in
// the message.
static Vec2 onScreen(Vec2 pixel, const std::string& what) {
  Vec2 size = Screen::current().pixels();
  if (Box{{}, size}.contains(pixel)) return pixel;
  throw CommandError(fmt::format("{} lies outside the screen of {} x {} pixels", what, size.x, size.y));
}

// "X Y", or a path: the middle of that object, which must lie open there.
Vec2 Script::pixelOf(const Words& words, size_t& next) {
  // `next` is the first unread word and moves on by two for numbers, by one for a path. So `hold
  // 300 200 1.5` leaves it at 2 and `hold Body/ok 1.5` at 1, where hold() finds its seconds.
  float x = 0, y = 0;
  if (words.size() > next + 1 && read(words.text(next), x) && read(words.text(next + 1), y)) {
    next += 2;
    return onScreen({x, y}, fmt::format("{} {}", x, y));
  }
  Screen& screen = Screen::current();
  Object& object = find(words.text(next++));
  Vec2 middle = object.place.toWorld(object.place.box().center());
  bool onStage = screen.isOnStage(object);
  if (onStage && !screen.camera()) throw CommandError(fmt::format("no camera shows {}", object.path()));
  // Objects on the stage need the camera to become pixels; for the others the world position is
  // used as the pixel itself.
  Vec2 pixel = onScreen(onStage ? screen.camera()->toScreen(middle) : middle, object.path());
  Graphic* hit = screen.touched(pixel);
  // A stage object passes even when no graphic is hit at its pixel; other objects do not.
  if (!hit && !onStage) throw CommandError(fmt::format("{} catches no touches", object.path()));
  // The graphic hit may be a part of the object, like the label on a button, or something the
  // object is a part of. Anything else lies in the way.
  if (hit && !isBelow(&hit->object, object) && !isBelow(&object, hit->object))
    throw CommandError(fmt::format("{} is covered by {}", object.path(), hit->object.path()));
  return pixel;
}

void Script::tap(const Words& words) {
  size_t next = 0;
  Vec2 pixel = pixelOf(words, next);
  // Frames run between down and up so that the game lives through the press, and again afterwards
  // so that the next command finds the answer to the release.
  Input::current().down(pixel);
  frames(0.05);
  Input::current().up(pixel);
  frames(0.05);
}
void Script::hold(const Words& words) {
  size_t next = 0;
  Vec2 pixel = pixelOf(words, next);
  Input::current().down(pixel);
  frames(words.time(next));
  Input::current().up(pixel);
  frames(0.05);
}
void Script::drag(const Words& words) {
  Vec2 from{float(words.number(0)), float(words.number(1))}, to{float(words.number(2)), float(words.number(3))};
  // At least one step, so a drag of 0 seconds neither divides by zero nor misses its end: at i ==
  // steps the fraction is 1, which is `to`.
  int steps = std::max(int(words.time(4) / App::step), 1);
  Input::current().down(from);
  for (int i = 1; i <= steps && !over_; ++i) {
    // The frame comes before the move, so the game sees the press at `from` first. The last move
    // therefore has had no frame yet when the loop ends; the pause below gives it some before the
    // release.
    over_ = !app_.frame();
    Input::current().move(lerp(from, to, float(i) / float(steps)));
  }
  frames(0.05);
  Input::current().up(to);
  frames(0.05);
}
void Script::wheel(const Words& words) {
  // The pointer is moved first, so that the wheel turns over this point.
  Input::current().move({float(words.number(0)), float(words.number(1))});
  Input::current().turnWheel(float(words.number(2)));
  frames(0.05);
}
void Script::type(const Words& words) {
  auto fields = World::current().root().below<InputField>(false);
  if (std::ranges::none_of(fields, &InputField::isChosen)) throw CommandError("no field is chosen: tap one first");
  Input::current().type(words.rest(0));
  frames(0.05);
}
void Script::back(const Words&) {
  Input::current().pressBack();
  frames(0.05);
}

// --- looking ---

static void printTree(const Object& object, int depth) {
  // Pads an empty string to twice the depth, which makes the indent.
  std::string line = fmt::format("{:{}}{}", "", depth * 2, object.name);
  if (!object.activeSelf()) line += " (hidden)";
  if (auto* canvas = object.get<Canvas>(); canvas && canvas->overrideSorting)
    line += fmt::format(" order={}", canvas->order);
  if (auto* text = object.get<Text>()) line += fmt::format(" \"{}\"", text->text());
  fmt::print("{}\n", line);
  for (auto& child : object.children()) printTree(*child, depth + 1);
}
void Script::print(const Words& words) {
  // Unlike find(), takes several matches and hidden ones too, and prints the tree of each.
  auto found = objectsAt(words.text(0));
  if (found.empty()) throw CommandError(fmt::format("there is no object '{}'", words.text(0)));
  for (Object* object : found) printTree(*object, 0);
}

void Script::expect(const Words& words) {
  // Looks once and does not wait, so a text that is still to change needs a `wait` or `until`
  // before it.
  auto* text = find(words.text(0)).get<Text>();
  if (!text) throw CommandError(fmt::format("{} has no text", words.text(0)));
  std::string wanted = words.rest(1);
  if (text->text() != wanted)
    throw CommandError(fmt::format("{} says \"{}\", not \"{}\"", words.text(0), text->text(), wanted));
}
void Script::shown(const Words& words) { find(words.text(0)); }
// Also passes when nothing has this path, since there is then no object to be shown.
void Script::hidden(const Words& words) {
  for (Object* object : objectsAt(words.text(0)))
    if (object->active()) throw CommandError(fmt::format("{} is shown", object->path()));
}

void Script::overflow(const Words&) {
  // Only reports: texts that overflow do not make the script fail.
  World::current().root().each([](Object& object) {
    auto* text = object.active() ? object.get<Text>() : nullptr;
    if (text && text->overflows()) fmt::print("{} \"{}\"\n", object.path(), text->text());
  });
}

void Script::buttons(const Words&) {
  for (Object* button : objectsToPress()) {
    Vec2 middle = Screen::current().boxOf(*button).center();
    // The words go out as a JSON list, so spaces and quotes in them stay readable for a program.
    // The whole numbers in front are in the order that `tap X Y` takes.
    auto words = nlohmann::ordered_json::array();
    for (Text* text : button->below<Text>(false)) words.push_back(text->text());
    fmt::print("{} {} {} {}\n", int(middle.x), int(middle.y), button->path(), written(words));
  }
}

void Script::state(const Words&) { fmt::print("{}\n", written(StateReport::all())); }
void Script::shot(const Words& words) {
  if (!app_.savePicture(words.text(0))) throw CommandError(fmt::format("{} cannot be written", words.text(0)));
}
void Script::perform(const Words& words) { Command::run(words); }

}  // namespace engine
