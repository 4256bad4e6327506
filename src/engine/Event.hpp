// Something that happens to a widget, such as a click: calls that the file has wired, and listeners that code adds.
#pragma once
#include "engine/Callback.hpp"

#include <string>
#include <vector>

namespace engine {

class Component;

class Event {
public:
  struct Call {
    Ref<Component> target;
    std::string operation, argument;
  };
  std::vector<Call> calls;
  Hook<> listeners;

  Hook<>::Token add(Callback<> listener) { return listeners.add(std::move(listener)); }
  void operator()() const;
};

}  // namespace engine
