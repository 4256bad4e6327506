// Where players sign in, copy their game to the cloud and back, and find their letters.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/GameTime.hpp"
#include "framework/UIBase.hpp"

#include <functional>
#include <string>

enum class CloudOutcome;
struct CloudUser;

class PopupDataSave : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupDataSave"};

  engine::Ref<engine::Object> LoginRoot, UserInfoRoot;  // signed out, signed in
  engine::Ref<engine::Button> GoogleLoginBtn, AppleLoginBtn;
  engine::Ref<engine::Text> UserInfoText;
  engine::Ref<engine::Button> SaveBtn, LoadBtn, MailSendBtn, LogOutBtn, PostBtn;
  engine::Ref<engine::Object> PostRoot;
  engine::Ref<engine::Object> bonusGem;  // the first sign-in pays
  engine::Ref<engine::Text> bonusGemText;
  engine::Callback<bool> cb_LoginCallback;  // of the caller that opened the popup for a sign-in

  void OnClickGoogleLogin();
  void OnClickSave();
  void OnClickLoad();
  void OnClickLogOut();

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override;

private:
  void showView();
  void signIn(const std::string& profile);
  void signedIn();
  void giveBonus();
  void CheckPost();

  void upload(const char* title);
  void download();
  void askFirst(const char* title, const char* question, GameTime date, const std::function<void()>& then);
  void wait(bool on);

  bool waiting_ = false;
};
