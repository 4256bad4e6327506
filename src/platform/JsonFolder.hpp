// A folder of JSON files. Each is replaced as a whole, so it is never half written; one that cannot be read gets
// another name and counts as missing.
#pragma once
#include <string>

#include <nlohmann/json.hpp>

class JsonFolder {
public:
  explicit JsonFolder(std::string path) : path_(std::move(path)) {}

  // Names have no ending and may lead into a folder: "documents/abc". Null when there is no such plain file.
  nlohmann::json read(const std::string& name) const;
  bool write(const std::string& name, const nlohmann::json& content) const;

private:
  std::string path_;
};
