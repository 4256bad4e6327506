// Asks the player a question that is answered with one of two buttons.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupMessageTwoButton : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupMessageTwoButton"};

  engine::Ref<engine::Text> textTitle, textMessage, textYesBtn, textNoBtn;
  engine::Ref<engine::Object> Head, Icon;

  using UIBase::Show;
  // Title and message are finished texts, the title may be empty; those of the buttons are keys. Without `clickHide`
  // the callback of the first button closes the popup; the second one always does.
  void Show(const std::string& title, const std::string& message, engine::Callback<> onYes = {},
            engine::Callback<> onNo = {}, const std::string& yes_str_key = "str_confirm",
            const std::string& no_str_key = "str_no", bool clickHide = true, bool showIcon = false);
  void OnClickYes();
  void OnClickNo();

  void fields(engine::Fields& f) override;

private:
  engine::Callback<> OnYes, OnNo;
  bool ClickHide = true;
};

// Before something is lost. The question is a text's key.
void askToConfirm(const char* question, engine::Callback<> onYes);
