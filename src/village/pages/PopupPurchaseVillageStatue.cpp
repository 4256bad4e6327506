/*
 * Shows the chosen statue's icon with a purchase button and closes once the button reports a
 * purchase. Set picks the statue, while loaded() wires the button for whichever comes.
 */
#include "village/pages/PopupPurchaseVillageStatue.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "village/VillageSystem.hpp"

static KnownScreen<PopupPurchaseVillageStatue> known{"PopupPurchaseVillageStatue",
                                                     [](PopupPurchaseVillageStatue& popup) { popup.Set(2); }};

void PopupPurchaseVillageStatue::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupPurchaseVillageStatue::statueIcon, &PopupPurchaseVillageStatue::btn_Purchase>(this);
}
void PopupPurchaseVillageStatue::loaded() {
  UIBase::loaded();
  // Reads statue_ when the button asks, not now, so the offer is for the statue that Set chose
  // last.
  btn_Purchase->sell([this] { return VillageSystem::OfferStatue(statue_); });
  btn_Purchase->OnBought.add({this, &PopupPurchaseVillageStatue::Hide});
}

void PopupPurchaseVillageStatue::Set(int statue) {
  statue_ = statue;
  if (auto* row = Tables::GetTable<VillageStatue>().GetData(statue))
    statueIcon->setSprite(Config::GetDynamicShop(row->icon));
  // Comes after statue_ is set, since the offer depends on it. An unknown row leaves the former
  // icon in place.
  btn_Purchase->refresh();
}
