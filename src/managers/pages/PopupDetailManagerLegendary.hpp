// Everything about a legendary manager. His cards are never sold; some bring a gift every few hours.
#pragma once
#include "framework/UISystem.hpp"
#include "managers/pages/PopupManagerBase.hpp"

class LegendSkillRow;

class PopupDetailManagerLegendary : public PopupManagerBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupDetailManagerLegendary"};

  engine::Ref<LegendSkillRow> Skill;

  void fields(engine::Fields& f) override;

protected:
  void showMore() override;
};
