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
  Sized& sized(const Picture& picture, const Size& size);
  // What a frame shows, as a texture of its own; also its pixels, for whoever wants them.
  RendererTexture drawn(const Frame& frame, int width, int height, std::vector<uint32_t>* pixels = nullptr);
  std::vector<uint32_t> pixels(int width, int height) const;  // what was drawn last

  bool hasChanged = false;  // a texture has other pixels now; whoever has drawn it before resets this

private:
  RendererTexture make(int access, int width, int height) const;
  void forgetSized();
  void forgetUnused();

  SDL_Renderer* renderer_;
  int frame_ = 0;
  std::vector<std::weak_ptr<Texture::Copies>> all_;
};

}  // namespace engine
