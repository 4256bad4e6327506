// Lets an animation call what a file has wired, also on other objects: `at 0.5 call=EventActionInvoke`.
#pragma once
#include "engine/Component.hpp"
#include "engine/Event.hpp"

#include <vector>

class EventActionAnimationKey : public engine::Component {
public:
  engine::Event EventAction;

  void EventActionInvoke() { EventAction(); }
  void fields(engine::Fields& f) override;
};

// The same with several, by number: `at 0.5 call=EventActionInvoke(1)`.
// Spare: the game doesn't use this yet.
class EventActionListAniKey : public engine::Component {
public:
  struct Entry {
    engine::Event Action;
    void fields(engine::Fields& f);
  };
  std::vector<Entry> EventActions;

  void EventActionInvoke(int order);  // nothing when there are not so many
  void fields(engine::Fields& f) override;
};
