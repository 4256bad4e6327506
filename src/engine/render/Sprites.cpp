/*
 * Reads the lists of atlases and finds pictures in them by name. load() and release() count the
 * uses of an atlas; when one comes or goes, changed() empties the remembered finds and raises the
 * version. setScreenWidth() picks the density for later reads and replaces half atlases in place
 * when the window grows.
 */
#include "engine/render/Sprites.hpp"

#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"

#include <fstream>
#include <sstream>

namespace engine {

Sprites& Sprites::current() {
  static Sprites& only = *new Sprites;  // never freed: pages that still show pictures may end after it
  return only;
}

// A line is "name x y width height pivotX pivotY [left bottom right top]" in pixels of the sheet, y from its top.
static bool readPicture(const std::string& line, float density, Picture& picture) {
  std::istringstream words(line);
  Box& part = picture.part;
  words >> picture.name >> part.from.x >> part.from.y >> part.size.x >> part.size.y >> picture.pivot.x >>
      picture.pivot.y;
  if (!words || part.size.x <= 0 || part.size.y <= 0) return false;
  Border border;
  // A line that ends here has no borders. A word that is no number fails before the end of the
  // line, and the line is refused.
  if (words >> border.left) {
    if (!(words >> border.bottom >> border.right >> border.top)) return false;
  } else if (!words.eof()) {
    return false;
  }
  // A part 50 pixels wide is 100 units wide at density 0.5, so layouts do not depend on which
  // density was read.
  picture.size = part.size / density;
  picture.border = {border.left / density, border.bottom / density, border.right / density, border.top / density};
  return true;
}

bool Sprites::load(const std::string& atlas) {
  if (auto known = atlases_.find(atlas); known != atlases_.end()) return ++known->second.uses, true;
  Atlas loaded;
  if (!read(atlas, loaded)) return false;
  loaded.uses = 1;
  atlases_.emplace(atlas, std::move(loaded));
  changed();
  return true;
}

bool Sprites::setScreenWidth(float pixels) {
  // Must be set before the loop, as read() chooses its file by it.
  half_ = pixels <= 700;
  bool isNew = false;
  for (auto& [name, atlas] : atlases_)
    if (!half_ && atlas.isHalf) isNew |= read(name, atlas);
  return isNew;
}

// Pictures that the atlas has already stay where they are, as others point at them.
bool Sprites::read(const std::string& name, Atlas& atlas) const {
  std::string text = half_ ? findAsset("atlas/" + name + "@half.txt") : "";
  atlas.isHalf = !text.empty();
  if (!atlas.isHalf) text = findAsset("atlas/" + name + ".txt");
  std::ifstream file(text);
  if (!file) {
    log::warning("There is no atlas {}", name);
    return false;
  }
  auto texture = std::make_shared<Texture>(text.substr(0, text.size() - 3) + "sheet");
  // An atlas that is read again gets a new texture, which would otherwise lose the wish to stay.
  if (!atlas.pictures.empty()) texture->stays = atlas.pictures.begin()->second.texture->stays;
  int number = 0;
  for (std::string line; std::getline(file, line);) {
    ++number;
    if (line.empty()) continue;
    Picture picture;
    picture.texture = texture;
    if (readPicture(line, atlas.isHalf ? 0.5f : 1, picture))
      atlas.pictures.insert_or_assign(picture.name, picture);
    else
      log::warning("{}:{}: not a picture: '{}'", text, number, line);
  }
  return true;
}

void Sprites::readAhead(const std::string& atlas, bool stays) {
  auto known = atlases_.find(atlas);
  if (!drawsSoon || known == atlases_.end() || known->second.pictures.empty()) return;
  auto& texture = *known->second.pictures.begin()->second.texture;
  // A later call without `stays` does not take back an earlier one with it.
  texture.stays = texture.stays || stays;
  texture.loadAhead();
}

void Sprites::release(const std::string& atlas) {
  auto known = atlases_.find(atlas);
  if (known == atlases_.end() || --known->second.uses > 0) return;
  atlases_.erase(known);
  // The remembered finds may point into the atlas that was just erased.
  changed();
}

void Sprites::load(const std::vector<std::string>& atlases) {
  for (auto& atlas : atlases) load(atlas);
}
void Sprites::release(const std::vector<std::string>& atlases) {
  for (auto& atlas : atlases) release(atlas);
}

void Sprites::changed() {
  found_.clear();
  ++version_;
}

const Picture* Sprites::find(std::string_view atlas, std::string_view name) const {
  auto known = atlases_.find(atlas);
  if (known == atlases_.end()) return nullptr;
  auto picture = known->second.pictures.find(name);
  return picture == known->second.pictures.end() ? nullptr : &picture->second;
}

const Picture* Sprites::find(std::string_view name) const {
  if (auto known = found_.find(name); known != found_.end()) return known->second;
  const Picture* picture = nullptr;
  // The first slash counts: "Ui/icons/star" is "icons/star" in the atlas "Ui".
  if (size_t slash = name.find('/'); slash != name.npos) {
    picture = find(name.substr(0, slash), name.substr(slash + 1));
  } else {
    // The map is sorted, so when several atlases have the name, the one that comes first by its
    // own name wins.
    for (auto at = atlases_.begin(); at != atlases_.end() && !picture; ++at) picture = find(at->first, name);
  }
  return found_[std::string(name)] = picture;
}

}  // namespace engine
