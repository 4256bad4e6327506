/*
 * Shows the level, lock and card count of one manager in a small view. SetManager keeps the index
 * and has UpdateManager read everything afresh; nothing is subscribed, so UpdateManager must be
 * called again after a change.
 */
#include "managers/pages/ManagerInfoComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"

#include <algorithm>

static engine::Known<ManagerInfoComponent> known{"ManagerInfoComponent"};
static engine::Known<ItemManagerInventoryGroup> knownGroup{"ItemManagerInventoryGroup"};

void ManagerInfoComponent::fields(engine::Fields& f) {
  using Info = ManagerInfoComponent;
  f.add<&Info::LevelText, &Info::CardCountText, &Info::CardSlider, &Info::InfoUpgradeObj, &Info::ManagerLockObj>(this);
}
void ManagerInfoComponent::SetManager(int managerIdx, PopupType type) {
  ManagerIdx = managerIdx;
  popupType = type;
  UpdateManager();
}

// Touches only the picture of the lock; the next UpdateManager sets it by the card again.
void ManagerInfoComponent::UnlockManager() { ManagerLockObj->setActive(false); }

void ManagerInfoComponent::UpdateManager() {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerIdx);
  auto needs = ManagerTraining::nextStep(ManagerIdx);
  ManagerLockObj->setActive(!card || !card->IsOpen());
  InfoUpgradeObj->setActive(card && needs.cards > 0 && needs.hasCards());
  // Without a card the level, bar and count keep their former content.
  if (!card) return;
  LevelText->setText(std::to_string(card->Level()));
  // When no cards are needed the bar gets 0 of 1, which keeps its maximum above zero.
  CardSlider->set(needs.cards > 0 ? float(needs.ownedCards) : 0, float(std::max(1, needs.cards)));
  CardCountText->setText(needs.cards > 0 ? formatText("{0}/{1}", needs.ownedCards, needs.cards) : localized("str_max"));
}
