// Where a frame differs from the one before it, so that the rest need not be drawn again. The picture is divided into
// cells; each keeps one number for whatever is drawn there.
#pragma once
#include <cstdint>
#include <vector>

#include <SDL_rect.h>

namespace engine {

class Frame;

class Changes {
public:
  // Boxes, apart from each other, that hold all that is different. Their pixels are those of the whole frame when it is
  // drawn within each of them.
  std::vector<SDL_Rect> since(const Frame& frame, SDL_Point size);
  void forget() { cells_.clear(); }  // the next frame differs everywhere

private:
  template <class Act>
  static void eachTriangle(const Frame& frame, Act act);

  std::vector<uint64_t> cells_;
};

}  // namespace engine
