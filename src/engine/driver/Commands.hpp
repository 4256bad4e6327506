// What developers may do to the running game, by name: `do give Money 100000` in a script calls the same command as the
// developer panel. Each system makes its own ones known beside its code:
//
//   static engine::Command give{"give", "CURRENCY AMOUNT", [](const engine::Words& words) { ... }};
//
// It also says here what the one line of `state` tells of it:
//
//   static engine::StateReport orders{"orders", [](nlohmann::ordered_json& into) { ... }};
#pragma once
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json_fwd.hpp>

namespace engine {

// Thrown by a command that cannot do its work; the text says why.
struct CommandError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// The words behind a command. Asking for one that is missing or does not fit throws.
class Words {
public:
  Words() = default;
  explicit Words(std::string_view line);  // "two words" in quotation marks are one; # ends the line
  explicit Words(std::vector<std::string> words) : words_(std::move(words)) {}

  size_t size() const { return words_.size(); }
  const std::string& text(size_t i) const;
  double number(size_t i) const;
  double time(size_t i) const;  // seconds that may pass
  int whole(size_t i) const;
  bool flag(size_t i) const;         // on, off
  std::string rest(size_t i) const;  // this word and all behind it
  Words from(size_t i) const;

  // Throws unless there are as many words as one of the forms names: "PATH; X Y". "[N]" may be missing, "TEXT..."
  // stands for one or more.
  void mustFit(std::string_view command, std::string_view usage) const;

private:
  std::vector<std::string> words_;
};

class Command {
public:
  using Run = std::function<void(const Words&)>;
  Command(const char* name, const char* arguments, Run run);

  static void run(const Words& line);     // "give Money 100000"; throws CommandError
  static std::vector<std::string> all();  // "give CURRENCY AMOUNT", sorted
};

class StateReport {
public:
  using Tell = std::function<void(nlohmann::ordered_json& into)>;
  StateReport(const char* key, Tell tell);

  // One line of JSON with every report in the order of their keys; what is null is left out.
  static nlohmann::ordered_json all();
};

}  // namespace engine
