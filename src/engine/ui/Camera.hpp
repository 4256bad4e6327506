// Shows the stage on the screen. It stands where its object stands. Switched off it shows nothing, and nothing that it
// shows can be touched, but it still knows which point of the world belongs to which pixel.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

#include <memory>

namespace engine {

class Texture;

class Camera : public Component {
public:
  float size = 10;  // half the height of what it sees, in world units; files write view=10
  Colour background = Colour::rgb(0xA9D977);

  Vec2 pixelSize() const;  // of its picture: the whole screen
  Vec2 worldSize() const;  // of what it sees
  Affine view() const;     // from the world to pixels
  Vec2 toScreen(Vec2 world) const { return view()(world); }
  Vec2 toWorld(Vec2 pixel) const { return view().inverse()(pixel); }

  // A picture of the stage as it is now, or of one object alone on nothing. Null while nothing is drawn (headless).
  std::shared_ptr<Texture> snapshot(Vec2 pixels) const;
  std::shared_ptr<Texture> snapshot(const Object& only, Vec2 pixels, float pixelsPerUnit) const;

  void fields(Fields& f) override;
  void enabled() override;

private:
  static Affine viewOf(Vec2 middle, Vec2 pixels, float pixelsPerUnit);
  std::shared_ptr<Texture> draw(const Affine& view, Vec2 pixels, const Object* only) const;
};

}  // namespace engine
