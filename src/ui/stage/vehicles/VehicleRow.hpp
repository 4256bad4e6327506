// A row of the vehicle page: what one kind of vehicle can do, and what the next one or the next level costs. The trucks
// and the delivery are driven by managers, whose level says how good they are.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"

class PurchaseButton;
class VehicleComponentManagerCard;

class VehicleComponent : public engine::Component {
public:
  int VehicleType = 0;  // Config::VehicleUpgradeType
  engine::Ref<engine::Image> VehicleImg;
  engine::Ref<VehicleComponentManagerCard> Driver;  // who drives, where that is a manager
  engine::Ref<engine::Text> LevelText, CurValue1Text, CurValue2Text;
  engine::Ref<PurchaseButton> BtnPressed;
  engine::Ref<engine::Object> ClearObj;                   // nothing more can be had
  engine::Ref<engine::Object> FocusEffectTweenComponent;  // the glow of a row that the player has asked for

  engine::Hook<> OnBought;

  struct Factors {
    int speed = 1;  // while an ad lets everybody hurry
    float sale = 1;
  };
  void Init(const Factors& factors);
  void OnClickBtn();  // what follows a purchase
  void FocusEffect();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { FocusEffectTweenComponent->setActive(false); }

private:
  void showManager(int manager, const Factors& factors);
  void showTrucks();
  void showForklift(const Factors& factors);
  void showSecond();
  void showOffer();
};
