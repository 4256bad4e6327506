// The picture of one log or cut piece, in the colours of its tree. Storages and vehicles show their wood with many of
// them; see WoodPile.
//
//   InGameWood Wood with=Sprite spList="Wood_1 Wood_2 Wood_3 Wood_4 Wood_5"
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

#include <string>
#include <vector>

class InGameWood : public engine::Component {
public:
  std::vector<std::string> spList;  // the sprite of each grade

  void Set(int treeIdx, int grade);
  static engine::Colour colour(int treeIdx, int grade);  // of wood of this kind: with bark, bare, or sanded

  void fields(engine::Fields& f) override;

private:
  int treeIdx_ = 0, treeGrade_ = 0;  // shown now
};
