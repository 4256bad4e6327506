#include "managers/pages/PopupDetailManager.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "managers/pages/LegendSkillRow.hpp"
#include "managers/pages/ManagerDetails.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "managers/pages/PageManageManager.hpp"
#include "shop/pages/ItemBannerPackage.hpp"

#include <algorithm>

static KnownScreen<PopupDetailManager> known{"PopupDetailManager", [](PopupDetailManager& popup) { popup.Set(1); }};

void PopupDetailManager::fields(engine::Fields& f) {
  using Popup = PopupDetailManager;
  UIBase::fields(f);
  f.add<&Popup::Name, &Popup::AutoText, &Popup::NeedAutoOnLvText, &Popup::needManagerInfo, &Popup::Details,
        &Popup::Skill, &Popup::AutoRoot, &Popup::AutoToggle, &Popup::leftBtn, &Popup::rightBtn, &Popup::offers>(this);
}
void PopupDetailManager::loaded() {
  UIBase::loaded();
  Details->OnChange.add({this, [this] { Set(Details->manager()); }});
  AutoToggle->onChange.add({this, &PopupDetailManager::OnClickToggle});
  leftBtn->onClick.add({this, [this] { Set(leftMid); }});
  rightBtn->onClick.add({this, [this] { Set(rightMid); }});
}
void PopupDetailManager::OnHideAfter() {
  UIBase::OnHideAfter();
  Details->place_log = 0;
}
void PopupDetailManager::RefreshText() {
  if (Details->manager()) Set(Details->manager(), Details->Training->activeSelf());
}

// The nearest one on that side whom the player has; -1: none.
static int neighbour(int manager, int direction) {
  auto all = PageManageManager::managersBeside(manager);
  auto at = std::find(all.begin(), all.end(), manager) - all.begin();
  for (auto i = at + direction; i >= 0 && i < std::ssize(all); i += direction)
    if (ManagerCardSystem::FindManagerCardData(all[size_t(i)])) return all[size_t(i)];
  return -1;
}

void PopupDetailManager::Set(int managerIdx, bool showButton, bool tooltip) {
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(managerIdx);
  if (!row) return;
  Name->setText(localized(row->name));
  Details->Set(managerIdx);
  Details->Training->setActive(showButton);
  leftMid = showButton ? neighbour(managerIdx, -1) : -1;
  rightMid = showButton ? neighbour(managerIdx, 1) : -1;
  leftBtn->object.setActive(leftMid != -1);
  rightBtn->object.setActive(rightMid != -1);
  Skill->Set(managerIdx);
  for (auto& offer : offers) offer->Init(managerIdx);
  showAutomatic();
  showMachineNeeds(tooltip);
}

// Vehicles and subscriptions run by themselves from a level on that the stage names.
void PopupDetailManager::showAutomatic() {
  int manager = Details->manager();
  bool isDriver = ManagerTraining::worksAlone(manager);
  AutoRoot->setActive(isDriver);
  if (!isDriver) return;
  auto& managers = GameRoot::ManagerCardSystem();
  bool isGoodEnough = managers.IsManagerStageAutoCheck(manager);
  AutoText->setText(managerSummary(manager));
  NeedAutoOnLvText->object.setActive(!isGoodEnough);
  NeedAutoOnLvText->setText(localized("str_manager_need_level", Name->text(), managers.StageManagerAutoLevel(manager)));
  AutoToggle->object.setActive(isGoodEnough && ManagerTraining::hasSwitch(manager));
  AutoToggle->setOn(ManagerTraining::isAutomatic(manager));
}
void PopupDetailManager::OnClickToggle(bool isOn) {
  if (isOn == ManagerTraining::isAutomatic(Details->manager())) return;
  ManagerTraining::setAutomatic(Details->manager(), isOn);
  showAutomatic();
}

void PopupDetailManager::showMachineNeeds(bool tooltip) {
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(Details->manager());
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(row->manager_machine);
  auto* built = GameRoot::UserData().CurMode->StageData.FacilityDataDic.find(row->manager_machine);
  needManagerInfo->object.setActive(tooltip && machine && built);
  if (!needManagerInfo->object.activeSelf()) return;
  Details->place_log = 1;
  int needed = GameRoot::ManagerCardSystem().ManagerLvCondition(machine->index, built->SpeedLevel);
  needManagerInfo->setText(
      localized("str_need_manager_level", localized(machine->machine_name), localized(row->name), needed));
}
