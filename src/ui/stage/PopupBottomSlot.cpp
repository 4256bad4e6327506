/*
 * Fills the panel for one machine and keeps it current while it is open. Set is the entry: it
 * stores the index, the table row and the player's data, which most of the other methods read
 * without a check, so it has to run first. Data found means a built machine with its income and
 * speed slots, no data means the purchase view. After that, subscriptions redraw the slots and
 * figures when levels, the store or boosts change, and the purchase buttons report back through
 * their OnBought handlers. Tabs and arrows both end in moveTo, which calls Set for the other
 * machine.
 */
#include "ui/stage/PopupBottomSlot.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "economy/AnalyticsEvents.hpp"
#include "economy/MachineInfoExtention.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/BottomSlotManagerComponent.hpp"
#include "managers/pages/skins/PageWorkerCostume.hpp"
#include "orders/MissionSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/pages/PopupAds.hpp"
#include "stage/effects/GuideHands.hpp"
#include "stage/EffectSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/stage/StageTexts.hpp"
#include "ui/widgets/Icons.hpp"
#include "ui/widgets/PurchaseButton.hpp"

#include <algorithm>
#include <array>
#include <utility>

// The callback names a machine because the panel has nothing to show until Set has run.
static KnownScreen<PopupBottomSlot> known{"PopupBottomSlot", [](PopupBottomSlot& panel) { panel.Set(101); }};

// Null for an index that the table does not know; Set, showTabs and moveTo each check for it.
static const Quenfel::MachineInfoData* machineRow(int facility) {
  return Tables::GetTable<MachineInfo>().GetData(facility);
}

void PopupBottomSlot::Slot::fields(engine::Fields& f) {
  f.self<&Slot::RootObj>(this);
  f.add<&Slot::Icon, &Slot::textFacilityName, &Slot::textMinLevel, &Slot::textMaxLevel, &Slot::sliderLevel,
        &Slot::textNext, &Slot::btnUpgrade, &Slot::btnPromote, &Slot::ManagerLvConditionText, &Slot::Max,
        &Slot::MultipleObj, &Slot::MultipleText>(this);
}
void PopupBottomSlot::LockSlot::fields(engine::Fields& f) {
  f.self<&LockSlot::LockSlotRoot>(this);
  f.add<&LockSlot::Icon, &LockSlot::MachineInfoText, &LockSlot::FacilitybuyBtn>(this);
}
void PopupBottomSlot::fields(engine::Fields& f) {
  HUDAniBase::fields(f);
  f.add<&PopupBottomSlot::Title, &PopupBottomSlot::ObstacleText, &PopupBottomSlot::TreeBeforeImg,
        &PopupBottomSlot::TreeAfterImg, &PopupBottomSlot::FiguresObj, &PopupBottomSlot::IncomeCoin,
        &PopupBottomSlot::textIncoming, &PopupBottomSlot::textProgressing, &PopupBottomSlot::income,
        &PopupBottomSlot::speed, &PopupBottomSlot::lockslot, &PopupBottomSlot::ManagerComponent,
        &PopupBottomSlot::ToggleRoot, &PopupBottomSlot::toggles, &PopupBottomSlot::FacilityNameList,
        &PopupBottomSlot::LockToggleList, &PopupBottomSlot::LeftArrowBtn, &PopupBottomSlot::RightArrowBtn,
        &PopupBottomSlot::btnSkin, &PopupBottomSlot::OnClickLeftArrow, &PopupBottomSlot::OnClickRightArrow,
        &PopupBottomSlot::OnClickSkin>(this);
}

