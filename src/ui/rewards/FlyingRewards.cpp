/*
 * Animates rewards on their way from where they were won to where they are counted. Each flight is
 * a chain of timed steps in engine sequences, and ends by destroying its own object, so an effect
 * serves once. CurrencyEffect bursts into icons that gather again, GoodEffect moves a single icon
 * by way of a stop or along a curve, and GetRewardEffect shows several rewards until OnHide.
 * Callers learn of the end through a callback, whose moment differs between them.
 */
#include "ui/rewards/FlyingRewards.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/rewards/ItemArticle.hpp"

#include <cmath>

using engine::Ease;
using engine::Vec2;

static engine::Known<CurrencyEffect> currency{"CurrencyEffect"};
static engine::Known<GoodEffect> good{"GoodEffect"};
static engine::Known<GetRewardEffect> several{"GetRewardEffect"};

static engine::Callback<float> fly(engine::Component& flight, engine::Ref<engine::Object> flying, Vec2 from,
                                   FlightAim aim) {
  // `aim` is asked at every step, so the flight still ends on a target that moves meanwhile;
  // `from` stays fixed. At `way` 0.5 the object is midway between the two.
  return {&flight, [flying, from, aim](float way) { flying->place.setWorldPosition(lerp(from, aim(), way)); }};
}

// --- coins and gems ---

static constexpr float flightTime = 1.6f, rest = 3.5f;  // `rest`: until what waits for the flight goes on
static constexpr float burstReach = 130;

void CurrencyEffect::fields(engine::Fields& f) {
  f.add<&CurrencyEffect::Group, &CurrencyEffect::icons, &CurrencyEffect::RewardCount>(this);
}

void CurrencyEffect::Set(int currencyID, const BigInteger& count, Vec2 start, FlightAim aim, engine::Callback<> OnEnd,
                         float delay) {
  // Cash is written out in full, while other currencies get the shortened form.
  bool isWhole = currencyID == Config::CurrencyID::Cash;
  RewardCount->setText("+" + (isWhole ? count.text() : QfUtility::CalculateMoneyToString(count)));
  RewardCount->object.place.setWorldPosition(start);
  Group->place.setWorldPosition(start);
  std::string sprite = Config::GetCurrencyImg(currencyID, GameRoot::isEvent());
  for (size_t i = 0; i < icons.size(); ++i) {
    icons[i]->setSprite(sprite);
    // Small amounts show one icon each: a count of 3 leaves icons 0, 1 and 2 on. From icons.size()
    // upwards all are on.
    icons[i]->object.setActive(count > BigInteger(int(i)));
    burst(icons[i]->object, float(i));
  }
  // Stays hidden until the delay is over.
  Group->setActive(false);
  // The group lands at delay + 1.6 seconds, but OnEnd waits for another 3.5, so it comes at delay
  // + 5.1. The object is destroyed last, since the steps before still use it.
  engine::sequence(*this)
      .wait(delay)
      .call({this, [this] { Group->setActive(true); }})
      .value(0, 1, flightTime, fly(*this, Group, start, aim), Ease::InExpo)
      .call({this, [this, currencyID] { land(currencyID); }})
      .wait(rest)
      .call({this, [this, OnEnd] {
               OnEnd();
               object.destroy();
             }});
  // The number is gone by delay + 1.1 seconds, before the icons land.
  engine::sequence(*this).wait(delay + 0.7f).fade(RewardCount->object, 0, 0.4f);
}

// They fly apart, each in a direction of its own, hang for a moment and come together on their way.
void CurrencyEffect::burst(engine::Object& icon, float number) {
  // The square root spreads the icons evenly over the disc instead of crowding its middle. With
  // four icons the first flies 130 * sqrt(1/4) = 65 far and the last the full 130.
  float reach = burstReach * std::sqrt((number + 1) / float(icons.size()));
  // Each icon turns 2.4 radians, about 137 degrees, from the one before, so neighbours in number
  // fly well apart.
  Vec2 apart = Vec2{std::cos(number * 2.4f), std::sin(number * 2.4f)} * reach;
  // The steps add up to 0.35 + 0.65 + 0.6 = 1.6 seconds, the same as flightTime; without a delay
  // the icons are together again just as the group lands. Change one and the other must follow.
  engine::sequence(*this).move(icon, apart, 0.35f, Ease::OutBack).wait(0.65f).move(icon, {}, 0.6f, Ease::InQuart);
}

void CurrencyEffect::land(int currencyID) {
  Group->setActive(false);
  counted = nullptr;
  // The counter is brought up to date on landing, so that it changes when the icons reach it.
  GameRoot::UserData().SyncHUDCurrency(currencyID);
  SoundPlayer::Instance()->PlaySound("get");
}

// --- anything else ---

void GoodEffect::fields(engine::Fields& f) {
  f.add<&GoodEffect::icon, &GoodEffect::itemCnt, &GoodEffect::titleText, &GoodEffect::hitEffect,
        &GoodEffect::firstMoveTime, &GoodEffect::firstEffectTime, &GoodEffect::secondMoveTime>(this);
}

void GoodEffect::Set(Way way, const std::string& sprite, const std::string& count, const std::string& title,
                     bool sounds, engine::Callback<> OnEnd, float delay) {
  dress(sprite, count, title);
  object.place.setWorldPosition(way.start);
  // A title holds the icon at way.middle for 1.5 seconds more, and is cleared before the second
  // leg.
  float readingTime = title.empty() ? 0 : 1.5f;
  engine::sequence(*this)
      .wait(delay)
      .moveWorld(object, way.middle, firstMoveTime, Ease::InQuart)
      .wait(firstEffectTime + readingTime)
      .call({this, [this] { titleText->setText(""); }})
      .value(0, 1, secondMoveTime, fly(*this, &object, way.middle, way.aim), Ease::InQuart)
      .call({this, [this, sounds, OnEnd] { land(sounds, OnEnd); }})
      .wait(1)
      .call({this, [this] { object.destroy(); }});
}

