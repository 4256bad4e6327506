/*
 * Explains merging with a list of grade steps, and offers a merge in a tooltip. The popup builds
 * its rows once when it loads, each from a single grade; the tooltip is filled anew by each
 * ShowTooltip and leaves the merge itself to GotoMergeAction.
 */
#include "managers/pages/costumes/MergeGuide.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"
#include "framework/UISystem.hpp"
#include "managers/CostumeData.hpp"

#include <numeric>

static engine::Known<ItemMergeInfo> knownRow{"ItemMergeInfo"};
static engine::Known<TooltipMerge> knownTooltip{"TooltipMerge"};
static KnownScreen<PopupMergeManual> known{"PopupMergeManual"};

void ItemMergeInfo::fields(engine::Fields& f) { f.add<&ItemMergeInfo::baseItem, &ItemMergeInfo::resultItem>(this); }
// Needs a grade of at least 2, as the left cell shows the one below: 5 gives 4 and 5. Level 0
// hides the level text.
void ItemMergeInfo::Init(int grade) {
  baseItem->Set(-1, grade - 1, 0);
  resultItem->Set(-1, grade, 0);
}

void PopupMergeManual::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupMergeManual::guideObj, &PopupMergeManual::scrollRect>(this);
}
void PopupMergeManual::loaded() {
  UIBase::loaded();
  rows_ = Rows<ItemMergeInfo>(*guideObj);
  // Starts at 2 since grade 1 has none below it. A highest grade of 11 gives ten rows, 2 to 11.
  std::vector<int> grades(CostumeData::HighestGrade - 1);
  std::iota(grades.begin(), grades.end(), 2);
  rows_.show(grades, [](ItemMergeInfo& row, int grade) { row.Init(grade); });
}
void PopupMergeManual::OnShowBefore() {
  UIBase::OnShowBefore();
  // Each opening starts from the same place, however far the list was scrolled before.
  scrollRect->setPosition({0, 1});
}

void TooltipMerge::fields(engine::Fields& f) {
  f.add<&TooltipMerge::closeDim, &TooltipMerge::MergeBtn, &TooltipMerge::ResultCostume, &TooltipMerge::PopupRoot>(this);
}
void TooltipMerge::loaded() {
  closeDim->onClick.add({this, &TooltipMerge::Hide});
  // The lambda reads GotoMergeAction at the tap, so an opener may set it after loading.
  MergeBtn->onClick.add({this, [this] { GotoMergeAction(); }});
}
void TooltipMerge::ShowTooltip(int costumeIdx, int costumeGrade, float x, float y) {
  ResultCostume->Set(costumeIdx, costumeGrade, 1);
  PopupRoot->place.setLocalPosition({x, y});
  // Activated last, so it appears with the costume and place already set.
  object.setActive(true);
}
