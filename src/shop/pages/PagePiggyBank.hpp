// The piggy bank: how much it holds, and when it can be broken. Players without ads see the golden one. Once it is
// full, a popup also offers a bigger one.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

class PiggyBankScreen : public UIBase {
public:
  void RefreshText() override { showAmounts(); }

  void OnShowBefore() override;
  void disabled() override { disposables.clear(); }

protected:
  virtual void showAmounts() = 0;
  void askToBreak();

private:
  void broken();
  engine::Subscriptions disposables;
};

class PagePiggyBank : public PiggyBankScreen {
public:
  static constexpr UIPath path{"UI/Page/PagePiggyBank"};

  engine::Ref<engine::Text> currSaveGemTxt, minGemTxt, minNotice, buyBtnTxt;
  engine::Ref<engine::Slider> saveGemSlider;
  engine::Ref<engine::Object> minGemRectTrans;  // where on the bar it can be broken
  engine::Ref<engine::Button> buyBtn;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void showAmounts() override;
};

class PagePiggyBankVip : public PagePiggyBank {
public:
  static constexpr UIPath path{"UI/Page/PagePiggyBankVip"};
};

class PopupPiggyBank : public PiggyBankScreen {
public:
  static constexpr UIPath path{"UI/Popup/PopupPiggyBank"};

  engine::Ref<engine::Text> titleTxt, saveGemTxt, nextMaxSaveGemTxt, purchaseToBreakBtnTxt, purchaseToUpgradeBtnTxt;
  engine::Ref<engine::Button> purchaseToBreakBtn, purchaseToUpgradeBtn;
  engine::Ref<engine::Object> upgradeBanner;

  void OnClickPurchaseToUpgrade();

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void showAmounts() override;
};
