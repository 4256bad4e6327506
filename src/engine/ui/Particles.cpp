#include "engine/ui/Particles.hpp"

#include "engine/Fields.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/Screen.hpp"

#include <algorithm>
#include <numbers>
#include <random>

namespace engine {

static Known<Particles> particles{"Particles"};
static Known<StageParticles> stageParticles{"StageParticles"};

static constexpr float degrees = std::numbers::pi_v<float> / 180;

static float between(Vec2 range) {
  static std::minstd_rand chance;  // of looks only
  return std::uniform_real_distribution<float>(std::min(range.x, range.y), std::max(range.x, range.y) + 1e-6f)(chance);
}

void ParticleCloud::fields(Fields& f) {
  using C = ParticleCloud;
  f.add<&C::sprite, &C::burst, &C::rate, &C::life, &C::speed, &C::direction, &C::grow, &C::gravity, &C::spin,
        &C::spread, &C::fade, &C::unit>(this);
  f.named("factor", size);
}

void ParticleCloud::play() {
  if (!Screen::current().painter) return;
  for (int i = 0; i < burst; ++i) add();
  emitting_ = rate > 0;
}

void ParticleCloud::add() {
  float angle = between(direction) * degrees, velocity = between(speed);
  all_.push_back({{between({-spread.x, spread.x}), between({-spread.y, spread.y})},
                  Vec2{std::cos(angle), std::sin(angle)} * velocity,
                  0,
                  between(life),
                  between(size),
                  spin ? between({0, 360}) : 0,
                  between({-spin, spin})});
}

void ParticleCloud::step(float seconds) {
  if (isEmpty()) return;
  for (auto& one : all_) {
    one.age += seconds;
    one.velocity.y += gravity * seconds;
    one.place += one.velocity * seconds;
    one.size += grow * seconds;
    one.angle += one.spin * seconds;
  }
  std::erase_if(all_, [](auto& one) { return one.age >= one.life || one.size <= 0; });
  if (!emitting_) return;
  for (due_ += rate * seconds; due_ >= 1; --due_) add();
}

void ParticleCloud::draw(Painter& painter, const Look& look, Colour colour) const {
  const Picture* picture = sprite.get();
  if (!picture) return;
  for (auto& one : all_) {
    float angle = one.angle * degrees, scale = one.size * unit;
    Affine turned{Vec2{std::cos(angle), std::sin(angle)} * scale, Vec2{-std::sin(angle), std::cos(angle)} * scale,
                  one.place};
    float alpha = fade ? 1 - one.age / one.life : 1;
    painter.picture(look.place * turned, {-picture->size / 2, picture->size}, *picture,
                    {.colour = colour.faded(look.alpha * alpha)});
  }
}

template <class Base>
void ParticleGraphic<Base>::fields(Fields& f) {
  Base::fields(f);
  cloud.fields(f);
  f.named("auto", automatic);
  f.add<&ParticleGraphic::Play, &ParticleGraphic::Stop>(this);
}
template <class Base>
void ParticleGraphic<Base>::enabled() {
  Base::enabled();
  if (automatic) Play();
}
template class ParticleGraphic<Graphic>;
template class ParticleGraphic<StageGraphic>;

}  // namespace engine
