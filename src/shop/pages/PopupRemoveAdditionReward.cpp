/*
 * Shows one manager card and adds it to the player's cards just before the popup appears. isDue
 * holds the rule for the gift, NoAds without such a card, and can be asked before opening.
 */
#include "shop/pages/PopupRemoveAdditionReward.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/ShopSystem.hpp"

static KnownScreen<PopupRemoveAdditionReward> known{"PopupRemoveAdditionReward"};

static constexpr int bonus = ManagerCardSystem::Legend_Gem_Manager_Midx;

void PopupRemoveAdditionReward::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupRemoveAdditionReward::item>(this);
}

bool PopupRemoveAdditionReward::isDue() {
  return GameRoot::ShopSystem().NoAds && !GameRoot::UserData().mainData->managerCard(bonus);
}

void PopupRemoveAdditionReward::OnShowBefore() {
  UIBase::OnShowBefore();
  item->Set(Config::RewardType::Manager, bonus, 1);
  // Tested again here, so showing the popup to a player who has the card adds nothing.
  if (isDue()) GameRoot::UserData().mainData->ManagerCardData.add(bonus, 0, 1, true);
}
