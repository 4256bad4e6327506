// Pictures and the sheets of pixels they are cut from. Both know their sizes without a window, so layouts work
// headless; pixels are read from the file when something is first drawn.
#pragma once
#include "engine/Geometry.hpp"
#include "engine/render/SheetFile.hpp"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// Pixels are 0xAARRGGBB, rows from the top, colours not multiplied by alpha.
class Texture {
public:
  explicit Texture(std::string file);  // a sheet; if it cannot be read, one warning, and nothing is drawn from it
  Texture(int width, int height, std::vector<uint32_t> pixels = {});  // transparent without pixels
  ~Texture();
  Texture(const Texture&) = delete;

  void loadAhead();     // begins to read the file while the game goes on; forgotten if nothing is drawn from it soon
  bool isRead() const;  // nobody has to wait for its pixels
  bool stays = false;   // also when there are many others; else the painter may let it go and read it again
  int width();
  int height();
  const std::vector<uint32_t>& pixels();
  void write(int x, int y, int width, int height, const uint32_t* pixels);
  void blur(int radius);  // for backdrops: draw them small, then blur them by a few pixels

private:
  friend class TextureStore;
  Sheet& sheet();
  static std::vector<Texture*>& ahead();  // those that are read ahead
  static void forgetAhead();              // for once a second

  std::string file_;
  Sheet sheet_;
  struct Coming;  // being read by another thread
  std::shared_ptr<Coming> coming_;
  int changedFrom_ = 0, changedTo_ = 0;  // rows that the painter has not seen yet
  struct Copies;                         // the renderer's own
  std::shared_ptr<Copies> copies_;
};

// The borders of a picture that keep their size when it is stretched.
struct Border {
  float left = 0, bottom = 0, right = 0, top = 0;
  constexpr bool operator==(const Border&) const = default;
};

// A part of a texture. Sizes are in units, the same whatever the density of the atlas it comes from.
struct Picture {
  std::string name;
  std::shared_ptr<Texture> texture;
  Box part;                // in pixels of the texture, seen from its upper left corner
  Vec2 size;               // in units
  Vec2 pivot{0.5f, 0.5f};  // as a share of the size
  Border border;           // in units

  Box standing() const { return {-(pivot * size), size}; }  // the box it fills when it stands on its pivot
};

Picture whole(std::shared_ptr<Texture> texture);  // one unit a pixel

}  // namespace engine
