// Makes a thing of the stage answer taps. It sits beside a BoxCollider; the camera tells it of each tap on it.
//
//   InGameLoggingTruck Truck tag=Truck with="BoxCollider ClickCallback" box="3 2"
//     targetTagName=Truck OnCallback=OnClickTruck
#pragma once
#include "engine/Component.hpp"
#include "engine/Event.hpp"
#include "engine/Geometry.hpp"

#include <string>
#include <string_view>

class ClickCallback : public engine::Component {
public:
  std::string targetTagName;  // taps count only while the object has this tag
  engine::Event OnCallback;
  engine::Vec2 touchPosition;  // of the last tap, in pixels

  void Click(std::string_view clickedTag, engine::Vec2 position);
  void TutorialClick();  // as if it had been tapped

  void fields(engine::Fields& f) override;

private:
  void answer(engine::Vec2 position);
};
