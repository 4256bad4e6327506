/*
 * Draws small pictures without a window and compares the pixels that come out. Most tests go
 * through `drawn`, which takes a snapshot and turns it into rows of letters, so that an expected
 * picture can be read in the code. Others run several frames with `begin` first, because the
 * painter treats pictures differently once their size is steady and lets go of sheets that were
 * not shown for a while. The sheet tests rewrite a file behind the painter's back: the colour then
 * tells whether the pixels were kept or read again.
 */
#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/TextLayout.hpp"
#include "engine/TemporaryFolder.hpp"

#include <algorithm>
#include <functional>
#include <thread>

#include <gtest/gtest.h>
#include <SDL_image.h>

using namespace engine;

namespace {

// Alpha is in the highest byte, then red, green and blue.
constexpr uint32_t red = 0xFFFF0000, green = 0xFF00FF00, blue = 0xFF0000FF, white = 0xFFFFFFFF;

// Draws onto nothing, 8 x 8 pixels.
class PainterTest : public testing::Test {
protected:
  Display display{{.title = "", .size = {8, 8}, .headless = true}};
  Painter& painter = *display.painter();

  // The letters of the rows from the top: r, g, b, w, '.' for nothing and '?' for any other colour.
  std::string drawn(const std::function<void()>& draw) {
    std::string rows;
    auto texture = painter.snapshot({8, 8}, draw);
    // Each row takes nine characters, eight letters and the line break. The pixel in a row and
    // column, counted from the top left, is at row * 9 + column, and `substr(36)` leaves out the
    // upper four rows.
    for (size_t i = 0; i < 64; ++i) {
      uint32_t pixel = texture->pixels()[i];
      rows += pixel == red     ? 'r'
              : pixel == green ? 'g'
              : pixel == blue  ? 'b'
              : pixel == white ? 'w'
              : pixel          ? '?'
                               : '.';
      if (i % 8 == 7) rows += '\n';
    }
    return rows;
  }

