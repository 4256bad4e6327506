/*
 * Ties a HUD button to the navigator's list of waiting vehicles and moves the camera on a tap. A
 * change in the list's size calls Refresh, and isWanted answers from the same list, so the two
 * agree.
 */
#include "ui/stage/SleepButton.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/NavigatorSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "ui/popups/Toasts.hpp"

static engine::Known<SleepButton> known{"SleepButton"};

void SleepButton::loaded() {
  HudElement::loaded();
  object.get<engine::Button>()->onClick.add({this, &SleepButton::lookAtSleeper});
  GameRoot::NavigatorSystem().listVehicleNavi.onSize(disposables, [this](int) { Refresh(); });
}
bool SleepButton::isWanted() const { return !GameRoot::NavigatorSystem().listVehicleNavi.empty(); }

// The navigator names a kind of vehicle and not the vehicle itself, so the stage has to supply it.
// Other kinds give null.
static engine::Component* sleeper(const InGameLumberStage& hub) {
  switch (GameRoot::NavigatorSystem().GetFirstVehicleElement()) {
    case Config::ManagerAutoType::Truck:
      return hub.GetFrontSleepingTruck();
    case Config::ManagerAutoType::DeliveryVehicle:
      return hub.ForkliftDelivery.get();
    case Config::ManagerAutoType::DeliveryWorkspaceVehicle:
      return hub.ForkliftWorkSpace.get();
    default:
      return nullptr;
  }
}

void SleepButton::lookAtSleeper() {
  toast("str_wake_sleeper");
  auto* hub = InGameLumberStage::current();
  auto* camera = GameRoot::InGameSystem().camera();
  // Without a stage, a camera or a vehicle the view stays put, though the toast has already been
  // shown. Passing the present zoom back means that the view moves without zooming.
  if (auto* vehicle = hub && camera ? sleeper(*hub) : nullptr)
    camera->FocusPosition(vehicle->object.place.worldPosition(), camera->ZoomSize());
}
