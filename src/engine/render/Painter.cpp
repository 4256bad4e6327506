#include "engine/render/Painter.hpp"

#include "engine/Log.hpp"
#include "engine/render/Fonts.hpp"
#include "engine/render/Frame.hpp"
#include "engine/render/ShownPicture.hpp"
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

Painter::Painter(SDL_Renderer* renderer, Vec2 size, SDL_Window* window)
    : size_(size),
      renderer_(renderer),
      textures_(std::make_unique<TextureStore>(renderer)),
      frame_(std::make_unique<Frame>()),
      shown_(std::make_unique<Frame>()) {
  SDL_RendererInfo info;
  isSlow_ = SDL_GetRendererInfo(renderer, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
  if (isSlow_) picture_ = std::make_unique<ShownPicture>(renderer, window);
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
  bool isAnew = isLost_ || textures_->hasChanged;
  if (!isAnew && *frame_ == *shown_) return false;
  isLost_ = textures_->hasChanged = false;
  if (!picture_) {
    frame_->draw(renderer_);
    SDL_RenderPresent(renderer_);
    return true;
  }
  if (isAnew) picture_->forget();
  picture_->show(*frame_, int(size_.x), int(size_.y));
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
  if (kept.isDue()) kept.texture = textures_->stretched(picture, int(size.x), int(size.y));
  return kept.texture;
}

// --- boxes and triangles ---

bool Painter::isUpright(const Affine& place) { return place.x.y == 0 && place.y.x == 0; }

// Pieces often meet in the middle of a pixel, where one sum gives 749.5 and the other 749.49994: both go up.
Vec2 Painter::rounded(Vec2 point) {
  constexpr float half = 0.51f;
  return {std::floor(point.x + half), std::floor(point.y + half)};
}

void Painter::quad(const Affine& place, Box box, const Picture* picture, Box share, const Paint& paint, Edge edge) {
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
  // What is near is asked for its sheet, so that it has it when it comes into view.
  if (!isVisible(low, high, size_.y / 4) || !isDrawn(picture, paint) || !isVisible(low, high)) return;
  const bool isUncut = share == all;
  if (isUpright(place) && right.x < 0) {  // mirrored: for SDL a rectangle only when the texture is turned round instead
    at.x += right.x, right.x = -right.x;
    share = {{share.to().x, share.from.y}, {-share.size.x, share.size.y}};
  }

  RendererTexture steady;
  bool keepsRows = isUpright(place) || isLeaning;
  if (isSlow_ && picture && !paint.grey && isUncut && keepsRows && right.x > 0 && up.y > 0) {
    constexpr float little = 0.125f;  // of a pixel: what is that much wider would cover a pixel of its neighbour
    Vec2 whole{std::ceil(right.x - little), std::ceil(up.y - little)};
    if (whole != picture->part.size && whole.x > 0 && whole.y > 0) steady = stretched(*picture, whole);
    if (steady) {  // its upper left corner stays where SDL had it
      at = {std::floor(at.x + little), std::ceil(at.y + up.y - little) - whole.y};
      right.x = whole.x, up.y = whole.y;
    }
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

// --- clips, snapshots, files ---

Box Painter::visible() const { return clips_.empty() ? Box{{}, size_} : clips_.back(); }

bool Painter::isVisible(Vec2 low, Vec2 high, float around) const {
  Vec2 from = visible().from, to = visible().to();
  return low.x < to.x + around && low.y < to.y + around && high.x > from.x - around && high.y > from.y - around;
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
  int width = int(size_.x), height = int(size_.y);
  std::vector<uint32_t> pixels;
  if (!textures_->drawn(*frame_, width, height, &pixels)) return false;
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
