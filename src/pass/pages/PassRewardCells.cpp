/*
 * Draws the normal and the premium reward of a rank and lets them be claimed. ItemLumberPass
 * passes its table row on to two reward cells; each draws its article through the base class and
 * then follows its own state in the pass record. A tap only asks LumberPassSystem to claim, and
 * the look changes when the state does. Set clears the old subscriptions, so a row can be reused
 * for another rank.
 */
#include "pass/pages/PassRewardCells.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/tables/PassTables.hpp"
#include "game/GameRoot.hpp"
#include "pass/LumberPassData.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/rewards/ItemInfo.hpp"

using Tier = LumberPassData::LumberPassInfo;

static engine::Known<ItemLumberPassStaticReward> forShow{"ItemLumberPassStaticReward"};
static engine::Known<ItemLumberPassReward> reward{"ItemLumberPassReward"};
static engine::Known<ItemLumberPass> row{"ItemLumberPass"};

// --- for show ---

void ItemLumberPassStaticReward::fields(engine::Fields& f) {
  using Cell = ItemLumberPassStaticReward;
  f.add<&Cell::isPremiumPass, &Cell::contentsParents, &Cell::itemArticleTotal, &Cell::specialItemArticleTotal>(this);
}
// Depends on isSpecial, so it gives the right article only after Set has found a reward.
ItemArticleTotal& ItemLumberPassStaticReward::article() const {
  return isSpecial ? *specialItemArticleTotal : *itemArticleTotal;
}

void ItemLumberPassStaticReward::Set(const Quenfel::LumberPassData& passData) {
  auto reward = GameRoot::LumberPassSystem().rewardOf(passData, isPremiumPass);
  // A rank without a reward on this side hides its contents and leaves the articles untouched.
  contentsParents->setActive(reward.has_value());
  if (!reward) return;
  // Must come before the loop, since article() picks by it. The loop then shows the chosen article
  // and hides the other.
  isSpecial = reward->isSpecial;
  for (auto& one : {itemArticleTotal, specialItemArticleTotal}) one->object.setActive(one == &article());
  article().Set(reward->rewardType, reward->rewardIdx, reward->rewardValue);
}

// --- to be claimed ---

void ItemLumberPassReward::fields(engine::Fields& f) {
  using Cell = ItemLumberPassReward;
  ItemLumberPassStaticReward::fields(f);
  f.add<&Cell::btn, &Cell::img_RewardDim, &Cell::lockObj, &Cell::checkObj, &Cell::claimObj>(this);
}
void ItemLumberPassReward::loaded() {
  btn->onClick.add({this, [this] {
                      static constexpr float untilItHasFlown = 2;
                      GameRoot::LumberPassSystem().claim(index, isPremiumPass);
                      // Once claimed, the state is no longer UnLock and Refresh brings the info
                      // button back; resting it keeps further taps from opening the info at once.
                      article().itemInfo->object.get<engine::Button>()->rest(untilItHasFlown);
                    }});
}

void ItemLumberPassReward::Set(const Quenfel::LumberPassData& passData) {
  disposables.clear();
  ItemLumberPassStaticReward::Set(passData);
  // Set before subscribing, because Refresh finds the record by index.
  index = passData.index;
  auto* tier = passRecord().LumberPassInfoDic.find(index);
  if (!tier) return;
  auto& state = isPremiumPass ? tier->PremiumStateProperty : tier->StateProperty;
  state.subscribe(disposables, [this](int) { Refresh(); });
}

// While a reward can be claimed, a tap doesn't ask what it is.
void ItemLumberPassReward::Refresh() {
  // Lock shows the lock and the dimming, UnLock the claim mark and a live button, Get the check
  // mark. The info button is on in Lock and Get, where btn can't be pressed.
  auto& tier = *passRecord().LumberPassInfoDic.find(index);
  int state = isPremiumPass ? tier.PremiumStateProperty : tier.StateProperty;
  lockObj->setActive(state == Tier::Lock);
  img_RewardDim->setActive(state == Tier::Lock);
  checkObj->setActive(state == Tier::Get);
  claimObj->setActive(state == Tier::UnLock);
  btn->setInteractable(state == Tier::UnLock);
  article().itemInfo->object.setActive(state != Tier::UnLock);
}

// --- the row ---

void ItemLumberPass::fields(engine::Fields& f) {
  using Row = ItemLumberPass;
  f.add<&Row::itemNomalReward, &Row::itemPremiumReward, &Row::enableLine, &Row::disEnableLine, &Row::txt_count,
        &Row::img_bottomLine>(this);
}

void ItemLumberPass::Set(const Quenfel::LumberPassData& passData) {
  disposables.clear();
  for (auto& number : txt_count) number->setText(std::to_string(passData.index));
  itemNomalReward->Set(passData);
  itemPremiumReward->Set(passData);
  // The rank is captured by value, so nothing here holds on to passData. With the player at rank
  // 5, rows 1 to 5 show enableLine, row 6 and up disEnableLine, and only row 5 img_bottomLine.
  passRecord().LumberPassRankPreperty.subscribe(disposables, [this, tier = passData.index](int rank) {
    enableLine->setActive(tier <= rank);
    disEnableLine->setActive(tier > rank);
    img_bottomLine->setActive(tier == rank);
  });
}
