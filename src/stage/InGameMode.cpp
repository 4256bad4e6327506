/*
 * Ties a stage scene to InGameSystem and sets the limits of its camera. created() registers the
 * scene before it calls Load(), so what runs during loading already finds it as CurInGame.
 */
#include "stage/InGameMode.hpp"

#include "engine/Fields.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "stage/SceneSystem.hpp"

#include <cmath>

void InGameMode::fields(engine::Fields& f) { f.add<&InGameMode::ingameCamera>(this); }

void InGameMode::created() {
  GameRoot::InGameSystem().RegisteInGame(*this);
  Load();
}

void InGameMode::UnLoad(std::function<void()> OnUnload) {
  GameRoot::SceneSystem().ChangeScene(GameType::None, std::move(OnUnload));
  GameRoot::UISystem().UnLoadUIAll();
}

void InGameMode::SetCameraZoom(float value, float max) {
  // The default size changes together with the present one, so both belong to this stage.
  ingameCamera->zoomOutSizeDefault = ingameCamera->zoomOutSize = value;
  ingameCamera->maxZoomOutSize = max;
  // Focusing on the place where the camera already is applies the new size without moving it
  // elsewhere.
  ingameCamera->FocusPositionImmediately(ingameCamera->object.place.worldPosition(), value);
}
void InGameMode::SetCameraBound(float min_x, float min_y, float max_x, float max_y) {
  ingameCamera->boundMinX = min_x;
  ingameCamera->boundMinY = min_y;
  ingameCamera->boundMaxX = max_x;
  ingameCamera->boundMaxY = max_y;
}
bool InGameMode::IsInView(engine::Vec2 place) const {
  engine::Vec2 way = place - ingameCamera->object.place.worldPosition(), half = ingameCamera->cam->worldSize() / 2;
  // Tests the point alone, not an object's extent. In a view 20 wide, a point 9 to the side is
  // inside and one exactly 10 away is not.
  return std::abs(way.x) < half.x && std::abs(way.y) < half.y;
}
