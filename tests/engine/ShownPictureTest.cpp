// Without a graphics card only what has changed is drawn anew. The window must show the same as if all of it were.
#include "engine/MemoryWindow.hpp"
#include "engine/render/Changes.hpp"
#include "engine/render/Frame.hpp"
#include "engine/render/TextLayout.hpp"

#include <random>

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Bounds the difference that the window reports, so small deviations pass and larger ones fail.
constexpr int allowed = 8;  // of 255

// Something that a painter can draw, anywhere.
struct Thing {
  int kind = 0;
  Vec2 at, size;
  Paint paint;

  // Braced lists are evaluated from left to right, so the numbers for place, size and colour are
  // drawn in a fixed order. A change in the number of draws here alters everything that follows
  // from the same seed.
  explicit Thing(std::minstd_rand& chance) : kind(int(chance() % 10)) {
    auto upTo = [&](float most) { return float(chance() % 10000) / 10000 * most; };
    // Starts up to 10 outside the left and lower bounds of the first window and, with sizes up to
    // 61, may reach beyond the other two, so cut-off things are tested as well.
    at = {upTo(320) - 10, upTo(400) - 10};
    size = {upTo(60) + 1, upTo(60) + 1};
    paint.colour = {uint8_t(chance()), 255, uint8_t(chance()), chance() % 2 ? uint8_t(255) : uint8_t(chance())};
    paint.grey = chance() % 4 == 0;
    paint.additive = chance() % 8 == 0;
  }

  void draw(Painter& painter, const Picture& picture) const {
    // Being static, the layout is made at the first draw and shared by the things that follow.
    static const TextLayout text("Sawmill", {.size = 30, .outline = 2}, {200, 40});
    // The turned axes have length 1, as 0.64 + 0.36 = 1, and stand at right angles, so that one
    // rotates without scaling; the leaning one shears.
    const Affine place{{1, 0}, {0, 1}, at}, mirrored{{-1, 0}, {0, 1}, at}, turned{{0.8f, 0.6f}, {-0.6f, 0.8f}, at},
        leaning{{1, 0}, {0.3f, 1}, at};
    if (kind == 0) painter.box(place, {{}, size}, paint);
    if (kind == 1) painter.picture(place, picture.standing(), picture, paint);
    if (kind == 2) painter.picture(place, {{}, size}, picture, paint);
    if (kind == 3) painter.picture(mirrored, {{}, size}, picture, paint);
    if (kind == 4) painter.picture(turned, {{}, size}, picture, paint);
    if (kind == 5) painter.picture(leaning, {{}, size}, picture, paint);
    if (kind == 6) painter.sliced(place, {{}, size}, picture, paint);
    if (kind == 7) painter.tiled(place, {{}, size * 2}, picture, paint);
    if (kind == 8) painter.filled(place, {{}, size}, picture, Painter::Fill::Clockwise, 0.4f, paint);
    if (kind == 9) painter.text(place, {}, text, paint);
  }
};

Picture noise(std::minstd_rand& chance) {
  std::vector<uint32_t> pixels;
  // The generator stays below 2^31, so the top byte is either 0xFF or at most 0x7F: about half of
  // the pixels are opaque and the others let something through.
  for (int i = 0; i < 40 * 30; ++i) pixels.push_back(uint32_t(chance()) | (chance() % 2 ? 0xFF000000 : 0));
  Picture picture = whole(std::make_shared<Texture>(40, 30, pixels));
  picture.border = {5, 5, 5, 5};
  return picture;
}

