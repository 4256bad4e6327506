// The last step of an atlas: finish_sheet SHEET.png gives each transparent pixel beside visible ones their mean colour.
// It stays transparent, but a sprite that is drawn larger or smaller mixes neighbours, and black ones would show as a
// dark line around it.
#include <cstdint>
#include <cstdio>
#include <vector>

#include <png.h>

namespace {

struct Pixel {
  std::uint8_t red, green, blue, alpha;
};

struct Sheet {
  int width = 0, height = 0;
  std::vector<Pixel> pixels;

  const Pixel* at(int x, int y) const {
    return x < 0 || y < 0 || x >= width || y >= height ? nullptr : &pixels[std::size_t(y) * width + x];
  }
};

Pixel colourAround(const Sheet& sheet, int x, int y) {
  int red = 0, green = 0, blue = 0, visible = 0;
  for (int dy = -1; dy <= 1; ++dy)
    for (int dx = -1; dx <= 1; ++dx)
      if (const Pixel* near = sheet.at(x + dx, y + dy); near && near->alpha) {
        red += near->red, green += near->green, blue += near->blue;
        ++visible;
      }
  if (!visible) return {};
  return {std::uint8_t(red / visible), std::uint8_t(green / visible), std::uint8_t(blue / visible), 0};
}

}  // namespace

int main(int count, char** words) {
  if (count != 2) {
    std::fprintf(stderr, "finish_sheet SHEET.png\n");
    return 2;
  }
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  Sheet sheet;
  bool read = png_image_begin_read_from_file(&image, words[1]);
  if (read) {
    image.format = PNG_FORMAT_RGBA;
    sheet = {int(image.width), int(image.height), std::vector<Pixel>(std::size_t(image.width) * image.height)};
    read = png_image_finish_read(&image, nullptr, sheet.pixels.data(), 0, nullptr);
  }
  std::vector<Pixel> finished = sheet.pixels;
  for (int y = 0; y < sheet.height; ++y)
    for (int x = 0; x < sheet.width; ++x)
      if (!sheet.at(x, y)->alpha) finished[std::size_t(y) * sheet.width + x] = colourAround(sheet, x, y);
  if (!read || !png_image_write_to_file(&image, words[1], 0, finished.data(), 0, nullptr)) {
    std::fprintf(stderr, "%s: %s\n", words[1], image.message);
    return 1;
  }
}