// Wired once for all machines: the offers are lambdas that read facilityIdx when they are asked,
// so they follow every later Set without being wired again.
void PopupBottomSlot::loaded() {
  HUDAniBase::loaded();
  lockslot.FacilitybuyBtn->sell([this] { return FacilitySystem::OfferFacility(facilityIdx); });
  lockslot.FacilitybuyBtn->OnBought.add({this, &PopupBottomSlot::OnClickFacilityBuy});
  income.btnUpgrade->sell([this] { return FacilitySystem::OfferLevel(facilityIdx); });
  income.btnUpgrade->OnBought.add({this, &PopupBottomSlot::OnClickFacilityLvUp});
  // Upgrade and promotion sell the same offer, the next speed level. UpdateLvByProgress decides
  // which of the two buttons is visible.
  for (auto* button : {speed.btnUpgrade.get(), speed.btnPromote.get()}) {
    button->sell([this] { return FacilitySystem::OfferSpeedLevel(facilityIdx); });
    button->OnBought.add({this, &PopupBottomSlot::OnClickFacilitySpeedLvUp});
  }
  for (auto* button : {income.btnUpgrade.get(), speed.btnUpgrade.get(), speed.btnPromote.get()})
    button->Help = &PopupAdsVIP::openForLackOfMoney;
  speed.btnPromote->WayOut = {this, [this] { ManagerComponent->OnClickManager(true); }};
  for (int tab = 0; tab < int(toggles.size()); ++tab)
    toggles[tab]->onChange.add({this, [this, tab](bool on) {
                                  // Only the toggle that goes on counts. The one that goes off in
                                  // the same switch would otherwise ask for its own machine too.
                                  if (on) ChangeTab(tab);
                                }});
}

void PopupBottomSlot::OnShowAfter() {
  HUDAniBase::OnShowAfter();
  pointAtIncome();
}
void PopupBottomSlot::OnHideBefore() {
  HUDAniBase::OnHideBefore();
  stopPointing();
  // The camera may be missing, for instance where no stage is drawn, and then there is no focus to
  // give back.
  if (auto* camera = GameRoot::InGameSystem().camera()) camera->FocusOutBackup();
}
void PopupBottomSlot::OnHideAfter() {
  HUDAniBase::OnHideAfter();
  // From here on a change of level or boost no longer redraws a panel that nobody sees. The next
  // Set subscribes afresh.
  disposables.clear();
}

// --- what it shows ---

void PopupBottomSlot::Set(int facilityidx) {
  // Set runs again after a purchase, on RefreshText and on each move to another machine. Without
  // this the old callbacks would pile up and redraw the panel for changes of a machine it no
  // longer shows.
  disposables.clear();
  facilityIdx = facilityidx;
  machine_ = machineRow(facilityidx);
  facilityData = currentStage().FacilityDataDic.find(facilityidx);
  // Has to come before showMachine, which reads the row without a check.
  if (!machine_) return Hide();

  showMachine();
  showTabs();
  income.RootObj->setActive(bool(facilityData));
  speed.RootObj->setActive(bool(facilityData));
  FiguresObj->setActive(bool(facilityData));
  lockslot.LockSlotRoot->setActive(!facilityData);
  if (facilityData) {
    // Set does not call the two Update methods itself, so the levels in the slots depend on these
    // subscriptions. The callbacks use facilityData unchecked, which holds because they are made
    // only in this branch and dropped at the start of the next Set.
    facilityData->Level.subscribe(disposables, [this](int) { UpdateLvByIncome(); });
    facilityData->SpeedLevel.subscribe(disposables, [this](int) { UpdateLvByProgress(); });
    // Reads ManagerIdx, so it has to stay behind showMachine, which sets up ManagerComponent for
    // this machine.
    ManagerCardSystem::withCard(ManagerComponent->ManagerIdx, disposables, [this](ManagerCardData& card) {
      card.LevelProperty.onChange(disposables, [this](int) { UpdateLvByProgress(); });  // promotions ask for it
    });
    if (auto* site = onStage()) site->IsFull.onChange(disposables, [this](bool) { showFigures(); });
    GameRoot::BoostSystem().MultiRevenue.onChange(disposables, [this](int) { showFigures(); });
    GameRoot::AdsAbilitySystem().followSpeed(disposables, [this](int) { UpdateLvByProgress(); });
  } else {
    showSite();
  }
  showArrows();
  // While the panel is still opening, OnShowAfter starts the hand instead, when the button has its
  // place on the screen.
  if (IsShown()) pointAtIncome();
}

void PopupBottomSlot::RefreshText() {
  // Before the first Set there is no machine to draw again.
  if (machine_) Set(facilityIdx);
}

