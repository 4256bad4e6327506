/*
 * Writes stock and limit of the three materials, as in "12/50", and opens the storage manager's
 * popup from its button. The limits come from that manager's ability, so follow() redraws on a new
 * manager level as well as on a change of stock.
 */
#include "village/pages/WorkShopStorageComponent.hpp"

#include "economy/ManagerAbilities.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "village/WorkSpaceData.hpp"

#include <array>

static engine::Known<WorkShopStorageComponent> known{"WorkShopStorageComponent"};

static constexpr int storageManager = ManagerCardSystem::Workspace_Storage_Midx;

void WorkShopStorageComponent::fields(engine::Fields& f) {
  f.add<&WorkShopStorageComponent::materialCountTextList, &WorkShopStorageComponent::moreBtn>(this);
}
void WorkShopStorageComponent::loaded() {
  moreBtn->onClick.add({this, [] { ManagerPopup::open(storageManager); }});
}

void WorkShopStorageComponent::follow() {
  for (auto* material :
       {&workshopRecord().TreeCntProperty, &workshopRecord().NailProperty, &workshopRecord().PaintProperty})
    WorkShopView::follow(*material);
  // The level's subscription goes into the same disposables as the stocks', so it ends with them
  // when the view is disabled.
  ManagerCardSystem::withCard(storageManager, disposables, [this](ManagerCardData& manager) {
    manager.LevelProperty.subscribe(disposables, [this](int) { RefreshText(); });
  });
}

void WorkShopStorageComponent::RefreshText() {
  auto manager = ProjectUtility::GetWorkSpaceManagerAbilityValue(storageManager);
  // Without an ability there are no limits to show, and the texts stay as they were.
  if (!manager) return;
  // stock, room and the text list are matched by index alone, so a material needs the same
  // position in all three.
  std::array stock = {workshopRecord().TreeCntProperty.get(), workshopRecord().NailProperty.get(),
                      workshopRecord().PaintProperty.get()};
  std::array room = {manager->WoodMax, manager->NailMax, manager->PaintMax};
  for (size_t i = 0; i < stock.size(); ++i)
    materialCountTextList[i]->setText(std::to_string(stock[i]) + "/" + std::to_string(room[i]));
}
