/*
 * Plays effects by class and loads a prefab only when no kept effect can be used. A class has one
 * shared effect, or a pool whose members move from playing to idle when ReturnMultiEffect hides
 * them and back when they play again. Loads finish later, so each remembers the scene that asked;
 * Clear raises that number, and late arrivals are destroyed.
 */
#include "stage/EffectSystem.hpp"

#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"

#include <algorithm>

using engine::Object;
using engine::Ref;

static Object& parentFor(EffectPath path) {
  if (path.ui) return *GameRoot::UISystem().UIRootT;
  return path.worldUI ? *GameRoot::UISystem().WorldCanvas : engine::World::current().root();
}

void EffectSystem::begin(Effect& effect, const Request& request) {
  effect.object.setActive(true);
  // Play resets the timer, so the caller's callback must follow it or its SetAutoRemove would be
  // lost.
  effect.Play(request.place, request.follow.get());
  request.onLoad(effect);
}

void EffectSystem::load(EffectPath path, Request request, std::function<void(Effect&)> keep) {
  auto arrived = [this, alive = engine::AnyRef(this), scene = scene_, request, keep](Object* loaded) {
    if (!loaded) return;
    // Requested in scene 3 and arriving in scene 4, it is thrown away.
    if (!alive || scene != scene_) return loaded->destroy();
    Effect& effect = *loaded->get<Effect>();
    // Filed before it starts: a callback may end the effect at once, and ReturnMultiEffect pools
    // only what it finds in playing.
    keep(effect);
    begin(effect, request);
  };
  engine::instantiateLater(path.path, parentFor(path), arrived);
}

Effect* EffectSystem::shared(const Kind& kind) const {
  auto found = EffectDic.find(&kind);
  return found == EffectDic.end() ? nullptr : found->second.get();
}

void EffectSystem::playShared(const Kind& kind, EffectPath path, Request request) {
  auto [entry, isNew] = EffectDic.try_emplace(&kind);
  // The empty entry is made before the file arrives, so a second request meanwhile starts no
  // second load and is dropped.
  if (isNew) return load(path, std::move(request), [this, &kind](Effect& effect) { EffectDic[&kind] = &effect; });
  if (Effect* effect = entry->second.get()) begin(*effect, request);
}

void EffectSystem::playPooled(const Kind& kind, EffectPath path, Request request) {
  Pool& pool = MultiEffectDic[&kind];
  std::erase_if(pool.idle, [](auto& effect) { return !effect; });
  if (pool.idle.empty())
    return load(path, std::move(request),
                [this, &kind](Effect& effect) { MultiEffectDic[&kind].playing.push_back(&effect); });
  Ref<Effect> effect = pool.idle.front();
  pool.idle.erase(pool.idle.begin());
  pool.playing.push_back(effect);
  begin(*effect, request);
}

void EffectSystem::ReturnMultiEffect(Effect& target) {
  target.object.setActive(false);
  auto pool = MultiEffectDic.find(&target.componentClass());
  // An effect returned twice is pooled once, and a shared one is only hidden, as it is in no
  // playing list.
  if (pool != MultiEffectDic.end() && std::erase(pool->second.playing, &target) > 0)
    pool->second.idle.push_back(&target);
}

void EffectSystem::Clear() {
  ++scene_;
  auto end = [](Ref<Effect>& effect) {
    if (effect) effect->object.destroy();
  };
  for (auto& [kind, effect] : EffectDic) end(effect);
  for (auto& [kind, pool] : MultiEffectDic) {
    std::for_each(pool.idle.begin(), pool.idle.end(), end);
    std::for_each(pool.playing.begin(), pool.playing.end(), end);
  }
  EffectDic.clear();
  MultiEffectDic.clear();
}
