// The references and events of a prefab.
#include "engine/PrefabBuilder.hpp"

#include <algorithm>

#include <fmt/core.h>

namespace engine {

// Written keys go first: they mark their fields in bound_, and the search by name then leaves
// those alone. Only components that this file adds are in components_; those inside a copied kit
// were bound when the kit's own file was read.
void PrefabBuilder::bindAll() {
  for (auto& late : late_) bindLate(late);
  for (auto& [component, line] : components_) {
    Fields fields;
    component->fields(fields);
    bind(fields, component->object, line, component->object.name);
  }
}

void PrefabBuilder::bind(Fields& fields, Object& top, int line, const std::string& who) {
  bindRecords(fields, top, line, who);  // first, since their objects close their names
  for (auto& field : fields.fields) {
    // Also true of a field written as "none", which thus stays empty even if an object of its name
    // exists.
    if (bound_.contains(field.at)) continue;
    // Such a field gets the object that holds the component or, within a record, the record's
    // object.
    if (field.self)
      field.type->point(field.at, top);
    else if (field.type->kind == FieldType::Reference || field.type->kind == FieldType::References)
      bindReference(field, top, line, who);
  }
}

// A record that holds references is the object of its name, and its references are sought inside it only. Records
// written as lines of values are there already.
void PrefabBuilder::bindRecords(Fields& fields, Object& top, int line, const std::string& who) {
  for (auto& field : fields.fields) {
    if (!field.type->record) continue;
    std::string name = fmt::format("{}.{}", who, field.name);
    // Records that are filled already have no object of their own, so their references are sought
    // below top like those of the component.
    size_t filled = field.type->count ? field.type->count(field.at) : 0;
    for (size_t i = 0; i < filled; ++i) {
      Fields inner;
      field.type->record(field.at, i, inner);
      bind(inner, top, line, name);
    }
    auto objects = namedBelow(top, field.name);
    if (field.type->kind == FieldType::Record && objects.empty()) {
      complain(line, fmt::format("{} needs an object '{}'", who, field.name));
      continue;
    }
    // With two filled records and three objects, record 4 is asked for first, which makes five.
    // The objects then take the places 2, 3 and 4.
    if (field.type->count && !objects.empty()) {  // sized first, so that the fields stay where they are
      Fields all;
      field.type->record(field.at, filled + objects.size() - 1, all);
    }
    for (size_t i = 0; i < objects.size(); ++i) {
      Fields inner;
      field.type->record(field.at, filled + i, inner);
      // Before bind, so that a reference written at the record's object wins over the search by
      // name.
      setRecordKeys(*objects[i], inner);
      bind(inner, *objects[i], lineOf(objects[i], line), name);
    }
    // From here on, searches from further up no longer see names inside these objects.
    closed_.insert(objects.begin(), objects.end());
  }
}

// When setKey met these keys, nobody knew yet that the object stands for a record, so they waited
// in unknown_. A key that names a field is taken out even when its value doesn't fit, as it then
// has its own complaint; the others stay and build reports them.
void PrefabBuilder::setRecordKeys(Object& object, Fields& record) {
  std::erase_if(unknown_, [&](UnknownKey& unknown) {
    if (unknown.object != &object) return false;
    for (auto& field : record.fields) {
      if (field.name != unknown.key.name) continue;
      if (field.type->kind != FieldType::Value)
        bindWritten(field, unknown.key, object);
      else if (!field.type->parse(field.at, unknown.key.value))
        complain(unknown.key.line, fmt::format("{}: '{}' does not fit", unknown.key.name, unknown.key.value));
      return true;
    }
    return false;
  });
}

// A single reference takes exactly one object of its name, a list takes all of them in the order
// of the file. Without any, a list or an optional reference stays empty, unless some object has a
// similar name.
void PrefabBuilder::bindReference(const Fields::Field& field, Object& top, int line, const std::string& who) {
  auto targets = namedBelow(top, field.name);
  bool single = field.type->kind == FieldType::Reference;
  if (single && targets.size() > 1)
    return complain(lineOf(targets[1], line), fmt::format("a second {} for {}: the first is in line {}", field.name,
                                                          who, lineOf(targets[0], line)));
  for (auto* target : targets)
    if (!field.type->point(field.at, *target))
      complain(lineOf(target, line), fmt::format("{} asks for another kind of object as '{}'", who, field.name));
  if (!targets.empty()) return;

  // A near miss is a mistake even where the reference may be missing. The very name belongs to another one's part.
  std::vector<std::string> names;
  for (auto& [object, at] : written_)
    if (object->name != field.name) names.push_back(object->name);
  std::string near = guess(field.name, names);
  if (single ? !field.type->optional || !near.empty() : !near.empty())
    complain(line, fmt::format("{0} needs an object '{1}'{2} or {1}=none", who, field.name, near));
}

static const Fields::Field* fieldNamed(const Fields& fields, std::string_view name) {
  auto at =
      std::find_if(fields.fields.begin(), fields.fields.end(), [name](auto& field) { return field.name == name; });
  return at == fields.fields.end() ? nullptr : &*at;
}

// The field is looked up anew by component, list name and record number, because its address may
// have changed when later records made the list longer. The lookups need no check for null: a key
// is put into late_ only after its field was found.
void PrefabBuilder::bindLate(const LateKey& late) {
  Fields all, record;
  late.component->fields(all);
  if (!late.records.empty()) {
    const Fields::Field* list = fieldNamed(all, late.records);
    list->type->record(list->at, late.record, record);
  }
  const Fields::Field& field = *fieldNamed(late.records.empty() ? all : record, late.key.name);
  if (field.type->kind == FieldType::Event)
    bindEvent(*static_cast<Event*>(field.at), late.key, late.component->object);
  else
    bindWritten(field, late.key, late.component->object);
}

// `Title=Head/Caption`, several paths for a list, "." for the object itself, "none".
void PrefabBuilder::bindWritten(const Fields::Field& field, const Node::Key& key, Object& from) {
  // Marked before anything is looked at, so a wrong path gives this complaint only and no second
  // one from the search by name.
  bound_.insert(field.at);
  if (key.value == "none") return;
  for (auto path : split(key.value, ' ')) {
    Object* target = seek(from, path);
    if (!target)
      complain(key.line, fmt::format("{}: no object '{}' in this file", key.name, path));
    else if (!field.type->point || !field.type->point(field.at, *target))
      complain(key.line, fmt::format("{}: '{}' is another kind of object", key.name, path));
  }
}

// `onClick="Star.Restart; Count.SetText(done)"`: an operation of the object itself needs no path.
void PrefabBuilder::bindEvent(Event& event, const Node::Key& key, Object& from) {
  for (auto call : split(key.value, ';')) {
    std::string_view argument;
    // The argument is cut off first, so that a dot in it, as in "Count.SetText(1.5)", isn't taken
    // for the one before the operation. It reaches to the last closing bracket and may hold
    // brackets itself.
    if (size_t open = call.find('('); open != call.npos) {
      argument = call.substr(open + 1, call.rfind(')') - open - 1);
      call = call.substr(0, open);
    }
    // "Count.SetText" splits into the path "Count" and the operation "SetText"; "Restart" alone
    // gets the path ".".
    size_t dot = call.rfind('.');
    std::string_view path = dot == call.npos ? "." : call.substr(0, dot);
    std::string_view operation = dot == call.npos ? call : call.substr(dot + 1);
    Object* target = seek(from, path);
    if (!target) {
      complain(key.line, fmt::format("{}: no object '{}' in this file", key.name, path));
      continue;
    }
    std::vector<std::string> known;
    Component* able = nullptr;
    for (auto& component : target->components()) {
      Fields fields;
      component->fields(fields);
      for (auto& one : fields.operations) {
        known.emplace_back(one.name);
        // If several components offer the operation, the first one gets the call. The loop still
        // goes on, to gather names for the guess.
        if (one.name == operation && !able) able = component.get();
      }
    }
    if (able)
      event.calls.push_back({able, std::string(operation), std::string(argument)});
    else
      complain(key.line, fmt::format("{}: {} has no operation '{}'{}", key.name, target->name, operation,
                                     guess(operation, known)));
  }
}

// Only names written in this file count, and not those inside another record.
std::vector<Object*> PrefabBuilder::namedBelow(Object& top, std::string_view name) const {
  std::vector<Object*> found;
  // written_ follows the order of the file and holds a kit's copy but not the parts inside it.
  for (auto& [object, line] : written_) {
    if (object->name != name) continue;
    // Climbs until it meets top, a closed object or the end; only top counts. Starting at the
    // parent keeps top from finding itself.
    Object* above = object->parent();
    while (above && above != &top && !closed_.contains(above)) above = above->parent();
    if (above == &top) found.push_back(object);
  }
  return found;
}

// Below the object itself, then below each of its parents in turn.
Object* PrefabBuilder::seek(Object& from, std::string_view path) const {
  if (path == ".") return &from;
  // The nearest match wins: a path is tried below the object's own parent before anything further
  // away. The first entry of written_ is the file's top object, and the walk ends there so that it
  // doesn't reach the holder. Unlike namedBelow, this also finds parts inside kits and records.
  for (Object* top = &from; top; top = top == written_[0].first ? nullptr : top->parent()) {
    if (top->name == path) return top;
    if (Object* found = top->find(path)) return found;
  }
  return nullptr;
}

int PrefabBuilder::lineOf(Object* object, int otherwise) const {
  auto at = std::find_if(written_.begin(), written_.end(), [object](auto& one) { return one.first == object; });
  return at == written_.end() ? otherwise : at->second;
}

}  // namespace engine
