// Marks where rewards of some currencies land: the icon of their counter, or the button behind which they are used.
// Of several that are shown the one that came last counts, so a page's own counter goes before the HUD's.
//
//   Icon Coin with=RewardTarget currencies=1
#pragma once
#include "engine/Component.hpp"

#include <vector>

class RewardTarget : public engine::Component {
public:
  std::vector<int> currencies;  // Config::CurrencyID

  static engine::Object* find(int currency);

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override;
};
