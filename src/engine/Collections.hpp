// Observable lists and dictionaries. Both keep the order in which things were put in, and the dictionary's values stay
// where they are, so references to them last until they are removed.
#pragma once
#include "engine/Property.hpp"

#include <algorithm>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

template <class T>
class ObservableList {
public:
  const std::vector<T>& items() const { return items_; }
  auto begin() const { return items_.begin(); }
  auto end() const { return items_.end(); }
  size_t size() const { return items_.size(); }
  bool empty() const { return items_.empty(); }
  const T& operator[](size_t i) const { return items_[i]; }
  bool contains(const T& item) const { return std::find(begin(), end(), item) != end(); }

  void add(T item) {
    items_.push_back(item);
    added_.tell(item);
    sized_.tell(int(size()));
  }
  // Removes the first equal item; false when there was none.
  bool remove(const T& item) {
    auto at = std::find(items_.begin(), items_.end(), item);
    if (at == items_.end()) return false;
    removeAt(size_t(at - items_.begin()));
    return true;
  }
  void removeAt(size_t i) {
    T item = std::move(items_[i]);
    items_.erase(items_.begin() + std::ptrdiff_t(i));
    removed_.tell(item);
    sized_.tell(int(size()));
  }
  void clear() {
    while (!items_.empty()) removeAt(items_.size() - 1);
  }

  void onAdd(Subscriptions& set, std::function<void(const T&)> handler) { added_.add(set, std::move(handler)); }
  void onRemove(Subscriptions& set, std::function<void(const T&)> handler) { removed_.add(set, std::move(handler)); }
  void onSize(Subscriptions& set, std::function<void(int)> handler) { sized_.add(set, std::move(handler)); }

private:
  std::vector<T> items_;
  Listeners<const T&> added_, removed_;
  Listeners<int> sized_;
};

template <class K, class V>
class ObservableMap {
public:
  struct Entry {
    const K key;
    V value;
  };

  size_t size() const { return order_.size(); }
  bool empty() const { return order_.empty(); }
  bool contains(const K& key) const { return index_.contains(key); }
  V* find(const K& key) {
    auto at = index_.find(key);
    return at == index_.end() ? nullptr : &at->second->value;
  }
  const V* find(const K& key) const { return const_cast<ObservableMap*>(this)->find(key); }

  // Makes the value in place. A key that is there keeps its value.
  template <class... Args>
  V& add(const K& key, Args&&... args) {
    if (V* there = find(key)) return *there;
    Entry& entry = *order_.emplace_back(new Entry{key, V(std::forward<Args>(args)...)});
    index_.emplace(key, &entry);
    added_.tell(entry.key, entry.value);
    return entry.value;
  }
  bool remove(const K& key) {
    auto at = index_.find(key);
    if (at == index_.end()) return false;
    auto place = std::find_if(order_.begin(), order_.end(), [&](auto& entry) { return entry.get() == at->second; });
    auto entry = std::move(*place);  // lives until everybody has been told
    order_.erase(place);
    index_.erase(at);
    removed_.tell(entry->key, entry->value);
    return true;
  }
  void clear() {
    while (!order_.empty()) remove(K(order_.back()->key));
  }

  // Walks the entries in the order in which they were added. Adding while walking is allowed, removing is not.
  class Iterator {
  public:
    Iterator(const ObservableMap* map, size_t at) : map_(map), at_(at) {}
    Entry& operator*() const { return *map_->order_[at_]; }
    Entry* operator->() const { return map_->order_[at_].get(); }
    Iterator& operator++() {
      ++at_;
      return *this;
    }
    bool operator!=(const Iterator&) const { return at_ < map_->size(); }

  private:
    const ObservableMap* map_;
    size_t at_;
  };
  Iterator begin() const { return {this, 0}; }
  Iterator end() const { return {this, size()}; }
  Entry& last() const { return *order_.back(); }

  void onAdd(Subscriptions& set, std::function<void(const K&, V&)> handler) { added_.add(set, std::move(handler)); }
  void onRemove(Subscriptions& set, std::function<void(const K&, V&)> handler) {
    removed_.add(set, std::move(handler));
  }

private:
  std::vector<std::unique_ptr<Entry>> order_;
  std::unordered_map<K, Entry*> index_;
  Listeners<const K&, V&> added_, removed_;
};

}  // namespace engine
