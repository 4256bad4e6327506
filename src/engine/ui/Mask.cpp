/*
 * Calls clip() on the draw list when its object is shown.
 */
#include "engine/ui/Mask.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/DrawList.hpp"

namespace engine {

void Mask::show(DrawList& list) { list.clip(); }

static Known<Mask> mask{"Mask"};

}  // namespace engine
