/*
 * Books wood for the workshop as it arrives. Init keeps the unloading point in step with the
 * construction; each unloaded piece then goes through PopCallback into bring, which raises the
 * workshop's stock and counts towards a fitting order. recordLoad notes in the player's records
 * what is aboard, and bringRecorded later books that amount through the same bring.
 */
#include "production/InGameForkliftDeliveryWorkSpace.hpp"

#include "engine/Fields.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceData.hpp"

static engine::Known<InGameForkliftDeliveryWorkSpace> known{"InGameForkliftDeliveryWorkSpace"};

void InGameForkliftDeliveryWorkSpace::fields(engine::Fields& f) {
  InGameForkliftDelivery::fields(f);
  f.add<&InGameForkliftDeliveryWorkSpace::buildEndTrans, &InGameForkliftDeliveryWorkSpace::workSpaceEndTrans>(this);
}

void InGameForkliftDeliveryWorkSpace::Init(InGameLumberStage& hub) {
  InGameForkliftDelivery::Init(hub);
  object.setActive(!GameRoot::isEvent());  // events have no workshop
  GameRoot::OrderSystem().WorkspaceOrderState.onChange(disposable, [this](auto) { showSleep(); });
  // The count can open the workshop, which changes both the unloading point and the answer of
  // isAwaited, so both are renewed here.
  workshopRecord().ConstructionCntProerty.subscribe(disposable, [this](int) {
    PopTrans = workshopRecord().IsOpenWorkSpace() ? workSpaceEndTrans : buildEndTrans;
    showSleep();
  });
}

// Tuto_12 must be cleared and also no longer active.
bool InGameForkliftDeliveryWorkSpace::isIntroduced() const {
  auto& tutorials = GameRoot::TutorialSystem();
  return !GameRoot::isEvent() && tutorials.IsClearTuto(TutorialSystem::Tuto_12) &&
         !tutorials.IsActive(TutorialSystem::Tuto_12);
}
// Until the workshop is open it works only for its construction.
bool InGameForkliftDeliveryWorkSpace::isAwaited() const { return workshopRecord().IsOpenWorkSpace() || order(); }
SleepingVehicle::Spell InGameForkliftDeliveryWorkSpace::spell() const {
  auto& vehicles = GameRoot::VehicleSystem();
  return {vehicles.DeliveryWorkspaceOnProperty,
          vehicles.IsDeliveryWorkspaceAutoProperty,
          vehicles.DeliveryWorkspaceTimeProperty,
          vehicles.DeliveryWorkspaceOnTime,
          {this, [] { InGameLumberStage::current()->OnClickPutOnWorkspaceDelivery(); }}};
}
float InGameForkliftDeliveryWorkSpace::CalcSpeedBuff(int level) const {
  auto* stat = Tables::GetTable<WorkShopManagerStat>().GetData(level);
  return stat ? float(stat->index15_speed / 1000) : 1;
}

void InGameForkliftDeliveryWorkSpace::OnClickForklift() {
  if (CanBeWoken) click([] { ClickedAtWork.run(); });
}

// --- its load ---

void InGameForkliftDeliveryWorkSpace::bring(int units, int pieces) {
  // Stock and order count differently: two pieces of 3 units each add 6 here but only 2 to the
  // order. Without a fitting order the wood still enters the stock.
  workshopRecord().TreeCntProperty = workshopRecord().TreeCntProperty + units;
  auto& orders = GameRoot::OrderSystem();
  if (orders.CurWorkOrder && serves(*orders.CurWorkOrder)) orders.CollectNeedValue(pieces);
}
void InGameForkliftDeliveryWorkSpace::PopCallback(TreeInfoData piece) {
  bring(TreeInfoData::units(piece.treeGrade), 1);
}

void InGameForkliftDeliveryWorkSpace::recordLoad(const TreeInfoData* coming) {
  // Both totals are worked out afresh and overwrite the old ones, so repeated calls count nothing
  // twice. With three pieces aboard and one coming, ToWorkshop becomes 4.
  int units = coming ? TreeInfoData::units(coming->treeGrade) : 0;
  for (auto& row : aboard().TreeList)
    for (auto& piece : row) units += TreeInfoData::units(piece.treeGrade);
  workshopRecord().WoodOnTheWay = units;
  currentStage().OrderData.ToWorkshop = aboard().GetTreeCount() + (coming ? 1 : 0);
}
void InGameForkliftDeliveryWorkSpace::bringRecorded() {
  auto& orders = currentStage().OrderData;
  // Reading and zeroing in one step keeps a second call from bringing the same load again.
  int pieces = std::exchange(orders.ToWorkshop, 0);
  orders.WorkspaceOrderInfo.deliveryTreeCount += pieces;  // after an event the orders are still to be read from there
  bring(std::exchange(workshopRecord().WoodOnTheWay, 0), pieces);
}
