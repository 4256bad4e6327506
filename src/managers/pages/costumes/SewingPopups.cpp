/*
 * Shows a costume as a reward, with a title picked by its grade and the grade's name in that
 * grade's colour.
 */
#include "managers/pages/costumes/SewingPopups.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"

static KnownScreen<PopupRewardSewing> known{
    "PopupRewardSewing", [](PopupRewardSewing& popup) { popup.Show(-1, Config::CostumeGrade::Common); }};
static KnownScreen<PopupSewingManual> knownManual{"PopupSewingManual"};

void PopupRewardSewing::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupRewardSewing::ItemReward, &PopupRewardSewing::Title, &PopupRewardSewing::RewardGrade>(this);
}
void PopupRewardSewing::Show(int rewardIdx, int rewardGrade) {
  ItemReward->Set(rewardIdx, rewardGrade, 1);
  // The grade's number ends the text key: grade 3 asks for str_sewing_getmassage3, so a grade
  // shown here needs a text of its own.
  Title->setText(localized("str_sewing_getmassage" + std::to_string(rewardGrade)));
  RewardGrade->setText(Costumes::gradeName(rewardGrade));
  RewardGrade->colour = Config::Instance()->GetTextColor(Costumes::gradeColour(rewardGrade));
}
