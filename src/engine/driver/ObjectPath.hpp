// Names an object of the running scene by words: "PopupMessage/Body/ok", any unique tail of it, and an index for those
// that share a name: "toggles[1]". Shown objects win over hidden ones.
#pragma once
#include <string>
#include <vector>

namespace engine {

class Object;

std::vector<Object*> objectsAt(const std::string& path);
Object& objectAt(const std::string& path);  // throws CommandError when there is none, or several

std::vector<Object*> objectsToPress();  // all that can be pressed now

}  // namespace engine
