/*
 * Packs a sheet into a file and unpacks it again: two 32-bit sides, then the pixels, compressed by
 * zstd. Both ways return an error text, and reading fills a sheet of its own that replaces the
 * caller's after the last check.
 */
#include "engine/render/SheetFile.hpp"

#include "engine/platform/LargePages.hpp"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fstream>

#include <zstd.h>

namespace engine {

static constexpr int widest = 1 << 14;
static constexpr int level = 12;  // higher ones take much longer and save little

// errno must be cleared before the file is opened, as zero is taken here for a file that ends too
// early.
static std::string whyNot() { return errno ? std::strerror(errno) : "it is cut off"; }

std::string readSheet(const std::string& file, Sheet& sheet) {
  errno = 0;
  std::ifstream in(file, std::ios::binary | std::ios::ate);
  std::vector<char> packed(in ? size_t(std::max<std::streamoff>(in.tellg(), 0)) : 0);
  int32_t size[2]{};
  if (packed.size() < sizeof size || !in.seekg(0).read(packed.data(), std::streamsize(packed.size()))) return whyNot();
  std::memcpy(size, packed.data(), sizeof size);
  auto isSide = [](int side) { return side > 0 && side <= widest; };
  // Checked before memory for pixels is asked for: the largest sheet takes 16384 * 16384 * 4
  // bytes, one gibibyte.
  if (!isSide(size[0]) || !isSide(size[1])) return "it is no sheet";

  Sheet read{size[0], size[1], {}};
  size_t count = size_t(size[0]) * size_t(size[1]), bytes = count * sizeof(uint32_t);
  read.pixels.reserve(count);
  // Stands between reserve and resize, as resize is the first to write to this memory.
  useLargePages(read.pixels.data(), bytes);
  read.pixels.resize(count);
  size_t got = ZSTD_decompress(read.pixels.data(), bytes, packed.data() + sizeof size, packed.size() - sizeof size);
  if (ZSTD_isError(got)) return ZSTD_getErrorName(got);
  if (got != bytes) return "pixels are missing";
  sheet = std::move(read);
  return "";
}

std::string writeSheet(const std::string& file, const Sheet& sheet) {
  size_t bytes = sheet.pixels.size() * sizeof(uint32_t);
  std::vector<char> packed(ZSTD_compressBound(bytes));
  size_t length = ZSTD_compress(packed.data(), packed.size(), sheet.pixels.data(), bytes, level);
  if (ZSTD_isError(length)) return ZSTD_getErrorName(length);
  errno = 0;
  std::ofstream out(file, std::ios::binary);
  int32_t size[2]{sheet.width, sheet.height};
  out.write(reinterpret_cast<const char*>(size), sizeof size).write(packed.data(), std::streamsize(length));
  // Closing writes out what is still buffered, so a full disk shows in `out`.
  out.close();
  return out ? "" : whyNot();
}

}  // namespace engine
