// The game's pictures, found by name in the atlases that are loaded. An atlas is <assets>/atlas/<Atlas>.sheet with
// <Atlas>.txt; <Atlas>@half.* is the same in half the density, for small windows.
#pragma once
#include "engine/render/Picture.hpp"

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

class Sprites {
public:
  static Sprites& current();  // the program's own; tests may make others

  // Windows up to 700 pixels wide take half of the density. One that grows beyond that gets all pictures anew, and this
  // is true; one that becomes smaller keeps those it has.
  bool setScreenWidth(float pixels);
  bool drawsSoon = false;  // there is a window

  // An atlas that is loaded twice must be released twice. False, with one warning, if it's missing or broken.
  bool load(const std::string& atlas);
  void load(const std::vector<std::string>& atlases);
  void release(const std::string& atlas);
  void release(const std::vector<std::string>& atlases);
  // In a window: its pixels are read while the game goes on. Else they are when something is first drawn.
  void readAhead(const std::string& atlas, bool stays = false);
  bool isLoaded(std::string_view atlas) const { return atlases_.contains(atlas); }

  // Null: there is none. A picture lives until its atlas is released.
  const Picture* find(std::string_view atlas, std::string_view name) const;
  const Picture* find(std::string_view name) const;  // in any atlas, "Atlas/Name" in that one
  unsigned version() const { return version_; }      // changes whenever an atlas comes or goes

private:
  struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };
  template <class T>
  using ByName = std::unordered_map<std::string, T, Hash, std::equal_to<>>;
  struct Atlas {
    int uses = 0;
    bool isHalf = false;
    ByName<Picture> pictures;
  };

  bool read(const std::string& name, Atlas& atlas) const;
  void changed();

  std::map<std::string, Atlas, std::less<>> atlases_;
  mutable ByName<const Picture*> found_;  // by name alone; also what was not found
  unsigned version_ = 1;
  bool half_ = false;
};

}  // namespace engine
