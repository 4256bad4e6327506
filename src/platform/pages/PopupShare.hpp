// Stands in for the share sheet of a phone: shows what is to be shared and copies it, for the player to paste where
// friends are.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <string>

class PopupShare : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupShare"};

  struct Content {
    std::string title, text, link;
  };
  engine::Ref<engine::Text> textTitle, textMessage, textLink;
  engine::Ref<engine::Button> CopyBtn;

  static void Share(const Content& content, engine::Callback<bool> OnEnd);  // false: closed without copying

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void copy();

  Content content_;
  std::shared_ptr<bool> shared_;
};
