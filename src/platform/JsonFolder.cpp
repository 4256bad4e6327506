/*
 * Reads and writes JSON files below one folder. A file that does not parse is moved to a free name
 * beside it and read as null, so the next write cannot destroy its content.
 */
#include "platform/JsonFolder.hpp"

#include "engine/Log.hpp"
#include "engine/platform/Files.hpp"
#include "platform/Encoding.hpp"

#include <filesystem>
#include <fstream>

using nlohmann::json;

// Counts up until a name is free, so earlier copies stay: after "a.json.damaged1" comes
// "a.json.damaged2".
static void putAside(const std::string& file) {
  int number = 1;
  auto kept = [&] { return fmt::format("{}.damaged{}", file, number); };
  std::error_code error;
  while (std::filesystem::exists(kept(), error)) ++number;
  std::filesystem::rename(file, kept(), error);
  engine::log::warning("{} is damaged and was kept as {}", file, kept());
}

json JsonFolder::read(const std::string& name) const {
  std::string file = path_ + "/" + name + ".json";
  std::error_code error;
  if (!std::filesystem::is_regular_file(file, error)) return nullptr;  // a pipe would never end
  std::ifstream in(file, std::ios::binary);
  if (!in) return nullptr;
  std::string text(std::istreambuf_iterator<char>(in), {});
  json content = encoding::readJson(text);
  if (!content.is_discarded()) return content;
  putAside(file);
  return nullptr;
}

bool JsonFolder::write(const std::string& name, const json& content) const {
  // Invalid UTF-8 is replaced by a substitute sign, where dump() would throw by default.
  std::string text = content.dump(2, ' ', false, json::error_handler_t::replace);
  if (engine::replaceFile(path_ + "/" + name + ".json", text + "\n")) return true;
  engine::log::warning("{}/{}.json cannot be written", path_, name);
  return false;
}
