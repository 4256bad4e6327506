/*
 * Lists the current missions, each with its progress, reward and a shortcut. Init hands each slot
 * of the user's mission array to a row, and the row then follows the progress by itself. Taking a
 * reward fills the slot with another mission and calls Init again through the callback each row
 * was given. The row's button either collects the reward or closes the page and leads to the place
 * of the mission.
 */
#include "orders/pages/PageMission.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/pages/MissionRewards.hpp"
#include "orders/pages/MissionShortcut.hpp"

#include <algorithm>

static engine::Known<PageMissionComponent> row{"PageMissionComponent"};
static KnownScreen<PageMission> known{"PageMission", [](PageMission& page) { page.Init(); }};

// --- one mission ---

void PageMissionComponent::fields(engine::Fields& f) {
  using Row = PageMissionComponent;
  f.add<&Row::MissionImgFront, &Row::MissionImgBack, &Row::RewardImg, &Row::ClearRewardImg, &Row::MissionDescText,
        &Row::RewardText, &Row::ClearRewardText, &Row::SliderValueText, &Row::SliderValue, &Row::MissionClearBtn,
        &Row::ShortcutBtn, &Row::RewardObj, &Row::ShortcutObj>(this);
}
void PageMissionComponent::loaded() {
  MissionClearBtn->onClick.add({this, &PageMissionComponent::OnClickMissionReward});
  ShortcutBtn->onClick.add({this, &PageMissionComponent::OnClickShortcut});
}

void PageMissionComponent::Set(int index, engine::Callback<> clearaction) {
  // Dropped before the early return below, so that a row whose slot is now empty no longer follows
  // its old mission.
  disposables.clear();
  auto* mission = Tables::GetTable<Mission>().GetData(index);
  auto* progress = GameRoot::MissionSystem().FindMission(index);
  // A mission needs both its table row and its progress; if either is missing, the row is hidden
  // and the rest stays untouched.
  object.setActive(mission && progress);
  if (!mission || !progress) return;
  RewardClearAction = std::move(clearaction);
  MissionIndex = index;
  MissionType = mission->mission_type;
  MissionClearValue = mission->value;
  MissionImgBack->setSprite(Config::GetHUDImage(mission->back));
  MissionImgFront->setSprite(Config::GetHUDImage(mission->front));
  MissionDescText->setText(GameRoot::MissionSystem().GetMissionDesc(index));

  BigInteger reward = mission->mission_reward;
  bool isMoney = mission->mission_reward_index == Config::CurrencyID::Money;
  // Money is shortened, while other currencies are written out in full.
  std::string amount = isMoney ? QfUtility::CalculateMoneyToString(reward) : reward.text();
  for (auto& picture : {RewardImg, ClearRewardImg})
    picture->setSprite(Config::GetCurrencyImg(mission->mission_reward_index));
  for (auto& text : {RewardText, ClearRewardText}) text->setText("+" + amount);
  // The subscription comes last, since SetSlider relies on the type and goal stored above.
  progress->MissionValueProperty.subscribe(disposables, [this](const BigInteger& value) { SetSlider(value); });
}

void PageMissionComponent::SetSlider(const BigInteger& curmissionvalue) {
  // Only the text stops at the goal: 150 of 100 reads as 100 of 100, while the slider gets its
  // share from the uncapped value.
  auto& shown = std::min(curmissionvalue, MissionClearValue);
  SliderValueText->setText(missionAmount(MissionType, shown) + "/" + missionAmount(MissionType, MissionClearValue));
  SliderValue->set(missionShare(curmissionvalue, MissionClearValue), 100);
  bool isDone = curmissionvalue >= MissionClearValue;
  // Once the goal is reached the collect button takes the place of the reward and the shortcut.
  // Before that, the shortcut appears only for types that lead somewhere.
  MissionClearBtn->object.setActive(isDone);
  RewardObj->setActive(!isDone);
  ShortcutObj->setActive(!isDone && ProjectUtility::HasMissionShortcut(MissionType));
}

void PageMissionComponent::OnClickMissionReward() {
  auto& place = MissionClearBtn->object.place;
  // If the reward is refused, the row stays as it is and the page is not refilled.
  if (!takeMissionReward(MissionIndex, place.toWorld(place.box().center()))) return;
  ShortcutBtn->rest(secondTap);
  // This runs Init, which fills all rows again, as the slot now holds another mission.
  RewardClearAction();
}

void PageMissionComponent::OnClickShortcut() {
  auto* row = Tables::GetTable<Mission>().GetData(MissionIndex);
  // While a reward waits, a tap on the shortcut collects it instead of leaving the page.
  if (MissionClearBtn->object.activeSelf()) return OnClickMissionReward();
  if (!row || !ProjectUtility::HasMissionShortcut(MissionType)) return;
  // The page closes before the jump, since the jump may move the view of the stage beneath it.
  GameRoot::UISystem().CloseUI<PageMission>();
  ProjectUtility::MissionShortcut(MissionType, row->mission_object_idx);
}

// --- the page ---

void PageMission::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageMission::MissionComponentList, &PageMission::allClearObj>(this);
}
void PageMission::loaded() { FullScreenUI::loaded(); }

void PageMission::Init() {
  auto& slots = GameRoot::UserData().CurMode->MissionOrderArray;
  // The shorter of the two lists decides: with three rows and five slots only three are filled.
  for (size_t i = 0; i < MissionComponentList.size() && i < slots.size(); ++i)
    MissionComponentList[i]->Set(slots[i], {this, &PageMission::Init});
  // A number of 0 or less marks an empty slot. All slots are asked here, even those that have no
  // row.
  allClearObj->setActive(std::ranges::all_of(slots, [](int mission) { return mission <= 0; }));
}
