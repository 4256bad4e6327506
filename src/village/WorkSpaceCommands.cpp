// What developers may do to the workshop, and what `state` tells of it.
#include "engine/driver/Commands.hpp"
#include "game/GameRoot.hpp"
#include "orders/OrderSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <nlohmann/json.hpp>

static engine::Command workshop{
    "workshop", "open; wood UNITS", [](const engine::Words& words) {
      auto& record = workshopRecord();
      if (words.text(0) == "wood") {
        // Sets the stock to this number of units; it doesn't add to what is there.
        record.TreeCntProperty = words.whole(1);
        return;
      }
      if (words.text(0) != "open") throw engine::CommandError("the workshop can only be opened or given wood");
      // The count has to be 2 before Init runs, because Init looks after the offered houses only
      // when the workshop is open. Init also attaches its listeners anew and works out the lock
      // and the waiting times again.
      record.ConstructionCntProerty = 2;
      GameRoot::WorkSpaceSystem().Init();
      GameRoot::OrderSystem().CreateWorkspaceBuildOrder();  // as after its last construction
    }};

static engine::StateReport report{
    "workshop", [](auto& into) {
      // The record is reached through GameRoot, so without a running game the report is left as it
      // came.
      if (!GameRoot::isRunning()) return;
      auto& record = workshopRecord();
      into = {{"constructions", record.ConstructionCntProerty.get()},
              {"wood", record.TreeCntProperty.get()},
              {"nails", record.NailProperty.get()},
              {"paint", record.PaintProperty.get()},
              {"state", engine::nameOf(WorkSpaceSystem::BuildState(record.CurBuildState.get()))},
              {"seconds", GameRoot::WorkSpaceSystem().BuildRemindTime.get()},
              {"accepted", record.CurOrder() != nullptr},
              {"step", record.OrderBuildStep},
              {"houses", record.OrderCompleteList.size()}};
    }};
