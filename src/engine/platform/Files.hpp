// Writing small files so that a crash never leaves half of one, and making folders that only the player can open.
#pragma once
#include <filesystem>
#include <string>

namespace engine {

// Also those above it that are missing. False when one cannot be made or may not outlast a crash; errno says why.
bool makeFolder(const std::filesystem::path& folder);

// The old file stays whole until the new one is safe on the disk. Makes the folder too; false when that is impossible.
bool replaceFile(const std::string& path, const std::string& content);

// Brings the names in an opened folder to the disk, as far as its file system can do that; returns what fsync() does.
int flushFolder(int opened);

}  // namespace engine
