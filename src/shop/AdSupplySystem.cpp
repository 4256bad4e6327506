#include "shop/AdSupplySystem.hpp"

#include "economy/Income.hpp"
#include "engine/driver/Commands.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"

static int waiting() { return DefineExtention::whole("supply_ad_appear_cooltime"); }

void AdSupplySystem::Init() { CancelSupply(); }

static Config::RewardItemData gems() {
  return {Config::RewardType::Currency, Config::CurrencyID::Cash, DefineExtention::whole("supply_ad_gem_value")};
}
static Config::RewardItemData money() {
  return {Config::RewardType::Currency, Config::CurrencyID::Money,
          ProjectUtility::GetOfflineValue(DefineExtention::whole("supply_ad_money_value"))};
}

void AdSupplySystem::show(Config::RewardItemData reward) {
  AdSupplyReward = std::move(reward);
  RemainTimeProperty = DefineExtention::whole("supply_ad_appear_holdtime");
  AdSupplyProperty = Status::Show;
}
void AdSupplySystem::SetReward() { show(money()); }
void AdSupplySystem::SetDirectGemSupply() { show(gems()); }
void AdSupplySystem::SetDirectMoneySupply() { show(money()); }
void AdSupplySystem::RefreshReward() {
  if (AdSupplyReward && AdSupplyReward->rewardIdx == Config::CurrencyID::Money) AdSupplyReward = money();
}
void AdSupplySystem::CancelSupply() {
  AdSupplyReward.reset();
  RemainTimeProperty = waiting();
  AdSupplyProperty = Status::Hide;
}

void AdSupplySystem::UpdateOneSeconds() {
  if (!bPossible || ShowPopup) return;
  RemainTimeProperty = RemainTimeProperty - 1;
  if (RemainTimeProperty >= 1) return;
  AdSupplyProperty == Status::Show ? CancelSupply() : SetReward();
}

void AdSupplySystem::ShowAd(engine::Callback<const Config::RewardItemData&> Cb) {
  if (AdSupplyProperty != Status::Show) return;
  GameRoot::PluginSystem().ADProp.ShowRewardAD(QfMaxProp::AdRewardType::AdSupply, {this, [this, Cb](bool success) {
                                                                                     if (!success || !AdSupplyReward)
                                                                                       return;
                                                                                     auto reward = *AdSupplyReward;
                                                                                     CancelSupply();
                                                                                     Cb(reward);
                                                                                   }});
}

static engine::Command command{"supply", "gems|money", [](const engine::Words& words) {
                                 auto& supply = GameRoot::AdSupplySystem();
                                 words.text(0) == "gems" ? supply.SetDirectGemSupply() : supply.SetDirectMoneySupply();
                               }};
