/*
 * Lets text drive components: fields are set and operations called by name. Each lookup has the
 * component list its members into a temporary Fields, whose entries point into that component, and
 * takes the first match. A fired Event reaches its wired targets by the same route, and component
 * classes register themselves by name in one shared map.
 */
#include "engine/Fields.hpp"

#include "engine/ComponentClasses.hpp"

#include <algorithm>

namespace engine {

void Fields::put(std::string_view name, const FieldType& type, void* at) { fields.push_back({name, &type, at}); }
void Fields::put(std::string_view name, void (*call)(void*, std::string_view), void* on) {
  operations.push_back({name, call, on});
}

static bool callOn(Component& component, std::string_view operation, std::string_view argument) {
  Fields f;
  component.fields(f);
  auto found = std::find_if(f.operations.begin(), f.operations.end(), [&](auto& o) { return o.name == operation; });
  if (found == f.operations.end()) return false;
  found->call(found->on, argument);
  return true;
}
bool callOperation(Object& object, std::string_view operation, std::string_view argument) {
  auto& all = object.components();
  return std::any_of(all.begin(), all.end(), [&](auto& one) { return callOn(*one, operation, argument); });
}

// The first field of this name that can be parsed decides: if the text doesn't fit, later
// components aren't tried. References and records have no parse, so they are passed over.
bool setField(Object& object, std::string_view name, std::string_view text) {
  for (auto& component : object.components()) {
    Fields f;
    component->fields(f);
    for (auto& field : f.fields)
      if (field.name == name && field.type->parse) {
        object.place.needLayout();
        return field.type->parse(field.at, text);
      }
  }
  return false;
}

void Event::operator()() const {
  // Walks a copy, since an operation may change the calls. Each target is tested just before its
  // turn, as an earlier call may have destroyed it.
  for (auto now = calls; auto& call : now)
    if (call.target) callOn(*call.target, call.operation, call.argument);
  listeners.run();
}
FieldType Describe<Event>::make() {
  FieldType type;
  type.kind = FieldType::Event;
  type.copy = [](void* to, const void* from, const Clones& clones) {
    auto& calls = static_cast<Event*>(to)->calls;
    calls = static_cast<const Event*>(from)->calls;
    // Targets inside the prefab are led to their clones; those outside it stay as they are.
    for (auto& call : calls) call.target = cloneOf(call.target.get(), clones);
  };
  return type;
}

static std::map<std::string, ComponentClass*, std::less<>>& classes() {
  // Made on first use, because Known objects in other .cpp files register before main in no fixed
  // order.
  static std::map<std::string, ComponentClass*, std::less<>> all;
  return all;
}
const std::map<std::string, ComponentClass*, std::less<>>& knownClasses() { return classes(); }
void makeKnown(ComponentClass& kind, const char* name) {
  kind.name = name;
  classes()[name] = &kind;
}

template const FieldType& fieldType<int>();
template const FieldType& fieldType<float>();
template const FieldType& fieldType<bool>();
template const FieldType& fieldType<std::string>();
template const FieldType& fieldType<Ref<Object>>();
template const FieldType& fieldType<Maybe<Object>>();
template const FieldType& fieldType<std::vector<Ref<Object>>>();

}  // namespace engine
