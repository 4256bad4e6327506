// The counter of one currency, on any screen. It follows what the HUD shows, so a reward is counted when its icons land
// here, and rolls up to its new value. The kit has it as one line:
//
//   CurrencyCounter Money Currency=1
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"

#include <string>

namespace engine {
class Image;
class Sequence;
class Text;
}  // namespace engine

class CurrencyHUDComponent : public engine::Component {
public:
  int Currency = 1;  // Config::CurrencyID
  engine::Ref<engine::Image> CurrencyIcon;
  engine::Ref<engine::Text> CurrencyText;

  void Refresh();
  void showLongest();  // for developers, until the amount changes
  void OpenShop();     // where there is more of it

  void fields(engine::Fields& f) override;
  void loaded() override;
  void update(float seconds) override;

private:
  void follow();
  void count(const BigInteger& amount);
  void write(const BigInteger& amount);

  BigInteger amount_, shown_, begun_;  // what the counter leads to, stands at, and began to roll from
  float rolled_ = 1;                   // how much of the way
  engine::Ref<engine::Sequence> hop_;
  engine::Subscriptions disposables;
};

// The bar of such counters at the top of pages and of the HUD. Its badge tells that the player owns the offer that
// multiplies all money.
class HudTopComponent : public engine::Component {
public:
  engine::Maybe<engine::Object> MoneyMultipleObj;

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override { disposables.clear(); }

private:
  engine::Subscriptions disposables;
};
