// What developers may do to the workshop.
#include "engine/driver/Commands.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "village/WorkSpaceData.hpp"

static engine::Command workshop{
    "workshop", "open", [](const engine::Words& words) {
      if (words.text(0) != "open") throw engine::CommandError("the workshop can only be opened");
      GameRoot::UserData().WorkSpaceData->ConstructionCntProerty = 2;
      GameRoot::OrderSystem().CreateWorkspaceBuildOrder();  // as after its last construction
    }};
