// The face of a manager: his portrait with his level, or a lock. It leads to his popup; a locked one says what is
// missing.
//
//   ManagerFace Driver              # of the kit
//
//   Driver->Set(12);
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class VehicleComponentManagerCard : public engine::Component {
public:
  engine::Ref<engine::Image> ManagerImg, BgImg;
  engine::Ref<engine::Text> ManagerLvText;
  engine::Ref<engine::Object> ManagerLockObj, LvObj;

  int ManagerIdx = 0;

  void Set(int managerIdx, bool isgraymat = false);  // grey while the player has no card of his
  void OnClickManagerCard();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposable.clear(); }

private:
  void refresh();

  bool isGrey_ = false;
  engine::Subscriptions disposable;
};
