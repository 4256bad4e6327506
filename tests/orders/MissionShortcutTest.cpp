// Where the arrows of the missions lead, in the whole game.
#include "engine/ui/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/pages/MissionShortcut.hpp"
#include "stage/PlayedGame.hpp"

#include <map>
#include <string>

#include <gmock/gmock.h>

namespace {

// Each with the name of its object: a panel's Title is the machine itself, other names are those of its neighbours.
std::string textsInView() {
  // Pages may keep active texts outside the screen. Only what lies within its 1080 by 1920 pixels
  // counts as seen.
  auto isInView = [](engine::Vec2 pixel) { return pixel.x > 0 && pixel.x < 1080 && pixel.y > 0 && pixel.y < 1920; };
  std::string all;
  // Gives one line per text. The line break at the end lets a search pin the whole text, so that a
  // name ending in 1 isn't found in one ending in 12.
  for (auto* text : engine::Screen::current().ui().below<engine::Text>())
    if (text->object.active() && isInView(text->object.place.worldPosition()))
      all += text->object.name + "=" + text->text() + "\n";
  return all;
}

// For missions whose object is not a machine: the key of the text that the page they lead to has
// to show.
const std::map<int, const char*> tasks{
    {MissionSystem::ForestBought, "str_ui_forest"},      {MissionSystem::TreesCut, "str_ui_lumberjacks"},
    {MissionSystem::TreesPlanted, "str_ui_planters"},    {MissionSystem::MaterialsGained, "str_ui_workshop"},
    {MissionSystem::ManagersAtLevel, "str_ui_managers"}, {MissionSystem::BoxesOpened, "str_ui_card_boxes"},
    {MissionSystem::OrdersCollected, "str_ui_orders"},   {MissionSystem::CatsHired, "str_ui_lumberjacks"},
    {MissionSystem::HousesBuilt, "str_ui_workshop"},     {MissionSystem::StageReached, "str_ui_sawmills"},
};

// What must be read where the mission leads.
std::string taskOf(const Quenfel::MissionData& mission, bool isBuilt) {
  int type = mission.mission_type;
  int canter = isBuilt ? 202 : 201;
  // The object of these missions is a grade of wood, not a machine. They are expected to lead to a
  // canter, 202 in the full sawmill and 201 in the new one.
  int facility = type == MissionSystem::PiecesStored ? canter : mission.mission_object_idx;
  if (auto* machine = Tables::GetTable<MachineInfo>().GetData(facility))
    return "Title=" + localized(machine->machine_name) + "\n";
  // With everything built only the start of the line is compared, whatever value follows.
  if (type == MissionSystem::ConstructionDone) return isBuilt ? "textValue=" : localized("str_workshop_text_02");
  // The equals sign and the line break demand the complete text but leave the object's name open.
  // A mission type without an entry makes at() throw, so it can't go unnoticed.
  return "=" + localized(tasks.at(type)) + "\n";
}

TEST(MissionShortcut, LeadsToWhatNamesTheTask) {
  // Both ends of the game are tried, each in a game of its own, because a shortcut may need
  // another page when its machine doesn't exist yet.
  for (bool isBuilt : {false, true}) {
    PlayedGame game;
    if (isBuilt) game.buildEverything();
    game.play(2);
    for (auto& mission : Tables::GetTable<Mission>().DataList()) {
      if (!ProjectUtility::HasMissionShortcut(mission.mission_type)) continue;
      ProjectUtility::MissionShortcut(mission.mission_type, mission.mission_object_idx);
      // Gives the page time to open before its texts are read.
      game.play(2);
      EXPECT_THAT(textsInView(), testing::HasSubstr(taskOf(mission, isBuilt)))
          << GameRoot::MissionSystem().GetMissionDesc(mission.index) << (isBuilt ? ", built" : ", not built");
      // Without closing it, the page of this mission could satisfy the check for the next one.
      GameRoot::UISystem().ClosePopupAll();
      game.play(2);
    }
  }
}

}  // namespace
