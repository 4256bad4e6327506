#include "engine/platform/Preferences.hpp"

#include "engine/Log.hpp"

#include <charconv>
#include <cstdio>
#include <filesystem>
#include <fstream>

#include <unistd.h>

namespace engine {

// Keys and values may hold anything; what would end them early is written with a backslash.
static std::string escaped(std::string_view text) {
  std::string result;
  for (char letter : text) {
    if (letter == '\\' || letter == '=' || letter == '\n') result += '\\';
    result += letter == '\n' ? 'n' : letter;
  }
  return result;
}

// Takes the text up to an unescaped '='.
static std::string takePart(std::string_view& line) {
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

Preferences::Preferences(std::string file) : file_(std::move(file)) {
  std::ifstream input(file_);
  for (std::string text; std::getline(input, text);) {
    std::string_view line = text;
    std::string key = takePart(line);
    if (!key.empty()) values_[key] = takePart(line);
  }
}

int Preferences::number(std::string_view key, int missing) const {
  auto found = values_.find(key);
  if (found == values_.end()) return missing;
  const std::string& text = found->second;
  int value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return error == std::errc() && end == text.data() + text.size() ? value : missing;
}
std::string Preferences::text(std::string_view key, std::string missing) const {
  auto found = values_.find(key);
  return found == values_.end() ? missing : found->second;
}

void Preferences::set(std::string_view key, int value) { set(key, std::to_string(value)); }
void Preferences::set(std::string_view key, std::string_view value) {
  auto found = values_.find(key);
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

// The old file stays whole until the new one is safe on the disk.
static bool replaceFile(const std::string& path, const std::string& content) {
  std::error_code error;
  std::filesystem::path folder = std::filesystem::path(path).parent_path();
  if (!folder.empty()) std::filesystem::create_directories(folder, error);
  std::string fresh = path + ".tmp";
  std::FILE* file = std::fopen(fresh.c_str(), "w");
  if (!file) return false;
  bool written = std::fwrite(content.data(), 1, content.size(), file) == content.size() && std::fflush(file) == 0 &&
                 fsync(fileno(file)) == 0;
  written = std::fclose(file) == 0 && written;
  return written && std::rename(fresh.c_str(), path.c_str()) == 0;
}

void Preferences::save() {
  std::string content;
  for (auto& [key, value] : values_) content += escaped(key) + '=' + escaped(value) + '\n';
  if (replaceFile(file_, content) || complained_) return;
  complained_ = true;
  log::warning("Settings cannot be kept: {} is not writable", file_);
}

}  // namespace engine
