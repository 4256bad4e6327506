/*
 * Turns the nodes of one file into a tree of objects below a holder. Each object is made in the
 * order object, components, children, keys, and plain values are set on the way. References and
 * events wait until the whole tree stands, since they may name something further down. Mistakes
 * are collected rather than thrown one by one, and a single FileError at the end carries them all.
 * The lists are not emptied between runs, so each file needs a builder of its own.
 */
#include "engine/PrefabBuilder.hpp"

#include "engine/ComponentClasses.hpp"
#include "engine/Prefab.hpp"

#include <algorithm>

#include <fmt/format.h>

namespace engine {

// Only takes a note; the caller goes on, so one run can show several mistakes.
void PrefabBuilder::complain(int line, std::string what) {
  complaints_.push_back(fmt::format("{}:{}: {}", file_, line, what));
}

// Templates at the top are gathered before anything is made, so they may stand below the object
// that uses them. They are kept as pointers into nodes, which has to live until the build is done.
void PrefabBuilder::build(const std::vector<Node>& nodes, Object& holder) {
  for (auto& node : nodes)
    if (node.kind == "template") templates_[node.name] = &node;
  int roots = 0;
  for (auto& node : nodes) {
    if (node.kind == "template") continue;
    if (++roots == 1)
      make(node, holder);
    else
      complain(node.line, "a second object at the top: one must hold all others");
  }
  if (!roots) complain(1, "no object");
  if (complaints_.empty()) bindAll();  // one cause, one message
  // After bindAll, which takes out the keys that turned out to belong to records.
  for (auto& unknown : unknown_) complain(unknown.key.line, unknown.complaint);
  if (!complaints_.empty()) throw FileError(fmt::format("{}", fmt::join(complaints_, "\n")));
}

std::vector<std::string> PrefabBuilder::knownKinds() const {
  std::vector<std::string> known{"Group"};
  for (auto& [name, kind] : knownClasses()) known.push_back(name);
  for (auto& [name, node] : templates_) known.push_back(name);
  return known;
}

// Null after a complaint. Each component added is remembered with its line, so that bindAll can
// fill its references.
Component* PrefabBuilder::addComponent(Object& object, std::string_view kind, int line) {
  auto known = knownClasses().find(kind);
  if (known == knownClasses().end()) {
    complain(line, fmt::format("unknown component '{}'{}", kind, guess(kind, knownKinds())));
    return nullptr;
  }
  // Two of a kind would both answer each touch, and undo each other's motions.
  for (auto& there : object.components())
    if (&there->componentClass() == known->second) {
      complain(line, fmt::format("{} has a {} already", object.name, kind));
      return nullptr;
    }
  Component& component = object.add(*known->second);
  components_.push_back({&component, line});
  return &component;
}

// A kind is a template of this file, a component, a prefab of the kit or of an actor, or "Group": an object without
// anything.
Object* PrefabBuilder::make(const Node& node, Object& parent) {
  const std::string& name = node.name.empty() ? node.kind : node.name;
  Object* object = nullptr;
  if (auto found = templates_.find(node.kind); found != templates_.end()) {
    // A copy, since name, kind and keys are changed for this one use.
    Node base = *found->second;
    const Node::Key* of = base.key("of");
    base.kind = of ? of->value : "Group";
    base.name = name;
    std::erase_if(base.keys, [](auto& key) { return key.name == "of"; });
    // The template is made whole first, then the using node adds its own children and keys, so its
    // keys win: with size=200 in the template and size=300 at the use, the object ends up at 300.
    // Since "of" may name another template, this can go several levels deep.
    object = make(base, parent);
  } else {
    object = makeBare(node, name, parent);
  }
  if (!object) return nullptr;
  // Before the children and keys, because a child may be a record of such a component and a key
  // may set one of its fields.
  if (const Node::Key* with = node.key("with"))
    for (auto kind : split(with->value, ' ')) addComponent(*object, kind, with->line);
  // Before the keys, which may lead to a child, as "Child.key" and "content" do.
  addChildren(node, *object);
  setKeys(node, *object);
  return object;
}

// When both folders have the name, kit/ wins.
static std::string kitOf(const std::string& kind) {
  for (const char* folder : {"kit/", "Actor/"})
    if (Prefab::exists(folder + kind)) return folder + kind;
  return {};
}

Object* PrefabBuilder::makeBare(const Node& node, const std::string& name, Object& parent) {
  Object* object = nullptr;
  if (node.kind == "Group" || knownClasses().contains(node.kind)) {
    object = &parent.addChild(name);
    // Two empty lengths stretch the anchors from 0 to 1 with nothing added, so the object fills
    // its parent. A fresh placement would hang on the middle with no size.
    object->place.setLengths({}, {});
    if (node.kind != "Group") addComponent(*object, node.kind, node.line);
  } else if (std::string kit = kitOf(node.kind); !kit.empty()) {
    // A mistake in the kit's file throws from here and ends this build at once.
    const Prefab& piece = Prefab::load(kit);
    object = &clone(piece.master(), parent);
    object->name = name;
    kits_.push_back(object);
    object->setActive(piece.isShownInFile());  // the kit's own one is hidden once a copy of it was shown
  } else {
    complain(node.line, fmt::format("unknown kind '{}'{}", node.kind, guess(node.kind, knownKinds())));
    return nullptr;
  }
  // Noted before its children are made, so the file's top object comes first in the list; seek
  // relies on that.
  written_.push_back({object, node.line});
  return object;
}

void PrefabBuilder::addChildren(const Node& node, Object& object) {
  for (auto& child : node.children) {
    if (child.kind == "template") {
      // Known from here on, also outside this object, but not to the siblings before it.
      templates_[child.name] = &child;
      continue;
    }
    if (addRecord(child, object)) continue;
    // The content is set by a template or kit made earlier, so children written where it is used
    // land there. A node's own "content" key is read only after its children and doesn't move
    // them.
    Object& into = object.content_ ? *object.content_ : object;
    int copies = 1;
    Vec2 step;
    if (auto* repeat = child.key("repeat"); repeat && !read(repeat->value, copies))
      complain(repeat->line, "repeat: a whole number");
    if (auto* shift = child.key("step"); shift && !read(shift->value, step)) complain(shift->line, "step: two numbers");
    // Each copy is shifted from where its own keys put it: pos="10 0" with repeat=3 and step="40
    // 0" gives 10, 50 and 90. With repeat=0 nothing is made.
    for (int i = 0; i < copies; ++i)
      if (Object* made = make(child, into)) made->place.setPosition(made->place.position() + step * float(i));
  }
}

// A child whose kind is the name of a list of records adds a record of values: `Tweens TweenType=Scale Value=1.2`.
bool PrefabBuilder::addRecord(const Node& node, Object& object) {
  for (auto& component : object.components()) {
    Fields fields;
    component->fields(fields);
    for (auto& field : fields.fields) {
      if (field.type->kind != FieldType::Records || field.name != node.kind) continue;
      Fields record;
      // The count is also the number of the next record: with two there, asking for record 2 adds
      // the third.
      size_t number = field.type->count(field.at);
      field.type->record(field.at, number, record);
      for (auto& key : node.keys) {
        auto known =
            std::find_if(record.fields.begin(), record.fields.end(), [&](auto& f) { return f.name == key.name; });
        if (known != record.fields.end()) {
          // List name and number go along, so that bindLate can find the record again after the
          // list has grown.
          setField(*known, {component.get(), field.name, number, key});
          continue;
        }
        std::vector<std::string> names;
        for (auto& f : record.fields) names.emplace_back(f.name);
        complain(key.line, fmt::format("unknown key '{}' in {}{}", key.name, node.kind, guess(key.name, names)));
      }
      // Also after an unknown key, so the node isn't tried as a kind of object as well.
      return true;
    }
  }
  return false;
}

void PrefabBuilder::setKeys(const Node& node, Object& object) {
  for (auto& key : node.keys) {
    // make and addChildren have used these already.
    if (key.name == "with" || key.name == "repeat" || key.name == "step") continue;
    if (key.name != "content") {
      setKey(object, key);
    } else if (!(object.content_ = object.find(key.value))) {
      complain(key.line, fmt::format("content: no object '{}' below {}", key.value, object.name));
    }
  }
}

// "key", "Child.key" or "Component.key".
void PrefabBuilder::setKey(Object& object, const Node::Key& written) {
  Object* target = &object;
  std::string_view name = written.name, kind;
  // "Head.Title.pos" steps down to Head, then to its Title, and leaves "pos". An object of that
  // name goes before a component class, and a class name narrows the search without moving the
  // target.
  for (size_t dot; (dot = name.find('.')) != name.npos; name.remove_prefix(dot + 1)) {
    std::string_view head = name.substr(0, dot);
    if (Object* below = target->find(head))
      target = below;
    else if (knownClasses().contains(head))
      kind = head;
    else
      return complain(written.line,
                      fmt::format("'{}' is neither an object below {} nor a component", head, target->name));
  }
  Node::Key key{std::string(name), written.value, written.line};
  // The common keys come before fields of the same name; such a field is reached only with its
  // component in front.
  if (kind.empty() && setPlacement(*target, key)) return;

  Component* owner = nullptr;
  Fields::Field found{};
  std::vector<std::string> known{"active", "alpha", "at",       "grow",  "layout",
                                 "pivot",  "pos",   "rotation", "scale", "size"};
  for (auto& component : target->components()) {
    if (!kind.empty() && component->componentClass().name != kind) continue;
    Fields fields;
    component->fields(fields);
    for (auto& field : fields.fields) {
      known.emplace_back(field.name);
      if (field.name != name) continue;
      if (owner) return complain(key.line, fmt::format("'{0}' belongs to two components: write Component.{0}", name));
      owner = component.get();
      // Copied, as fields ends with this turn of the loop.
      found = field;
    }
  }
  if (owner)
    setField(found, {owner, {}, 0, key});
  else
    unknown_.push_back({target, key, fmt::format("unknown key '{}' for {}{}", name, target->name, guess(name, known))});
}

void PrefabBuilder::setField(const Fields::Field& field, LateKey written) {
  const Node::Key& key = written.key;
  if (field.type->kind != FieldType::Value)
    late_.push_back(std::move(written));
  else if (!field.type->parse(field.at, key.value))
    complain(key.line, fmt::format("{}: '{}' does not fit", key.name, key.value));
}

// The keys that every object has. True when it was one of them.
bool PrefabBuilder::setPlacement(Object& object, const Node::Key& key) {
  Placement& place = object.place;
  const std::string& text = key.value;
  bool fits = true, flag = false;
  Vec2 pair;
  Anchor anchor;
  if (key.name == "active") {
    if ((fits = read(text, flag))) object.setActive(flag);
  } else if (key.name == "at") {
    // This sets the pivot too, so a "pivot" key counts only when it comes after "at".
    if ((fits = read(text, anchor))) place.setHold(anchor.point);
  } else if (key.name == "pos") {
    if ((fits = read(text, pair))) place.setPosition(pair);
  } else if (key.name == "pivot") {
    if ((fits = read(text, anchor))) place.setPivot(anchor.point);
  } else if (key.name == "scale") {
    if ((fits = read(text, pair))) place.setScale(pair);
  } else if (key.name == "size") {
    auto lengths = split(text, ' ');
    Length width, height;
    // With a single length, front and back are the same one, so "120" makes a square of 120 by
    // 120.
    fits = !lengths.empty() && lengths.size() <= 2 && read(lengths.front(), width) && read(lengths.back(), height);
    if (fits) place.setLengths(width, height);
  } else if (key.name == "grow") {
    fits = read(text, place.grow);
  } else if (key.name == "layout") {
    if ((fits = read(text, flag))) place.outOfLayout = !flag;
  } else if (key.name == "alpha") {
    fits = read(text, object.alpha);
  } else if (key.name == "rotation") {
    float degrees = 0;
    if ((fits = read(text, degrees))) place.setRotation(degrees);
  } else if (key.name == "tag") {
    object.tag = text;
  } else {
    // Lets setKey go on to the fields of the components.
    return false;
  }
  if (!fits) complain(key.line, fmt::format("{}: '{}' does not fit", key.name, text));
  // True for a value that doesn't fit as well: the key is known and has had its complaint.
  return true;
}

}  // namespace engine
