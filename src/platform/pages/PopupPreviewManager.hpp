// Whose card an invitation brings.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupPreviewManager : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupPreviewManager"};

  engine::Ref<engine::Text> textTitle, textDesc;
  engine::Ref<engine::Image> imgManager;
  // Active for cards of grade 3 only. Set switches it both ways, so one popup can be filled again
  // with another card.
  engine::Ref<engine::Object> LegendBG;

  void Set(int cardIdx);

  void fields(engine::Fields& f) override;
};
