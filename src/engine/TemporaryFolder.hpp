// A folder for files that nobody needs afterwards: it goes with this object.
#pragma once
#include <cerrno>
#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>
#include <system_error>

#include <unistd.h>

// Makes a folder with a unique name when constructed and removes it with all its contents when
// destroyed.
class TemporaryFolder {
public:
  TemporaryFolder() {
    std::string pattern = (std::filesystem::temp_directory_path() / "sawmill-XXXXXX").string();
    // mkdtemp replaces the X's in place, so pattern holds the real path afterwards.
    if (!mkdtemp(pattern.data())) throw std::system_error(errno, std::generic_category(), "make " + pattern);
    path_ = pattern;
  }
  ~TemporaryFolder() {
    // With an error code, a failed removal does not throw out of the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(path_, ignored);
  }
  TemporaryFolder(const TemporaryFolder&) = delete;

  std::string operator/(std::string_view name) const { return (path_ / name).string(); }
  void write(std::string_view name, std::string_view content) const {
    // Lets a name contain subfolders, as in a/b.txt.
    std::filesystem::create_directories((path_ / name).parent_path());
    std::ofstream(path_ / name, std::ios::binary) << content;
  }

private:
  std::filesystem::path path_;
};
