// What the player's manager cards do at their level, or with `next` at the one after it. A card that the player does
// not own counts as level 0. Nothing comes back where the tables have no row.
#pragma once
#include "framework/BigInteger.hpp"

#include <optional>
#include <variant>

// The values of one level, by the kind of card.
struct ManagerAbilities {
  struct ProductionManagerArgs {
    double Multiple;  // of the facility's income
  };
  struct DriveManagerArgs {
    float Speed;   // factor
    int Capacity;  // units
  };
  struct StorageManagerArgs {
    int StorageCapacity;       // units
    int StorageAddValue;       // Spare; units
    int SubscribeMaxQuantity;  // Spare; units
    float SubscribeValue;
    int SubscribeFrequency;
  };
  struct SaleManagerArgs {
    float BizPoint;         // factor
    int OrderWaitTime;      // seconds less
    int OrderMax;           // percent more
    float OrderCash;        // factor
    int SpeedSaleDuration;  // seconds more
  };
  struct LegendManagerArgs {
    int stat_1;    // hours until a timed skill is ready again
    float stat_2;  // factor or percent
  };
  struct WorkSpaceManagerArgs {
    int RewardMoney;  // percent more
    float BuildSpeed;
    int MaterialDiscount;  // percent
    int WoodMax, NailMax, PaintMax;
    float ForkLiftSpeed;  // factor
    int ForkLiftMax;      // units
  };
  struct VillageManagerArgs {
    float incomeStat;  // factor
    int timeStat;      // percent less
  };

  // Empty for a card or a level that has no values.
  using ManagerArgs = std::variant<std::monostate, ProductionManagerArgs, DriveManagerArgs, StorageManagerArgs,
                                   SaleManagerArgs, LegendManagerArgs, WorkSpaceManagerArgs, VillageManagerArgs>;
};

namespace ProjectUtility {

ManagerAbilities::ManagerArgs GetManagerAbilityValue(int managerIdx, bool next = false);
ManagerAbilities::ManagerArgs managerAbilityAt(int managerIdx, int level);  // whatever the player's card is at

std::optional<ManagerAbilities::LegendManagerArgs> GetLegendManagerAbilityValue(int managerIdx, bool next = false);
std::optional<ManagerAbilities::VillageManagerArgs> GetVillagManagerAbilityValue(int managerIdx, bool next = false);
std::optional<ManagerAbilities::SaleManagerArgs> GetSaleManagerAbilityValue(int managerIdx, bool next = false);
// For the given level; -1 stands for the player's.
std::optional<ManagerAbilities::WorkSpaceManagerArgs> GetWorkSpaceManagerAbilityValue(int managerIdx, bool next = false,
                                                                                      int level = -1);

// The amount times the factor of a legendary manager, if the player has that one.
BigInteger withLegend(const BigInteger& amount, int managerIdx);

// The factor of the facility's own manager, in thousandths, if the player has that one.
std::optional<BigInteger> productionMultiple(int facility);

}  // namespace ProjectUtility
