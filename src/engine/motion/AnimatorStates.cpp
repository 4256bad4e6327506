/*
 * Reads animator files into states and answers questions about them by name and by time. load()
 * finds the file, has a Reader take its nodes apart from state to line to key, and keeps the
 * result under its name for later callers. A mistake throws FileError from wherever it is found,
 * so a half-read machine is neither returned nor kept. Track::at() then works on the points alone
 * and relies on the reader having refused empty lists.
 */
#include "engine/motion/AnimatorStates.hpp"

#include "engine/platform/Assets.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/Values.hpp"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

#include <fmt/core.h>

namespace engine {

// Of two states with the same name the first is found.
int AnimatorStates::find(std::string_view name) const {
  auto at = std::find_if(states.begin(), states.end(), [name](auto& state) { return state.name == name; });
  return at == states.end() ? -1 : int(at - states.begin());
}

float AnimatorStates::Track::at(float time) const {
  // Finds the first point later than `time`, which expects the points in order of time. Before the
  // first and after the last the value stands still. In between, the ease runs anew from each
  // point to the next: "0:0 0.1:1" at 0.05 gives t = 0.5.
  auto next = std::find_if(points.begin(), points.end(), [time](auto& point) { return point.time > time; });
  if (next == points.begin()) return next->value;
  if (next == points.end()) return points.back().value;
  auto last = next - 1;
  // Never divides by zero: `last` is not later than `time`, and `next` is.
  float t = (time - last->time) / (next->time - last->time);
  return last->value + (next->value - last->value) * eased(ease, t);
}

namespace {

// Reads the lines of one file; the first mistake ends it.
class Reader {
public:
  explicit Reader(std::string file) : file_(std::move(file)) {}

  AnimatorStates read(std::string_view text) {
    AnimatorStates machine;
    for (auto& node : readNodes(file_, text)) {
      if (node.kind == "keep")
        machine.keep = true;
      else if (node.kind == "state")
        machine.states.push_back(readState(node));
      else
        fail(node.line, fmt::format("'{}' is neither 'state' nor 'keep'", node.kind));
    }
    // An animator begins at index 0, so there must be at least one state.
    if (machine.states.empty()) fail(1, "no state");
    for (auto& state : machine.states)
      if (!state.next.empty() && machine.find(state.next) < 0)
        fail(1, fmt::format("{} goes on to '{}', which is no state", state.name, state.next));
    return machine;
  }

private:
  using State = AnimatorStates::State;

  [[noreturn]] void fail(int line, std::string what) { throw FileError(fmt::format("{}:{}: {}", file_, line, what)); }
  template <class T>
  void value(const Node::Key& key, T& into) {
    // Needs the full name engine::read, since the member read() hides it inside this class.
    if (!engine::read(key.value, into)) fail(key.line, fmt::format("{}: '{}' does not fit", key.name, key.value));
  }

  State readState(const Node& node) {
    State state;
    state.name = node.name;
    for (auto& key : node.keys) {
      if (key.name == "time")
        value(key, state.time);
      else if (key.name == "next")
        state.next = key.value;
      else if (key.name == "loop")
        value(key, state.loop);
      else
        fail(key.line, fmt::format("unknown key '{}'{}", key.name, guess(key.name, {"time", "next", "loop"})));
    }
    // The lines come after all keys because readPoints() spreads its values over state.time.
    for (auto& line : node.children) {
      if (line.kind == "move")
        readTracks(line, state);
      else if (line.kind == "show")
        for (auto& key : line.keys) state.steps.push_back({line.name, key.name, readTexts(key)});
      else if (line.kind == "at")
        state.calls.push_back(readCall(line));
      else
        fail(line.line, fmt::format("'{}' is none of move, show, at", line.kind));
    }
    return state;
  }

  void readTracks(const Node& line, State& state) {
    constexpr auto& channels = namesOf<AnimatorStates::Channel>;
    // Read ahead of the loop, so the ease holds for all channels of the line wherever it is
    // written.
    Ease ease = Ease::Linear;
    if (auto* key = line.key("ease")) value(*key, ease);
    for (auto& key : line.keys) {
      if (key.name == "ease") continue;
      AnimatorStates::Channel channel{};
      if (!engine::read(key.name, channel))
        fail(key.line,
             fmt::format("unknown key '{}'{}", key.name, guess(key.name, {channels.begin(), channels.end()})));
      state.tracks.push_back({line.name, channel, ease, readPoints(key, state.time)});
    }
  }

