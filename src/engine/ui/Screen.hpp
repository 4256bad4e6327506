// The screen: its size, the objects under which everything visible hangs, and the picture of each frame. There is one a
// world, made right after it. The UI is written for 1080 units of width on every device; the height varies from 1440
// up. In a wider window the screens stand in its middle, and the stage fills all of it.
#pragma once
#include "engine/Placement.hpp"
#include "engine/Ref.hpp"
#include "engine/ui/Input.hpp"

namespace engine {

class Camera;
class DrawList;
class Graphic;
class Painter;
class World;
struct DisplayEvent;

class Screen {
public:
  static constexpr float width = 1080, leastHeight = 1440;

  Screen(World& world, Vec2 pixels);
  ~Screen();
  Screen(const Screen&) = delete;
  static Screen& current();

  void resize(Vec2 pixels, Edges safeArea = {});  // how far notches and round corners reach in, in pixels
  Vec2 pixels() const { return pixels_; }
  static Box frameIn(Vec2 pixels);  // what the screens fill in a window of this size
  Box frame() const { return frameIn(pixels_); }
  bool isWide() const { return frame().size.x < pixels_.x; }  // there is more beside the screens
  float scale() const { return frame().size.x / width; }      // pixels a unit
  Edges safeArea() const;                                     // in units

  // Pages and labels; the game's bars; canvases on the stage. Under the first two a world position is a pixel.
  Object& ui() const { return *ui_; }
  Object& hud() const { return *hud_; }
  Object& worldUI() const { return *worldUI_; }

  // Shows the stage: the camera that was switched on last. Null before the first one.
  Camera* camera() const { return camera_.get(); }
  void setCamera(Camera* camera);

  bool isOnStage(const Object& object) const;  // under none of the first two
  // An object's box in pixels, wherever it hangs.
  Box boxOf(const Object& object) const;

  // What lies topmost under this pixel and catches touches; null: the stage, or nothing.
  Graphic* touched(Vec2 pixel) const;
  bool isOverUI(Vec2 pixel) const { return touched(pixel) != nullptr; }

  void handle(const DisplayEvent& event);  // whatever concerns size and input

  void draw(Painter& painter) const;
  Painter* painter = nullptr;  // draws each frame; null: headless

  Input input;

private:
  DrawList shown(bool stageToo) const;

  Vec2 pixels_;
  Edges safeArea_;
  Ref<Object> ui_, hud_, worldUI_;
  Ref<Camera> camera_;
};

}  // namespace engine
