#include "engine/render/Painter.hpp"

#include "engine/Log.hpp"
#include "engine/render/Fonts.hpp"
#include "engine/render/TextLayout.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <utility>

#include <SDL_image.h>
#include <SDL_render.h>

namespace engine {

// SDL draws nothing of a batch that has one texture coordinate outside of 0 to 1.
static SDL_FPoint inTexture(float u, float v) { return {std::clamp(u, 0.f, 1.f), std::clamp(v, 0.f, 1.f)}; }
static SDL_Color native(Colour colour) { return {colour.r, colour.g, colour.b, colour.a}; }

// A texture as the renderer has it. The renderer may end first; then these are gone, too, and made again by the next.
struct Texture::Copies {
  SDL_Renderer* renderer = nullptr;
  SDL_Texture* coloured = nullptr;
  std::map<std::pair<float, float>, SDL_Texture*> grey;  // of single pictures, by their places
  struct Scaled {
    SDL_Texture* texture = nullptr;  // made when the size has been the same for some frames
    int frames = 0, lastFrame = 0;
  };
  std::map<std::array<float, 4>, Scaled> scaled;  // by place and size

  int lastFrame = 0;
  Texture* readAgain = nullptr;  // whose file still has its pixels

  Copies(SDL_Renderer* renderer) : renderer(renderer) {}
  Copies(const Copies&) = delete;
  ~Copies() { clear(); }
  void clear() {
    clearMade();
    if (coloured) SDL_DestroyTexture(coloured);
    coloured = nullptr;
  }
  void clearMade() {
    for (auto& [place, texture] : grey) SDL_DestroyTexture(texture);
    for (auto& [place, copy] : scaled) SDL_DestroyTexture(copy.texture);
    grey.clear();
    scaled.clear();
  }
};

// Quads and triangles that share a texture and a way to mix colours.
struct Painter::Batch {
  std::shared_ptr<Texture::Copies> copies;  // a texture may end before its quads are drawn
  SDL_Texture* texture = nullptr;
  SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
  std::vector<std::weak_ptr<Texture::Copies>> all;
};

Painter::Painter(SDL_Renderer* renderer, Vec2 size)
    : size_(size), renderer_(renderer), batch_(std::make_unique<Batch>()) {
  SDL_RendererInfo info;
  isSlow_ = SDL_GetRendererInfo(renderer, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
}
Painter::~Painter() {
  batch_->copies.reset();
  for (auto& known : batch_->all)
    if (auto copies = known.lock()) copies->clear(), copies->renderer = nullptr;
}

void Painter::begin(Colour background) {
  ++frame_;
  forgetScaled();
  forgetUnused();
  Fonts::current().trim();
  clips_.clear();
  applyClip();
  SDL_SetRenderDrawColor(renderer_, background.r, background.g, background.b, background.a);
  SDL_RenderClear(renderer_);
}
void Painter::show() {
  flush();
  SDL_RenderPresent(renderer_);
}

void Painter::flush() {
  Batch& batch = *batch_;
  bool lost = batch.copies && !batch.texture;  // it could not be made; that was told
  if (!batch.indices.empty() && !lost) {
    if (batch.texture)
      SDL_SetTextureBlendMode(batch.texture, batch.blend);
    else
      SDL_SetRenderDrawBlendMode(renderer_, batch.blend);
    SDL_RenderGeometry(renderer_, batch.texture, batch.vertices.data(), int(batch.vertices.size()),
                       batch.indices.data(), int(batch.indices.size()));
  }
  batch.vertices.clear();
  batch.indices.clear();
}

// --- textures ---

static SDL_Texture* makeTexture(SDL_Renderer* renderer, int access, int width, int height) {
  SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, access, width, height);
  if (!texture)
    log::warning("A picture of {} x {} cannot be drawn: {}", width, height, SDL_GetError());
  else
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  return texture;
}

bool Painter::isHere(Texture& texture) {
  bool isFirstPicture = frame_ <= 1;
  if (texture.copies_ && texture.copies_->renderer != renderer_) texture.copies_ = nullptr;
  if (waits || isFirstPicture || texture.copies_) return true;
  texture.loadAhead();
  return texture.isRead();
}

static size_t bytesOf(SDL_Texture* texture) {
  int width = 0, height = 0;
  if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
  return size_t(width) * size_t(height) * 4;
}

// Sheets that were not drawn for longest go first. They are read again when something of them is shown.
void Painter::forgetUnused() {
  static constexpr size_t most = 200'000'000;  // bytes
  static constexpr int unused = 60;            // frames
  if (frame_ % unused != 0) return;
  flush();
  batch_->texture = nullptr;
  batch_->copies = nullptr;  // from here on copies live only while their textures do
  size_t total = 0;
  std::vector<std::shared_ptr<Texture::Copies>> old;
  for (auto& known : batch_->all) {
    auto copies = known.lock();
    if (!copies) continue;
    total += bytesOf(copies->coloured);
    for (auto& [place, copy] : copies->scaled) total += bytesOf(copy.texture);
    if (copies->readAgain && copies->lastFrame < frame_ - unused) old.push_back(std::move(copies));
  }
  std::sort(old.begin(), old.end(), [](auto& a, auto& b) { return a->lastFrame < b->lastFrame; });
  for (size_t i = 0; i < old.size() && total > most; ++i) {
    total -= bytesOf(old[i]->coloured);
    old[i]->readAgain->copies_ = nullptr;
    old[i] = nullptr;
  }
}

SDL_Texture* Painter::copyOf(Texture& texture) {
  if (!texture.copies_ || texture.copies_->renderer != renderer_) {
    texture.copies_ = std::make_shared<Texture::Copies>(renderer_);
    texture.copies_->coloured = makeTexture(renderer_, SDL_TEXTUREACCESS_STATIC, texture.width(), texture.height());
    texture.changedFrom_ = 0, texture.changedTo_ = texture.height();
    std::erase_if(batch_->all, [](auto& known) { return known.expired(); });
    batch_->all.push_back(texture.copies_);
  }
  Texture::Copies& copies = *texture.copies_;
  copies.lastFrame = frame_;
  copies.readAgain = texture.file_.empty() || texture.stays ? nullptr : &texture;
  if (texture.changedFrom_ < texture.changedTo_ && copies.coloured) {
    auto& sheet = texture.sheet();
    SDL_Rect rows{0, texture.changedFrom_, sheet.width, texture.changedTo_ - texture.changedFrom_};
    SDL_UpdateTexture(copies.coloured, &rows, &sheet.pixels[size_t(rows.y * sheet.width)], sheet.width * 4);
    copies.clearMade();
    texture.changedFrom_ = texture.changedTo_ = 0;
    if (!texture.file_.empty())
      sheet.pixels = std::vector<uint32_t>();  // the file has them; "= {}" would keep the memory
  }
  return copies.coloured;
}

std::vector<uint32_t> Painter::readPixels(int width, int height) {
  std::vector<uint32_t> pixels(size_t(width) * size_t(height));
  SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.data(), width * 4);
  return pixels;
}

