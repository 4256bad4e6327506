// Small ways into the shop that any page can carry. They hide themselves while there is nothing behind them.
// Spare: the game doesn't use this yet.
//
//   Image Banner sprite=Common_Frame_Card with="Button TicketBanner"
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/hud/HudElement.hpp"

class ShopBanner : public HudElement {
public:
  void loaded() override;
  void enabled() override { Refresh(); }

protected:
  virtual void open() = 0;
  engine::Subscriptions changes_;
};

class TicketBanner : public ShopBanner {  // to the shop's ad tickets
protected:
  bool isWanted() const override;
  void open() override;
};

class VipBanner : public ShopBanner {  // to play without ads
public:
  void loaded() override;

protected:
  bool isWanted() const override;
  void open() override;
};

class HudPackageComponent : public ShopBanner {  // to the offers
protected:
  bool isWanted() const override;
  void open() override;
};

// The piggy bank as a panel.
class PiggyBankComponent : public engine::Component {
public:
  engine::Ref<engine::Text> CashText, Desc;
  engine::Ref<engine::Slider> Progress;
  engine::Ref<engine::Button> PurchaseBtn;  // there once it can be broken

  void Init();
  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override { Init(); }
};
