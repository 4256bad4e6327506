/*
 * Keeps one renderer's copies of textures and makes further pictures out of them. coloured()
 * creates a texture's Copies, uploads its changed rows and marks it as used in this frame; grey()
 * and sized() call it first, so that copies_ exists and stale entries are gone. The textures own
 * their Copies, while all_ only watches them through weak pointers. nextFrame() advances the count
 * by which sizes and sheets grow old.
 */
#include "engine/render/TextureStore.hpp"

#include "engine/Log.hpp"

#include <algorithm>
#include <map>

namespace engine {

// The renderer may end before the texture; then these are gone, and the next one makes its own.
struct Texture::Copies {
  SDL_Renderer* renderer;
  RendererTexture coloured;
  std::map<std::pair<float, float>, RendererTexture> grey;  // of single pictures, by their places
  std::map<std::pair<std::pair<float, float>, TextureStore::Size>, TextureStore::Sized> sized;
  int lastFrame = 0;
  Texture* readAgain = nullptr;  // whose file still has its pixels

  void clear() {
    coloured = nullptr;
    grey.clear();
    sized.clear();
  }
};

static constexpr int unused = 60;  // frames after which something may go

static std::pair<float, float> placeOf(const Picture& picture) { return {picture.part.from.x, picture.part.from.y}; }

// The textures may outlive this store, so their pictures are let go while the renderer still
// exists. With a null renderer the emptied Copies match no later store, which then makes new ones.
TextureStore::~TextureStore() {
  for (auto& known : all_)
    if (auto copies = known.lock()) copies->clear(), copies->renderer = nullptr;
}

RendererTexture TextureStore::make(int access, int width, int height) const {
  SDL_Texture* texture = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, access, width, height);
  if (!texture) {
    log::warning("A picture of {} x {} cannot be drawn: {}", width, height, SDL_GetError());
    return nullptr;
  }
  SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  return {texture, SDL_DestroyTexture};
}

// --- letting go ---

void TextureStore::nextFrame() {
  // Clearing out runs at every 60th frame. At frame 120 a size last asked for in frame 59 goes,
  // while one from frame 60 stays for now.
  if (++frame_ % unused != 0) return;
  Texture::forgetAhead();
  forgetSized();
  forgetUnused();
}

void TextureStore::forgetSized() {
  for (auto& known : all_)
    if (auto copies = known.lock())
      std::erase_if(copies->sized, [this](auto& entry) { return entry.second.lastFrame < frame_ - unused; });
}

static size_t bytesOf(const RendererTexture& texture) {
  int width = 0, height = 0;
  if (texture) SDL_QueryTexture(texture.get(), nullptr, nullptr, &width, &height);
  return size_t(width) * size_t(height) * 4;
}

// Sheets that were not drawn for longest go first. They are read again when something of them is shown.
void TextureStore::forgetUnused() {
  static constexpr size_t most = 200'000'000;  // bytes
  size_t total = 0;
  std::vector<std::shared_ptr<Texture::Copies>> old;
  for (auto& known : all_) {
    auto copies = known.lock();
    if (!copies) continue;
    total += bytesOf(copies->coloured);
    for (auto& [size, copy] : copies->sized) total += bytesOf(copy.texture);
    // Only sheets that can be read again and were not used for more than 60 frames may go; the
    // others just count towards the total.
    if (copies->readAgain && copies->lastFrame < frame_ - unused) old.push_back(std::move(copies));
  }
  std::sort(old.begin(), old.end(), [](auto& a, auto& b) { return a->lastFrame < b->lastFrame; });
  for (size_t i = 0; i < old.size() && total > most; ++i) {
    total -= bytesOf(old[i]->coloured);
    old[i]->readAgain->copies_ = nullptr;
    old[i] = nullptr;
  }
}

// --- making ---

bool TextureStore::isHere(Texture& texture) {
  if (texture.copies_ && texture.copies_->renderer == renderer_) return true;
  texture.copies_ = nullptr;
  texture.loadAhead();
  return texture.isRead();
}

