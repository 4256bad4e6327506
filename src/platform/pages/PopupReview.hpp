// Asks whether the player likes the game, and leads to where they can say so.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupReview : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/Review"};

  engine::Ref<engine::Button> ReviewBtn;

  void OnClickReview();

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
