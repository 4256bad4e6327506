/*
 * Shows the goods of a purchase as a row of reward cells. The static calls open the popup together
 * with a function that fills it; the setters each choose a list of rewards and hand it to fill.
 * Because fill also puts the info text and the lucky wood object back to their usual state, a
 * setter that wants them otherwise must change them after it.
 */
#include "shop/pages/PopupPurchaseDone.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "shop/StarterPack.hpp"

static KnownScreen<PopupPurchaseDone> known{
    "PopupPurchaseDone", [](PopupPurchaseDone& popup) { popup.Set(Config::PackageIdx::MainSpecialAutoPack); }};

void PopupPurchaseDone::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupPurchaseDone::RewddInfoText, &PopupPurchaseDone::itemList, &PopupPurchaseDone::luckyWoodObj>(this);
}
void PopupPurchaseDone::loaded() {
  UIBase::loaded();
  cells_ = Rows(*itemList);
}

static void open(std::function<void(PopupPurchaseDone&)> fill, engine::Callback<> onClose = {}) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupPurchaseDone>({&ui, std::move(fill)}, std::move(onClose));
}
void PopupPurchaseDone::show(int packageIdx) {
  open([packageIdx](PopupPurchaseDone& popup) { popup.Set(packageIdx); });
}
void PopupPurchaseDone::showStarterPack(int part) {
  // Closing the thanks for the starter pack also closes the package popup it was bought from.
  open([part](PopupPurchaseDone& popup) { popup.SetToPackageForm(part); },
       [] { GameRoot::UISystem().CloseUI<PopupPackageBase>(); });
}

static std::vector<Config::RewardItemData> rewardsOf(int package) {
  return ProjectUtility::rewardsOf(*Tables::GetTable<Quenfel::PackageData>().GetData(package));
}

void PopupPurchaseDone::fill(const std::vector<Config::RewardItemData>& rewards) {
  RewddInfoText->object.setActive(true);
  luckyWoodObj->setActive(false);
  cells_.show(rewards, [](ItemArticleTotal& cell, auto& reward) {
    cell.Set(reward.rewardType, reward.rewardIdx, reward.rewardValue);
  });
}
void PopupPurchaseDone::Set(int packageIdx) {
  bool isLuckyWood = packageIdx == Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer;
  // For the lucky wood offer the table isn't read: the empty list leaves no goods to show, and
  // luckyWoodObj takes their place.
  fill(isLuckyWood ? std::vector<Config::RewardItemData>{} : rewardsOf(packageIdx));
  luckyWoodObj->setActive(isLuckyWood);
}
void PopupPurchaseDone::SetToPackageForm(int part) {
  auto all = rewardsOf(Config::PackageIdx::PackageStarterPack);
  // The two numbers mark a range whose end is not included: 0 and 2 would show the first two
  // rewards. The end must not lie beyond the pack's reward list.
  auto [from, to] = StarterPack::rewards(part);
  fill({all.begin() + from, all.begin() + to});
}
// The last milestone first.
void PopupPurchaseDone::SetToSeasonalReward(const std::vector<Config::RewardItemData>& rewardList) {
  fill({rewardList.rbegin(), rewardList.rend()});
  RewddInfoText->object.setActive(false);
}
