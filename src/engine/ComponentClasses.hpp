// The classes that files may name. Only the prefab reader and the debug tools look here.
#pragma once
#include "engine/Component.hpp"

#include <map>
#include <string>

namespace engine {
const std::map<std::string, ComponentClass*, std::less<>>& knownClasses();
}
