/*
 * Shows one level of the one-time event as a row of prizes with a free or a priced button, and
 * tells whether it is locked, open or taken. Set fills the row from table data,
 * CheckRewardCondition derives its state from the saved user data, and OnLevelUp brings it up to
 * date later. A tap is refused with a toast, answered with the gift at once or led through a
 * purchase, and both ways of getting the gift end in GetReward. Set has to run first, because the
 * other steps read the level and the callback it stores.
 */
#include "events/pages/ItemEventOnetime.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "events/pages/GuestPopups.hpp"
#include "framework/Config.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/ProductCatalogue.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/GameNotificationRegister.hpp"

static engine::Known<ItemEventOnetime> known{"ItemEventOnetime"};

static OneTimeEventSystem& guests() { return GameRoot::OneTimeEventSystem(); }

void ItemEventOnetime::fields(engine::Fields& f) {
  using Item = ItemEventOnetime;
  f.add<&Item::itemAnim, &Item::prizes, &Item::redDot, &Item::levelText, &Item::cashBtnText, &Item::btnObj,
        &Item::lockObj, &Item::lockEffect, &Item::takenObj, &Item::freeBtn, &Item::cashBtn>(this);
}
void ItemEventOnetime::loaded() {
  // Refused taps go to the same handler, so a locked button can still say why it is locked.
  for (auto* button : {freeBtn.get(), cashBtn.get()})
    for (auto* tap : {&button->onClick, &button->onRefused}) tap->add({this, &ItemEventOnetime::OnClickReward});
}

void ItemEventOnetime::Set(const Quenfel::OneTimeEventRewardData& row, engine::Callback<> refresh) {
  static constexpr int theGuest = 999;
  level_ = row.level;
  listRefreshAction = std::move(refresh);
  redDot->Init(level_);
  levelText->setText(std::to_string(level_));
  for (size_t i = 0; i < prizes.size(); ++i) {
    // Slots beyond the rewards of this level are hidden: two rewards in four slots switch off
    // slots 2 and 3.
    bool isThere = i < row.element_type.size();
    prizes[i]->object.setActive(isThere);
    if (!isThere) continue;
    int index = row.element_idx[i];
    // Index 999 on a Manager reward stands for the guest of the running event, so the card comes
    // from the event and not from the row.
    if (row.element_type[i] == Config::RewardType::Manager && index == theGuest) index = guests().CurEvent()->card_idx;
    prizes[i]->Set(row.element_type[i], index, row.element_count[i]);
  }

  bool isFree = row.product_id.empty();
  freeBtn->object.setActive(isFree);
  cashBtn->object.setActive(!isFree);
  std::string price = isFree ? "" : ProductCatalogue::priceOf(row.product_id);
  cashBtnText->setText(price.empty() ? "9999$" : price);

  // Cleared before the check, so that a row used again does not mistake the lock of its former
  // level for its own and show the unlock effect.
  isLock = false;
  CheckRewardCondition();
  oldLevel = guests().CurUserData()->Level;
  // At user level 3, row 4 rests in Idle and rows 1 to 3 in Clear, unless one of them is the last
  // level.
  itemAnim->play(oldLevel < level_ ? "Idle" : level_ == OneTimeEventSystem::MaxLevel() ? "AllClearIdle" : "Clear");
}

void ItemEventOnetime::CheckRewardCondition() {
  bool isTaken = guests().CurUserData()->isClaimed(level_), wasLocked = isLock;
  isLock = !isTaken && guests().isLocked(level_);
  btnObj->setActive(!isTaken);
  for (auto* button : {freeBtn.get(), cashBtn.get()}) button->setInteractable(!isLock);  // locked it gives a hint
  lockObj->setActive(isLock);
  // Shows only on the check that finds the lock gone; the next check switches it off again.
  lockEffect->setActive(wasLocked && !isLock && !isTaken);
  takenObj->setActive(isTaken);
}

void ItemEventOnetime::OnLevelUp(int level) {
  CheckRewardCondition();
  // A refresh after a claim arrives with the level unchanged and must not play the motion again.
  if (level != oldLevel && level == level_)
    itemAnim->play(level_ == OneTimeEventSystem::MaxLevel() ? "AllClearShow" : "LevelUp");
  oldLevel = level;
}

// --- taking it ---

void ItemEventOnetime::OnClickReward() {
  auto* guest = guests().CurUserData();
  auto* row = OneTimeEventSystem::rewardOf(level_);
  if (!guest || !row || guest->isClaimed(level_)) return;
  // A row can be locked although its level is reached; the second text is for that case.
  if (guests().isLocked(level_))
    return toast(guest->Level < level_ ? "str_event_onetime_level_lock" : "str_desc_event_item_lock", true);
  if (row->product_id.empty()) return GetReward();
  auto give = [this] {
    GetReward();
    guests().SendPurchaseLog(level_);
  };
  askToPurchase(guestTitle(*guests().CurEvent()), row->product_id, row->product_id_idx,
                ShopSystem::InAppPurchaseLocation::popup, {this, give});
}

void ItemEventOnetime::GetReward() {
  auto given = guests().SetReward(level_);
  // Runs after SetReward, so that the rows read the new claim when they check themselves again.
  listRefreshAction();
  Gifts::show(given);
}
