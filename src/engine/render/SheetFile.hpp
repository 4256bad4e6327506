// The file of a sheet of pixels: its width and height, then all pixels, packed by zstd. It is made by the build for the
// machine that plays, so numbers lie there as in memory. PNG would take twenty times as long to read.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace engine {

struct Sheet {
  int width = 0, height = 0;
  std::vector<uint32_t> pixels;  // 0xAARRGGBB, rows from the top, colours not multiplied by alpha
};

// What is wrong; "" when nothing is. A sheet that cannot be read is left as it was.
std::string readSheet(const std::string& file, Sheet& sheet);
std::string writeSheet(const std::string& file, const Sheet& sheet);

}  // namespace engine
