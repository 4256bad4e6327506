// One picture before it is drawn: triangles in their order, and what they share. Frames can be compared, so that one
// that equals the last costs nothing.
#pragma once
#include "engine/Geometry.hpp"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include <SDL_render.h>

namespace engine {

using RendererTexture = std::shared_ptr<SDL_Texture>;  // lives until the last frame that shows it is drawn

class Frame {
public:
  bool replaces = false;  // covers what is below instead of mixing with it

  void begin(Colour background);
  void clip(const SDL_Rect& to) { clip_ = to; }  // for what comes next
  // Also for what comes next; no texture: plain colours.
  void use(const RendererTexture& texture, SDL_BlendMode blend) {
    if (!batches_.empty() && batches_.back().isFor(texture, blend, clip_)) return;
    batches_.push_back({texture, blend, clip_, corners_.size(), indices_.size()});
  }
  int corner(const SDL_Vertex& corner) {  // its number, for triangles with this texture
    corners_.push_back(corner);
    return int(corners_.size() - batches_.back().corner) - 1;
  }
  void triangle(int a, int b, int c);

  void draw(SDL_Renderer* renderer, const SDL_Rect* part = nullptr) const;  // without a part: all of it
  bool operator==(const Frame& other) const;

private:
  friend class Changes;
  struct Batch {
    RendererTexture texture;
    SDL_BlendMode blend;
    SDL_Rect clip;
    size_t corner, index;  // the first ones

    bool isFor(const RendererTexture& other, SDL_BlendMode otherBlend, const SDL_Rect& otherClip) const {
      return texture == other && blend == otherBlend && SDL_RectEquals(&clip, &otherClip);
    }
    bool operator==(const Batch& other) const {
      return isFor(other.texture, other.blend, other.clip) && corner == other.corner && index == other.index;
    }
  };

  std::span<const int> indicesOf(size_t batch) const;

  Colour background_;
  SDL_Rect clip_{};
  std::vector<Batch> batches_;
  std::vector<SDL_Vertex> corners_;
  std::vector<int> indices_;
  std::vector<SDL_Rect> seen_;  // the pixels of each triangle, as far as they are in its clip
};

}  // namespace engine
