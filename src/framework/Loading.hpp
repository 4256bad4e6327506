// Covers the game while a scene is loaded, or keeps touches away while something is under way. The start makes one of
// each kind and keeps them in GameRoot; they are shown and hidden directly, not through UISystem.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "framework/UISystem.hpp"

#include <string>
#include <vector>

class Loading : public UIBase {
public:
  engine::Ref<engine::Object> FullScreen, Spinner;
  engine::Maybe<engine::Text> TipText;
  float hideTime = 3, hideHoldTime = 4;  // of a hide that takes its time

  using UIBase::Show;
  void Show(bool worldTranslate);  // the picture of a scene change, or only a spinner
  void LockScreen();               // unseen
  void ShowTip(const std::string& text);
  using UIBase::Hide;
  void Hide(bool Immediately, engine::Callback<> action = {});
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override {}  // it has no show of its own
  void update(float seconds) override;

private:
  void end();

  float deletaTime = 0;
  bool hideAni = false;
  engine::Callback<> HideCallback;
};

class LoadingBasic : public Loading {
public:
  static constexpr UIPath path{"UI/Page/LoadingBasic"};
};
class LoadingNextStage : public Loading {
public:
  static constexpr UIPath path{"UI/Page/LoadingNextStage"};
};
class LoadingVillage : public Loading {
public:
  static constexpr UIPath path{"UI/Page/LoadingVillage"};
};
class PageEventLoading : public Loading {  // the seasonal event's, with a picture for each theme
public:
  static constexpr UIPath path{"UI/Page/PageEventLoading"};

  struct ThemeData {
    int theme = 0;
    engine::Ref<engine::Object> loading;  // shown while this theme is open
    void fields(engine::Fields& f);
  };
  std::vector<ThemeData> themeList;

  void fields(engine::Fields& f) override;
  void enabled() override;
};
