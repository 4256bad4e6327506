/*
 * Keeps a list of the stage graphics that are enabled and draws single pictures of an atlas in
 * world units. Each graphic remembers its own slot in that list, so it can leave without a search.
 * Size, hit test and drawing of a Sprite all go through the same constant between pixels and world
 * units.
 */
#include "engine/ui/Sprite.hpp"

#include "engine/Fields.hpp"
#include "engine/render/Painter.hpp"

namespace engine {

// --- StageGraphic ---

static std::vector<StageGraphic*> working;
const std::vector<StageGraphic*>& StageGraphic::shown() { return working; }

static uint64_t lastAge = 0;
StageGraphic::StageGraphic() : age_(++lastAge) { touch = false; }  // the stage is tapped through its colliders

void StageGraphic::fields(Fields& f) {
  Graphic::fields(f);
  f.add<&StageGraphic::order>(this);
}
void StageGraphic::enabled() {
  slot_ = working.size();
  working.push_back(this);
}
// The last graphic moves into the freed slot and learns its new index: when a leaves a, b, c, the
// list becomes c, b. Its order therefore says nothing about age or depth, which is why age_
// exists.
void StageGraphic::disabled() {
  working[slot_] = working.back();
  working[slot_]->slot_ = slot_;
  working.pop_back();
}

// --- Sprite ---

void Sprite::fields(Fields& f) {
  StageGraphic::fields(f);
  f.add<&Sprite::mirror, &Sprite::grey, &Sprite::setSprite>(this);
  f.named("sprite", sprite_);
}

void Sprite::setSprite(std::string_view name) { sprite_.set(name); }

Vec2 Sprite::size() const {
  const Picture* picture = sprite_.get();
  return picture ? picture->size / pixelsPerUnit : Vec2{};
}
bool Sprite::covers(Vec2 point) const {
  const Picture* picture = sprite_.get();
  return picture && picture->standing().contains(point * pixelsPerUnit);
}

void Sprite::draw(Painter& painter, const Look& look) const {
  const Picture* picture = sprite_.get();
  if (!picture) return;
  float scale = 1 / pixelsPerUnit;
  // A negative x scale mirrors around the pivot, so the picture stays where it stands.
  painter.picture(look.place * Affine{{mirror ? -scale : scale, 0}, {0, scale}, {}}, picture->standing(), *picture,
                  {.colour = colour.faded(look.alpha), .grey = grey});
}

static Known<Sprite> sprite{"Sprite"};
void SortingGroup::fields(Fields& f) { f.add<&SortingGroup::order>(this); }

static Known<SortingGroup> sortingGroup{"SortingGroup"};

}  // namespace engine
