/*
 * Fills a fixed set of row widgets with the machines that the current sawmill or event can have,
 * and leads from a row to the machine itself. Enabling the list runs Init, which gives each
 * visible row its facility through Set, and then scrolls to the first one not built. That scroll
 * reads the active flags Set has just written, so the order matters. Buying or tapping a built
 * machine closes the page and hands over to the facility in the stage.
 */
#include "ui/stage/vehicles/MachineContents.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "stage/InGameLumberStage.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"
#include "ui/widgets/PurchaseButton.hpp"

#include <algorithm>

static engine::Known<MachineComponent> row{"MachineComponent"};
static engine::Known<MachineContents> all{"MachineContents"};

static const Quenfel::MachineInfoData* machineOf(int facility) {
  return Tables::GetTable<Quenfel::MachineInfo>().GetData(facility);
}

// --- one machine ---

void MachineComponent::fields(engine::Fields& f) {
  using Row = MachineComponent;
  f.add<&Row::IconImg, &Row::NameText, &Row::DescText, &Row::BuyBtn, &Row::BuiltObj, &Row::LockObj, &Row::PanelBtn>(
      this);
}
void MachineComponent::loaded() {
  // The offer is looked up through the row's current FacilityIdx, because Init may give the same
  // row another machine later.
  BuyBtn->sell([this] { return FacilitySystem::OfferFacility(FacilityIdx); });
  BuyBtn->OnBought.add({this, &MachineComponent::OnClickBuy});
  PanelBtn->onClick.add({this, &MachineComponent::OnClickPanel});
}

// An index without a table row hides the whole row. FacilityIdx is stored first, since the buy
// button's offer depends on it when refreshed at the end.
void MachineComponent::Set(int facilityIdx) {
  FacilityIdx = facilityIdx;
  auto* machine = machineOf(facilityIdx);
  object.setActive(machine != nullptr);
  if (!machine) return;
  auto* built = currentStage().FacilityDataDic.find(facilityIdx);
  std::string obstacle = FacilitySystem::obstacleOf(*machine);
  bool isLocked = !obstacle.empty();
  // A machine that isn't built shows the icon of grade 0; a built one shows the grade that its
  // speed level has reached.
  IconImg->setSprite(Config::GetFacilityIcon(
      facilityIdx, built ? MachineInfoExtention::FindGrade(facilityIdx, built->SpeedLevel) : 0));
  IconImg->grey = isLocked;
  NameText->setText(localized(machine->machine_name));
  DescText->setText(isLocked ? obstacle : localized(machine->machine_desc));
  BuiltObj->setActive(built != nullptr);
  PanelBtn->object.setActive(built != nullptr);
  LockObj->setActive(isLocked);
  BuyBtn->object.setActive(!built && !isLocked);
  BuyBtn->refresh();
}

// The page is closed even if there is no stage to go to. The result is null then, so callers must
// check it.
static InGameFacilityBase* goTo(int facility) {
  GameRoot::UISystem().CloseUI<PageManagerVehicle>();
  auto* hub = InGameLumberStage::current();
  return hub ? hub->GetInGameFacility(facility) : nullptr;
}

// The player watches it being built.
void MachineComponent::OnClickBuy() {
  if (auto* site = goTo(FacilityIdx)) site->FocusFacility(false);
}
void MachineComponent::OnClickPanel() {
  if (auto* machine = goTo(FacilityIdx)) machine->OnClickFacility();
}

// --- all of them ---

void MachineContents::fields(engine::Fields& f) { f.add<&MachineContents::rows>(this); }
void MachineContents::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  Init();
  scrollToNext();
}
void MachineContents::disabled() { UISystem::RemoveLocalizeRefresh(*this); }

// Those that this sawmill can have, in the order of building.
void MachineContents::Init() {
  // The highest facility index to list. An event counts it from its seasonal base; the main game
  // reads it from the stage's table row. With -1, which also stands in for a missing row, there is
  // no limit. If it is 5, facility 6 gets no row.
  int last = FacilitySystem::SeasonalFacilityIdx() + 403;
  if (!GameRoot::isEvent()) {
    auto* here = Tables::GetTable<Quenfel::StageData>().GetData(currentStage().StageIdx);
    last = here ? here->stage_machine_show : -1;
  }
  size_t shown = 0;
  for (int facility : GameRoot::FacilitySystem().FacilityOpenSeqList)
    if ((last == -1 || facility <= last) && shown < rows.size()) rows[shown++]->Set(facility);
  for (; shown < rows.size(); ++shown) rows[shown]->object.setActive(false);
}

// The list begins with those that are built, in a later sawmill a whole page of them.
void MachineContents::scrollToNext() {
  // Hidden rows are skipped, but a locked machine still counts as the next one. If everything
  // shown is built, the list stays where it is.
  auto next =
      std::ranges::find_if(rows, [](auto& row) { return row->object.activeSelf() && !row->BuiltObj->activeSelf(); });
  if (next != rows.end()) object.above<PageManagerVehicle>()->beginAt((*next)->object);
}
