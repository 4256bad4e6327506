/*
 * Runs the costume page with its two tabs, one to look at costumes and one to merge them. showTab
 * resets the choice and draws everything; after that each tap in the merge tab goes through
 * select, which changes SelectMergeTargetItems and draws the list and the slots from it.
 * OnClickStartMerge shows the success page first, and merge then changes the player's data.
 */
#include "managers/pages/costumes/PageCostume.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"
#include "managers/pages/costumes/MergeGuide.hpp"
#include "managers/pages/costumes/PageCostumeMergeSuccess.hpp"
#include "managers/pages/costumes/PopupCostumeAbility.hpp"
#include "managers/pages/costumes/PopupCostumeDetail.hpp"
#include "shop/pages/PopupSeller.hpp"

#include <algorithm>
#include <tuple>
#include <utility>

static KnownScreen<PageCostume> known{"PageCostume"};

void PageCostume::fields(engine::Fields& f) {
  using Page = PageCostume;
  FullScreenUI::fields(f);
  f.add<&Page::TotalBuffText, &Page::CharacterArea, &Page::MergeArea, &Page::UnSelectArea, &Page::SelectArea,
        &Page::NoneObj, &Page::EquipSlots, &Page::MergeSlots, &Page::MergeBtn, &Page::CostumeBtn, &Page::MergtStartBtn,
        &Page::SellerBtn, &Page::ItemObj, &Page::OnClickSeller, &Page::OnClickMergeTab, &Page::OnClickCostumeTab,
        &Page::OnClickStartMerge, &Page::OnClickTotalBuffInfo, &Page::OnClickMergeGuide>(this);
}
void PageCostume::loaded() {
  FullScreenUI::loaded();
  list_ = Rows<ItemCostume>(*ItemObj);
}
void PageCostume::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  // A tab asked for through SetOpenTab counts for one opening; the next one starts with the
  // costumes again.
  showTab(std::exchange(OpenTab, Tab::Costume));
}

void PageCostume::showTab(Tab tab) {
  bool isMerge = tab == Tab::Merge;
  CurTab = tab;
  // Cleared before the drawing below, which reads it for the slots and the check marks.
  SelectMergeTargetItems.clear();
  CharacterArea->setActive(!isMerge);
  MergeBtn->object.setActive(!isMerge);
  closeBtn->object.setActive(!isMerge);
  MergeArea->setActive(isMerge);
  CostumeBtn->object.setActive(isMerge);
  SellerBtn->object.setActive(!isMerge && ProjectUtility::ContentsOpenCheck(Config::ContentsOpenType::seller, true));
  TotalBuffText->setText("+0%");                                // no costume has a value
  for (auto& slot : EquipSlots) slot->object.setActive(false);  // nothing says which part a costume is for
  DrawMergeInfo();
  UpdateList();
}

// --- the list: the best ones first ---

void PageCostume::UpdateList() {
  auto& user = GameRoot::UserData();
  std::vector<CostumeData*> costumes;
  for (auto& costume : user.CostumeData) {
    // The merge tab leaves out the highest grade, which can't rise further, but keeps worn
    // costumes. The other tab leaves out the worn ones.
    bool isHere = CurTab == Tab::Merge ? costume.CostumeGrade < CostumeData::HighestGrade
                                       : !user.EquipCostumes.contains(costume.Idx);
    if (isHere) costumes.push_back(&costume);
  }
  int direction = CurTab == Tab::Merge ? -1 : 1;
  // Smaller tuples come first, so the numbers are negated to put high ones ahead: of two costumes
  // of grade 5, level 7 (-5, -7) precedes level 2 (-5, -2). In the merge tab worn ones lead, as
  // false sorts before true, and a higher CostumeIdx wins a tie; in the other tab a lower one
  // does. Idx settles what is left, so the order stays the same between draws.
  std::ranges::sort(costumes, {}, [=, &user](const CostumeData* costume) {
    bool isWorn = CurTab == Tab::Merge && user.EquipCostumes.contains(costume->Idx);
    return std::tuple(!isWorn, -costume->CostumeGrade, -costume->CostumeLevel, direction * costume->CostumeIdx,
                      costume->Idx);
  });
  list_.show(costumes, [&](ItemCostume& cell, const CostumeData* costume) {
    // Comes before the marks because it turns them off.
    cell.Set(costume->Idx);
    cell.clickAction.set({this, &PageCostume::OnClickCostumeItem});
    cell.ShowEquip(user.EquipCostumes.contains(costume->Idx));
    cell.SetCheck(std::ranges::count(SelectMergeTargetItems, costume->Idx));
  });
  NoneObj->setActive(costumes.empty());
}

