/*
 * Keeps the event's part of the HUD in step with the record: time, milestones, money and missions.
 * enabled() subscribes to the record, and a change of milestone sets the range against which the
 * money is drawn. When the bar is full it raises the milestone and draws the money again, so
 * progress runs in a circle through the slider. Missions take a path of their own: SwitchQuest()
 * chooses between the missions, the ticket button and the sign that all is done. Popups about
 * milestones are gathered and wait until no other popup is open.
 */
#include "events/pages/HudSeasonalMissionComponent.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/PopupToastMilestone.hpp"
#include "events/pages/SeasonalMissionItem.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "ui/widgets/GlidingBar.hpp"
#include "ui/widgets/Icons.hpp"
#include "ui/widgets/TweenScriptComponent.hpp"

#include <algorithm>
#include <utility>

static engine::Known<HudSeasonalMissionComponent> known{"HudSeasonalMissionComponent"};

static std::array<int, 3>& slots() { return GameRoot::UserData().CurMode->MissionOrderArray; }
static int ticketsOfGroup() { return DefineExtention::whole("seasonal_mission_groupreward"); }

void HudSeasonalMissionComponent::fields(engine::Fields& f) {
  using Hud = HudSeasonalMissionComponent;
  f.add<&Hud::MissionItems, &Hud::MissionInfoBtn, &Hud::miniGameBtn, &Hud::ticketText, &Hud::iconList, &Hud::slider,
        &Hud::timeText, &Hud::sliderText, &Hud::rewardImg, &Hud::allClearObj>(this);
}

void HudSeasonalMissionComponent::loaded() {
  miniGameBtn->onClick.add({this, &HudSeasonalMissionComponent::OnClickMiniGame});
  MissionInfoBtn->onClick.add([] { GameRoot::UISystem().openNamed("PageSeasonalEnter"); });
  // The bar is emptied first, then the milestone rises, and only then is the money drawn, against
  // the new range. The money itself hasn't changed, so its subscription wouldn't do this. If it
  // also covers the next goal, the bar is set to full again and the milestones follow one by one.
  slider->OnFull = {this, [this] {
                      slider->jump(0);
                      GameRoot::EventSystem().MileStoneOrderUp();
                      OnChangeMileStoneMoney(eventRecord().MileStoneMoneyProperty);
                    }};
  ticketText->setText("+" + std::to_string(ticketsOfGroup()));
}

void HudSeasonalMissionComponent::enabled() {
  disposables.clear();
  // Outside an event nothing is subscribed, and disabled() has nothing to clear.
  if (!GameRoot::isEvent()) return;
  auto& events = GameRoot::EventSystem();
  // A single 0 among the slots is enough to ask for missions. This comes before showMissions(),
  // which reads the slots.
  if (std::ranges::find(slots(), 0) != slots().end())
    GameRoot::MissionSystem().EventStartMissionOrder(events.CurOpenedEventTheme());
  events.EventTimeProperty.subscribe(disposables, [this](int seconds) {
    timeText->setText(ProjectUtility::GetTimeStringFormattingTwoDigit(seconds));
  });
  showMissions();
  // Subscribed before the money, because OnChangeMileStone() sets progressStart, progressEnd and
  // mileStoneMax, which the money's handler reads.
  eventRecord().MileStoneOrderProperty.subscribe(disposables, [this](int order) { OnChangeMileStone(order); });
  eventRecord().MileStoneMoneyProperty.subscribe(disposables,
                                                 [this](const BigInteger& money) { OnChangeMileStoneMoney(money); });
}

// --- milestones ---

void HudSeasonalMissionComponent::OnChangeMileStone(int order) {
  auto goalOf = [](int index) { return Tables::GetTable<SeasonalReward>().GetData({eventRecord().EventTheme, index}); };
  // The last order seen is kept in the record and not in this component, so enabling the HUD again
  // announces nothing twice. From 2 to 4 the news starts at 3; a negative value means that none
  // was seen yet, and nothing is announced.
  int last = std::exchange(eventRecord().LastMileStoneOrder, order);
  if (last >= 0 && last < order) announce(last + 1);

  auto* theme = Tables::GetTable<SeasonalThemeData>().GetData(eventRecord().EventTheme);
  for (int i = 0; i < int(iconList.size()); ++i) {
    iconList[size_t(i)]->setSprite(theme ? Config::GetBoxImage(theme->seasonal_mark) : "");
    // At order 2 the icons 0 and 1 are in colour and the rest are grey.
    iconList[size_t(i)]->grey = i >= order;
  }

  // Order 2 looks up rows 2 and 3: the bar runs from the goal of row 2 to that of row 3. Without a
  // row for the order itself it starts at zero. Without a next row the last milestone is reached
  // and its own reward stays on show; if both are missing, the old range is kept.
  auto* reached = goalOf(order);
  auto* next = goalOf(order + 1);
  mileStoneMax = !next;
  if (mileStoneMax) next = reached;
  if (!next) return;
  progressStart = reached ? reached->seasonal_goal : BigInteger();
  progressEnd = next->seasonal_goal;
  rewardImg->setSprite(ProjectUtility::GetRewardIconImg(next->seasonal_reward_type, next->seasonal_reward_idx, true));
}

