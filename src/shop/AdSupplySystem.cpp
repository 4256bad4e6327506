/*
 * Alternates between waiting and offering a reward on one shared countdown, RemainTimeProperty.
 * When it runs out, SetReward draws gems or money and shows it, or CancelSupply empties the offer
 * and starts the next wait. The Direct calls skip both the wait and the draw. ShowAd hands the
 * reward to its callback after a successful ad.
 */
#include "shop/AdSupplySystem.hpp"

#include "economy/Income.hpp"
#include "engine/driver/Commands.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/Random.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"
#include "shop/AbilitySystem.hpp"
#include "shop/BuffSystem.hpp"

static int waiting() { return DefineExtention::whole("supply_ad_appear_cooltime"); }

void AdSupplySystem::Init() { CancelSupply(); }

static Config::RewardItemData gems() {
  return {Config::RewardType::Currency, Config::CurrencyID::Cash, DefineExtention::whole("supply_ad_gem_value")};
}
static Config::RewardItemData money() {
  // An ability of 150 stretches the time by 1.5, so 600 seconds become 900; at 0 the time stays as
  // configured. The boost is applied in whole hundredths and multiplied before the division, so
  // that 1.25 isn't cut down to 1.
  float ability = GameRoot::AbilitySystem().GetAbilityBuffValue(AbilitySystem::AdSupplyMoneyValue);  // percent
  float seconds = DefineExtention::value("supply_ad_money_value") * (ability > 0 ? ability / 100 : 1);
  float boost = GameRoot::BuffSystem().GetValueTarget(BuffSystem::Boost, BuffSystem::SlotGroupAll);
  return {Config::RewardType::Currency, Config::CurrencyID::Money,
          ProjectUtility::GetOfflineValue(int(seconds)) * int(boost * 100) / 100};
}

void AdSupplySystem::show(Config::RewardItemData reward) {
  // Reward and time are set before the status, so whoever follows the status finds both ready.
  AdSupplyReward = std::move(reward);
  RemainTimeProperty = DefineExtention::whole("supply_ad_appear_holdtime");
  AdSupplyProperty = Status::Show;
}
void AdSupplySystem::SetReward() {
  float gemChance = GameRoot::AbilitySystem().GetAbilityBuffValue(AbilitySystem::AdSupplyGemRatio);  // percent
  // Without the ability the chance is 0, which can't exceed a draw from 0 upwards, so the visitor
  // brings money.
  show(gemChance > float(Random::between(0, 100)) ? gems() : money());
}
void AdSupplySystem::SetDirectGemSupply() { show(gems()); }
void AdSupplySystem::SetDirectMoneySupply() { show(money()); }
void AdSupplySystem::RefreshReward() {
  // Gems are a fixed amount, so just a money offer is worked out anew; its countdown goes on.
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
  // The offer can be gone by the time the ad ends, hence the second look at AdSupplyReward inside
  // the callback.
  GameRoot::PluginSystem().ADProp.ShowRewardAD(QfMaxProp::AdRewardType::AdSupply, {this, [this, Cb](bool success) {
                                                                                     if (!success || !AdSupplyReward)
                                                                                       return;
                                                                                     // Copied out, because CancelSupply empties
                                                                                     // AdSupplyReward before Cb gets to see it.
                                                                                     auto reward = *AdSupplyReward;
                                                                                     CancelSupply();
                                                                                     Cb(reward);
                                                                                   }});
}

static engine::Command command{"supply", "gems|money", [](const engine::Words& words) {
                                 auto& supply = GameRoot::AdSupplySystem();
                                 words.text(0) == "gems" ? supply.SetDirectGemSupply() : supply.SetDirectMoneySupply();
                               }};
