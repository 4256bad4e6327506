/*
 * Keeps the pixels of a texture, which are given in memory or read from a file as late as
 * possible. A file's pixels arrive in sheet(), which takes them from the thread that loadAhead()
 * began or reads them itself; the methods that need pixels go through it. Textures read ahead
 * stand in one shared list, where forgetAhead() drops what nobody used. write() and blur() also
 * note which rows they changed.
 */
#include "engine/render/Picture.hpp"

#include "engine/Log.hpp"

#include <algorithm>
#include <chrono>
#include <future>

namespace engine {

struct ReadSheet {
  // readSheet leaves this alone when it fails, so a broken file becomes one transparent pixel. As
  // that is not empty, the file is not read again for every call.
  Sheet sheet{1, 1, {0}};
  std::string error;
};
static ReadSheet read(const std::string& file) {  // on any thread
  ReadSheet result;
  result.error = readSheet(file, result.sheet);
  return result;
}

struct Texture::Coming {
  // A future from std::async waits for its thread when it is destroyed, so letting go of an
  // unfinished read blocks.
  std::future<ReadSheet> sheet;
  int seconds = 0;
};

Texture::Texture(std::string file) : file_(std::move(file)) {}
Texture::Texture(int width, int height, std::vector<uint32_t> pixels) : sheet_{width, height, std::move(pixels)} {
  sheet_.pixels.resize(size_t(width) * size_t(height));
}
// The list holds bare pointers, which forgetAhead() would follow after the texture is gone.
Texture::~Texture() { std::erase(ahead(), this); }

std::vector<Texture*>& Texture::ahead() {
  static auto& all = *new std::vector<Texture*>;  // never freed: some textures end after it would
  return all;
}

void Texture::loadAhead() {
  if (file_.empty() || coming_ || copies_ || !sheet_.pixels.empty()) return;
  coming_ = std::make_shared<Coming>();
  coming_->sheet = std::async(std::launch::async, read, file_);
  ahead().push_back(this);
}

// A page may name pictures far below its edge, which the player never sees.
void Texture::forgetAhead() {
  static constexpr int patience = 5;
  std::erase_if(ahead(), [](Texture* texture) {
    // The sixth call after loadAhead() drops the pixels, or a later one if the thread is still
    // busy then.
    if (texture->coming_ && ++texture->coming_->seconds > patience && texture->isRead()) texture->coming_.reset();
    return !texture->coming_;
  });
}

bool Texture::isRead() const {
  if (!coming_) return file_.empty() || !sheet_.pixels.empty();
  return coming_->sheet.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

Sheet& Texture::sheet() {
  if (!sheet_.pixels.empty() || file_.empty()) return sheet_;
  // get() waits for the thread if need be and works once per future, hence the reset.
  ReadSheet got = coming_ ? coming_->sheet.get() : read(file_);
  coming_.reset();
  sheet_ = std::move(got.sheet);
  if (!got.error.empty()) log::warning("Picture {} cannot be read: {}", file_, got.error);
  return sheet_;
}
int Texture::width() { return sheet_.width ? sheet_.width : sheet().width; }
int Texture::height() { return sheet_.height ? sheet_.height : sheet().height; }
const std::vector<uint32_t>& Texture::pixels() { return sheet().pixels; }

void Texture::write(int x, int y, int width, int height, const uint32_t* pixels) {
  Sheet& to = sheet();
  for (int row = 0; row < height; ++row)
    std::copy_n(pixels + row * width, width, to.pixels.begin() + (y + row) * to.width + x);
  // An empty range starts anew, else both are joined: rows 10 to 14, then 2 to 5, give 2 to 14.
  bool unseen = changedFrom_ < changedTo_;
  changedFrom_ = unseen ? std::min(changedFrom_, y) : y;
  changedTo_ = unseen ? std::max(changedTo_, y + height) : y + height;
}

// Each pixel becomes the mean of its neighbours in one direction; colours count as much as they are visible.
static void blurLine(uint32_t* pixels, int count, int step, int radius, std::vector<uint32_t>& line) {
  line.resize(size_t(count));
  for (int i = 0; i < count; ++i) line[size_t(i)] = pixels[i * step];
  uint64_t a = 0, r = 0, g = 0, b = 0;
  auto add = [&](int i, int sign) {
    uint32_t pixel = line[size_t(std::clamp(i, 0, count - 1))];
    // With sign -1 this wraps round, and so do the sums, which makes it a subtraction.
    uint64_t alpha = uint64_t(int64_t(pixel >> 24) * sign);
    a += alpha, r += alpha * (pixel >> 16 & 255), g += alpha * (pixel >> 8 & 255), b += alpha * (pixel & 255);
  };
  for (int i = -radius; i <= radius; ++i) add(i, 1);
  for (int i = 0; i < count; ++i) {
    // With radius 1, an opaque red pixel between two clear ones gives alpha 255 / 3 = 85 but red
    // 255 * 255 / 255 = 255, so clear neighbours do not darken it. Without any alpha there is
    // nothing to divide by.
    if (a)
      pixels[i * step] = uint32_t(a / uint64_t(2 * radius + 1) << 24 | r / a << 16 | g / a << 8 | b / a);
    else
      pixels[i * step] = 0;
    add(i - radius, -1);
    add(i + radius + 1, 1);
  }
}

void Texture::blur(int radius) {
  Sheet& of = sheet();
  std::vector<uint32_t> line;
  for (int pass = 0; pass < 3; ++pass) {  // three simple means are close to a soft one
    for (int y = 0; y < of.height; ++y) blurLine(&of.pixels[size_t(y * of.width)], of.width, 1, radius, line);
    for (int x = 0; x < of.width; ++x) blurLine(&of.pixels[size_t(x)], of.height, of.width, radius, line);
  }
  changedFrom_ = 0, changedTo_ = of.height;
}

Picture whole(std::shared_ptr<Texture> texture) {
  Vec2 size{float(texture->width()), float(texture->height())};
  Picture picture;
  picture.texture = std::move(texture);
  picture.part = {{}, size};
  picture.size = size;
  return picture;
}

}  // namespace engine
