// A jar for tips: AddPrice fills it, a tap empties it into the player's purse.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Object.hpp"
#include "framework/BigInteger.hpp"

class InGameTipValue;

class Tip : public engine::Component {
public:
  engine::Ref<engine::Object> ValueTrans;  // where its sum is written
  engine::Maybe<engine::Object> CriticalTipObj, SpecialTipObj;

  BigInteger TipValue;
  bool isActive() const { return TipValue > 0; }
  void AddPrice(const BigInteger& price);
  void OnClick();

  void fields(engine::Fields& f) override;
  void created() override;

private:
  engine::Ref<InGameTipValue> ValueUI, GetValueUI;  // what it holds, and what was taken
};
