// Plays effects and keeps them for the next time:
//
//   GameRoot::EffectSystem().MultiPlay<IconTextEffect>(place, {this, [this](IconTextEffect& effect) {
//     effect.SetText(income, true);
//     effect.SetAutoRemove(true, 1.5f);
//   }});
//
// The callback comes at once for an effect that was kept, else when its file has arrived. It only shows: nothing may
// depend on it, since an effect whose stage has gone meanwhile never arrives.
#pragma once
#include "engine/Callback.hpp"
#include "stage/Effect.hpp"

#include <functional>
#include <unordered_map>
#include <vector>

class EffectSystem : public engine::Tracked {
public:
  // The one shared effect of this class: it jumps here if it is playing already.
  template <class T>
  void Play(engine::Vec2 worldPos, engine::Callback<T&> OnLoad = {}, engine::Object* followTrans = nullptr) {
    playShared(engine::classOf<T>(), T::path, request(worldPos, OnLoad, followTrans));
  }
  // One more of this class, beside those that play.
  template <class T>
  void MultiPlay(engine::Vec2 worldPos, engine::Callback<T&> OnLoad = {}, engine::Object* followTrans = nullptr) {
    playPooled(engine::classOf<T>(), T::path, request(worldPos, OnLoad, followTrans));
  }
  template <class T>
  T* Get() const {  // the shared one; null before it was played
    return static_cast<T*>(shared(engine::classOf<T>()));
  }
  template <class T>
  void Stop() {
    if (T* effect = Get<T>()) effect->object.setActive(false);
  }
  void ReturnMultiEffect(Effect& target);  // hides it; a pooled one can be played again
  void Clear();                            // when a scene goes: ends all of them for good

private:
  using Kind = engine::ComponentClass;
  struct Request {
    engine::Vec2 place;
    engine::Ref<engine::Object> follow;
    std::function<void(Effect&)> onLoad;
  };
  template <class T>
  static Request request(engine::Vec2 place, engine::Callback<T&> onLoad, engine::Object* follow) {
    return {place, follow, [onLoad](Effect& effect) { onLoad(static_cast<T&>(effect)); }};
  }
  void playShared(const Kind& kind, EffectPath path, Request request);
  void playPooled(const Kind& kind, EffectPath path, Request request);
  void load(EffectPath path, Request request, std::function<void(Effect&)> keep);
  static void begin(Effect& effect, const Request& request);
  Effect* shared(const Kind& kind) const;

  std::unordered_map<const Kind*, engine::Ref<Effect>> EffectDic;  // empty while it is loading
  struct Pool {
    std::vector<engine::Ref<Effect>> idle, playing;
  };
  std::unordered_map<const Kind*, Pool> MultiEffectDic;
  unsigned scene_ = 0;  // what was requested for an earlier one is dropped when it arrives
};
