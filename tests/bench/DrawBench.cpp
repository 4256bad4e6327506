// Drawing 2,000 sprites of 48 pixels: through the objects of a stage, by the painter alone, and by the bare calls for
// the same quads. And texts.
#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/TextLayout.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/World.hpp"

#include <memory>
#include <random>

#include <benchmark/benchmark.h>
#include <SDL.h>

namespace {

// The sheet holds 480 / 48 = 10 sprites in a row and as many rows.
constexpr int count = 2000, side = 48, sheetSide = 480, width = 1080, height = 1920;

// One quad to draw: the part of the sheet in pixels, and where it goes on the screen.
struct Sprite {
  SDL_Rect part;
  SDL_FRect place;  // y down
};

// The fixed seed gives the same sprites at each call, so the benchmarks draw the same quads. Parts
// start at multiples of 48 from 0 to 432 and stay inside the sheet; places end at 1031 across and
// 1871 down, so no sprite is cut off by the screen's edge.
std::vector<Sprite> sprites() {
  std::minstd_rand random(1);
  std::vector<Sprite> result;
  for (int i = 0; i < count; ++i)
    result.push_back({{int(random() % 10) * side, int(random() % 10) * side, side, side},
                      {float(random() % (width - side)), float(random() % (height - side)), side, side}});
  return result;
}

// Discs with soft edges, as sprites are mostly.
std::vector<uint32_t> pixels() {
  std::vector<uint32_t> result;
  for (int y = 0; y < sheetSide; ++y)
    for (int x = 0; x < sheetSide; ++x) {
      // The distance from the middle of the sprite, whose pixels run from 0 to 47. Alpha falls
      // over the last few pixels: at a distance of 21 it is clamped to 255, at 23 it is 100, and
      // from 24 on it is 0.
      float far = std::hypot(float(x % side) - 23.5f, float(y % side) - 23.5f);
      // Alpha fills the top byte. The remainder stays below 0xFFFFFF, so the colour keeps to the
      // lower 24 bits and cannot disturb it.
      result.push_back(uint32_t(std::clamp((24 - far) * 100, 0.f, 255.f)) << 24 |
                       uint32_t(x * 7919 + y * 104729) % 0xFFFFFF);
    }
  return result;
}

// Each with the point on which it stands, counted from the lower left corner.
std::vector<std::pair<engine::Vec2, engine::Picture>> pictures() {
  auto texture = std::make_shared<engine::Texture>(sheetSide, sheetSide, pixels());
  std::vector<std::pair<engine::Vec2, engine::Picture>> result;
  for (auto& sprite : sprites()) {
    engine::Picture picture = engine::whole(texture);
    picture.part = {{float(sprite.part.x), float(sprite.part.y)}, {side, side}};
    picture.size = {side, side};
    // Turns the upper left corner, y down, into the middle, y up: a sprite at (0, 0) stands at
    // (24, 1896), because 1920 - 0 - 24 = 1896.
    result.push_back({{sprite.place.x + side / 2.f, height - sprite.place.y - side / 2.f}, picture});
  }
  return result;
}

void drawWithPainter(benchmark::State& state) {
  engine::Display display({.title = "", .size = {width, height}, .headless = true});
  engine::Painter& painter = *display.painter();
  // Made before the loop, so that the texture and the list do not count in the measured time.
  auto drawn = pictures();
  for (auto _ : state) {
    painter.begin({});
    // The axes (1, 0) and (0, 1) place the picture without turning or scaling it.
    for (auto& [place, picture] : drawn) painter.picture({{1, 0}, {0, 1}, place}, picture.standing(), picture);
    painter.showAgain();  // else it would not draw what it has just drawn
    painter.show();
  }
}

// Draws a picture that it does not own: the pointer must stay valid as long as the object is
// drawn. collectAndSort leaves it null, as it uses no painter.
struct Disc : engine::StageGraphic {
  const engine::Picture* picture = nullptr;
  void draw(engine::Painter& painter, const engine::Look& look) const override {
    painter.picture(look.place, picture->standing(), *picture, {.colour = colour.faded(look.alpha)});
  }
};

void drawThroughScene(benchmark::State& state) {
  engine::Display display({.title = "", .size = {width, height}, .headless = true});
  // Declared before the world, so it is destroyed after it. The discs point into this vector,
  // which must not grow once they are made.
  auto drawn = pictures();
  engine::World world;
  engine::Screen screen(world, {width, height});
  world.root().addChild("camera").add<engine::Camera>().size = height / 2.f;  // a unit is a pixel
  engine::Object& yard = world.root().addChild("yard");
  for (auto& [place, picture] : drawn) {
    engine::Object& object = yard.addChild("disc");
    // The screen's middle is the camera's origin, so half the size is taken off: (24, 1896)
    // becomes (-516, 936).
    object.place.setPosition(place - engine::Vec2{width, height} / 2);
    object.add<Disc>().picture = &picture;
  }
  for (auto _ : state) {
    screen.draw(*display.painter());
    display.painter()->showAgain();
    display.painter()->show();
  }
}

// Measures only the gathering and ordering of the same number of discs, without drawing. The list
// is made anew in each round, so its allocations are included, and DoNotOptimize keeps the result
// from being dropped as unused.
void collectAndSort(benchmark::State& state) {
  engine::World world;
  engine::Screen screen(world, {width, height});
  for (int i = 0; i < count; ++i) world.root().addChild("disc").add<Disc>();
  for (auto _ : state) {
    engine::DrawList list;
    list.addStage({});
    list.sort();
    benchmark::DoNotOptimize(list);
  }
}

// Draws the quads of sprites() with SDL alone, as a measure for the engine's own cost. With
// geometry set, one call takes all the triangles; otherwise each sprite is a copy of its own.
void drawBare(benchmark::State& state, bool geometry) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGB888);
  SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(surface);
  SDL_Texture* texture =
      SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, sheetSide, sheetSide);
  // The last argument is the length of a row in bytes: 480 pixels of 4 bytes each.
  SDL_UpdateTexture(texture, nullptr, pixels().data(), sheetSide * 4);
  SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
  auto drawn = sprites();
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
  for (auto& [part, place] : drawn) {
    // The four corners follow in the order upper left, upper right, lower left, lower right, so 0,
    // 1, 3 and 3, 2, 0 are two triangles that share a diagonal. The offset has to be read before
    // the corners are added: the second sprite gets 4, 5, 7, 7, 6, 4.
    for (int i : {0, 1, 3, 3, 2, 0}) indices.push_back(int(vertices.size()) + i);
    for (int y : {0, 1})
      for (int x : {0, 1})
        vertices.push_back({{place.x + float(x * side), place.y + float(y * side)},
                            {255, 255, 255, 255},
                            {float(part.x + x * side) / sheetSide, float(part.y + y * side) / sheetSide}});
  }
  for (auto _ : state) {
    SDL_SetRenderDrawColor(renderer, 255, 255, 255, 255);
    SDL_RenderClear(renderer);
    if (geometry)
      SDL_RenderGeometry(renderer, texture, vertices.data(), int(vertices.size()), indices.data(), int(indices.size()));
    else
      for (auto& [part, place] : drawn) SDL_RenderCopyF(renderer, texture, &part, &place);
    SDL_RenderPresent(renderer);
  }
  // The order matters: destroying the renderer would free its textures too, and the renderer draws
  // into the surface, which therefore goes last.
  SDL_DestroyTexture(texture);
  SDL_DestroyRenderer(renderer);
  SDL_FreeSurface(surface);
}

// A counter that changes each frame.
void layOutCounter(benchmark::State& state) {
  int money = 0;
  for (auto _ : state) {
    // The number grows in each round, so no layout is asked for the same text twice. The first is
    // "1 / 1,234.5K".
    engine::TextLayout layout(std::to_string(++money) + " / 1,234.5K", {.size = 36, .smallest = 20}, {300, 50});
    benchmark::DoNotOptimize(layout.letters.data());
  }
}

// Keeps the library's default unit, nanoseconds, while the others report milliseconds.
BENCHMARK(layOutCounter);
BENCHMARK(drawThroughScene)->Unit(benchmark::kMillisecond);
BENCHMARK(drawWithPainter)->Unit(benchmark::kMillisecond);
// The second argument names the run in the report, and the third is passed on as the geometry
// flag.
BENCHMARK_CAPTURE(drawBare, copies, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(drawBare, geometry, true)->Unit(benchmark::kMillisecond);
BENCHMARK(collectAndSort)->Unit(benchmark::kMillisecond);

}  // namespace
