/*
 * Shows one owned tree in detail and sells its next level. Set() paints what belongs to the kind,
 * then showNextStep() adds the level, cost and next bonus. A purchase goes through the offer of
 * TreeSystem and ends in Set() again, since nothing here subscribes to changes.
 */
#include "ui/stage/trees/PopupDetailTree.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "production/TreeSystem.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/ProgressText.hpp"

static KnownScreen<PopupDetailTree> known{"PopupDetailTree", [](PopupDetailTree& popup) { popup.Set(2); }};

void PopupDetailTree::fields(engine::Fields& f) {
  using Popup = PopupDetailTree;
  UIBase::fields(f);
  f.add<&Popup::TreeImg, &Popup::GradeImg, &Popup::BuffFacilityImg, &Popup::NeedCardGradeImg, &Popup::TreeName,
        &Popup::GradeNameText, &Popup::LevelText, &Popup::CountText, &Popup::BuffDescText, &Popup::BuffValueText,
        &Popup::NextBuffValueText, &Popup::LvSlider, &Popup::UpgradeBtnBuildCoinText, &Popup::BuyBtn, &Popup::Price,
        &Popup::NextObj, &Popup::maxObj>(this);
}
void PopupDetailTree::loaded() {
  UIBase::loaded();
  BuyBtn->onClick.add({this, &PopupDetailTree::OnClickBuy});
  // The offer is made anew whenever the reason is asked for, because the tree and the player's
  // cards change while the popup exists. An offer that names no obstacle falls back to a general
  // text.
  explainRefusal(*BuyBtn, [this] {
    auto offer = TreeSystem::OfferLevel(TreeIdx);
    return offer.obstacle.empty() ? localized("str_jelly_tutorial") : offer.obstacle;
  });
}

std::string PopupDetailTree::valueText(const std::string& format, const Quenfel::TreeStatData& stat) {
  // Table values are in thousandths and keep at most two decimals: 1500 becomes 1.5 and 2000
  // becomes 2. The number is then put into the localized format.
  return localized(format, formatText("{0:0.##}", float(stat.value) / 1000));
}

void PopupDetailTree::Set(int treeIdx) {
  auto* tree = TreeSystem::rowOf(treeIdx);
  // Returns before TreeIdx changes, so an unknown tree leaves the old one on screen and the button
  // still belongs to it.
  if (!tree || !TreeSystem::statOf(treeIdx)) return;
  TreeIdx = treeIdx;
  TreeImg->setSprite(Config::GetDynamicImg(tree->tree_image));
  GradeImg->colour = Config::Instance()->GetGradeColor(tree->grade);
  NeedCardGradeImg->setSprite(Config::GetGradeCardImg(tree->grade));
  GradeNameText->setText(ProjectUtility::GetManagerGradeText(tree->grade));
  TreeName->setText(localized(tree->name));
  BuffFacilityImg->setSprite(Config::GetDynamicImg(tree->tree_stat_icon));
  BuffDescText->setText(localized(tree->tree_stat_desc));
  BuffValueText->setText(valueText(tree->stat_name, *TreeSystem::statOf(treeIdx)));
  showNextStep();
}

void PopupDetailTree::showNextStep() {
  // Relies on Set() for the stat row and on the caller for ownership; neither pointer is checked
  // here.
  auto& owned = *TreeSystem::FindTreeSkinData(TreeIdx);
  auto& now = *TreeSystem::statOf(TreeIdx);
  auto* next = TreeSystem::statOf(TreeIdx, 1);
  int cards = owned.CardCount, coins = GameRoot::UserData().BuildCoin;
  LevelText->setText(localized("str_level", owned.Level.get()));
  // Cards are measured against the current row, since it holds the cost of leaving this level: 4
  // of 20 fills a fifth. The next row only supplies the coming bonus.
  LvSlider->set(next ? float(cards) : 1.f, next ? float(now.need_card) : 1.f);
  CountText->setText(next ? formatText("{0}/{1}", cards, now.need_card) : localized("str_max"));
  // need_jelly is paid in build coins. The last argument tells whether they suffice: 12 coins for
  // a need of 10 gives true.
  UpgradeBtnBuildCoinText->SetValue(std::to_string(coins), std::to_string(now.need_jelly), coins >= now.need_jelly);
  BuyBtn->setInteractable(TreeSystem::TreeSkinUpgradeCheck(TreeIdx));
  for (auto& part : {Price, NextObj}) part->setActive(next != nullptr);
  maxObj->setActive(!next);
  if (next) NextBuffValueText->setText(valueText(next->plus_minus, *next));
}

void PopupDetailTree::OnClickBuy() {
  // A refused purchase leaves the popup as it is and plays no sound.
  if (!TreeSystem::OfferLevel(TreeIdx).buy()) return;
  SoundPlayer::Instance()->PlaySound("effect_level_up");
  // The level is another one now, so the stat row, the costs and perhaps the last-level state have
  // to be read again.
  Set(TreeIdx);
}
