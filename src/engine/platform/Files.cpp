/*
 * Makes folders and replaces small files in steps that survive a crash: the content is flushed
 * under a temporary name, renamed over the old file, and last the folder that holds the name is
 * flushed.
 */
#include "engine/platform/Files.hpp"

#include <cerrno>
#include <cstdio>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

int engine::flushFolder(int opened) {
  int result = fsync(opened);
  // EINVAL means that this file system cannot sync a folder, which counts as done. Other errors
  // stay in errno for the caller.
  return result != 0 && errno == EINVAL ? 0 : result;
}

static bool flushNames(const std::filesystem::path& folder) {
  int opened = open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (opened < 0) return false;
  bool flushed = engine::flushFolder(opened) == 0;
  close(opened);
  return flushed;
}

bool engine::makeFolder(const std::filesystem::path& folder) {
  std::error_code error;
  // Ends the recursion: at a folder that exists, or at the empty path above a relative name.
  if (folder.empty() || std::filesystem::is_directory(folder, error)) return true;
  std::filesystem::path above = folder.parent_path();
  bool isMade = makeFolder(above) && (mkdir(folder.c_str(), 0700) == 0 || errno == EEXIST);
  return isMade && flushNames(above);  // what a lost folder holds is lost too
}

// In a folder that others can write into, the new file's name may lead elsewhere.
bool engine::replaceFile(const std::string& path, const std::string& content) {
  std::filesystem::path folder = std::filesystem::path(path).parent_path();
  makeFolder(folder);
  std::string fresh = path + ".tmp";
  // A crash may have left this file behind, and "x" below refuses a name that exists.
  std::remove(fresh.c_str());
  std::FILE* file = std::fopen(fresh.c_str(), "wx");
  if (!file) return false;
  bool written = std::fwrite(content.data(), 1, content.size(), file) == content.size() && std::fflush(file) == 0 &&
                 fsync(fileno(file)) == 0;
  // fclose() stands first so that the file is closed even when writing failed.
  written = std::fclose(file) == 0 && written;
  return written && std::rename(fresh.c_str(), path.c_str()) == 0 && flushNames(folder);
}
