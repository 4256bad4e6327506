#include "engine/render/Frame.hpp"

#include <cstring>

namespace engine {

void Frame::begin(Colour background) {
  background_ = background;
  batches_.clear();
  corners_.clear();
  indices_.clear();
}

void Frame::draw(SDL_Renderer* renderer) const {
  SDL_SetRenderDrawColor(renderer, background_.r, background_.g, background_.b, background_.a);
  SDL_RenderClear(renderer);
  for (size_t i = 0; i < batches_.size(); ++i) {
    const Batch& batch = batches_[i];
    bool isLast = i + 1 == batches_.size();
    size_t corners = (isLast ? corners_.size() : batches_[i + 1].corner) - batch.corner;
    size_t indices = (isLast ? indices_.size() : batches_[i + 1].index) - batch.index;
    if (!indices) continue;
    if (i == 0 || batch.clip != batches_[i - 1].clip) {
      SDL_Rect clip{batch.clip[0], batch.clip[1], batch.clip[2], batch.clip[3]};
      SDL_RenderSetClipRect(renderer, &clip);
    }
    SDL_BlendMode blend = replaces ? SDL_BLENDMODE_NONE : batch.blend;
    if (batch.texture)
      SDL_SetTextureBlendMode(batch.texture.get(), blend);
    else
      SDL_SetRenderDrawBlendMode(renderer, blend);
    SDL_RenderGeometry(renderer, batch.texture.get(), &corners_[batch.corner], int(corners), &indices_[batch.index],
                       int(indices));
  }
  SDL_RenderSetClipRect(renderer, nullptr);
}

bool Frame::operator==(const Frame& other) const {
  if (background_ != other.background_ || batches_ != other.batches_ || indices_ != other.indices_) return false;
  if (corners_.size() != other.corners_.size()) return false;
  return corners_.empty() || !std::memcmp(corners_.data(), other.corners_.data(), corners_.size() * sizeof(SDL_Vertex));
}

}  // namespace engine
