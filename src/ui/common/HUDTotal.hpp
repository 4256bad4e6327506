// The HUD of the sawmill and of the event's sawmill: the currencies on top, and the buttons that lead to all pages. It
// is made anew with every scene. Counters and buttons look after themselves; a button whose page does not exist is
// hidden.
#pragma once
#include "ui/common/HudScreen.hpp"

class HUDTotal : public HudScreen {
public:
  static constexpr UIPath path{"UI/Page/HUDTotal", true};

  engine::Ref<engine::Object> BottomKeys;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};
