/*
 * Hides its object on creation; ShowGuide leaves opening and closing to a shared toggle, which
 * gets this guide's own feedback reference.
 */
#include "ui/stage/NextSlotGuide.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "ui/stage/labels/SlotGuides.hpp"

static engine::Known<NextSlotGuide> known{"NextSlotGuide"};

void NextSlotGuide::fields(engine::Fields& f) { f.add<&NextSlotGuide::slotIdx, &NextSlotGuide::ShowGuide>(this); }
void NextSlotGuide::Hide() { object.setActive(false); }
void NextSlotGuide::ShowGuide() { InGameNextSlotGuideFeedback::toggle(*this, feedback, object); }