// Three sequences run side by side: one moves the straight axis, one the scale, one the swung
// axis. Each mover reads the current position and writes back only its own axis, so together they
// draw a curve without overwriting each other.
void GoodEffect::SetCurveMove(Vec2 start, FlightAim aim, const std::string& sprite, engine::Callback<> OnEnd,
                              float delay) {
  using engine::Axis;
  static constexpr float swing = -50, swingTime = 0.4f, wayTime = 0.6f, near = 1.6f, far = 0.3f;
  dress(sprite, "", "");
  object.place.setWorldPosition(start);
  object.place.setScale(0);
  // A start in the right half of the screen swings sideways, any other swings along Y. On a screen
  // 1000 wide, a start.x of 700 makes X the swung axis.
  bool isRight = start.x > engine::Screen::current().pixels().x / 2;
  Axis swung = isRight ? Axis::X : Axis::Y, straight = isRight ? Axis::Y : Axis::X;
  auto move = [this, start, aim](Axis axis, float aside) {
    // Captures copies, because `axis` and `aside` are gone once `move` has returned while the
    // mover is still in use.
    return [=, this](float way) {
      Vec2 at = object.place.worldPosition();
      // With a start of 100, an `aside` of -50 and an aim of 450, the way begins at 50 and is at
      // 250 halfway.
      at[axis] = std::lerp(start[axis] + aside, aim()[axis], way);
      object.place.setWorldPosition(at);
    };
  };
  // Lasts 0.4 + 0.6 = 1 second, as long as the two stages of the swung axis, so both reach the aim
  // together.
  engine::sequence(*this).wait(delay).value(0, 1, swingTime + wayTime, {this, move(straight, 0)}, Ease::InQuad);
  engine::sequence(*this)
      .wait(delay)
      .scale(object, near, swingTime, Ease::OutExpo)
      .scale(object, far, wayTime, Ease::InExpo);
  // First the swung axis backs off by 50, then it heads for the aim. The second stage is given the
  // same `swing` as its offset, so it starts where the first ended and the icon doesn't jump.
  engine::sequence(*this)
      .wait(delay)
      .value(0, swing, swingTime,
             {this,
              [this, start, swung](float aside) {
                Vec2 at = object.place.worldPosition();
                at[swung] = start[swung] + aside;
                object.place.setWorldPosition(at);
              }},
             Ease::OutQuad)
      .value(0, 1, wayTime, {this, move(swung, swing)}, Ease::InCubic)
      .call({this, [this, OnEnd] { land(true, OnEnd); }})
      .wait(1)
      .call({this, [this] { object.destroy(); }});
}

void GoodEffect::dress(const std::string& sprite, const std::string& count, const std::string& title) {
  icon->setSprite(sprite);
  itemCnt->setText(count);
  titleText->setText(title);
  hitEffect->setActive(false);
}
// OnEnd runs at the moment of landing, unlike in CurrencyEffect. Both callers keep the object for
// one more second, in which only hitEffect is left to be seen.
void GoodEffect::land(bool sounds, const engine::Callback<>& OnEnd) {
  icon->object.setActive(false);
  itemCnt->object.setActive(false);
  hitEffect->setActive(true);
  if (sounds) SoundPlayer::Instance()->PlaySound("get");
  OnEnd();
}

// --- several at once ---

void GetRewardEffect::fields(engine::Fields& f) {
  f.add<&GetRewardEffect::goodsArticleArr, &GetRewardEffect::countText, &GetRewardEffect::OnHide>(this);
}

void GetRewardEffect::Init(const std::vector<Reward>& rewards, engine::Callback<> onEnd) {
  onEndEvent = std::move(onEnd);
  // Goes over the slots, not the rewards, so that unused slots are hidden.
  for (size_t i = 0; i < goodsArticleArr.size(); ++i) {
    if (i < rewards.size())
      goodsArticleArr[i]->Set(rewards[i].type, rewards[i].idx, rewards[i].count);
    else
      goodsArticleArr[i]->object.setActive(false);
  }
  // The size is tested first, so an empty list never reads rewards[0].
  bool isAlone = rewards.size() == 1 && rewards[0].type != Config::RewardType::Card;
  countText->object.setActive(isAlone);
  if (isAlone) {
    auto& [type, idx, count] = rewards[0];
    bool isMoney = type == Config::RewardType::Currency && idx == Config::CurrencyID::Money;
    countText->setText("+" + (isMoney ? QfUtility::CalculateMoneyToString(count) : count.text()));
    // The amount already stands in countText and would otherwise appear twice.
    goodsArticleArr[0]->Count->object.setActive(false);
  }
  auto& user = GameRoot::UserData();
  // The counters are brought up to date as the rewards appear, without waiting for OnHide.
  user.SyncHUDCurrency(-1);
  user.SyncHUDCurrency(Config::CurrencyID::AdsTicket);
  user.SyncHUDCurrency(Config::CurrencyID::VillageCoin);
}

void GetRewardEffect::OnHide() {
  // The callback is taken out of the member before it runs, so a second OnHide can't run it again.
  std::exchange(onEndEvent, {})();
  object.destroy();
}
