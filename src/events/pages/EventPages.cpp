#include "events/pages/EventPages.hpp"

#include "events/EventSystem.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/common/PopupMessage.hpp"

// However it is closed: nothing can be played any more where the player stands.
static void leadHome() {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupMessage>({&ui,
                           [](PopupMessage& popup) {
                             popup.Show(localized("str_seasonal_end_title"), localized("str_seasonal_over"));
                           }},
                          [] { GameRoot::InGameSystem().ChangeInGameMode(GameType::Main, false); });
}

void connectEventPages() { EventSystem::OnEventOver.set(leadHome); }
