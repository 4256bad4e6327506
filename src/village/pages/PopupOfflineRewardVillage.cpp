/*
 * Gives the shared OfflineReward body the village's terms in loaded(): the coin, the keys of the
 * diamond costs and GetReward, which turns seconds of absence into rent.
 */
#include "village/pages/PopupOfflineRewardVillage.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "village/VillageSystem.hpp"

static KnownScreen<PopupOfflineRewardVillage> known{"PopupOfflineRewardVillage",
                                                    [](PopupOfflineRewardVillage& popup) { popup.Body->Set(3600); }};

void PopupOfflineRewardVillage::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupOfflineRewardVillage::Body>(this);
}
void PopupOfflineRewardVillage::loaded() {
  UIBase::loaded();
  Body->terms = {Config::CurrencyID::VillageCoin,
                 "village_offline_reward_diamond_cost",
                 "village_offline_reward_diamond_cost_no_ads",
                 QfAnalyticsProp::LogCostCashType::VillageOfflineRewardGet,
                 GetReward,
                 false};
}

// Whole minutes, of which only a part is paid.
BigInteger PopupOfflineRewardVillage::GetReward(int seconds) {
  int share = DefineExtention::plain("village_offline_reward_multiple");
  // The share counts in thousandths: 150 seconds are 2 minutes, and a share of 500 halves their
  // rent. The division by 1000 comes last, because 500 / 1000 on its own would already be 0.
  return GameRoot::VillageSystem().GetAllHouseReward(true) * (seconds / 60) * share / 1000;
}
