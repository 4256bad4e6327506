/*
 * Gives every graphic its defaults: the object's whole box catches touches, and show adds it to
 * the list once.
 */
#include "engine/ui/Graphic.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/TouchArea.hpp"

namespace engine {

void Graphic::fields(Fields& f) { f.add<&Graphic::colour, &Graphic::touch>(this); }
bool Graphic::covers(Vec2 point) const { return object.place.box().contains(point); }
void Graphic::show(DrawList& list) { list.add(*this); }

static Known<TouchArea> touchArea{"TouchArea"};

}  // namespace engine
