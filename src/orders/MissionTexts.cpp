// What the pages say of a mission: the text of its type with the names and numbers of its row.
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "orders/MissionSystem.hpp"

namespace {

// An unknown facility gives an empty name; the mission's text is still made.
std::string machineName(int facility) {
  auto* machine = Tables::GetTable<MachineInfo>().GetData(facility);
  return machine ? localized(machine->machine_name) : "";
}
std::string forestName(int forest) {
  auto* row = Tables::GetTable<Quenfel::ForestData>().GetData(forest);
  return row ? localized(row->name_string) : "";
}
// An empty name doubles as the sign that there is no such stage, which both description methods
// test.
std::string stageName(int stage) {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stage);
  return row ? localized(row->name) : "";
}
std::string materialName(int currency) {
  if (currency == Config::CurrencyID::Nail) return localized("str_pass_reward_nail_pack");
  if (currency == Config::CurrencyID::Paint) return localized("str_pass_reward_paint_bucket");
  return "";
}

// For the rows of both kinds of missions.
std::string describe(const auto& row) {
  // The type's row gives the text, the mission's row the values. Without a type there is nothing
  // to fill in, so the result is empty.
  auto* type = Tables::GetTable<::MissionType>().GetData(row.mission_type);
  if (!type) return "";
  // Hands the values on in the order given, so each case below must keep to the order its text
  // expects.
  auto filled = [&](const auto&... values) { return localized(type->text, values...); };
  int object = row.mission_object_idx;
  switch (row.mission_type) {
    case MissionSystem::FacilityLevel:
    case MissionSystem::FacilitySpeed:
    case MissionSystem::FacilityGrade:
      return filled(machineName(object), row.value);
    case MissionSystem::FacilityBuilt:
      return filled(machineName(object));
    case MissionSystem::ForestBought:
      return filled(forestName(object));
    case MissionSystem::ConstructionDone:
      return filled(object);
    case MissionSystem::PiecesStored:
      return filled(ProjectUtility::GetWoodName(object), row.value);
    case MissionSystem::MaterialsGained:
      return filled(materialName(object), row.value);
    case MissionSystem::ManagersAtLevel:
      // The number of managers comes first and the card level second, unlike the cases above,
      // where the object leads.
      return filled(row.value, object);
    case MissionSystem::StageReached:
      return filled(stageName(object));
    // Types without an object, such as trees cut, show only the goal.
    default:
      return filled(row.value);
  }
}

}  // namespace

std::string MissionSystem::GetMissionDesc(int missionidx) const {
  auto* row = Tables::GetTable<Mission>().GetData(missionidx);
  if (!row) return "";
  // A goal of reaching a stage that the table lacks gets a general text, as describe would leave
  // the stage's name empty.
  bool isBeyondLastStage = row->mission_type == StageReached && stageName(row->mission_object_idx).empty();
  return isBeyondLastStage ? localized("str_new_factory_desc") : describe(*row);
}

std::string MissionSystem::GetSeasinalMissionDesc(int seasonalthemeidx, int missionidx) const {
  auto* row = Tables::GetTable<SeasonalMission>().GetData({seasonalthemeidx, missionidx});
  // There is no general text here: minutes played and a stage without a name both give an empty
  // result.
  if (!row || row->mission_type == MinutesPlayed) return "";
  if (row->mission_type == StageReached && stageName(row->mission_object_idx).empty()) return "";
  return describe(*row);
}
