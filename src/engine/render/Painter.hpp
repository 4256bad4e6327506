// Draws onto a window or into memory. Whatever is drawn has a box, and a placement that leads from there to the
// screen's pixels, y up. Calls that follow each other and share a texture reach the screen together.
//
//   painter.begin(Colour::rgb(0xA9D977));
//   painter.picture(place, tree->standing(), *tree);
//   painter.show();
#pragma once
#include "engine/Geometry.hpp"
#include "engine/render/Picture.hpp"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

struct TextLayout;

// How something is drawn, besides its place.
struct Paint {
  Colour colour;          // tints it; the alpha makes it transparent
  bool grey = false;      // without its colours
  bool additive = false;  // adds light instead of covering

  Colour tint() const { return grey ? colour.grey() : colour; }
};

class Painter {
public:
  enum class Fill { Right, Left, Up, Down, Clockwise };  // where a part of a picture grows to; clockwise from the top

  struct Corner {
    Vec2 place;    // before the placement
    Vec2 texture;  // as a share of the picture, from its lower left corner
    Colour colour;
  };

  Painter(SDL_Renderer* renderer, Vec2 size);  // does not own the renderer
  ~Painter();
  Painter(const Painter&) = delete;

  Vec2 size() const { return size_; }  // in pixels
  void resize(Vec2 size) { size_ = size; }
  void begin(Colour background);  // a new frame
  void show();                    // puts the finished frame on the window
  // Whether it waits for pictures that are still being read. A window goes on and shows them a moment later.
  bool waits = true;

  void box(const Affine& place, Box box, const Paint& paint);
  void picture(const Affine& place, Box box, const Picture& picture, const Paint& paint = {});  // stretched to the box
  void sliced(const Affine& place, Box box, const Picture& picture, const Paint& paint = {});   // its borders are not
  // Repeated. `shift` moves the pattern, in pictures.
  void tiled(const Affine& place, Box box, const Picture& picture, const Paint& paint = {}, Vec2 shift = {});
  // Only a share of it, 0 to 1.
  void filled(const Affine& place, Box box, const Picture& picture, Fill fill, float amount, const Paint& paint = {});
  // Triangles: three indices each. Without a picture they are plain.
  void mesh(const Affine& place, std::span<const Corner> corners, std::span<const int> triangles,
            const Picture* picture = nullptr, const Paint& paint = {});
  // `from` is the lower left corner of the box it was laid out for. Parts may have colours of their own.
  void text(const Affine& place, Vec2 from, const TextLayout& layout, const Paint& paint = {});

  // Nothing is drawn outside of this box of pixels, nor outside of those pushed before, until it is popped.
  void pushClip(Box pixels);
  void popClip();

  // What `draw` draws, as a texture of its own: snapshots, backdrops, previews. The size is in pixels.
  std::shared_ptr<Texture> snapshot(Vec2 size, const std::function<void()>& draw);
  // The frame so far. False, with a warning, if the file cannot be written.
  bool savePicture(const std::string& file);

private:
  struct Batch;
  enum class Edge { Smooth, Whole };  // where edges may lie: anywhere, or between pixels only, so that no seam shows
  void quad(const Affine& place, Box box, const Picture* picture, Box share, const Paint& paint, Edge edge);
  static int partsOf(const Picture* picture, Vec2 right, Vec2 up);
  void grid(Vec2 at, Vec2 right, Vec2 up, Box texture, Colour colour, int parts);
  void rows(Vec2 at, float wide, Vec2 up, Box texture, Colour colour);
  void part(const Affine& place, Box piece, const Picture& picture, Box share, Box kept, const Paint& paint);
  void pieces(const Affine& place, Box box, const Picture& picture, Box kept, const Paint& paint);
  void wedge(const Affine& place, Box box, const Picture& picture, float amount, const Paint& paint);

  Box use(const Picture* picture, const Paint& paint);
  void batch(SDL_Texture* texture, const Picture* picture, const Paint& paint);
  SDL_Texture* copyOf(Texture& texture);
  SDL_Texture* greyOf(const Picture& picture);
  SDL_Texture* scaledOf(const Picture& picture, Vec2 size);
  bool isHere(Texture& texture);
  void forgetScaled();
  void forgetUnused();
  std::vector<uint32_t> readPixels(int width, int height);
  Box visible() const;
  void applyClip();
  void flush();

  Vec2 size_;
  SDL_Renderer* renderer_;
  std::unique_ptr<Batch> batch_;
  bool isSlow_ = false;  // there is no graphics card
  int frame_ = 0;
  std::vector<Box> clips_;
};

}  // namespace engine
