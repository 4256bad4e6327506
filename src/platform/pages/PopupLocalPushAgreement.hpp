// Asks whether the player wants to be reminded of his sawmill. He is asked once.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupLocalPushAgreement : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupLocalPushAgreement"};

  engine::Ref<engine::Button> agreeBtn;  // whoever closes it in another way has refused

  void OnClickAgree();

  static bool isDue();  // he was never asked

  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
