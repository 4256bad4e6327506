// Small pictures that fly from a point: sparks, leaves, dust. They are looks only, so their chance is their own and the
// game plays the same without them; headless they rest.
//
//   Particles Fx sprite=Common_Star burst=12 speed="200 500" life="0.4 0.8" gravity=-900 fade=yes
//
// It plays whenever its object is shown, unless `auto=no`.
#pragma once
#include "engine/Geometry.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/SpriteName.hpp"

#include <vector>

namespace engine {

// What both kinds of particles have in common. Lengths are in the units of the object, ranges are "least most".
class ParticleCloud {
public:
  SpriteName sprite;
  int burst = 0;       // how many at once when it plays
  float rate = 0;      // how many a second while it plays
  Vec2 life{0.5f, 1};  // seconds
  Vec2 speed{100, 200};
  Vec2 direction{0, 360};  // degrees, counter-clockwise from the right
  Vec2 size{1, 1};         // of the picture, as a factor
  float grow = 0;          // added to that factor each second
  float gravity = 0;
  float spin = 0;    // degrees a second, one way or the other
  Vec2 spread;       // half the box in which they begin
  bool fade = true;  // out over their life
  float unit = 1;    // the object's units in one unit of the picture

  void fields(Fields& f);
  void play();
  void stop() { emitting_ = false; }
  void step(float seconds);
  bool isEmpty() const { return !emitting_ && all_.empty(); }
  void draw(Painter& painter, const Look& look, Colour colour) const;

private:
  struct Particle {
    Vec2 place, velocity;
    float age, life, size, angle, spin;
  };
  void add();

  std::vector<Particle> all_;
  float due_ = 0;
  bool emitting_ = false;
};

template <class Base>
class ParticleGraphic : public Base {
public:
  ParticleCloud cloud;
  bool automatic = true;  // `auto` in files

  void Play() { cloud.play(); }
  void Stop() { cloud.stop(); }

  void fields(Fields& f) override;
  void enabled() override;
  void animate(float seconds) override { cloud.step(seconds); }
  void draw(Painter& painter, const Look& look) const override { cloud.draw(painter, look, this->colour); }
  bool covers(Vec2) const override { return false; }
};

class Particles : public ParticleGraphic<Graphic> {};            // on a canvas
class StageParticles : public ParticleGraphic<StageGraphic> {};  // on the stage

}  // namespace engine
