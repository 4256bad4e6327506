/*
 * Opens the daily attendance and keeps the time of its next reset. Init either goes on to
 * UpdateAttData at once or, in the stage where the content opens, waits for the upgrade that opens
 * it. UpdateOneSeconds calls Init again when less than a second is left.
 */
#include "pass/AttendanceSystem.hpp"

#include "economy/Unlocks.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/AttendanceData.hpp"

void AttendanceSystem::Init() {
  static constexpr auto content = Config::ContentsOpenType::attendance;
  disposables.clear();
  isInit = ProjectUtility::ContentsOpenCheck(content);
  if (isInit) return UpdateAttData();
  auto* row = Tables::GetTable<ContentsOpen>().GetData(content);
  auto& mode = *GameRoot::UserData().CurMode;
  if (!row || mode.StageData.StageIdx != row->open_stage) return;
  mode.UpdatedData.onAdd(disposables, [this, order = row->open_upgrade_order](auto& done) {
    if (done == order) UpdateAttData();
  });
}

void AttendanceSystem::UpdateAttData() {
  disposables.clear();
  auto& attendance = *GameRoot::UserData().AttData;
  GameTime next = ProjectUtility::GetNextResetTime(attendance.LastAttTime);
  // Before the next reset only the time is noted; isInit stays as it was.
  if (attendance.LastAttTime && TimeSystem::GetCurTime() < next) return void(NextResetTime = next);
  isInit = attendance.UpdateAtt();
  // When attendance doesn't advance the time is emptied, and UpdateOneSeconds has nothing left to
  // do.
  NextResetTime = isInit ? ProjectUtility::GetNextResetTime(attendance.LastAttTime) : GameTime();
}

void AttendanceSystem::UpdateOneSeconds() {
  if (isInit && NextResetTime && NextResetTime.secondsSince(TimeSystem::GetCurTime()) < 1) Init();
}