void PopupBottomSlot::showMachine() {
  // Each machine raises the wood by one grade: a machine of kind 2 shows wood 2 going in and wood
  // 3 coming out.
  int woodIn = Config::machineKind(facilityIdx);  // also the grade of its wood
  Title->setText(localized(machine_->machine_name));
  ObstacleText->setText(FacilitySystem::OfferFacility(facilityIdx).obstacle);
  TreeBeforeImg->setSprite(ProjectUtility::GetWoodSprite(woodIn));
  TreeAfterImg->setSprite(ProjectUtility::GetWoodSprite(woodIn + 1));
  income.textFacilityName->setText(localized("str_upgrade_machine", localized(machine_->machine_name)));
  speed.textFacilityName->setText(localized(machine_->machine_subname));
  speed.Icon->setSprite(machine_->machine_progressing_icon_image);

  ManagerComponent->Set(machine_->machine_manger_index, facilityIdx);
  // Must follow ManagerComponent->Set, or the portrait would belong to the manager of the machine
  // shown before.
  speed.btnPromote->WaySign->setSprite(ProjectUtility::managerPortrait(ManagerComponent->ManagerIdx));
  btnSkin->object.setActive(!GameRoot::isEvent() && GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_17));
}

// The grade counts from 0, so 0 gives machine_level_1_image, and it must stay within 0 to 2.
static std::string iconOf(const Quenfel::MachineInfoData& machine, int grade) {
  return std::array{machine.machine_level_1_image, machine.machine_level_2_image, machine.machine_level_3_image}[grade];
}

// The slider runs from the last goal to the next one: level 30 between 25 and 50 stands at 5 of
// 25. At the last level the button and the gain give way to the Max sign, and the goal's text
// stays empty once the level has reached it.
void PopupBottomSlot::Slot::showLevel(int level, int from, int goal, bool isLast, const std::string& gain) {
  textMinLevel->setText(localized("str_level", level));
  textMaxLevel->setText(level < goal ? localized("str_level", goal) : "");
  sliderLevel->set(float(level - from), float(goal - from));
  textNext->setText(isLast ? "" : gain);
  Max->setActive(isLast);
  btnUpgrade->object.setActive(!isLast);
}

void PopupBottomSlot::UpdateLvByIncome() {
  int level = facilityData->Level;
  auto steps = MachineInfoExtention::GetLimitLevel(level);
  // A next step of -1 means that no step lies ahead, so the slider runs up to the highest level
  // instead.
  int goal = steps.next == -1 ? machine_->income_max_level : steps.next;
  bool isLast = level >= machine_->income_max_level;
  income.showLevel(level, steps.previous, goal, isLast,
                   gainText(MachineInfoExtention::GetMachineValue(facilityIdx, level),
                            MachineInfoExtention::GetMachineValue(facilityIdx, level + 1)));

  // This is the factor that comes with the goal, not the one in force now. A factor of 1 would
  // promise nothing, so it stays hidden.
  float factor = MachineInfoExtention::GetFacilityUpgradeMultipleValue(facilityIdx, goal);
  income.MultipleObj->setActive(factor > 1 && !isLast);
  income.MultipleText->setText(formatText("x{0}", factor));

  income.btnUpgrade->refresh();
  showFigures();
}

// Where only the panel is drawn the work itself is known, but not what its cats do between two pieces.
float PopupBottomSlot::secondsAt(int speedLevel) const {
  // With a stage drawn, the machine there gives the time of a whole round; otherwise the bare
  // working time comes from the table.
  auto* site = onStage();
  return site ? site->secondsOfRound(speedLevel)
              : MachineInfoExtention::GetProgressUpgradeData(facilityIdx, speedLevel)->Progressing;
}