TEST(ShownPicture, IsTheWholeOneWhateverChanges) {
  std::minstd_rand chance(1);
  MemoryWindow window({320, 400});
  Picture picture = noise(chance);
  std::vector<Thing> things;
  for (int i = 0; i < 15; ++i) things.emplace_back(chance);
  // The entries hold references to the locals above. "nothing" has to stay first, because the loop
  // picks entry 0 for frames without a change.
  std::pair<const char*, std::function<void()>> changes[]{
      {"nothing", [] {}},
      {"a new thing", [&] { things[chance() % things.size()] = Thing(chance); }},
      {"boxes that fit together",
       [&] {
         things[0] = things[1] = Thing(chance);
         things[0].kind = things[1].kind = 0;
         // Each is 64 wide, so the first ends at x = 128 where the second begins. In a window 400
         // high, y from 144 to 208 is 192 to 256 from the other end, both multiples of 32.
         things[0].size = things[1].size = {64, 64};
         things[0].at = {64, 144}, things[1].at = {128, 144};  // whole cells
       }},
      {"a move",
       [&] {
         things[chance() % things.size()].at += {1, -0.4f};
       }},
      {"one more", [&] { things.insert(things.begin() + 5, Thing(chance)); }},
      {"one less",
       [&] {
         // Keeps at least 10 things. The insertion at 5 and the erasure at 7 rely on that, and so
         // does the popClip at index 9, without which the clip would stay pushed.
         if (things.size() > 10) things.erase(things.begin() + 7);
       }},
      {"other pixels", [&] { picture.texture->write(3, 4, 5, 6, noise(chance).texture->pixels().data()); }},
      {"another texture", [&] { picture = noise(chance); }},
      {"a shot",
       [&] {
         // Replaces only the texture; the picture's size and border still fit, since the shot is
         // 40 by 30 like the noise.
         picture.texture = window.painter.snapshot({40, 30}, [&] { things[0].draw(window.painter, noise(chance)); });
       }},
      {"covered", [&] { window.cover(); }},
      {"another size", [&] {
         window.resize({300 + float(chance() % 40), 380 + float(chance() % 40)});
       }}};
  for (int i = 0; i < 600; ++i) {
    // Pictures that keep their size for a while are drawn in another way.
    auto& [what, change] = changes[i % 6 ? 0 : chance() % std::size(changes)];
    change();
    window.display.poll();
    window.painter.begin({60, 120, 60});
    for (size_t at = 0; at < things.size(); ++at) {
      if (at == 5) window.painter.pushClip({{50, 60}, {150, 200}});
      if (at == 9) window.painter.popClip();
      things[at].draw(window.painter, picture);
    }
    window.painter.show();
    // Checks the frame of a change, such as 6, and the third one after it, 9, when the picture has
    // stood still for a while.
    if (i % 3 == 0) ASSERT_LE(window.difference(), allowed) << i << " after " << what;
  }
}

TEST(Changes, AreDrawnInFewBoxesAndNothingElseIs) {
  constexpr int side = 32;  // of what is compared as one
  struct Case {
    const char* what;
    std::vector<SDL_Point> changed;
    size_t boxes;
  };
  // Cells that touch only at a corner stay apart, hence 3 boxes. An angle takes 2, because one box
  // around its three cells would include a fourth that did not change.
  const Case cases[]{{"one", {{1, 1}}, 1},
                     {"in a row", {{0, 1}, {1, 1}, {2, 1}}, 1},
                     {"a square", {{1, 1}, {2, 1}, {1, 2}, {2, 2}}, 1},
                     {"corner to corner", {{0, 0}, {1, 1}, {2, 0}}, 3},
                     {"an angle", {{0, 0}, {0, 1}, {1, 1}}, 2}};
  for (auto& [what, changed, boxes] : cases) {
    Frame frame;
    frame.begin({});
    frame.clip({0, 0, 4 * side, 4 * side});
    Changes changes;
    // Makes the empty frame the one to compare with. Its result is of no interest, but without
    // this call the next one would have nothing known to start from.
    changes.since(frame, {4 * side, 4 * side});
    frame.use(nullptr, SDL_BLENDMODE_BLEND);
    for (SDL_Point at : changed) {
      float x = float(at.x * side), y = float(at.y * side);
      int first = frame.corner({{x, y}, {}, {}});
      // The triangle covers just half of its cell, yet the whole cell of 32 by 32 is expected to
      // be drawn.
      frame.triangle(first, frame.corner({{x + side, y}, {}, {}}), frame.corner({{x, y + side}, {}, {}}));
    }
    auto drawn = changes.since(frame, {4 * side, 4 * side});
    EXPECT_EQ(drawn.size(), boxes) << what;
    int pixels = 0;
    for (const SDL_Rect& box : drawn) pixels += box.w * box.h;
    // Together with the number of boxes this rules out surplus area: the angle must come to 3 *
    // 1024 = 3072 pixels, and overlapping boxes would count twice.
    EXPECT_EQ(pixels, int(changed.size()) * side * side) << what;
  }
}

}  // namespace