  // "0 1 0" is spread evenly over the state's time, "0:0 0.1:1" gives the seconds.
  std::vector<AnimatorStates::Point> readPoints(const Node::Key& key, float time) {
    auto words = split(key.value, ' ');
    std::vector<AnimatorStates::Point> points;
    for (size_t i = 0; i < words.size(); ++i) {
      // Three words over 0.8 s get the times 0, 0.4 and 0.8. A single word sits at 0, which avoids
      // dividing by zero and holds its value throughout.
      AnimatorStates::Point point{words.size() > 1 ? time * float(i) / float(words.size() - 1) : 0, 0};
      size_t colon = words[i].find(':');
      // A time before a colon replaces the spread one, word by word, so both forms may stand in
      // one key.
      bool fits = colon == words[i].npos || engine::read(words[i].substr(0, colon), point.time);
      std::string_view number = colon == words[i].npos ? words[i] : words[i].substr(colon + 1);
      bool flag = false;
      // Flags are tried first, so a word like `yes` becomes 1 and a channel such as `active` can
      // be written in words.
      if (engine::read(number, flag))
        point.value = flag;
      else
        fits = fits && engine::read(number, point.value);
      if (!fits) fail(key.line, fmt::format("{}: '{}' does not fit", key.name, key.value));
      points.push_back(point);
    }
    if (points.empty()) fail(key.line, fmt::format("{}: no value", key.name));
    return points;
  }

  // "Cat_Walk_{1-8}" stands for eight names.
  std::vector<std::string> readTexts(const Node::Key& key) {
    std::vector<std::string> texts;
    for (auto word : split(key.value, ' ')) {
      // A search that starts at npos finds nothing, so a missing brace or dash carries through to
      // `close`, and testing that one is enough.
      size_t open = word.find('{'), dash = word.find('-', open), close = word.find('}', dash);
      int first = 0, last = 0;
      if (close == word.npos || !engine::read(word.substr(open + 1, dash - open - 1), first) ||
          !engine::read(word.substr(dash + 1, close - dash - 1), last)) {
        // A word without a proper range of numbers is kept as it is, braces included.
        texts.emplace_back(word);
        continue;
      }
      // Both ends belong to the range: "Cat_Walk_{1-3}" gives three names. A range that runs
      // backwards gives none, and fails below if nothing else is there.
      for (int i = first; i <= last; ++i)
        texts.push_back(fmt::format("{}{}{}", word.substr(0, open), i, word.substr(close + 1)));
    }
    if (texts.empty()) fail(key.line, fmt::format("{}: no value", key.name));
    return texts;
  }

  // at 0.1 call=Chime(popup)
  AnimatorStates::Call readCall(const Node& line) {
    AnimatorStates::Call call;
    const Node::Key* what = line.key("call");
    // The word behind `at` arrives as the node's name and must be the seconds; `call` has to be
    // the only key.
    if (!engine::read(line.name, call.time) || !what || line.keys.size() != 1)
      fail(line.line, "write: at SECONDS call=Operation(argument)");
    size_t open = what->value.find('(');
    // Without a parenthesis `open` is npos, so the whole value is the operation and the argument
    // stays empty. The search for the last ')' lets an argument hold parentheses of its own.
    call.operation = what->value.substr(0, open);
    if (open != std::string::npos) call.argument = what->value.substr(open + 1, what->value.rfind(')') - open - 1);
    return call;
  }

  std::string file_;
};

}  // namespace

AnimatorStates AnimatorStates::fromText(const std::string& file, std::string_view text) {
  return Reader(file).read(text);
}

const AnimatorStates& AnimatorStates::load(const std::string& name) {
  // Never destroyed, and a map does not move its entries when it grows, so the references that
  // animators hold stay valid until the program ends.
  static std::map<std::string, AnimatorStates>& known = *new std::map<std::string, AnimatorStates>;
  if (auto at = known.find(name); at != known.end()) return at->second;
  std::string address = "anim/" + name;
  std::ifstream file(findAsset("prefabs/" + address + ".anim"));
  if (!file) throw FileError(address + ": no such file");
  std::stringstream text;
  text << file.rdbuf();
  // The text is parsed before anything is stored, so after a mistake the next load() reads the
  // file again.
  return known.emplace(name, fromText(address, text.str())).first->second;
}

}  // namespace engine