SDL_Texture* Painter::greyOf(const Picture& picture) {
  SDL_Texture* coloured = copyOf(*picture.texture);
  auto& grey = picture.texture->copies_->grey;
  auto [found, isNew] = grey.try_emplace({picture.part.from.x, picture.part.from.y}, nullptr);
  if (!isNew || !coloured) return found->second;

  flush();
  SDL_Rect part{int(picture.part.from.x), int(picture.part.from.y), int(picture.part.size.x), int(picture.part.size.y)};
  SDL_Texture* before = SDL_GetRenderTarget(renderer_);
  SDL_Texture* canvas = makeTexture(renderer_, SDL_TEXTUREACCESS_TARGET, part.w, part.h);
  if (!canvas || SDL_SetRenderTarget(renderer_, canvas) != 0) return nullptr;
  SDL_SetTextureBlendMode(coloured, SDL_BLENDMODE_NONE);
  SDL_SetTextureColorMod(coloured, 255, 255, 255);  // quads leave their colours there
  SDL_SetTextureAlphaMod(coloured, 255);
  SDL_RenderCopy(renderer_, coloured, &part, nullptr);
  auto pixels = readPixels(part.w, part.h);
  SDL_SetRenderTarget(renderer_, before);
  applyClip();
  SDL_DestroyTexture(canvas);

  for (uint32_t& pixel : pixels) {
    uint32_t light = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 151 + (pixel & 255) * 28) >> 8;
    pixel = (pixel & 0xFF000000) | light * 0x010101;
  }
  found->second = makeTexture(renderer_, SDL_TEXTUREACCESS_STATIC, part.w, part.h);
  if (found->second) SDL_UpdateTexture(found->second, nullptr, pixels.data(), part.w * 4);
  return found->second;
}

