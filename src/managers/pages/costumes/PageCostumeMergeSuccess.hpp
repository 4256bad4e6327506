// Costumes become a better one while the player watches: two or three that merge, or one that gems improve. What
// changes is up to its opener, once the page has closed.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "managers/pages/costumes/ItemCostume.hpp"

#include <string>
#include <vector>

class PageCostumeMergeSuccess : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageCostumeMergeSuccess"};

  engine::Ref<ItemCostume> GradeUpItem;
  std::vector<engine::Ref<ItemCostume>> IngredientItems;  // the one that is raised, and up to two that it takes
  engine::Ref<engine::Image> GradeBg;                     // in the colour of the grade
  engine::Ref<engine::Text> GradeName;
  engine::Ref<engine::Object> ResultNewBuffObj;

  void Set(int gradeItem, int Ingredient1, int Ingredient2 = -1);
  void SetGradeUp(int gradeItem, int targetGrade);  // for gems, without others
  void ChangeToNextGradeColor();                    // for the motion
  void Hide() override;                             // not before the end

  void fields(engine::Fields& f) override;

private:
  void play(const std::string& motion, const std::vector<int>& items, int grade);
  int NextGrade = 1;
};
