/*
 * Adds to the common manager popup whether a village manager collects rent by himself and, if not,
 * from which level he will. The base's Set calls showMore after filling in the name and details it
 * relies on.
 */
#include "managers/pages/PopupDetailManagerVillage.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "managers/ManagerTraining.hpp"
#include "managers/pages/ManagerDetails.hpp"
#include "managers/pages/ManagerTexts.hpp"

static constexpr int firstManager = 10001;
static KnownScreen<PopupDetailManagerVillage> known{"PopupDetailManagerVillage",
                                                    [](PopupDetailManagerVillage& popup) { popup.Set(firstManager); }};

void PopupDetailManagerVillage::fields(engine::Fields& f) {
  PopupManagerBase::fields(f);
  f.add<&PopupDetailManagerVillage::AutoRoot, &PopupDetailManagerVillage::AutoText,
        &PopupDetailManagerVillage::AutoOffText>(this);
}

void PopupDetailManagerVillage::showMore() {
  int manager = Details->manager();
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  // May be null, unlike the row above, without which the base's Set returns early. No entry means
  // that no level can be named, so AutoOffText stays hidden.
  auto* automatic = Tables::GetTable<VillageManagerAuto>().GetData(manager);
  // Managers of other types don't see this part, though its texts are set all the same.
  AutoRoot->setActive(row->manager_type == Config::ManagerType::VillageManage);
  bool isOn = ManagerTraining::collectsRent(manager);
  AutoText->setText(automaticText(isOn));
  AutoOffText->object.setActive(!isOn && automatic);
  if (automatic) AutoOffText->setText(localized("str_manager_need_level", Name->text(), automatic->auto_level));
}
