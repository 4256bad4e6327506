/*
 * Shows one manager's portrait in a slot and keeps it in step with his card. Set() binds the slot
 * to a manager and a workplace and subscribes to the card; each change of level or opening leads
 * to refresh(), which reads everything anew. A tap goes through OnClickManager() to the popup, or
 * to a toast if he is absent in the village.
 */
#include "managers/pages/BottomSlotManagerComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "production/FacilitySystem.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/GameNotificationRegister.hpp"
#include "ui/widgets/Icons.hpp"
#include "village/VillageSystem.hpp"

static engine::Known<BottomSlotManagerComponent> known{"BottomSlotManagerComponent"};

void BottomSlotManagerComponent::fields(engine::Fields& f) {
  f.add<&BottomSlotManagerComponent::ManagerImg, &BottomSlotManagerComponent::InnerImg,
        &BottomSlotManagerComponent::LevelObj, &BottomSlotManagerComponent::RedDotObj,
        &BottomSlotManagerComponent::LevelText, &BottomSlotManagerComponent::notiRegister>(this);
}

void BottomSlotManagerComponent::loaded() {
  object.get<engine::Button>()->onClick.add({this, [this] { OnClickManager(false); }});
}
// Slots without a manager ignore the tap. The reason for an absence is asked for in the village
// alone; elsewhere the popup opens directly.
void BottomSlotManagerComponent::OnClickManager(bool machineWaits) {
  if (ManagerIdx <= 0) return;
  std::string absence = GameRoot::CurGameType == GameType::Village ? managerAbsence(ManagerIdx) : "";
  if (!absence.empty()) return toastText(absence);
  ManagerPopup::open(ManagerIdx, {}, {.machineWaits = machineWaits});
}

void BottomSlotManagerComponent::Set(int managerIdx, int facilityIdx) {
  ManagerIdx = managerIdx;
  FacilityIdx = facilityIdx;
  // The slot can be set again for another manager, so the old subscriptions go first; otherwise
  // changes of the former card would still redraw it.
  disposables.clear();
  object.setActive(managerIdx != -1);
  // Leaves before the badge and the card are looked up, as -1 names no manager.
  if (managerIdx == -1) return;
  notiRegister->Init(managerIdx);

  ManagerCardSystem::withCard(managerIdx, disposables, [this](ManagerCardData& card) {
    card.LevelProperty.onChange(disposables, [this](int) { refresh(); });
    card.IsOpenProperty.onChange(disposables, [this](bool) { refresh(); });
    refresh();
  });
  // Doesn't depend on the callback above, so a manager without a card is drawn too.
  refresh();
}

// Copes with a missing card and a missing row: the portrait is then grey on the common colour, and
// without a card the level is hidden.
void BottomSlotManagerComponent::refresh() {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerIdx);
  auto* manager = Tables::GetTable<Quenfel::ManagerCard>().GetData(ManagerIdx);
  bool isOpen = card && card->IsOpen();
  ManagerImg->setSprite(ProjectUtility::managerPortrait(ManagerIdx));
  ManagerImg->grey = !isOpen;
  InnerImg->colour = isOpen && manager ? Config::Instance()->GetGradeColor(manager->grade)
                                       : Config::Instance()->GetImageColor("BgColor_Costume_Common");
  LevelObj->setActive(card != nullptr);
  LevelText->setText(card ? localized("str_level", card->Level()) : "");
  // The same number is tried as a machine and as a house, since the slot serves both.
  bool isAtWork = FacilitySystem::IsOpenFacility(FacilityIdx) || VillageSystem::IsOpenHouse(FacilityIdx);
  // The dot needs a card that is owned but unopened and a workplace that is already open; a card
  // for a place still closed gives no dot.
  RedDotObj->setActive(card && !isOpen && isAtWork);
}