RendererTexture TextureStore::coloured(Texture& texture) {
  if (!texture.copies_ || texture.copies_->renderer != renderer_) {
    texture.copies_ = std::make_shared<Texture::Copies>(renderer_);
    texture.copies_->coloured = make(SDL_TEXTUREACCESS_STATIC, texture.width(), texture.height());
    texture.changedFrom_ = 0, texture.changedTo_ = texture.height();
    std::erase_if(all_, [](auto& known) { return known.expired(); });
    all_.push_back(texture.copies_);
  }
  Texture::Copies& copies = *texture.copies_;
  copies.lastFrame = frame_;
  // Null keeps forgetUnused() away from textures without a file and from those that stay.
  copies.readAgain = texture.file_.empty() || texture.stays ? nullptr : &texture;
  // Only the changed rows are sent: 10 to 14 means four rows, starting at pixel 10 * width. If the
  // texture could not be made, the range is kept.
  if (texture.changedFrom_ < texture.changedTo_ && copies.coloured) {
    auto& sheet = texture.sheet();
    SDL_Rect rows{0, texture.changedFrom_, sheet.width, texture.changedTo_ - texture.changedFrom_};
    SDL_UpdateTexture(copies.coloured.get(), &rows, &sheet.pixels[size_t(rows.y * sheet.width)], sheet.width * 4);
    // Both were made from the old pixels. This also ends every reference that sized() returned for
    // this texture.
    copies.grey.clear();
    copies.sized.clear();
    texture.changedFrom_ = texture.changedTo_ = 0;
    if (!texture.file_.empty()) sheet.pixels = std::vector<uint32_t>();  // "= {}" would keep the memory
    hasChanged = true;
  }
  return copies.coloured;
}

// Reads the current render target. Width and height must be those of the target, as SDL writes the
// whole of it into the buffer.
std::vector<uint32_t> TextureStore::pixels(int width, int height) const {
  std::vector<uint32_t> pixels(size_t(width) * size_t(height));
  SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.data(), width * 4);
  return pixels;
}

RendererTexture TextureStore::drawn(const Frame& frame, int width, int height, std::vector<uint32_t>* pixels) {
  RendererTexture canvas = make(SDL_TEXTUREACCESS_TARGET, width, height);
  if (!canvas || SDL_SetRenderTarget(renderer_, canvas.get()) != 0) return nullptr;
  frame.draw(renderer_);
  if (pixels) *pixels = this->pixels(width, height);
  SDL_SetRenderTarget(renderer_, nullptr);
  return canvas;
}

// --- made from others ---

std::vector<uint32_t> TextureStore::pixelsOf(const Picture& picture) {
  // coloured() drops the pixels of textures with a file from main memory, so they are drawn onto a
  // canvas and read back from the renderer.
  RendererTexture coloured = this->coloured(*picture.texture);
  SDL_Rect part{int(picture.part.from.x), int(picture.part.from.y), int(picture.part.size.x), int(picture.part.size.y)};
  RendererTexture canvas = coloured ? make(SDL_TEXTUREACCESS_TARGET, part.w, part.h) : nullptr;
  if (!canvas || SDL_SetRenderTarget(renderer_, canvas.get()) != 0) return {};
  // Without blending the canvas gets colour and alpha just as the sheet has them, not mixed with
  // what it held before.
  SDL_SetTextureBlendMode(coloured.get(), SDL_BLENDMODE_NONE);
  SDL_SetTextureColorMod(coloured.get(), 255, 255, 255);  // frames leave their colours there
  SDL_SetTextureAlphaMod(coloured.get(), 255);
  SDL_RenderCopy(renderer_, coloured.get(), &part, nullptr);
  auto pixels = this->pixels(part.w, part.h);
  SDL_SetRenderTarget(renderer_, nullptr);
  return pixels;
}

RendererTexture TextureStore::madeOf(const std::vector<uint32_t>& pixels, int width, int height) const {
  RendererTexture texture = pixels.empty() ? nullptr : make(SDL_TEXTUREACCESS_STATIC, width, height);
  if (texture) SDL_UpdateTexture(texture.get(), nullptr, pixels.data(), width * 4);
  return texture;
}

