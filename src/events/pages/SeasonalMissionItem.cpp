/*
 * Runs one mission cell through its states: Progress while the bar fills, Complete when the reward
 * can be taken, Finish afterwards. Set picks the starting state and subscribes to the mission's
 * value; each new value moves the bar, and the full bar brings Complete. A tap in that state
 * claims the reward, which ends the subscription and calls the owner's callback. Set has to come
 * before the cell is used, since it supplies the mission and the callback.
 */
#include "events/pages/SeasonalMissionItem.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventSystem.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "managers/Gifts.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/pages/MissionRewards.hpp"
#include "orders/pages/MissionShortcut.hpp"
#include "ui/widgets/GlidingBar.hpp"
#include "ui/widgets/Icons.hpp"

#include <algorithm>

static engine::Known<SeasonalMissionItem> known{"SeasonalMissionItem"};

void SeasonalMissionItem::fields(engine::Fields& f) {
  using Item = SeasonalMissionItem;
  f.add<&Item::MissionBtn, &Item::progressObj, &Item::completeObj, &Item::finishObj, &Item::progressSlider,
        &Item::progressText, &Item::MissionDescText, &Item::CompleteMissionDescText, &Item::RewardImg,
        &Item::ClearRewardImg>(this);
}
void SeasonalMissionItem::loaded() {
  MissionBtn->onClick.add({this, &SeasonalMissionItem::OnClickMission});
  // The change to Complete hangs on the bar, not on the value, so the cell stays in Progress until
  // the bar reports that it is full.
  progressSlider->OnFull = {this, [this] { ChangeState(MissionState::Complete); }};
  GameRoot::UISystem().AddLocalizeRefresh(*this);
}
// Undoes the registration made in loaded; otherwise a change of language would call a cell that is
// gone.
void SeasonalMissionItem::destroyed() { UISystem::RemoveLocalizeRefresh(*this); }

// Looked up anew at each call with the theme that is open now, so the result can change between
// calls and is null when the table has no such mission. Callers check for that.
const Quenfel::SeasonalMissionData* SeasonalMissionItem::row() const {
  return Tables::GetTable<SeasonalMission>().GetData({GameRoot::EventSystem().CurOpenedEventTheme(), MissionIdx});
}

void SeasonalMissionItem::Set(int index, engine::Callback<> check) {
  checkMiniGame = std::move(check);
  state = MissionState::None;
  // Drops the subscription to the previous mission before the index changes, so that its values
  // can no longer reach this cell.
  disposables.clear();
  MissionIdx = index;
  auto* progress = GameRoot::MissionSystem().FindMission(index);
  auto* mission = row();
  // A mission that is unknown, has no row or is already cleared ends here as Finish, with no texts
  // set and nothing subscribed.
  if (!progress || !mission || progress->IsMissionClear()) return ChangeState(MissionState::Finish);
  RefreshText();
  for (auto& picture : {RewardImg, ClearRewardImg})
    picture->setSprite(ProjectUtility::GetRewardIconImg(mission->mission_reward_type, mission->mission_reward_index));
  progressSlider->jump(0);
  // The state is set before subscribing because UpdateMission ignores values in any state but
  // Progress. A mission whose value has already reached its goal starts as Complete without
  // waiting for the bar.
  ChangeState(progress->MissionValue() >= mission->value ? MissionState::Complete : MissionState::Progress);
  progress->MissionValueProperty.subscribe(disposables, [this](const BigInteger& value) { UpdateMission(value); });
}

void SeasonalMissionItem::RefreshText() {
  int theme = GameRoot::EventSystem().CurOpenedEventTheme();
  for (auto& text : {MissionDescText, CompleteMissionDescText})
    text->setText(GameRoot::MissionSystem().GetSeasinalMissionDesc(theme, MissionIdx));
}

void SeasonalMissionItem::ChangeState(MissionState next) {
  state = next;
  progressObj->setActive(next == MissionState::Progress);
  completeObj->setActive(next == MissionState::Complete);
  finishObj->setActive(next == MissionState::Finish);
  MissionBtn->setInteractable(next != MissionState::Finish);
  // A finished mission needs no more values; Complete keeps the subscription, though UpdateMission
  // ignores what it brings.
  if (next == MissionState::Finish) disposables.clear();
}

void SeasonalMissionItem::UpdateMission(const BigInteger& value) {
  auto* mission = row();
  if (!mission || state != MissionState::Progress) return;
  progressText->setText(missionAmount(mission->mission_type, value) + "/" +
                        missionAmount(mission->mission_type, mission->value));
  // missionShare counts in hundredths, while the bar takes the share as a fraction of one.
  progressSlider->set(missionShare(value, mission->value) / 100);
}

void SeasonalMissionItem::OnClickMission() {
  auto* mission = row();
  if (!mission || state == MissionState::Finish) return;
  // Only Complete leads to the claim. Any other state that gets this far goes to the place where
  // the mission is done.
  if (state == MissionState::Complete) return claim(*mission);
  ProjectUtility::MissionShortcut(mission->mission_type, mission->mission_object_idx);
}

// Of other currencies than money there is as much as the mission asked for.
static void giveReward(const Quenfel::SeasonalMissionData& mission, engine::Vec2 from) {
  if (mission.mission_reward_type == Config::RewardType::Currency) {
    // For a mission with value 20 and mission_reward 500, money passes on 500 and another currency
    // 20.
    bool isMoney = mission.mission_reward_index == Config::CurrencyID::Money;
    return ProjectUtility::PlayGoodsEffect(mission.mission_reward_type, mission.mission_reward_index,
                                           isMoney ? mission.mission_reward : mission.value, {.startPos = from});
  }
  // Rewards that are not currency are granted as one piece, whatever mission_reward says, and the
  // result of the grant is what gets shown.
  Gifts::show(Gifts::grant({{mission.mission_reward_type, mission.mission_reward_index, 1}},
                           {.sawmill = GameType::Event, .opened = Gifts::Opened::AllBoxes}));
}

// `mission` is the table's row, not a copy, and is still read after the mission has been cleared.
void SeasonalMissionItem::claim(const Quenfel::SeasonalMissionData& mission) {
  static constexpr int missionsAtOnce = 3;
  // The bundle numbers the missions in threes from 1: indices 1 to 3 give (index - 1) / 3 + 1 = 1,
  // and index 4 gives 2.
  QfAnalyticsProp::AllEvent("m_season_mission_clear", {{"stage", mission.theme_index},
                                                       ProjectUtility::logMainStage(),
                                                       {"level", mission.index},
                                                       {"bundle", (mission.index - 1) / missionsAtOnce + 1},
                                                       ProjectUtility::logSection()});
  GameRoot::MissionSystem().ClearMission(MissionIdx);
  // Set before the reward is given, so that a further tap finds Finish and cannot claim again.
  ChangeState(MissionState::Finish);
  auto& place = object.place;
  // The effect starts from the middle of this cell, turned into world coordinates.
  giveReward(mission, place.toWorld(place.box().center()));
  // Comes last, so the callback finds the mission cleared and the reward given.
  checkMiniGame();
}
