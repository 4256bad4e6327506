#include "tutorial/TutorialTerms.hpp"

#include "economy/NextStage.hpp"
#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

using Orders = OrderSystem::OrderState;

static constexpr int firstHouse = 1, firstManager = 1;

static bool isDebarkerGood() {
  static constexpr int goodLevel = 10;
  auto* debarker = currentStage().FacilityDataDic.find(Config::FacilityType::Debarker_1);
  return debarker && debarker->Level >= goodLevel;
}
static bool doesADriverSleep() {
  auto* stage = InGameLumberStage::current();
  return stage && stage->GetFrontSleepingTruck();
}
static bool isOrder(Orders state) { return GameRoot::OrderSystem().NormalOrderState == state; }
static bool doesForkliftPack() {
  auto& vehicles = GameRoot::VehicleSystem();
  return vehicles.DeliveryOnProperty || vehicles.IsDeliveryAutoProperty || isOrder(Orders::WorkingComplete);
}
static bool isManagerHired() {
  auto* card = ManagerCardSystem::FindManagerCardData(firstManager);
  return card && card->IsOpen();
}
static bool isNextSawmillPayable() {
  int next = 0;
  return TryGetUnlockStage(next);
}
static const WorkSpaceData& workshop() { return *GameRoot::UserData().WorkSpaceData; }

// In the order of Fact.
static constexpr std::pair<std::string_view, bool (*)()> facts[] = {
    {"Never", [] { return false; }},
    {"Always", [] { return true; }},
    {"DriverSleeps", doesADriverSleep},
    {"DebarkerIsGood", isDebarkerGood},
    {"CanterStands", [] { return FacilitySystem::IsOpenFacility(Config::FacilityType::Canting_1); }},
    {"BuyersAreThere", [] { return isOrder(Orders::SelectWait) || GameRoot::OrderSystem().isOfferAccepted(); }},
    {"OrderIsAccepted", [] { return GameRoot::OrderSystem().isOfferAccepted(); }},
    {"OrderIsDelivered", [] { return isOrder(Orders::WorkingComplete); }},
    {"FirstOrderIsOver",
     [] { return GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::OrderClearCnt) > 0; }},
    {"ForkliftPacks", doesForkliftPack},
    {"ManagerIsHired", isManagerHired},
    {"NextSawmillIsPayable", isNextSawmillPayable},
    {"WorkshopIsBegun",
     [] { return workshop().ConstructionCntProerty > 0 || workshop().CurBuildState != WorkSpaceSystem::Idle; }},
    {"WorkshopIsDone",
     [] { return workshop().ConstructionCntProerty == 1 && workshop().CurBuildState == WorkSpaceSystem::Done; }},
    {"HouseCanBePlaced", [] { return VillageSystem::CanBuildHouse(firstHouse); }},
    {"HouseStands", [] { return VillageSystem::IsOpenHouse(firstHouse); }},
    {"ManagerTakesRent", [] { return VillageSystem::IsAutoHouse(firstHouse); }},
    {"HouseCanRise", VillageSystem::IsReadyGradeTutorial},
    {"SecondAreaIsPayable", VillageSystem::IsReadyAreaTutorial},
};
static_assert(std::size(facts) == TutorialTerms::SecondAreaIsPayable + 1);

std::vector<std::string_view> names(TutorialTerms::Fact) {
  std::vector<std::string_view> all;
  for (auto& [name, holds] : facts) all.push_back(name);
  return all;
}

bool TutorialTerms::areMet() const { return facts[needs].second(); }
bool TutorialTerms::isKnown() const { return facts[unless].second(); }

void TutorialTerms::fields(engine::Fields& f) { f.add<&TutorialTerms::needs, &TutorialTerms::unless>(this); }
