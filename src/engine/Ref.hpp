// References that notice when their target has ended. Nobody keeps a raw pointer to an object, a component or a record
// of the player: a Ref costs one comparison and reads as empty from the moment its target ends.
#pragma once
#include <concepts>
#include <cstdint>
#include <utility>

namespace engine {

// Whatever a Ref can follow: objects, components, and records that may vanish while a page shows them.
class Tracked {
public:
  Tracked();
  virtual ~Tracked();
  Tracked(const Tracked&) = delete;
  Tracked& operator=(const Tracked&) = delete;

  // From here on every Ref to this reads as empty, though the memory may live on until the end of the frame.
  void end();

private:
  template <class T>
  friend class Ref;
  friend class AnyRef;
  static uint32_t generation(uint32_t slot);
  uint32_t slot_;
};

// A Ref without a type: only tells whether its target still exists.
class AnyRef {
public:
  AnyRef() = default;
  AnyRef(const Tracked* target) : slot_(target ? target->slot_ : 0), generation_(Tracked::generation(slot_)) {}
  explicit operator bool() const { return slot_ && Tracked::generation(slot_) == generation_; }

private:
  uint32_t slot_ = 0, generation_ = 0;
};

[[noreturn]] void emptyRefUsed(const char* what);

template <class T>
class Ref {
public:
  using Target = T;
  Ref() = default;
  Ref(T* target) : target_(target), alive_(target) {}
  template <std::derived_from<T> U>
  Ref(const Ref<U>& other) : Ref(other.get()) {}

  T* get() const { return alive_ ? target_ : nullptr; }
  explicit operator bool() const { return get() != nullptr; }
  T* operator->() const {
    if (T* target = get()) return target;
    emptyRefUsed(__PRETTY_FUNCTION__);
  }
  T& operator*() const { return *operator->(); }
  bool operator==(const Ref& other) const { return get() == other.get(); }
  bool operator==(const T* other) const { return get() == other; }

private:
  T* target_ = nullptr;
  AnyRef alive_;
};

// A reference that a file may leave out. Ask before use.
template <class T>
class Maybe : public Ref<T> {
public:
  using Ref<T>::Ref;
};

}  // namespace engine
