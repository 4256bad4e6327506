// What is written over the village: its name, what its areas and house plots wait for, and how full the houses' gauges
// are. It sits beside the map.
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

class InGameVillageHouse;

class VillageLabels : public engine::Component {
public:
  engine::Ref<engine::Object> VillageNameTr;

  void fields(engine::Fields& f) override;
  void started() override;

private:
  void addNameSign();
  void addAreaLabels();
  void addHouseLabels(InGameVillageHouse& house);
  engine::Subscriptions disposables_;
};