// Without a graphics card a stretched picture costs three times as much as one in its own size. What keeps its size,
// such as all of the stage while the view is near, is therefore stretched once. Null: not yet.
SDL_Texture* Painter::scaledOf(const Picture& picture, Vec2 size) {
  static constexpr int steady = 3;  // frames
  SDL_Texture* coloured = copyOf(*picture.texture);
  auto& copy = picture.texture->copies_->scaled[{picture.part.from.x, picture.part.from.y, size.x, size.y}];
  if (copy.lastFrame != frame_) copy.frames = copy.lastFrame == frame_ - 1 ? copy.frames + 1 : 1;
  copy.lastFrame = frame_;
  if (copy.texture || copy.frames < steady || !coloured) return copy.texture;

  flush();
  SDL_Texture* before = SDL_GetRenderTarget(renderer_);
  copy.texture = makeTexture(renderer_, SDL_TEXTUREACCESS_TARGET, int(size.x), int(size.y));
  if (!copy.texture || SDL_SetRenderTarget(renderer_, copy.texture) != 0) return nullptr;
  SDL_SetTextureBlendMode(coloured, SDL_BLENDMODE_NONE);
  SDL_SetTextureColorMod(coloured, 255, 255, 255);
  SDL_SetTextureAlphaMod(coloured, 255);
  SDL_Rect part{int(picture.part.from.x), int(picture.part.from.y), int(picture.part.size.x), int(picture.part.size.y)};
  SDL_RenderCopy(renderer_, coloured, &part, nullptr);
  SDL_SetRenderTarget(renderer_, before);
  applyClip();
  return copy.texture;
}

void Painter::forgetScaled() {
  static constexpr int unused = 60;  // frames
  if (!isSlow_ || frame_ % unused != 0) return;
  flush();
  batch_->texture = nullptr;
  for (auto& known : batch_->all)
    if (auto copies = known.lock())
      std::erase_if(copies->scaled, [this](auto& entry) {
        auto& copy = entry.second;
        bool isOld = copy.lastFrame < frame_ - unused;
        if (isOld && copy.texture) SDL_DestroyTexture(copy.texture);
        return isOld;
      });
}

// The texture for what comes next, and where in it the picture lies, in shares from the upper left corner.
Box Painter::use(const Picture* picture, const Paint& paint) {
  SDL_Texture* texture = nullptr;
  Box part;
  if (picture && paint.grey) {
    texture = greyOf(*picture);
    part = {{}, {1, 1}};
  } else if (picture) {
    texture = copyOf(*picture->texture);
    Vec2 sheet{float(picture->texture->width()), float(picture->texture->height())};
    // Without a graphics card SDL cuts fractions of pixels off, and 1 / 3 * 3 must not become 0.
    constexpr float nudge = 0.002f;
    part = {{(picture->part.from.x + nudge) / sheet.x, (picture->part.from.y + nudge) / sheet.y},
            {picture->part.size.x / sheet.x, picture->part.size.y / sheet.y}};
  }
  batch(texture, picture, paint);
  return part;
}

void Painter::batch(SDL_Texture* texture, const Picture* picture, const Paint& paint) {
  SDL_BlendMode blend = paint.additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
  if (texture != batch_->texture || blend != batch_->blend) {
    flush();
    batch_->texture = texture;
    batch_->blend = blend;
    batch_->copies = picture ? picture->texture->copies_ : nullptr;
  }
}

// --- shapes ---

static constexpr Box all{{0, 0}, {1, 1}};

static bool isUpright(const Affine& place) { return place.x.y == 0 && place.y.x == 0; }
static Vec2 rounded(Vec2 point) { return {std::round(point.x), std::round(point.y)}; }

