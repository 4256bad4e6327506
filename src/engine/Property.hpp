// Values that tell their listeners when they change. A subscription lasts as long as the set that it was put into:
//
//   Subscriptions disposables;                                            // a member of the listener
//   facility->Level.subscribe(disposables, [this](int level) { ... });    // told at once, then at every change
#pragma once
#include "engine/Ref.hpp"

#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace engine {

struct Subscription {
  bool ended = false;
  std::optional<AnyRef> owner;
  bool isOver() const { return ended || (owner && !*owner); }
  virtual ~Subscription() = default;
};

// The subscriptions of one listener. Clearing it is allowed at any moment, also from inside a handler. As a member of a
// component it falls silent when that ends, though the memory lives on until the end of the frame.
class Subscriptions {
public:
  Subscriptions() {
    if (componentBeingMade) owner_ = AnyRef(componentBeingMade);
  }
  Subscriptions(const Subscriptions&) = delete;
  Subscriptions& operator=(const Subscriptions&) = delete;
  ~Subscriptions() { clear(); }

  void add(std::shared_ptr<Subscription> subscription);
  void clear();
  bool empty() const { return all_.empty(); }

  static inline const Tracked* componentBeingMade = nullptr;

private:
  std::optional<AnyRef> owner_;
  std::vector<std::shared_ptr<Subscription>> all_;
};

// Who listens to one source. Delivery is synchronous and in subscription order. A handler may end any subscription,
// add new ones (they hear the next change), start another delivery, or destroy the source itself.
template <class... Args>
class Listeners {
public:
  using Handler = std::function<void(Args...)>;
  struct Entry : Subscription {
    Handler handler;
  };

  Listeners() = default;
  Listeners(const Listeners&) = delete;
  Listeners& operator=(const Listeners&) = delete;
  ~Listeners() {
    if (list_) ++list_->round;
  }

  std::shared_ptr<Entry> add(Subscriptions& set, Handler handler) {
    if (!list_) list_ = std::make_shared<List>();
    if (!list_->running) std::erase_if(list_->entries, [](auto& entry) { return entry->isOver(); });
    auto entry = std::make_shared<Entry>();
    entry->handler = std::move(handler);
    list_->entries.push_back(entry);
    set.add(entry);
    return entry;
  }

  // Calls everybody who was listening when it began. A later start() ends this round: those who are left hear that one.
  template <class Deliver>
  void start(Deliver deliver) {
    auto list = list_;  // kept: a handler may destroy the source
    if (!list) return;
    auto round = ++list->round;
    ++list->running;
    for (size_t i = 0, count = list->entries.size(); i < count && list->round == round; ++i)
      if (auto entry = list->entries[i]; !entry->isOver()) deliver(entry->handler);
    --list->running;
  }

  // The same without ending an outer round: for events, which must all be heard.
  void tell(Args... args) {
    auto list = list_;
    if (!list) return;
    ++list->running;
    for (size_t i = 0, count = list->entries.size(); i < count; ++i)
      if (auto entry = list->entries[i]; !entry->isOver()) entry->handler(args...);
    --list->running;
  }

private:
  struct List {
    std::vector<std::shared_ptr<Entry>> entries;
    unsigned round = 0;
    int running = 0;
  };
  std::shared_ptr<List> list_;
};

// One observable value. By itself only a real change is told.
template <class T>
class Property {
public:
  using Value = T;
  Property(T value = {}) : value_(std::move(value)) {}
  Property(const Property&) = delete;

  const T& get() const { return value_; }
  operator const T&() const { return value_; }

  Property& operator=(T value) {
    if (value_ == value) return *this;
    value_ = std::move(value);
    tell();
    return *this;
  }
  Property& operator=(const Property& other) { return *this = other.get(); }

  // Everybody hears the same value once more: what it stands for has changed.
  void tell() {
    T now = value_;  // a copy: a handler may destroy this property
    listeners_.start([&now](auto& handler) { handler(now); });
  }

  // Tells the current value inside this call, then every change.
  void subscribe(Subscriptions& set, std::function<void(const T&)> handler) {
    auto entry = listeners_.add(set, std::move(handler));
    T now = value_;
    entry->handler(now);
  }
  // Tells changes only.
  void onChange(Subscriptions& set, std::function<void(const T&)> handler) { listeners_.add(set, std::move(handler)); }

private:
  T value_;
  Listeners<const T&> listeners_;
};

extern template class Property<int>;
extern template class Property<float>;
extern template class Property<bool>;

}  // namespace engine