// Card boxes hold money, too: whoever opens one sees first what else is in it.
void HudSeasonalMissionComponent::announce(int reached) {
  if (firstNew_) return;  // it waits with the others
  // 0 means that nothing is waiting. Only the first number is kept, as celebrate() reads the
  // latest order itself: if 3 and then 4 are reached during the wait, one toast covers 3 to 4.
  firstNew_ = reached;
  GameRoot::WaitNoPopupCallback({this, &HudSeasonalMissionComponent::celebrate}, 0);
}

void HudSeasonalMissionComponent::celebrate() {
  int from = std::exchange(firstNew_, 0), order = eventRecord().MileStoneOrderProperty;
  if (from > order) return;  // another event has begun
  PopupToastMilestone::open(from, order);
  // The toast is shown for any order, but there may be fewer icons than milestones. The index
  // below can't be negative, since from is at least 1 and order is no smaller.
  if (order > int(iconList.size())) return;
  auto& icon = iconList[size_t(order - 1)]->object;
  if (auto* motion = icon.get<TweenScriptComponent>()) motion->Restart();
  if (auto* effect = icon.find("Fx_GoodsHit")) effect->setActive(true);
}

void HudSeasonalMissionComponent::OnChangeMileStoneMoney(const BigInteger& money) {
  sliderText->setText(QfUtility::CalculateMoneyToShortString(money) + "/" +
                      QfUtility::CalculateMoneyToShortString(progressEnd));
  if (mileStoneMax) return slider->jump(1);
  // A range that is empty or reversed counts as reached, which also keeps the division below from
  // dividing by zero.
  bool isReached = money >= progressEnd || progressEnd <= progressStart;
  // Multiplied by 100 before the division, so that whole numbers keep the percent: from 100 to
  // 300, money of 150 gives 50 * 100 / 200 = 25, and the bar goes to 0.25.
  slider->set(isReached ? 1 : float(((money - progressStart) * 100 / (progressEnd - progressStart)).toDouble()) / 100);
}

// --- missions ---

void HudSeasonalMissionComponent::showMissions() {
  // Stops at the shorter of the two lists. Each item gets SwitchQuest() as its callback, so that
  // it can have the choice below made again.
  for (size_t i = 0; i < slots().size() && i < MissionItems.size(); ++i)
    MissionItems[i]->Set(slots()[i], {this, &HudSeasonalMissionComponent::SwitchQuest});
  SwitchQuest();
}

// Exactly one of the three views is on. A finished group goes first, so empty slots count as all
// done only when no tickets are waiting.
void HudSeasonalMissionComponent::SwitchQuest() {
  bool isGroupDone = GameRoot::MissionSystem().SeasonalIsMiniGameOn();
  bool isAllDone = !isGroupDone && std::ranges::all_of(slots(), [](int mission) { return mission < 1; });
  for (auto& item : MissionItems) item->object.setActive(!isGroupDone && !isAllDone);
  miniGameBtn->object.setActive(isGroupDone);
  allClearObj->setActive(isAllDone);
}

void HudSeasonalMissionComponent::OnClickMiniGame() {
  // Asked again at the click, so that a second one after the tickets are taken does nothing.
  if (!GameRoot::MissionSystem().SeasonalIsMiniGameOn()) return;
  auto& place = miniGameBtn->object.place;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::MiniGameTicket, ticketsOfGroup(),
                                  {.startPos = place.toWorld(place.box().center())});
  // The flight has its start position by now; the next missions are brought in and then shown,
  // which may hide the button.
  GameRoot::MissionSystem().SeasonalClearNextMission();
  showMissions();
}
