// One area of the village: overgrown until it is bought, then with cats at work, then open with all that stands there.
//
//   VillageArea Area areaIndex=2 House.houseIndex=2 Object_1.objectIndex=1001
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

class InGameVillageArea : public engine::Component {
public:
  int areaIndex = 0;                                         // row of VillageArea
  engine::Ref<engine::Object> lockObj, worksObj, unlockObj;  // overgrown, at work, open
  engine::Ref<engine::Object> unlockEfcObj;                  // when it opens
  engine::Ref<engine::Object> plusBtnTrans;                  // where its label hangs

  void fields(engine::Fields& f) override;
  void started() override;

private:
  void showState(int state);
  void celebrate();
  engine::Subscriptions disposables_;
};
