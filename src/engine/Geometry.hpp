// Points, boxes, placements and colours. The y axis points up everywhere; screen positions are pixels from the lower
// left corner.
#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

enum class Axis : uint8_t { X, Y };

struct Vec2 {
  float x = 0, y = 0;
  constexpr float operator[](Axis axis) const { return axis == Axis::X ? x : y; }
  constexpr float& operator[](Axis axis) { return axis == Axis::X ? x : y; }
  constexpr bool operator==(const Vec2&) const = default;
  constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
  constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
  constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
  constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
  constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
  float length() const { return std::hypot(x, y); }
};
constexpr Vec2 lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
inline float distance(Vec2 a, Vec2 b) { return (b - a).length(); }

// An axis-parallel box: lower left corner and size.
struct Box {
  Vec2 from, size;
  constexpr bool operator==(const Box&) const = default;
  constexpr Vec2 to() const { return from + size; }
  constexpr Vec2 center() const { return from + size * 0.5f; }
  constexpr Vec2 at(Vec2 fraction) const { return from + size * fraction; }
  constexpr bool contains(Vec2 p) const { return p.x >= from.x && p.y >= from.y && p.x < to().x && p.y < to().y; }
  constexpr Box common(Box other) const {  // what lies in both; may be empty
    Vec2 low{std::max(from.x, other.from.x), std::max(from.y, other.from.y)};
    Vec2 high{std::min(to().x, other.to().x), std::min(to().y, other.to().y)};
    return {low, {std::max(high.x - low.x, 0.f), std::max(high.y - low.y, 0.f)}};
  }
};

// A placement in the plane: p -> x * p.x + y * p.y + origin.
struct Affine {
  Vec2 x{1, 0}, y{0, 1}, origin;
  constexpr bool operator==(const Affine&) const = default;
  constexpr Vec2 vector(Vec2 v) const { return x * v.x + y * v.y; }
  constexpr Vec2 operator()(Vec2 p) const { return vector(p) + origin; }
  constexpr Affine operator*(const Affine& inner) const {
    return {vector(inner.x), vector(inner.y), (*this)(inner.origin)};
  }
  // The box around a box that was placed.
  constexpr Box around(Box box) const {
    Vec2 middle = (*this)(box.center()), x2 = vector({box.size.x, 0}), y2 = vector({0, box.size.y});
    Vec2 size{std::max(x2.x, -x2.x) + std::max(y2.x, -y2.x), std::max(x2.y, -x2.y) + std::max(y2.y, -y2.y)};
    return {middle - size / 2, size};
  }
  // A placement squeezed flat has no way back; everything then maps to the origin.
  constexpr Affine inverse() const {
    float det = x.x * y.y - x.y * y.x;
    if (det == 0) return {{0, 0}, {0, 0}, {0, 0}};
    Affine back{{y.y / det, -x.y / det}, {-y.x / det, x.x / det}, {}};
    back.origin = -back.vector(origin);
    return back;
  }
};

struct Colour {
  uint8_t r = 255, g = 255, b = 255, a = 255;
  constexpr bool operator==(const Colour&) const = default;
  static constexpr Colour rgb(uint32_t hex, float alpha = 1) {
    return {uint8_t(hex >> 16), uint8_t(hex >> 8), uint8_t(hex), uint8_t(alpha * 255 + 0.5f)};
  }
  constexpr Colour grey() const {
    auto light = uint8_t((r * 77 + g * 151 + b * 28) >> 8);
    return {light, light, light, a};
  }
  constexpr Colour faded(float alpha) const { return {r, g, b, uint8_t(float(a) * alpha + 0.5f)}; }
  constexpr Colour tinted(Colour o) const {
    return {uint8_t(r * o.r / 255), uint8_t(g * o.g / 255), uint8_t(b * o.b / 255), uint8_t(a * o.a / 255)};
  }
};

}  // namespace engine
