// Pictures on the stage, in world units. What stands further down is nearer and covers what is behind it.
//
//   Sprite Tree sprite=Tree_Pine pos="3 1.5"
#pragma once
#include "engine/ui/Graphic.hpp"
#include "engine/ui/SpriteName.hpp"

#include <string>
#include <vector>

namespace engine {

// Whatever the stage camera shows without a canvas: sprites, roads, particles.
class StageGraphic : public Graphic {
public:
  StageGraphic();
  int order = 0;  // a higher one is drawn above, wherever it stands

  uint64_t age() const { return age_; }              // later ones are drawn above their equals
  static const std::vector<StageGraphic*>& shown();  // all working ones

  void fields(Fields& f) override;
  void enabled() override;
  void disabled() override;
  void show(DrawList&) override {}

private:
  uint64_t age_;
  size_t slot_ = 0;
};

class Sprite : public StageGraphic {
public:
  static constexpr float pixelsPerUnit = 80;  // of the drawings; a sprite stands on its own pivot

  bool mirror = false;  // left and right swapped
  bool grey = false;

  void setSprite(std::string_view name);
  const std::string& sprite() const { return sprite_.name(); }
  Vec2 size() const;  // in world units

  void fields(Fields& f) override;
  void draw(Painter& painter, const Look& look) const override;
  bool covers(Vec2 point) const override;

private:
  SpriteName sprite_;
};

// All stage graphics below it are sorted as one thing that stands where this object stands: a truck with its load.
// Their own orders then only count among each other.
class SortingGroup : public Component {
public:
  int order = 0;
  void fields(Fields& f) override;
};

}  // namespace engine
