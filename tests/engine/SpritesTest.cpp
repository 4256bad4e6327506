/*
 * Writes small atlas descriptions into a temporary folder, loads them and looks up the pictures
 * they describe. Loads are counted against releases, and a change of the screen width swaps the
 * density beneath pictures that are already in use. The fixture points the global asset path at
 * its folder, so files have to be written before the load that reads them.
 */
#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/TemporaryFolder.hpp"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class SpritesTest : public testing::Test {
protected:
  SpritesTest() {
    log::reset();
    useAssets(folder / "");
  }
  // Runs before the members are destroyed, so the asset path no longer names the folder when that
  // is removed.
  ~SpritesTest() override { useAssets(""); }

  TemporaryFolder folder;
  Sprites sprites;
};

TEST_F(SpritesTest, FindsByAtlasAndNameAlone) {
  folder.write("atlas/Trees.txt", "Pine 2 4 100 200 0.5 0.1\nFrame 0 0 50 50 0.5 0.5 10 11 12 13\n");
  folder.write("atlas/Trees@half.txt", "Pine 1 2 50 100 0.5 0.1\nFrame 0 0 25 25 0.5 0.5 5 5.5 6 6.5\n");
  folder.write("atlas/Signs.txt", "Arrow 0 0 8 8 0.5 0.5\n");
  EXPECT_EQ(sprites.find("Pine"), nullptr);
  ASSERT_TRUE(sprites.load("Trees"));
  ASSERT_NE(sprites.find("Pine"), nullptr);  // though it was missing before
  EXPECT_EQ(sprites.find("Pine"), sprites.find("Trees", "Pine"));
  EXPECT_EQ(sprites.find("Trees/Pine"), sprites.find("Trees", "Pine"));
  EXPECT_EQ(sprites.find("Signs", "Pine"), nullptr);
  // A copy, because Trees is released before these values are compared.
  Picture full = *sprites.find("Frame");
  EXPECT_EQ(full.border, (Border{10, 11, 12, 13}));

  sprites.load(std::vector<std::string>{"Trees", "Signs"});
  sprites.release("Trees");
  EXPECT_NE(sprites.find("Pine"), nullptr);  // loaded twice
  sprites.release("Trees");
  EXPECT_EQ(sprites.find("Pine"), nullptr);
  EXPECT_NE(sprites.find("Arrow"), nullptr);

  sprites.setScreenWidth(540);
  sprites.load("Trees");
  EXPECT_EQ(sprites.find("Frame")->size, full.size);  // whatever the density
  EXPECT_EQ(sprites.find("Frame")->border, full.border);
  // The pointer is kept across the change of width: the picture has to be updated in place.
  const Picture* shown = sprites.find("Frame");
  EXPECT_EQ(shown->part.size, (Vec2{25, 25}));
  sprites.setScreenWidth(1080);  // the window was enlarged, and what it shows gets sharp
  EXPECT_EQ(shown->part.size, (Vec2{50, 50}));
  EXPECT_EQ(shown->size, full.size);
}

TEST_F(SpritesTest, SaysWhatIsWrongWithAnAtlas) {
  folder.write("atlas/Broken.txt", "Good 0 0 8 8 0.5 0.5\nBad 0 0 8\nWorse 0 0 8 8 0.5 0.5 1 2\n");
  EXPECT_FALSE(sprites.load("Missing"));
  sprites.drawsSoon = true;
  EXPECT_TRUE(sprites.load("Broken"));
  EXPECT_NE(sprites.find("Good"), nullptr);
  EXPECT_EQ(sprites.find("Worse"), nullptr);
  ASSERT_EQ(log::recent().size(), 3u);
  EXPECT_NE(log::recent()[1].text.find("Broken.txt:2"), std::string::npos);
  EXPECT_EQ(sprites.find("Good")->texture->pixels().size(), 1u);  // the picture itself is missing
  EXPECT_EQ(log::recent().size(), 4u);
}

}  // namespace
