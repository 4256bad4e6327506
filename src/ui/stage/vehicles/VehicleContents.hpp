// The tab about trucks and forklifts.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/stage/vehicles/VehicleRow.hpp"

#include <vector>

// Owns no vehicle data itself: each row reads the stage by its own type, and this class only tells
// the rows when to redraw.
class VehicleContents : public engine::Component, public ILocalizeRefresh {
public:
  std::vector<engine::Ref<VehicleComponent>> VehicleComponentList;  // by Config::VehicleUpgradeType
  engine::Ref<engine::ScrollView> VehicleScrollRect;

  void Init();
  void Focus(int row);
  void RefreshText() override { Init(); }

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override;

private:
  void scrollToOffer();
  // The last factors reported by the ad abilities, kept because most redraws have another cause.
  VehicleComponent::Factors factors_;
  engine::Subscriptions disposable;
};
