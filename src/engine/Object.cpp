/*
 * Keeps the tree of objects and turns its changes into component hooks. A change of activity or
 * parent runs down the tree through refresh(), which hands each component to work(); that calls
 * the hooks and enters the component in the World's lists or takes it out. Hooks may change the
 * tree while it is being walked, so state is read again after them. Destroyed objects and removed
 * components are handed to the World instead of being deleted on the spot.
 */
#include "engine/Object.hpp"

#include "engine/World.hpp"

#include <algorithm>
#include <deque>

namespace engine {

// --- Component ---

static Object* building = nullptr;  // whose component is being constructed

// Needs building to be set, so components are constructed only through Object::add.
Component::Component() : object(*building) { Subscriptions::componentBeingMade = this; }

void Component::setEnabled(bool on) {
  // Remembered even while the object is hidden; refresh() applies it when the object becomes
  // active.
  switchedOn_ = on;
  work(on && object.active());
}

// Brings the hooks in line with the state. A hook may hide, switch off or destroy anything, also its own object.
void Component::work(bool on) {
  if (on == working_) return;
  World& world = World::current();
  // Set before any hook runs, so that a nested call from a hook sees the new state.
  working_ = on;
  if (on) {
    if (!wasCreated_) {
      wasCreated_ = true;
      created();
      // created() has switched it off again, and that inner call has done the cleaning up; going
      // on would list a component that is off.
      if (!working_) return;
    }
    // A class that starts but doesn't update is listed only while its start is still due.
    if (class_->updates || (class_->starts && !wasStarted_)) world.updates_.add(*this);
    if (class_->animates) world.animations_.add(*this);
    if (class_->updatesLate) world.lateUpdates_.add(*this);
    enabled();
  } else {
    world.updates_.remove(*this);
    world.animations_.remove(*this);
    world.lateUpdates_.remove(*this);
    world.routines.stopAllOf(*this, false);
    disabled();
  }
}

RoutineId Component::start(Routine routine) {
  return World::current().routines.start(*this, std::move(routine), false);
}
RoutineId Component::startKept(Routine routine) {
  return World::current().routines.start(*this, std::move(routine), true);
}
// Takes call by value, so that the coroutine owns it; a reference would dangle once after() has
// returned.
static Routine delayed(double time, std::function<void()> call) {
  co_await seconds(time);
  call();
}
RoutineId Component::after(double time, std::function<void()> call) {
  return startKept(delayed(time, std::move(call)));
}
void Component::stopRoutines() { World::current().routines.stopAllOf(*this, true); }

// --- Object ---

Object::Object(std::string objectName, Object* parent) : name(std::move(objectName)), place(*this), parent_(parent) {}
Object::~Object() {
  components_.clear();
  children_.clear();
}

void Object::setActive(bool on) {
  if (activeSelf_ == on) return;
  activeSelf_ = on;
  place.needLayout();
  refresh();
}

// Each step looks at the state anew, since hooks may change anything. Children are walked from a list of references.
void Object::refresh() {
  // Without a parent the flag keeps its value: the root stays active, a tree outside the scene
  // inactive.
  bool on = activeSelf_ && (parent_ ? parent_->active_ : active_);
  if (on == active_ && !on) return;
  active_ = on;
  // Stops once a hook has flipped active_, as the inner refresh() has then done the rest.
  for (size_t i = 0; i < components_.size() && active_ == on; ++i)
    if (Component* component = components_[i].get()) component->work(on && component->switchedOn_);
  std::vector<Ref<Object>> children;
  children.reserve(children_.size());
  for (auto& child : children_) children.emplace_back(child.get());
  // Skips children that a hook has destroyed or moved; setParent() has refreshed the moved ones.
  for (auto& child : children)
    if (active_ == on && child && child->parent_ == this) child->refresh();
}

void Object::destroy() {
  if (!parent_) return;
  setActive(false);
  if (!parent_) return;  // a hook has done it
  // Looked up only after the hooks, which may have moved this object to another parent.
  auto& siblings = parent_->children_;
  auto self = std::find_if(siblings.begin(), siblings.end(), [this](auto& child) { return child.get() == this; });
  World::current().destroyed_.push_back(std::move(*self));
  siblings.erase(self);
  parent_->place.needLayout();
  parent_ = nullptr;
  // All destroyed() hooks below run before the first end(), so they can still reach each other
  // through their Refs.
  each([](Object& object) {
    for (size_t i = 0; i < object.components_.size(); ++i) object.components_[i]->destroyed();
  });
  each([](Object& object) {
    for (auto& component : object.components_) {
      component->stopRoutines();
      component->end();
    }
    object.end();
  });
}

Component& Object::add(const ComponentClass& kind) {
  // The outer values are put back afterwards, since a constructor may itself add components.
  Object* outer = std::exchange(building, this);
  const Tracked* outerComponent = Subscriptions::componentBeingMade;
  Component* component = kind.make();
  building = outer;
  Subscriptions::componentBeingMade = outerComponent;
  component->class_ = &kind;
  components_.emplace_back(component);
  // Parts of a prefab get loaded() later, from finishLoading(). Either way it comes before
  // created().
  if (inScene()) {
    component->wasLoaded_ = true;
    component->loaded();
  }
  if (active_) component->work(true);
  return *component;
}

void Object::remove(Component& component) {
  component.setEnabled(false);
  auto self = std::find_if(components_.begin(), components_.end(), [&](auto& one) { return one.get() == &component; });
  if (self == components_.end()) return;  // a hook has done it
  component.destroyed();
  component.stopRoutines();
  component.end();
  // Not freed here, so a component may remove itself from one of its own methods.
  World::current().removed_.push_back(std::move(*self));
  components_.erase(self);
}

Object& Object::addChild(std::string childName) {
  Object& child = *children_.emplace_back(new Object(std::move(childName), this));
  place.needLayout();
  // A new child starts inactive; this wakes it if the parent is active.
  child.refresh();
  return child;
}

// The object must have a parent already, and the new one must not lie below it, or the tree would
// become a loop.
void Object::setParent(Object& parent, Keep keep) {
  if (parent_ == &parent) return;
  // Taken before the move, while the old parents still count.
  Affine world = place.world();
  auto& siblings = parent_->children_;
  auto self = std::find_if(siblings.begin(), siblings.end(), [this](auto& child) { return child.get() == this; });
  parent.children_.push_back(std::move(*self));
  siblings.erase(self);
  parent_->place.needLayout();
  parent_ = &parent;
  parent.place.needLayout();
  place.changed();
  if (keep == Keep::World) place.setWorld(world);
  refresh();
}

int Object::siblingIndex() const {
  if (!parent_) return 0;
  for (size_t i = 0; i < parent_->children_.size(); ++i)
    if (parent_->children_[i].get() == this) return int(i);
  return 0;
}
void Object::setSiblingIndex(int index) {
  if (!parent_) return;
  auto& siblings = parent_->children_;
  auto self = siblings.begin() + siblingIndex();
  auto target = siblings.begin() + std::clamp(index, 0, int(siblings.size()) - 1);
  // Rotating keeps the order of the others: in A B C D, moving A to 2 gives B C A D, and moving D
  // to 1 gives A D B C.
  if (self < target)
    std::rotate(self, self + 1, target + 1);
  else
    std::rotate(target, self, self + 1);
  parent_->place.needLayout();
}

Object* Object::child(std::string_view childName) const {
  for (auto& child : children_)
    if (child->name == childName) return child.get();
  return nullptr;
}

// With "Head/Title", Title may lie at any depth below Head. If the nearest Head has none, the
// search goes on to the next Head.
Object* Object::find(std::string_view nameOrPath) const {
  size_t slash = nameOrPath.find('/');
  std::string_view first = nameOrPath.substr(0, slash);
  for (std::deque<const Object*> open{this}; !open.empty(); open.pop_front())
    for (auto& child : open.front()->children_) {
      if (child->name == first) {
        if (slash == std::string_view::npos) return child.get();
        if (Object* found = child->find(nameOrPath.substr(slash + 1))) return found;
      }
      open.push_back(child.get());
    }
  return nullptr;
}

void Object::each(const std::function<void(Object&)>& visit) {
  visit(*this);
  // Counts by index, so that visit may append children; they are visited too.
  for (size_t i = 0; i < children_.size(); ++i) children_[i]->each(visit);
}

bool Object::inScene() const {
  const Object* top = this;
  while (top->parent_) top = top->parent_;
  return top->active_;  // only the world's root is active without a parent
}

// Leaves out the root: an object directly below it gives just its own name.
std::string Object::path() const { return parent_ && parent_->parent_ ? parent_->path() + "/" + name : name; }

void Object::finishLoading() {
  for (size_t i = 0; i < components_.size(); ++i)
    if (!std::exchange(components_[i]->wasLoaded_, true)) components_[i]->loaded();
  for (size_t i = 0; i < children_.size(); ++i) children_[i]->finishLoading();
}

}  // namespace engine
