// What developers may do to the logging trucks, and what `state` tells of them.
#include "engine/driver/Commands.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <nlohmann/json.hpp>

using engine::CommandError;
using engine::Words;

namespace {

// Throws instead of returning null, so the commands below can use the stage directly.
InGameLumberStage& sawmill() {
  auto* stage = InGameLumberStage::current();
  if (!stage) throw CommandError("no sawmill is shown");
  return *stage;
}

// As many trucks as that, all awake or sent to sleep.
engine::Command truck{"truck", "COUNT on|off", [](const Words& words) {
                        auto& stage = sawmill();
                        auto& data = currentStage();
                        // Checked before anything changes, so a refused command adds no truck. The
                        // limit is the number of truck objects on the stage.
                        if (words.whole(0) > int(stage.IngameTruckList.size())) throw CommandError("no room for them");
                        bool awake = words.flag(1);
                        // Adds trucks and never removes one: with 2 trucks, a COUNT of 4 adds two,
                        // and a COUNT of 1 leaves both.
                        while (data.TruckCount < words.whole(0)) {
                          data.AddTruck();
                          // Comes after the data has its truck, since it hands over the count that
                          // includes the new one.
                          stage.AddTruck(data.TruckCount);
                        }
                        auto& isOn = GameRoot::VehicleSystem().IsTruckOnProperty;
                        // Sleep needs no more than the property, which the trucks listen to.
                        // Waking takes the same way as a player's click, and is skipped when they
                        // are already on, so that a running spell isn't started again.
                        if (!awake)
                          isOn = false;
                        else if (!isOn)
                          stage.OnClickPutOnTruck();
                      }};

// Each name leads to its own switch in VehicleSystem. An unknown name is refused without switching
// anything.
engine::Command automate{"auto", "trucks|packaging|workshop on|off", [](const Words& words) {
                           auto& vehicles = GameRoot::VehicleSystem();
                           bool isOn = words.flag(1);
                           if (words.text(0) == "trucks")
                             vehicles.TruckManagerAuto(isOn);
                           else if (words.text(0) == "packaging")
                             vehicles.DeliveryManagerAuto(isOn);
                           else if (words.text(0) == "workshop")
                             vehicles.WorkspaceDeliveryManagerAuto(isOn);
                           else
                             throw CommandError("no such vehicles");
                         }};

// Passes the number of logs straight to the stage, which must be shown.
engine::Command wood{"wood-truck", "LOGS", [](const Words& words) { sawmill().StartAdsTruck(words.whole(0)); }};

// Lists what each active truck does, where on its road it is, its logs and its place. Unlike the
// commands it doesn't throw without a stage, but adds nothing, so the rest of the report can still
// be made.
engine::StateReport trucks{"trucks", [](nlohmann::ordered_json& into) {
                             auto* stage = InGameLumberStage::current();
                             if (!stage) return;
                             for (auto& truck : stage->IngameTruckList) {
                               // Trucks that are not active are left out, so a position in the
                               // report need not be the truck's position in IngameTruckList.
                               if (!truck->object.activeSelf()) continue;
                               auto place = truck->object.place.worldPosition();
                               into.push_back({{"does", engine::nameOf(truck->GetMoveState())},
                                               {"road", engine::nameOf(truck->GetState())},
                                               {"logs", truck->GetCarryCnt()},
                                               {"at", {place.x, place.y}}});
                             }
                           }};

}  // namespace
