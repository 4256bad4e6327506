#include "engine/platform/Assets.hpp"

#include "engine/Log.hpp"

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

static std::vector<fs::path>& folders() {
  static auto& found = *new std::vector<fs::path>(findFolders());
  return found;
}

std::string findAsset(std::string_view path) {
  std::error_code error;
  for (auto& folder : folders())
    if (fs::exists(folder / path, error)) return (folder / path).string();
  return "";
}

void useAssets(std::string folder) { folders() = folder.empty() ? findFolders() : std::vector<fs::path>{folder}; }

}  // namespace engine
