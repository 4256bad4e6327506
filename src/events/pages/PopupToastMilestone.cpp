/*
 * Shows a toast with the event milestones that lie in a given range. open picks the rows first and
 * hands them to the toast in a callback, which fills the Rows that loaded built from the first
 * cell.
 */
#include "events/pages/PopupToastMilestone.hpp"

#include "engine/Fields.hpp"
#include "events/EventData.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"

static KnownScreen<PopupToastMilestone> known{"PopupToastMilestone"};

void PopupToastMilestone::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupToastMilestone::Milestone>(this);
}
void PopupToastMilestone::loaded() {
  UIBase::loaded();
  milestones_ = Rows(*Milestone);
}

void PopupToastMilestone::open(int from, int to) {
  auto reached = milestonesOf(eventRecord().EventTheme);
  // Both ends stay: from 2 to 4 keeps milestones 2, 3 and 4, and a `from` above `to` keeps none.
  std::erase_if(reached, [from, to](auto* row) { return row->index < from || row->index > to; });
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupToastMilestone>({&ui, [reached](PopupToastMilestone& toast) {
                                    toast.milestones_.show(reached,
                                                           [](ItemSeasonalPass& cell, auto* row) { cell.Set(*row); });
                                  }});
}
