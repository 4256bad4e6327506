/*
 * Paints the card of one tree and keeps it current. Set() picks the tree, paints what stays the
 * same and subscribes to its level, its cards and the build coins; a change in one of them
 * repaints the rest through TreeSetInfo(). The subscriptions end when the card is disabled, so it
 * needs Set() again after that.
 */
#include "ui/stage/trees/ItemTreeCard.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "production/TreeSystem.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/stage/trees/PopupDetailTree.hpp"

static engine::Known<ItemTreeCard> known{"ItemTreeCard"};

void ItemTreeCard::fields(engine::Fields& f) {
  using Card = ItemTreeCard;
  f.add<&Card::TreeImg, &Card::TreeBgImg, &Card::TreeNameText, &Card::BuffValueText, &Card::LevelText,
        &Card::TreeCardCountText, &Card::LevelSlider, &Card::LockObj, &Card::Img_Upgrade, &Card::Reddot>(this);
}
void ItemTreeCard::loaded() { object.get<engine::Button>()->onClick.add({this, &ItemTreeCard::OnClickTreeCard}); }

void ItemTreeCard::Set(int treeIdx) {
  // Comes before the early return, so a card reused for a locked tree stops following the one
  // before.
  disposables.clear();
  TreeIdx = treeIdx;
  auto* owned = TreeSystem::FindTreeSkinData(TreeIdx);
  auto* tree = TreeSystem::rowOf(TreeIdx);
  LockObj->setActive(!owned);
  // A locked card keeps its old picture and texts under the cover.
  if (!owned || !tree) return;
  TreeImg->setSprite(Config::GetDynamicImg(tree->tree_image));
  TreeBgImg->colour = Config::Instance()->GetGradeColor(tree->grade);
  TreeNameText->setText(localized(tree->name));
  for (auto* number : {&owned->Level, &owned->CardCount, &GameRoot::UserData().BuildCoin})
    number->onChange(disposables, [this](int) { TreeSetInfo(); });
  // The handlers above wait for a change, so the first painting is done by hand.
  TreeSetInfo();
}

void ItemTreeCard::TreeSetInfo() {
  auto* stat = TreeSystem::statOf(TreeIdx);
  if (!stat) return;
  // Not checked for null: this runs only after Set() has found the tree among the owned ones.
  auto& owned = *TreeSystem::FindTreeSkinData(TreeIdx);
  // No row one level further means that the tree is at its last level.
  bool isLast = !TreeSystem::statOf(TreeIdx, 1);
  BuffValueText->setText(PopupDetailTree::valueText(TreeSystem::rowOf(TreeIdx)->stat_name, *stat));
  LevelText->setText(localized("str_level", owned.Level.get()));
  // The need comes from the current level's row. With 3 cards of 10 the bar is at 3/10; at the
  // last level 1 of 1 fills it, whatever cards are left over.
  LevelSlider->set(isLast ? 1.f : float(owned.CardCount), isLast ? 1.f : float(stat->need_card));
  TreeCardCountText->setText(isLast ? localized("str_max")
                                    : formatText("{0}/{1}", owned.CardCount.get(), stat->need_card));
  Img_Upgrade->setActive(!isLast && owned.CardCount >= stat->need_card);
  Reddot->setActive(TreeSystem::TreeSkinUpgradeCheck(TreeIdx));
}

void ItemTreeCard::OnClickTreeCard() {
  // The popup reads the owned data without a check, so a locked tree must stop here.
  if (!TreeSystem::FindTreeSkinData(TreeIdx)) return toast("str_unlock_tree");
  GameRoot::UISystem().OpenUI<PopupDetailTree>({this, [this](PopupDetailTree& popup) { popup.Set(TreeIdx); }});
}
