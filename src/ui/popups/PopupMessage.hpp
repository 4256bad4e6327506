// Tells the player something and waits for one button.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "framework/UIBase.hpp"

class PopupMessage : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupMessage"};

  engine::Ref<engine::Text> textTitle, textMessage, textYesBtn;
  engine::Ref<engine::Button> YesBtn;
  engine::Ref<engine::Object> itemCard;  // a reward shown below the message
  engine::Ref<engine::Image> itemImage;
  engine::Ref<engine::Text> itemCount;

  using UIBase::Show;
  // Title and message are finished texts, the button's is a key. Without `clickHide` the callback closes the popup.
  void Show(const std::string& title, const std::string& message, engine::Callback<> onYes = {},
            const std::string& yes_str_key = "str_confirm", bool clickHide = true);
  void Show(const std::string& title, const std::string& message, int rewardType, int rewardIdx,
            const BigInteger& rewardValue, engine::Callback<> onYes = {},
            const std::string& yes_str_key = "str_confirm", bool clickHide = true);
  void OnClickYes();

  void fields(engine::Fields& f) override;

private:
  engine::Callback<> OnYes;
  bool ClickHide = true;
};
