/*
 * Draws one row of the vehicle page and reacts to its purchase button. Init blanks the row and
 * then picks one of four layouts by VehicleType: a manager, the trucks, a second forklift or a
 * forklift's level. All but the manager's end in showOffer, which decides between the button and
 * the sign that nothing is left. After a purchase the row plays its effect and logs, and then
 * tells its owner, who redraws.
 */
#include "ui/stage/vehicles/VehicleRow.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "economy/AnalyticsEvents.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "managers/pages/VehicleComponentManagerCard.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/effects/ItemUpgradeEffect.hpp"
#include "ui/stage/StageTexts.hpp"
#include "ui/widgets/Icons.hpp"
#include "ui/widgets/PurchaseButton.hpp"

#include <cmath>

using Type = Config::VehicleUpgradeType;

static engine::Known<VehicleComponent> known{"VehicleComponent"};

// Null if the current stage has no group with this index.
static ForkLiftData* groupOf(int type) {
  return currentStage().VehicleUpgradeList.find([type](auto& group) { return group.Index == type; });
}

void VehicleComponent::fields(engine::Fields& f) {
  using Row = VehicleComponent;
  f.add<&Row::VehicleType, &Row::VehicleImg, &Row::Driver, &Row::LevelText, &Row::CurValue1Text, &Row::CurValue2Text,
        &Row::BtnPressed, &Row::ClearObj, &Row::FocusEffectTweenComponent>(this);
}

void VehicleComponent::loaded() {
  // The offer is asked for by VehicleType each time, so the price follows the level or count
  // reached by then.
  BtnPressed->sell([this] { return VehicleSystem::OfferVehicle(VehicleType); });
  BtnPressed->OnBought.add({this, [this] {
                              // The row's own effect and log come first; OnBought then lets the
                              // owner redraw every row with the new state.
                              OnClickBtn();
                              OnBought.run();
                            }});
}

// --- what is shown ---

static bool isSecond(int type) { return type == Type::ForkLift_1003_Add || type == Type::ForkLift_1004_Add; }

// Whole logs only: the division drops a remainder.
static int logs(int units) { return units / Config::TreeCapacity; }

void VehicleComponent::Init(const Factors& factors) {
  VehicleImg->setSprite(ProjectUtility::GetVehicleImg(VehicleType));
  // The layouts fill only some of these texts and may return early, so old values have to go
  // first.
  for (auto& text : {LevelText, CurValue1Text, CurValue2Text}) text->setText("");
  Driver->object.setActive(false);
  if (VehicleType == Type::Truck_Upgrade) return showManager(ManagerCardSystem::TruckManagerIdx, factors);
  if (VehicleType == Type::ForkLift_Delivery_Upgrade)
    return showManager(ManagerCardSystem::ForkLiftManagerIdx, factors);
  if (VehicleType == Type::Truck_Purchase) return showTrucks();
  if (isSecond(VehicleType)) return showSecond();
  // What is left are the forklifts that are bought by level.
  showForklift(factors);
}

// The button and ClearObj exclude each other: one shows while there is an offer, the other once
// there is none.
void VehicleComponent::showOffer() {
  bool isForSale = VehicleSystem::OfferVehicle(VehicleType).isThere();
  ClearObj->setActive(!isForSale);
  BtnPressed->object.setActive(isForSale);
  BtnPressed->refresh();
}

