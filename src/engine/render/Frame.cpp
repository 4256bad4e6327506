/*
 * Gathers triangles into batches that share texture, blending and clip, and later hands each batch
 * to SDL in one call. A batch stores only where its corners and indices start; the next batch, or
 * the end of the list, tells where they stop. A batch must therefore be in use before a triangle
 * is added.
 */
#include "engine/render/Frame.hpp"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace engine {

void Frame::begin(Colour background) {
  background_ = background;
  batches_.clear();
  corners_.clear();
  indices_.clear();
  seen_.clear();
}

// The numbers count from the batch's first corner. The box kept for partial drawing is rounded
// outwards and cut to the clip: 10.2 to 19.5 under a clip ending at 15 gives x 10, width 5.
void Frame::triangle(int a, int b, int c) {
  indices_.insert(indices_.end(), {a, b, c});
  const SDL_Vertex* corners = &corners_[batches_.back().corner];
  auto [left, right] = std::minmax({corners[a].position.x, corners[b].position.x, corners[c].position.x});
  auto [top, bottom] = std::minmax({corners[a].position.y, corners[b].position.y, corners[c].position.y});
  const SDL_Rect& clip = batches_.back().clip;
  int x = int(std::max(float(clip.x), std::floor(left))), y = int(std::max(float(clip.y), std::floor(top)));
  int endX = int(std::min(float(clip.x + clip.w), std::ceil(right)));
  int endY = int(std::min(float(clip.y + clip.h), std::ceil(bottom)));
  seen_.push_back({x, y, std::max(endX - x, 0), std::max(endY - y, 0)});
}

void Frame::draw(SDL_Renderer* renderer, const SDL_Rect* part) const {
  SDL_SetRenderDrawColor(renderer, background_.r, background_.g, background_.b, background_.a);
  if (part) {
    // Without blending, even a transparent background replaces the old pixels.
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_NONE);
    SDL_RenderFillRect(renderer, part);
  } else {
    SDL_RenderClear(renderer);
  }
  std::vector<int> inPart;
  for (size_t i = 0; i < batches_.size(); ++i) {
    const Batch& batch = batches_[i];
    SDL_Rect clip = batch.clip;
    if (part && !SDL_IntersectRect(&batch.clip, part, &clip)) continue;
    std::span<const int> triangles = indicesOf(i);
    if (part) {
      inPart.clear();
      // There is one box per three indices, so index 12 of the whole frame belongs to box 4.
      for (size_t at = 0; at < triangles.size(); at += 3)
        if (SDL_HasIntersection(&seen_[(batch.index + at) / 3], part))
          inPart.insert(inPart.end(), &triangles[at], &triangles[at] + 3);
      triangles = inPart;
    }
    if (triangles.empty()) continue;
    SDL_RenderSetClipRect(renderer, &clip);
    SDL_BlendMode blend = replaces ? SDL_BLENDMODE_NONE : batch.blend;
    if (batch.texture)
      SDL_SetTextureBlendMode(batch.texture.get(), blend);
    else
      SDL_SetRenderDrawBlendMode(renderer, blend);
    size_t corners = (i + 1 < batches_.size() ? batches_[i + 1].corner : corners_.size()) - batch.corner;
    SDL_RenderGeometry(renderer, batch.texture.get(), &corners_[batch.corner], int(corners), triangles.data(),
                       int(triangles.size()));
  }
  SDL_RenderSetClipRect(renderer, nullptr);
}

std::span<const int> Frame::indicesOf(size_t batch) const {
  size_t first = batches_[batch].index;
  size_t end = batch + 1 < batches_.size() ? batches_[batch + 1].index : indices_.size();
  return {indices_.data() + first, end - first};
}

// Corners are compared byte by byte, so 0 and -0 differ, which costs no more than another drawing.
// Textures count as equal by pointer, whatever their pixels.
bool Frame::operator==(const Frame& other) const {
  if (background_ != other.background_ || batches_ != other.batches_ || indices_ != other.indices_) return false;
  if (corners_.size() != other.corners_.size()) return false;
  return corners_.empty() || !std::memcmp(corners_.data(), other.corners_.data(), corners_.size() * sizeof(SDL_Vertex));
}

}  // namespace engine
