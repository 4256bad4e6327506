/*
 * Turns the number of packed pieces into visible parcels, without those that a waiting truck has
 * aboard. Parcels that go move to the truck's bed; new ones appear after a delay.
 */
#include "production/PackedWood.hpp"

#include "engine/Fields.hpp"
#include "game/StageData.hpp"
#include "production/InGameDeliveryTruck.hpp"
#include "production/WoodHops.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

static engine::Known<PackedWood> known{"PackedWood"};

void PackedWood::fields(engine::Fields& f) { f.add<&PackedWood::Parcels, &PackedWood::pieces>(this); }

void PackedWood::showParcels(size_t parcels) {
  shown_ = parcels;
  for (size_t i = 0; i < Parcels.size(); ++i) Parcels[i]->setActive(i < parcels);
}

// A parcel is there when its wood has landed, and gone when it has set off to a truck.
void PackedWood::update(float seconds) {
  auto* stage = InGameLumberStage::current();
  auto* truck = stage ? stage->deliveryTrunkM->atThePackagingPoint() : nullptr;
  int packed = int(packedWood().size());
  if (truck) packed -= truck->piecesAboard();
  // Rounds up, so a part-filled parcel shows too: with 2 pieces to a parcel, 3 pieces make (3 + 1)
  // / 2 = 2 parcels, limited to the objects there are.
  size_t parcels = std::min(size_t((packed + pieces - 1) / pieces), Parcels.size());
  if (parcels <= shown_) arriving_ = 0;
  // More parcels wait until WoodHops::time has passed; fewer are handled at once.
  if (parcels == shown_ || (parcels > shown_ && (arriving_ += seconds) < WoodHops::time)) return;
  if (truck)
    for (size_t i = parcels; i < shown_; ++i) moveWood(*Parcels[i], truck->bed());
  showParcels(parcels);
}
