/*
 * Answers the three reward events with flying effects. showRewards sets the handlers; each works
 * out start, picture and aim, and launch makes the copy of the effect and starts it a frame later.
 * Because of that delay the lambdas hold copies of their values, and targets are looked up anew
 * while the flight is under way. When no copy can be made, the fallback still lands the reward or
 * runs the callback, so whoever waits for the end isn't left hanging.
 */
#include "ui/rewards/RewardFlights.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Screen.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/rewards/FlyingRewards.hpp"
#include "ui/rewards/RewardTarget.hpp"
#include "ui/widgets/Icons.hpp"

using engine::Vec2;

static constexpr int underPopups = UISystem::START_POPUP_SORTING_NUMBER - 1;

// Each row lies 300 scaled units lower in y. On a screen of 1080 x 1920 at scale 1, row 0 gives
// (540, 960) and row 1 gives (540, 660).
static Vec2 middleOfScreen(int row = 0) {
  static constexpr float rowHeight = 300;
  auto& screen = engine::Screen::current();
  return screen.pixels() * 0.5f - Vec2{0, rowHeight * screen.scale() * float(row)};
}

// Where currencies go that have no counter on the screen.
static Vec2 beyondRightEdge() {
  Vec2 pixels = engine::Screen::current().pixels();
  return {pixels.x + 50, pixels.y / 2};
}

// A target may come in, go away or give way to another while something flies to it.
static FlightAim towards(std::function<engine::Object*()> find) {
  // The lambda is mutable because it remembers the last place found: if the target goes away in
  // mid-flight, the flight goes on to where it was last. Before a target was ever found, the aim
  // is the point beyond the right edge.
  return [find = std::move(find), aim = beyondRightEdge()]() mutable {
    if (auto* target = find()) aim = target->place.toWorld(target->place.box().center());
    return aim;
  };
}
static FlightAim towards(engine::Ref<engine::Object> target) {
  return towards([target] { return target.get(); });
}
// Searches by currency at each call, so a counter that appears during the flight is still reached.
static FlightAim towardsCounter(int currency) {
  return towards([currency] { return RewardTarget::find(currency); });
}

// A fresh copy of an effect, handed over in the next frame. `missed` runs when there is none.
template <class Effect>
static void launch(std::function<void(Effect&)> start, std::function<void()> missed) {
  engine::instantiateLater(Effect::path, *GameRoot::UISystem().UIRootT,
                           [start = std::move(start), missed = std::move(missed)](engine::Object* object) {
                             // The failure path ends here, so `start` can rely on an object. The
                             // copy is made active before `start` runs.
                             if (!object) return missed();
                             object->setActive(true);
                             start(*object->get<Effect>());
                           });
}

static void flyCurrency(int currency, const BigInteger& value, Vec2 start, const ProjectUtility::RewardFlight& flight) {
  // Copies everything, also what came in by reference, since the caller has long returned when
  // this runs.
  launch<CurrencyEffect>(
      [=](CurrencyEffect& effect) {
        effect.counted = flight.counted;
        if (flight.underOrder) effect.object.get<engine::Canvas>()->order = underPopups;
        FlightAim aim = flight.target ? towards(flight.target) : towardsCounter(currency);
        effect.Set(currency, value, start, aim, flight.OnEnd, flight.delay);
      },
      [=] { ProjectUtility::landReward(Config::RewardType::Currency, currency, flight.OnEnd); });
}

// A manager flies with his face.
static std::string pictureOf(int rewardType, int rewardIdx) {
  return rewardType == Config::RewardType::Manager ? ProjectUtility::managerPortrait(rewardIdx)
                                                   : ProjectUtility::GetRewardIconImg(rewardType, rewardIdx);
}

