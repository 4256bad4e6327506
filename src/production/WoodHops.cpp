/*
 * Animates wood on its way without touching the data of any load. moveWood() starts a hop, either
 * with the picture that already lies at the goal or, where there is none, with a copy of the one
 * at the start. update() then moves each hop along an arc until its time is up.
 */
#include "production/WoodHops.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

using engine::Vec2;

static engine::Known<WoodHops> known{"WoodHops"};

static constexpr size_t mostAtOnce = 40;
static constexpr float arc = 0.9f;  // units of the world

WoodSpot::WoodSpot(engine::Object& shownBy, Vec2 beside)
    : place(shownBy.place.worldPosition() + beside), picture(&shownBy) {}

// The source may be hidden already because its piece has left, so the copy is switched on
// explicitly.
static engine::Object* copyOf(engine::Object* picture) {
  if (!picture) return nullptr;
  auto& copy = engine::clone(*picture);
  copy.setActive(true);
  return &copy;
}

// Nothing hops out of sight, nor where enough is in the air already.
void moveWood(const WoodSpot& from, const WoodSpot& to, float after) {
  auto* stage = InGameLumberStage::current();
  auto* mode = GameRoot::InGameSystem().CurInGame.get();
  auto* all = stage ? stage->object.get<WoodHops>() : nullptr;
  bool isFastForwarded = engine::World::current().speed > 1;
  if (!all || !mode || isFastForwarded || all->hops_.size() >= mostAtOnce) return;
  if (!mode->IsInView(from.place) && !mode->IsInView(to.place)) return;

  bool isCopy = !to.picture;
  auto* picture = isCopy ? copyOf(from.picture.get()) : to.picture.get();
  if (!picture) return;
  // Two hops with one picture would both set its offset, so the newer replaces the older.
  std::erase_if(all->hops_, [picture](auto& hop) { return hop.picture.get() == picture; });
  // The distance from the picture's origin to its wood; taken off both ends, it makes the wood
  // itself travel from place to place.
  Vec2 beside = isCopy ? from.place - from.picture->place.worldPosition() : to.place - picture->place.worldPosition();
  all->hops_.push_back({picture, from.place - beside, to.place - beside, isCopy, -after});
  // Posed at once, or the picture could show at its goal before the first update.
  all->hops_.back().pose();
}

void WoodHops::Hop::pose() {
  auto& pile = picture->parent()->place;
  float share = std::clamp(seconds / time, 0.f, 1.f);
  // Converted anew each time because the parent may be driving; a picture that stays ends at its
  // own position.
  Vec2 begin = pile.toLocal(from), end = isCopy ? pile.toLocal(to) : picture->place.position();
  Vec2 up = pile.toLocal(from + Vec2{0, arc}) - begin;
  // The factor 4 * share * (1 - share) is 0 at both ends and 1 halfway, where the hop is 0.9 units
  // high.
  picture->place.setOffset(begin + (end - begin) * share + up * (4 * share * (1 - share)) - picture->place.position());
  picture->alpha = seconds < 0 ? 0 : 1;
}

void WoodHops::update(float seconds) {
  for (auto& hop : hops_) {
    hop.seconds += seconds;
    // Also runs in the last frame: there the share is 1, which brings the offset of a staying
    // picture to zero before its hop is dropped.
    if (hop.picture) hop.pose();
    if (hop.picture && hop.isCopy && hop.seconds >= time) hop.picture->destroy();
  }
  std::erase_if(hops_, [](auto& hop) { return !hop.picture || hop.seconds >= time; });
}