// He is hired and trained elsewhere.
void VehicleComponent::showManager(int manager, const Factors& factors) {
  // Nothing is sold in a manager's row, so both the button and the sign for a finished row are
  // hidden.
  ClearObj->setActive(false);
  BtnPressed->object.setActive(false);
  Driver->object.setActive(true);
  Driver->Set(ManagerCardSystem::GetGameTypeChangeManagerIdx(manager), true);
  auto* card = ManagerCardSystem::FindManagerCardData(manager);
  // Without a card the level stays blank, as Init left it.
  if (card) LevelText->setText(localized("str_level", card->Level()));
  bool drivesTrucks = manager == ManagerCardSystem::TruckManagerIdx;
  // The sale factor speeds up the delivery but not the trucks. With speed 2 and sale 1.5, the
  // truck manager is shown with 2 and the delivery manager with 3.
  CurValue1Text->setText(driverSummary(manager, float(factors.speed) * (drivesTrucks ? 1 : factors.sale)));
  auto& vehicles = GameRoot::VehicleSystem();
  bool isAuto = drivesTrucks ? vehicles.IsTruckAutoProperty : vehicles.IsDeliveryAutoProperty;
  CurValue2Text->setText(localized("str_automate") + localized(isAuto ? "str_on" : "str_off"));
}

void VehicleComponent::showTrucks() {
  auto* row = Tables::GetTable<VehiclePurchase>().GetData(1);
  if (!row) return;
  int owned = currentStage().TruckCount;
  CurValue1Text->setText(localized("str_quantity", owned, row->max_amount));
  showOffer();
}

void VehicleComponent::showForklift(const Factors& factors) {
  auto* group = groupOf(VehicleType);
  auto* row = VehicleSystem::forkliftOf(VehicleType);
  if (!group || !row) return;
  int level = group->Level;
  LevelText->setText(localized("str_level", level));
  // The speed is shown as ten times the table's value, cut to one decimal before the ad factor is
  // applied. A value of 1.237 becomes 123 after the floor, then 12.3, and 24.6 with a factor of 2.
  float speed = std::floor(VehicleStatExtention::GetVehicleSpeed(row->index, level) * 100) / 10 * float(factors.speed);
  // Of the forklifts shown here, only this one gains from the sale factor.
  if (VehicleType == Type::ForkLift_1004_Upgrade) speed *= factors.sale;
  CurValue1Text->setText(localized("str_speed", hundredths(speed)));
  // The capacity at this level over the highest one, both turned into logs.
  CurValue2Text->setText(localized("str_capacity", logs(VehicleStatExtention::GetCapacity(row->index, level))) + "/" +
                         std::to_string(logs(row->max_capacity)));
  showOffer();
}

void VehicleComponent::showSecond() {
  // The limit shown in the text only; whether another can be bought is up to the offer.
  static constexpr int most = 2;
  auto* group = groupOf(VehicleType);
  if (!group) return;
  CurValue1Text->setText(localized("str_quantity", group->ForkliftCount, most));
  showOffer();
}

// The glow starts after half a second and lasts 1.2 seconds. Both times count from the call, not
// from each other.
void VehicleComponent::FocusEffect() {
  static constexpr double from = 0.5, to = 1.7;
  after(from, [this] { FocusEffectTweenComponent->setActive(true); });
  after(to, [this] { FocusEffectTweenComponent->setActive(false); });
}

// --- what the player has bought ---

void VehicleComponent::OnClickBtn() {
  ItemUpgradeEffect::sparkle(*BtnPressed);
  using ProjectUtility::FirstStepLog;
  // A purchase may use up an offer that the badge was pointing to, so the badge is worked out
  // again.
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::HudTotalManagerVehicle);
  // Trucks are counted by the stage and not by a forklift group, so they are done before the
  // lookups below. In an event their purchase isn't logged.
  if (VehicleType == Type::Truck_Purchase) {
    if (!GameRoot::isEvent())
      QfAnalyticsProp::AllEvent("m_truck_add",
                                {{"stage", ProjectUtility::GetLogStageIdx()}, {"count", currentStage().TruckCount}});
    return;
  }
  auto& group = *groupOf(VehicleType);
  int forklift = VehicleSystem::forkliftOf(VehicleType)->index;
  // A second forklift is logged by how many there are, any other by the level it has now.
  if (isSecond(VehicleType)) return FirstStepLog("m_vehicle_add", {{"idx", forklift}, {"count", group.ForkliftCount}});
  FirstStepLog("m_vehicle_upgrade", {{"idx", forklift}, {"level", group.Level.get()}});
}
