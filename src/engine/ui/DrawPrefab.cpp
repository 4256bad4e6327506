/*
 * Sets up a display without a window, a world and a screen, puts one instance of the prefab in,
 * runs two frames and saves what the screen draws. Any failure that is met on the way gives 1, a
 * saved picture 0.
 */
#include "engine/ui/DrawPrefab.hpp"

#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/platform/Display.hpp"
#include "engine/Prefab.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Mask.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/SpriteName.hpp"
#include "engine/ui/WholeWindow.hpp"
#include "engine/World.hpp"

#include <filesystem>

namespace engine {

static void loadAllAtlases() {
  for (auto& file : std::filesystem::directory_iterator(findAsset("atlas")))
    if (std::string name = file.path().stem(); file.path().extension() == ".txt" && !name.ends_with("@half"))
      Sprites::current().load(name);
}

// Pages and actors would look for the game, so only what draws is switched on.
static bool onlyDraws(Component& component) {
  // The casts also accept derived classes, so an Image passes as a Graphic.
  return dynamic_cast<Graphic*>(&component) || dynamic_cast<Canvas*>(&component) || dynamic_cast<Mask*>(&component) ||
         dynamic_cast<Camera*>(&component) || dynamic_cast<WholeWindow*>(&component);
}

int drawPrefab(const std::string& address, const std::string& file, Vec2 pixels) {
  Display display({.title = address, .size = pixels, .headless = true});
  Painter* painter = display.painter();
  if (!painter) return 1;
  World world;
  Screen screen(world, pixels);
  Sprites::current().setScreenWidth(screen.frame().size.x);
  loadAllAtlases();
  world.root().addChild("Camera").add<Camera>();
  try {
    const Prefab& prefab = Prefab::load(address);
    // A prefab with a Sprite in it goes into the world itself, any other below the screen's
    // canvas.
    bool isStage = !prefab.master().below<Sprite>().empty();
    Object& object = prefab.instantiate(isStage ? world.root() : screen.ui());
    for (auto& missing : missingPictures(object)) log::warning("{}", missing);
    // This comes before setActive and the first frame, so that the other components are already
    // off when the object goes live.
    object.each([](Object& part) {
      for (auto& component : part.components())
        if (!onlyDraws(*component)) component->setEnabled(false);
    });
    object.setActive(true);
    world.frame(0);
    world.frame(0.3f);  // particles are on their way
    screen.draw(*painter);
  } catch (const FileError& error) {
    // A missing picture only brings a warning and the rest is still drawn, but a FileError ends
    // the attempt.
    log::warning("{}", error.what());
    return 1;
  }
  return painter->savePicture(file) ? 0 : 1;
}

}  // namespace engine
