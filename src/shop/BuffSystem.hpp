// What a manager card is worth at one of its levels, by the kind of card. ProjectUtility reads these values from the
// tables; production, orders, workshop and village work with them.
#pragma once
#include <variant>

class BuffSystem {
public:
  struct ProductionManagerArgs {
    double Multiple;  // of the facility's income
  };
  struct DriveManagerArgs {
    float Speed;
    int Capacity;  // units
  };
  struct StorageManagerArgs {
    int StorageCapacity, StorageAddValue;  // units
    int SubscribeMaxQuantity;              // units
    float SubscribeValue;
    int SubscribeFrequency;
  };
  struct SaleManagerArgs {
    int BizPoint;           // factor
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
    float ForkLiftSpeed;
    int ForkLiftMax;  // units
  };
  struct VillageManagerArgs {
    float incomeStat;  // factor
    int timeStat;      // percent less
  };

  // Empty for a card or a level that has no values.
  using ManagerArgs = std::variant<std::monostate, ProductionManagerArgs, DriveManagerArgs, StorageManagerArgs,
                                   SaleManagerArgs, LegendManagerArgs, WorkSpaceManagerArgs, VillageManagerArgs>;
};
