#include "engine/render/Painter.hpp"

#include "engine/Log.hpp"
#include "engine/render/Fonts.hpp"
#include "engine/render/Frame.hpp"
#include "engine/render/TextLayout.hpp"
#include "engine/render/TextureStore.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include <SDL_image.h>
#include <SDL_render.h>

namespace engine {

// SDL draws nothing of a batch that has one texture coordinate outside of 0 to 1.
static SDL_FPoint inTexture(float u, float v) { return {std::clamp(u, 0.f, 1.f), std::clamp(v, 0.f, 1.f)}; }
static SDL_Color native(Colour colour) { return {colour.r, colour.g, colour.b, colour.a}; }

Painter::Painter(SDL_Renderer* renderer, Vec2 size)
    : size_(size),
      renderer_(renderer),
      textures_(std::make_unique<TextureStore>(renderer)),
      frame_(std::make_unique<Frame>()),
      shown_(std::make_unique<Frame>()) {
  SDL_RendererInfo info;
  isSlow_ = SDL_GetRendererInfo(renderer, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
  applyClip();
}
Painter::~Painter() = default;

void Painter::resize(Vec2 size) {
  size_ = size;
  showAgain();
}

void Painter::begin(Colour background) {
  textures_->nextFrame();
  Fonts::current().trim();
  if (std::exchange(isShown_, false)) std::swap(frame_, shown_);
  clips_.clear();
  frame_->begin(background);
  applyClip();
}

bool Painter::show() {
  isShown_ = true;
  if (!isLost_ && !textures_->hasChanged && *frame_ == *shown_) return false;
  isLost_ = textures_->hasChanged = false;
  frame_->draw(renderer_);
  SDL_RenderPresent(renderer_);
  return true;
}

// --- what is drawn from ---

bool Painter::isDrawn(const Picture* picture, const Paint& paint) {
  if (!paint.colour.a || (picture && !picture->texture)) return false;
  return !picture || waits || textures_->isFirstFrame() || textures_->isHere(*picture->texture);
}

// Where in the texture for what comes next the picture lies, in shares from the upper left corner. Nothing: it cannot
// be drawn.
std::optional<Box> Painter::use(const Picture* picture, const Paint& paint) {
  RendererTexture texture;
  Box part;
  if (picture && paint.grey) {
    texture = textures_->grey(*picture);
    part = {{}, {1, 1}};
  } else if (picture) {
    texture = textures_->coloured(*picture->texture);
    Vec2 sheet{float(picture->texture->width()), float(picture->texture->height())};
    // Without a graphics card SDL cuts fractions of pixels off, and 1 / 3 * 3 must not become 0.
    constexpr float nudge = 0.002f;
    part = {{(picture->part.from.x + nudge) / sheet.x, (picture->part.from.y + nudge) / sheet.y},
            {picture->part.size.x / sheet.x, picture->part.size.y / sheet.y}};
  }
  if (picture && !texture) return std::nullopt;
  use(texture, paint);
  return part;
}
void Painter::use(const RendererTexture& texture, const Paint& paint) {
  frame_->use(texture, paint.additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
}

// What `draw` draws, as a frame of its own.
Frame Painter::apart(Vec2 size, const std::function<void()>& draw) {
  Frame frame;
  std::swap(*frame_, frame);
  auto outerClips = std::exchange(clips_, {});
  Vec2 outerSize = std::exchange(size_, size);
  frame_->begin({0, 0, 0, 0});
  applyClip();
  draw();
  size_ = outerSize;
  clips_ = std::move(outerClips);
  std::swap(*frame_, frame);
  return frame;
}

// Without a graphics card a stretched picture costs three times as much as one in its own size. What keeps its size,
// such as all of the stage while the view is near, is therefore stretched once. Null: not yet.
RendererTexture Painter::stretched(const Picture& picture, Vec2 size) {
  auto& kept = textures_->sized(picture, {size.x, size.y});
  if (kept.isDue()) {
    Frame frame = apart(size, [&] {
      if (auto part = use(&picture, {})) grid({}, {size.x, 0}, {0, size.y}, *part, {}, 1);
    });
    frame.replaces = true;
    kept.texture = textures_->drawn(frame, int(size.x), int(size.y));
  }
  return kept.texture;
}

// --- shapes ---

static constexpr Box all{{0, 0}, {1, 1}};

static bool isUpright(const Affine& place) { return place.x.y == 0 && place.y.x == 0; }
static Vec2 rounded(Vec2 point) { return {std::round(point.x), std::round(point.y)}; }

void Painter::quad(const Affine& place, Box box, const Picture* picture, Box share, const Paint& paint, Edge edge) {
  if (!isDrawn(picture, paint)) return;
  Vec2 at = place(box.from), right = place.vector({box.size.x, 0}), up = place.vector({0, box.size.y});
  const bool isLeaning = isSlow_ && picture && right.y == 0 && up.x != 0 && right.x > 0 && up.y > 0;
  if (isUpright(place) || isLeaning) {
    Vec2 size{right.x, up.y};
    Vec2 own = picture ? picture->part.size * share.size : Vec2{};
    if (edge == Edge::Whole) {
      Vec2 to = rounded(at + size);
      at = rounded(at), size = to - at;
    } else if (picture && std::abs(size.x - own.x) < 0.75f && std::abs(size.y - own.y) < 0.75f) {
      at = rounded(at), size = own;  // sharp, and much faster without a graphics card
    }
    right = {size.x, 0}, up.y = size.y;
  }
  Vec2 low{at.x + std::min(right.x, 0.f) + std::min(up.x, 0.f), at.y + std::min(right.y, 0.f) + std::min(up.y, 0.f)};
  Vec2 high{at.x + std::max(right.x, 0.f) + std::max(up.x, 0.f), at.y + std::max(right.y, 0.f) + std::max(up.y, 0.f)};
  if (!isVisible(low, high)) return;
  if (isUpright(place) && right.x < 0) {  // mirrored: for SDL a rectangle only when the texture is turned round instead
    at.x += right.x, right.x = -right.x;
    share = {{share.to().x, share.from.y}, {-share.size.x, share.size.y}};
  }

  RendererTexture steady;
  bool keepsRows = isUpright(place) || isLeaning;
  if (isSlow_ && picture && !paint.grey && edge == Edge::Smooth && keepsRows && right.x > 0 && up.y > 0) {
    Vec2 whole{std::ceil(right.x), std::ceil(up.y)};
    if (whole != picture->part.size) steady = stretched(*picture, whole);
    if (steady) at = {std::floor(at.x), std::floor(at.y)}, right.x = whole.x, up.y = whole.y;
  }
  std::optional<Box> used = all;
  if (steady)
    use(steady, paint);
  else
    used = use(picture, paint);
  if (!used) return;
  Box part = *used;
  float left = part.from.x + part.size.x * share.from.x, wide = part.size.x * share.size.x;
  float top = part.from.y + part.size.y * (1 - share.to().y), tall = part.size.y * share.size.y;
  if (picture) {  // borders may leave nothing between them: there the pixels before go on
    Vec2 pixel{part.size.x / picture->part.size.x, part.size.y / picture->part.size.y};
    if (std::abs(wide) < pixel.x / 8) left -= pixel.x, wide = pixel.x;
    if (tall < pixel.y / 8) top -= pixel.y, tall = pixel.y;
  }
  Box texture{{left, top}, {wide, tall}};
  if (isLeaning)
    rows(at, right.x, up, texture, paint.tint());
  else
    grid(at, right, up, texture, paint.tint(), isSlow_ && !keepsRows ? partsOf(picture, right, up) : 1);
}

// Without a graphics card SDL counts the pixels of a turned picture with too few bits when both are large, the picture
// and its texture.
int Painter::partsOf(const Picture* picture, Vec2 right, Vec2 up) {
  if (!picture) return 1;
  constexpr double most = double(1 << 28);
  double area = std::abs(double(right.x) * up.y - double(right.y) * up.x);
  return 1 + int(std::sqrt(area * std::max(picture->texture->width(), picture->texture->height()) / most));
}

// Corners on a grid, so that its cells share them and no seam shows. `texture` is seen from the upper left.
void Painter::grid(Vec2 at, Vec2 right, Vec2 up, Box texture, Colour colour, int parts) {
  int last = 0;
  for (int row = 0; row <= parts; ++row)
    for (int column = 0; column <= parts; ++column) {
      Vec2 share{float(column) / float(parts), float(row) / float(parts)};
      Vec2 pixel = at + up * (1 - share.y) + right * share.x, in = texture.at(share);
      last = frame_->corner({{pixel.x, size_.y - pixel.y}, native(colour), inTexture(in.x, in.y)});
    }
  int first = last + 1 - (parts + 1) * (parts + 1);
  // Divided from the upper left to the lower right: only then drawing without a graphics card knows it for a rectangle.
  for (int row = 0; row < parts; ++row)
    for (int column = 0; column < parts; ++column) {
      int a = first + row * (parts + 1) + column, below = a + parts + 1;
      frame_->triangle(a, a + 1, below + 1);
      frame_->triangle(below + 1, below, a);
    }
}

// A picture that leans to one side, without a graphics card: bands of rows, each moved by whole pixels. So its edges
// stay soft, and it costs no more than an upright one.
void Painter::rows(Vec2 at, float wide, Vec2 up, Box texture, Colour colour) {
  int bands = int(std::abs(up.x)) + 1;
  float tall = std::round(up.y);
  for (int i = 0; i < bands; ++i) {
    float from = std::round(tall * float(i) / float(bands)), to = std::round(tall * float(i + 1) / float(bands));
    if (from == to) continue;
    constexpr float nudge = 0.002f;  // as in use()
    Box band{{0, (tall - to + nudge) / tall}, {1, (to - from) / tall}};
    float aside = std::round(up.x * (float(i) + 0.5f) / float(bands));
    grid(rounded(at) + Vec2{aside, from}, {wide, 0}, {0, to - from}, {texture.at(band.from), texture.size * band.size},
         colour, 1);
  }
}

void Painter::box(const Affine& place, Box box, const Paint& paint) {
  quad(place, box, nullptr, all, paint, Edge::Whole);
}
void Painter::picture(const Affine& place, Box box, const Picture& picture, const Paint& paint) {
  quad(place, box, &picture, all, paint, Edge::Smooth);
}

void Painter::pieces(const Affine& place, Box box, const Picture& picture, Box kept, const Paint& paint) {
  const Border& border = picture.border;
  // A box that is too small for the borders has them narrower.
  float narrowX = std::min(1.f, box.size.x / std::max(border.left + border.right, 1e-6f));
  float narrowY = std::min(1.f, box.size.y / std::max(border.bottom + border.top, 1e-6f));
  float x[]{box.from.x, box.from.x + border.left * narrowX, box.to().x - border.right * narrowX, box.to().x};
  float y[]{box.from.y, box.from.y + border.bottom * narrowY, box.to().y - border.top * narrowY, box.to().y};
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
  if (from.x >= to.x || from.y >= to.y) return;
  Vec2 scale{share.size.x / piece.size.x, share.size.y / piece.size.y};
  Box seen{share.from + (from - piece.from) * scale, (to - from) * scale};
  // At least one pixel of the texture, or nothing would be drawn without a graphics card.
  seen.size = {std::max(seen.size.x, std::min(share.size.x, 1 / picture.part.size.x)),
               std::max(seen.size.y, std::min(share.size.y, 1 / picture.part.size.y))};
  seen.from = {std::min(seen.from.x, share.to().x - seen.size.x), std::min(seen.from.y, share.to().y - seen.size.y)};
  quad(place, {from, to - from}, &picture, seen, paint, Edge::Whole);
}

void Painter::sliced(const Affine& place, Box box, const Picture& picture, const Paint& paint) {
  if (!inOnePiece(place, box, picture, paint)) pieces(place, box, picture, box, paint);
}

// Without a graphics card nine stretched pieces cost much more than one picture: what keeps its size is put together
// once. False: not yet.
bool Painter::inOnePiece(const Affine& place, Box box, const Picture& picture, const Paint& paint) {
  if (!isSlow_ || !isUpright(place) || place.x.x <= 0 || place.y.y <= 0 || !isDrawn(&picture, paint)) return false;
  Vec2 from = rounded(place(box.from)), to = rounded(place(box.to())), size = to - from;
  if (size.x < 1 || size.y < 1 || !isVisible(from, to)) return false;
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
  if (picture.size.x < 1 || picture.size.y < 1) return;
  auto before = [](float pictures) { return std::ceil(pictures) - pictures; };  // what the first one lies outside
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
  for (int i = 0; i < 4 && amount > 0.125f + 0.25f * float(i); ++i) add(round[i]);
  float angle = amount * 2 * 3.14159265f;
  Vec2 ray{std::sin(angle), std::cos(angle)};
  add(Vec2{0.5f, 0.5f} + ray * (0.5f / std::max(std::abs(ray.x), std::abs(ray.y))));
  std::vector<int> triangles;
  for (int i = 2; i < int(corners.size()); ++i) triangles.insert(triangles.end(), {0, i - 1, i});
  mesh(place, corners, triangles, &picture, paint);
}

void Painter::mesh(const Affine& place, std::span<const Corner> corners, std::span<const int> triangles,
                   const Picture* picture, const Paint& paint) {
  if (!isDrawn(picture, paint)) return;
  auto part = use(picture, paint);
  if (!part) return;
  int first = -1;
  for (const Corner& corner : corners) {
    Vec2 pixel = place(corner.place);
    Vec2 texture = part->at({corner.texture.x, 1 - corner.texture.y});
    int number = frame_->corner(
        {{pixel.x, size_.y - pixel.y}, native(paint.tint().tinted(corner.colour)), inTexture(texture.x, texture.y)});
    if (first < 0) first = number;
  }
  for (size_t i = 0; i + 2 < triangles.size(); i += 3)
    frame_->triangle(first + triangles[i], first + triangles[i + 1], first + triangles[i + 2]);
}

// --- text ---

struct TextLayout::Drawn {
  unsigned version;  // of the fonts
  int pixels;
  std::vector<const Fonts::Glyph*> letters, outlines;
};

static const TextLayout::Drawn& drawnLetters(const TextLayout& layout, int pixels) {
  Fonts& fonts = Fonts::current();
  if (!layout.drawn || layout.drawn->version != fonts.version() || layout.drawn->pixels != pixels) {
    TextLayout::Drawn drawn{fonts.version(), pixels, {}, {}};
    int outline = int(std::lround(layout.style.outline * float(pixels) / layout.size));
    for (auto& letter : layout.letters) {
      drawn.letters.push_back(&fonts.glyph(letter.font, letter.code, pixels));
      if (outline > 0) drawn.outlines.push_back(&fonts.glyph(letter.font, letter.code, pixels, outline));
    }
    layout.drawn = std::make_shared<TextLayout::Drawn>(std::move(drawn));
  }
  return *layout.drawn;
}

void Painter::text(const Affine& place, Vec2 from, const TextLayout& layout, const Paint& paint) {
  int pixels = int(std::lround(layout.size * place.y.length()));
  if (pixels < 1 || layout.letters.empty()) return;
  const auto& drawn = drawnLetters(layout, std::min(pixels, 1000));
  // Letters are measured in pixels; this leads back to the layout's units.
  float unit = layout.size / float(drawn.pixels);
  Affine lines{place.x * unit, place.y * unit, {}};
  // Letters are sharp in their own size. A squeezed text squeezes them, too.
  bool isSqueezed = std::abs(place.x.x - place.y.y) > 0.02f * place.y.y;
  if (isUpright(place) && place.y.y > 0 && !isSqueezed) lines = {};
  auto draw = [&](const std::vector<const Fonts::Glyph*>& glyphs, Vec2 from, const Colour* one) {
    for (size_t i = 0; i < glyphs.size(); ++i) {
      const Fonts::Glyph& glyph = *glyphs[i];
      if (!glyph.picture.texture) continue;
      const TextLayout::Letter& letter = layout.letters[i];
      Paint own = paint;
      own.grey = false;
      if (one)
        own.colour = one->faded(float(paint.colour.a) / 255);
      else if (letter.coloured)
        own.colour = letter.colour.faded(float(paint.colour.a) / 255);
      lines.origin = place(from + letter.place);
      picture(lines, {glyph.offset, glyph.picture.size}, glyph.picture, own);
    }
  };
  const TextStyle& style = layout.style;
  if (style.shade > 0) draw(drawn.letters, from - Vec2{0, style.shade}, &style.shadeColour);
  draw(drawn.outlines, from, &style.outlineColour);
  draw(drawn.letters, from, nullptr);
}

// --- clips, snapshots, files ---

Box Painter::visible() const { return clips_.empty() ? Box{{}, size_} : clips_.back(); }

bool Painter::isVisible(Vec2 low, Vec2 high) const {
  Box seen = visible();
  return low.x < seen.to().x && low.y < seen.to().y && high.x > seen.from.x && high.y > seen.from.y;
}

void Painter::applyClip() {
  Vec2 from = visible().from, to = visible().to();
  frame_->clip({int(from.x), int(size_.y - to.y), int(to.x - from.x), int(to.y - from.y)});
}

void Painter::pushClip(Box pixels) {
  Box outer = visible();
  Vec2 from = rounded(pixels.from), to = rounded(pixels.to());
  from = {std::max(from.x, outer.from.x), std::max(from.y, outer.from.y)};
  to = {std::min(to.x, outer.to().x), std::min(to.y, outer.to().y)};
  clips_.push_back({from, {std::max(to.x - from.x, 0.f), std::max(to.y - from.y, 0.f)}});
  applyClip();
}
void Painter::popClip() {
  if (!clips_.empty()) clips_.pop_back();
  applyClip();
}

std::shared_ptr<Texture> Painter::snapshot(Vec2 size, const std::function<void()>& draw) {
  int width = std::max(1, int(size.x)), height = std::max(1, int(size.y));
  std::vector<uint32_t> pixels;
  textures_->drawn(apart({float(width), float(height)}, draw), width, height, &pixels);
  // Drawing onto nothing leaves colours multiplied by alpha; a texture has them plain.
  for (uint32_t& pixel : pixels) {
    uint32_t alpha = pixel >> 24;
    if (alpha == 0 || alpha == 255) continue;
    auto plain = [&](int shift) { return std::min((pixel >> shift & 255) * 255 / alpha, 255u) << shift; };
    pixel = alpha << 24 | plain(16) | plain(8) | plain(0);
  }
  return std::make_shared<Texture>(width, height, std::move(pixels));
}

bool Painter::savePicture(const std::string& file) {
  frame_->draw(renderer_);
  int width = int(size_.x), height = int(size_.y);
  auto pixels = textures_->pixels(width, height);
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGB888);
  SDL_Surface* plain = surface ? SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGB24, 0) : nullptr;
  bool saved = plain && IMG_SavePNG(plain, file.c_str()) == 0;
  if (!saved) log::warning("Picture {} cannot be written: {}", file, SDL_GetError());
  SDL_FreeSurface(plain);
  SDL_FreeSurface(surface);
  return saved;
}

}  // namespace engine
