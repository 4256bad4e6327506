// Keeps ready-made copies of one prefab for re-use and hands out their component T. An empty pool grows by one copy for
// each request; requests that wait together are answered together, when the last of their copies has arrived.
#pragma once
#include "engine/Prefab.hpp"

#include <algorithm>
#include <deque>
#include <functional>
#include <string>
#include <utility>
#include <vector>

template <class T>
class ObjectPool : public engine::Tracked {
public:
  // `loadComp` runs when the first copy has arrived.
  void Init(std::string address, engine::Object& parent, int size, std::function<void()> loadComp) {
    address_ = std::move(address);
    parent_ = &parent;
    Create(size);
    loadComplete_.clear();
    if (loadComp) loadComplete_.push_back(std::move(loadComp));
  }

  void Create(int size) {
    if (address_.empty() || !parent_) return;
    for (int i = 0; i < size; ++i)
      engine::instantiateLater(address_, *parent_, [pool = engine::Ref<ObjectPool>(this)](engine::Object* copy) {
        if (pool) pool->OnAssetLoadComp(copy);
      });
  }

  // Hands out the copy that has rested longest, active.
  void Get(std::function<void(T&)> onLoad) {
    if (!queue_.empty()) {
      waiting_ = std::max(waiting_, 0);  // earlier requests still wait for their copies
      return handOut(onLoad);
    }
    ++waiting_;
    loadComplete_.push_back([this, onLoad = std::move(onLoad)] { handOut(onLoad); });
    Create(1);
  }

  void Return(T& item) {
    item.object.setActive(false);
    queue_.push_back(&item);
  }

  // Destroys what rests here; what was handed out stays.
  void Clear() {
    for (auto& item : std::exchange(queue_, {}))
      if (item) item->object.destroy();
  }

private:
  void OnAssetLoadComp(engine::Object* copy) {
    if (T* item = copy ? copy->get<T>() : nullptr) Return(*item);
    if (--waiting_ > 0) return;
    for (auto& complete : std::exchange(loadComplete_, {})) complete();
  }

  // Nothing happens when the copy failed to load or has ended meanwhile.
  void handOut(const std::function<void(T&)>& onLoad) {
    if (queue_.empty()) return;
    auto item = queue_.front();
    queue_.pop_front();
    if (!item) return;
    item->object.setActive(true);
    if (onLoad) onLoad(*item);
  }

  std::string address_;
  engine::Maybe<engine::Object> parent_;
  std::deque<engine::Ref<T>> queue_;
  int waiting_ = 0;  // requests less the copies that have arrived
  std::vector<std::function<void()>> loadComplete_;
};
