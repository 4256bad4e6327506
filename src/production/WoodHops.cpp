#include "production/WoodHops.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

using engine::Vec2;

static engine::Known<WoodHops> known{"WoodHops"};

static constexpr size_t mostAtOnce = 12;
static constexpr float arc = 0.9f;  // units of the world

void WoodHops::hop(engine::Object& picture, Vec2 from, float after) {
  auto* stage = InGameLumberStage::current();
  auto* mode = GameRoot::InGameSystem().CurInGame.get();
  auto* all = stage ? stage->object.get<WoodHops>() : nullptr;
  bool isFastForwarded = engine::World::current().speed > 1;
  if (!all || !mode || !picture.active() || isFastForwarded) return;
  auto& hops = all->hops_;
  bool isFlying = std::ranges::any_of(hops, [&](auto& one) { return one.picture.get() == &picture; });
  if (isFlying || hops.size() >= mostAtOnce) return;
  if (!mode->IsInView(from) && !mode->IsInView(picture.place.worldPosition())) return;

  auto& pile = picture.parent()->place;
  float height = (pile.toLocal(from + Vec2{0, arc}) - pile.toLocal(from)).length();
  hops.push_back({&picture, pile.toLocal(from), picture.place.position(), height, -after});
  picture.alpha = 0;
  all->update(0);
}

void WoodHops::update(float seconds) {
  for (auto& [picture, from, to, height, past] : hops_) {
    past += seconds;
    if (!picture || past < 0) continue;
    float share = std::min(past / time, 1.f);
    picture->alpha = 1;
    picture->place.setPosition(from + (to - from) * share + Vec2{0, 4 * height * share * (1 - share)});
  }
  std::erase_if(hops_, [](auto& hop) { return !hop.picture || hop.seconds >= time; });
}
