// Pictures that the painter puts together from pieces: sliced, repeated, or only a share of them.
#include "engine/render/Frame.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/TextureStore.hpp"

#include <algorithm>
#include <cmath>

namespace engine {

// Cuts the picture into three by three pieces at its borders: the corners keep their size, the
// edges stretch one way and the middle both ways. The cuts follow the whole box, even where `kept`
// is smaller.
void Painter::pieces(const Affine& place, Box box, const Picture& picture, Box kept, const Paint& paint) {
  const Border& border = picture.border;
  // A box that is too small for the borders has them narrower.
  float narrowX = std::min(1.f, box.size.x / std::max(border.left + border.right, 1e-6f));
  // Borders of 20 and 20 in a box 30 high shrink by 0.75 to 15 each, which leaves the middle no
  // height. The 1e-6 keeps a picture without borders from dividing by zero.
  float narrowY = std::min(1.f, box.size.y / std::max(border.bottom + border.top, 1e-6f));
  float x[]{box.from.x, box.from.x + border.left * narrowX, box.to().x - border.right * narrowX, box.to().x};
  float y[]{box.from.y, box.from.y + border.bottom * narrowY, box.to().y - border.top * narrowY, box.to().y};
  // These shares are not narrowed, so a narrower border still shows all of its pixels, squeezed.
  float u[]{0, border.left / picture.size.x, 1 - border.right / picture.size.x, 1};
  float v[]{0, border.bottom / picture.size.y, 1 - border.top / picture.size.y, 1};
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) {
      Box piece{{x[column], y[row]}, {x[column + 1] - x[column], y[row + 1] - y[row]}};
      Box share{{u[column], v[row]}, {u[column + 1] - u[column], v[row + 1] - v[row]}};
      part(place, piece, picture, share, kept, paint);
    }
}

// Draws what of a piece lies in `kept`.
void Painter::part(const Affine& place, Box piece, const Picture& picture, Box share, Box kept, const Paint& paint) {
  Vec2 from{std::max(piece.from.x, kept.from.x), std::max(piece.from.y, kept.from.y)};
  Vec2 to{std::min(piece.to().x, kept.to().x), std::min(piece.to().y, kept.to().y)};
  // This also stops pieces without width or height, by which the next line would divide.
  if (from.x >= to.x || from.y >= to.y) return;
  Vec2 scale{share.size.x / piece.size.x, share.size.y / piece.size.y};
  Box seen{share.from + (from - piece.from) * scale, (to - from) * scale};
  // At least one pixel of the texture, or nothing would be drawn without a graphics card.
  seen.size = {std::max(seen.size.x, std::min(share.size.x, 1 / picture.part.size.x)),
               std::max(seen.size.y, std::min(share.size.y, 1 / picture.part.size.y))};
  // A share that was widened moves back to stay within its piece: of 10 pixels, 0.98 to 1 becomes
  // 0.9 to 1.
  seen.from = {std::min(seen.from.x, share.to().x - seen.size.x), std::min(seen.from.y, share.to().y - seen.size.y)};
  quad(place, {from, to - from}, &picture, seen, paint, Edge::Whole);
}

void Painter::sliced(const Affine& place, Box box, const Picture& picture, const Paint& paint) {
  if (!inOnePiece(place, box, picture, paint)) pieces(place, box, picture, box, paint);
}

