/*
 * Shows a week of daily gifts. The page gives each cell its day, and the cell compares it with
 * AttIdx, the last day reached, and RewardIdx, the days already taken. When the countdown in the
 * next day's cell runs out, it has the page update all cells. Nothing here changes the record:
 * taking a gift is left to clickCb.
 */
#include "pass/pages/PageAttendance.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/AttendanceData.hpp"
#include "pass/AttendanceSystem.hpp"

static KnownScreen<PageAttendance> known{"PageAttendance"};
static engine::Known<ItemAttendance> day{"ItemAttendance"};
static engine::Known<ItemAttendanceBig> lastDay{"ItemAttendanceBig"};

static AttendanceData& data() { return *GameRoot::UserData().AttData; }
static double secondsLeft() {
  return GameRoot::AttendanceSystem().NextResetTime.secondsSince(TimeSystem::GetCurTime());
}

// --- a day ---

void ItemAttendance::fields(engine::Fields& f) {
  using Cell = ItemAttendance;
  f.add<&Cell::Btn, &Cell::DayText, &Cell::timeText, &Cell::Check, &Cell::Reddot, &Cell::TimeObj>(this);
}
void ItemAttendance::loaded() {
  Btn->onClick.add({this, [this] {
                      // The same condition as for the red dot, so a click does something only
                      // where the dot shows.
                      if (data().AttIdx >= Day && !data().RewardIdx.contains(Day)) clickCb(Day);
                    }});
}
void ItemAttendance::Set(int day) {
  Day = day;
  DayText->setText(formatText("DAY {0}", day));
  UpdateStatus();
}

void ItemAttendance::UpdateStatus() {
  bool isTaken = data().RewardIdx.contains(Day);
  // With AttIdx 3, day 4 counts down, days 1 to 3 show a check or a dot, and day 5 shows none of
  // them.
  bool isNext = Day == data().AttIdx + 1 && secondsLeft() > 0;
  Check->setActive(isTaken);
  Reddot->setActive(data().AttIdx >= Day && !isTaken);
  TimeObj->setActive(isNext);
  // Comes before the start, or each update would add another countdown to the same text.
  stopRoutines();
  if (isNext && isWorking()) start(countDown());
}
engine::Routine ItemAttendance::countDown() {
  for (; secondsLeft() > 0; co_await engine::seconds(1))
    timeText->setText(ProjectUtility::GetTimeStringFormattingTwoDigit(int(secondsLeft())));
  // Has to stay the last step: the refresh reaches this cell too and stops its routines. No time
  // is left by then, so the countdown doesn't start again.
  object.above<PageAttendance>()->RefreshAttendance();
}

// --- the week ---

void PageAttendance::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PageAttendance::descText, &PageAttendance::AttItems>(this);
}
void PageAttendance::OnShowBefore() {
  static constexpr int week = 7;
  UIBase::OnShowBefore();
  int taken = 0;
  while (taken < week && data().RewardIdx.contains(taken + 1)) ++taken;
  // The count above stops at the first gap: with days 1, 2 and 4 taken it is 2, and the cells show
  // 1 to 7. Only a full first week moves them on to 8 to 14.
  int before = taken == week ? week : 0;
  descText->setText(localized(before ? "str_attendance_desc_2" : "str_attendance_desc"));
  for (size_t i = 0; i < AttItems.size(); ++i) AttItems[i]->Set(before + int(i) + 1);
}
void PageAttendance::RefreshAttendance() {
  for (auto& item : AttItems) item->UpdateStatus();
}
