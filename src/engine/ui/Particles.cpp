/*
 * Simulates short-lived pictures and draws them on a canvas or on the stage. enabled() finds out
 * which of the two it is and starts play(); update() then moves and ages the particles, removes
 * the expired ones and adds new ones while running_ holds; draw() derives size and fade from age
 * alone.
 */
#include "engine/ui/Particles.hpp"

#include "engine/Fields.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/DrawList.hpp"

#include <algorithm>
#include <random>

namespace engine {

static constexpr float radians = 3.14159265f / 180;

static float between(Vec2 range) {
  // One generator for all particles, with its default seed, so each run of the program draws the
  // same sequence.
  static std::minstd_rand random;
  return range.x + (range.y - range.x) * float(random() % 65536) / 65535;
}

void Particles::fields(Fields& f) {
  StageGraphic::fields(f);
  f.add<&Particles::burst, &Particles::rate, &Particles::time, &Particles::life, &Particles::speed, &Particles::spin,
        &Particles::area, &Particles::direction, &Particles::spread, &Particles::gravity, &Particles::sizes,
        &Particles::glow, &Particles::play, &Particles::stop>(this);
  f.named("sprite", sprite_);
}

void Particles::enabled() {
  onStage_ = !object.above<Canvas>();
  if (onStage_) StageGraphic::enabled();
  play();
}
void Particles::disabled() {
  // Undoes only what enabled() did, which is why onStage_ is remembered.
  if (onStage_) StageGraphic::disabled();
  flying_.clear();
  running_ = false;
}

void Particles::play() {
  flying_.clear();
  since_ = due_ = 0;
  running_ = true;
  for (int i = 0; i < burst; ++i) add();
}
void Particles::stop() { running_ = false; }

void Particles::add() {
  // Direction 90 with spread 60 gives angles from 60 to 120 degrees.
  float angle = (direction + between({-spread / 2, spread / 2})) * radians;
  Vec2 from{between({-area.x / 2, area.x / 2}), between({-area.y / 2, area.y / 2})};
  flying_.push_back(
      {from, Vec2{std::cos(angle), std::sin(angle)} * between(speed), 0, between(life), 0, between(spin) * radians});
}

void Particles::update(float seconds) {
  for (Particle& one : flying_) {
    one.age += seconds;
    one.angle += one.spin * seconds;
    one.speed += gravity * seconds;
    one.place += one.speed * seconds;
  }
  std::erase_if(flying_, [](const Particle& one) { return one.age >= one.life; });
  // Comes after the moving, so particles in the air finish their way after stop().
  if (!running_) return;
  since_ += seconds;
  // Fractions carry over: a rate of 30 at 60 frames a second adds one every second frame.
  for (due_ += rate * seconds; due_ >= 1; --due_) add();
  // With a rate of 0, only the burst is played.
  running_ = rate > 0 && (time <= 0 || since_ < time);
}

void Particles::show(DrawList& list) {
  if (order)
    list.add(*this, order);
  else
    list.add(*this);
}

void Particles::draw(Painter& painter, const Look& look) const {
  const Picture* picture = sprite_.get();
  if (!picture) return;
  for (const Particle& one : flying_) {
    float done = one.age / one.life,
          size = (sizes.x + (sizes.y - sizes.x) * done) / (onStage_ ? Sprite::pixelsPerUnit : 1);
    Vec2 right = Vec2{std::cos(one.angle), std::sin(one.angle)} * size;
    // Full until two thirds of the life, half at five sixths.
    float alpha = std::min(1.f, (1 - done) * 3);  // fades in the last third
    painter.picture(look.place * Affine{right, {-right.y, right.x}, one.place}, picture->standing(), *picture,
                    {.colour = colour.faded(look.alpha * alpha), .additive = glow});
  }
}

static Known<Particles> particles{"Particles"};

}  // namespace engine
