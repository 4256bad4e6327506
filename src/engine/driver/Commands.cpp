/*
 * Splits a line into words, finds the command that the first one names, and runs it with the rest
 * once their number fits its usage text. Commands and reports enter themselves into two sorted
 * maps when their objects are constructed, and the static functions look there. Whatever does not
 * fit ends in a CommandError whose text is meant for the person who wrote the line.
 */
#include "engine/driver/Commands.hpp"

#include "engine/Values.hpp"

#include <map>

#include <fmt/format.h>
#include <nlohmann/json.hpp>

namespace engine {

Words::Words(std::string_view line) {
  for (size_t at = 0; (at = line.find_first_not_of(' ', at)) < line.size();) {
    // Only at the start of a word: "a#b" stays one word.
    if (line[at] == '#') return;
    bool quoted = line[at] == '"';
    // `quoted` counts as 1 and skips the mark. In `say "two words"` the second word runs from 5 to
    // 14, and the next search starts at 15, behind the closing mark.
    size_t from = at + quoted, end = line.find(quoted ? '"' : ' ', from);
    if (quoted && end == line.npos) throw CommandError("a quotation mark is not closed");
    end = std::min(end, line.size());
    words_.emplace_back(line.substr(from, end - from));
    at = end + quoted;
  }
}

const std::string& Words::text(size_t i) const {
  if (i < words_.size()) return words_[i];
  throw CommandError(fmt::format("word {} is missing", i + 1));
}
template <class T>
static T value(const std::string& word, const char* kind) {
  T result{};
  if (!read(word, result)) throw CommandError(fmt::format("'{}' is no {}", word, kind));
  return result;
}
double Words::number(size_t i) const { return value<double>(text(i), "number"); }
double Words::time(size_t i) const {
  double seconds = number(i);
  if (seconds < 0) throw CommandError(fmt::format("{} seconds cannot pass", text(i)));
  return seconds;
}
int Words::whole(size_t i) const { return value<int>(text(i), "whole number"); }
bool Words::flag(size_t i) const {
  const std::string& word = text(i);
  if (word != "on" && word != "off") throw CommandError(fmt::format("'{}' is neither on nor off", word));
  return word == "on";
}
std::string Words::rest(size_t i) const {
  // Joined with single blanks, so wider gaps and quotation marks of the line are gone.
  std::string all = text(i);
  while (++i < words_.size()) all += " " + words_[i];
  return all;
}
Words Words::from(size_t i) const {
  Words behind;
  // Starting behind the last word gives an empty Words, which is how a command without arguments
  // gets its words.
  for (; i < words_.size(); ++i) behind.words_.push_back(words_[i]);
  return behind;
}

void Words::mustFit(std::string_view command, std::string_view usage) const {
  auto forms = split(usage, ';');
  bool fits = forms.empty() ? words_.empty() : std::any_of(forms.begin(), forms.end(), [this](auto form) {
    auto named = split(form, ' ');
    auto optional = std::count_if(named.begin(), named.end(), [](auto word) { return word.starts_with('['); });
    // For "X [N]", one word fits because 1 + 1 reaches 2, two fit as well, and three are too many.
    // A form that ends in "..." has no upper limit. An empty usage allows no words at all.
    return size() + size_t(optional) >= named.size() && (size() <= named.size() || form.ends_with("..."));
  });
  if (!fits) throw CommandError(fmt::format("write: {}{}{}", command, usage.empty() ? "" : " ", usage));
}

struct KnownCommand {
  std::string arguments;
  Command::Run run;
};
static std::map<std::string, KnownCommand>& commands() {
  // Made at the first call, because static Commands in other source files may be constructed
  // before the variables of this one.
  static std::map<std::string, KnownCommand> all;
  return all;
}
// The same name given again replaces the earlier command.
Command::Command(const char* name, const char* arguments, Run run) { commands()[name] = {arguments, std::move(run)}; }

void Command::run(const Words& line) {
  // An empty line throws here already, since text(0) is missing.
  auto known = commands().find(line.text(0));
  if (known == commands().end())
    throw CommandError(fmt::format("unknown command '{}'; there are: {}", line.text(0), fmt::join(all(), ", ")));
  Words words = line.from(1);
  words.mustFit(known->first, known->second.arguments);
  known->second.run(words);
}
std::vector<std::string> Command::all() {
  std::vector<std::string> lines;
  for (auto& [name, command] : commands())
    lines.push_back(name + (command.arguments.empty() ? "" : " ") + command.arguments);
  return lines;
}

static std::map<std::string, StateReport::Tell>& reports() {
  static std::map<std::string, StateReport::Tell> all;
  return all;
}
StateReport::StateReport(const char* key, Tell tell) { reports()[key] = std::move(tell); }

nlohmann::ordered_json StateReport::all() {
  nlohmann::ordered_json state;
  for (auto& [key, tell] : reports()) {
    nlohmann::ordered_json value;
    tell(value);
    // A report that writes nothing leaves `value` null and so gets no key.
    if (!value.is_null()) state[key] = std::move(value);
  }
  return state;
}

}  // namespace engine
