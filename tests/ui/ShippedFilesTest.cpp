// Every file that the game comes with can be read, and what it names is there. The tables have their TableValidator.
#include "engine/Log.hpp"
#include "engine/motion/AnimatorStates.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/Prefab.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Particles.hpp"
#include "engine/ui/Sprite.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UIBase.hpp"
#include "ui/common/Loading.hpp"
#include "ui/GameScreen.hpp"

#include <filesystem>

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

template <class T>
void expectPictures(Object& object) {
  for (T* graphic : object.below<T>())
    EXPECT_TRUE(graphic->sprite().empty() || Sprites::current().find(graphic->sprite()))
        << graphic->object.path() << " shows '" << graphic->sprite() << "', which is in no atlas";
}

TEST_F(ShippedFiles, PrefabsFindAllThatTheyName) {
  for (auto& atlas : namesIn(path(findAsset("atlas/done")).parent_path(), ".txt")) Sprites::current().load(atlas);
  for (auto& address : namesIn("assets/prefabs", ".ui")) {
    SCOPED_TRACE(address);
    if (address == "GameRoot") continue;  // is the running game
    log::reset();
    try {
      Object& object = Prefab::load(address).instantiate(screen.ui());
      for (auto& line : log::recent()) ADD_FAILURE() << line.text;
      expectPictures<Image>(object);
      expectPictures<Sprite>(object);
      expectPictures<Particles>(object);
      if (object.get<UIBase>() && !object.get<Loading>())  // those choose their parts themselves
        for (auto& child : object.children())
          EXPECT_TRUE(child->activeSelf()) << child->name << " is shown with its page: hide it below another object";
      object.destroy();
      world.frame(0);
    } catch (const FileError& error) {
      ADD_FAILURE() << error.what();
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
