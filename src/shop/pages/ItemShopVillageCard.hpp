// One product of the village's shop, for its coins or for gems: a manager's card of the day, a time travel or a box.
// One that the player already holds costs nothing.
#pragma once
#include "economy/Price.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class ItemManagerCard;
class PurchaseButton;

class ItemShopVillageCard : public engine::Component {
public:
  int Idx = 0;                         // row of VillageShop
  engine::Maybe<ItemManagerCard> imc;  // on the rows with a manager's card
  engine::Ref<PurchaseButton> btnPurchase;
  engine::Maybe<engine::Text> textRemindCnt;  // how many cards are left today
  engine::Maybe<engine::Image> iconImage;
  engine::Maybe<engine::Text> textName, textRewardValue;
  engine::Maybe<engine::Object> coinSign;
  engine::Maybe<engine::Button> btnInfo;

  void RefreshUI();
  void OnClickInfo();  // what is in the box

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables.clear(); }

private:
  Offer offer() const;
  void hand(bool isHeld) const;
  engine::Subscriptions disposables;
};
