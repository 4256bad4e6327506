// A gift of the guest of the month that is sold: no row of the game's own table is.
#include "engine/Object.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "events/pages/PageEventOnetime.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"

namespace {

// Puts a price on a guest's gift, clicks it on the page and checks that it is claimed only after
// the player has said yes.
TEST_F(GameScreen, AGuestMaySellAGift) {
  // The row belongs to the shared table, which outlives this test. It is changed in place, so the
  // page finds the product, and the last line has to reset it.
  auto& row = const_cast<Quenfel::OneTimeEventRewardData&>(*OneTimeEventSystem::rewardOf(1));
  row.product_id = "gift_of_the_guest";
  TimeSystem::stopAt(GameTime::of(2026, 3, 10));
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::OpenOneTimeEvent, 1);
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::OpenOneTimePageFirst, 1);
  auto& guests = GameRoot::OneTimeEventSystem();
  guests.Create();
  guests.CurUserData()->Level = 1;

  ui.OpenUI<PageEventOnetime>();
  run(1);
  auto& gift = *ui.GetUI<PageEventOnetime>()->itemList;
  EXPECT_FALSE(gift.freeBtn->object.activeSelf());
  EXPECT_EQ(gift.cashBtnText->text(), "9999$") << "the store doesn't know it";
  // This click only brings up the question; the gift is still unclaimed a second later.
  gift.cashBtn->click();
  run(1);
  EXPECT_FALSE(guests.CurUserData()->isClaimed(1)) << "the player is asked first";
  ui.GetUI<PopupMessageTwoButton>()->OnClickYes();
  run(1);
  EXPECT_TRUE(guests.CurUserData()->isClaimed(1));
  // The claim has to bring the reward too, not just mark it as taken.
  EXPECT_EQ(GameRoot::UserData().Cash, 20);
  row.product_id = "";
}

}  // namespace
