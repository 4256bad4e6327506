// What developers may do to the manager cards, and what `state` tells of them.
#include "engine/driver/Commands.hpp"
#include "engine/Object.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/figures/InGameManager.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "stage/InGameLumberStage.hpp"

#include <nlohmann/json.hpp>

static engine::Command manager{"manager", "CARD LEVEL", [](const engine::Words& words) {
                                 int idx = words.whole(0), level = words.whole(1);
                                 // An unknown index ends the command before anything is changed.
                                 if (!Tables::GetTable<Quenfel::ManagerCard>().GetData(idx))
                                   throw engine::CommandError("there is no manager " + words.text(0));
                                 if (!ManagerCardSystem::FindManagerCardData(idx))
                                   GameRoot::ManagerCardSystem().AddManagerCardData(idx, 1);
                                 // Looked up again, because the record may only just have been
                                 // made by the grant above.
                                 auto& card = *ManagerCardSystem::FindManagerCardData(idx);
                                 card.IsOpenProperty = true;
                                 // The level goes in as typed: it costs nothing and is not held to
                                 // max_level.
                                 card.LevelProperty = level;
                                 // This only ever switches on. A level set too low for the stage
                                 // leaves the automatic work as it was.
                                 if (GameRoot::ManagerCardSystem().IsManagerStageAutoCheck(idx))
                                   ManagerTraining::setAutomatic(idx, true);  // as after a training
                               }};

static std::string_view doing(const InGameUnit& figure) { return engine::nameOf(figure.state); }

static engine::StateReport report{"managers", [](nlohmann::ordered_json& into) {
                                    // Before the game runs there are no systems to ask, so the
                                    // report stays empty.
                                    if (!GameRoot::isRunning()) return;
                                    auto& managers = GameRoot::ManagerCardSystem();
                                    // Lists the records of the sawmill being played, each under
                                    // its index as text.
                                    for (auto& card : GameRoot::UserData().CurMode->ManagerCardData)
                                      into[std::to_string(card.ManagerIdx)] = {
                                          {"level", card.Level()},
                                          {"cards", card.CardCount()},
                                          {"auto", managers.IsManagerStageAutoCheck(card.ManagerIdx)}};
                                    auto* stage = InGameLumberStage::current();
                                    // Without a stage the report ends with the card values, as
                                    // there are no figures to describe.
                                    if (!stage) return;
                                    // Adds what each visible figure is doing to the entry of its
                                    // card. The index operator makes an entry if there is none
                                    // yet, so a figure without a record would show up with "does"
                                    // alone.
                                    for (auto* figure : stage->object.below<InGameManager>())
                                      if (figure->IsThere)
                                        into[std::to_string(figure->card())]["does"] = doing(*figure);
                                  }};
