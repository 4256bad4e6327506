// The portrait of the manager who looks after a machine, or a house of the village: grey until the player has opened
// the card, then in the colour of its grade and with its level. A red dot says that the card waits to be opened. A tap
// leads to him.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class GameNotificationRegister;

class BottomSlotManagerComponent : public engine::Component {
public:
  engine::Ref<engine::Image> ManagerImg, InnerImg;
  engine::Ref<engine::Object> LevelObj, RedDotObj;
  engine::Ref<engine::Text> LevelText;
  engine::Ref<GameNotificationRegister> notiRegister;  // he can be trained

  int ManagerIdx = -1, FacilityIdx = -1;

  void Set(int managerIdx, int facilityIdx);  // -1: the machine has no manager
  void OnClickManager(bool machineWaits);     // his popup; it may say which level the machine waits for

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void refresh();
  engine::Subscriptions disposables;
};
