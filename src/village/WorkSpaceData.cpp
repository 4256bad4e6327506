/*
 * Answers from the saved lists whether the workshop is open, which houses were built and which
 * blueprints are unlocked, and refills the blueprint list when it is empty.
 */
#include "village/WorkSpaceData.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

bool WorkSpaceData::IsOpenWorkSpace() const {
  bool isMain = GameRoot::CurGameType == GameType::Main || GameRoot::CurGameType == GameType::None;
  return isMain && ConstructionCntProerty >= 2;
}

int WorkSpaceData::HousesBuilt(int house) const { return int(std::ranges::count(OrderCompleteList, house)); }

bool WorkSpaceData::HasHousesToSpare() const { return HousesBuilt(firstHouse) >= 2; }

bool WorkSpaceData::IsUnlocked(const Quenfel::WorkshopOrderData& house) const {
  return house.lock_target_index == -1 || std::ranges::count(UnLockOrderList, house.index);
}

void WorkSpaceData::FixUnlockList() {
  if (!UnLockOrderList.empty()) return;
  // Built houses appear once for each time they were built, so the test keeps a blueprint from
  // being listed twice. A list with any entry is left alone above.
  auto unlock = [this](int house) {
    if (!std::ranges::count(UnLockOrderList, house)) UnLockOrderList.push_back(house);
  };
  for (auto& order : Tables::GetTable<WorkshopOrder>().DataList())
    if (order.lock_target_index == -1) unlock(order.index);
  for (int house : OrderCompleteList) unlock(house);
}

WorkSpaceData& workshopRecord() { return *GameRoot::UserData().WorkSpaceData; }
