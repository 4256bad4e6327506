// A picture in the box of its object. A sprite with a border is nine-sliced: its corners keep their size.
//
//   Image Icon sprite=Common_Arrow size="40 40"
//   Image Fill sprite=Common_Gauge amount=0.4
#pragma once
#include "engine/ui/Graphic.hpp"
#include "engine/ui/SpriteName.hpp"

#include <memory>
#include <string>

namespace engine {

class Texture;

class Image : public Graphic {
public:
  enum class Fill { Right, Left, Up, Down, Clockwise };  // where a part of the picture grows to

  float amount = 1;  // how much of the picture is shown, 0 to 1
  Fill fill = Fill::Right;
  bool grey = false;    // without its colours: locked or out of reach
  bool mirror = false;  // left and right swapped
  bool tiled = false;   // repeated instead of stretched
  bool keepAspect = false;

  // "HUD/Icon_Gem", or the name alone. A name that no atlas has shows nothing.
  void setSprite(std::string_view name);
  const std::string& sprite() const { return sprite_.name(); }
  // Shows a snapshot instead of the sprite; null ends that.
  void setTexture(std::shared_ptr<Texture> texture);
  void setNativeSize();  // the object takes the size of its picture

  void fields(Fields& f) override;
  void draw(Painter& painter, const Look& look) const override;
  float need(Axis axis) const override;

private:
  SpriteName sprite_;
  std::shared_ptr<Texture> texture_;
};

}  // namespace engine
