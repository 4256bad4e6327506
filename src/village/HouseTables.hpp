// Houses and their steps as the player's managers change them: faster, cheaper and better paid. Everything that shows
// or spends a house's time or materials asks here, not the tables.
#pragma once
#include "framework/tables/OrderTables.hpp"

#include <optional>

namespace ProjectUtility {

// `speedLevel` is that of manager card 23: an accepted order keeps it; -1 stands for the player's present one.
Quenfel::WorkshopOrderData GetBuffOrderData(Quenfel::WorkshopOrderData house, int speedLevel);
std::optional<Quenfel::WorkshopStepData> GetBuffStepData(int house, int step, int speedLevel);  // none: no such step

}  // namespace ProjectUtility
