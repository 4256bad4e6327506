/*
 * Lets the player pick the tree for one forest. Set() builds a row for each kind of the theme,
 * owned ones first, and marks the forest's current tree; a tap on a row comes back through
 * SelectTree(). The choice stays in CurSelectTreeIdx and reaches the forest only on confirming.
 */
#include "ui/stage/trees/PopupTreeSelect.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "ui/popups/InfoComponent.hpp"

#include <algorithm>

static engine::Known<ItemManageForestComponent> one{"ItemManageForestComponent"};
static KnownScreen<PopupTreeSelect> known{"PopupTreeSelect", [](PopupTreeSelect& popup) { popup.Set(1); }};

// --- one kind ---

void ItemManageForestComponent::fields(engine::Fields& f) {
  using Item = ItemManageForestComponent;
  f.add<&Item::TreeImg, &Item::TreeNameText, &Item::SelectObj, &Item::LockObj>(this);
}
void ItemManageForestComponent::loaded() {
  // Reads the action and the kind at the press, so a row can be given another kind while its
  // button is hooked once.
  object.get<engine::Button>()->onClick.add({this, [this] { ClickAction(TreeIdx); }});
}

void ItemManageForestComponent::Set(int treeIdx, engine::Callback<int> clickAction) {
  TreeIdx = treeIdx;
  ClickAction = std::move(clickAction);
  // The kind must have a row in the table; there is no check. PopupTreeSelect takes its kinds from
  // that table.
  auto& tree = *TreeSystem::rowOf(treeIdx);
  bool isOwned = TreeSystem::FindTreeSkinData(treeIdx);
  TreeImg->setSprite(Config::GetDynamicImg(tree.tree_image));
  TreeImg->grey = !isOwned;
  TreeNameText->setText(localized(tree.name));
  LockObj->setActive(!isOwned);
}
void ItemManageForestComponent::ActiveselectTree(bool active) { SelectObj->setActive(active); }

// --- all of them ---

void PopupTreeSelect::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupTreeSelect::trees, &PopupTreeSelect::ConfirmBtn, &PopupTreeSelect::Info>(this);
}
void PopupTreeSelect::loaded() {
  UIBase::loaded();
  rows_ = Rows<ItemManageForestComponent>(*trees);
  ConfirmBtn->onClick.add({this, &PopupTreeSelect::OnClickConfirm});
}

void PopupTreeSelect::Set(int forestIdx) {
  ForestIdx = forestIdx;
  Info->Set(localized("str_unlock_tree"));
  std::vector<int> kinds;
  for (auto& tree : Tables::GetTable<TreeTimeColor>().DataList())
    if (tree.theme_idx == TreeSystem::GetTreeTableFirstKey()) kinds.push_back(tree.index);
  // Keeps the table's order within both halves: kinds 1, 2, 3, 4 with 2 and 4 owned become 2, 4,
  // 1, 3.
  std::ranges::stable_partition(kinds, [](int kind) { return TreeSystem::FindTreeSkinData(kind) != nullptr; });
  // Rows have to exist before SelectTree() below, which sets its marks on them.
  rows_.show(kinds, [this](auto& row, int kind) { row.Set(kind, {this, &PopupTreeSelect::SelectTree}); });
  // Forgets the choice of an earlier opening, which SelectTree() would keep if this forest's tree
  // isn't owned.
  CurSelectTreeIdx = 0;
  SelectTree(GameRoot::ForestSystem().FindForestSelectTreeIdx(forestIdx));
}

void PopupTreeSelect::SelectTree(int selectIdx) {
  bool isOwned = TreeSystem::FindTreeSkinData(selectIdx);
  // A locked kind never becomes the choice. With 2 chosen, a tap on locked 3 leaves the mark on 2
  // and opens the hint at the lock of 3.
  if (isOwned) CurSelectTreeIdx = selectIdx;
  for (size_t i = 0; i < rows_.size(); ++i) {
    // Set on each row, which also takes the mark off the previous choice.
    rows_[i].ActiveselectTree(rows_[i].GetTreeIdx() == CurSelectTreeIdx);
    if (!isOwned && rows_[i].GetTreeIdx() == selectIdx) Info->Show(rows_[i].LockObj.get());
  }
}

void PopupTreeSelect::OnClickConfirm() {
  GameRoot::ForestSystem().ChangeForestTree(ForestIdx, CurSelectTreeIdx);
  Hide();
}