void PopupBottomSlot::UpdateLvByProgress() {
  // Clipped to the highest level, since the rest of the method compares it with the goals of the
  // table.
  int level = std::min<int>(facilityData->SpeedLevel, machine_->progressing_max_level);
  int goal = MachineInfoExtention::GetProgressingLimitLevel(level, facilityIdx);
  if (goal == -1) goal = machine_->progressing_max_level;
  int start = 0;
  // Finds where the slider begins; this relies on the promotions standing in rising order. The
  // comparison is strict, so that a level which waits for its promotion still counts to the old
  // stretch: with promotions at 10 and 25, level 25 starts from 10 and not from 25.
  for (int promotion : machine_->evolve_progressing)
    if (promotion < level) start = promotion;
  bool isLast = level >= machine_->progressing_max_level;
  float saved = secondsAt(level) - secondsAt(level + 1);  // a few hundredths
  speed.showLevel(level, start, goal, isLast, green("-" + localized("str_sec", hundredths(saved))));

  bool isPromotion = !isLast && MachineInfoExtention::IsPromote(level, facilityIdx);
  // Has to come after showLevel, which switches the upgrade button on for every level but the
  // last. Exactly one of the two buttons is left before the last level, and none at it.
  if (isPromotion) speed.btnUpgrade->object.setActive(false);
  speed.btnPromote->object.setActive(isPromotion);

  speed.btnUpgrade->refresh();
  speed.btnPromote->refresh();
  // The picture in the income slot depends on the speed level, because promotions change the build
  // of the machine. That is why it is set here and not in UpdateLvByIncome.
  income.Icon->setSprite(iconOf(*machine_, MachineInfoExtention::FindGrade(facilityIdx, level)));
  speed.ManagerLvConditionText->setText(FacilitySystem::OfferSpeedLevel(facilityIdx).obstacle);
  showFigures();
}

// Null when no stage is drawn or the stage has no such machine, so callers have to check.
InGameFacilityBase* PopupBottomSlot::onStage() const {
  auto* hub = InGameLumberStage::current();
  return hub ? hub->GetInGameFacility(facilityIdx) : nullptr;
}

void PopupBottomSlot::showFigures() {
  auto* site = onStage();
  // Without a machine on the stage there is no income per minute to ask for, and the figures stay
  // as they are.
  if (!site) return;
  bool isFull = site->IsFull;
  auto* next = neighbour(1);
  bool waitsForNext = next && FacilitySystem::isGift(*next);
  std::string income = QfUtility::CalculateMoneyToShortString(site->incomeOfMinute());
  // A next machine that waits as a gift goes before everything else, even before a full store. The
  // colour below still follows the store alone.
  textIncoming->setText(waitsForNext ? localized("str_need_machine", localized(next->machine_name))
                                     : localized(isFull ? "str_store_full" : "str_income_minute_2", income));
  textIncoming->colour = Config::Instance()->GetTextColor(isFull ? "TextColor_Short" : "TextColor_Normal");
  IncomeCoin->setActive(!isFull);
  textProgressing->setText(localized("str_sec", tenths(secondsAt(facilityData->SpeedLevel))));
}

void PopupBottomSlot::showSite() {
  // Grade 0 is the look of a machine without any promotion.
  lockslot.Icon->setSprite(iconOf(*machine_, 0));
  lockslot.MachineInfoText->setText(localized(machine_->machine_desc));
  lockslot.FacilitybuyBtn->refresh();
}

// --- the guide's hand ---

static bool wantsIncomeLevels(int facility) {
  // True only for the first machine, while mission 2 is the next to clear and its goal is not
  // reached yet. As soon as it can be cleared, the hand has done its work.
  constexpr int firstMachine = 101, mission = 2;
  auto& missions = GameRoot::MissionSystem();
  if (facility != firstMachine || missions.FirstClearMissionOrder() != mission) return false;
  auto* progress = missions.FindMission(mission);
  return progress && !progress->IsPossibleClear();
}

// Also takes the hand away when the panel has moved on to a machine that the mission does not ask
// for.
void PopupBottomSlot::pointAtIncome() {
  if (!wantsIncomeLevels(facilityIdx)) return stopPointing();
  constexpr int aboveThePanel = 10001;
  isPointing_ = true;
  auto& button = income.btnUpgrade->object;
  GameRoot::EffectSystem().Play<GuideHands>(button.place.worldPosition(),
                                            {this, [](GuideHands& hand) { hand.ChangeDepth(aboveThePanel); }}, &button);
}
void PopupBottomSlot::stopPointing() {
  // The flag is cleared in the same step, so a second call does nothing, and a hand that this
  // panel did not start is left alone.
  if (std::exchange(isPointing_, false)) GameRoot::EffectSystem().Stop<GuideHands>();
}

void PopupBottomSlot::OnClickSkin() {
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::WorkserSkinReddot, -1, "popup");
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::WorkerSkinFirstPopup);
  GameRoot::UISystem().OpenUI<PageWorkerCostume>(
      {this, [this](PageWorkerCostume& page) { page.SetStartTab(facilityIdx); }},
      {this, &PopupBottomSlot::RefreshText});  // a new outfit has raised what the machine earns
}

