// The stage's camera in the player's hands. One finger drags the view, which glides on when it is let go; two fingers
// or the wheel zoom; a short touch is a tap on whatever stands there. Pages and tutorials move the view by
// FocusPosition.
//
// Sizes are those of the camera: half the visible height, in units of the world.
//
//   Camera Eye view=12 with=PanAndZoom useBounds=yes boundMinX=-22 boundMaxX=40
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Camera.hpp"

#include <memory>

class PanAndZoom : public engine::Component {
public:
  enum class FollowType { All, OnlyY };

  engine::Ref<engine::Camera> cam;  // beside it

  // --- what the scene and the stage set ---
  bool useBounds = false;  // keeps the view inside these bounds
  float boundMinX = -150, boundMaxX = 150, boundMinY = -150, boundMaxY = 150;
  float zoomOutSize = 0;     // the stage's own; the camera's first size until it is set
  float maxZoomOutSize = 0;  // the player can't zoom out that far
  float zoomOutSizeDefault = 20;
  float focusMoveDuration = 2;                             // taps on the stage count again after so long
  float mouseScrollSpeed = 2;                              // how much one step of the wheel zooms
  float maxDistanceForTap = 60, maxDurationForTap = 0.4f;  // in pixels and seconds
  bool useMouse = true;                                    // the wheel zooms or, without room for that, moves
  bool ignoreUI = false;  // widgets don't keep touches from the view; nothing on the stage can be tapped then

  // --- who may move it ---
  bool controlCamera = true;         // off: touches are only told
  bool cameraControlEnabled = true;  // the same until the end of the next touch
  bool allowMove = true;             // off: no drags and no zooming, not even told

  // --- what it tells ---
  engine::Hook<engine::Vec2> onStartTouch, onEndTouch;  // pixels
  engine::Hook<engine::Vec2> onSwipe;                   // each step of a drag or a glide
  engine::Hook<float, float> onPinch;                   // the fingers' distance before and after
  engine::Hook<> OnFoucusEnd;                           // once, at the end of the running focus move
  engine::Hook<> OnTapElsewhere;                        // labels about what was tapped before go away now

  // --- moving the view ---
  // Smoothly, until FocusOutBackup gives the player's own size back. Without `seconds` it takes as long as all moves.
  void FocusPosition(engine::Vec2 worldPos, float _focusSize, float seconds = 0);
  void FocusPositionImmediately(engine::Vec2 worldPos, float _focusSize);  // and for good
  void FocusOutBackup();
  void FollowCameraPos(engine::Object& worldTrans, float _focusSize, FollowType _followType = FollowType::All);
  void EndFollow() { follow = false; }
  void GoHome() { FocusPositionImmediately(home_, zoomOutSizeDefault); }  // what the scene shows first
  float sizeInBounds(float size) const;  // a wide window shows a narrow stage from nearer

  // --- state ---
  bool follow = false, focusing = false, moving = false;  // moving: it glides after a drag
  bool isTouching() const { return isTouching_; }         // Spare
  engine::Vec2 touchPosition() const { return touch0LastPosition_; }
  bool IsZoomOutOver() const { return zoomOutSize < ZoomSize(); }  // Spare
  float ZoomSize() const { return cam ? cam->size : -1; }
  float ownSize() const { return backupCamSize_; }  // the player's, which FocusOutBackup gives back

  // What the view shows now; for a background out of focus, and in a quarter of the size. Null while nothing is
  // drawn (headless).
  std::shared_ptr<engine::Texture> TakeScreenShot(bool _blur) const;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void created() override;
  void update(float seconds) override;      // touches
  void lateUpdate(float seconds) override;  // the view moves after everything that it may follow

private:
  void takeTouches();
  void beginTouch(engine::Vec2 pixel, bool overUI);
  void moveTouch(engine::Vec2 pixel);
  void endTouch(engine::Vec2 pixel);
  void pinchFingers();
  void turnWheel(float steps);
  void OnSwipe(engine::Vec2 deltaPosition);
  void OnPinch(engine::Vec2 center, float oldDistance, float newDistance);
  void OnClick(engine::Vec2 pixel);

  void dampGlide(float seconds);
  void place(float seconds);
  void followTarget(float seconds);
  void moveFocus(float seconds);
  void keepInBounds();
  void rememberWish();
  void startFocus(engine::Vec2 target, float size, float seconds = 0);
  bool isFixX() const;  // the view is as wide as the bounds: it moves only up and down
  float focusProgress() const;
  float sizeOnTheWay() const;
  engine::Vec2 position() const { return cam->object.place.worldPosition(); }
  void setPosition(engine::Vec2 position) { cam->object.place.setWorldPosition(position); }

  engine::Vec2 home_;
  engine::Ref<engine::Object> followTrans_;
  FollowType followType_ = FollowType::All;
  engine::Vec2 focusTargetPos_, focusOriginPos_;
  float focusSize_ = 15, focusOriginCameraSize_ = 0, focusDeltaTime_ = 0, focusSeconds_ = 0;
  float backupCamSize_ = 0;  // as the scene began, or as the player last zoomed

  size_t fingersBefore_ = 0;
  bool isTouching_ = false, pinched_ = false;
  engine::Vec2 touch0StartPosition_, touch0LastPosition_;
  double touch0StartTime_ = 0, timeRealDragStop_ = 0;
  float pinchDistance_ = 0;

  // What the view would show if the bounds and the window let it, and what they made of it.
  struct View {
    engine::Vec2 place;
    float size = 0;
  };
  View wish_, kept_;

  engine::Vec2 cameraScrollVelocity_, camVelocity_, posLastFrame_;
};
