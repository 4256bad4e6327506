// Amounts over the stage: tips, rewards, money that waits to be taken.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

namespace engine {
// Declared by name only, which is enough for the references below; code that plays particles
// includes the full header.
class Particles;
}

// An amount that bursts when it goes.
class InGameItemValue : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/ItemValue", true, 4};

  engine::Ref<engine::Text> MoneyText;
  engine::Ref<engine::Particles> particle;

  void UpdateValue(const std::string& value);
  void Hide() override;
  // The other ending, without the ordinary burst. Virtual, so that a caller who holds a tip as an
  // InGameItemValue still gets the tip's own particles.
  virtual void ShowSpecialEff();
  void fields(engine::Fields& f) override;
};

class InGameTipValue : public InGameItemValue {
public:
  static constexpr FloatUIPath path{"UI/InGame/TipValue", true, 4};

  // May be absent, so check it before use. The inherited particle is a plain Ref and is used
  // unchecked.
  engine::Maybe<engine::Particles> particle_special;

  void Hide() override;
  void ShowSpecialEff() override;
  void fields(engine::Fields& f) override;
};

class InGamePriceUp : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/PriceUp", true, 5};
  void Show() override;
};

class InGameRewardUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/RewardUI", true, 3};

  engine::Ref<engine::Image> goodsImg;
  engine::Ref<engine::Text> amountText;

  void SetReward(int type, int idx, const BigInteger& count);
  void fields(engine::Fields& f) override;
};

class InGameStoreMoney : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/StoreMoney", false};

  engine::Ref<engine::Text> StoreMoneyText;
  engine::Ref<engine::Button> GetMoneyBtn;
  // Stays set after a press, so one assignment serves the later presses too.
  engine::Callback<> clickAction;

  // Takes finished text; formatting the amount is up to the caller.
  void UpdateValue(const std::string& value);
  void fields(engine::Fields& f) override;
  void loaded() override;
};
