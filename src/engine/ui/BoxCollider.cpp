#include "engine/ui/BoxCollider.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Sprite.hpp"

#include <algorithm>

namespace engine {

static std::vector<BoxCollider*> working;

void BoxCollider::fields(Fields& f) {
  f.add<&BoxCollider::offset, &BoxCollider::comesFirst>(this);
  f.named("box", size);  // every object has a key `size` of its own
}
void BoxCollider::enabled() { working.push_back(this); }
void BoxCollider::disabled() { std::erase(working, this); }

bool BoxCollider::contains(Vec2 world) const {
  return Box{offset - size / 2, size}.contains(object.place.toLocal(world));
}

// A collider is as high as the topmost picture of its object. One without pictures is as high as its place on the
// ground.
static uint64_t height(BoxCollider& collider) {
  float alpha = 1;
  uint64_t highest = 0;
  for (StageGraphic* graphic : collider.object.below<StageGraphic>(false))
    highest = std::max(highest, stageKey(*graphic, alpha));
  return highest ? highest : stageKey(collider.object);
}

std::vector<BoxCollider*> BoxCollider::at(Vec2 world) {
  std::vector<std::pair<std::pair<bool, uint64_t>, BoxCollider*>> hit;
  for (BoxCollider* collider : working)
    if (collider->contains(world)) hit.push_back({{collider->comesFirst, height(*collider)}, collider});
  std::stable_sort(hit.begin(), hit.end(), [](auto& a, auto& b) { return a.first > b.first; });
  std::vector<BoxCollider*> colliders;
  for (auto& [key, collider] : hit) colliders.push_back(collider);
  return colliders;
}

static Known<BoxCollider> boxCollider{"BoxCollider"};

}  // namespace engine
