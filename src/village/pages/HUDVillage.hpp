// The HUD of the village: its coins on top, the way back to the sawmill and the pages that belong here. Like the
// sawmill's, its counters and buttons look after themselves.
#pragma once
#include "engine/Property.hpp"
#include "ui/hud/HudScreen.hpp"

class HUDVillage : public HudScreen {
public:
  static constexpr UIPath path{"UI/Page/HUDVillage", true};

  void OnClickGoMain();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Subscriptions tutorials_;
};
