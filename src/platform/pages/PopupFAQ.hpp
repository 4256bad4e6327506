// The game's help: pages of assets/faq in the player's language, and a button to write to its makers.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <string>

class WebView;

class PopupFAQ : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupFAQ"};

  engine::Ref<engine::Button> btn_GoBack, btn_Forward;
  engine::Ref<engine::Button> btn_Mail;  // for players whose game the makers can find: a copy of it is in the cloud
  engine::Ref<engine::Object> Buttons;   // these three
  engine::Ref<WebView> imgWebSize;

  void ShowFAQ(engine::Callback<> mail);
  void OnClick_Arrow(const std::string& key);  // "Left" leads back
  void OnClick_Mail() { cb_mail(); }
  void Redraw_Arrow();

  void RefreshText() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Callback<> cb_mail;
};
