// A page of a guide. With it the tutorial that has opened it ends.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <string>

class PopupTutorialGuide : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupTutorialGuide"};

  engine::Ref<engine::Text> TitleText, DescText;
  engine::Ref<engine::Object> Root;      // where what it explains is shown
  engine::Ref<engine::Object> GuideObj;  // and that itself; it goes with the page

  void StartTutorial(const std::string& key);
  void Hide() override;

  void fields(engine::Fields& f) override;
};
