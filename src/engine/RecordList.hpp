// An observable list that owns its records. They keep their order and stay where they are in memory, so references to a
// record last until it is removed.
#pragma once
#include "engine/Property.hpp"

#include <algorithm>
#include <memory>
#include <vector>

namespace engine {

template <class T>
class RecordList {
public:
  size_t size() const { return items_.size(); }
  bool empty() const { return items_.empty(); }
  T& operator[](size_t i) { return *items_[i]; }
  const T& operator[](size_t i) const { return *items_[i]; }
  T& back() { return *items_.back(); }

  // The first one that the condition holds for, or null.
  template <class Question>
  T* find(Question question) const {
    auto at = std::find_if(items_.begin(), items_.end(), [&](auto& item) { return question(*item); });
    return at == items_.end() ? nullptr : at->get();
  }

  // Makes the record in place.
  template <class... Args>
  T& add(Args&&... args) {
    T& item = *items_.emplace_back(std::make_unique<T>(std::forward<Args>(args)...));
    added_.tell(item);
    sized_.tell(int(size()));
    return item;
  }
  void removeAt(size_t i) {
    auto item = std::move(items_[i]);  // lives until everybody has been told
    items_.erase(items_.begin() + std::ptrdiff_t(i));
    removed_.tell(*item);
    sized_.tell(int(size()));
  }
  void clear() {
    while (!items_.empty()) removeAt(items_.size() - 1);
  }
  // Equal records keep their order.
  template <class Less>
  void sort(Less less) {
    std::stable_sort(items_.begin(), items_.end(), [&](auto& a, auto& b) { return less(*a, *b); });
  }

  // Walks the list. Adding while walking is allowed, removing is not.
  template <class List, class Item>
  class Iterator {
  public:
    Iterator(List* list, size_t at) : list_(list), at_(at) {}
    Item& operator*() const { return (*list_)[at_]; }
    Iterator& operator++() {
      ++at_;
      return *this;
    }
    bool operator!=(const Iterator&) const { return at_ < list_->size(); }

  private:
    List* list_;
    size_t at_;
  };
  auto begin() { return Iterator<RecordList, T>(this, 0); }
  auto end() { return Iterator<RecordList, T>(this, size()); }
  auto begin() const { return Iterator<const RecordList, const T>(this, 0); }
  auto end() const { return Iterator<const RecordList, const T>(this, size()); }

  void onAdd(Subscriptions& set, std::function<void(T&)> handler) { added_.add(set, std::move(handler)); }
  void onRemove(Subscriptions& set, std::function<void(T&)> handler) { removed_.add(set, std::move(handler)); }
  void onSize(Subscriptions& set, std::function<void(int)> handler) { sized_.add(set, std::move(handler)); }

private:
  std::vector<std::unique_ptr<T>> items_;
  Listeners<T&> added_, removed_;
  Listeners<int> sized_;
};

}  // namespace engine