// Without a graphics card nine stretched pieces cost much more than one picture: what keeps its size is put together
// once. False: not yet.
bool Painter::inOnePiece(const Affine& place, Box box, const Picture& picture, const Paint& paint) {
  if (!isSlow_ || !isUpright(place) || place.x.x <= 0 || place.y.y <= 0) return false;
  Vec2 from = rounded(place(box.from)), to = rounded(place(box.to())), size = to - from;
  if (size.x < 1 || size.y < 1 || !isVisible(from, to) || !isDrawn(&picture, paint)) return false;
  // Position and tint are not in the key, as they come in when the texture is drawn below. Grey is
  // drawn into the texture, so it must be.
  auto& kept = textures_->sized(picture, {size.x, size.y, place.x.x, place.y.y, float(paint.grey)});
  if (kept.isDue()) {
    Frame frame = apart(size, [&] {
      pieces({place.x, place.y, place.origin - from}, box, picture, box, {.grey = paint.grey});
    });
    frame.replaces = true;
    kept.texture = textures_->drawn(frame, int(size.x), int(size.y));
  }
  if (!kept.texture) return false;
  use(kept.texture, paint);
  grid(from, {size.x, 0}, {0, size.y}, all, paint.tint(), 1);
  return true;
}

void Painter::tiled(const Affine& place, Box box, const Picture& picture, const Paint& paint, Vec2 shift) {
  // Steps of zero would never reach the end of the box, and tiny ones would take very long.
  if (picture.size.x < 1 || picture.size.y < 1) return;
  auto before = [](float pictures) { return std::ceil(pictures) - pictures; };  // what the first one lies outside
  // A shift of 0.25 starts the first picture 0.75 of its size before the box, so its last quarter
  // shows; a whole shift starts at the edge.
  Vec2 first = box.from - Vec2{before(shift.x), before(shift.y)} * picture.size;
  for (float y = first.y; y < box.to().y; y += picture.size.y)
    for (float x = first.x; x < box.to().x; x += picture.size.x)
      part(place, {{x, y}, picture.size}, picture, all, box, paint);
}

void Painter::filled(const Affine& place, Box box, const Picture& picture, Fill fill, float amount,
                     const Paint& paint) {
  amount = std::clamp(amount, 0.f, 1.f);
  if (amount == 0) return;
  if (amount == 1) return sliced(place, box, picture, paint);
  if (fill == Fill::Clockwise) return wedge(place, box, picture, amount, paint);
  // The box stays whole and only `kept` shrinks, so the picture is uncovered, not squeezed: with
  // Fill::Left, 0.3 of a box from 0 to 100 keeps 70 to 100.
  Box kept = box;
  if (fill == Fill::Right || fill == Fill::Left) kept.size.x *= amount;
  if (fill == Fill::Up || fill == Fill::Down) kept.size.y *= amount;
  if (fill == Fill::Left) kept.from.x = box.to().x - kept.size.x;
  if (fill == Fill::Down) kept.from.y = box.to().y - kept.size.y;
  pieces(place, box, picture, kept, paint);
}

void Painter::wedge(const Affine& place, Box box, const Picture& picture, float amount, const Paint& paint) {
  std::vector<Corner> corners;
  auto add = [&](Vec2 share) { corners.push_back({box.at(share), share, {}}); };
  add({0.5f, 0.5f});
  add({0.5f, 1});
  const Vec2 round[]{{1, 1}, {1, 0}, {0, 0}, {0, 1}};
  // The outline runs clockwise from the top middle and passes a corner at 1/8, 3/8, 5/8 and 7/8 of
  // a turn. An amount of 0.5 takes the two right corners and ends at the bottom middle.
  for (int i = 0; i < 4 && amount > 0.125f + 0.25f * float(i); ++i) add(round[i]);
  float angle = amount * 2 * 3.14159265f;
  Vec2 ray{std::sin(angle), std::cos(angle)};
  // Dividing by the longer side of the ray puts its end on the edge of the box: 0.25 gives the ray
  // (1, 0) and the share (1, 0.5).
  add(Vec2{0.5f, 0.5f} + ray * (0.5f / std::max(std::abs(ray.x), std::abs(ray.y))));
  std::vector<int> triangles;
  for (int i = 2; i < int(corners.size()); ++i) triangles.insert(triangles.end(), {0, i - 1, i});
  mesh(place, corners, triangles, &picture, paint);
}

}  // namespace engine
