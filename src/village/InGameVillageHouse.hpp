// A house plot of the village. It says at each moment what it waits for: a finished house of its kind, somebody who
// builds it, or its coins to be collected, which some managers do by themselves.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

namespace engine {
class Sprite;
}

class InGameVillageHouse : public engine::Component {
public:
  enum Plot : int { Unknown, NeedsHouse, CanBuild, Built };

  int houseIndex = 0;  // row of WorkshopOrder; 0: there is no plot here
  engine::Ref<engine::Sprite> House;
  engine::Ref<engine::Object> lockObj, unlockObj, buildBtnObj;  // the bare lot, the house, the button that builds it
  engine::Ref<engine::Object> coinUITrans, guideUITrans;        // where its labels hang

  engine::Property<int> plot;
  engine::Property<float> gauge;  // how full it is, up to 1

  void OnClickBuild();
  void OnClickHouse();                                            // a tap on it
  void OnClickGet();                                              // collects a full gauge
  static inline engine::Hook<const InGameVillageHouse&> Clicked;  // its panel opens

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;

private:
  engine::Routine lookEverySecond();
  void refresh();
  void offerManager();
};
