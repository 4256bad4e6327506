/*
 * Forwards calls from animation keys to events wired in a file, either a single one or one picked
 * from a list by its number.
 */
#include "ui/widgets/EventActions.hpp"

#include "engine/Fields.hpp"

static engine::Known<EventActionAnimationKey> one{"EventActionAnimationKey"};
static engine::Known<EventActionListAniKey> several{"EventActionListAniKey"};

void EventActionAnimationKey::fields(engine::Fields& f) {
  f.add<&EventActionAnimationKey::EventAction, &EventActionAnimationKey::EventActionInvoke>(this);
}

void EventActionListAniKey::Entry::fields(engine::Fields& f) { f.add<&Entry::Action>(this); }
void EventActionListAniKey::fields(engine::Fields& f) {
  f.add<&EventActionListAniKey::EventActions, &EventActionListAniKey::EventActionInvoke>(this);
}
void EventActionListAniKey::EventActionInvoke(int order) {
  // Numbers start at 0: with two entries, 0 and 1 call something, while 2 or -1 do nothing.
  if (order >= 0 && order < int(EventActions.size())) EventActions[size_t(order)].Action();
}
