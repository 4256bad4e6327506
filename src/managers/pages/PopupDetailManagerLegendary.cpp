/*
 * Adds a skill row to the common manager popup.
 */
#include "managers/pages/PopupDetailManagerLegendary.hpp"

#include "engine/Fields.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/LegendSkillRow.hpp"
#include "managers/pages/ManagerDetails.hpp"

static KnownScreen<PopupDetailManagerLegendary> known{
    "PopupDetailManagerLegendary",
    [](PopupDetailManagerLegendary& popup) { popup.Set(ManagerCardSystem::Legend_Gem_Manager_Midx); }};

void PopupDetailManagerLegendary::fields(engine::Fields& f) {
  PopupManagerBase::fields(f);
  f.add<&PopupDetailManagerLegendary::Skill>(this);
}

// The base calls this at the end of each Set, so the skill follows the arrows to the next manager,
// too.
void PopupDetailManagerLegendary::showMore() { Skill->Set(Details->manager()); }
