// The page about machines and vehicles.
#pragma once
#include "ui/popups/PageBases.hpp"

class ItemManagerCard;
class TabSet;
class VehicleContents;

class PageManagerVehicle : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManagerVehicle"};
  enum VehicleTab { MachineTab, VehicleTab };

  engine::Ref<TabSet> Tabs;
  engine::Ref<VehicleContents> Vehicles;
  engine::Ref<ItemManagerCard> TruckManagerCard, DeliveryManagerCard;

  void ScrollInit(int row);           // the vehicles, with this Config::VehicleUpgradeType in view
  void beginAt(engine::Object& row);  // a list that has just been opened

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};
