// What developers may do in the yard, and what `state` tells of it.
#include "engine/driver/Commands.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForkliftBase.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

#include <fmt/core.h>
#include <nlohmann/json.hpp>

using engine::CommandError;
using engine::Words;

namespace {

// Defines developer commands that build machines, set levels, add forklifts and fill or empty
// storages, together with reports that put the yard's condition into JSON. A command takes its
// numbers from the words after its name and throws CommandError when its own lookup finds nothing.
// Records come from currentStage(), live objects from InGameLumberStage::current(), which is null
// when no sawmill is shown. storageNamed turns that null into an error for the two storage
// commands, whereas the reports return without adding entries.
InGameTreeStorage& storageNamed(int type) {
  auto* stage = InGameLumberStage::current();
  if (!stage) throw CommandError("no sawmill is shown");
  for (auto* storage : stage->object.below<InGameTreeStorage>())
    if (storage->StorageType == type) return *storage;
  throw CommandError("no such storage");
}

engine::Command build{"build", "FACILITY", [](const Words& words) {
                        // An unknown number is refused first, so OpenFacility gets one that the
                        // machine table has and that is not open yet.
                        if (!Tables::GetTable<MachineInfo>().GetData(words.whole(0)))
                          throw CommandError(fmt::format("there is no machine {}", words.text(0)));
                        if (FacilitySystem::IsOpenFacility(words.whole(0))) throw CommandError("it is built already");
                        FacilitySystem::OpenFacility(words.whole(0));
                      }};

// Of a machine's income, or of a kind of forklift.
engine::Command level{"level", "ID N", [](const Words& words) {
                        int id = words.whole(0), to = words.whole(1);
                        // A built machine with this number wins. Only without one is the ID turned
                        // into an upgrade type, and the level then goes to the matching group in
                        // VehicleUpgradeList, not to a single forklift.
                        if (auto* facility = currentStage().FacilityDataDic.find(id))
                          facility->Level = to;
                        else if (auto* group = currentStage().VehicleUpgradeList.find(
                                     [&](auto& one) { return one.Index == Config::GetUpgradeType(id, true); }))
                          group->Level = to;
                        else
                          throw CommandError(fmt::format("neither a machine that is built nor a forklift: {}", id));
                      }};
engine::Command speedLevel{"speed-level", "FACILITY N", [](const Words& words) {
                             auto* facility = currentStage().FacilityDataDic.find(words.whole(0));
                             if (!facility) throw CommandError("it is not built");
                             facility->SpeedLevel = words.whole(1);
                           }};

engine::Command forklift{"forklift", "KIND", [](const Words& words) {  // a second one of its kind
                           int kind = words.whole(0);
                           // GetUpgradeType gets false here but true in `level`; the kind itself
                           // is passed on as typed.
                           GameRoot::InGameSystem().AddForklift(Config::GetUpgradeType(kind, false), kind);
                         }};

engine::Command logs{"logs", "STORAGE COUNT GRADE", [](const Words& words) {
                       auto& storage = storageNamed(words.whole(0));
                       // Logs already stored stay when the next is refused. With COUNT 5 and room
                       // for three, the pushes at left 5, 4 and 3 succeed, the one at 2 fails, and
                       // the message says there is no room for 2. A COUNT of zero or less stores
                       // nothing.
                       for (int left = words.whole(1); left > 0; --left)
                         if (!storage.PushTree(1, words.whole(2), 1))
                           throw CommandError(fmt::format("no room for {} of them", left));
                     }};
// Each round looks at the last piece and pops one of its grade until GetLastTreeInfo returns null,
// so the loop relies on PopTree taking a piece away.
engine::Command empty{"empty", "STORAGE", [](const Words& words) {
                        auto& storage = storageNamed(words.whole(0));
                        while (auto* piece = storage.GetLastTreeInfo()) storage.PopTree(piece->treeGrade);
                      }};

engine::StateReport storages{"storages", [](nlohmann::ordered_json& into) {
                               if (!InGameLumberStage::current()) return;
                               for (auto& entry : currentStage().StorageData)
                                 into[std::to_string(entry.key)] = entry.value.GetTreeCount();
                             }};

engine::StateReport facilities{"facilities", [](nlohmann::ordered_json& into) {
                                 auto* stage = InGameLumberStage::current();
                                 if (!stage) return;
                                 // Two sources are joined here: level and speed level come from
                                 // the record, income and state from the object in the yard. A
                                 // machine without a record counts as not built and is left out.
                                 for (auto& facility : stage->FacilityList) {
                                   auto* built = currentStage().FacilityDataDic.find(facility->FacilityIdx);
                                   if (!built) continue;
                                   into[std::to_string(built->Index)] = {
                                       {"level", built->Level.get()},
                                       {"speedLevel", built->SpeedLevel.get()},
                                       {"income", facility->income(1).text()},
                                       {"state", engine::nameOf(facility->GetState())}};
                                 }
                               }};

engine::StateReport forklifts{"forklifts", [](nlohmann::ordered_json& into) {
                                auto* stage = InGameLumberStage::current();
                                if (!stage) return;
                                for (auto& forklift : stage->PeelerList) {
                                  if (!forklift->object.activeSelf()) continue;
                                  // The number of the storage state picks the word: 0 is free, 1
                                  // loading, 2 unloading. The list must follow the enumeration's
                                  // order.
                                  static constexpr const char* purposes[] = {"free", "loading", "unloading"};
                                  auto place = forklift->object.place.worldPosition();
                                  // PeelerIdx alone would not do as a key, because `forklift` can
                                  // add a second one of a kind.
                                  into[StageData::VehicleJoinKey(forklift->PeelerIdx, forklift->PeelerOrder)] = {
                                      {"does", purposes[int(forklift->GetStorageState())]},
                                      {"drives", forklift->GetState() == InGameForkliftBase::State::Run},
                                      {"pieces", forklift->CurGetTreeCount()},
                                      {"at", {place.x, place.y}}};
                                }
                              }};

}  // namespace
