// One picture before it is drawn: triangles in their order, and what they share. Frames can be compared, so that one
// that equals the last costs nothing.
#pragma once
#include "engine/Geometry.hpp"

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

#include <SDL_render.h>

namespace engine {

using RendererTexture = std::shared_ptr<SDL_Texture>;  // lives until the last frame that shows it is drawn

class Frame {
public:
  using Pixels = std::array<int, 4>;  // x, y, width and height, y down

  bool replaces = false;  // covers what is below instead of mixing with it

  void begin(Colour background);
  void clip(Pixels to) { clip_ = to; }  // for what comes next
  // Also for what comes next; no texture: plain colours.
  void use(const RendererTexture& texture, SDL_BlendMode blend) {
    if (!batches_.empty() && batches_.back().isFor(texture, blend, clip_)) return;
    batches_.push_back({texture, blend, clip_, corners_.size(), indices_.size()});
  }
  int corner(const SDL_Vertex& corner) {  // its number, for triangles with this texture
    corners_.push_back(corner);
    return int(corners_.size() - batches_.back().corner) - 1;
  }
  void triangle(int a, int b, int c) { indices_.insert(indices_.end(), {a, b, c}); }

  void draw(SDL_Renderer* renderer) const;
  bool operator==(const Frame& other) const;

private:
  struct Batch {
    RendererTexture texture;
    SDL_BlendMode blend;
    Pixels clip;
    size_t corner, index;  // the first ones

    bool isFor(const RendererTexture& other, SDL_BlendMode otherBlend, const Pixels& otherClip) const {
      return texture == other && blend == otherBlend && clip == otherClip;
    }
    bool operator==(const Batch&) const = default;
  };

  Colour background_;
  Pixels clip_{};
  std::vector<Batch> batches_;
  std::vector<SDL_Vertex> corners_;
  std::vector<int> indices_;
};

}  // namespace engine
