// Short messages that go away by themselves. They lie above everything and take no touches, so the game goes on below.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <functional>
#include <string>

class PopupToastmessage : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupToastmessage"};

  engine::Ref<engine::Text> title, desc;
  engine::Maybe<engine::Object> RewardObj;  // a reward that flies to its counter when the message goes
  engine::Maybe<engine::Image> RewardIcon;
  engine::Maybe<engine::Text> RewardValue;
  int RewardType = 0, RewardIdx = 0, RewardCount = 0;  // set by its opener after Show, who also grants it

  using UIBase::Show;
  void Show(const std::string& _title, const std::string& _desc);  // finished texts; the title may be empty
  void ShowPrepareStage();                                         // Spare; all that a stage has is built

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
};

// The same with the art of the event: its goal was missed.
// Spare: the game doesn't use this yet.
class PopupToastEventUnfulfilled : public PopupToastmessage {
public:
  static constexpr UIPath path{"UI/Popup/PopupToastmessage_EventUnfulfilled"};
};

// The same with a picture, for news.
// Spare: the game doesn't use this yet.
class PopupToastMarcketing : public PopupToastmessage {
public:
  static constexpr UIPath path{"UI/Popup/PopupToastMarcketing"};
};

// One line, with a warning sign where something went wrong.
class PopupToastSmall : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupToastSmall"};

  engine::Ref<engine::Text> Desc;
  engine::Ref<engine::Object> WarningObj;

  void SetText(const std::string& descKey);
  void SetWarning();  // for this time only

  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
};

// The shortest way to say why something can't be done: toast("str_jelly_tutorial"). It sounds like a no.
void toast(const std::string& descKey, bool warning = false);
void toastText(const std::string& text);  // a finished text
void tell(const std::string& descKey);    // the same for what went well

// A tap on a button that is disabled says why, as it is at that moment.
void explainRefusal(engine::Button& button, std::function<std::string()> why);

// What lies under a finger that expects an answer says a text, such as where nails come from:
//
//   TouchArea Where with="Button ToastOnTap" says=str_workshop_where_nails
class ToastOnTap : public engine::Component {
public:
  std::string says;

  void fields(engine::Fields& f) override;
  void loaded() override;
};
