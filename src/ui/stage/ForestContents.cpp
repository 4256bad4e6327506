/*
 * Fills a list of forests from the ForestData table and keeps it current. ForestContents::Init
 * hands row after row to a ForestComponent, which works out whether its forest is open, for sale
 * or locked and shows the parts that fit. An open forest follows its chosen kind of tree through a
 * subscription that leads to SetInfo. A purchase, a change of language and the enabling of the
 * list lead back to Init, so Set has to bear repeated calls on the same component.
 */
#include "ui/stage/ForestContents.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/ForestSystem.hpp"
#include "production/InGameTree.hpp"
#include "production/TreeSystem.hpp"
#include "ui/stage/trees/PopupTreeSelect.hpp"
#include "ui/stage/trees/TreeInfoComponent.hpp"
#include "ui/widgets/PurchaseButton.hpp"

static engine::Known<SeasonalSelectTreeComponent> kinds{"SeasonalSelectTreeComponent"};
static engine::Known<ForestComponent> one{"ForestComponent"};
static engine::Known<ForestContents> all{"ForestContents"};

// --- the event's kinds ---

void SeasonalSelectTreeComponent::fields(engine::Fields& f) {
  f.add<&SeasonalSelectTreeComponent::toggles, &SeasonalSelectTreeComponent::TreeImg>(this);
}
void SeasonalSelectTreeComponent::loaded() {
  for (int tab = 0; tab < int(toggles.size()); ++tab)
    toggles[size_t(tab)]->onClick.add({this, [this, tab] { ChangeTab(tab); }});
}
void SeasonalSelectTreeComponent::Set(int forestIdx) {
  ForestIdx = forestIdx;
  int kind = GameRoot::ForestSystem().FindForestSelectTreeIdx(forestIdx);
  // Toggles count from 0 and kinds of trees from 1: kind 2 switches on the toggle at index 1.
  // TreeImg is read with the same index, so it needs an entry for each toggle whose kind has a
  // row.
  for (int i = 0; i < int(toggles.size()); ++i) {
    if (auto* tree = TreeSystem::rowOf(i + 1))
      TreeImg[size_t(i)]->setSprite(Config::GetForestImg(tree->forest_icon_image));
    toggles[size_t(i)]->setOn(i + 1 == kind);
  }
}
void SeasonalSelectTreeComponent::ChangeTab(int tab) { GameRoot::ForestSystem().ChangeForestTree(ForestIdx, tab + 1); }

// --- one forest ---

void ForestComponent::fields(engine::Fields& f) {
  using Slot = ForestComponent;
  f.add<&Slot::ForestNameText, &Slot::SelectTreeNameText, &Slot::NeedTreeText, &Slot::CompleteGrowthTreeCountText,
        &Slot::GrowthTreeText, &Slot::GrowthTimeCountText, &Slot::ForestSelectImg, &Slot::SeletctTreeObj,
        &Slot::NeedTreeTextObj, &Slot::PurChaseBtn, &Slot::TreeSelectBtn, &Slot::SeasonalTrees>(this);
}
void ForestComponent::loaded() {
  // The offer reads ForestIdx when it is asked for, so this one registration serves whatever
  // forest Set assigns later.
  PurChaseBtn->sell([this] { return GameRoot::ForestSystem().OfferForest(ForestIdx); });
  PurChaseBtn->OnBought.add({this, [this] { PurChaseAction(); }});
  TreeSelectBtn->onClick.add({this, &ForestComponent::OnclickSelectTree});
}

