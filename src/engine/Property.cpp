#include "engine/Property.hpp"

namespace engine {
template class Property<int>;
template class Property<float>;
template class Property<bool>;
}  // namespace engine
