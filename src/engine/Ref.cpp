#include "engine/Ref.hpp"

#include <cstdio>
#include <cstdlib>
#include <vector>

namespace engine {

// Slots are used again under a new generation. The table is never freed: static objects that end after main() still
// look into it. Slot 0 belongs to nobody.
struct Slots {
  std::vector<uint32_t> generations{0};
  std::vector<uint32_t> free;
};
static Slots& slots() {
  static Slots& all = *new Slots;
  return all;
}

Tracked::Tracked() {
  auto& [generations, free] = slots();
  if (free.empty()) {
    slot_ = uint32_t(generations.size());
    generations.push_back(1);
  } else {
    slot_ = free.back();
    free.pop_back();
  }
}

Tracked::~Tracked() {
  end();
  slots().free.push_back(slot_);
}

void Tracked::end() { ++slots().generations[slot_]; }

uint32_t Tracked::generation(uint32_t slot) { return slots().generations[slot]; }

void emptyRefUsed(const char* what) {
  std::fprintf(stderr, "An empty reference was used: %s\n", what);
  std::abort();
}

}  // namespace engine
