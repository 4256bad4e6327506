/*
 * Lists the enabled canvases and passes the order of those that override sorting to the draw list.
 */
#include "engine/ui/Canvas.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Screen.hpp"

namespace engine {

static std::vector<Canvas*> working;
const std::vector<Canvas*>& Canvas::shown() { return working; }

void Canvas::fields(Fields& f) { f.add<&Canvas::order, &Canvas::overrideSorting, &Canvas::layer>(this); }
void Canvas::enabled() { working.push_back(this); }
// The others keep their sequence; a canvas that is enabled again goes to the end.
void Canvas::disabled() { std::erase(working, this); }

bool Canvas::isWorld() const { return Screen::current().isOnStage(object); }

void Canvas::show(DrawList& list) {
  if (overrideSorting) list.setOrder(order);
}

static Known<Canvas> canvas{"Canvas"};

}  // namespace engine
