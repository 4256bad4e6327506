// Objects made from files. An address such as "UI/Popup/PopupMessage" names assets/prefabs/UI/Popup/PopupMessage.ui.
#pragma once
#include "engine/Object.hpp"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Prefab {
public:
  // The file's object with everything below, read once and kept. Throws FileError with all that is wrong.
  static const Prefab& load(const std::string& address);
  static bool exists(const std::string& address);
  static void forgetAll();  // files are read anew: for tests and for looking at a screen while it is written

  // A copy under this parent, inactive and loaded. For code that can wait a frame: instantiateLater.
  Object& instantiate(Object& parent) const;

  // Reads a prefab from text: for tests.
  static Prefab fromText(const std::string& address, std::string_view text);

  Prefab(Prefab&&) = default;

  // The file's object itself, which never lives; the first part of any copy.
  Object& master() const { return *holder_->children()[0]; }
  bool isShownInFile() const { return isShownInFile_; }  // it does not say active=no

private:
  Prefab() = default;
  std::unique_ptr<Object> holder_;  // never shown; its only child is the master
  bool isShownInFile_ = true;
};

// A copy of a living object beside it or under another parent: rows of a list are made this way. References and events
// within it point into the copy; listeners that code has added are not copied.
Object& clone(Object& original, Object& parent);
inline Object& clone(Object& original) { return clone(original, *original.parent()); }

// Arrives in a later frame and in the order of the requests; null when the file is missing or broken, which is logged.
void instantiateLater(const std::string& address, Object& parent, std::function<void(Object*)> arrived);

}  // namespace engine
