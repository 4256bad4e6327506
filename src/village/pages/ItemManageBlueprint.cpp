/*
 * Draws one row of the blueprint list in one of two states. Set copies the house's data, asks the
 * workshop's record whether it is unlocked, and fills either the building figures or the
 * conditions for unlocking. A successful purchase runs Set again on the same data, which switches
 * the row over.
 */
#include "village/pages/ItemManageBlueprint.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "ui/popups/Toasts.hpp"
#include "village/HouseTables.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>
#include <array>

static engine::Known<ItemManageBlueprint> known{"ItemManageBlueprint"};

void ItemManageBlueprint::fields(engine::Fields& f) {
  using Row = ItemManageBlueprint;
  f.add<&Row::House, &Row::Name, &Row::Info, &Row::Price, &Row::Stars, &Row::Materials, &Row::BuildTime, &Row::Coins,
        &Row::lockObj, &Row::infoObj, &Row::btnUnlock>(this);
}
void ItemManageBlueprint::loaded() {
  btnUnlock->onClick.add({this, &ItemManageBlueprint::OnClickUnlock});
  // An offer that is there can still be refused by its price, which gets a text of its own.
  // Otherwise the Info line already holds the reason, written by SetLockInfo.
  explainRefusal(*btnUnlock, [this] {
    return WorkSpaceSystem::OfferBlueprint(curData).isThere() ? localized("str_jelly_tutorial") : Info->text();
  });
}

void ItemManageBlueprint::Set(const Quenfel::WorkshopOrderData& house) {
  // Stored first, because SetInfo, SetLockInfo and the button's handlers work from this copy.
  curData = house;
  bool isOpen = workshopRecord().IsUnlocked(house);
  House->setSprite(Config::GetUIHouseImg(house.image));
  House->grey = !isOpen;
  Name->setText(localized(house.name));
  // Grade 2 shows stars 0 and 1 and hides the rest.
  for (size_t i = 0; i < Stars.size(); ++i) Stars[i]->setActive(int(i) < house.grade);
  lockObj->setActive(!isOpen);
  btnUnlock->object.setActive(!isOpen);
  infoObj->setActive(isOpen);
  if (isOpen)
    SetInfo();
  else
    SetLockInfo();
}

void ItemManageBlueprint::SetInfo() {
  auto house = ProjectUtility::GetBuffOrderData(curData, -1);
  // The order must match that of Materials, which needs at least these three texts.
  std::array needed = {house.required_wood, house.required_nail, house.required_paint};
  for (size_t i = 0; i < needed.size(); ++i) Materials[i]->setText(std::to_string(needed[i]));
  Info->setText(localized("str_build_number", workshopRecord().HousesBuilt(house.index)));
  BuildTime->setText(ProjectUtility::GetTimeStringFormattingShort(house.build_time));
  Coins->setText("+" + std::to_string(house.jelly_reward));
}

void ItemManageBlueprint::SetLockInfo() {
  auto* before = Tables::GetTable<WorkshopOrder>().GetData(curData.lock_target_index);
  // A target index without a row leaves the condition empty.
  Info->setText(before ? localized("str_blueprint_solve_01", localized(before->name), curData.lock_order_value) : "");
  Price->setText(std::to_string(curData.lock_jelly_cost));
  btnUnlock->setInteractable(WorkSpaceSystem::OfferBlueprint(curData).canBuy());
}

void ItemManageBlueprint::OnClickUnlock() {
  if (WorkSpaceSystem::OfferBlueprint(curData).buy()) Set(curData);
}
