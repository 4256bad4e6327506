#include "production/PackedWood.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/InGameForkliftDelivery.hpp"
#include "production/WoodHops.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

static engine::Known<PackedWood> known{"PackedWood"};

void PackedWood::fields(engine::Fields& f) { f.add<&PackedWood::Parcels, &PackedWood::pieces>(this); }

void PackedWood::showParcels(size_t parcels) {
  shown_ = parcels;
  for (size_t i = 0; i < Parcels.size(); ++i) Parcels[i]->setActive(i < parcels);
}

void PackedWood::update(float) {
  size_t packed = GameRoot::UserData().CurMode->StageData.OrderData.PackagingStorageTreeList.size();
  size_t parcels = std::min((packed + size_t(pieces) - 1) / size_t(pieces), Parcels.size());
  if (parcels == shown_) return;
  bool isNew = parcels == shown_ + 1;
  showParcels(parcels);
  auto* stage = InGameLumberStage::current();
  if (isNew && stage && stage->ForkliftDelivery)
    WoodHops::hop(*Parcels[parcels - 1], stage->ForkliftDelivery->forkPlace());
}
