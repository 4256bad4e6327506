/*
 * Shows one costume with buttons to wear, take off, reset or merge it, and runs the two popups
 * that set its level back or raise its grade. An owned costume is held by its item index and
 * looked up again before its level or grade changes, while a bare costume, grade and level can be
 * shown without one. The opener's refresh callback is kept, so that the opener can follow a
 * change.
 */
#include "managers/pages/costumes/PopupCostumeDetail.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"
#include "managers/pages/costumes/PageCostume.hpp"
#include "managers/pages/costumes/PageCostumeMergeSuccess.hpp"

static KnownScreen<PopupCostumeDetail> known{"PopupCostumeDetail"};
static KnownScreen<PopupCostumeLevelReset> knownReset{"PopupCostumeLevelReset"};
static KnownScreen<PopupCostumeRankUp> knownRank{"PopupCostumeRankUp",
                                                 [](PopupCostumeRankUp& popup) { popup.Init(-1, 2, {}); }};

// --- one costume ---

void PopupCostumeDetail::fields(engine::Fields& f) {
  using Popup = PopupCostumeDetail;
  UIBase::fields(f);
  f.add<&Popup::CostumeItem, &Popup::GradeName, &Popup::EquipBtn, &Popup::UnEquipBtn, &Popup::ResetBtn,
        &Popup::MergeBtn, &Popup::GotoMergeTab, &Popup::OnClickEquip, &Popup::OnClickUnEquip, &Popup::OnClickReset>(
      this);
}

// An unknown item leaves the popup as it stood.
void PopupCostumeDetail::Show(int idx, engine::Callback<> refreshAction) {
  auto* costume = Costumes::find(idx);
  if (!costume) return;
  Show(costume->CostumeIdx, costume->CostumeGrade, costume->CostumeLevel);
  // Must follow the Show with three numbers, which sets ItemIdx to -1. The buttons are then worked
  // out a second time, now for the owned item.
  ItemIdx = idx;
  UpdateRefresh = std::move(refreshAction);
  UpdateBtn();
}
void PopupCostumeDetail::Show(int costumeIdx, int costumeGrade, int costumeLevel) {
  // No owned item is behind these numbers, and -1 makes UpdateBtn hide the buttons that equip,
  // reset and merge.
  ItemIdx = -1;
  CostumeItem->Set(costumeIdx, costumeGrade, costumeLevel);
  GradeName->setText(Costumes::gradeName(costumeGrade));
  GradeName->colour = Config::Instance()->GetTextColor(Costumes::gradeColour(costumeGrade));
  UpdateBtn();
}
void PopupCostumeDetail::UpdateBtn() {
  bool isWorn = GameRoot::UserData().EquipCostumes.contains(ItemIdx);
  EquipBtn->object.setActive(ItemIdx >= 0 && !isWorn);
  UnEquipBtn->object.setActive(isWorn);
  for (auto* button : {ResetBtn.get(), MergeBtn.get()}) button->object.setActive(ItemIdx >= 0);
}

void PopupCostumeDetail::leave() {
  // Runs after the change has been made, so the opener reads the new state.
  UpdateRefresh();
  Hide();
}
void PopupCostumeDetail::OnClickEquip() {
  GameRoot::UserData().EquipCostume(ItemIdx);
  leave();
}
void PopupCostumeDetail::OnClickUnEquip() {
  GameRoot::UserData().UnEquipCostume(ItemIdx);
  leave();
}
void PopupCostumeDetail::OnClickReset() {
  GameRoot::UISystem().OpenUI<PopupCostumeLevelReset>(
      {this, [this](PopupCostumeLevelReset& popup) { popup.Set(ItemIdx); }}, {this, [this] {
                                                                                UpdateRefresh();
                                                                                // Reads the costume again for its new level.
                                                                                // UpdateRefresh is passed by value, so the copy can
                                                                                // be moved back into the same member.
                                                                                Show(ItemIdx, UpdateRefresh);
                                                                              }});
}

void PopupCostumeDetail::GotoMergeTab() {
  auto& ui = GameRoot::UISystem();
  // A page already on show only changes its tab; otherwise it is opened and told to start on the
  // merge tab.
  auto* page = ui.GetUI<PageCostume>();
  if (page && page->IsShown())
    page->OnClickMergeTab();
  else
    ui.OpenUI<PageCostume>({&ui, [](PageCostume& opened) { opened.SetOpenTab(PageCostume::Tab::Merge); }});
  Hide();
}

// --- back to level 1 ---

void PopupCostumeLevelReset::fields(engine::Fields& f) {
  using Popup = PopupCostumeLevelReset;
  UIBase::fields(f);
  f.add<&Popup::CurCostumeItem, &Popup::ResetCostumeItem, &Popup::CashCount, &Popup::OnClickReset>(this);
}
void PopupCostumeLevelReset::Set(int itemIdx) {
  itemIdx_ = itemIdx;
  auto* costume = Costumes::find(itemIdx);
  if (!costume) return;
  CurCostumeItem->Set(itemIdx);
  // A preview made from bare numbers: the costume itself keeps its level until OnClickReset.
  ResetCostumeItem->Set(costume->CostumeIdx, costume->CostumeGrade, 1);
  CashCount->setText("0");
}
void PopupCostumeLevelReset::OnClickReset() {
  if (auto* costume = Costumes::find(itemIdx_)) costume->ResetLevel();
  Hide();
}

// --- a higher grade ---

void PopupCostumeRankUp::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupCostumeRankUp::gradeUpCost, &PopupCostumeRankUp::OnClickGradeUp>(this);
}
void PopupCostumeRankUp::Init(int itemIdx, int targetGrade, engine::Callback<> refreshAction) {
  itemIdx_ = itemIdx;
  targetGrade_ = targetGrade;
  refreshAction_ = std::move(refreshAction);
  gradeUpCost->setText("0");
}
void PopupCostumeRankUp::OnClickGradeUp() {
  // The highest target still accepted: two steps above Epic passes, while with three the click
  // does nothing and the popup stays open.
  static constexpr int highestForGems = Config::CostumeGrade::Epic + 2;
  if (targetGrade_ > highestForGems || !Costumes::find(itemIdx_)) return;
  GameRoot::UISystem().OpenUI<PageCostumeMergeSuccess>(
      {this, [this](PageCostumeMergeSuccess& page) { page.SetGradeUp(itemIdx_, targetGrade_); }},
      {this, [this] {
         // The grade rises in this second callback, not at the click. It goes before
         // refreshAction_, which would otherwise read the old grade, and the costume is looked up
         // anew by its index.
         if (auto* costume = Costumes::find(itemIdx_)) costume->GradeUp(targetGrade_);
         refreshAction_();
         Hide();
       }});
}
