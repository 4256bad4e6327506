/*
 * Finds what changed between two frames by comparing one hash per cell. since() mixes each
 * triangle into the cells that its visible box touches, gathers the cells whose number differs
 * into boxes, and widens these around stretched pictures. The numbers stay in cells_, so each call
 * compares with the frame of the call before it.
 */
#include "engine/render/Changes.hpp"

#include "engine/render/Frame.hpp"

#include <algorithm>
#include <cstdlib>
#include <string_view>

namespace engine {

static constexpr int side = 32;  // of a cell, in pixels

// All that decides how a triangle looks, without gaps between the members: every byte counts.
struct Looks {
  const SDL_Texture* texture;
  SDL_Rect clip;
  SDL_Vertex corners[3];
  SDL_BlendMode blend;
};
// Bytes in a gap have no defined value and could make equal triangles look different. A member
// that leaves one stops the build here.
static_assert(sizeof(Looks) == sizeof(void*) + sizeof(SDL_Rect) + 3 * sizeof(SDL_Vertex) + sizeof(SDL_BlendMode));

template <class T>
static uint64_t numberOf(const T& thing) {
  return std::hash<std::string_view>()({reinterpret_cast<const char*>(&thing), sizeof thing});
}
static void add(uint64_t& cell, uint64_t number) {
  // The result depends on the order, so two overlapping triangles that swap places change the
  // cell.
  cell = (cell ^ number) * 0x9E3779B97F4A7C15;
  cell ^= cell >> 32;
}

// --- boxes ---

static bool holds(const SDL_Rect& outer, const SDL_Rect& inner) {
  return inner.x >= outer.x && inner.y >= outer.y && inner.x + inner.w <= outer.x + outer.w &&
         inner.y + inner.h <= outer.y + outer.h;
}
// Shared pixels would be drawn twice. Boxes that fit together exactly are as well drawn as one.
static bool belongTogether(const SDL_Rect& a, const SDL_Rect& b) {
  // {0, 0, 32, 32} and {32, 0, 32, 32} become {0, 0, 64, 32}. Neighbours of different height stay
  // apart, as their union would hold pixels that neither has.
  bool fitBeside = a.y == b.y && a.h == b.h && (a.x + a.w == b.x || b.x + b.w == a.x);
  bool fitAbove = a.x == b.x && a.w == b.w && (a.y + a.h == b.y || b.y + b.h == a.y);
  return fitBeside || fitAbove || SDL_HasIntersection(&a, &b);
}
static void add(std::vector<SDL_Rect>& boxes, SDL_Rect box) {
  for (size_t i = 0; i < boxes.size();) {
    if (belongTogether(boxes[i], box)) {
      SDL_UnionRect(&boxes[i], &box, &box);
      boxes.erase(boxes.begin() + std::ptrdiff_t(i));
      // The grown box may now meet boxes that were passed already, so the search starts again. It
      // ends, since each union removes a box. Afterwards no two boxes overlap.
      i = 0;
    } else {
      ++i;
    }
  }
  boxes.push_back(box);
}

// Where SDL cuts a stretched picture, it does so between whole pixels of the texture, and the rest of it moves a
// little. So such a picture is drawn in one box or not at all.
static bool isStretched(const Looks& looks, SDL_Point texture) {
  if (!looks.texture) return false;
  auto& [a, b, c] = looks.corners;
  auto [left, right] = std::minmax({a.position.x, b.position.x, c.position.x});
  auto [top, bottom] = std::minmax({a.position.y, b.position.y, c.position.y});
  auto [fromX, toX] = std::minmax({a.tex_coord.x, b.tex_coord.x, c.tex_coord.x});
  auto [fromY, toY] = std::minmax({a.tex_coord.y, b.tex_coord.y, c.tex_coord.y});
  auto length = [](float from, float to, int pixels) {  // as SDL counts it
    float whole = float(pixels);
    // With 100 pixels, 0.25 to 0.75 gives 75 - 25 = 50. If the triangle is 60 wide on the screen,
    // it is stretched.
    return int(to * whole - float(int(from * whole)));
  };
  return length(fromX, toX, texture.x) != int(right - left) || length(fromY, toY, texture.y) != int(bottom - top);
}

static void keepWhole(const std::vector<SDL_Rect>& pictures, std::vector<SDL_Rect>& boxes) {
  auto cuts = [&](const SDL_Rect& picture) {
    return std::any_of(boxes.begin(), boxes.end(), [&](const SDL_Rect& box) {
      return SDL_HasIntersection(&box, &picture) && !holds(box, picture);
    });
  };
  // A box that grows around one picture may now cut another, so this repeats until a round finds
  // none.
  for (bool isDone = false; !isDone;) {
    isDone = true;
    for (const SDL_Rect& picture : pictures)
      if (cuts(picture)) add(boxes, picture), isDone = false;
  }
}

// --- cells ---

template <class Act>
void Changes::eachTriangle(const Frame& frame, Act act) {
  for (size_t i = 0; i < frame.batches_.size(); ++i) {
    const Frame::Batch& batch = frame.batches_[i];
    SDL_Point texture{};
    if (batch.texture) SDL_QueryTexture(batch.texture.get(), nullptr, nullptr, &texture.x, &texture.y);
    auto indices = frame.indicesOf(i);
    for (size_t at = 0; at < indices.size(); at += 3) {
      // Indices count from the batch's first corner, not from the frame's.
      auto corner = [&](size_t number) { return frame.corners_[batch.corner + size_t(indices[at + number])]; };
      // `seen_` has one box per triangle across all batches, hence the division by three.
      act({batch.texture.get(), batch.clip, {corner(0), corner(1), corner(2)}, batch.blend}, texture,
          frame.seen_[(batch.index + at) / 3]);
    }
  }
}

std::vector<SDL_Rect> Changes::since(const Frame& frame, SDL_Point size) {
  const SDL_Rect all{0, 0, size.x, size.y};
  // Rounded up: 1080 pixels make 34 columns, the last one 24 pixels wide.
  const int columns = (size.x + side - 1) / side, rows = (size.y + side - 1) / side;
  // Each cell starts from the background, so a new background changes them all.
  std::vector<uint64_t> cells(size_t(columns * rows), numberOf(frame.background_));
  std::vector<SDL_Rect> stretched, boxes;
  eachTriangle(frame, [&](const Looks& looks, SDL_Point texture, SDL_Rect seen) {
    // What lies outside the picture touches no cell, and its indices would be out of range.
    if (!SDL_IntersectRect(&seen, &all, &seen)) return;
    uint64_t number = numberOf(looks);
    // The -1 keeps a box from 0 to 32 within cell 0, as pixel 32 is no longer part of it.
    for (int row = seen.y / side; row <= (seen.y + seen.h - 1) / side; ++row)
      for (int column = seen.x / side; column <= (seen.x + seen.w - 1) / side; ++column)
        add(cells[size_t(row * columns + column)], number);
    if (isStretched(looks, texture)) stretched.push_back(seen);
  });
  // True for the first frame, after forget() and when the number of cells is new: there is nothing
  // to compare with.
  if (cells_.size() != cells.size()) {
    boxes = {all};
  } else {
    for (int i = 0; i < columns * rows; ++i) {
      SDL_Rect cell{i % columns * side, i / columns * side, side, side};
      if (cells[size_t(i)] != cells_[size_t(i)] && SDL_IntersectRect(&cell, &all, &cell)) add(boxes, cell);
    }
    keepWhole(stretched, boxes);
  }
  cells_ = std::move(cells);
  return boxes;
}

}  // namespace engine
