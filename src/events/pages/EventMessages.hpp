// What else could be said about an event: that all is done, that it goes on for players who pay, that it is over.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <string>
#include <vector>

class AdsButton;

class PopupEventClearPromo : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventClearPromo"};
  engine::Ref<engine::Button> leaveBtn, purchaseBtn;

  void Init(engine::Callback<> purchase) { purchaseAction = std::move(purchase); }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Callback<> purchaseAction;
};

class PopupEventContinue : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventContinue"};
  engine::Ref<AdsButton> boostBtn;

  void fields(engine::Fields& f) override;
  void loaded() override;
};

class PopupEventContinueGiveUp : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventContinueGiveUp"};
  engine::Ref<engine::Button> giveupBtn;

  void fields(engine::Fields& f) override;
  void loaded() override;
};

// Goes with the event that it is about.
class PageContinuePackage : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageContinuePackage"};

  void Init();

  void disabled() override { disposable.clear(); }

private:
  engine::Subscriptions disposable;
};

class PopupEventMissionClear : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventMissionClear"};
  engine::Ref<engine::Text> Title, Desc;
  engine::Ref<engine::Object> ClearRoot;

  void ShowClear();
  void ShowBuyPass();

  void fields(engine::Fields& f) override;

private:
  void say(bool isClear, const char* title, const char* text);
};

class PopupEventEnd : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventEnd"};
};
class PopupEventLastMessage : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventLastMessage"};
};

// Which themes have a motion of their own for somebody.
class EventCharacterAniController : public engine::Component {
public:
  struct ThemeAni {
    int EventTheme = 0;
    std::string AniName;
    void fields(engine::Fields& f);
  };
  std::vector<ThemeAni> Anis;

  bool HaveThemeAni(int theme) const;
  void fields(engine::Fields& f) override;
};
