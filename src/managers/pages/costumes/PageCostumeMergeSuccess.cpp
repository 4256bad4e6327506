#include "managers/pages/costumes/PageCostumeMergeSuccess.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "managers/CostumeData.hpp"

static KnownScreen<PageCostumeMergeSuccess> known{"PageCostumeMergeSuccess"};

void PageCostumeMergeSuccess::fields(engine::Fields& f) {
  using Page = PageCostumeMergeSuccess;
  UIBase::fields(f);
  f.add<&Page::GradeUpItem, &Page::IngredientItems, &Page::GradeName, &Page::ResultNewBuffObj>(this);
}

void PageCostumeMergeSuccess::Set(int gradeItem, int Ingredient1, int Ingredient2) {
  int items[] = {gradeItem, Ingredient1, Ingredient2};
  for (size_t i = 0; i < IngredientItems.size(); ++i) {
    IngredientItems[i]->object.setActive(items[i] >= 0);
    IngredientItems[i]->Set(items[i]);
  }
  if (auto* raised = Costumes::find(gradeItem)) showResult(gradeItem, raised->CostumeGrade + 1);
}
void PageCostumeMergeSuccess::SetGradeUp(int gradeItem, int targetGrade) {
  Set(gradeItem, -1);
  showResult(gradeItem, targetGrade);
}

void PageCostumeMergeSuccess::showResult(int gradeItem, int grade) {
  auto* raised = Costumes::find(gradeItem);
  GradeUpItem->Set(raised ? raised->CostumeIdx : -1, grade, 1);
  GradeName->setText(Costumes::gradeName(grade));
  GradeName->colour = Config::Instance()->GetTextColor(Costumes::gradeColour(grade));
  ResultNewBuffObj->setActive(Costumes::bringsNewBuff(grade));
}

void PageCostumeMergeSuccess::Hide() {
  if (activeAnimator->state() == "Idle") UIBase::Hide();
}
