// What each stage scene has one of: it owns the camera, opens the HUD and loads what stands in the scene. It tells
// InGameSystem when it is there.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

#include <functional>

class PanAndZoom;

class InGameMode : public engine::Component {
public:
  engine::Ref<PanAndZoom> ingameCamera;

  virtual void Load() { LoadUI(); }
  // Replaces the scene by an empty one and releases all pages; `OnUnload` runs when that has happened.
  virtual void UnLoad(std::function<void()> OnUnload);
  virtual void LoadUI() {}

  void SetCameraZoom(float value, float max);
  void SetCameraBound(float min_x, float min_y, float max_x, float max_y);
  bool IsInView(engine::Vec2 place) const;

  void fields(engine::Fields& f) override;
  void created() override;
};
