// The HUD of the sawmill and of the event's sawmill: the currencies on top, and the buttons that lead to all pages. It
// is made anew with every scene. Counters and buttons look after themselves: a new one is a line in the HUD's file.
#pragma once
#include "engine/Property.hpp"
#include "ui/hud/HudScreen.hpp"

class HUDTotal : public HudScreen {
public:
  static constexpr UIPath path{"UI/Page/HUDTotal", true};

  engine::Ref<engine::Object> BottomBar;

  // The buttons that tutorials bring in when they introduce them.
  enum class TutorialButton {
    House,
    Order,
    Shop,
    Bosst,
    Sleep,
    StageMap,
    Mission,
    Manager,
    Vehicle,
    LumberPass,
    PiggyBank,
    StarterPack
  };
  void TutorialOpenBtn(TutorialButton button);

  void OnClickVillage();

  void refreshElements() override;
  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showBottomBar();
  engine::Subscriptions tutorials_;
};
