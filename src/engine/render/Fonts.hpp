// Text: the fonts, and how a text is broken into lines and placed in a box. All of it works without a window and gives
// the same lines at every size of the screen.
//
//   TextLayout layout("<color=#3B9F71>+20%</color> faster", {.size = 36}, {300, 80});
//   painter.text(place, lowerLeftCorner, layout, {.colour = brown});
#pragma once
#include "engine/Geometry.hpp"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Picture;

struct TextStyle {
  float size = 36;         // height of the letters' square, in units
  float smallest = 0;      // a text that leaves its box is written smaller, down to this size; 0: never
  Vec2 align{0.5f, 0.5f};  // where the lines stand in the box: 0 left or bottom, 1 right or top
  bool wrap = true;        // starts a new line where the box ends
  float outline = 0;       // its width, in units
  Colour outlineColour{0, 0, 0, 255};
  bool operator==(const TextStyle&) const = default;
};

// A text that was placed in a box. Keep it while text, style and box stay the same: drawing it again costs little.
struct TextLayout {
  struct Letter {
    char32_t code;
    uint8_t font;   // its number in the chain
    bool coloured;  // by the text itself
    Colour colour;
    Vec2 place;  // of its left end on the base line, seen from the box's lower left corner
  };

  TextLayout(std::string_view text, const TextStyle& style, Vec2 box);
  ~TextLayout();
  TextLayout(TextLayout&&) noexcept;
  TextLayout& operator=(TextLayout&&) noexcept;

  std::vector<Letter> letters;
  int lines = 0;
  float size = 0;          // the letters' size that was chosen
  Vec2 covered;            // width of the longest line, height of all lines
  bool overflows = false;  // leaves the box, though written as small as allowed
  TextStyle style;

  // How large a text would like to be, in lines no longer than `width`.
  static Vec2 measure(std::string_view text, const TextStyle& style, float width = 1e9f);

  struct Drawn;  // the painter's pictures of the letters
  mutable std::unique_ptr<Drawn> drawn;
};

// The chain of fonts: a letter comes from the first one that has it. Heights of lines come from the very first.
class Fonts {
public:
  struct Metrics {
    float ascent, descent, lineHeight;  // for letters of size 1
  };
  struct Glyph {
    std::shared_ptr<const Picture> picture;  // in pixels; null for a blank
    Vec2 offset;                             // from the place on the base line to the picture's lower left corner
  };

  static Fonts& current();
  Fonts();
  ~Fonts();

  // "ko", "ja", "zh-Hans", "zh-Hant", "ru", ...: each language has its own order, and its own forms of the Han signs.
  void setLanguage(std::string_view language);
  // Fonts of one's own, in order; for tests and odd systems. "file.ttc:2" takes a collection's third face.
  void setChain(const std::vector<std::string>& files);

  Metrics metrics();
  uint8_t fontOf(char32_t code);
  float advance(uint8_t font, char32_t code);  // for letters of size 1
  // The letter drawn for a size in pixels, with an outline around it if that is not 0.
  const Glyph& glyph(uint8_t font, char32_t code, int pixels, int outline = 0);
  unsigned version() const { return version_; }  // changes when the chain does, or when drawn letters were dropped
  void trim();                                   // once a frame: drops the drawn letters if there are too many

private:
  struct Face;
  struct Sheets;
  unsigned version_ = 1;
  std::vector<std::unique_ptr<Face>> chain_;
  std::unique_ptr<Sheets> sheets_;
};

}  // namespace engine