void Painter::quad(const Affine& place, Box box, const Picture* picture, Box share, const Paint& paint, Edge edge) {
  if (!paint.colour.a || (picture && (!picture->texture || !isHere(*picture->texture)))) return;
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
  Box seen = visible();
  Vec2 low{at.x + std::min(right.x, 0.f) + std::min(up.x, 0.f), at.y + std::min(right.y, 0.f) + std::min(up.y, 0.f)};
  Vec2 high{at.x + std::max(right.x, 0.f) + std::max(up.x, 0.f), at.y + std::max(right.y, 0.f) + std::max(up.y, 0.f)};
  if (low.x >= seen.to().x || low.y >= seen.to().y || high.x <= seen.from.x || high.y <= seen.from.y) return;
  if (isUpright(place) && right.x < 0) {  // mirrored: for SDL a rectangle only when the texture is turned round instead
    at.x += right.x, right.x = -right.x;
    share = {{share.to().x, share.from.y}, {-share.size.x, share.size.y}};
  }

  SDL_Texture* scaled = nullptr;
  bool keepsRows = isUpright(place) || isLeaning;
  if (isSlow_ && picture && !paint.grey && edge == Edge::Smooth && keepsRows && right.x > 0 && up.y > 0) {
    Vec2 whole{std::ceil(right.x), std::ceil(up.y)};
    if (whole != picture->part.size) scaled = scaledOf(*picture, whole);
    if (scaled) at = {std::floor(at.x), std::floor(at.y)}, right.x = whole.x, up.y = whole.y;
  }
  if (scaled) batch(scaled, picture, paint);
  Box part = scaled ? all : use(picture, paint);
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
  auto& vertices = batch_->vertices;
  int first = int(vertices.size());
  for (int row = 0; row <= parts; ++row)
    for (int column = 0; column <= parts; ++column) {
      Vec2 share{float(column) / float(parts), float(row) / float(parts)};
      Vec2 pixel = at + up * (1 - share.y) + right * share.x, in = texture.at(share);
      vertices.push_back({{pixel.x, size_.y - pixel.y}, native(colour), inTexture(in.x, in.y)});
    }
  // Divided from the upper left to the lower right: only then drawing without a graphics card knows it for a rectangle.
  for (int row = 0; row < parts; ++row)
    for (int column = 0; column < parts; ++column) {
      int a = first + row * (parts + 1) + column, below = a + parts + 1;
      for (int i : {a, a + 1, below + 1, below + 1, below, a}) batch_->indices.push_back(i);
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
  pieces(place, box, picture, box, paint);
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
  if (fill == Fill::Clockwise && amount < 1) return wedge(place, box, picture, amount, paint);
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
  if (!paint.colour.a || (picture && (!picture->texture || !isHere(*picture->texture)))) return;
  Box part = use(picture, paint);
  int first = int(batch_->vertices.size());
  for (const Corner& corner : corners) {
    Vec2 pixel = place(corner.place);
    Vec2 texture = part.at({corner.texture.x, 1 - corner.texture.y});
    batch_->vertices.push_back(
        {{pixel.x, size_.y - pixel.y}, native(paint.tint().tinted(corner.colour)), inTexture(texture.x, texture.y)});
  }
  for (int index : triangles) batch_->indices.push_back(first + index);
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

void Painter::applyClip() {
  flush();
  if (clips_.empty()) {
    SDL_RenderSetClipRect(renderer_, nullptr);
    return;
  }
  Vec2 from = clips_.back().from, to = clips_.back().to();
  SDL_Rect rect{int(from.x), int(size_.y - to.y), int(to.x - from.x), int(to.y - from.y)};
  SDL_RenderSetClipRect(renderer_, &rect);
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
  flush();
  SDL_Texture* before = SDL_GetRenderTarget(renderer_);
  SDL_Texture* canvas = makeTexture(renderer_, SDL_TEXTUREACCESS_TARGET, width, height);
  if (!canvas || SDL_SetRenderTarget(renderer_, canvas) != 0) return std::make_shared<Texture>(width, height);
  auto outerClips = std::exchange(clips_, {});
  Vec2 outerSize = std::exchange(size_, {float(width), float(height)});
  begin({0, 0, 0, 0});
  draw();
  flush();
  auto pixels = readPixels(width, height);
  SDL_SetRenderTarget(renderer_, before);
  SDL_DestroyTexture(canvas);
  size_ = outerSize;
  clips_ = std::move(outerClips);
  applyClip();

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
  flush();
  int width = int(size_.x), height = int(size_.y);
  auto pixels = readPixels(width, height);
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
