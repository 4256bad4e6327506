// What developers may do to the manager cards, and what `state` tells of them.
#include "engine/driver/Commands.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/VehicleSystem.hpp"

#include <nlohmann/json.hpp>

// A driver who becomes good enough for this stage stays awake from then on.
static void stayAwake(int manager) {
  if (!GameRoot::ManagerCardSystem().IsManagerStageAutoCheck(manager)) return;
  auto& vehicles = GameRoot::VehicleSystem();
  if (manager == ManagerCardSystem::TruckManagerIdx) vehicles.TruckManagerAuto(true);
  if (manager == ManagerCardSystem::ForkLiftManagerIdx) vehicles.DeliveryManagerAuto(true);
  if (manager == ManagerCardSystem::Workspace_ForkLift_Midx) vehicles.WorkspaceDeliveryManagerAuto(true);
}

static engine::Command manager{"manager", "CARD LEVEL", [](const engine::Words& words) {
                                 int idx = words.whole(0), level = words.whole(1);
                                 if (!ManagerCardSystem::FindManagerCardData(idx))
                                   GameRoot::ManagerCardSystem().AddManagerCardData(idx, 1);
                                 auto& card = *ManagerCardSystem::FindManagerCardData(idx);
                                 card.IsOpenProperty = true;
                                 card.LevelProperty = level;
                                 stayAwake(idx);
                               }};

static engine::StateReport report{"managers", [](nlohmann::ordered_json& into) {
                                    if (!GameRoot::isRunning()) return;
                                    auto& managers = GameRoot::ManagerCardSystem();
                                    for (auto& card : GameRoot::UserData().CurMode->ManagerCardData)
                                      into[std::to_string(card.ManagerIdx)] = {
                                          {"level", card.Level()},
                                          {"cards", card.CardCount()},
                                          {"auto", managers.IsManagerStageAutoCheck(card.ManagerIdx)}};
                                  }};
