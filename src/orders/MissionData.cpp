/*
 * Compares recorded progress with the main table's goal; a missing row gives false.
 */
#include "orders/MissionData.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"

bool MissionData::IsPossibleClear() const {
  auto* mission = Tables::GetTable<Mission>().GetData(Index);
  return mission && MissionValue() >= mission->value;
}
