// How much the player has of what is needed: "120/100" in the colours of enough or too little.
//
//   ProgressText Cost
//
//   Cost->SetValue(has, needs);
#pragma once
#include "engine/Component.hpp"

#include <string>

class ProgressText : public engine::Component {
public:
  // Names of Config's colours: what is there, what is needed, and both once it is enough.
  std::string frontTextColorKey = "TextColor_Short", backTextColorKey = "TextColor_Normal";
  std::string fullTextColorKey = "TextColor_Enough";
  bool FullColorPossible = true;

  // `maxString` stands alone: nothing more is needed.
  void SetValue(const std::string& front, const std::string& back, bool fullColor = false,
                const std::string& separator = "/", const std::string& maxString = "");

  void fields(engine::Fields& f) override;
};

// A gauge whose filling changes when it is full: Gauge Level with=CommonProgress
class CommonProgress : public engine::Component {
public:
  std::string BaseFill = "Common_Progress_Gauge", MaxFill = "Common_Progress_Gauge_Max";

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void refresh();
};
