/*
 * Finds asset files and the player's folder. findAsset() looks in the chosen folder alone if one
 * is set, otherwise through the folders that findFolders() has found near the program, where the
 * first match wins.
 */
#include "engine/platform/Assets.hpp"

#include "engine/Log.hpp"

#include <cstdlib>
#include <filesystem>
#include <vector>

namespace engine {

namespace fs = std::filesystem;

static std::vector<fs::path> findFolders() {
  std::error_code error;
  fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
  std::vector<fs::path> folders;
  for (fs::path folder : {program / "assets", program / "../../assets"})
    if (fs::is_directory(folder, error)) folders.push_back(fs::canonical(folder, error));
  if (folders.empty())
    log::warning("The game's files are missing: there is no folder {}", (program / "assets").string());
  return folders;
}

static fs::path& chosenFolder() {
  // Never destroyed, so it can still be used while other static objects are being destroyed at
  // exit.
  static auto& folder = *new fs::path;
  return folder;
}
static const std::vector<fs::path>& folders() {
  // Searched at the first need and then kept; a folder made later is not noticed.
  static const auto& found = *new std::vector<fs::path>(findFolders());
  return found;
}

std::string findAsset(std::string_view path) {
  std::error_code error;
  auto in = [&](const fs::path& folder) { return fs::exists(folder / path, error) ? (folder / path).string() : ""; };
  if (!chosenFolder().empty()) return in(chosenFolder());
  std::string found;
  for (auto folder = folders().begin(); folder != folders().end() && found.empty(); ++folder) found = in(*folder);
  return found;
}

std::string playerFolder() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  // A relative path is passed over, as the XDG rules ask. Without HOME either, the folder is
  // relative to the working directory.
  if (data && *data == '/') return data + std::string("/sawmill");
  return home && *home ? home + std::string("/.local/share/sawmill") : "data";
}

void useAssets(std::string folder) { chosenFolder() = std::move(folder); }

}  // namespace engine
