#include "engine/ui/Sprite.hpp"

#include "engine/Fields.hpp"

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
void StageGraphic::disabled() {
  working[slot_] = working.back();
  working[slot_]->slot_ = slot_;
  working.pop_back();
}

void SortingGroup::fields(Fields& f) { f.add<&SortingGroup::order>(this); }

void Sprite::fields(Fields& f) { StageGraphic::fields(f); }
void Sprite::draw(Painter&, const Look&) const {}
bool Sprite::covers(Vec2) const { return false; }
static Known<Sprite> sprite{"Sprite"};
static Known<SortingGroup> sortingGroup{"SortingGroup"};

}  // namespace engine