  // Red and green above, blue and white below.
  Picture four = whole(std::make_shared<Texture>(2, 2, std::vector<uint32_t>{red, green, blue, white}));
};

TEST_F(PainterTest, PicturesStandWhereTheirPlaceSaysWithYUp) {
  EXPECT_EQ(drawn([&] {
              painter.picture({}, {{1, 1}, {2, 2}}, four);
              painter.picture({}, {{4, 4}, {4, 4}}, four);
            }).substr(36),
            "........\n"
            ".rg.....\n"
            ".bw.....\n"
            "........\n");
  // Large enough that renderers agree about its corners.
  std::vector<uint32_t> pixels;
  // Quarters of 4 x 4 pixels in the same order as `four`.
  for (int i = 0; i < 64; ++i) pixels.push_back(i < 32 ? (i % 8 < 4 ? red : green) : (i % 8 < 4 ? blue : white));
  Picture large = whole(std::make_shared<Texture>(8, 8, pixels));
  struct Case {
    const char* what;
    Affine place;
    std::string corners;  // upper left, upper right, lower left, lower right
  };
  // A place is given as where the x axis goes, where the y axis goes, and the origin. Mirroring
  // turns x into 8 - x, so the origin has to move to 8 to keep the picture in view.
  const Case cases[]{{"upright", {}, "rgbw"},
                     {"mirrored", {{-1, 0}, {0, 1}, {8, 0}}, "grwb"},
                     {"upside down", {{1, 0}, {0, -1}, {0, 8}}, "bwrg"},
                     {"turned clockwise", {{0, -1}, {1, 0}, {0, 8}}, "brwg"}};
  for (auto& [what, place, corners] : cases) {
    std::string rows = drawn([&] { painter.picture(place, {{0, 0}, {8, 8}}, large); });
    // These are the pixels one step in from each corner: 1 * 9 + 1, 1 * 9 + 6, 6 * 9 + 1 and 6 * 9
    // + 6.
    EXPECT_EQ((std::string{rows[10], rows[15], rows[55], rows[60]}), corners) << what << '\n' << rows;
  }
}

// Large ones too: without a graphics card they need more bits than there are.
TEST_F(PainterTest, TurnedPicturesLookTheSameAtAnySize) {
  // White except for the lower right quarter, which has slanted stripes of red and blue. Reading
  // outside the part chosen below would bring in white.
  std::vector<uint32_t> pixels(2048 * 2048, white);
  for (size_t i = 0; i < pixels.size(); ++i)
    if (i % 2048 >= 1024 && i / 2048 >= 1024) pixels[i] = (i / 2048 + i % 2048) / 256 % 2 ? red : blue;
  Picture wheel = whole(std::make_shared<Texture>(2048, 2048, std::move(pixels)));
  wheel.part = {{1024, 1024}, {1000, 1000}};
  auto turned = [&](float size) {
    // The turn has a cosine of 0.8 and a sine of 0.6, so a square reaches 0.5 * 0.8 + 0.5 * 0.6 =
    // 0.7 of its size from the middle. A view of 1.4 times the size just holds it.
    Affine place = Affine{{1, 0}, {0, 1}, {size * 0.7f, size * 0.7f}} * Affine{{0.8f, 0.6f}, {-0.6f, 0.8f}, {}};
    return painter.snapshot({size * 1.4f, size * 1.4f}, [&] {
      painter.picture(place, {Vec2{-size, -size} / 2, {size, size}}, wheel);
    });
  };
  // The large one is exactly four times the small one, 1540 pixels wide against 385. Each small
  // pixel is compared with one near the middle of its block of 4 x 4.
  auto large = turned(1100), small = turned(275);
  int different = 0;
  for (int y = 0; y < small->height(); ++y)
    for (int x = 0; x < small->width(); ++x)
      different += small->pixels()[size_t(y * small->width() + x)] !=
                   large->pixels()[size_t((y * 4 + 2) * large->width() + x * 4 + 2)];
  EXPECT_LT(different, small->width() * small->height() / 20) << "only edges may differ";
}

TEST_F(PainterTest, LeaningPicturesKeepTheirRows) {
  Picture large =
      whole(std::make_shared<Texture>(4, 4,
                                      std::vector<uint32_t>{red, red, green, green, red, red, green, green, blue, blue,
                                                            white, white, blue, blue, white, white}));
  EXPECT_EQ(drawn([&] {
              // x grows by half of y. The middle of the top row is at 3.5 and moves by 1.75, about
              // two pixels, while the bottom row moves by 0.25 and stays.
              painter.picture({{1, 0}, {0.5f, 1}, {}}, {{0, 0}, {4, 4}}, large);
            }).substr(36),
            "..rrgg..\n"
            ".rrgg...\n"
            ".bbww...\n"
            "bbww....\n");
}

TEST_F(PainterTest, SlicedPicturesKeepTheirCorners) {
  std::vector<uint32_t> pixels{red, white, green, white, blue, white, green, white, red};
  Picture frame = whole(std::make_shared<Texture>(3, 3, pixels));
  // One pixel on each side keeps its size; the blue one in the middle is stretched.
  frame.border = {1, 1, 1, 1};
  EXPECT_EQ(drawn([&] {
              painter.sliced({}, {{0, 3}, {6, 5}}, frame);
              // The picture is laid out for the full width of 8 and then cut at 4, so its right
              // border doesn't appear.
              painter.filled({}, {{0, 0}, {8, 3}}, frame, Painter::Fill::Right, 0.5f);
            }),
            "rwwwwg..\n"
            "wbbbbw..\n"
            "wbbbbw..\n"
            "wbbbbw..\n"
            "gwwwwr..\n"
            "rwww....\n"
            "wbbb....\n"
            "gwww....\n");

  // With no middle to stretch, the gap between the corners is filled from the left and from the
  // top: red takes three columns and three rows.
  four.border = {1, 1, 1, 1};  // nothing between them
  EXPECT_EQ(drawn([&] {
              painter.sliced({}, {{0, 4}, {4, 4}}, four);
            }).substr(0, 36),
            "rrrg....\n"
            "rrrg....\n"
            "rrrg....\n"
            "bbbw....\n");
}

TEST_F(PainterTest, SlicedPicturesHaveNoSeamsAtAnyScale) {
  Picture frame = whole(std::make_shared<Texture>(3, 3, std::vector<uint32_t>(9, blue)));
  frame.border = {1, 1, 1, 1};
  // At the second place sums come out a little below or above the middle of a pixel.
  for (Vec2 from : {Vec2{0, 0}, {0.3f, 0.3f}})
    for (float scale : {1.f, 1.25f, 1.6f, 1.7f, 2.f, 2.5f}) {
      std::string rows = drawn([&] {
        // The offset takes `from` back to the origin and the size is divided by the scale, so the
        // picture covers exactly the 8 x 8 pixels. A seam between two of its nine parts would show
        // as a pixel that isn't plain blue.
        painter.sliced({{scale, 0}, {0, scale}, from * -scale}, {from, Vec2{8, 8} / scale}, frame);
      });
      EXPECT_EQ(std::count(rows.begin(), rows.end(), 'b'), 64) << scale << '\n' << rows;
    }
}

// What keeps its size for some frames is then drawn from a copy.
TEST_F(PainterTest, SteadyPicturesLookAsTheyDidAtFirst) {
  Picture frame = whole(
      std::make_shared<Texture>(3, 3, std::vector<uint32_t>{0, white, 0, red, 0x80804020, green, 0x40FFFFFF, blue, 0}));
  frame.border = {1, 1, 1, 1};
  // The scale and the offset put the edges between pixels, where a copy could most easily differ
  // from the first drawing.
  const Affine place{{1.5f, 0}, {0, 1.5f}, {0.6f, 0.3f}};
  for (Paint paint : {Paint{}, Paint{.colour = {255, 200, 100, 128}}, Paint{.grey = true}}) {
    auto draw = [&] { painter.sliced(place, {{0, 0}, {4, 4}}, frame, paint); };
    auto pixels = [&] { return painter.snapshot({8, 8}, draw)->pixels(); };
    auto first = pixels();
    // Nothing is read from these frames; they only let the size become steady.
    for (int i = 0; i < 5; ++i) painter.begin({}), draw();
    // Compared exactly, with no tolerance, and for each paint, since tint, transparency and grey
    // must come out the same from a copy.
    EXPECT_EQ(pixels(), first);
  }
}

// Whatever stands still would else move by a pixel once the view does.
TEST_F(PainterTest, SteadyPicturesKeepTheirUpperLeftCorner) {
  // Fractions below and above a half round to different pixels, and in the last place x and y do
  // so differently.
  for (Vec2 at : {Vec2{1, 1}, {1.3f, 1.3f}, {1.6f, 1.6f}, {1.05f, 0.9f}})
    for (float size : {4.f, 4.3f}) {
      Picture dot = whole(std::make_shared<Texture>(2, 2, std::vector<uint32_t>(4, blue)));
      auto draw = [&] { painter.picture({}, {at, {size, size}}, dot); };
      // The rows are searched from the top, so the first blue letter is the upper left corner.
      size_t first = drawn(draw).find('b');
      for (int i = 0; i < 5; ++i) painter.begin({}), draw();
      EXPECT_EQ(drawn(draw).find('b'), first) << at.x << ", " << at.y << ", size " << size;
    }
}

TEST_F(PainterTest, SteadyPicturesLeaveTheirNeighboursPixelsAlone) {
  Picture dot = whole(std::make_shared<Texture>(2, 2, std::vector<uint32_t>(4, blue)));
  // It reaches from 0.03 to 4.06, a sliver into the fifth column. That sliver must not colour a
  // whole column more: 4 columns of 8 pixels are expected.
  auto draw = [&] { painter.picture({}, {{0.03f, 0.03f}, {4.03f, 8.03f}}, dot); };
  for (int i = 0; i < 5; ++i) painter.begin({}), draw();
  std::string rows = drawn(draw);
  EXPECT_EQ(std::count(rows.begin(), rows.end(), 'b'), 4 * 8) << rows;
}

TEST_F(PainterTest, AShadowLeavesNoDotsOnALightEdge) {
  // Black at 32 of 255.
  constexpr uint32_t shadow = 0x20000000;
  Picture wall = whole(std::make_shared<Texture>(2, 1, std::vector<uint32_t>{white, shadow}));
  auto draw = [&] {
    painter.box({}, {{0, 0}, {8, 8}}, {});
    // The right half of the wall lets the white box behind it shine through, and the wall ends one
    // pixel before the view does.
    painter.picture({}, {{0, 0}, {7, 8}}, wall);
  };
  for (int i = 0; i < 5; ++i) painter.begin({}), draw();  // until its size is steady
  auto steady = painter.snapshot({8, 8}, draw);
  // One layer of shadow takes 32 from white, and one more is allowed for rounding. A pixel that
  // was darkened twice, where edges meet, would fall below that.
  for (uint32_t pixel : steady->pixels()) EXPECT_GE(pixel & 255, 255 - 0x21);
}

TEST_F(PainterTest, OnlyWhatHasChangedIsShown) {
  Colour colour;
  // Draws the same frame each time from the current `colour` and `four`, and returns what `show`
  // says: whether anything had to be brought to the window.
  auto isShown = [&] {
    painter.begin({0, 0, 0});
    painter.pushClip({{0, 0}, {4, 4}});
    painter.picture({}, {{0, 0}, {2, 2}}, four, {.colour = colour});
    painter.popClip();
    return painter.show();
  };
  EXPECT_TRUE(isShown());
  EXPECT_FALSE(isShown());
  // The changes add up, each one made to what the one before has left. After each the first frame
  // must be shown and the second, being the same, must not.
  const std::pair<const char*, std::function<void()>> changes[]{
      {"another colour", [&] { colour.g = 0; }},
      {"other pixels", [&] { four.texture->write(0, 0, 1, 1, &white); }},
      {"a new texture", [&] { four.texture = std::make_shared<Texture>(2, 2); }},
      {"a window that was covered", [&] { painter.showAgain(); }},
      {"a window of another size", [&] {
         painter.resize({8, 7});
       }}};
  for (auto& [what, change] : changes) {
    change();
    EXPECT_TRUE(isShown()) << what;
    EXPECT_FALSE(isShown()) << "after " << what;
  }
}

TEST_F(PainterTest, TilesCanDrift) {
  EXPECT_EQ(drawn([&] {
              // The drift is counted in tiles: half of a tile 2 pixels wide is one pixel, which
              // swaps the columns here and the rows in the next call.
              painter.tiled({}, {{0, 4}, {4, 2}}, four, {}, {0.5f, 0});
              painter.tiled({}, {{0, 0}, {4, 2}}, four, {}, {0, -0.5f});
            }).substr(18),
            "grgr....\n"
            "wbwb....\n"
            "........\n"
            "........\n"
            "bwbw....\n"
            "rgrg....\n");
}

TEST_F(PainterTest, TilesAreCutAtTheEdgeAndClipsAreNested) {
  EXPECT_EQ(drawn([&] {
              // Tiles start at the lower left corner. With 5 x 3 pixels the third column and the
              // third row of tiles are cut in half.
              painter.tiled({}, {{0, 0}, {5, 3}}, four);
              painter.pushClip({{2, 4}, {4, 4}});
              // Only what both clips have in common is drawn, x from 2 to 5 and y from 4 to 6, so
              // the blue box leaves 3 x 2 pixels. Each clip has to be popped, or the white dot in
              // the corner would be cut off as well.
              painter.pushClip({{0, 0}, {5, 6}});
              painter.mesh({}, {}, {}, &four);  // nothing, but the first inside
              painter.box({}, {{0, 0}, {8, 8}}, {.colour = {0, 0, 255}});
              painter.popClip();
              painter.popClip();
              painter.box({}, {{7, 7}, {1, 1}}, {});
            }),
            ".......w\n"
            "........\n"
            "..bbb...\n"
            "..bbb...\n"
            "........\n"
            "bwbwb...\n"
            "rgrgr...\n"
            "bwbwb...\n");
}

TEST_F(PainterTest, AWedgeGrowsClockwiseFromTheTop) {
  Picture plain = whole(std::make_shared<Texture>(8, 8, std::vector<uint32_t>(64, red)));
  // Half of a full turn that starts at the top covers the right half.
  auto rows = drawn([&] { painter.filled({}, {{0, 0}, {8, 8}}, plain, Painter::Fill::Clockwise, 0.5f); });
  for (size_t row = 0; row < 8; ++row) {  // renderers differ at the very edge
    EXPECT_EQ(rows.substr(row * 9, 3), "...") << row;
    EXPECT_EQ(rows.substr(row * 9 + 5, 3), "rrr") << row;
  }
}

TEST_F(PainterTest, ColoursMixAsAsked) {
  Picture plain = whole(std::make_shared<Texture>(1, 1, std::vector<uint32_t>{0xFF806040}));
  struct Case {
    const char* what;
    Paint paint;
    uint32_t onBlack, onNothing;
  };
  // Grey weighs the channels as the eye does: 0.299 * 128 + 0.587 * 96 + 0.114 * 64 is about 102,
  // or 0x66. A tint is made grey too, so full red leaves about 0.3 of that, 0x1E. On nothing, the
  // half transparent colour keeps its full channels beside an alpha of 0x80; they are not
  // multiplied by it.
  const Case cases[]{
      {"as it is", {}, 0xFF806040, 0xFF806040},
      {"tinted", {.colour = {0, 255, 255}}, 0xFF006040, 0xFF006040},
      {"grey", {.grey = true}, 0xFF666666, 0xFF666666},
      {"tinted and grey", {.colour = {255, 0, 0}, .grey = true}, 0xFF1E1E1E, 0xFF1E1E1E},
      {"half transparent", {.colour = {255, 255, 255, 128}}, 0xFF403020, 0x80806040},
  };
  // Each of the four channels may be off by 3, which leaves room for different rounding.
  auto close = [](uint32_t a, uint32_t b) {
    for (int shift : {0, 8, 16, 24})
      if (std::abs(int(a >> shift & 255) - int(b >> shift & 255)) > 3) return false;
    return true;
  };
  for (auto& [what, paint, onBlack, onNothing] : cases) {
    auto pixel = [&](bool black) {
      return painter
          .snapshot({1, 1},
                    [&] {
                      if (black) painter.box({}, {{0, 0}, {1, 1}}, {.colour = {0, 0, 0}});
                      painter.picture({}, {{0, 0}, {1, 1}}, plain, paint);
                    })
          ->pixels()[0];
    };
    EXPECT_TRUE(close(pixel(true), onBlack)) << what << std::hex << pixel(true);
    EXPECT_TRUE(close(pixel(false), onNothing)) << what << std::hex << pixel(false);
  }
  // Adding keeps what is below: red becomes 100 + 128 = 228, or 0xE4, and the other channels are
  // added to 0.
  auto light = painter.snapshot({1, 1}, [&] {
    painter.box({}, {{0, 0}, {1, 1}}, {.colour = {100, 0, 0}});
    painter.picture({}, {{0, 0}, {1, 1}}, plain, {.additive = true});
  });
  EXPECT_TRUE(close(light->pixels()[0], 0xFFE46040));
}

TEST_F(PainterTest, TexturesOutliveAndPrecedeTheirPainter) {
  drawn([&] { painter.picture({}, {{0, 0}, {2, 2}}, four); });
  auto other = std::make_unique<Display>(Display::Options{.title = "", .size = {8, 8}, .headless = true});
  // The same texture is used by a second painter that then goes away. The first one must still be
  // able to draw it.
  other->painter()->picture({}, {{0, 0}, {2, 2}}, four);
  other.reset();
  EXPECT_EQ(drawn([&] {
              painter.picture({}, {{0, 0}, {2, 2}}, four);
              // Written after the drawing but within the same frame: this frame keeps the red
              // pixel, and the next one shows the white.
              four.texture->write(0, 0, 1, 1, &white);
            }).substr(54, 2),
            "rg");
  EXPECT_EQ(drawn([&] { painter.picture({}, {{0, 0}, {2, 2}}, four); }).substr(54, 2), "wg");
  // Gone before its picture reached the screen.
  EXPECT_EQ(drawn([&] {
              // The texture's last owner ends with this block, before the snapshot is finished, so
              // the painter has to keep the pixels until then.
              Picture brief = whole(std::make_shared<Texture>(1, 1, std::vector<uint32_t>{blue}));
              painter.picture({}, {{0, 0}, {1, 1}}, brief);
            }).substr(63, 1),
            "b");
}

// 226 MB of them. Whatever is read again shows that its file has changed.
TEST_F(PainterTest, OldSheetsAreLetGoWhenThereAreMany) {
  TemporaryFolder folder;
  std::string file = folder / "red.sheet";
  auto writeSheet = [&](uint32_t colour) {
    // ASSERT returns from the function it stands in, which therefore must not return a value. A
    // failure here ends the lambda, not the whole test.
    ASSERT_EQ(engine::writeSheet(file, {2048, 2304, std::vector<uint32_t>(2048 * 2304, colour)}), "");
  };
  writeSheet(red);
  std::vector<Picture> sheets;
  auto colourOf = [&](const Picture& sheet) {
    return drawn([&] { painter.picture({}, {{0, 0}, {8, 8}}, sheet); }).substr(0, 1);
  };
  // One sheet for each frame gives them an order of age, with the first unseen for the longest.
  // Each has 2048 * 2304 pixels of 4 bytes, nearly 19 MB.
  for (int i = 0; i < 12; ++i) {
    painter.begin({});
    sheets.push_back(whole(std::make_shared<Texture>(file)));
    EXPECT_EQ(colourOf(sheets.back()), "r");
  }
  // The pictures stay in `sheets` throughout, so only their pixels can be let go. A red one was
  // kept; a blue one had to be read again.
  writeSheet(blue);
  for (int frame = 0; frame < 130; ++frame) painter.begin({});
  EXPECT_EQ(colourOf(sheets[11]), "r");
  EXPECT_EQ(colourOf(sheets[2]), "r") << "more were let go than needed";
  EXPECT_EQ(colourOf(sheets[0]), "b");
}

TEST_F(PainterTest, SheetsAreReadWhenTheyAreNearTheView) {
  TemporaryFolder folder;
  ASSERT_EQ(engine::writeSheet(folder / "red.sheet", {8, 8, std::vector<uint32_t>(64, red)}), "");
  Picture near{.name = "", .texture = nullptr, .part = {{}, {8, 8}}, .size = {8, 8}}, far = near;
  // Each picture gets a texture of its own, though from one file, so that each can tell by itself
  // whether it was read.
  for (Picture* sheet : {&near, &far}) sheet->texture = std::make_shared<Texture>(folder / "red.sheet");
  // Drawing now goes on without waiting for a sheet, which is why the test waits for `near`
  // itself.
  painter.waits = false;
  for (int frame = 0; frame < 2; ++frame) painter.begin({});
  // The view is 8 wide, so both lie outside it: this one by 12 and the next by 1. It is drawn
  // first to give it no disadvantage.
  painter.picture({}, {{20, 0}, {8, 8}}, far);
  painter.picture({}, {{9, 0}, {8, 8}}, near);
  while (!near.texture->isRead()) std::this_thread::sleep_for(std::chrono::milliseconds(20));
  EXPECT_FALSE(far.texture->isRead());
}

TEST_F(PainterTest, ASheetThatWasReadAheadIsLetGoWhenNothingShowsIt) {
  TemporaryFolder folder;
  std::string file = folder / "red.sheet";
  // After 60 frames without being shown the sheet is still there; after 600 it has been let go,
  // and drawing it reads the new file.
  for (int frames : {60, 600}) {
    ASSERT_EQ(engine::writeSheet(file, {8, 8, std::vector<uint32_t>(64, red)}), "");
    Picture sheet{.name = "", .texture = std::make_shared<Texture>(file), .part = {{}, {8, 8}}, .size = {8, 8}};
    sheet.texture->loadAhead();
    while (!sheet.texture->isRead()) std::this_thread::yield();
    // The file may change only once the red pixels have been read, or blue would come out in both
    // cases.
    ASSERT_EQ(engine::writeSheet(file, {8, 8, std::vector<uint32_t>(64, blue)}), "");
    for (int frame = 0; frame < frames; ++frame) painter.begin({});
    EXPECT_EQ(drawn([&] { painter.picture({}, {{0, 0}, {8, 8}}, sheet); }).substr(0, 1), frames == 60 ? "r" : "b");
  }
}

TEST_F(PainterTest, SqueezedTextHasNarrowLetters) {
  TextLayout text("M", {.size = 8}, {8, 8});
  // Counts the columns in which anything at all was drawn. Pixels at the soft edges of a letter
  // count too, whatever their colour.
  auto width = [&](float scale) {
    std::string rows = drawn([&] { painter.text({{scale, 0}, {0, 1}, {}}, {0, 0}, text); });
    size_t columns = 0;
    for (size_t column = 0; column < 8; ++column)
      for (size_t row = 0; row < 8; ++row)
        if (rows[row * 9 + column] != '.') {
          ++columns;
          break;
        }
    return columns;
  };
  EXPECT_GE(width(1), 6u);
  // A quarter of 8 is 2, with one more column for a soft edge.
  EXPECT_LE(width(0.25f), 3u);
}

TEST_F(PainterTest, WritesTextAndSavesThePicture) {
  TemporaryFolder folder;
  painter.begin({0, 0, 0});
  TextLayout text("<color=#FF0000>I</color>", {.size = 10}, {8, 8});
  painter.text({}, {0, 0}, text);
  ASSERT_TRUE(painter.savePicture(folder / "shot.png"));
  SDL_Surface* saved = IMG_Load((folder / "shot.png").c_str());
  ASSERT_TRUE(saved && saved->w == 8 && saved->h == 8 && saved->format->BytesPerPixel == 3);
  int reds = 0;
  for (int y = 0; y < 8; ++y)
    for (int x = 0; x < 8; ++x) {
      // Rows are found by `pitch`, since they may be longer in memory than 8 * 3 bytes.
      const Uint8* pixel = static_cast<const Uint8*>(saved->pixels) + y * saved->pitch + x * 3;
      // Red on black has no green or blue, even where the edges of the letter are mixed with the
      // background.
      EXPECT_EQ(pixel[1] + pixel[2], 0);
      reds += pixel[0] > 200;
    }
  SDL_FreeSurface(saved);
  EXPECT_GE(reds, 4);
  // The folder doesn't exist, and saving reports that by its result.
  EXPECT_FALSE(painter.savePicture(folder / "missing/shot.png"));
}

}  // namespace
