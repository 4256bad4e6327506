/*
 * Holds the three roots under which canvases hang and ties them to the phases of the world: input
 * is stepped, the roots are laid out, and the picture is drawn if there is a painter. Drawing and
 * touching both go through shown(), which collects the visible canvases in a sorted DrawList, so a
 * touch meets what is seen on top. Coordinates under the UI and HUD roots are pixels, and the
 * camera's view brings the stage into the same space.
 */
#include "engine/ui/Screen.hpp"

#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/LayoutPass.hpp"
#include "engine/World.hpp"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace engine {

static Screen* currentScreen = nullptr;

Screen& Screen::current() {
  if (currentScreen) return *currentScreen;
  std::fputs("There is no screen.\n", stderr);
  std::abort();
}
Input& Input::current() { return Screen::current().input; }

static Object* makeRoot(World& world, const char* name) {
  Object& root = world.root().addChild(name);
  root.add<Canvas>();
  return &root;
}

Screen::Screen(World& world, Vec2 pixels) : input(*this) {
  currentScreen = this;
  worldUI_ = makeRoot(world, "WorldUI");
  hud_ = makeRoot(world, "HUD");
  ui_ = makeRoot(world, "UI");
  // A hundred units on such a canvas make one unit of the stage.
  worldUI_->place.setScale(0.01f);
  // Needs the roots above, since it sizes two of them.
  resize(pixels);
  world.on(World::Phase::Input, [this](float) { input.step(); });
  world.on(World::Phase::Layout, [this](float) {
    for (Object* root : {worldUI_.get(), hud_.get(), ui_.get()}) LayoutPass::run(*root);
  });
  world.on(World::Phase::Draw, [this](float) {
    if (painter) draw(*painter);
  });
}
Screen::~Screen() { currentScreen = nullptr; }

Box Screen::frameIn(Vec2 pixels) {
  // A window of 1600 by 1440 gets a frame 1080 wide that begins at 260; one of 1080 by 1920 is
  // filled whole.
  float wide = std::min(pixels.x, pixels.y * (width / leastHeight));
  return {{(pixels.x - wide) / 2, 0}, {wide, pixels.y}};
}

void Screen::resize(Vec2 pixels, Edges safeArea) {
  pixels_ = pixels;
  safeArea_ = safeArea;
  for (Object* root : {hud_.get(), ui_.get()}) {
    // The size is in units and the scale brings it back to pixels: a window of 540 by 960 has
    // scale 0.5 and a root of 1080 by 1920.
    root->place.setSize(frame().size / scale());
    root->place.setScale(scale());
    root->place.setPosition(pixels / 2);
  }
}

Edges Screen::safeArea() const {
  // The margin beside the frame already absorbs part of a notch: of 300 pixels at the left, 260 of
  // margin leave 40.
  float unit = 1 / scale(), beside = frame().from.x;
  return {std::max(safeArea_.left - beside, 0.f) * unit, std::max(safeArea_.right - beside, 0.f) * unit,
          safeArea_.top * unit, safeArea_.bottom * unit};
}

void Screen::setCamera(Camera* camera) { camera_ = camera; }

bool Screen::isOnStage(const Object& object) const {
  const Object* at = &object;
  while (at && at != &ui() && at != &hud()) at = at->parent();
  // The climb ran past the topmost object without meeting either root.
  return !at;
}
Box Screen::boxOf(const Object& object) const {
  Affine view = camera_ && isOnStage(object) ? camera_->view() : Affine{};
  return (view * object.place.world()).around(object.place.box());
}

DrawList Screen::shown(bool stageToo) const {
  DrawList list;
  bool stageShown = camera_ && camera_->isWorking();
  if (stageShown && stageToo) list.addStage(camera_->view());
  for (Canvas* canvas : Canvas::shown()) {
    // Adding a nested canvas here as well would list it twice.
    if (canvas->object.parent()->above<Canvas>()) continue;  // comes with that one
    bool onStage = canvas->isWorld();
    if (!onStage || stageShown) list.addCanvas(canvas->object, onStage ? camera_->view() : Affine{}, onStage);
  }
  list.sort();
  return list;
}

// The stage is left out, so a touch on it alone gives null.
Graphic* Screen::touched(Vec2 pixel) const { return shown(false).touched(pixel); }
void Screen::draw(Painter& painter) const {
  painter.begin(camera_ ? camera_->background : Colour::rgb(0));
  shown(true).draw(painter);
}

void Screen::handle(const DisplayEvent& event) {
  using Kind = DisplayEvent::Kind;
  if (event.kind == Kind::Down) input.down(event.position, event.finger);
  if (event.kind == Kind::Move) input.move(event.position, event.finger);
  if (event.kind == Kind::Up) input.up(event.position, event.finger);
  if (event.kind == Kind::Wheel) input.turnWheel(event.steps);
  if (event.kind == Kind::Back) input.pressBack();
  if (event.kind == Kind::Text) input.type(event.text);
  if (event.kind == Kind::Resize) resize(event.position);
}

}  // namespace engine
