// Every file that the game comes with can be read, and what it names is there. The tables have their TableValidator.
#include "engine/Log.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/motion/AnimatorStates.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/Prefab.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/render/SheetFile.hpp"
#include "engine/ui/SpriteName.hpp"
#include "framework/Loading.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UIBase.hpp"
#include "ui/GameScreen.hpp"

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>

#include <gmock/gmock.h>

using namespace engine;
using std::filesystem::path;

namespace {

// "UI/Page/PageForest" for each file of this kind below a folder.
std::vector<std::string> namesIn(const path& folder, const char* ending) {
  std::vector<std::string> names;
  for (auto& file : std::filesystem::recursive_directory_iterator(folder))
    if (file.path().extension() == ending)
      names.push_back(std::filesystem::relative(file.path(), folder).replace_extension());
  return names;
}

using ShippedFiles = GameScreen;

// What its states move and show. The game completes skins that are missing or end with "_".
void expectParts(Animator& animator) {
  if (animator.states.empty()) return;
  SCOPED_TRACE(animator.states);
  auto find = [&](const std::string& path) { return path == "." ? &animator.object : animator.object.find(path); };
  for (auto& state : AnimatorStates::load(animator.states).states) {
    for (auto& track : state.tracks) EXPECT_TRUE(find(track.path)) << state.name << " moves " << track.path;
    for (auto& steps : state.steps) {
      EXPECT_TRUE(find(steps.path)) << state.name << " shows " << steps.path;
      if (steps.field != "sprite" || animator.skin.ends_with('_')) continue;
      for (auto& text : steps.texts)
        if (std::string name = animator.skin + text; !name.starts_with('_'))
          EXPECT_TRUE(Sprites::current().find(name)) << state.name << " shows " << name;
    }
  }
}

// The screens that a file's buttons open, and its tutorials open or wait for.
std::vector<std::string> screensNamedIn(const std::string& prefab) {
  std::ifstream file(findAsset("prefabs/" + prefab + ".ui"));
  std::string text(std::istreambuf_iterator<char>(file), {});
  static const std::regex field(R"(\b(?:page|popup|uiBaseType)="?(\w+))");
  return {std::sregex_token_iterator(text.begin(), text.end(), field, 1), {}};
}

TEST_F(ShippedFiles, PrefabsFindAllThatTheyName) {
  std::set<std::string> screens;
  std::multimap<std::string, std::string> named;  // a screen, and the file that wants it
  for (auto& atlas : namesIn(path(findAsset("atlas/done")).parent_path(), ".txt")) Sprites::current().load(atlas);
  for (auto& address : namesIn("assets/prefabs", ".ui")) {
    SCOPED_TRACE(address);
    if (address == "GameRoot") continue;  // is the running game
    for (auto& name : screensNamedIn(address)) named.emplace(name, address);
    log::reset();
    try {
      Object& object = Prefab::load(address).instantiate(screen.ui());
      for (auto& line : log::recent()) ADD_FAILURE() << line.text;
      EXPECT_THAT(missingPictures(object), testing::IsEmpty());
      for (Animator* animator : object.below<Animator>()) expectParts(*animator);
      if (object.get<UIBase>()) screens.insert(object.name);
      if (object.get<UIBase>() && !object.get<Loading>())  // those choose their parts themselves
        for (auto& child : object.children())
          EXPECT_TRUE(child->activeSelf()) << child->name << " is shown with its page: hide it below another object";
      object.destroy();
      world.frame(0);
    } catch (const FileError& error) {
      ADD_FAILURE() << error.what();
    }
  }
  EXPECT_FALSE(named.empty());
  for (auto& [name, file] : named) EXPECT_TRUE(screens.contains(name)) << file << " names the screen " << name;
}

// Drawings may paint a little beyond their sprite, into the sheet's margin. What is more than a soft edge there is cut
// off where the sprite ends: the tip of a hat, the nose of a truck.
TEST_F(ShippedFiles, NoHatOrTailIsCut) {
  for (std::string atlas : {"UI_Avatar", "UI_Character", "UI_NPC", "UI_HUD", "UI_Dynamic", "UI_DynamicShop", "Skin",
                            "Skin_Manager", "Skin_Village", "BG_Vehicle"}) {
    Sheet sheet;
    ASSERT_EQ(readSheet(findAsset("atlas/Atlas_" + atlas + ".sheet"), sheet), "");
    auto isSolid = [&](int x, int y) { return sheet.pixels[size_t(y) * size_t(sheet.width) + size_t(x)] >> 24 > 140; };
    std::ifstream lines(findAsset("atlas/Atlas_" + atlas + ".txt"));
    std::string name, rest;
    for (int x, y, width, height; lines >> name >> x >> y >> width >> height && std::getline(lines, rest);) {
      int beyond = 0;
      for (int i = 0; i < width; ++i) beyond += isSolid(x + i, y - 1) + isSolid(x + i, y + height);
      for (int i = 0; i < height; ++i) beyond += isSolid(x - 1, y + i) + isSolid(x + width, y + i);
      EXPECT_LE(beyond, 6) << name;
    }
  }
}

TEST_F(ShippedFiles, AnimatorsCanBeRead) {
  for (auto& name : namesIn("assets/prefabs/anim", ".anim")) EXPECT_NO_THROW(AnimatorStates::load(name)) << name;
}

TEST_F(ShippedFiles, SoundsAreThere) {
  Table<SoundPlayer::SoundData, std::string> sounds;
  sounds.read(findAsset("settings/SoundPlayer.tsv"));
  sounds.Load();
  ASSERT_FALSE(sounds.DataList().empty());
  for (auto& sound : sounds.DataList()) EXPECT_NE(findAsset("sound/" + sound.soundKey + ".wav"), "") << sound.soundKey;
}

}  // namespace
