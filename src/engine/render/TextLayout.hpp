// A text that was broken into lines and placed in a box. This works without a window and gives the same lines at every
// size of the screen. Keep the layout while text, style and box stay the same: drawing it again costs little.
//
//   TextLayout layout("<color=#3B9F71>+20%</color> faster", {.size = 36}, {300, 80});
//   painter.text(place, box.from, layout, {.colour = brown});
#pragma once
#include "engine/Geometry.hpp"

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

struct TextStyle {
  float size = 36;         // of the font, in units; capital letters have about 0.7 of it
  float smallest = 0;      // a text that leaves its box is written smaller, down to this size; 0: never
  Vec2 align{0.5f, 0.5f};  // where the lines stand in the box: 0 left or bottom, 1 right or top
  bool wrap = true;        // starts a new line where the box ends
  bool whole = false;      // is written smaller before it is broken, as on a button, while it can still be read
  bool steady = false;     // all digits are equally wide, so that a number that changes keeps its place
  float outline = 0;       // its width, in units
  Colour outlineColour{0, 0, 0, 255};
  float shade = 0;  // how far below the letters their shade can be seen, in units
  Colour shadeColour{0, 0, 0, 255};
  bool operator==(const TextStyle&) const = default;
};

struct TextLayout {
  struct Letter {
    char32_t code;
    uint8_t font;   // its number in the chain of fonts
    bool coloured;  // by the text itself; else it takes the colour it is drawn with
    Colour colour;
    Vec2 place;  // of its left end on the base line, seen from the box's lower left corner
  };

  TextLayout(std::string_view text, const TextStyle& style, Vec2 box);

  // How large a text is in lines no longer than `width`.
  static Vec2 measure(std::string_view text, const TextStyle& style, float width = 1e9f);

  TextStyle style;
  std::vector<Letter> letters;  // blanks are left out
  int lines = 0;
  float size = 0;          // the font size that was chosen
  Vec2 covered;            // width of the longest line, height of all lines
  bool overflows = false;  // leaves the box, though written as small as allowed

  struct Drawn;  // the painter's pictures of the letters
  mutable std::shared_ptr<Drawn> drawn;
};

}  // namespace engine