// --- what the player has bought ---

void PopupBottomSlot::OnClickFacilityBuy() {
  if (auto* machine = onStage()) machine->FocusFacility();
  // Set looks the machine up again: facilityData was empty until now, and the panel has to change
  // from the purchase view to the slots.
  Set(facilityIdx);
  ProjectUtility::FirstStepLog("m_machine_add", {{"idx", facilityIdx}});
}
void PopupBottomSlot::OnClickFacilityLvUp() {
  // One level may not be enough for the mission, so the hand stays until the mission needs no
  // more.
  if (!wantsIncomeLevels(facilityIdx)) stopPointing();
  ProjectUtility::FirstStepLog("m_machine_value", {{"idx", facilityIdx}, {"lv", facilityData->Level.get()}});
}
void PopupBottomSlot::OnClickFacilitySpeedLvUp() {
  ProjectUtility::FirstStepLog("m_machine_speed", {{"idx", facilityIdx}, {"lv", facilityData->SpeedLevel.get()}});
}

// --- other machines ---

// The tabs are the machines after the debarker on the same line: 201, 301, 401.
static int machineOfTab(int facility, int tab) { return facility + (2 + tab - Config::machineKind(facility)) * 100; }

void PopupBottomSlot::showTabs() {
  // Kinds 2, 3 and 4 become tabs 0, 1 and 2. The debarker is kind 1 and gives -1, which hides the
  // tabs.
  int shown = Config::machineKind(facilityIdx) - 2;
  ToggleRoot->setActive(shown >= 0);
  if (shown < 0) return;
  // If this reports a change, ChangeTab returns at its first check, because facilityIdx is already
  // the machine of that tab. Set must therefore store the index before it calls showTabs.
  toggles[shown]->setOn(true);
  for (int tab = 0; tab < int(toggles.size()); ++tab) {
    int facility = machineOfTab(facilityIdx, tab);
    auto* machine = machineRow(facility);
    FacilityNameList[tab]->setText(machine ? localized(machine->machine_name) : "");
    LockToggleList[tab]->setActive(!FacilitySystem::IsOpenFacility(facility));
  }
}

void PopupBottomSlot::ChangeTab(int tab) {
  // From machine 301, of kind 3, tab 0 gives 301 + (2 + 0 - 3) * 100 = 201, and tab 2 gives 401.
  int facility = machineOfTab(facilityIdx, tab);
  if (facility == facilityIdx) return;
  moveTo(facility);
  showTabs();  // the old tab again when there is no way to the other machine
}

// The neighbour is the row whose group_index is one higher or lower. Machines of the event and of
// the main game are kept apart, so the row at either end has none and the result is null.
const Quenfel::MachineInfoData* PopupBottomSlot::neighbour(int direction) const {
  auto& rows = Tables::GetTable<MachineInfo>().DataList();
  auto at = std::find_if(rows.begin(), rows.end(), [&](auto& row) {
    return row.group_index == machine_->group_index + direction &&
           Config::isEventMachine(row.index) == Config::isEventMachine(facilityIdx);
  });
  return at == rows.end() ? nullptr : &*at;
}

void PopupBottomSlot::showArrows() {
  auto show = [this](engine::Image& arrow, int direction) {
    auto* machine = neighbour(direction);
    arrow.object.setActive(machine != nullptr);
    // A grey arrow can still lead to browse, where moveTo tells the player what is in the way.
    if (machine) arrow.grey = !FacilitySystem::obstacleOf(*machine).empty();
  };
  show(*LeftArrowBtn, -1);
  show(*RightArrowBtn, 1);
}
void PopupBottomSlot::browse(int direction) {
  if (auto* machine = neighbour(direction)) moveTo(machine->index);
}

// An obstacle ends the move before anything has changed, so the panel stays with its machine and
// only a toast appears.
void PopupBottomSlot::moveTo(int facility) {
  auto* machine = machineRow(facility);
  std::string obstacle = machine ? FacilitySystem::obstacleOf(*machine) : "";
  if (!obstacle.empty()) return toastText(obstacle);
  auto* hub = InGameLumberStage::current();
  // The camera goes along only where the stage is drawn; the panel itself changes in either case.
  if (auto* target = hub ? hub->GetInGameFacility(facility) : nullptr) target->FocusFacility();
  Set(facility);
}
