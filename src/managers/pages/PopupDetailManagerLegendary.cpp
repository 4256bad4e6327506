#include "managers/pages/PopupDetailManagerLegendary.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "managers/pages/LegendSkillRow.hpp"
#include "managers/pages/ManagerDetails.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "ui/popups/Toasts.hpp"

static KnownScreen<PopupDetailManagerLegendary> known{
    "PopupDetailManagerLegendary",
    [](PopupDetailManagerLegendary& popup) { popup.Set(ManagerCardSystem::Legend_Gem_Manager_Midx); }};

void PopupDetailManagerLegendary::fields(engine::Fields& f) {
  PopupManagerBase::fields(f);
  f.add<&PopupDetailManagerLegendary::Skill>(this);
}

void PopupDetailManagerLegendary::loaded() {
  PopupManagerBase::loaded();
  for (auto* button : {Details->btnOpen.get(), Details->btnUpgrade.get()})
    explainRefusal(*button, [this] { return legendSource(Details->manager()); });
}

void PopupDetailManagerLegendary::showMore() {
  int manager = Details->manager();
  bool hasCards = ManagerCardSystem::FindManagerCardData(manager) && ManagerTraining::nextStep(manager).hasCards();
  for (auto* button : {Details->btnOpen.get(), Details->btnUpgrade.get()}) button->setInteractable(hasCards);
  Skill->Set(manager);
}
