// The ears of the stage: sounds that come from a place are heard from where the camera stands.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Camera.hpp"

class SpaceAudioListner : public engine::Component {
public:
  engine::Ref<engine::Camera> TargetTr;

  void fields(engine::Fields& f) override;
  void lateUpdate(float seconds) override;
};
