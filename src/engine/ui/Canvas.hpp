// Starts a picture layer of its own: everything below is drawn at the order of the nearest canvas above it. The order
// number alone decides what covers what, wherever the canvases hang; equal ones are drawn in the order of the tree.
//
// A canvas below Screen::ui() or Screen::hud() lies on the screen. Any other is shown by the stage camera, above the
// stage's own pictures.
#pragma once
#include "engine/Component.hpp"

#include <string>
#include <vector>

namespace engine {

class Canvas : public Component {
public:
  int order = 0;
  bool overrideSorting = true;  // off: drawn with the canvas above, as if this one were not there
  std::string layer;            // "Page", "Popup": only a label

  bool isWorld() const;  // shown by the stage camera

  static const std::vector<Canvas*>& shown();  // all working ones, in the order in which they were shown

  void fields(Fields& f) override;
  void enabled() override;
  void disabled() override;
  void show(DrawList& list) override;
};

}  // namespace engine
