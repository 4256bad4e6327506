// The page about machines and vehicles.
#pragma once
#include "framework/UIBase.hpp"

class TabSet;
class VehicleContents;

class PageManagerVehicle : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageManagerVehicle"};
  enum VehicleTab { MachineTab, VehicleTab };

  engine::Ref<TabSet> Tabs;
  engine::Ref<VehicleContents> Vehicles;

  void ScrollInit(int row);  // the vehicles, with this Config::VehicleUpgradeType in view

  void fields(engine::Fields& f) override;
};
