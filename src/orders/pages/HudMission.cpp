/*
 * Shows one mission at a time and moves on when its reward is taken or its clear flag changes. Set
 * does the whole change: it drops what was followed for the former mission, fills the panel from
 * the table row and follows the new progress, which SetSlider turns into the bar and the buttons.
 * The subscription for the guide's hand lies in the same set as those of the mission, so they end
 * together.
 */
#include "orders/pages/HudMission.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/pages/MissionRewards.hpp"
#include "orders/pages/MissionShortcut.hpp"
#include "stage/effects/GuideHands.hpp"
#include "stage/EffectSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <utility>

static engine::Known<HudMission> known{"HudMission"};

static constexpr int lastWithDot = 6;    // later missions need no more attention than the panel itself
static constexpr int firstPurchase = 2;  // the mission whose reward a hand points at

// Null when the table has no such mission, which is how Set learns that the panel must go away.
static const Quenfel::MissionData* rowOf(int mission) { return Tables::GetTable<Mission>().GetData(mission); }

void HudMission::fields(engine::Fields& f) {
  f.add<&HudMission::MissionFrontImg, &HudMission::MissionBackImg, &HudMission::MissionDescText,
        &HudMission::SliderValueText, &HudMission::SliderValue, &HudMission::RewardBtn, &HudMission::ShortcutBtn,
        &HudMission::RewardImg, &HudMission::ClearRewardImg, &HudMission::ShortcutObj, &HudMission::MissionReddot>(
      this);
}

void HudMission::loaded() {
  RewardBtn->onClick.add({this, &HudMission::OnClickReward});
  ShortcutBtn->onClick.add({this, &HudMission::OnClickShortcut});
  GameRoot::UISystem().AddLocalizeRefresh(*this);
}
void HudMission::enabled() { Set(GameRoot::MissionSystem().FirstClearMissionOrder()); }
void HudMission::disabled() {
  // A hidden panel follows nothing; enabled builds it all again through Set.
  disposable.clear();
  if (GameRoot::isRunning()) stopPointing();
}
void HudMission::destroyed() { UISystem::RemoveLocalizeRefresh(*this); }

void HudMission::RefreshText() { MissionDescText->setText(GameRoot::MissionSystem().GetMissionDesc(MissionIndex)); }

void HudMission::Set(int index) {
  disposable.clear();
  stopPointing();
  auto* row = rowOf(index);
  // Must be read before setActive. Activating runs enabled, which calls Set a second time, and
  // that inner call fills the panel. If the outer one went on as well, the mission would be
  // followed twice.
  bool wasShown = object.activeSelf();
  object.setActive(row != nullptr);
  if (!row || !wasShown) return;  // shown again it has already set itself
  // These three are stored before RefreshText and follow, because the description and SetSlider
  // are worked out from them.
  MissionIndex = index;
  MissionType = row->mission_type;
  MissionClearValue = row->value;
  MissionFrontImg->setSprite(Config::GetHUDImage(row->front));
  MissionBackImg->setSprite(Config::GetHUDImage(row->back));
  for (auto& picture : {RewardImg, ClearRewardImg})
    picture->setSprite(Config::GetCurrencyImg(row->mission_reward_index));
  RefreshText();
  if (auto* mission = GameRoot::MissionSystem().FindMission(index)) follow(*mission);
}

void HudMission::follow(MissionData& mission) {
  mission.MissionValueProperty.subscribe(disposable, [this](const BigInteger& value) { SetSlider(value); });
  mission.IsMissionClearProperty.onChange(disposable, [this](bool) {
    int next = GameRoot::MissionSystem().FirstClearMissionOrder();
    // While the same mission stays first nothing is rebuilt.
    if (next != MissionIndex) Set(next);
  });
}

void HudMission::SetSlider(const BigInteger& curmissionvalue) {
  SliderValueText->setText(missionAmount(MissionType, curmissionvalue) + "/" +
                           missionAmount(MissionType, MissionClearValue));
  // The share is already in percent, hence the fixed 100: 20 of 50 sets the bar to 40.
  SliderValue->set(missionShare(curmissionvalue, MissionClearValue), 100);

  bool isDone = curmissionvalue >= MissionClearValue;
  // Reward button and shortcut sign exclude each other: a finished mission no longer leads
  // anywhere, it only pays.
  bool leadsOn = !isDone && ProjectUtility::HasMissionShortcut(MissionType);
  RewardBtn->object.setActive(isDone);
  RewardImg->object.setActive(!isDone);
  ShortcutObj->setActive(leadsOn);
  MissionReddot->setActive(leadsOn && MissionIndex <= lastWithDot);
  if (isDone && MissionIndex == firstPurchase) pointAtReward();
}

// --- the guide's hand ---

// There is one hand: it comes when the panel on which it may still point has closed, and makes way for tutorials.
void HudMission::pointAtReward() {
  // SetSlider comes here with every further value of the finished mission; only the first call may
  // subscribe.
  if (std::exchange(isPointing_, true)) return;
  auto point = [this] {
    auto& button = RewardBtn->object;
    // Tested when the wait is over, not when it begins: by then the reward may be taken or a
    // tutorial may be running.
    if (isPointing_ && !GameRoot::TutorialSystem().TutoStart)
      GameRoot::EffectSystem().Play<GuideHands>(button.place.worldPosition(), {}, &button);
  };
  GameRoot::TutorialSystem().TutoStart.subscribe(disposable, [this, point](bool isRunning) {
    // isPointing_ stays true, so the hand comes back when the tutorial ends.
    if (isRunning) return GameRoot::EffectSystem().Stop<GuideHands>();
    GameRoot::WaitNoPopupCallback({this, point}, 0);
  });
}
void HudMission::stopPointing() {
  // Clearing the flag also disarms a wait that is still pending. The tutorial subscription is not
  // ended here; Set and disabled clear it just before.
  if (std::exchange(isPointing_, false)) GameRoot::EffectSystem().Stop<GuideHands>();
}

// --- taps ---

void HudMission::OnClickShortcut() {
  auto* mission = GameRoot::MissionSystem().FindMission(MissionIndex);
  // A tap anywhere on the shortcut button takes the reward once the mission is done.
  if (mission && mission->IsPossibleClear()) return OnClickReward();
  if (auto* row = rowOf(MissionIndex)) ProjectUtility::MissionShortcut(row->mission_type, row->mission_object_idx);
}

void HudMission::OnClickReward() {
  // Kept because taking the reward moves the missions on, and the callback in follow can change
  // MissionIndex before the comparison below.
  int taken = MissionIndex;
  auto& place = RewardBtn->object.place;
  if (!takeMissionReward(taken, place.toWorld(place.box().center()))) return;
  // The panel shows the next mission at once, and a quick second tap would otherwise follow that
  // one's shortcut.
  ShortcutBtn->rest(secondTap);
  if (taken == firstPurchase) GameRoot::UISystem().openNamed("PopupReview");
  Set(GameRoot::MissionSystem().FirstClearMissionOrder());
}
