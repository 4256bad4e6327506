// Developers give an event its own dates and theme, and the game restarts with it: EventSystem opens it between them.
#include "debug/CheatWindow.hpp"
#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/Values.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/ConfigTypes.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/popups/PopupMessage.hpp"

#include <fmt/core.h>

// Both values live in the preferences, so they outlast the restart that puts them to use.
static constexpr const char *dateKey = "CHEAT_EVENT_DATE", *themeKey = "CHEAT_EVENT_THEME";
static engine::Preferences& preferences() { return engine::App::current().preferences(); }

void CheatWindow::OnClick_EventSetting() {
  Show();
  turnTo(*cGroup_Event, *cGroup_Main);
  OnClick_SetEventDetail("Detail_Time");
}

// Joins the number of the kind and both dates with underscores. A new choice replaces the old one,
// as there is a single key.
static void keep(ConfigTypes::EventType kind, const std::string& start, const std::string& end) {
  preferences().set(dateKey, fmt::format("{}_{}_{}", int(kind), start, end));
}

// A key ends with the kind of event; "now_" takes the dates of the event that is open, "Detail_" those of the fields.
void CheatWindow::OnClick_SetEventDetail(const std::string& key) {
  using Kind = ConfigTypes::EventType;
  // Only fills in the fields, with the present time and the time 432000 seconds (five days) later.
  // Nothing is stored and no restart is asked for.
  if (key == "Detail_Time") {
    constexpr double length = 5 * 86400;
    GameTime now = TimeSystem::GetCurTime();
    inputField_EventStart->setText(now.text());
    inputField_EventEnd->setText(now.plusSeconds(length).text());
    return;
  }
  auto* open = EventSystem::eventOf(GameRoot::EventSystem().CurOpenedEventIdx);
  // Without an open event there are no dates to copy, so the method ends before it stores
  // anything. Past this line `open` may still be null, but only for keys that don't read it.
  if (key.starts_with("now_") && !open) return;
  // A key with an ending other than "_Sewing" counts as StageMap.
  Kind kind = key.ends_with("_Sewing") ? Kind::Sewing : Kind::StageMap;
  if (key.starts_with("Detail_")) keep(kind, inputField_EventStart->text(), inputField_EventEnd->text());
  if (key.starts_with("now_")) keep(kind, open->start_date, open->end_date);
  if (key.ends_with("_Stage")) {
    int theme = 0;
    if (!engine::read(inputField_EventTheme->text(), theme)) return;
    preferences().set(themeKey, theme);
  }
  askToRestart([] {
    auto& record = eventRecord();
    // The week stays initialised only if it was so already and the record has the theme just
    // chosen: with 3 in the record and 5 in the preferences it becomes false.
    record.isWeekInit = record.isWeekInit && record.EventTheme == preferences().number(themeKey);
    record.buyContinue = false;
  });
}

void CheatWindow::OnClick_RemoveEventDate() {
  preferences().remove(dateKey);
  askToRestart([] {});
}

// Takes a plain function pointer, so the lambdas handed in can't capture anything. It is called
// without a check and must not be null, which is why a caller with nothing to do passes an empty
// lambda.
void CheatWindow::askToRestart(void (*before)()) {
  object.setActive(false);
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupMessage>({&ui, [&ui, before](PopupMessage& popup) {
                             popup.Show("게임 재시작", "이벤트 기간을 적용을 위해 게임을 재시작합니다.",
                                        {&ui, [before] {
                                           // Has to come before the reload, so that the record is
                                           // already changed when the game starts again.
                                           before();
                                           GameRoot::ReLoadGame();
                                         }});
                           }});
}
