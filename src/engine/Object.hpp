// The things of a scene: a tree of named objects that carry components. Whatever is shown or does something in the
// game is an object: a page, a button, a cat, the root that never ends.
#pragma once
#include "engine/Component.hpp"
#include "engine/Placement.hpp"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class Keep { Local, World };  // which placement stays the same when the parent changes

class Object final : public Tracked {
public:
  explicit Object(std::string name, Object* parent = nullptr);
  ~Object() override;

  std::string name;
  std::string tag;  // what kind of thing a tap has hit
  Placement place;

  // Shown or hidden. An object works only while all its parents are active too; hooks run inside this call.
  void setActive(bool on);
  bool activeSelf() const { return activeSelf_; }
  bool active() const { return active_; }

  // Hidden now, gone for every Ref now; the memory is freed at the end of the frame.
  void destroy();

  // --- components ---
  template <class T>
  T& add() {
    return static_cast<T&>(add(classOf<T>()));
  }
  Component& add(const ComponentClass& kind);
  void remove(Component& component);
  // The first component of this class, or of one derived from it.
  template <class T>
  T* get() const {
    if constexpr (!std::is_abstract_v<T> && std::is_base_of_v<Component, T>)
      for (auto& component : components_)
        if (component && &component->componentClass() == &classOf<T>()) return static_cast<T*>(component.get());
    for (auto& component : components_)
      if (auto* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
  }
  const std::vector<std::unique_ptr<Component>>& components() const { return components_; }

  // --- the tree ---
  Object* parent() const { return parent_; }
  const std::vector<std::unique_ptr<Object>>& children() const { return children_; }
  Object& addChild(std::string name);
  void setParent(Object& parent, Keep keep = Keep::Local);
  int siblingIndex() const;
  void setSiblingIndex(int index);  // later siblings are drawn over earlier ones
  void moveFirst() { setSiblingIndex(0); }
  void moveLast() { setSiblingIndex(int(parent_ ? parent_->children_.size() : 1) - 1); }

  Object* child(std::string_view name) const;       // a direct child
  Object* find(std::string_view nameOrPath) const;  // the nearest one below, breadth first; "Head/Title" narrows it
  void each(const std::function<void(Object&)>& visit);  // this and everything below, parents first
  template <class T>
  T* above() const {  // on this object or the nearest parent that has one
    for (const Object* at = this; at; at = at->parent_)
      if (T* found = at->template get<T>()) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> below(bool hiddenToo = true) {
    std::vector<T*> found;
    each([&](Object& object) {
      if (!hiddenToo && !object.active()) return;
      for (auto& component : object.components_)
        if (auto* one = dynamic_cast<T*>(component.get())) found.push_back(one);
    });
    return found;
  }
  bool inScene() const;      // and not a part of a prefab, or destroyed
  std::string path() const;  // "UI/PopupMessage/Body": for messages and the driver

  float alpha = 1;  // fades this and everything below; a fully faded object still catches touches

private:
  friend class Component;
  friend class Cloner;
  friend class PrefabBuilder;
  friend class World;
  void refresh();
  void finishLoading();  // the loaded hooks, once for each component

  Object* parent_;
  std::vector<std::unique_ptr<Object>> children_;
  std::vector<std::unique_ptr<Component>> components_;
  Object* content_ = nullptr;  // where a file puts further children
  bool activeSelf_ = true, active_ = false;
};

}  // namespace engine