// Flies a single picture, for goods and for currencies that stop in the middle or take a curve.
// Without a target, a currency goes to its counter and anything else ends where it started.
static void flyGoods(int rewardType, int rewardIdx, const BigInteger& value, Vec2 start,
                     const ProjectUtility::RewardFlight& flight) {
  launch<GoodEffect>(
      [=](GoodEffect& effect) {
        if (flight.underOrder) effect.object.get<engine::Canvas>()->order = underPopups;
        bool isCurrency = rewardType == Config::RewardType::Currency;
        // Here the currency's counter is brought up to date on landing, before the caller's own
        // callback runs.
        engine::Callback<> landed{&effect, [=] {
                                    if (isCurrency) GameRoot::UserData().SyncHUDCurrency(rewardIdx);
                                    flight.OnEnd();
                                  }};
        // A value of 0 shows no number at all instead of "0".
        std::string picture = pictureOf(rewardType, rewardIdx), count = value == BigInteger(0) ? "" : value.text();
        FlightAim aim = flight.target ? towards(flight.target)
                        : isCurrency  ? towardsCounter(rewardIdx)
                                      : [start] { return start; };
        // The curved flight has no stop and no texts, so middlePos, count and viewText are not
        // passed on.
        if (flight.isCurved) return effect.SetCurveMove(start, aim, picture, landed, flight.delay);
        effect.Set({start, flight.middlePos.value_or(start), aim}, picture, count, flight.viewText, true, landed,
                   flight.delay);
      },
      [=] { ProjectUtility::landReward(rewardType, rewardIdx, flight.OnEnd); });
}

static void showGoods(const Config::RewardItemData& reward, const ProjectUtility::RewardFlight& flight) {
  auto& [type, idx, value] = reward;
  // Outside a running stage nothing flies, and the reward lands at once.
  if (!GameRoot::InGameSystem().CurInGame) return ProjectUtility::landReward(type, idx, flight.OnEnd);
  Vec2 start = flight.startPos.value_or(middleOfScreen(flight.row));
  // Only the plain way goes to the burst of icons, as CurrencyEffect takes neither a middle nor a
  // curve.
  if (type == Config::RewardType::Currency && !flight.middlePos && !flight.isCurved)
    flyCurrency(idx, value, start, flight);
  else
    flyGoods(type, idx, value, start, flight);
}

static void showRewardsTogether(const std::vector<Config::RewardItemData>& rewards, engine::Callback<> OnEnd) {
  std::vector<GetRewardEffect::Reward> shown;
  for (auto& reward : rewards) shown.push_back({reward.rewardType, reward.rewardIdx, reward.rewardValue});
  // The fallback only runs the callback, after the end of the frame; it lands no rewards.
  launch<GetRewardEffect>([shown, OnEnd](GetRewardEffect& effect) { effect.Init(shown, OnEnd); },
                          [OnEnd] { GameRoot::WaitEndFrameCallback(OnEnd); });
}

static std::string spriteNamed(const std::string& name) {
  // The order decides when several sets know the name: HUD, shop, dynamic, then common pictures.
  // If none does, the result is empty.
  for (auto find : {Config::GetHUDImage, Config::GetDynamicShop, Config::GetDynamicImg, Config::GetCommonImg})
    if (std::string sprite = find(name); !sprite.empty()) return sprite;
  return "";
}
static void showIcon(Vec2 startPos, engine::Object& target, const std::string& Icon, engine::Callback<> OnEnd) {
  launch<GoodEffect>(
      [=, aim = towards(&target)](GoodEffect& effect) {
        effect.firstMoveTime = 0.95f;
        effect.Set({startPos, middleOfScreen(), aim}, spriteNamed(Icon), "", "", false, OnEnd, 0);
      },
      [OnEnd] { GameRoot::WaitEndFrameCallback(OnEnd); });
}

void ProjectUtility::showRewards() {
  auto& ui = GameRoot::UISystem();
  OnGoodsEffect.set({&ui, showGoods});
  OnRewardEffect.set({&ui, showRewardsTogether});
  OnIconEffect.set({&ui, showIcon});
}
