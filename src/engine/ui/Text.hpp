// Written text in the box of its object. Parts may have a colour of their own: "<color=#3B9F71>+20%</color> faster".
//
//   Text Title text="Sawmill" font=52 textAlign=left
#pragma once
#include "engine/Placement.hpp"
#include "engine/ui/Graphic.hpp"

#include <memory>
#include <string>

namespace engine {

struct TextStyle;

class Text : public Graphic {
public:
  Text();
  ~Text() override;

  float font = 36;       // height of the letters
  Anchor textAlign;      // where the lines stand in the box
  bool wrap = true;      // starts a new line where the box ends
  bool whole = false;    // on a button: written smaller before it is broken
  bool autoSize = true;  // writes smaller, down to half the size, when the text would leave the box
  bool steady = false;   // equally wide digits, for numbers that change while they are looked at
  float outline = 0;     // its width
  Colour outlineColour = Colour::rgb(0x4A4262);
  float shade = 0;  // how far below the letters their shade can be seen: on a button it looks pressed into it
  Colour shadeColour = Colour::rgb(0x2B1E30, 0.5f);

  void setText(std::string text);  // an equal text costs nothing
  const std::string& text() const { return text_; }
  bool overflows() const;     // leaves its box, though written as small as allowed
  float writtenSize() const;  // `font`, or less to stay in its box

  void fields(Fields& f) override;
  void draw(Painter& painter, const Look& look) const override;
  float need(Axis axis) const override;

protected:
  struct Ink {
    Colour letters, shade;
  };
  virtual Ink ink() const { return {colour, shadeColour}; }  // what it is written with right now

private:
  struct Lines;
  const Lines& lines() const;
  TextStyle style() const;

  std::string text_;
  mutable std::unique_ptr<Lines> lines_;  // of the text as it was last placed
};

}  // namespace engine
