// The player names the village. Those who leave it without an answer are asked again at their next visit.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

namespace engine {
class InputField;
}

class PopupInputNameVillage : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupInputNameVillage"};

  engine::Ref<engine::InputField> inputField;
  engine::Ref<engine::Button> okBtn;

  void OnClickOK();
  void RefreshText() override;

  void OnShowBefore() override;
  void OnShowAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
