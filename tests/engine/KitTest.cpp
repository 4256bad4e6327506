// The pieces that screens are built from: every picture exists, every text fits, and they can be used as their files
// say.
#include "engine/Prefab.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/TemporaryFolder.hpp"
#include "engine/ui/DrawPrefab.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"

#include <filesystem>

#include <gtest/gtest.h>

using namespace engine;

namespace {

// The atlases are loaded before a test body runs, so that sprites can be looked up by name. The
// screen is 1080 x 1920 pixels.
struct KitTest : testing::Test {
  World world;
  Screen screen{world, {1080, 1920}};
  KitTest() { Sprites::current().load({"Atlas_UI_Common", "Atlas_UI_HUD", "Atlas_UI_Dynamic"}); }

  Object& show(const Prefab& prefab) {
    Object& object = prefab.instantiate(screen.ui());
    object.setActive(true);
    // A frame of no length lays everything out without letting time pass, so sizes can be read
    // right after this.
    world.frame(0);
    return object;
  }
};

TEST_F(KitTest, EveryPictureExistsAndEveryTextFits) {
  // Prefabs in the kit's folder are found by listing it, so a new file there is tested without a
  // change here.
  std::vector<std::string> addresses{"Samples/Kit"};
  for (auto& file : std::filesystem::directory_iterator("assets/prefabs/kit"))
    addresses.push_back("kit/" + file.path().stem().string());
  for (auto& address : addresses) {
    Object& object = show(Prefab::load(address));
    for (Image* image : object.below<Image>())
      EXPECT_TRUE(image->sprite().empty() || Sprites::current().find(image->sprite()))
          << address << ": " << image->object.path() << " " << image->sprite();
    for (Text* text : object.below<Text>(false)) EXPECT_FALSE(text->overflows()) << address << ": " << text->text();
    object.destroy();
  }
}

TEST(DrawPrefab, WritesAPictureOrSaysWhatIsWrong) {
  TemporaryFolder folder;
  // The result is 0 when a picture was written and 1 when the prefab can't be found.
  EXPECT_EQ(drawPrefab("kit/CloseButton", folder / "button.png", {108, 192}), 0);
  EXPECT_GT(std::filesystem::file_size(folder / "button.png"), 500u);
  EXPECT_EQ(drawPrefab("kit/Missing", folder / "missing.png"), 1);
}

TEST_F(KitTest, TextsMakeRoomForThemselves) {
  Object& top = show(Prefab::fromText("test", R"(Column Top size="400 fit"
  Text Long size="* fit" text="one two three four five six seven eight nine ten eleven twelve"
  Row Line size="fit fit"
    Text Short text=one)"));
  auto* line = top.find("Short")->get<Text>();
  float oneLine = line->object.place.size().y, width = line->object.place.size().x;
  // Twelve words don't fit into a width of 400, so the text wraps and its height grows with the
  // lines.
  EXPECT_GT(top.find("Long")->place.size().y, 2 * oneLine);
  line->setText("one more");
  world.frame(0);
  EXPECT_GT(line->object.place.size().x, 1.5f * width);
  EXPECT_FLOAT_EQ(line->object.place.size().y, oneLine) << "it still fits on one line";
}

TEST_F(KitTest, AGaugeKeepsItsValueInRange) {
  Object& top = show(Prefab::fromText("test", "Gauge Top size=\"200 40\""));
  auto& slider = *top.get<Slider>();
  float width = 0;
  // The gauge is 200 wide: 5 of 10 fills 100, 50 is held at the maximum of 10, and -1 at 0. With a
  // maximum of 0 it counts as full.
  for (auto [value, max, expected] :
       std::vector<std::array<float, 3>>{{5, 10, 100}, {50, 10, 200}, {-1, 10, 0}, {0, 0, 200}}) {
    slider.set(value, max);
    // Read without a frame in between, so `set` itself has to change the width.
    width = slider.Fill->place.size().x;
    EXPECT_FLOAT_EQ(width, expected) << value << " of " << max;
  }
}

}  // namespace
