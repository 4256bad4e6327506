// What a window shows while the processor draws it. Only what differs from the last frame is drawn anew and brought to
// the window. The picture is kept here, as SDL promises nothing about one that was shown.
#pragma once
#include "engine/render/Changes.hpp"
#include "engine/render/Frame.hpp"

struct SDL_Window;

namespace engine {

class ShownPicture {
public:
  ShownPicture(SDL_Renderer* renderer, SDL_Window* window)
      : renderer_(renderer), window_(window) {}  // no window: unseen

  void show(const Frame& frame, int width, int height);
  void forget() { changes_.forget(); }  // the next frame is drawn and shown as a whole

private:
  void bring(const std::vector<SDL_Rect>& parts) const;

  SDL_Renderer* renderer_;
  SDL_Window* window_;
  RendererTexture picture_;
  Changes changes_;
};

}  // namespace engine
