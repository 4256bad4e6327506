// A picture in the box of its object. One with borders is nine-sliced: its corners keep their size.
//
//   Image Icon sprite=Common_Arrow size="40 40"
//   Image Fill sprite=Common_Progress_Ring amount=0.4 fill=Clockwise
#pragma once
#include "engine/render/Painter.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/SpriteName.hpp"

#include <memory>
#include <string>

namespace engine {

class Image : public Graphic {
public:
  float amount = 1;  // how much of the picture is shown, 0 to 1
  Painter::Fill fill = Painter::Fill::Right;
  bool grey = false;    // without its colours: locked or out of reach
  bool mirror = false;  // left and right swapped
  bool tiled = false;   // repeated instead of stretched
  Vec2 tileShift;       // how far the pattern has moved, in pictures
  bool keepAspect = false;

  void setSprite(std::string_view name);  // one that no atlas has shows nothing
  const std::string& sprite() const { return sprite_.name(); }
  void setTexture(std::shared_ptr<Texture> texture);  // shows a snapshot instead; null ends that
  void setNativeSize();                               // the object takes the size of the picture

  void fields(Fields& f) override;
  void draw(Painter& painter, const Look& look) const override;
  float need(Axis axis) const override;

private:
  const Picture* picture() const { return snapshot_ ? snapshot_.get() : sprite_.get(); }
  SpriteName sprite_;
  std::shared_ptr<const Picture> snapshot_;
};

}  // namespace engine
