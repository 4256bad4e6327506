#include "engine/ui/SpriteName.hpp"

#include "engine/render/Sprites.hpp"

namespace engine {

bool SpriteName::set(std::string_view name) {
  if (name_ == name) return false;
  name_ = name;
  version_ = 0;
  return true;
}

const Picture* SpriteName::get() const {
  const Sprites& sprites = Sprites::current();
  if (version_ != sprites.version()) {
    version_ = sprites.version();
    picture_ = name_.empty() ? nullptr : sprites.find(name_);
  }
  return picture_;
}

bool read(std::string_view text, SpriteName& value) {
  value.set(text);
  return true;
}

}  // namespace engine
