// Small settings of this device that are no part of the save: one "key=value" a line in a text file. Every change is
// written at once; where that is impossible, one warning, and the settings last as long as the program.
#pragma once
#include <map>
#include <string>
#include <string_view>

namespace engine {

class Preferences {
public:
  explicit Preferences(std::string file);

  bool has(std::string_view key) const { return values_.contains(key); }
  int number(std::string_view key, int missing = 0) const;
  std::string text(std::string_view key, std::string missing = "") const;
  void set(std::string_view key, int value);
  void set(std::string_view key, std::string_view value);
  void remove(std::string_view key);

private:
  void save();

  std::string file_;
  std::map<std::string, std::string, std::less<>> values_;
  bool complained_ = false;
};

}  // namespace engine
