/*
 * Hosts the machine and vehicle tabs and the cards of the two managers, and brings a wanted row
 * into view for them.
 */
#include "ui/stage/vehicles/PageManagerVehicle.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/ScrollView.hpp"
#include "framework/UISystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ItemManagerCard.hpp"
#include "ui/stage/vehicles/VehicleContents.hpp"
#include "ui/widgets/TabSet.hpp"

static KnownScreen<PageManagerVehicle> known{"PageManagerVehicle",
                                             [](PageManagerVehicle& page) { page.Tabs->select(page.MachineTab); }};

void PageManagerVehicle::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageManagerVehicle::Tabs, &PageManagerVehicle::Vehicles, &PageManagerVehicle::TruckManagerCard,
        &PageManagerVehicle::DeliveryManagerCard>(this);
}
void PageManagerVehicle::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  using Managers = ManagerCardSystem;
  // The manager's index is translated for the current game type on each showing, so the cards
  // follow a change between modes.
  TruckManagerCard->Init(Managers::GetGameTypeChangeManagerIdx(Managers::TruckManagerIdx));
  DeliveryManagerCard->Init(Managers::GetGameTypeChangeManagerIdx(Managers::ForkLiftManagerIdx));
}
void PageManagerVehicle::ScrollInit(int row) {
  // The tab is opened before the focus, so that the row to scroll to is on show.
  Tabs->select(VehicleTab);
  Vehicles->Focus(row);
}
void PageManagerVehicle::beginAt(engine::Object& row) {
  // A list that was just switched on may not have its positions yet, and scrolling needs them.
  engine::layoutNow(object);
  row.above<engine::ScrollView>()->scrollTo(row);
}
