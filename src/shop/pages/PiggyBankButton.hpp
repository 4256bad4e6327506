// The piggy bank on the HUD: what it holds, and where gems fly to. It opens the page of the bank, or the popup of a
// full one.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/hud/PageButton.hpp"

class HudSign;

class PiggyBankButton : public PageButton, public ILocalizeRefresh {
public:
  engine::Ref<HudSign> PiggyBankSaveGemTxt;
  engine::Ref<engine::Text> PiggyBankLevelTxt;
  engine::Ref<engine::Image> PiggyBankBtnIcon;

  static void connect();  // gems fly to the button, and a full bank asks to be broken

  void fields(engine::Fields& f) override;
  void loaded() override;
  void destroyed() override;
  void RefreshText() override { RefreshPiggyBankHud(); }

protected:
  void open() override;

private:
  void RefreshPiggyBankHud();
  static inline engine::Ref<PiggyBankButton> shown_;
  engine::Subscriptions bank_;
};
