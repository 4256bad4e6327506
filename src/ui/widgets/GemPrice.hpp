// What something costs in gems, on its button, which is grey while the player has fewer. A press then offers some:
//
//   PriceButton CashBtn Coin.sprite=HUD_Icon_Goods_Gem
//     Caption Cost with=GemPrice
//
//   Cost->Set(5);
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"

class GemPrice : public engine::Component {
public:
  void Set(float gems);

  void enabled() override;
  void disabled() override { purse_.clear(); }

private:
  void refresh();
  float gems_ = 0;
  engine::Subscriptions purse_;
};
