// Shows the wood that is packed and waits for a delivery truck: a parcel for each few pieces.
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"

#include <vector>

class PackedWood : public engine::Component {
public:
  std::vector<engine::Ref<engine::Object>> Parcels;
  int pieces = 2;  // in a parcel

  void fields(engine::Fields& f) override;
  void created() override { showParcels(0); }
  void update(float seconds) override;

private:
  void showParcels(size_t parcels);
  size_t shown_ = 0;
  float arriving_ = 0;  // seconds since wood for another parcel set off
};
