// The textures as one renderer has them: as they are, without their colours, and in the sizes in which they are shown.
// Those that were not drawn for long go, and come again from their files.
#pragma once
#include "engine/render/Frame.hpp"
#include "engine/render/Picture.hpp"

#include <array>
#include <utility>
#include <vector>

namespace engine {

class TextureStore {
public:
  // A picture in one size. Stretching it each time costs more than keeping it, once the size is steady.
  struct Sized {
    RendererTexture texture;  // null: not yet
    int frames = 0, lastFrame = 0;

    bool isDue() const { return !texture && frames >= 3; }
  };
  using Size = std::array<float, 5>;  // whatever tells one apart from others of the same picture

  explicit TextureStore(SDL_Renderer* renderer) : renderer_(renderer) {}  // the renderer must end later
  ~TextureStore();
  TextureStore(const TextureStore&) = delete;

  void nextFrame();
  bool isFirstFrame() const { return frame_ <= 1; }
  bool isHere(Texture& texture);  // else its pixels are being read

  // Null, with a warning: it cannot be drawn.
  RendererTexture coloured(Texture& texture);
  RendererTexture grey(const Picture& picture);
  // Pixels count as much as they are visible. SDL mixes in the dark shadow beside a light edge, which leaves dots
  // there.
  RendererTexture stretched(const Picture& picture, int width, int height);
  Sized& sized(const Picture& picture, const Size& size);
  // What a frame shows, as a texture of its own; also its pixels, for those who want them.
  RendererTexture drawn(const Frame& frame, int width, int height, std::vector<uint32_t>* pixels = nullptr);
  std::vector<uint32_t> pixels(int width, int height) const;  // what was drawn last

  bool hasChanged = false;  // a texture has other pixels now; the painter resets this once it is drawn

private:
  RendererTexture make(int access, int width, int height) const;
  RendererTexture madeOf(const std::vector<uint32_t>& pixels, int width, int height) const;
  std::vector<uint32_t> pixelsOf(const Picture& picture);  // in its own size; none: it cannot be drawn
  void forgetSized();
  void forgetUnused();

  SDL_Renderer* renderer_;
  int frame_ = 0;
  std::vector<std::weak_ptr<Texture::Copies>> all_;
};

}  // namespace engine
