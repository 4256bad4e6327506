/*
 * Sends rewards on their way to the screen through three events: goods, reward lists and single
 * icons. PlayGoodsEffect can also book the reward, and the package, curve and piggy variants call
 * it with booking switched off. When nobody listens to an event, landReward finishes at once, so
 * that the caller's OnEnd still runs.
 */
#include "economy/RewardEffects.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Object.hpp"
#include "framework/Config.hpp"
#include "game/CurrencyFlight.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

// OnEnd is put off to the end of the frame even without an effect, so it does not run inside the
// caller's own call.
void ProjectUtility::landReward(int rewardType, int rewardIdx, const engine::Callback<>& OnEnd) {
  if (rewardType == Config::RewardType::Currency) GameRoot::UserData().SyncHUDCurrency(rewardIdx);
  if (OnEnd) GameRoot::WaitEndFrameCallback(OnEnd);
}

void ProjectUtility::PlayGoodsEffect(int rewardType, int rewardIdx, const BigInteger& value, RewardFlight flight) {
  // Booked before any effect starts, so the player has the reward whether or not the effect is
  // played.
  if (flight.reward) GameRoot::UserData().SetReward(Config::RewardType(rewardType), rewardIdx, value, false);
  if (OnGoodsEffect.empty()) return landReward(rewardType, rewardIdx, flight.OnEnd);
  // Only currency that was booked just now gets a CurrencyFlight; a mere show has no amount to
  // account for.
  if (flight.reward && rewardType == Config::RewardType::Currency)
    flight.counted = std::make_shared<CurrencyFlight>(rewardIdx, value);
  OnGoodsEffect.run({rewardType, rewardIdx, value}, flight);
}

// The count is 0 because only the picture flies; the contents of the package have to be given
// elsewhere.
void ProjectUtility::PackageGetEffect(engine::Object& target, int packageIdx, engine::Callback<> OnEnd) {
  PlayGoodsEffect(Config::RewardType::Package, packageIdx, 0, {.target = &target, .OnEnd = OnEnd, .reward = false});
}
void ProjectUtility::PlayCurveEffect(engine::Vec2 startPos, int rewardType, int rewardIdx, engine::Callback<> OnEnd,
                                     float delay) {
  PlayGoodsEffect(rewardType, rewardIdx, 0,
                  {.startPos = startPos, .isCurved = true, .OnEnd = OnEnd, .delay = delay, .reward = false});
}
// The count is passed on for show: with `reward` false it is not added to what the player has.
void ProjectUtility::PiggyGetEffect(engine::Vec2 worldStartPos, engine::Vec2 worldMiddlePos, engine::Object& target,
                                    int goodsType, int goodsIdx, const BigInteger& goodsCnt, engine::Callback<> OnEnd,
                                    float delay) {
  PlayGoodsEffect(goodsType, goodsIdx, goodsCnt,
                  {.startPos = worldStartPos,
                   .target = &target,
                   .middlePos = worldMiddlePos,
                   .OnEnd = OnEnd,
                   .delay = delay,
                   .reward = false});
}

// Nothing is booked here, so the rewards in the list must be given separately.
void ProjectUtility::PlayRewardEffect(const std::vector<Config::RewardItemData>& rewards, engine::Callback<> OnEnd) {
  if (OnRewardEffect.empty()) return landReward(0, 0, OnEnd);
  OnRewardEffect.run(rewards, OnEnd);
}

void ProjectUtility::IconGetEffect(engine::Vec2 startPos, engine::Object& target, const std::string& Icon,
                                   engine::Callback<> OnEnd) {
  if (OnIconEffect.empty()) return landReward(0, 0, OnEnd);
  OnIconEffect.run(startPos, target, Icon, OnEnd);
}

static engine::Command command{"reward", "TYPE INDEX COUNT", [](const engine::Words& words) {
                                 // Parsed as a BigInteger, so the count may be larger than an int;
                                 // the type and the index are ordinary whole numbers.
                                 auto count = BigInteger::parse(words.text(2));
                                 if (!count) throw engine::CommandError("the count is a whole number");
                                 ProjectUtility::PlayGoodsEffect(words.whole(0), words.whole(1), *count);
                               }};
// Shows a fixed mix of currency, box, manager and time travel without giving any of it.
static engine::Command several{"rewards", "", [](const engine::Words&) {
                                 ProjectUtility::PlayRewardEffect({{Config::RewardType::Currency, 1, 123456},
                                                                   {Config::RewardType::Currency, 2, 50},
                                                                   {Config::RewardType::Box, 2, 1},
                                                                   {Config::RewardType::Manager, 1, 5},
                                                                   {Config::RewardType::TimeTrevel, 8, 2}});
                               }};
