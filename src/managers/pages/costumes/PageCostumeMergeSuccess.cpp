/*
 * Shows costumes turning into a better one, without changing the player's data. Set and SetGradeUp
 * pick the motion and the target grade, and play fills the page for both. The background starts in
 * the old colour; ChangeToNextGradeColor later switches it to the grade that play stored.
 */
#include "managers/pages/costumes/PageCostumeMergeSuccess.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "managers/CostumeData.hpp"

static KnownScreen<PageCostumeMergeSuccess> known{"PageCostumeMergeSuccess"};

void PageCostumeMergeSuccess::fields(engine::Fields& f) {
  using Page = PageCostumeMergeSuccess;
  UIBase::fields(f);
  f.add<&Page::GradeUpItem, &Page::IngredientItems, &Page::GradeBg, &Page::GradeName, &Page::ResultNewBuffObj,
        &Page::ChangeToNextGradeColor>(this);
}

void PageCostumeMergeSuccess::Set(int gradeItem, int Ingredient1, int Ingredient2) {
  auto* raised = Costumes::find(gradeItem);
  if (!raised) return;
  // The costume still has its old grade here, so the result is one above it.
  play(Ingredient2 >= 0 ? "Merge03" : "Merge02", {gradeItem, Ingredient1, Ingredient2}, raised->CostumeGrade + 1);
}
void PageCostumeMergeSuccess::SetGradeUp(int gradeItem, int targetGrade) { play("Gem", {gradeItem}, targetGrade); }

// The first item is the one that is raised, and the list must not be empty. Items {7, 9, -1} fill
// two slots and hide the third.
void PageCostumeMergeSuccess::play(const std::string& motion, const std::vector<int>& items, int grade) {
  auto* raised = Costumes::find(items.front());
  if (!raised) return;
  activeAnimator->play(motion);
  for (size_t i = 0; i < IngredientItems.size(); ++i) {
    bool isThere = i < items.size() && items[i] >= 0;
    IngredientItems[i]->object.setActive(isThere);
    if (isThere) IngredientItems[i]->Set(items[i]);
  }
  NextGrade = grade;
  // Drawn from plain values, since no owned costume has the new grade yet.
  GradeUpItem->Set(raised->CostumeIdx, grade, 1);
  GradeBg->colour = Config::Instance()->GetImageColor(Costumes::gradeColour(raised->CostumeGrade));
  GradeName->setText(Costumes::gradeName(grade));
  GradeName->colour = Config::Instance()->GetTextColor(Costumes::gradeColour(grade));
  ResultNewBuffObj->setActive(Costumes::bringsNewBuff(grade));
}
void PageCostumeMergeSuccess::ChangeToNextGradeColor() {
  GradeBg->colour = Config::Instance()->GetImageColor(Costumes::gradeColour(NextGrade));
}

void PageCostumeMergeSuccess::Hide() {
  // Any request to close is ignored until the animator has come to Idle.
  if (activeAnimator->state() == "Idle") UIBase::Hide();
}