RendererTexture TextureStore::grey(const Picture& picture) {
  coloured(*picture.texture);
  // A new entry is null and stays so if making it fails; it is not tried again until the entries
  // are cleared. The rows were uploaded just above, so the coloured() inside pixelsOf() does not
  // clear the map under `found`.
  auto [found, isNew] = picture.texture->copies_->grey.try_emplace(placeOf(picture));
  if (!isNew) return found->second;
  auto pixels = pixelsOf(picture);
  for (uint32_t& pixel : pixels) {
    // The weights add up to 256, so white stays 255 and pure red becomes 255 * 77 >> 8 = 76.
    uint32_t light = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 151 + (pixel & 255) * 28) >> 8;
    pixel = (pixel & 0xFF000000) | light * 0x010101;
  }
  return found->second = madeOf(pixels, int(picture.part.size.x), int(picture.part.size.y));
}

// Where a row or column of a stretched picture comes from: two old ones, and how much of the second, of 256.
struct Between {
  size_t first, second;
  uint32_t share;
};
// Matches the middles of the pixels. From 2 to 4 the places are -0.25, 0.25, 0.75 and 1.25; the
// clamp makes the outer ones 0 and 1, and the shares are 0, 64, 192 and 0. `count` must be at
// least 1.
static std::vector<Between> between(int count, int newCount) {
  std::vector<Between> all;
  for (int i = 0; i < newCount; ++i) {
    float at = (float(i) + 0.5f) * float(count) / float(newCount) - 0.5f;
    at = std::clamp(at, 0.f, float(count - 1));
    size_t first = size_t(at);
    all.push_back({first, std::min(first + 1, size_t(count - 1)), uint32_t((at - float(first)) * 256)});
  }
  return all;
}

RendererTexture TextureStore::stretched(const Picture& picture, int width, int height) {
  auto from = pixelsOf(picture);
  if (from.empty()) return nullptr;
  auto columns = between(int(picture.part.size.x), width), rows = between(int(picture.part.size.y), height);
  std::vector<uint32_t> to;
  to.reserve(columns.size() * rows.size());
  for (const Between& row : rows) {
    const uint32_t* upper = &from[row.first * size_t(picture.part.size.x)];
    const uint32_t* lower = &from[row.second * size_t(picture.part.size.x)];
    for (const Between& column : columns) {
      uint32_t alpha = 0, red = 0, green = 0, blue = 0;
      // The four shares add up to 65536, and each is weighted by its pixel's alpha. The largest
      // colour sum, 255 * 255 * 65536, still fits into 32 bits, even with the rounding in mean().
      auto add = [&](uint32_t pixel, uint32_t share) {
        share *= pixel >> 24;
        alpha += share;
        red += share * (pixel >> 16 & 255), green += share * (pixel >> 8 & 255), blue += share * (pixel & 255);
      };
      add(upper[column.first], (256 - row.share) * (256 - column.share));
      add(upper[column.second], (256 - row.share) * column.share);
      add(lower[column.first], row.share * (256 - column.share));
      add(lower[column.second], row.share * column.share);
      auto mean = [&](uint32_t sum) { return (sum + alpha / 2) / alpha; };
      // Half opaque white and half transparent black give alpha 128 and still full white. Where
      // all four are transparent, mean() would divide by zero, so the pixel is 0.
      to.push_back(alpha ? (alpha + 32768) >> 16 << 24 | mean(red) << 16 | mean(green) << 8 | mean(blue) : 0);
    }
  }
  return madeOf(to, width, height);
}

TextureStore::Sized& TextureStore::sized(const Picture& picture, const Size& size) {
  coloured(*picture.texture);
  Sized& copy = picture.texture->copies_->sized[{placeOf(picture), size}];
  // Counts frames in a row, however often one frame asks: frames 10, 11 and 12 give 3, and a gap
  // starts again at 1.
  if (copy.lastFrame != frame_) copy.frames = copy.lastFrame == frame_ - 1 ? copy.frames + 1 : 1;
  copy.lastFrame = frame_;
  return copy;
}

}  // namespace engine
