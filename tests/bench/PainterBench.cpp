// Drawing 2,000 sprites of 48 pixels: the painter against the bare calls for the same quads. And texts.
#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/TextLayout.hpp"

#include <memory>
#include <random>

#include <benchmark/benchmark.h>
#include <SDL.h>

namespace {

// The sheet holds 10 x 10 parts, as 480 / 48 is 10. sprites() picks columns and rows from 0 to 9
// to match.
constexpr int count = 2000, side = 48, sheetSide = 480, width = 1080, height = 1920;

struct Sprite {
  SDL_Rect part;
  SDL_FRect place;  // y down
};

// The fixed seed gives both ways of drawing the same sprites in the same order. Places leave room
// for a whole sprite, so x stays below 1032 and y below 1872 and nothing is clipped.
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
      // The middle of a part lies between its pixels 23 and 24.
      float far = std::hypot(float(x % side) - 23.5f, float(y % side) - 23.5f);
      // Alpha is full up to 21.45 pixels from the middle and gone at 24; at 23 it is 100. The
      // remainder keeps the colour within 24 bits, so it cannot spill into alpha.
      result.push_back(uint32_t(std::clamp((24 - far) * 100, 0.f, 255.f)) << 24 |
                       uint32_t(x * 7919 + y * 104729) % 0xFFFFFF);
    }
  return result;
}

void drawWithPainter(benchmark::State& state) {
  engine::Display display({.title = "", .size = {width, height}, .headless = true});
  engine::Painter& painter = *display.painter();
  auto texture = std::make_shared<engine::Texture>(sheetSide, sheetSide, pixels());
  std::vector<std::pair<engine::Affine, engine::Picture>> drawn;
  for (auto& sprite : sprites()) {
    engine::Picture picture = engine::whole(texture);
    picture.part = {{float(sprite.part.x), float(sprite.part.y)}, {side, side}};
    picture.size = {side, side};
    // Turns a top left corner with y down into a centre with y up: a sprite at 0, 0 goes to 24,
    // 1896.
    drawn.push_back({{{1, 0}, {0, 1}, {sprite.place.x + side / 2.f, height - sprite.place.y - side / 2.f}}, picture});
  }
  for (auto _ : state) {
    painter.begin({});
    for (auto& [place, picture] : drawn) painter.picture(place, picture.standing(), picture);
    painter.show();
  }
}

void drawBare(benchmark::State& state, bool geometry) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGB888);
  SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(surface);
  SDL_Texture* texture =
      SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, sheetSide, sheetSide);
  // A row is 480 pixels of four bytes. SDL copies them during the call, so the temporary vector
  // may vanish afterwards.
  SDL_UpdateTexture(texture, nullptr, pixels().data(), sheetSide * 4);
  SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
  auto drawn = sprites();
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
  for (auto& [part, place] : drawn) {
    // Taken before the four corners are added, so the size is the index of this sprite's first
    // corner. The two triangles share a diagonal; the second sprite gets 4, 5, 7, 7, 6, 4.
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
  // The surface goes last, because the renderer draws into it.
  SDL_DestroyTexture(texture);
  SDL_DestroyRenderer(renderer);
  SDL_FreeSurface(surface);
}

// A counter that changes each frame.
void layOutCounter(benchmark::State& state) {
  int money = 0;
  for (auto _ : state) {
    // The growing number makes a new text each round, so no earlier layout would fit it.
    engine::TextLayout layout(std::to_string(++money) + " / 1,234.5K", {.size = 36, .smallest = 20}, {300, 50});
    benchmark::DoNotOptimize(layout.letters.data());
  }
}

BENCHMARK(layOutCounter);
BENCHMARK(drawWithPainter)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(drawBare, copies, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(drawBare, geometry, true)->Unit(benchmark::kMillisecond);

}  // namespace
