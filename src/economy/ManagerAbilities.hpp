// What the player's manager cards do at their level, or with `next` at the one after it. A card that the player does
// not own counts as level 0. Nothing comes back where the tables have no row.
#pragma once
#include "framework/BigInteger.hpp"
#include "shop/BuffSystem.hpp"

#include <optional>

namespace Quenfel {
struct ProductionManagerStatData;
}

namespace ProjectUtility {

BuffSystem::ManagerArgs GetManagerAbilityValue(int managerIdx, bool next = false);

std::optional<BuffSystem::LegendManagerArgs> GetLegendManagerAbilityValue(int managerIdx, bool next = false);
std::optional<BuffSystem::VillageManagerArgs> GetVillagManagerAbilityValue(int managerIdx, bool next = false);
std::optional<BuffSystem::SaleManagerArgs> GetSaleManagerAbilityValue(int managerIdx, bool next = false);
// For the given level; -1 stands for the player's.
std::optional<BuffSystem::WorkSpaceManagerArgs> GetWorkSpaceManagerAbilityValue(int managerIdx, bool next = false,
                                                                                int level = -1);

// The amount times the factor of a legendary manager, if the player has that one.
BigInteger withLegend(const BigInteger& amount, int managerIdx);

// The factor of a production manager for one facility, in thousandths.
BigInteger productionMultiple(const Quenfel::ProductionManagerStatData& stat, int facility);

}  // namespace ProjectUtility
