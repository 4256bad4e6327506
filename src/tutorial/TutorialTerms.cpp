/*
 * Decides from the state of the game whether a tutorial is due. Its file names two facts: needs
 * must hold for it to run, and unless shows that the player knows the matter already. Both go
 * through holds, which looks the fact up at the moment of asking and remembers nothing.
 * TutorialSystem asks isKnown first and areMet after it, once the prefab has arrived.
 */
#include "tutorial/TutorialTerms.hpp"

#include "economy/NextStage.hpp"
#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardData.hpp"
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

// Level 10 is enough and 9 isn't; a stage without the debarker gives false.
static bool isDebarkerGood() {
  static constexpr int goodLevel = 10;
  auto* debarker = currentStage().FacilityDataDic.find(Config::FacilityType::Debarker_1);
  return debarker && debarker->Level >= goodLevel;
}
// Without a current stage no driver counts as asleep.
static bool doesADriverSleep() {
  auto* stage = InGameLumberStage::current();
  return stage && stage->GetFrontSleepingTruck();
}
static bool isOrder(Orders state) { return GameRoot::OrderSystem().NormalOrderState == state; }
// One of the three is enough. A completed order counts too, so the fact still holds when neither
// vehicle flag is on.
static bool doesForkliftPack() {
  auto& vehicles = GameRoot::VehicleSystem();
  return vehicles.DeliveryOnProperty || vehicles.IsDeliveryAutoProperty || isOrder(Orders::WorkingComplete);
}
// The card may be missing altogether, and one that is there must also be open.
static bool isManagerHired() {
  auto* card = ManagerCardSystem::FindManagerCardData(firstManager);
  return card && card->IsOpen();
}
static bool isNextSawmillPayable() {
  // Just takes the number that the call hands back; the answer is its return value.
  int next = 0;
  return TryGetUnlockStage(next);
}

static bool holds(TutorialTerms::Fact fact) {
  // There is no default, so a compiler can warn of a Fact without a case. A value outside the enum
  // falls through to false.
  switch (fact) {
    // As unless, Never means that nothing makes the tutorial known; as needs, Always lets it run
    // whenever it is asked for.
    case TutorialTerms::Never:
      return false;
    case TutorialTerms::Always:
      return true;
    case TutorialTerms::DriverSleeps:
      return doesADriverSleep();
    case TutorialTerms::DebarkerIsGood:
      return isDebarkerGood();
    case TutorialTerms::CanterStands:
      return FacilitySystem::IsOpenFacility(Config::FacilityType::Canting_1);
    // Holds on after the choice: buyers waiting for a decision count, and so does an offer already
    // accepted.
    case TutorialTerms::BuyersAreThere:
      return isOrder(Orders::SelectWait) || GameRoot::OrderSystem().isOfferAccepted();
    case TutorialTerms::OrderIsAccepted:
      return GameRoot::OrderSystem().isOfferAccepted();
    // Bound to the order's present state and false again when that moves on, whereas
    // FirstOrderIsOver goes by the recorded count, whatever the present order does.
    case TutorialTerms::OrderIsDelivered:
      return isOrder(Orders::WorkingComplete);
    case TutorialTerms::FirstOrderIsOver:
      return GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::OrderClearCnt) > 0;
    case TutorialTerms::ForkliftPacks:
      return doesForkliftPack();
    case TutorialTerms::ManagerIsHired:
      return isManagerHired();
    case TutorialTerms::NextSawmillIsPayable:
      return isNextSawmillPayable();
    // Either sign is enough: a count above zero, or a build state other than Idle.
    case TutorialTerms::WorkshopIsBegun:
      return workshopRecord().ConstructionCntProerty > 0 || workshopRecord().CurBuildState != WorkSpaceSystem::Idle;
    // Both must fit, and the count must be exactly 1: with 2 this is false even in the state Done,
    // so it speaks of the first construction alone.
    case TutorialTerms::WorkshopIsDone:
      return workshopRecord().ConstructionCntProerty == 1 && workshopRecord().CurBuildState == WorkSpaceSystem::Done;
    case TutorialTerms::HouseCanBePlaced:
      return VillageSystem::CanBuildHouse(firstHouse);
    case TutorialTerms::HouseStands:
      return VillageSystem::IsOpenHouse(firstHouse);
    case TutorialTerms::ManagerTakesRent:
      return VillageSystem::IsAutoHouse(firstHouse);
    case TutorialTerms::HouseCanRise:
      return VillageSystem::IsReadyGradeTutorial();
    case TutorialTerms::SecondAreaIsPayable:
      return VillageSystem::IsReadyAreaTutorial();
  }
  return false;
}

bool TutorialTerms::areMet() const { return holds(needs); }
bool TutorialTerms::isKnown() const { return holds(unless); }

void TutorialTerms::fields(engine::Fields& f) { f.add<&TutorialTerms::needs, &TutorialTerms::unless>(this); }
