#include "village/pages/PopupOfflineRewardVillage.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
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

int PopupOfflineRewardVillage::secondsToReward() {
  int away = OfflineReward::secondsAway();
  bool isLong = away > DefineExtention::whole("village_offline_reward_on_time_min") * 60;
  return isLong && GetReward(std::min(away, OfflineReward::mostSeconds())) > 0 ? away : 0;
}

// Whole minutes, of which only a part is paid.
BigInteger PopupOfflineRewardVillage::GetReward(int seconds) {
  int share = DefineExtention::plain("village_offline_reward_multiple");
  return GameRoot::VillageSystem().GetAllHouseReward(true) * (seconds / 60) * share / 1000;
}

// The next time away begins now.
void PopupOfflineRewardVillage::Hide() {
  UIBase::Hide();
  GameRoot::InGameSystem().stampLeaving();
}
