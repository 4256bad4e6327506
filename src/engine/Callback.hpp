// Functions that know for whom they work. A callback is skipped once its owner has ended, so a page that was closed or
// a cat that went home is never called again.
#pragma once
#include "engine/Ref.hpp"

#include <algorithm>
#include <functional>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

// {this, &PageShop::Refresh}, {this, [this] { ... }}, or a function without captures, which needs no owner.
template <class... Args>
class Callback {
public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class Owner, class Result, class Base>
    requires std::is_base_of_v<Base, Owner>
  Callback(Owner* owner, Result (Base::*method)(Args...))
      : owner_(owner), owned_(true), call_([owner, method](Args... args) { (owner->*method)(args...); }) {}

  template <class Function>
    requires std::is_invocable_v<Function, Args...>
  Callback(const Tracked* owner, Function function) : owner_(owner), owned_(true), call_(std::move(function)) {}

  template <class Function>
    requires(std::is_convertible_v<Function, void (*)(Args...)> && !std::is_same_v<Function, std::nullptr_t>)
  Callback(Function function) : call_(static_cast<void (*)(Args...)>(function)) {}

  explicit operator bool() const { return call_ && (!owned_ || owner_); }
  void operator()(Args... args) const {
    if (*this) call_(args...);
  }

private:
  AnyRef owner_;
  bool owned_ = false;
  std::function<void(Args...)> call_;
};

// A list of callbacks. Entries may be added and removed while it runs: each run works on a snapshot, duplicates count.
// A static one outlives the game that fills it, so there every callback names an owner.
template <class... Args>
class Hook {
public:
  using Token = int;

  Token add(Callback<Args...> callback) {
    std::erase_if(entries_, [](const Entry& entry) { return !entry.callback; });  // whose owners have ended
    entries_.push_back({++lastToken_, std::move(callback)});
    return lastToken_;
  }
  // Replaces everything that was there.
  void set(Callback<Args...> callback) {
    clear();
    if (callback) add(std::move(callback));
  }
  void remove(Token token) {
    std::erase_if(entries_, [token](const Entry& entry) { return entry.token == token; });
  }
  void clear() { entries_.clear(); }
  bool empty() const {  // owners that have ended don't count
    return std::ranges::none_of(entries_, [](const Entry& entry) { return bool(entry.callback); });
  }

  void run(Args... args) const {
    if (entries_.empty()) return;
    for (auto snapshot = entries_; auto& entry : snapshot) entry.callback(args...);
  }
  // One-shot: the list is emptied first, so what a callback adds meanwhile waits for the next time.
  void fire(Args... args) {
    for (auto all = std::exchange(entries_, {}); auto& entry : all) entry.callback(args...);
  }

private:
  struct Entry {
    Token token;
    Callback<Args...> callback;
  };
  std::vector<Entry> entries_;
  Token lastToken_ = 0;
};

}  // namespace engine
