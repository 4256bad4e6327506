/*
 * Keeps three lists of hints and runs a callback after each change. Arrows are ordered by
 * distance, upgrades by price, vehicles by arrival, so the getters for a first element just take
 * the front. Arrows go before upgrades, which is why a change of the arrows is also told to the
 * HUD's listeners.
 */
#include "stage/NavigatorSystem.hpp"

#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "production/VehicleSystem.hpp"

#include <algorithm>

using Hint = NavigatorSystem::NaviData;

static bool isSame(const Hint& hint, int group, int slot, int desk) {
  return hint.group == group && hint.slot == slot && hint.desk == desk;
}

// --- vehicles ---

static bool isAsleep(int type) {
  auto& vehicles = GameRoot::VehicleSystem();
  switch (type) {
    case Config::ManagerAutoType::Truck:
      return !vehicles.IsTruckAutoProperty && !vehicles.IsTruckOnProperty;
    case Config::ManagerAutoType::DeliveryVehicle:
      return !vehicles.IsDeliveryAutoProperty && !vehicles.DeliveryOnProperty;
    case Config::ManagerAutoType::DeliveryWorkspaceVehicle:
      return !vehicles.IsDeliveryWorkspaceAutoProperty && !vehicles.DeliveryWorkspaceOnProperty;
    // Other types count as awake, so AddVehicleNavi doesn't list them.
    default:
      return false;
  }
}

void NavigatorSystem::AddVehicleNavi(int type) {
  if (!isAsleep(type)) return;
  if (!listVehicleNavi.contains(type)) listVehicleNavi.add(type);
  OnChangeDoctorList();
}
void NavigatorSystem::RemoveVehicleNavi(int type) {
  listVehicleNavi.remove(type);
  OnChangeDoctorList();
}
int NavigatorSystem::GetFirstVehicleElement() const { return listVehicleNavi.empty() ? -1 : listVehicleNavi[0]; }

// --- arrows ---

void NavigatorSystem::arrowsChanged() {
  // Distance from the origin: (3, 4) has length 5 and comes before (6, 0).
  std::ranges::sort(listArrowNavi, {}, [](const Hint& hint) { return hint.position.length(); });
  OnChangeArrowList();
  OnChangeHudList();
}

void NavigatorSystem::AddArrowNavi(int group, int desk, int slot, engine::Vec2 pos) {
  // The position isn't compared: adding a known place again keeps its old position.
  bool isKnown = std::ranges::any_of(listArrowNavi, [&](auto& hint) { return isSame(hint, group, slot, desk); });
  if (!isKnown) listArrowNavi.push_back({group, slot, desk, 0, pos});
  arrowsChanged();
}

void NavigatorSystem::RemoveArrowNavi(bool staff, int index) {
  if (index == -1) return;
  // The group isn't compared: (true, 3) removes the hints with desk 3 and slot -1 of every group.
  int slot = staff ? -1 : index, desk = staff ? index : -1;
  std::erase_if(listArrowNavi, [&](auto& hint) { return hint.slot == slot && hint.desk == desk; });
  arrowsChanged();
}

int NavigatorSystem::GetArrowNaviIndex(bool staff) { return staff ? staffIndex++ : slotIndex++; }

const Hint* NavigatorSystem::GetFirstArrowElement() const {
  // The pointer leads into the vector and holds only until the list changes.
  return listArrowNavi.empty() ? nullptr : &listArrowNavi.front();
}

// --- upgrades ---

void NavigatorSystem::AddHudNavi(int group, int slot, int desk, const BigInteger& price) {
  // The price counts here, so one place may be listed with two prices. RemoveHudNavi ignores the
  // price and removes both.
  auto same = [&](const Hint& hint) { return isSame(hint, group, slot, desk) && hint.price == price; };
  if (std::ranges::none_of(listHudNavi, same)) listHudNavi.push_back({group, slot, desk, price, {}});
  std::ranges::sort(listHudNavi, [](const Hint& a, const Hint& b) { return a.price > b.price; });
  OnChangeHudList();
}

void NavigatorSystem::RemoveHudNavi(int group, int slot, int desk) {
  std::erase_if(listHudNavi, [&](auto& hint) { return isSame(hint, group, slot, desk); });
  OnChangeHudList();
}

const Hint* NavigatorSystem::GetFirstElement() const {
  return listArrowNavi.empty() && !listHudNavi.empty() ? &listHudNavi.front() : nullptr;
}

void NavigatorSystem::Clear() {
  listHudNavi.clear();
  listArrowNavi.clear();
  listVehicleNavi.clear();
  // Listeners are dropped without being told that the lists are empty; they have to register
  // again.
  OnChangeHudList = OnChangeArrowList = OnChangeDoctorList = {};
  staffIndex = slotIndex = 0;
}
