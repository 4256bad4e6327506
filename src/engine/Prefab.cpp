/*
 * Reads each prefab file once into a master object below a holder, keeps it in a map by address,
 * and makes objects by copying the master. The copying runs in two passes: first the whole tree,
 * noting which copy stands for which original, then the fields, so that references within the tree
 * come to point into the copy. The waiting variant does the same from the world's queue and turns
 * a FileError into a warning and a null object.
 */
#include "engine/Prefab.hpp"

#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/PrefabBuilder.hpp"
#include "engine/ui/SpriteName.hpp"
#include "engine/World.hpp"

#include <fstream>
#include <map>
#include <sstream>

namespace engine {

static std::string fileOf(const std::string& address) { return findAsset("prefabs/" + address + ".ui"); }

static std::map<std::string, Prefab>& loaded() {
  static std::map<std::string, Prefab>& all = *new std::map<std::string, Prefab>;  // may outlive the last world
  return all;
}
// The map owns the prefabs, so references that load returned end here.
void Prefab::forgetAll() { loaded().clear(); }

bool Prefab::exists(const std::string& address) { return loaded().contains(address) || !fileOf(address).empty(); }

// References stay good while more prefabs are added, since a map doesn't move its entries. A file
// that fails throws before the entry is made, so the next call reads it again.
const Prefab& Prefab::load(const std::string& address) {
  if (auto known = loaded().find(address); known != loaded().end()) return known->second;
  std::ifstream file(fileOf(address));
  if (!file) throw FileError(address + ": no such file");
  std::stringstream text;
  text << file.rdbuf();
  return loaded().emplace(address, fromText(address, text.str())).first->second;
}

// build throws unless exactly one object stands at the top, so master() has its child once this
// returns.
Prefab Prefab::fromText(const std::string& address, std::string_view text) {
  Prefab prefab;
  prefab.holder_ = std::make_unique<Object>("Prefab");
  PrefabBuilder(address).build(readNodes(address, text), *prefab.holder_);
  // Noted now, because instantiate switches the master itself off.
  prefab.isShownInFile_ = prefab.master().activeSelf();
  return prefab;
}

// A copy takes over the active flag, so the master is switched off first and the copy starts
// hidden.
Object& Prefab::instantiate(Object& parent) const {
  master().setActive(false);
  return clone(master(), parent);
}

// --- cloning ---

// Makes one copy. It is built outside the scene, so no hook runs before everything is in place.
class Cloner {
public:
  Object& copy(Object& original, Object& parent) {
    auto copy = copyTree(original, nullptr);
    // Only now does each original have its copy, so a field may also name something that stands
    // later in the tree.
    for (auto& [from, to] : components_) {
      Fields source, target;
      from->fields(source);
      to->fields(target);
      copyFields(target, source);
    }
    Object& object = *copy;
    object.parent_ = &parent;
    parent.children_.push_back(std::move(copy));
    // Both calls need the parent link set above.
    object.place.changed();
    parent.place.needLayout();
    if (object.inScene()) object.finishLoading();
    object.refresh();
    return object;
  }

private:
  std::unique_ptr<Object> copyTree(const Object& original, Object* parent) {
    auto copy = std::make_unique<Object>(original.name, parent);
    copy->tag = original.tag;
    copy->alpha = original.alpha;
    copy->activeSelf_ = original.activeSelf_;
    copy->place.copy(original.place);
    clones_[&original] = copy.get();
    for (auto& component : original.components_) {
      Component& twin = copy->add(component->componentClass());
      twin.switchedOn_ = component->switchedOn_;
      clones_[component.get()] = &twin;
      components_.push_back({component.get(), &twin});
    }
    for (auto& child : original.children_) copy->children_.push_back(copyTree(*child, copy.get()));
    // After the children, since the content may be one of them and has to be in the map by then.
    if (original.content_) copy->content_ = cloneOf(original.content_, clones_);
    return copy;
  }

  void copyFields(Fields& to, Fields& from) {
    for (size_t i = 0; i < from.fields.size(); ++i) {
      auto &target = to.fields[i], &source = from.fields[i];
      const FieldType& type = *source.type;
      if (type.copy) type.copy(target.at, source.at, clones_);
      if (!type.record) continue;
      size_t records = type.count ? type.count(source.at) : 1;
      // With three records, asking for record 2 gives the target all three at once. Without
      // records, records - 1 would wrap round.
      if (type.count && records) {  // sized first, so that the fields stay where they are
        Fields all;
        type.record(target.at, records - 1, all);
      }
      for (size_t r = 0; r < records; ++r) {
        Fields targetRecord, sourceRecord;
        type.record(target.at, r, targetRecord);
        type.record(source.at, r, sourceRecord);
        copyFields(targetRecord, sourceRecord);
      }
    }
  }

  Clones clones_;
  std::vector<std::pair<Component*, Component*>> components_;  // originals and copies
};

Object& clone(Object& original, Object& parent) { return Cloner().copy(original, parent); }

void instantiateLater(const std::string& address, Object& parent, std::function<void(Object*)> arrived) {
  // A Ref is kept, and when it yields no parent any more, nothing is loaded and the callback gets
  // null.
  World::current().later([address, parent = Ref<Object>(&parent), arrived = std::move(arrived)] {
    Object* object = nullptr;
    try {
      if (parent) object = &Prefab::load(address).instantiate(*parent);
      if (object) readPicturesAhead(*object);
    } catch (const FileError& error) {
      log::warning("{}", error.what());
    }
    if (arrived) arrived(object);
  });
}

}  // namespace engine
