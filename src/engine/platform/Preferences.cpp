/*
 * Keeps the settings in a map and mirrors them in a text file. The constructor reads the file
 * once; from then on lookups use the map alone, and a real change rewrites the whole file through
 * replaceFile(). takePart() undoes what escaped() did, so both have to change together.
 */
#include "engine/platform/Preferences.hpp"

#include "engine/Log.hpp"
#include "engine/platform/Files.hpp"

#include <charconv>
#include <filesystem>
#include <fstream>

namespace engine {

// Keys and values may hold anything; what would end them early is written with a backslash.
static std::string escaped(std::string_view text) {
  // The key "a=b" is written as "a\=b". A line break becomes a backslash and "n", so an entry
  // stays on one line, as the constructor expects.
  std::string result;
  for (char letter : text) {
    if (letter == '\\' || letter == '=' || letter == '\n') result += '\\';
    result += letter == '\n' ? 'n' : letter;
  }
  return result;
}

// Takes the text up to an unescaped '='.
static std::string takePart(std::string_view& line) {
  // Called twice for a line, first for the key and then for the value, since it shortens the view
  // it is given. In "a=b=c" the value is "b", and the rest is ignored.
  std::string part;
  while (!line.empty()) {
    char letter = line.front();
    line.remove_prefix(1);
    if (letter == '=') break;
    if (letter == '\\' && !line.empty()) {
      letter = line.front() == 'n' ? '\n' : line.front();
      line.remove_prefix(1);
    }
    part += letter;
  }
  return part;
}

// Anything else could keep the game waiting for ever.
static bool holdsSettings(const std::string& file) {
  static constexpr size_t largest = 1 << 20;  // bytes; real ones have a few thousand
  std::error_code error;
  if (!std::filesystem::exists(file, error)) return false;
  // When the size cannot be read, file_size() returns the largest number there is, so the file is
  // refused.
  if (std::filesystem::is_regular_file(file, error) && std::filesystem::file_size(file, error) <= largest) return true;
  log::warning("{} holds no settings: it is too large, or no plain file", file);
  return false;
}

Preferences::Preferences(std::string file) : file_(std::move(file)) {
  if (!holdsSettings(file_)) return;
  std::ifstream input(file_);
  for (std::string text; std::getline(input, text);) {
    std::string_view line = text;
    std::string key = takePart(line);
    // A line without "=" becomes a key with an empty value. If a key comes twice, the later line
    // wins.
    if (!key.empty()) values_[key] = takePart(line);
  }
}

int Preferences::number(std::string_view key, int missing) const {
  auto found = values_.find(key);
  if (found == values_.end()) return missing;
  const std::string& text = found->second;
  int value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // The whole text has to be a number that fits: "12px" gives `missing`, and so does
  // "99999999999".
  return error == std::errc() && end == text.data() + text.size() ? value : missing;
}
std::string Preferences::text(std::string_view key, std::string missing) const {
  auto found = values_.find(key);
  return found == values_.end() ? missing : found->second;
}

void Preferences::set(std::string_view key, int value) { set(key, std::to_string(value)); }
void Preferences::set(std::string_view key, std::string_view value) {
  auto found = values_.find(key);
  // Saves a flush to the disk when nothing changes.
  if (found != values_.end() && found->second == value) return;
  values_[std::string(key)] = value;
  save();
}
void Preferences::remove(std::string_view key) {
  auto found = values_.find(key);
  if (found == values_.end()) return;
  values_.erase(found);
  save();
}

void Preferences::save() {
  std::string content;
  for (auto& [key, value] : values_) content += escaped(key) + '=' + escaped(value) + '\n';
  // After the warning, later changes still try to write.
  if (replaceFile(file_, content) || complained_) return;
  complained_ = true;
  log::warning("Settings cannot be kept: {} is not writable", file_);
}

}  // namespace engine
