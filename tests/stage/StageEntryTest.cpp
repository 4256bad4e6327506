// What a player is shown on entering a sawmill.
#include "engine/ui/Button.hpp"
#include "framework/Loading.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopData.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PlayedGame.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/stage/PopupOfflineReward.hpp"
#include "village/VillageSystem.hpp"

#include <string>
#include <vector>

#include <gtest/gtest.h>

namespace {

using Names = std::vector<std::string>;

// The close button, the back key or a tap beside: in turns. What was earned can only be taken.
void close(UIBase& popup, size_t way) {
  // This popup has to go through its own button whatever the turn is, and nothing below may touch
  // it afterwards.
  if (auto* earnings = dynamic_cast<PopupOfflineReward*>(&popup)) return earnings->Body->btnContinue->click();
  if (way % 3 == 0 && popup.closeBtn) popup.closeBtn->click();
  if (way % 3 == 1) GameRoot::UISystem().ClosePopupBackBtn();
  // Serves the third way and also catches a popup that is still open after the other two, for
  // instance because it has no close button.
  if (!popup.IsHiding() && popup.object.activeSelf()) popup.Hide();
}

// Everything that comes up by itself, closed one after the other.
Names shownAtEntry(PlayedGame& game) {
  auto& ui = GameRoot::UISystem();
  Names shown;
  // Ends after some seconds in a row without a popup. Each popup sets the count back, so a slow
  // follower is still awaited, and the limit of 20 stops a popup that would come again for ever.
  for (int quiet = 0; quiet < 5 && shown.size() < 20; ++quiet) {
    game.play(1);
    auto* popup = ui.GetOpenPopupLastUI();
    if (!popup) continue;
    bool isHelp = popup->object.name.starts_with("PopupHelp");
    // A help popup lies over the one it belongs to, so two are open then. In all other cases a
    // second one would mean that two things came at once.
    EXPECT_EQ(ui.GetOpenPopupCount(), isHelp ? 2 : 1) << popup->object.name;
    EXPECT_FALSE(GameRoot::TutorialSystem().IsActive()) << popup->object.name;
    shown.push_back(popup->object.name);
    // The size is taken after the name was added, so the first popup gets the back key, the second
    // is hidden, and the third gets its close button.
    close(*popup, shown.size());
    quiet = 0;
  }
  EXPECT_FALSE(GameRoot::InGameSystem().isEntering());
  return shown;
}

TEST(StageEntry, ShowsOneThingAfterTheOther) {
  struct Case {
    const char* who;
    Names before;  // commands; the last one enters
    Names comes;
  };
  // All cases run in one game, each going on from where the one before ended. Changing their order
  // changes what is due.
  const Case cases[] = {
      {"a new stage without any offer", {"offers off", "stage 3"}, {"PopupStageOpen", "PageGacha"}},
      {"an event has begun",
       {"clock 340000", "stage 4"},
       {"PopupStageOpen", "PageGacha", "PageSeasonalEnter", "PopupReservation"}},
      {"a new stage", {"offers on", "stage 2"}, {"PopupStageOpen", "PageGacha", "PagePackageNoAds"}},
      {"into the event", {"event 1"}, {"PopupEventPackageBase"}},
      {"back after a short while", {"event 0"}, {}},
      {"back after ten hours, with all that is due",
       {"stage 5", "event 1", "clock 36000", "cheat due", "event 0"},
       {"PopupOfflineReward", "PopupLocalPushAgreement", "PopupRemoveAdditionReward", "PopupDetailManagerLegendary",
        "PopupPackageBase", "PopupHelpInfoInvite", "PopupInvite", "PopupReservation"}},
  };
  PlayedGame game;
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::StartPackShow, 1);
  // The due step below calls this with false, and the last case then expects the invitation among
  // its popups.
  VillageSystem::InitInvitePopup(true);
  for (auto& [who, before, comes] : cases) {
    SCOPED_TRACE(who);
    for (auto& command : before) {
      // This isn't a command of the game. It is caught here and sets several records at once, so
      // that many popups are due at the same entry.
      if (command == "cheat due") {
        auto& user = GameRoot::UserData();
        user.SetRecordValue(Config::RecordKeys::ForceShowSpecialPackage, 1);
        shopRecord().activePackageDatas.add(Config::PackageIdx::PackageSpecialOffer, GameTime{1});  // its day is over
        user.NextReservationTime = GameTime{1};
        VillageSystem::InitInvitePopup(false);
        user.AddRecordCount(Config::RecordCountKeys::PurchaseNoAdsRefundAbility7, 1);
      } else {
        game.run(command);
      }
      // What earlier commands bring up is closed and forgotten, so only the last entry is
      // compared. The address tells which command is last, even if two had the same text.
      if (&command != &before.back() && !command.starts_with("offers")) game.play(1), shownAtEntry(game);
    }
    EXPECT_EQ(shownAtEntry(game), comes);
  }
}

TEST(StageEntry, GoesOnWhenThePlayerIsAwayMeanwhile) {
  struct Case {
    const char* during;
    Names before;
    Names comes;
  };
  const Case cases[] = {
      {"a new stage", {"stage 2"}, {"PopupStageOpen", "PageGacha", "PopupOfflineReward", "PopupLocalPushAgreement"}},
      {"the earnings", {"event 1", "clock 36000", "event 0"}, {"PopupOfflineReward"}},  // asked once
  };
  PlayedGame game;
  game.run("offers off");
  for (auto& [during, before, comes] : cases) {
    SCOPED_TRACE(during);
    // After 2 seconds the entry is still going on, so the absence of two hours falls into the
    // middle of it.
    for (auto& command : before) game.run(command), game.play(2);
    game.app.away(7200);
    EXPECT_EQ(shownAtEntry(game), comes);
  }
}

TEST(StageEntry, IsCoveredFromTheFirstFrameOn) {
  PlayedGame game;
  game.run("offers off");
  for (auto way : {"village enter", "village leave", "event 1", "event 0"}) {
    SCOPED_TRACE(way);
    game.run(way);
    for (int frames = 0; frames < 120; ++frames) {
      // Looks before the frame is played, so at 0 it sees the state right after the command.
      // Without a stage and without a loading picture, the player would see an empty screen.
      EXPECT_TRUE(GameRoot::InGameSystem().CurInGame || Loading::isAnyShown()) << frames;
      game.app.frame();
    }
  }
}

}  // namespace
