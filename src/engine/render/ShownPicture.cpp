/*
 * Draws the changed parts of a frame into a texture of its own and copies them from there to the
 * window's surface. The texture stays the render target until bring() is done, since SDL reads
 * pixels back from the current target.
 */
#include "engine/render/ShownPicture.hpp"

#include "engine/Log.hpp"

#include <SDL_video.h>

namespace engine {

void ShownPicture::show(const Frame& frame, int width, int height) {
  SDL_Point size{};
  if (picture_) SDL_QueryTexture(picture_.get(), nullptr, nullptr, &size.x, &size.y);
  if (size.x != width || size.y != height) {
    picture_ = nullptr;
    SDL_Texture* made = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!made) return log::warning("A picture of {} x {} cannot be drawn: {}", width, height, SDL_GetError());
    picture_ = {made, SDL_DestroyTexture};
    // A new texture holds nothing of the last frame, so all of it must be drawn.
    forget();
  }
  auto parts = changes_.since(frame, {width, height});
  SDL_SetRenderTarget(renderer_, picture_.get());
  for (const SDL_Rect& part : parts) frame.draw(renderer_, &part);
  if (window_) bring(parts);
  SDL_SetRenderTarget(renderer_, nullptr);
}

void ShownPicture::bring(const std::vector<SDL_Rect>& parts) const {
  SDL_Surface* surface = SDL_GetWindowSurface(window_);
  if (!surface) return;
  const SDL_Rect whole{0, 0, surface->w, surface->h};
  std::vector<SDL_Rect> brought;
  for (SDL_Rect part : parts) {
    // The surface may be smaller than the picture, and pixels outside it would be written past its
    // memory.
    if (!SDL_IntersectRect(&part, &whole, &part)) continue;
    auto* pixels =
        static_cast<uint8_t*>(surface->pixels) + part.y * surface->pitch + part.x * surface->format->BytesPerPixel;
    SDL_RenderReadPixels(renderer_, &part, surface->format->format, pixels, surface->pitch);
    brought.push_back(part);
  }
  SDL_UpdateWindowSurfaceRects(window_, brought.data(), int(brought.size()));
}

}  // namespace engine
