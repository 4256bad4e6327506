// One costume of the player's cat in a list or a slot: CostumeCell in the kit. Costumes have a grade from 1 to 11 whose
// colour is that of the named grade below it; the steps above that one are stars.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>
#include <vector>

class CostumeData;

namespace Costumes {
CostumeData* find(int idx);  // an owned one; null: there is none
int baseGrade(int grade);    // Config::CostumeGrade
std::string gradeName(int grade);
std::string gradeColour(int grade);  // of the settings
bool bringsNewBuff(int grade);
}  // namespace Costumes

class ItemCostume : public engine::Component {
public:
  engine::Ref<engine::Image> CostumeIcon, PartsIcon, GradeBG;
  engine::Ref<engine::Text> LevelText;
  std::vector<engine::Ref<engine::Object>> GradeObj;  // the stars
  engine::Ref<engine::Object> DimObj, CheckObj, EnableGradeUpObj, EquipObj;
  engine::Hook<int> clickAction;  // with the costume's Idx

  void Set(int itemIdx);                                         // an owned one
  void Set(int costumeIdx, int costumeGrade, int costumeLevel);  // one that need not be owned
  void SetParts(int costumeParts, int costumeGrade);
  void DrawGrade(int grade);
  void SetLock(bool value);  // it then takes no taps
  void SetCheck(bool value);
  void ShowEquip(bool value);
  void OnClickItem();
  int ItemIdx() const { return itemIdx_; }  // -1: not an owned one

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int itemIdx_ = -1;
};
