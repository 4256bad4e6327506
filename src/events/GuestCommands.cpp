// What developers may do to the guest of the month, and what `state` tells of him.
#include "engine/driver/Commands.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "game/GameRoot.hpp"

#include <nlohmann/json.hpp>

// Lets a developer set and read the progress of the current guest. The command writes into the
// record that CurUserData() finds, and the report reads the same record together with the clock
// values of OneTimeEventSystem. Both ask for the record anew at every call, since the guest
// changes with the calendar.
static engine::Command snacks{"snacks", "COUNT", [](const engine::Words& words) {
                                auto* guest = GameRoot::OneTimeEventSystem().CurUserData();
                                if (!guest) throw engine::CommandError("there is no guest");
                                guest->SavePoint = words.whole(0);
                              }};

static engine::StateReport report{"onetime", [](nlohmann::ordered_json& into) {
                                    // The report may be asked for before the game runs; `into`
                                    // then stays as it was.
                                    if (!GameRoot::isRunning()) return;
                                    auto& guests = GameRoot::OneTimeEventSystem();
                                    auto* guest = guests.CurUserData();
                                    if (!guest) return;
                                    into = {{"edition", guest->Idx},
                                            {"open", guests.IsEnableEnter()},
                                            {"seconds", guests.RemindTimeProp.get()},
                                            {"level", guest->Level.get()},
                                            {"points", guest->Point.get()},
                                            {"saved", guest->SavePoint.get()},
                                            {"claimed", nlohmann::ordered_json::array()}};
                                    // Levels start at 1 here, as step 0 counts as taken from the
                                    // beginning.
                                    for (int level = 1; level <= OneTimeEventSystem::MaxLevel(); ++level)
                                      if (guest->isClaimed(level)) into["claimed"].push_back(level);
                                  }};
