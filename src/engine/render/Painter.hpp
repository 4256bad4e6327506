// Draws onto a window or into memory. Whatever is drawn has a box, and a placement that leads from there to the
// screen's pixels, y up. Nothing is drawn before show(), and nothing at all when the window shows the same already.
// Without a graphics card only what has changed is drawn.
//
//   painter.begin(Colour::rgb(0xA9D977));
//   painter.picture(place, tree->standing(), *tree);
//   painter.show();
#pragma once
#include "engine/Geometry.hpp"
#include "engine/render/Picture.hpp"

#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

namespace engine {

class Frame;
class ShownPicture;
struct TextLayout;
class TextureStore;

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

  // Owns neither. The window shows what the processor draws; a graphics card knows its own.
  Painter(SDL_Renderer* renderer, Vec2 size, SDL_Window* window = nullptr);
  ~Painter();
  Painter(const Painter&) = delete;

  Vec2 size() const { return size_; }  // in pixels
  void resize(Vec2 size);
  void begin(Colour background);        // a new frame
  bool show();                          // puts the finished frame on the window; false: it is there already
  void showAgain() { isLost_ = true; }  // the window has lost what it showed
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
  // Letters.cpp. `from` is the lower left corner of the box it was laid out for. Parts may have colours of their own.
  void text(const Affine& place, Vec2 from, const TextLayout& layout, const Paint& paint = {});

  // Nothing is drawn outside of this box of pixels, nor outside of those pushed before, until it is popped.
  void pushClip(Box pixels);
  void popClip();

  // What `draw` draws, as a texture of its own: snapshots, backdrops, previews. The size is in pixels.
  std::shared_ptr<Texture> snapshot(Vec2 size, const std::function<void()>& draw);
  // The frame so far. False, with a warning, if the file cannot be written.
  bool savePicture(const std::string& file);

private:
  static constexpr Box all{{0, 0}, {1, 1}};  // the share of a picture that is the whole one
  static bool isUpright(const Affine& place);
  static Vec2 rounded(Vec2 point);

  // --- boxes and triangles ---
  enum class Edge { Smooth, Whole };  // where edges may lie: anywhere, or between pixels only, so that no seam shows
  void quad(const Affine& place, Box box, const Picture* picture, Box share, const Paint& paint, Edge edge);
  static int partsOf(const Picture* picture, Vec2 right, Vec2 up);
  void grid(Vec2 at, Vec2 right, Vec2 up, Box texture, Colour colour, int parts);
  void rows(Vec2 at, float wide, Vec2 up, Box texture, Colour colour);

  // --- Pieces.cpp ---
  void part(const Affine& place, Box piece, const Picture& picture, Box share, Box kept, const Paint& paint);
  void pieces(const Affine& place, Box box, const Picture& picture, Box kept, const Paint& paint);
  bool inOnePiece(const Affine& place, Box box, const Picture& picture, const Paint& paint);
  void wedge(const Affine& place, Box box, const Picture& picture, float amount, const Paint& paint);

  // --- what is drawn from, and where ---
  bool isDrawn(const Picture* picture, const Paint& paint);
  std::optional<Box> use(const Picture* picture, const Paint& paint);
  void use(const std::shared_ptr<SDL_Texture>& texture, const Paint& paint);
  std::shared_ptr<SDL_Texture> stretched(const Picture& picture, Vec2 size);
  Frame apart(Vec2 size, const std::function<void()>& draw);
  Box visible() const;
  bool isVisible(Vec2 low, Vec2 high, float around = 0) const;
  void applyClip();

  Vec2 size_;
  SDL_Renderer* renderer_;
  std::unique_ptr<TextureStore> textures_;
  std::unique_ptr<Frame> frame_, shown_;  // what is being drawn, and what the window shows
  bool isShown_ = false;                  // both are the same one
  bool isLost_ = true;
  bool isSlow_ = false;                    // there is no graphics card
  std::unique_ptr<ShownPicture> picture_;  // of the processor
  std::vector<Box> clips_;
};

}  // namespace engine
