#include "production/PackedWood.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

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
  if (parcels != shown_) showParcels(parcels);
}
