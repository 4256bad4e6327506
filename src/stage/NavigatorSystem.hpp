// What wants the player's attention: vehicle groups that sleep, and the places and upgrades that arrows point at. The
// HUD and the vehicle panels watch the lists. They are emptied with every stage.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Collections.hpp"
#include "engine/Geometry.hpp"
#include "framework/BigInteger.hpp"

#include <vector>

class NavigatorSystem {
public:
  struct NaviData {
    int group = 0;
    int slot = -1, desk = -1;  // one of them is pointed at, the other is -1
    BigInteger price;          // of an upgrade
    engine::Vec2 position;     // of an arrow, on the stage
  };

  // --- sleeping vehicles, by their Config::ManagerAutoType, in the order in which they fell asleep ---
  engine::ObservableList<int> listVehicleNavi;
  engine::Callback<> OnChangeDoctorList;
  void AddVehicleNavi(int type);  // ignored while the group works or is automated
  void RemoveVehicleNavi(int type);
  int GetFirstVehicleElement() const;  // -1: all are awake

  // --- arrows, the nearest to the middle of the stage first ---
  std::vector<NaviData> listArrowNavi;
  engine::Callback<> OnChangeArrowList;
  void AddArrowNavi(int group, int desk, int slot, engine::Vec2 pos);
  void RemoveArrowNavi(bool staff, int index);  // of a desk, or else of a slot; -1: nothing
  int GetArrowNaviIndex(bool staff);            // Spare; a new number for a desk's or a slot's arrow
  const std::vector<NaviData>& GetArrowNaviList() const { return listArrowNavi; }  // Spare
  const NaviData* GetFirstArrowElement() const;

  // --- upgrades, the most expensive first ---
  std::vector<NaviData> listHudNavi;
  engine::Callback<> OnChangeHudList;  // after changes of the arrows too
  void AddHudNavi(int group, int slot, int desk, const BigInteger& price);
  void RemoveHudNavi(int group, int slot, int desk);  // Spare
  const NaviData* GetFirstElement() const;            // null while there are arrows

  void Clear();  // forgets who listens, too

private:
  void arrowsChanged();
  int staffIndex = 0, slotIndex = 0;
};
