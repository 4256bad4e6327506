// Many small pictures that fly off together: coins, stars, sawdust. They play whenever their object is shown, on a
// canvas as well as on the stage, and draw from a random generator of their own, so that no rule of the game depends on
// them.
//
//   Particles Stars sprite=Common_Icon_Star burst=12 speed="300 600" gravity="0 -900" sizes="1 0.3"
#pragma once
#include "engine/ui/Sprite.hpp"

#include <vector>

namespace engine {

class Particles : public StageGraphic {
public:
  // `order` on a canvas: the one at which they are drawn, whatever the canvas's own is; 0: with the canvas.

  int burst = 0;   // at once, when it begins
  float rate = 0;  // a second, after that
  float time = 0;  // how long new ones come; 0: until stop()

  // Least and most; each particle draws its own.
  Vec2 life{0.6f, 1};    // in seconds
  Vec2 speed{100, 200};  // in units of the canvas or the stage, a second
  Vec2 spin;             // degrees a second

  Vec2 area;             // they begin within this box around the pivot
  float direction = 90;  // in which they fly, in degrees; 90 is up
  float spread = 360;    // how far to both sides together
  Vec2 gravity;
  Vec2 sizes{1, 1};   // of their picture at the beginning and at the end
  bool glow = false;  // adds light

  void play();  // from the beginning
  void stop();  // those that fly finish their way
  bool isPlaying() const { return running_ || !flying_.empty(); }
  const std::string& sprite() const { return sprite_.name(); }

  void fields(Fields& f) override;
  void enabled() override;
  void disabled() override;
  void update(float seconds) override;
  void show(DrawList& list) override;
  void draw(Painter& painter, const Look& look) const override;

private:
  struct Particle {
    Vec2 place, speed;
    float age, life, angle, spin;
  };
  void add();

  SpriteName sprite_;
  std::vector<Particle> flying_;
  float since_ = 0, due_ = 0;  // since play(); particles that are due, in fractions
  bool running_ = false, onStage_ = false;
};

}  // namespace engine
