/*
 * Tells the player that the event is over and, once that message is closed, takes the game back to
 * the main mode.
 */
#include "events/pages/EventPages.hpp"

#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/popups/PopupMessage.hpp"

#include <utility>

void tellEventIsOver(engine::Callback<> onClose) {
  auto& record = eventRecord();
  // With milestone 5 reached and 3 paid the toast text is chosen, with 5 and 5 the thanks. The
  // choice is made here, not when the popup is filled.
  const char* thanks =
      record.LastMileStoneOrder > record.paidMilestones() ? "str_seasonal_end_toast" : "str_seasonal_end_thanks";
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupMessage>(
      {&ui, [thanks](PopupMessage& popup) { popup.Show(localized("str_seasonal_end_title"), localized(thanks)); }},
      std::move(onClose));
}

// However it is closed: nothing can be played any more where the player stands.
static void leadHome() {
  tellEventIsOver([] { GameRoot::InGameSystem().ChangeInGameMode(GameType::Main, false); });
}

void connectEventPages() { EventSystem::OnEventOver.set({&GameRoot::UISystem(), leadHome}); }