void PageCostume::OnClickCostumeItem(int idx) {
  if (CurTab == Tab::Merge) return select(idx);
  GameRoot::UISystem().OpenUI<PopupCostumeDetail>({this, [this, idx](PopupCostumeDetail& popup) {
                                                     popup.Show(idx, {this, &PageCostume::UpdateList});
                                                   }});
}

// --- merging ---

void PageCostume::select(int idx) {
  // A tap on the first costume drops the whole choice, as the others were picked to go into it. A
  // tap on another chosen one removes just that one. A new one is added while there is room: an
  // IngredientCount of 2 allows three in all. At -1 the limit is 0, and only the test for an empty
  // choice lets the first one in.
  auto& chosen = SelectMergeTargetItems;
  auto at = std::ranges::find(chosen, idx);
  // In an empty list begin and end are the same, so "not found" would look like the first one
  // without the second test.
  if (at == chosen.begin() && !chosen.empty())
    chosen.clear();
  else if (at != chosen.end())
    chosen.erase(at);
  else if (chosen.empty() || int(chosen.size()) < IngredientCount + 1)
    chosen.push_back(idx);
  UpdateList();
  DrawMergeInfo();
}

void PageCostume::DrawMergeInfo() {
  auto& chosen = SelectMergeTargetItems;
  UnSelectArea->setActive(chosen.empty());
  SelectArea->setActive(!chosen.empty());
  for (size_t i = 0; i < MergeSlots.size(); ++i) {
    MergeSlots[i]->object.setActive(i < chosen.size());
    if (i < chosen.size()) MergeSlots[i]->Set(chosen[i]);
  }
  // The count alone isn't enough: with IngredientCount at -1 an empty choice would match, 0 == 0.
  MergtStartBtn->setInteractable(chosen.size() >= 2 && int(chosen.size()) == IngredientCount + 1);
}

void PageCostume::OnClickStartMerge() {
  auto& chosen = SelectMergeTargetItems;
  if (chosen.size() < 2) return;
  // The callback captures a copy of the choice, so it doesn't depend on the member later. A
  // missing third costume is passed as -1.
  GameRoot::UISystem().OpenUI<PageCostumeMergeSuccess>(
      {this,
       [chosen](PageCostumeMergeSuccess& page) { page.Set(chosen[0], chosen[1], chosen.size() > 2 ? chosen[2] : -1); }},
      {this, &PageCostume::merge});
}
// Raises the first chosen costume and removes the others. It needs a choice that isn't empty,
// which OnClickStartMerge checks before it opens the page.
void PageCostume::merge() {
  auto& user = GameRoot::UserData();
  // Emptied first, so that the drawing at the end no longer asks for costumes that are gone.
  auto chosen = std::exchange(SelectMergeTargetItems, {});
  // The pointer is used at once, before the removals below change the list it came from.
  if (auto* raised = Costumes::find(chosen.front())) raised->GradeUp();
  for (size_t i = 1; i < chosen.size(); ++i) {
    // Taken off before it is removed, so that no worn entry points to a costume that no longer
    // exists.
    user.UnEquipCostume(chosen[i]);
    // Runs backwards, so a removal shifts only entries that were already looked at. The test comes
    // before the decrement takes effect, which ends the loop at 0 although the index is unsigned.
    for (size_t k = user.CostumeData.size(); k-- > 0;)
      if (user.CostumeData[k].Idx == chosen[i]) user.CostumeData.removeAt(k);
  }
  DrawMergeInfo();
  UpdateList();
}

// --- where else it leads ---

void PageCostume::OnClickTotalBuffInfo() {
  GameRoot::UISystem().OpenUI<PopupCostumeAbility>({this, [](PopupCostumeAbility& popup) { popup.SetUserCostume(); }});
}
void PageCostume::OnClickMergeGuide() { GameRoot::UISystem().OpenUI<PopupMergeManual>(); }
void PageCostume::OnClickSeller() { GameRoot::UISystem().OpenUI<PopupSeller>(); }
