// The hub of a sawmill stage, on the root of its file. It knows every actor that stands there, ties them to the
// player's records and adds the cats.
#pragma once
#include "engine/Component.hpp"

#include <vector>

class InGameAstar;
class InGameFacilityBase;
class InGameForkliftBase;

class InGameLumberStage : public engine::Component {
public:
  engine::Ref<InGameAstar> Astar;
  std::vector<engine::Ref<InGameFacilityBase>> FacilityList;
  std::vector<engine::Ref<InGameForkliftBase>> PeelerList;  // the yard's forklifts

  static InGameLumberStage* current();  // null while no sawmill stands there

  void Set();  // once, when the stage has been loaded
  void UnLoad();
  void ResetPeeler();  // the yard's forklifts let go of their wood
  void AddTruck(int /*count*/) {}
  void AddForklift(int forkliftidx);  // a second one of its kind, which has just been bought
  void AddTreeToChangeStage(int /*count*/) {}
  InGameFacilityBase* GetInGameFacility(int facilityidx) const;  // null when the stage has none of that number

  void fields(engine::Fields& f) override;

private:
  void startForklifts();
};
