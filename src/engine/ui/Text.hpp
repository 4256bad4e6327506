// Written text in the box of its object. Parts take a colour of their own: "<color=#3B9F71>+20%</color> faster".
//
//   Text Title text="Sawmill" font=52 textAlign=left
#pragma once
#include "engine/Placement.hpp"
#include "engine/ui/Graphic.hpp"

#include <memory>
#include <string>

namespace engine {

struct TextLayout;

class Text : public Graphic {
public:
  Text();
  ~Text() override;

  Anchor textAlign;      // where the lines stand in the box
  bool wrap = true;      // starts a new line where the box ends
  bool autoSize = true;  // writes smaller when the text would leave the box
  Colour outline{0, 0, 0, 0};

  void setText(std::string text);  // an equal text costs nothing
  const std::string& text() const { return text_; }
  void setFont(float size);  // the height of a line of letters, in the canvas's units
  float font() const { return font_; }
  bool overflows() const;  // leaves its box, though written as small as allowed

  void fields(Fields& f) override;
  void draw(Painter& painter, const Look& look) const override;
  float need(Axis axis) const override;

private:
  std::string text_;
  float font_ = 36;
  mutable std::unique_ptr<TextLayout> layout_;  // of the last box and text
};

}  // namespace engine
