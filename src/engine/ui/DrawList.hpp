// Everything that is shown at one moment, in drawing order. Made anew for each picture and for each touch, so that both
// agree on what lies on top. Hidden objects never get here.
#pragma once
#include "engine/Geometry.hpp"

#include <cstdint>
#include <vector>

namespace engine {

class Graphic;
class Object;
class Painter;
class StageGraphic;

class DrawList {
public:
  // What stands on the stage; `only` leaves out whatever isn't a part of that object.
  void addStage(const Affine& view, const Object* only = nullptr);
  // A canvas with everything below it, in the order of the tree. `view` leads from its world to pixels.
  void addCanvas(Object& top, const Affine& view, bool onStage);
  void sort();

  void draw(Painter& painter) const;
  Graphic* touched(Vec2 pixel) const;  // the topmost one that catches touches

  // --- for the components of the object that is being added; see Component::show ---
  void add(const Graphic& graphic);
  void add(const Graphic& graphic, int order);  // apart from its canvas
  void setOrder(int order);
  void clip();        // everything below it to its box
  void unclip();      // everything from here on and below it: no longer to the boxes above
  void catchFirst();  // everything below it catches touches before all others, whatever is drawn above it

private:
  struct Item {
    uint64_t key;
    const Graphic* graphic;
    float alpha;
    int16_t clip, view;
  };
  struct State {
    Object* object = nullptr;
    uint64_t layer = 0;
    float alpha = 1;
    int16_t clip = -1, view = 0;
  };
  void walk(Object& object, State state);
  bool covers(const Item& item, Vec2 pixel) const;
  bool catchesFirst(const Item& item) const;

  std::vector<Item> items_;
  std::vector<Box> clips_;  // in pixels
  std::vector<Affine> views_;
  std::vector<const Object*> first_;  // what is below these catches touches before all others
  State now_;
};

// What is drawn above what on the stage: the higher key. `alpha` becomes that of the object and its parents.
uint64_t stageKey(const StageGraphic& graphic, float& alpha);
uint64_t stageKey(const Object& standing);  // of a thing without pictures

}  // namespace engine
