#include "stage/InGameLumberStage.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameAstar.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForkliftBase.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameSystem.hpp"

static engine::Known<InGameLumberStage> known{"InGameLumberStage"};

static constexpr float entryAfter = 1;

void InGameLumberStage::fields(engine::Fields& f) {
  f.add<&InGameLumberStage::Astar, &InGameLumberStage::FacilityList, &InGameLumberStage::PeelerList>(this);
}

InGameLumberStage* InGameLumberStage::current() {
  auto* sawmill = GameRoot::InGameSystem().GetInGame<InGameLumber>();
  return sawmill ? sawmill->stage.get() : nullptr;
}

void InGameLumberStage::Set() {
  startForklifts();
  GameRoot::WaitTimeAndCallback(entryAfter, {this, [] { GameRoot::InGameSystem().InitPopups(); }});
}
void InGameLumberStage::UnLoad() {}

// The second forklift of a kind stands there from the start, hidden until it is bought.
void InGameLumberStage::startForklifts() {
  for (auto& forklift : PeelerList) {
    bool owned = forklift->IsOwned();
    forklift->object.setActive(owned);
    if (owned) forklift->Init(*this);
  }
}
void InGameLumberStage::AddForklift(int forkliftidx) {
  for (auto& forklift : PeelerList) {
    if (forklift->PeelerIdx != forkliftidx || forklift->object.activeSelf()) continue;
    forklift->object.setActive(true);
    forklift->Init(*this);
  }
}
void InGameLumberStage::ResetPeeler() {
  for (auto& forklift : PeelerList) forklift->ClearStorage();
}

InGameFacilityBase* InGameLumberStage::GetInGameFacility(int facilityidx) const {
  for (auto& facility : FacilityList)
    if (facility && facility->FacilityIdx == facilityidx) return facility.get();
  return nullptr;
}
