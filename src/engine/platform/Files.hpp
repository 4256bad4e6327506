// Writing small files so that a crash never leaves half of one, and folders that are nobody else's business.
#pragma once
#include <filesystem>
#include <string>

namespace engine {

// With those above it, as far as they are missing. False, with errno, when it may not last.
bool makeFolder(const std::filesystem::path& folder);

// The old file stays whole until the new one is safe on the disk. Makes the folder too; false when that is impossible.
bool replaceFile(const std::string& path, const std::string& content);

// Brings the names in an opened folder to the disk, as far as its file system can do that; returns what fsync() does.
int flushFolder(int opened);

}  // namespace engine
