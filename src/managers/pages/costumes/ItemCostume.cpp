/*
 * Answers what the costume screens ask about grades and owned costumes, and draws a costume cell
 * from those answers. Both ways to fill a cell by costume, and SetParts too, end in the Set with
 * three values, which clears the marks and draws the grade. Marks such as the check or the lock
 * must therefore be set after it.
 */
#include "managers/pages/costumes/ItemCostume.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"
#include "ui/widgets/Icons.hpp"

#include <algorithm>

using Grade = Config::CostumeGrades;

static engine::Known<ItemCostume> known{"ItemCostume"};

// --- what all screens ask of costumes ---

static constexpr int named[] = {Grade::Common, Grade::UnCommon,  Grade::Rare,
                                Grade::Epic,   Grade::Legendary, Grade::Mystic};

// Looks by Idx, which tells one owned costume from another, not by CostumeIdx.
CostumeData* Costumes::find(int idx) {
  return GameRoot::UserData().CostumeData.find([idx](auto& costume) { return costume.Idx == idx; });
}
// Takes the last named grade that isn't above the given one, which needs the list in rising order.
// A grade between Rare and Epic gives Rare, and one below Common still gives Common.
int Costumes::baseGrade(int grade) {
  int base = Grade::Common;
  for (int one : named)
    if (one <= grade) base = one;
  return base;
}
std::string Costumes::gradeName(int grade) { return localized("str_grade" + std::to_string(grade)); }
std::string Costumes::gradeColour(int grade) { return ProjectUtility::GetCostumeGradeColor(grade); }
// True only for a named grade itself, from Rare up; the star steps between them bring none.
bool Costumes::bringsNewBuff(int grade) { return grade >= Grade::Rare && std::ranges::count(named, grade); }

// --- the cell ---

void ItemCostume::fields(engine::Fields& f) {
  using Item = ItemCostume;
  f.add<&Item::CostumeIcon, &Item::PartsIcon, &Item::GradeBG, &Item::LevelText, &Item::GradeObj, &Item::DimObj,
        &Item::CheckObj, &Item::EnableGradeUpObj, &Item::EquipObj>(this);
}
void ItemCostume::loaded() {
  // A cell without a button is allowed and just takes no taps.
  if (auto* button = object.get<engine::Button>()) button->onClick.add({this, &ItemCostume::OnClickItem});
}

// An index that isn't owned leaves the cell as it was. itemIdx_ is written last because the other
// Set resets it to -1.
void ItemCostume::Set(int itemIdx) {
  auto* costume = Costumes::find(itemIdx);
  if (!costume) return;
  Set(costume->CostumeIdx, costume->CostumeGrade, costume->CostumeLevel);
  itemIdx_ = itemIdx;
}
void ItemCostume::Set(int /*costumeIdx*/, int costumeGrade, int costumeLevel) {
  itemIdx_ = -1;
  for (auto& mark : {DimObj, CheckObj, EnableGradeUpObj, EquipObj}) mark->setActive(false);
  DrawGrade(costumeGrade);
  // Level 0 stands for a cell without a level and hides the text.
  LevelText->object.setActive(costumeLevel > 0);
  LevelText->setText(localized("str_level", costumeLevel));
}
void ItemCostume::SetParts(int costumeParts, int costumeGrade) {
  Set(-1, costumeGrade, 0);
  CostumeIcon->setSprite(Config::GetPartsImage(costumeParts));
  PartsIcon->setSprite(Config::GetPartsImage(costumeParts));
}

// Lights as many stars as the grade lies above its named one: two steps above light the first two,
// a named grade none.
void ItemCostume::DrawGrade(int grade) {
  int base = Costumes::baseGrade(grade);
  for (size_t i = 0; i < GradeObj.size(); ++i) GradeObj[i]->setActive(int(i) < grade - base);
  GradeBG->colour = Config::Instance()->GetImageColor(Costumes::gradeColour(grade));
}

void ItemCostume::SetLock(bool value) {
  DimObj->setActive(value);
  if (auto* button = object.get<engine::Button>()) button->setInteractable(!value);
}
void ItemCostume::SetCheck(bool value) { CheckObj->setActive(value); }
void ItemCostume::ShowEquip(bool value) { EquipObj->setActive(value); }
void ItemCostume::OnClickItem() {
  // The dimming also serves as the lock, so a direct call is refused as well. A cell without an
  // owned costume holds -1 and reports 0.
  if (!DimObj->activeSelf()) clickAction.run(std::max(0, itemIdx_));
}
