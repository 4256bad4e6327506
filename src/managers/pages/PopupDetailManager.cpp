/*
 * Adds three things to the common manager popup: the switch for working alone, the level that a
 * machine waits for, and offers for missing cards. The base's Set calls showMore once name and
 * details are in place, and showMore draws the three parts from Details->manager(). The request to
 * show the machine's need travels through isAskedFor_, which is good for one drawing. A click on
 * the switch either changes the setting at once or waits for the player's consent.
 */
#include "managers/pages/PopupDetailManager.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "managers/pages/ManagerDetails.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "orders/OrderSystem.hpp"
#include "shop/pages/ItemBannerPackage.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"

#include <utility>

static KnownScreen<PopupDetailManager> known{"PopupDetailManager", [](PopupDetailManager& popup) { popup.Set(1); }};

static const Quenfel::ManagerCardData& rowOf(int manager) {
  return *Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
}

void PopupDetailManager::fields(engine::Fields& f) {
  using Popup = PopupDetailManager;
  PopupManagerBase::fields(f);
  f.add<&Popup::AutoText, &Popup::NeedAutoOnLvText, &Popup::needManagerInfo, &Popup::AutoRoot, &Popup::purchaseGemInfo,
        &Popup::AutoToggle, &Popup::bannerPackages, &Popup::SeasonalPacakges>(this);
}
void PopupDetailManager::loaded() {
  PopupManagerBase::loaded();
  AutoToggle->onChange.add({this, &PopupDetailManager::OnClickToggle});
}
void PopupDetailManager::OnHideAfter() {
  PopupManagerBase::OnHideAfter();
  // Takes back the 1 that showMachineNeeds may have set, so that it doesn't carry over to the next
  // opening.
  Details->place_log = 0;
}

void PopupDetailManager::Set(int managerIdx, bool showButton, bool tooltip) {
  // This must come before the base's Set, which calls showMore, where the flag is read.
  isAskedFor_ = tooltip;
  PopupManagerBase::Set(managerIdx, showButton);
}
void PopupDetailManager::showMore() {
  // Reading the flag also clears it. The arrows and changes in Details go straight to the base's
  // Set, so what they draw no longer speaks of the machine's need.
  bool isAskedFor = std::exchange(isAskedFor_, false);
  showAutomatic();
  showMachineNeeds(isAskedFor);
  showOffers();
}

// Vehicles and subscriptions run by themselves from the level that the stage names.
void PopupDetailManager::showAutomatic() {
  int manager = Details->manager();
  bool isDriver = ManagerTraining::worksAlone(manager);
  AutoRoot->setActive(isDriver);
  // For all others the root is hidden, and what lies under it is left as it was.
  if (!isDriver) return;
  auto& managers = GameRoot::ManagerCardSystem();
  bool isGoodEnough = managers.IsManagerStageAutoCheck(manager);
  AutoText->setText(managerSummary(manager));
  int next = managers.NextStageAutoLevel(manager);
  // There are three cases: below the stage's level the text names that level; above it, the next
  // one; with no next level (0 or less) it is hidden. Name has to be set by now, as the text uses
  // it.
  NeedAutoOnLvText->object.setActive(!isGoodEnough || next > 0);
  NeedAutoOnLvText->setText(
      isGoodEnough ? localized("str_manager_need_next", next)
                   : localized("str_manager_need_level", Name->text(), managers.StageManagerAutoLevel(manager)));
  AutoToggle->object.setActive(isGoodEnough && ManagerTraining::hasSwitch(manager));
  AutoToggle->setOn(ManagerTraining::isAutomatic(manager));
}
void PopupDetailManager::OnClickToggle(bool isOn) {
  int manager = Details->manager();
  // setOn in showAutomatic shows the state that already holds. Should it report a change, it ends
  // here instead of asking the player or setting it again.
  if (isOn == ManagerTraining::isAutomatic(manager)) return;
  // The manager is captured by value: the answer to the question applies to the one whose switch
  // was clicked, whoever is shown by then.
  auto change = [this, manager, isOn] {
    ManagerTraining::setAutomatic(manager, isOn);
    showAutomatic();
  };
  auto& orders = GameRoot::OrderSystem();
  // Only the storage manager with the subscription order as the current work needs a confirmation.
  // The order is compared by address, so it must be that very object, not an equal one.
  bool endsDelivery = manager == orders.storage_manager_idx() && orders.CurWorkOrder == &orders.ReadySubscribeOrder;
  if (!endsDelivery) return change();
  // The switch has already moved with the click. Drawing the stored setting moves it back, so a
  // refusal leaves nothing to undo.
  showAutomatic();  // until the player has confirmed it
  askToConfirm("str_order_stop", {this, change});
}

void PopupDetailManager::showMachineNeeds(bool tooltip) {
  auto& row = rowOf(Details->manager());
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(row.manager_machine);
  auto* built = currentStage().FacilityDataDic.find(row.manager_machine);
  std::string source = managerAbsence(row.index);
  // The need is told only if it was asked for, the machine is in the table and it stands in the
  // current stage.
  bool isNeeded = tooltip && machine && built;
  needManagerInfo->object.setActive(isNeeded || !source.empty());
  // The reason for the manager's absence goes in first; a machine's need replaces it below, as
  // both share one text.
  needManagerInfo->setText(source);
  if (isNeeded) {
    Details->place_log = 1;
    int needed = GameRoot::ManagerCardSystem().ManagerLvCondition(machine->index, built->SpeedLevel);
    needManagerInfo->setText(
        localized("str_need_manager_level", localized(machine->machine_name), localized(row.name), needed));
  }

  // Players who have not bought anything yet learn that they can.
  auto* card = ManagerCardSystem::FindManagerCardData(row.index);
  auto lack = ManagerTraining::shortfall(row.index);
  // A missing or unopened card counts, and so does level 1; from level 2 on the hint stays away.
  bool isBeginner = !card || !card->IsOpen() || card->Level() < 2;
  purchaseGemInfo->setActive(!tooltip && !GameRoot::isEvent() && Details->Training->activeSelf() && isBeginner &&
                             lack.isForSale && !lack.missing.empty());
}

// Which of the event's five offers comes in time for this machine.
static size_t offerFor(int machine) {
  static constexpr std::pair<int, size_t> offers[] = {{10102, 1}, {10203, 1}, {10301, 1}, {10302, 2},
                                                      {10401, 2}, {10303, 3}, {10402, 4}, {10403, 4}};
  for (auto [machineIdx, offer] : offers)
    if (machineIdx == machine) return offer;
  // A machine that isn't listed gets offer 0: 10302 leads to offer 2, 10303 to 3, and one not in
  // the list to 0.
  return 0;
}
void PopupDetailManager::showOffers() {
  int manager = Details->manager();
  bool isLast = GameRoot::ManagerCardSystem().IsManagerMaxLevel(manager);
  // At the highest level nothing more is needed, so no seasonal offer is wanted, whatever
  // shortfall says.
  bool needsHelp = !isLast && !ManagerTraining::shortfall(manager).missing.empty();
  for (size_t i = 0; i < SeasonalPacakges.size(); ++i)
    SeasonalPacakges[i]->want(needsHelp && i == offerFor(rowOf(manager).manager_machine));
  for (auto& offer : bannerPackages) offer->Init(manager);
}
