// The name board on a building: of the sawmill, the workshop, the packing house, the village. Its owner writes it:
//
//   sign.Init(*StageNameTr);
//   sign.ShowKey("str_packaging_Facility");
#pragma once
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameBuildingSign : public InGameFloatingUI, public ILocalizeRefresh {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameBuildingSign", true, 20};

  engine::Ref<engine::Text> Text;
  std::string Key;  // of its text; empty: a name or number that is the same in every language

  void Show() override;                // the number of the stage
  void Show(const std::string& text);  // a name, such as the player's own for the village
  void ShowKey(const std::string& key);
  void SetFlip();  // for a building that stands the other way round; the text stays readable

  void RefreshText() override;
  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override;
};
