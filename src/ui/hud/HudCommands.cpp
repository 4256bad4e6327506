// For developers who judge the HUD's places: `do hud all` shows whatever it has in this sawmill, with the longest
// texts.
#include "engine/driver/Commands.hpp"
#include "engine/ui/Screen.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/pages/HudMission.hpp"
#include "ui/hud/CurrencyHUDComponent.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/hud/HudScreen.hpp"
#include "ui/hud/HudSign.hpp"

#include <algorithm>

// Gives the index of the mission with the longest description; of equally long ones the first in
// the table wins. The table must not be empty, as the maximum of nothing is undefined.
static int longestMission() {
  auto length = [](auto& mission) { return GameRoot::MissionSystem().GetMissionDesc(mission.index).size(); };
  return std::ranges::max(Tables::GetTable<Mission>().DataList(), {}, length).index;
}

static void showElements(bool all) {
  // Must come before the elements are refreshed, since HudElement::Refresh reads this switch.
  HudElement::showAll(all);
  auto& huds = engine::Screen::current().hud();
  for (auto* hud : huds.below<HudScreen>(false)) hud->refreshElements();
  for (auto* counter : huds.below<CurrencyHUDComponent>()) all ? counter->showLongest() : counter->Refresh();
  // The way back empties the signs, which hides them until their owners set a text again; the
  // counters and the mission panel get their real content at once.
  for (auto* sign : huds.below<HudSign>()) all ? sign->showLongest() : sign->SetText("");
  for (auto* panel : huds.below<HudMission>(false))
    panel->Set(all ? longestMission() : GameRoot::MissionSystem().FirstClearMissionOrder());
}

static engine::Command hud{"hud", "[all]", [](const engine::Words& words) {
                             // Checked before anything is changed, so a wrong word leaves the HUD
                             // alone. No word at all means the way back to normal.
                             if (words.size() > 0 && words.text(0) != "all")
                               throw engine::CommandError("write: hud, or hud all");
                             showElements(words.size() > 0);
                           }};
