// An observable value of the player that asks for a save whenever it changes, so code that changes it need not think of
// saving.
#pragma once
#include "engine/Property.hpp"

void requestSave();  // a deferred one; nothing happens while no game is running

template <class T>
class SavedProperty : public engine::Property<T> {
public:
  using engine::Property<T>::Property;

  SavedProperty& operator=(T value) {
    if (!(this->get() == value)) requestSave();
    engine::Property<T>::operator=(std::move(value));
    return *this;
  }
  SavedProperty& operator=(const SavedProperty& other) { return *this = T(other.get()); }
};
