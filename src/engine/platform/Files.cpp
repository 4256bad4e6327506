#include "engine/platform/Files.hpp"

#include <cerrno>
#include <cstdio>
#include <filesystem>

#include <fcntl.h>
#include <unistd.h>

int engine::flushFolder(int opened) {
  int result = fsync(opened);
  return result != 0 && errno == EINVAL ? 0 : result;
}

static bool flushNames(const std::filesystem::path& folder) {
  int opened = open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (opened < 0) return false;
  bool flushed = engine::flushFolder(opened) == 0;
  close(opened);
  return flushed;
}

bool engine::replaceFile(const std::string& path, const std::string& content) {
  std::error_code error;
  std::filesystem::path folder = std::filesystem::path(path).parent_path();
  if (!folder.empty()) std::filesystem::create_directories(folder, error);
  std::string fresh = path + ".tmp";
  std::FILE* file = std::fopen(fresh.c_str(), "w");
  if (!file) return false;
  bool written = std::fwrite(content.data(), 1, content.size(), file) == content.size() && std::fflush(file) == 0 &&
                 fsync(fileno(file)) == 0;
  written = std::fclose(file) == 0 && written;
  return written && std::rename(fresh.c_str(), path.c_str()) == 0 && flushNames(folder);
}
