// The last step of an atlas: finish_sheet PICTURE.png RESULT.sheet writes the file that the game reads. Each
// transparent pixel beside visible ones gets their mean colour. It stays transparent, but a sprite that is drawn larger
// or smaller mixes neighbours, and black ones would show as a dark line around it.
#include "engine/render/SheetFile.hpp"

#include <algorithm>
#include <bit>
#include <cstdio>

#include <png.h>

namespace {

using engine::Sheet;

std::string readPng(const char* file, Sheet& sheet) {
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_file(&png, file)) return png.message;
  png.format = std::endian::native == std::endian::little ? PNG_FORMAT_BGRA : PNG_FORMAT_ARGB;
  sheet = {int(png.width), int(png.height), std::vector<uint32_t>(size_t(png.width) * png.height)};
  return png_image_finish_read(&png, nullptr, sheet.pixels.data(), 0, nullptr) ? "" : png.message;
}

uint32_t colourAround(const Sheet& sheet, int x, int y) {
  uint32_t red = 0, green = 0, blue = 0, visible = 0;
  for (int row = std::max(y - 1, 0); row <= std::min(y + 1, sheet.height - 1); ++row)
    for (int column = std::max(x - 1, 0); column <= std::min(x + 1, sheet.width - 1); ++column) {
      uint32_t pixel = sheet.pixels[size_t(row) * size_t(sheet.width) + size_t(column)];
      if (!(pixel >> 24)) continue;
      red += pixel >> 16 & 255, green += pixel >> 8 & 255, blue += pixel & 255;
      ++visible;
    }
  return visible ? red / visible << 16 | green / visible << 8 | blue / visible : 0;
}

}  // namespace

int main(int count, char** words) {
  if (count != 3) {
    std::fputs("finish_sheet PICTURE.png RESULT.sheet\n", stderr);
    return 2;
  }
  Sheet sheet;
  std::string error = readPng(words[1], sheet);
  Sheet finished = sheet;
  size_t i = 0;
  for (int y = 0; y < sheet.height; ++y)
    for (int x = 0; x < sheet.width; ++x, ++i)
      if (!(sheet.pixels[i] >> 24)) finished.pixels[i] = colourAround(sheet, x, y);
  if (error.empty()) error = writeSheet(words[2], finished);
  if (error.empty()) return 0;
  std::fprintf(stderr, "%s: %s\n", words[1], error.c_str());
  return 1;
}