void ForestComponent::Set(int forestIdx, engine::Callback<> purchaseAction) {
  // Ends the subscription of the previous Set. Without this, every refresh would add one more call
  // of SetInfo per change.
  disposable.clear();
  PurChaseAction = std::move(purchaseAction);
  ForestIdx = forestIdx;
  auto& forests = GameRoot::ForestSystem();
  auto& row = *Tables::GetTable<Quenfel::ForestData>().GetData(forestIdx);
  auto* owned = forests.FindPurchaseForestData(forestIdx);
  // If forest 3 needs forest 2: owning 3 makes it Open, owning only 2 makes it PurChase, and
  // owning neither makes it Lock.
  CurState = owned ? state::Open : forests.FindPurchaseForestData(row.need_forest_idx) ? state::PurChase : state::Lock;
  bool isEvent = GameRoot::isEvent();
  bool hasOwnKind = isEvent && (forestIdx == 2 || forestIdx == 3);
  // A forest that isn't owned has no chosen kind to show. In the event forests 2 and 3 take the
  // picture of the kind with their own number, all others that of kind 1; an owned forest gets its
  // picture in SetInfo.
  if (!owned) SetForestImg(hasOwnKind ? forestIdx : 1);
  ForestSelectImg->grey = !owned;
  ForestNameText->setText(localized(row.name_string));
  SeletctTreeObj->setActive(CurState == state::Open);
  PurChaseBtn->object.setActive(CurState == state::PurChase);
  TreeSelectBtn->object.setActive(CurState == state::Open && !isEvent);
  SeasonalTrees->object.setActive(CurState == state::Open && isEvent);
  if (CurState == state::Open && isEvent) SeasonalTrees->Set(forestIdx);
  NeedTreeTextObj->setActive(CurState == state::Lock);
  NeedTreeText->setText(forests.OfferForest(forestIdx).obstacle);
  // Comes after ForestIdx was set, since the button's offer depends on it.
  PurChaseBtn->refresh();
  // Set reaches SetInfo only by way of this subscription. Disabling the component ends it, and the
  // Init that runs when ForestContents is enabled makes it anew.
  if (owned) owned->SelectTreeProperty.subscribe(disposable, [this](int) { SetInfo(); });
}

void ForestComponent::SetForestImg(int treeIdx) {
  if (auto* tree = TreeSystem::rowOf(treeIdx))
    ForestSelectImg->setSprite(Config::GetForestImg(tree->forest_icon_image));
}

void ForestComponent::SetInfo() {
  auto& forests = GameRoot::ForestSystem();
  auto* tree = TreeSystem::rowOf(forests.FindForestSelectTreeIdx(ForestIdx));
  // Without a row for the chosen kind the texts and the picture stay as they were.
  if (!tree) return;
  SetForestImg(tree->index);
  // Two growth states make up one number on the label: 3 trees in CompleteGrowth and 2 in
  // CompleteGrowthWaitWorker count as 5 adult trees, shown beside the places of the forest.
  auto count = [&](InGameTree::GrowthState first, InGameTree::GrowthState second) {
    return forests.FindForestStateCount(ForestIdx, int(first)) + forests.FindForestStateCount(ForestIdx, int(second));
  };
  using Growth = InGameTree::GrowthState;
  int places = Tables::GetTable<Quenfel::ForestData>().GetData(ForestIdx)->max_quantity;
  SelectTreeNameText->setText(localized(tree->name));
  GrowthTimeCountText->setText(
      localized("str_grow_time", TreeInfoComponent::GetBuffGrowTime(tree->type1_growtime, tree->type2_growtime)));
  CompleteGrowthTreeCountText->setText(
      localized("str_forest_adult_tree", count(Growth::CompleteGrowth, Growth::CompleteGrowthWaitWorker), places));
  GrowthTreeText->setText(localized("str_forest_young_tree", count(Growth::Seedlings, Growth::MiddleGrowth)));
}

void ForestComponent::OnclickSelectTree() {
  GameRoot::UISystem().OpenUI<PopupTreeSelect>({this, [this](PopupTreeSelect& popup) { popup.Set(ForestIdx); }});
}

// --- all of them ---

void ForestContents::fields(engine::Fields& f) { f.add<&ForestContents::ForestComponentList>(this); }
void ForestContents::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  Init();
}
void ForestContents::disabled() { UISystem::RemoveLocalizeRefresh(*this); }
void ForestContents::Init() {
  auto& rows = Tables::GetTable<Quenfel::ForestData>().DataList();
  // Stops at the shorter of the two lists; components beyond the last row are left as they are.
  // Init is also the purchase action, because buying one forest can turn another from Lock to
  // PurChase.
  for (size_t i = 0; i < rows.size() && i < ForestComponentList.size(); ++i)
    ForestComponentList[i]->Set(rows[i].index, {this, &ForestContents::Init});
}
