/*
 * Small cells that show what their page tells them and decide nothing themselves. Parts that a
 * layout may lack go through setShown or a test of their own, while the Ref parts are used
 * directly and must be there. The one order to keep is in ItemPackageGroup, where Set comes before
 * the callback is assigned.
 */
#include "ui/rewards/RewardParts.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "ui/rewards/ItemArticle.hpp"

static engine::Known<ItemReward> reward{"ItemReward"};
static engine::Known<ItemPackageGroup> group{"ItemPackageGroup"};
static engine::Known<CardBoxComponent> box{"CardBoxComponent"};
static engine::Known<TextEffect_StoreMoney> money{"TextEffect_StoreMoney"};
static engine::Known<ItemContinuePass> pass{"ItemContinuePass"};
static engine::Known<ItemSeller> seller{"ItemSeller"};

// Lets callers switch an optional part without asking first whether the layout has it.
static void setShown(const engine::Maybe<engine::Object>& object, bool on) {
  if (object) object->setActive(on);
}

void ItemReward::fields(engine::Fields& f) {
  f.add<&ItemReward::rewardIcon, &ItemReward::rewardText, &ItemReward::checkObj, &ItemReward::lockObj,
        &ItemReward::subIcon>(this);
}
// Brings back the icon that SetEmpty hid. The text and subIcon stay as they are, so a cell that
// was empty needs its text set again.
void ItemReward::Set(bool isCheck, bool isLock) {
  rewardIcon->object.setActive(true);
  Checked(isCheck);
  SetLock(isLock);
}
void ItemReward::SetText(const std::string& text) {
  if (rewardText) rewardText->setText(text);
}
void ItemReward::SetLock(bool value) { setShown(lockObj, value); }
void ItemReward::Checked(bool value) { setShown(checkObj, value); }
// Hides the icon and subIcon and clears the text, but leaves tick and lock alone; those change
// through Set, Checked and SetLock.
void ItemReward::SetEmpty() {
  rewardIcon->object.setActive(false);
  SetText("");
  setShown(subIcon, false);
}

void ItemPackageGroup::fields(engine::Fields& f) {
  f.add<&ItemPackageGroup::itemList, &ItemPackageGroup::buyBtn>(this);
}
// The button is connected once, here. The tap reads packageIdx and ClickCb when it comes, so later
// calls of Set need no new connection.
void ItemPackageGroup::loaded() { buyBtn->onClick.add({this, &ItemPackageGroup::OnClickBuy}); }
void ItemPackageGroup::Set(int _packageIdx) {
  packageIdx = _packageIdx;
  // Drops the callback of the previous package, so that a reused cell can't report to its old
  // page. Assign ClickCb after Set, or it is lost.
  ClickCb = {};
}

void CardBoxComponent::fields(engine::Fields& f) {
  f.add<&CardBoxComponent::BackImg, &CardBoxComponent::FrontImg, &CardBoxComponent::TopImg>(this);
}
// One key names all three layers: "Box_01" asks for Box_01_Back, Box_01_Front and Box_01_Top.
void CardBoxComponent::Set(const std::string& key) {
  BackImg->setSprite(Config::GetBoxImage(key + "_Back"));
  FrontImg->setSprite(Config::GetBoxImage(key + "_Front"));
  TopImg->setSprite(Config::GetBoxImage(key + "_Top"));
}

void TextEffect_StoreMoney::fields(engine::Fields& f) {
  f.add<&TextEffect_StoreMoney::originMoney, &TextEffect_StoreMoney::addMoney>(this);
}
void TextEffect_StoreMoney::Set(const std::string& origin, const std::string& additive) {
  originMoney->setText(origin);
  addMoney->setText(additive);
  // The texts are in place before the animation starts. Without an animator they simply stand
  // still.
  if (auto* animator = object.get<engine::Animator>()) animator->play("Component_GetPointEffect");
}

void ItemContinuePass::fields(engine::Fields& f) {
  f.add<&ItemContinuePass::premiumObj, &ItemContinuePass::normalObj>(this);
}
// Writes both objects each time, so exactly one of the two looks is switched on whatever was shown
// before.
void ItemContinuePass::Init(bool isPremium) {
  premiumObj->setActive(isPremium);
  normalObj->setActive(!isPremium);
}

void ItemSeller::fields(engine::Fields& f) {
  f.add<&ItemSeller::gemButton, &ItemSeller::inappButton, &ItemSeller::adButton, &ItemSeller::discount,
        &ItemSeller::reddot, &ItemSeller::recommend>(this);
}
// Wipes the cell: three buttons and three marks go off, and the page then turns on what its offer
// needs. Calling it later would hide those again.
void ItemSeller::SetInfoByType() {
  for (auto& button : {gemButton, inappButton, adButton}) button->setActive(false);
  for (auto& mark : {discount, reddot, recommend}) setShown(mark, false);
}
