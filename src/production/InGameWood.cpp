/*
 * Gives a log or cut piece the sprite of its grade and the colour of its tree kind.
 */
#include "production/InGameWood.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Sprite.hpp"
#include "framework/Config.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "production/TreeSystem.hpp"

static engine::Known<InGameWood> known{"InGameWood"};

void InGameWood::fields(engine::Fields& f) { f.add<&InGameWood::spList>(this); }

void InGameWood::Set(int treeIdx, int grade) {
  // Storages may call this again and again; the same kind and grade change nothing.
  if (treeIdx == treeIdx_ && grade == treeGrade_) return;
  treeIdx_ = treeIdx;
  treeGrade_ = grade;
  // Grades count from 1, so grade 1 takes spList[0]. A grade outside the list keeps the previous
  // picture.
  if (grade < 1 || grade > int(spList.size())) return;
  auto& sprite = *object.get<engine::Sprite>();
  sprite.setSprite(spList[size_t(grade - 1)]);
  sprite.colour = colour(treeIdx, grade);
}

engine::Colour InGameWood::colour(int treeIdx, int grade) {
  auto* kind = TreeSystem::rowOf(treeIdx);
  if (!kind || !Config::IsCreate()) return {};
  // From Unboxing down the wood has its bark, from Sending up it is sanded, and between them it is
  // bare.
  bool raw = grade <= Config::TreeGrade::Unboxing, finished = grade >= Config::TreeGrade::Sending;
  return Config::Instance()->GetImageColor(raw        ? kind->default_color
                                           : finished ? kind->after_sanding_color
                                                      : kind->after_debarker_color);
}
