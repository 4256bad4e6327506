/*
 * Finds objects of the running scene by a written path, and lists those a press would reach. A
 * path is cut into parts, each a name with an optional index, and every object below the root is
 * compared with them from its own name upwards. objectsAt() returns all that match, and objectAt()
 * insists on exactly one and otherwise throws a CommandError that helps to write a better path.
 */
#include "engine/driver/ObjectPath.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/Values.hpp"
#include "engine/World.hpp"

#include <algorithm>

#include <fmt/core.h>

namespace engine {

namespace {
struct Part {
  std::string name;
  int index = -1;  // any
};
}  // namespace

static std::vector<Part> partsOf(const std::string& path) {
  std::vector<Part> parts;
  for (auto word : split(path, '/')) {
    // "Button[2]" gives the name "Button" and the index 2. Without a bracket find() returns npos,
    // so the whole word is the name.
    Part part{std::string(word.substr(0, word.find('[')))};
    if (size_t open = word.find('[');
        open != word.npos && !read(word.substr(open + 1, word.find(']') - open - 1), part.index))
      throw CommandError(fmt::format("'{}' has no number between its brackets", word));
    parts.push_back(std::move(part));
  }
  return parts;
}

// Counts from 0 among siblings of the same name: of Row, Icon, Row the last is Row[1]. The object
// must have a parent, which matches() checks first.
static int indexAmongNamesakes(const Object& object) {
  int index = 0;
  for (auto& sibling : object.parent()->children()) {
    if (sibling.get() == &object) return index;
    index += sibling->name == object.name;
  }
  return index;
}

// The last part names the object itself, those before it some of its parents, in order.
static bool matches(const Object& object, const std::vector<Part>& parts) {
  const Object* at = &object;
  for (size_t i = parts.size(); i-- > 0; at = at->parent()) {
    auto fits = [&](const Object* one) {
      return one->name == parts[i].name && (parts[i].index < 0 || indexAmongNamesakes(*one) == parts[i].index);
    };
    // The last part must fit the object itself, while earlier ones may skip levels: "Shop/Buy"
    // also finds Buy in Shop/Panel. The climb stops at the root, which has no parent and so never
    // fits a part.
    if (i + 1 < parts.size())
      while (at->parent() && !fits(at)) at = at->parent();
    if (!at->parent() || !fits(at)) return false;
  }
  return true;
}

std::vector<Object*> objectsAt(const std::string& path) {
  auto parts = partsOf(path);
  if (parts.empty()) throw CommandError("an empty path");
  std::vector<Object*> found;
  World::current().root().each([&](Object& object) {
    if (object.parent() && matches(object, parts)) found.push_back(&object);
  });
  auto isShown = [](Object* object) { return object->active(); };
  // Active objects win over inactive ones that match the same path. If none is active, all are
  // kept, so a hidden object can still be found.
  if (std::any_of(found.begin(), found.end(), isShown)) std::erase_if(found, [&](Object* o) { return !isShown(o); });
  return found;
}

Object& objectAt(const std::string& path) {
  auto found = objectsAt(path);
  if (found.empty()) throw CommandError(fmt::format("there is no object '{}'", path));
  if (found.size() == 1) return *found[0];
  std::string all;
  // Names at most four of them, enough to show how the paths differ.
  for (size_t i = 0; i < std::min<size_t>(found.size(), 4); ++i) all += (i ? ", " : "") + found[i]->path();
  throw CommandError(
      fmt::format("'{}' stands for {} objects: {}{}", path, found.size(), all, found.size() > 4 ? ", ..." : ""));
}

std::vector<Object*> objectsToPress() {
  auto& screen = Screen::current();
  auto takesPress = [](auto& part) {
    auto* target = dynamic_cast<PointerTarget*>(part.get());
    return target && target->takesPress();
  };
  std::vector<Object*> found;
  World::current().root().each([&](Object& object) {
    if (!object.active() || std::ranges::none_of(object.components(), takesPress)) return;
    Vec2 middle = screen.boxOf(object).center();
    // The middle must lie on the screen, and the input must give a press there to this very
    // object. One that is covered at its middle by another taker is left out.
    if (Box{{}, screen.pixels()}.contains(middle) && screen.input.takerAt(middle) == &object) found.push_back(&object);
  });
  return found;
}

}  // namespace engine
