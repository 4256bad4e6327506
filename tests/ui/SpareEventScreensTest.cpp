// Spare screens of the event: each opens, and its buttons do what they say.
#include "engine/driver/Commands.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/EventMap.hpp"
#include "events/pages/EventMessages.hpp"
#include "framework/TimeSystem.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"
#include "ui/GameScreen.hpp"

using engine::Object;

namespace {

// A fixture for the event's screens. The base GameScreen is built first, then the clock stands
// still on a fixed day before the event system starts. Keep that order, so that whatever Init()
// reads of the time is the same on each run.
class SpareEventScreens : public GameScreen {
protected:
  SpareEventScreens() {
    TimeSystem::stopAt(GameTime::of(2026, 12, 25));
    GameRoot::EventSystem().Init();
  }
  Object* screen(const char* name) { return screenRoot().find(name); }
  Object& screenRoot() { return *ui.UIRootT; }
  // A screen that isn't found below the root counts as not shown, so callers needn't tell "gone"
  // from "hidden".
  bool isShown(const char* name) {
    auto* object = screen(name);
    return object && object->active();
  }
};

TEST_F(SpareEventScreens, OpenAndFollowTheirKeys) {
  struct Case {
    const char *screen, *key;
    // Null means that the click only has to close the screen.
    const char* next;  // what the button opens
  };
  for (auto [name, key, next] : std::initializer_list<Case>{{"PageEventMap", "closeBtn", nullptr},
                                                            {"PopupEventTeaser", "closeBtn", nullptr},
                                                            {"PopupEventClearPromo", "purchaseBtn", nullptr},
                                                            {"PopupEventClearPromo", "leaveBtn", "PageEventMap"},
                                                            {"PopupEventContinue", "closeBtn", nullptr},
                                                            {"PopupEventContinueGiveUp", "closeBtn", nullptr},
                                                            {"PageContinuePackage", "closeBtn", nullptr},
                                                            {"PopupEventMissionClear", "closeBtn", nullptr},
                                                            {"PopupEventEnd", "closeBtn", nullptr},
                                                            {"PopupEventLastMessage", "closeBtn", nullptr}}) {
    SCOPED_TRACE(name);
    ui.openNamed(name);
    run(1);
    // ASSERT ends the whole test here, as the next step would follow a null pointer.
    ASSERT_TRUE(isShown(name));
    screen(name)->find(key)->get<engine::Button>()->click();
    run(1);
    EXPECT_FALSE(isShown(name));
    if (next) EXPECT_TRUE(isShown(next));
    // leaveBtn has opened PageEventMap by now. Nothing of one case may stay to be counted in the
    // next.
    ui.ClosePopupAll();
    run(1);
  }
}

TEST_F(SpareEventScreens, TheMapShowsWhatIsOnAndWhatComes) {
  ui.OpenUI<PageEventMap>();
  run(1);
  auto& page = *ui.GetUI<PageEventMap>();
  int theme = GameRoot::EventSystem().CurOpenedEventTheme();
  // Rows are compared with the running theme by number. If that is 20002, row 20001 shows CompObj,
  // row 20002 shows EnterBtn, and row 20003 shows neither.
  for (auto& row : page.Maps) {
    EXPECT_EQ(row->EnterBtn->object.activeSelf(), row->MapIdx == theme);
    EXPECT_EQ(row->CompObj->activeSelf(), row->MapIdx < theme);
  }
  EXPECT_FALSE(page.ScheduleBtn->object.activeSelf()) << "the player has never been to an event";
  page.OnClickShowInfo(20002, 0);
  EXPECT_TRUE(page.mapInfo->rightTail->activeSelf());
}

// So do these: a reward of any kind, and motions that only some themes have.
TEST_F(SpareEventScreens, RewardsOfAnyKindArePaid) {
  auto& user = GameRoot::UserData();
  struct Case {
    int type, idx;
    size_t costumes;
    int gems;
  };
  // All cases pay the same user, so the numbers are running totals: type -1 adds nothing, the
  // manager adds one costume, and the currency adds 30 gems while the costume stays.
  for (auto [type, idx, costumes, gems] :
       {Case{-1, 2, 0, 0}, {Config::RewardType::Manager, 7, 1, 0}, {Config::RewardType::Currency, 2, 1, 30}}) {
    // 4 comes back as the costume's grade and 30 as the gems. The manager gets the 30 too, but
    // Cash must stay 0.
    GameRoot::EventSystem().SetReward(type, idx, 4, 30);
    EXPECT_EQ(user.CostumeData.size(), costumes) << type;
    EXPECT_EQ(user.Cash, gems) << type;
  }
  EXPECT_EQ(user.CostumeData[0].CostumeIdx, 7);
  EXPECT_EQ(user.CostumeData[0].CostumeGrade, 4);

  // The Anis line gives the component a motion for theme 20002 alone, so 20001 stands for a theme
  // without one.
  auto& dancer = *show("Group Cat with=EventCharacterAniController\n  Anis EventTheme=20002 AniName=Dance")
                      .get<EventCharacterAniController>();
  EXPECT_TRUE(dancer.HaveThemeAni(20002));
  EXPECT_FALSE(dancer.HaveThemeAni(20001));
}

}  // namespace
