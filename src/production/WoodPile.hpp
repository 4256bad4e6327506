// Shows the wood of a storage or a vehicle: a picture for every unit of every row, hidden while nothing lies there. A
// piece is shown at the unit where it begins. In a large room a picture stands for several pieces.
//
//   WoodPile storageTreeList;
//   storageTreeList.build(*this, *root, data->MaxRow, data->MaxColCapacity, [this] { storageTreeList.draw(*data); });
#pragma once
#include "engine/Geometry.hpp"
#include "engine/Object.hpp"
#include "production/InGameWood.hpp"
#include "production/WoodHops.hpp"

#include <functional>
#include <vector>

class WoodRows;

class WoodPile {
public:
  // --- where the pictures lie, in units of the world; the middle of the pile is its anchor ---
  float PaddingX = 0.3f, PaddingStartY = 0.15f;  // from row to row
  float PaddingY = 0.0875f;                      // from picture to picture, upward
  int PictureUnits = 1;                          // units for each picture
  int StackUnits = 0;                            // then the next stack of the row begins; 0: one stack
  engine::Vec2 StackStep;                        // from stack to stack
  int order = 0;                                 // below or above the other pictures of a vehicle

  // Hangs the pictures below the anchor. They are there in a later frame, when `ready` runs; not at all when the owner
  // has ended by then.
  void build(engine::Component& owner, engine::Object& anchor, int rows, int units, std::function<void()> ready);
  void draw(const WoodRows& wood);
  void drawRow(const WoodRows& wood, int row);
  void clear();                            // shows nothing
  WoodSpot spot(int row, int unit) const;  // of the piece that begins there, or lay there until now

  void fields(engine::Fields& f);

private:
  void hang(engine::Object& first);

  int rows_ = 0, units_ = 0;  // units in a row
  int inARow_ = 0;            // pictures
  std::vector<engine::Ref<InGameWood>> pictures_;
};
