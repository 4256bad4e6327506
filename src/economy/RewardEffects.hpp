// Grants that the player sees: icons fly from where something was earned to where it is counted, and the counter
// changes when they land.
//
//   ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Money, 500, {.startPos = pixel});
#pragma once
#include "engine/Callback.hpp"
#include "engine/Geometry.hpp"
#include "engine/Ref.hpp"
#include "framework/ConfigTypes.hpp"

#include <memory>
#include <optional>
#include <string>
#include <vector>

class CurrencyFlight;
namespace engine {
class Object;
}

namespace ProjectUtility {

// All positions are pixels. What something flies to is an object, which may still be on its way into the screen: it is
// asked where it is until they meet.
struct RewardFlight {
  std::optional<engine::Vec2> startPos;  // else the middle of the screen
  int row = 0;                           // below it, for several at once whose counts should be readable
  engine::Ref<engine::Object> target;    // else the reward's counter, or beyond the right edge
  // One picture instead of a handful of coins or gems: it stops there for a moment, or swings to its end.
  std::optional<engine::Vec2> middlePos;
  bool isCurved = false;
  engine::Callback<> OnEnd;  // runs in any case, unless the scene changes first
  float delay = 0;
  std::string viewText;                     // a title above the picture; not for currencies
  bool reward = true;                       // false: the caller grants
  bool underOrder = false;                  // below the popups
  std::shared_ptr<CurrencyFlight> counted;  // until it lands the counters leave it out; set where it is granted
};

void PlayGoodsEffect(int rewardType, int rewardIdx, const BigInteger& value, RewardFlight flight = {});

// Up to six rewards side by side. Nothing is granted.
void PlayRewardEffect(const std::vector<ConfigTypes::RewardItemData>& rewards, engine::Callback<> OnEnd = {});

// Pictures of what has been granted already. The first flies from the middle of the screen to the offer's button.
void PackageGetEffect(engine::Object& target, int packageIdx, engine::Callback<> OnEnd = {});  // Spare
void PlayCurveEffect(engine::Vec2 startPos, int rewardType, int rewardIdx, engine::Callback<> OnEnd = {},
                     float delay = 0);  // Spare
void PiggyGetEffect(engine::Vec2 worldStartPos, engine::Vec2 worldMiddlePos, engine::Object& target, int goodsType,
                    int goodsIdx, const BigInteger& goodsCnt, engine::Callback<> OnEnd = {}, float delay = 0);  // Spare

// A picture of the atlases that flies to a button, by way of the middle of the screen.
void IconGetEffect(engine::Vec2 startPos, engine::Object& target, const std::string& Icon,
                   engine::Callback<> OnEnd = {});

// --- shown by the pages (ui/rewards/RewardFlights.cpp); without them a reward has landed at once ---
inline engine::Hook<const ConfigTypes::RewardItemData&, const RewardFlight&> OnGoodsEffect;
inline engine::Hook<const std::vector<ConfigTypes::RewardItemData>&, engine::Callback<>> OnRewardEffect;
inline engine::Hook<engine::Vec2, engine::Object&, const std::string&, engine::Callback<>> OnIconEffect;
// The counter takes over what the player owns; `OnEnd` runs in the next frame.
void landReward(int rewardType, int rewardIdx, const engine::Callback<>& OnEnd);

}  // namespace ProjectUtility
