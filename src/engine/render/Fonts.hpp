// The fonts of the game. They form a chain: a letter comes from the first font that has it, heights of lines from the
// very first. Texts are laid out with TextLayout; only that and the painter need to know this class.
#pragma once
#include "engine/render/Picture.hpp"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Fonts {
public:
  struct Metrics {  // for letters of size 1
    float ascent, lineHeight;
  };
  struct Glyph {
    Picture picture;  // white, in pixels; without a texture for a blank
    Vec2 offset;      // from the place on the base line to the picture's lower left corner
  };

  static Fonts& current();
  Fonts();
  ~Fonts();

  // "ko", "ja", "cn", "tw", ...: each has its own forms of the Han signs. A font that is missing gives one warning.
  void setLanguage(std::string_view language);

  Metrics metrics();
  uint8_t fontOf(char32_t code);
  float advance(uint8_t font, char32_t code);  // for letters of size 1
  // The letter drawn for a size in pixels, with an outline around it if that is not 0.
  const Glyph& glyph(uint8_t font, char32_t code, int pixels, int outline = 0);

  // Changes when texts must be laid out anew: glyphs have ended, because there were too many, or the language changed.
  unsigned version() const { return version_; }
  void trim();  // drops the glyphs if there are too many; the painter calls it before each frame

private:
  struct Face;
  struct Sheets;
  int open(const std::string& path, int collectionFace);  // its number; -1: it is missing

  unsigned version_ = 1;
  std::vector<std::unique_ptr<Face>> faces_;  // all that were ever used, so that old layouts stay right
  std::vector<uint8_t> chain_;                // their numbers, in the language's order
  std::unique_ptr<Sheets> sheets_;
};

}  // namespace engine
