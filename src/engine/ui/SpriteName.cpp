/*
 * Remembers the picture found for a name together with the version of the atlases it was found in,
 * and searches again when that version has moved on. Helpers walk an object tree and reach the
 * names through the fields that components list, to report missing pictures or to load textures
 * early.
 */
#include "engine/ui/SpriteName.hpp"

#include "engine/Fields.hpp"
#include "engine/render/Sprites.hpp"

#include <fmt/core.h>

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
    // A miss is remembered like a hit, so an unknown name costs one search for each version, not
    // one for each call.
    picture_ = name_.empty() ? nullptr : sprites.find(name_);
  }
  return picture_;
}

bool read(std::string_view text, SpriteName& value) {
  value.set(text);
  return true;
}

// A SpriteName that its component doesn't list in fields() is passed over here, and so by both
// functions below.
template <class Do>
static void eachSprite(Object& top, Do act) {
  top.each([&](Object& object) {
    for (auto& component : object.components()) {
      Fields f;
      component->fields(f);
      for (auto& field : f.fields)
        if (field.type == &fieldType<SpriteName>()) act(object, *static_cast<const SpriteName*>(field.at));
    }
  });
}

std::vector<std::string> missingPictures(Object& top) {
  std::vector<std::string> missing;
  eachSprite(top, [&](Object& object, const SpriteName& sprite) {
    if (!sprite.name().empty() && !sprite.get())
      missing.push_back(fmt::format("{} shows '{}', which is in no atlas", object.path(), sprite.name()));
  });
  return missing;
}

void readPicturesAhead(Object& top) {
  if (!Sprites::current().drawsSoon) return;
  eachSprite(top, [](Object&, const SpriteName& sprite) {
    if (const Picture* picture = sprite.get()) picture->texture->loadAhead();
  });
}

}  // namespace engine
