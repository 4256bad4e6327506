// What flies across the screen when the player receives something. Each flight is a fresh copy of its file, started
// once by the functions of economy/RewardEffects.hpp, which say what they are for; it goes away by itself.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class CurrencyFlight;
class ItemArticle;

// Says at every moment where a flight goes: its target may still be on its way into the screen.
using FlightAim = std::function<engine::Vec2()>;

// A handful of coins, gems, ... that burst apart and gather at their counter, which changes when they land.
class CurrencyEffect : public engine::Component {
public:
  static constexpr const char* path = "UI/Component/CurrencyEffect";
  engine::Ref<engine::Object> Group;
  std::vector<engine::Ref<engine::Image>> icons;
  engine::Ref<engine::Text> RewardCount;
  std::shared_ptr<CurrencyFlight> counted;

  void Set(int currencyID, const BigInteger& count, engine::Vec2 start, FlightAim aim, engine::Callback<> OnEnd,
           float delay);
  void fields(engine::Fields& f) override;

private:
  void burst(engine::Object& icon, float number);
  void land(int currencyID);
};

// One picture that stops in the middle and goes on to where it belongs.
class GoodEffect : public engine::Component {
public:
  static constexpr const char* path = "UI/Component/GoodsEffect";
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Text> itemCnt, titleText;
  engine::Ref<engine::Object> hitEffect;
  float firstMoveTime = 0.5f, firstEffectTime = 0.7f, secondMoveTime = 1.5f;

  struct Way {
    engine::Vec2 start, middle;
    FlightAim aim;
  };
  void Set(Way way, const std::string& sprite, const std::string& count, const std::string& title, bool sounds,
           engine::Callback<> OnEnd, float delay);
  // Swings aside and comes near, then shrinks into its end.
  void SetCurveMove(engine::Vec2 start, FlightAim aim, const std::string& sprite, engine::Callback<> OnEnd,
                    float delay);
  void fields(engine::Fields& f) override;

private:
  void dress(const std::string& sprite, const std::string& count, const std::string& title);
  void land(bool sounds, const engine::Callback<>& OnEnd);
};

// Up to six rewards side by side, for a moment.
class GetRewardEffect : public engine::Component {
public:
  static constexpr const char* path = "UI/Component/GetRewardEffect";
  std::vector<engine::Ref<ItemArticle>> goodsArticleArr;
  engine::Ref<engine::Text> countText;  // of a reward that comes alone

  struct Reward {
    int type, idx;
    BigInteger count;
  };
  void Init(const std::vector<Reward>& rewards, engine::Callback<> onEnd);
  void OnHide();  // called by its animation
  void fields(engine::Fields& f) override;

private:
  engine::Callback<> onEndEvent;
};
