/*
 * Puts up an area's pedestal once its decoration is owned and keeps the statue's picture and the
 * red dot current. Ownership is checked when it is enabled and at each purchase, while the picture
 * and dot are looked at in every update. The village record holds which statue stands in which
 * area, so a change made there shows up here without a call.
 */
#include "village/InGameVillageStatue.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Sprite.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "village/InGameLumberVillage.hpp"
#include "village/InGameVillageArea.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static engine::Known<InGameVillageStatue> known{"InGameVillageStatue"};

static constexpr int firstStatue = 1;

void InGameVillageStatue::fields(engine::Fields& f) {
  using S = InGameVillageStatue;
  f.add<&S::objIndex, &S::Pedestal, &S::statueImage, &S::reddot, &S::OnClickStatue>(this);
}

// The pedestal has to hang somewhere below an InGameVillageArea, since its area number comes from
// there.
int InGameVillageStatue::areaIndex() const { return object.above<InGameVillageArea>()->areaIndex; }

void InGameVillageStatue::loaded() {
  if (objIndex == 0) object.setActive(false);
}
void InGameVillageStatue::enabled() {
  putUp();
  villageRecord().VillageObjList.onAdd(disposables_, [this](int) { putUp(); });
}
void InGameVillageStatue::putUp() {
  bool isThere = villageRecord().VillageObjList.contains(objIndex);
  Pedestal->setActive(isThere);
  // An entry for the area means the first statue was already given; without this check each
  // enabling or purchase would give it again and replace the player's choice.
  if (!isThere || villageRecord().VillageStatueDict.contains(areaIndex())) return;
  VillageSystem::AddStatue(firstStatue, true);
  villageRecord().VillageStatueDict.add(areaIndex(), areaIndex(), firstStatue);
}

void InGameVillageStatue::update(float) {
  auto* entry = villageRecord().VillageStatueDict.find(areaIndex());
  if (!entry) return;
  bool hasNew = villageRecord().StatueList.find([](auto& statue) { return !statue.isInstalled; });
  reddot->setActive(hasNew);
  // The picture is looked up only when the index differs from the one shown; 0 at the start lets
  // the first statue through.
  if (shown_ == entry->statueindex) return;
  shown_ = entry->statueindex;
  if (auto* row = Tables::GetTable<VillageStatue>().GetData(shown_)) statueImage->setSprite(row->image);
}

void InGameVillageStatue::OnClickStatue() {
  if (Clicked.empty()) return;
  InGameLumberVillage::Focus(object);
  Clicked.run(areaIndex());
}
