/*
 * Draws a manager's portrait and keeps it up to date while it is enabled. Set remembers the
 * manager, subscribes to his card's level and draws; disabling drops the subscriptions, and
 * enabling runs Set again with the remembered values. A click asks isLocked anew and either tells
 * the condition or opens the popup.
 */
#include "managers/pages/VehicleComponentManagerCard.hpp"

#include "economy/CardBoxes.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "ui/common/Icons.hpp"
#include "ui/common/Toasts.hpp"

static engine::Known<VehicleComponentManagerCard> known{"VehicleComponentManagerCard"};

void VehicleComponentManagerCard::fields(engine::Fields& f) {
  using Face = VehicleComponentManagerCard;
  f.add<&Face::ManagerImg, &Face::BgImg, &Face::ManagerLvText, &Face::ManagerLockObj, &Face::LvObj>(this);
}
void VehicleComponentManagerCard::loaded() {
  object.get<engine::Button>()->onClick.add({this, &VehicleComponentManagerCard::OnClickManagerCard});
}

// Drivers and the manager who brings subscriptions come once there was enough of their work.
static bool isLocked(int manager) {
  int original = ManagerCardSystem::originalOf(manager);
  // The lock is only for the ids from TruckManagerIdx to ContractManagerIdx. The range is checked
  // on the original's id, the card and the condition on the manager's own.
  if (original < ManagerCardSystem::TruckManagerIdx || original > ManagerCardSystem::ContractManagerIdx) return false;
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  return row && !ManagerCardSystem::FindManagerCardData(manager) && !ProjectUtility::IsUnLockManager(*row);
}

void VehicleComponentManagerCard::Set(int managerIdx, bool isgraymat) {
  ManagerIdx = managerIdx;
  isGrey_ = isgraymat;
  // Otherwise changes of the manager shown before would go on redrawing this face.
  disposable.clear();
  // With id 0 or before the game runs nothing is drawn. The values are already stored, so enabled
  // can make up for it later.
  if (!managerIdx || !GameRoot::isRunning()) return;
  ManagerCardSystem::withCard(managerIdx, disposable, [this](ManagerCardData& card) {
    card.LevelProperty.subscribe(disposable, [this](int) { refresh(); });
  });
  // Draws at once, so that a manager without a card gets his face, too.
  refresh();
}
void VehicleComponentManagerCard::enabled() { Set(ManagerIdx, isGrey_); }

void VehicleComponentManagerCard::refresh() {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerIdx);
  ManagerImg->setSprite(ProjectUtility::managerPortrait(ManagerIdx));
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(ManagerIdx);
  // Without a row in the table the background takes the colour of grade 0.
  BgImg->colour = Config::Instance()->GetGradeColor(row ? row->grade : 0);
  // Grey needs both the wish for it and a missing card.
  ManagerImg->grey = BgImg->grey = isGrey_ && !card;
  LvObj->setActive(card != nullptr);
  ManagerLvText->setText(card ? std::to_string(card->Level()) : "");
  ManagerLockObj->setActive(isLocked(ManagerIdx));
}

void VehicleComponentManagerCard::OnClickManagerCard() {
  // A locked manager has a row, as isLocked checks for it, and the next line relies on that.
  if (isLocked(ManagerIdx))
    return toastText(managerCondition(*Tables::GetTable<Quenfel::ManagerCard>().GetData(ManagerIdx)));
  ManagerPopup::open(ManagerIdx);
}
