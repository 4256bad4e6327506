/*
 * Lists the season's missions in table order and keeps each row in step with the player's record
 * of it. LumberMissionComponent hands every row its table entry; the row then finds the record by
 * index and subscribes to it. The list is filled again when it is enabled, and when new records
 * replace those the rows were following.
 */
#include "pass/pages/PassMissions.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "game/GameRoot.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"

static engine::Known<ItemLumberMission> row{"ItemLumberMission"};
static engine::Known<LumberMissionComponent> all{"LumberMissionComponent"};

// --- one mission ---

void ItemLumberMission::fields(engine::Fields& f) {
  using Row = ItemLumberMission;
  f.add<&Row::txt_rewardValue, &Row::txt_missionContents, &Row::txt_progessValue, &Row::txt_clearStatus,
        &Row::progressSlider, &Row::img_Clear>(this);
}

void ItemLumberMission::Set(const Quenfel::LumberPassMissionData& missionData) {
  // Rows are filled repeatedly, so the subscriptions to the mission shown before must go first.
  disposables.clear();
  txt_rewardValue->setText("+" + std::to_string(missionData.reward_value));
  std::string text = localized(missionData.desc);
  // For reward_type 0 the text is shown as it is; for other types clear_value goes into its
  // placeholder, so a {0} with a clear_value of 30 reads 30.
  txt_missionContents->setText(missionData.reward_type == 0 ? text : formatText(text, missionData.clear_value));
  auto* mission = passRecord().LumberMissionInfoDic.find(missionData.index);
  if (!mission) return;
  mission->LumberMissionValueProperty.onChange(disposables, [this, &missionData](auto&) { refresh(missionData); });
  mission->clearCountProperty.onChange(disposables, [this, &missionData](int) { refresh(missionData); });
  // This one is subscribed last and with subscribe, so the first refresh runs once, after the
  // other two are in place.
  mission->IsLumberMissionClearProperty.subscribe(disposables, [this, &missionData](bool) { refresh(missionData); });
}

void ItemLumberMission::refresh(const Quenfel::LumberPassMissionData& row) {
  // The record must exist here: refresh is reached only through subscriptions that Set makes after
  // finding it.
  auto& mission = *passRecord().LumberMissionInfoDic.find(row.index);
  int progress = mission.MissionValue().toInt();
  txt_progessValue->setText(formatText("{0}/{1}", progress, row.clear_value));
  progressSlider->set(float(progress), float(row.clear_value));
  txt_clearStatus->setText(formatText("{0}/{1}", mission.clearCountProperty.get(), row.clear_count));
  img_Clear->setActive(mission.IsMissionClear());
}

// --- all of them ---

void LumberMissionComponent::fields(engine::Fields& f) {
  f.add<&LumberMissionComponent::txt_MissionResetRemindTime, &LumberMissionComponent::originLumberMissionItem>(this);
}
void LumberMissionComponent::loaded() {
  missionItems = Rows(*originLumberMissionItem);
  GameRoot::LumberPassSystem().OnNewRecords.add({this, [this] {
                                                   // The event also comes while the list is off; it can
                                                   // be skipped then, because enabled() calls Init
                                                   // anyway.
                                                   if (isWorking()) Init();
                                                 }});
}
void LumberMissionComponent::enabled() {
  Init();
  GameRoot::LumberPassSystem().MissionResetRemindTime.subscribe(disposables, [this](int seconds) {
    txt_MissionResetRemindTime->setText(
        localized("str_lumberpass_mission_refresh", ProjectUtility::GetTimeStringFormattingLong(seconds)));
  });
}
// Doesn't touch disposables, which hold only the timer here, so it can run again without a second
// timer subscription.
void LumberMissionComponent::Init() {
  missionItems.show(Tables::GetTable<LumberPassMission>().DataList(),
                    [](ItemLumberMission& item, auto& mission) { item.Set(mission); });
}
