// Asks whether the player wants to be reminded of the sawmill, once.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupLocalPushAgreement : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupLocalPushAgreement"};

  engine::Ref<engine::Button> agreeBtn;  // closing it in another way refuses

  void OnClickAgree();

  static bool isDue();  // the player was never asked

  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
