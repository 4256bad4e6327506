// The player's settings.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <vector>

class PopupOption : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupOption"};

  engine::Ref<engine::Toggle> SoundToggle, MusicToggle;
  std::vector<engine::Ref<engine::Toggle>> languages;  // as they are listed in the code

  void OnClickEffect(bool on);
  void OnClickBGM(bool on);
  void OnClickSelectLang(int index);

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  bool isFilling_ = false;  // the choice is shown, not made
};
