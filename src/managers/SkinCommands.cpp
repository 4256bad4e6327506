// What `state` tells of the outfits.
#include "engine/driver/Commands.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "managers/WorkerSkins.hpp"

#include <nlohmann/json.hpp>

// Leaves the section empty while no game is running, because everything below reads the user data.
static engine::StateReport report{"skins", [](nlohmann::ordered_json& into) {
                                    if (!GameRoot::isRunning()) return;
                                    auto& user = GameRoot::UserData();
                                    into["owned"] = user.HasSkinIdxs.items();
                                    // The keys are turned into text because a JSON object takes
                                    // strings as keys; a number in the brackets would address an
                                    // array instead.
                                    for (auto& worn : user.WorkerSkinData)
                                      into["worn"][std::to_string(worn.key)] = worn.value.SkinIdx.get();
                                    // A skin with a count of 0 is left out, so "ads" is missing
                                    // altogether when nothing was watched.
                                    for (auto& skin : Tables::GetTable<VillageCloth>().DataList())
                                      if (int ads = WorkerSkins::adsWatched(skin.index))
                                        into["ads"][std::to_string(skin.index)] = ads;
                                  }};
