/*
 * Shows one village object with its bonus and either a price or the note that it is owned. Init
 * picks the object and draws it; the buy button sells whatever Init picked last, and a purchase
 * closes the popup.
 */
#include "village/pages/PopupDetailVillageObject.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static KnownScreen<PopupDetailVillageObject> known{"PopupDetailVillageObject",
                                                   [](PopupDetailVillageObject& popup) { popup.Init(1001); }};

void PopupDetailVillageObject::fields(engine::Fields& f) {
  using Popup = PopupDetailVillageObject;
  UIBase::fields(f);
  f.add<&Popup::nameText, &Popup::statText, &Popup::objectImg, &Popup::buyBtn, &Popup::Owned>(this);
}
void PopupDetailVillageObject::loaded() {
  UIBase::loaded();
  // Asked for when needed, so it follows objIndex from one Init to the next.
  buyBtn->sell([this] { return VillageSystem::OfferObject(objIndex); });
  buyBtn->OnBought.add({this, &PopupDetailVillageObject::Hide});
}

void PopupDetailVillageObject::Init(int objIdx) {
  auto* row = Tables::GetTable<VillageObject>().GetData(objIdx);
  // An unknown index changes nothing, not even objIndex.
  if (!row) return;
  objIndex = objIdx;
  bool isOwned = villageRecord().VillageObjList.contains(objIdx);
  nameText->setText(localized(row->name));
  // The table holds hundredths of a percent: 250 shows as +2.5%.
  statText->setText(localized("str_offline_stat", formatText("+{0}%", float(row->value) / 100)));
  objectImg->setSprite(row->icon);
  buyBtn->object.setActive(!isOwned);
  Owned->setActive(isOwned);
  // Comes after objIndex is set, because the offer is made from it.
  buyBtn->refresh();
}
