// The workshop on the stage: a bare site first, then a building that grows in two constructions, and beside it the
// house that a customer waits for, which grows with every step. It only shows what WorkSpaceSystem does.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

namespace engine {
class Sprite;
}

class InGameWorkSpace : public engine::Component {
public:
  engine::Ref<engine::Sprite> Hall, House, DoneHouse;  // DoneHouse: the one that leaves
  engine::Ref<engine::Object> Site, HouseLot, OpenSign;
  engine::Ref<engine::Object> HallCats, HouseCats, openFxObj;
  engine::Ref<engine::Object> UIRoot;  // where its buttons hang and the camera looks

  static InGameWorkSpace* current();     // null while no sawmill is loaded
  void OnClickWorkSpace();               // a tap on it
  static inline engine::Hook<> Clicked;  // its page opens

  void fields(engine::Fields& f) override;
  void started() override;

private:
  void startTutorials();
  void refresh();
  void showHall();
  void showHouse();
  void sendHouse(int house);
  void flyAway();

  engine::Subscriptions disposables_;
};
