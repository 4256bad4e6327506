// What developers may do to the vehicles that serve the buyers and the workshop, and what `state` tells of them.
#include "engine/driver/Commands.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/InGameDeliveryTruck.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/NavigatorSystem.hpp"

#include <nlohmann/json.hpp>

namespace {

// Goes through the stage's own methods instead of setting the flags that `nap` clears, and
// therefore needs a stage on show.
engine::Command wake{"wake", "packaging|workshop", [](const engine::Words& words) {
                       auto* stage = InGameLumberStage::current();
                       if (!stage) throw engine::CommandError("no sawmill is shown");
                       // Any word other than "workshop" counts as packaging, here and in `nap`.
                       if (words.text(0) == "workshop")
                         stage->OnClickPutOnWorkspaceDelivery();
                       else
                         stage->OnClickPutOnDelivery();
                     }};

// Only clears a flag in the vehicle system, so unlike `wake` it works without a stage.
engine::Command nap{
    "nap", "packaging|workshop", [](const engine::Words& words) {
      // The conditional picks one of two flags as the target of the assignment; the other keeps
      // its value.
      auto& vehicles = GameRoot::VehicleSystem();
      (words.text(0) == "workshop" ? vehicles.DeliveryWorkspaceOnProperty : vehicles.DeliveryOnProperty) = false;
    }};

// Adds the delivery vehicles, the packed wood and the hints to the state report.
engine::StateReport delivery{"delivery", [](nlohmann::ordered_json& into) {
                               auto* stage = InGameLumberStage::current();
                               // Without a stage the report simply gets no entries from here,
                               // where `wake` would raise an error.
                               if (!stage) return;
                               auto describe = [&into](const char* name, const InGameForkliftDelivery* forklift) {
                                 // A forklift that the stage doesn't have is left out, so a reader
                                 // must expect "packaging" or "workshop" to be absent.
                                 if (forklift)
                                   into[name] = {{"asleep", forklift->IsSleep()},
                                                 {"parked", forklift->GetState() == Forklift::State::Idle},
                                                 {"aboard", forklift->CurGetTreeCount()}};
                               };
                               describe("packaging", stage->ForkliftDelivery.get());
                               describe("workshop", stage->ForkliftWorkSpace.get());
                               into["packed"] = packedWood().size();
                               // The list comes into being with the first truck: with none below
                               // the stage there is no "trucks" key, not an empty list.
                               for (auto* truck : stage->object.below<InGameDeliveryTruck>())
                                 into["trucks"].push_back(engine::nameOf(truck->CurState()));
                               auto& hints = GameRoot::NavigatorSystem().listVehicleNavi;
                               using Group = Config::ManagerAutoType;
                               // Each is true while the navigator's list holds an entry for that
                               // group, whatever the entry contains.
                               into["hints"] = {{"trucks", hints.contains(Group::Truck)},
                                                {"packaging", hints.contains(Group::DeliveryVehicle)},
                                                {"workshop", hints.contains(Group::DeliveryWorkspaceVehicle)}};
                             }};

}  // namespace
